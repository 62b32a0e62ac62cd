#pragma once

#include "engine/ui/button.h"
#include "engine/ui/view.h"
#include "game/ui/dialog/view_user_data.h"

namespace QX {

// Lets the player choose between two copies of his game when nothing else can decide.
class UIViewUserDataDiff final : public engine::Component {
  public:
    static void Members(base::MembersOf<UIViewUserDataDiff>& list);
    void Construct(base::Container& container) override;

    // The one that he picks. Both must live until then.
    base::Task<const UserData*> Show(const UserData* localData, const UserData* serverData);
    base::Task<const UserData*> ShowFirst(const UserData* localData, const UserData* serverData);
    void Show();  // again, after something else was more urgent
    void Hide();
    bool IsAsking() const { return isAsking_; }

  private:
    const ViewUserData* Selected() const;

    engine::Ref<ViewUserData> _userServer, _userLocal;
    engine::Ref<engine::Button> _buttonSelect;
    bool isAsking_ = false;
};

}  // namespace QX
