#pragma once

#include <functional>
#include <string_view>
#include <utility>

#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

// What the two shared dialogs have in common: a title, a message and a button for OK.
class DialogBase : public UIViewBase {
  public:
    static void Members(base::MembersOf<DialogBase>& list);
    void Construct(base::Container& scene) override;

  protected:
    // A message that is no term is shown as it is. With clearUiStack, the views below do not come back. The
    // action belongs to this showing only: another call, or closing the dialog in another way, forgets it.
    void Fill(std::string_view termMsg, std::string_view termTitle, std::string_view termOK,
              bool buttonEnable, bool clearUiStack, std::function<void()> onOK);
    void OnClosed() override;
    // Of this showing: one value when OK is pressed, then the end; closed in another way, only the end.
    base::Observable<base::Unit> Answer();

  private:
    void OnClickOK();
    void EndAnswer();

    engine::Ref<engine::Button> buttonOK_;
    engine::Ref<engine::Text> textMsg_, textTitle_, textOK_;
    bool clearUiStack_ = false;
    std::function<void()> onOK_;
    base::Subject<base::Unit> answer_;
};

// A message to be read.
class UIViewDialog final : public DialogBase {
  public:
    static inline engine::Ref<UIViewDialog> Instance;

    void DialogForget(std::string_view termMsg, std::string_view termTitle,
                      std::string_view termOK = "Dialog_OK", bool buttonEnable = true,
                      bool clearUiStack = false, std::function<void()> onOK = {});

    base::Observable<base::Unit> DialogObservable(std::string_view termMsg, std::string_view termTitle,
                                                  std::string_view termOK = "Dialog_OK",
                                                  bool buttonEnable = true, bool clearUiStack = false) {
        DialogForget(termMsg, termTitle, termOK, buttonEnable, clearUiStack);
        return Answer();
    }

    static void Members(base::MembersOf<UIViewDialog>& list);
    void Construct(base::Container& scene) override;
};

// A question: OK runs the action, everything else closes it.
class UIViewRequest final : public DialogBase {
  public:
    static inline engine::Ref<UIViewRequest> Instance;

    void DialogForget(std::string_view termMsg, std::string_view termTitle, std::string_view termOK,
                      std::string_view termNO, std::function<void()> onOK, bool buttonEnable = true,
                      bool clearUiStack = false);
    base::Observable<base::Unit> DialogObservable(std::string_view termMsg, std::string_view termTitle,
                                                  std::string_view termOK, std::string_view termNO,
                                                  std::function<void()> onOK = {}, bool buttonEnable = true,
                                                  bool clearUiStack = false) {
        DialogForget(termMsg, termTitle, termOK, termNO, std::move(onOK), buttonEnable, clearUiStack);
        return Answer();
    }

    static void Members(base::MembersOf<UIViewRequest>& list);
    void Construct(base::Container& scene) override;

  private:
    engine::Ref<engine::Text> textCancel_;
};

}  // namespace QX
