#pragma once

#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/view.h"

namespace QX {

// Opens the store page on a click of the button on the same object. Where there is no store, the player has
// to end the game to get the new one.
class ButtonUpdate final : public engine::Component {
  public:
    void OnStart() override;
};

// Tells that there is a newer version, while the game runs: asks the server every half hour.
class UIViewUpdate final : public engine::Component {
  public:
    static void Members(base::MembersOf<UIViewUpdate>& list);
    void Construct(base::Container& container) override;

    void Show(bool isForceUpdate);

  private:
    base::Task<> CheckUpdate();
    base::Task<> CheckAgainAndAgain();

    std::vector<engine::Ref<engine::Button>> btn_Hides;
};

}  // namespace QX
