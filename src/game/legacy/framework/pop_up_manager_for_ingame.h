#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/draw/math.h"
#include "game/legacy/framework/popup_base.h"
#include "game/legacy/framework/singleton.h"

namespace Legacy {

// A popup over a running level.
class PopUpForIngame : public DefaultPopup {
  public:
    static inline bool ISPOPUP = false;
    static void Members(base::MembersOf<PopUpForIngame>& list);

  private:
    engine::Ref<engine::Button> btnClose_;
    engine::Rect area_;
};

// Knows the popups of a running level; whoever opens one enters it.
class PopUpManagerForIngame final : public Singleton<PopUpManagerForIngame> {
  public:
    using PopUp = engine::Ref<PopUpForIngame>;

    bool isPopUp() const { return !ActivePopUps.empty(); }

    std::vector<PopUp> PopUpList, ActivePopUps;
    std::map<std::string, PopUp> DicPopUps;  // by the name of their type
};

}  // namespace Legacy
