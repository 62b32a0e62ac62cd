#pragma once

#include <deque>
#include <string>
#include <vector>

#include "engine/core/object.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"

namespace QX {

class LobbyPlaces;

// The box in which the tutorial speaks: one text at a time, the next one with OK. It hides with the other
// pointers of the tutorial, and what is still to be said waits for the next OK.
class TutorialDialog final : public engine::Component {
  public:
    // How high the box stands: above the lower buttons, above the rooms' window, or above the middle. It
    // makes room for what the hand points at: show the hand first.
    enum class Height { Low, Middle, High };

    static inline engine::Ref<TutorialDialog> Instance;
    // What comes next in the room is not covered, either, nor the window in which it is chosen; what stands
    // there already only when there is no other place.
    static inline engine::Ref<engine::Object> NextFurniture;
    static inline std::vector<engine::Ref<engine::Object>> Furniture;

    void Show(const std::string& term, Height height = Height::Low);  // forgets what waits
    void Show(const std::vector<std::string>& terms, Height height = Height::Low);
    void Hide() { GetObject().SetActive(false); }
    bool IsShown() const { return GetObject().ActiveSelf(); }
    bool IsSaying(std::string_view term) const;
    void OnClickOK();
    base::Observable<base::Unit> ObservableClickOK() const { return subjectOk_.AsObservable(); }

    static void Members(base::MembersOf<TutorialDialog>& list);
    engine::FrameCalls Calls() const override { return {.lateUpdate = true}; }
    void Construct(base::Container& scene) override;
    void OnLateUpdate() override;

  private:
    void ShowTerm(const std::string& term, Height height);
    void Place(Height height);
    bool IsInRoom() const;
    bool HidesWhatMatters() const;
    bool HidesFurniture() const;

    engine::Ref<engine::Text> text_;
    engine::Ref<engine::Button> buttonOK_;
    engine::Ref<engine::Object> contentRect_;
    engine::Ref<engine::Object> pointed_;  // what the hand pointed at when this was said; null: no hand
    std::deque<std::string> locTerms_;
    base::Subject<base::Unit> subjectOk_;
    const LobbyPlaces* places_ = nullptr;
};

}  // namespace QX
