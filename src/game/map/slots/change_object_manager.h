#pragma once

#include <string>

#include "engine/core/ref.h"
#include "game/data/tables/story_rows.h"

namespace QX {

struct UserData;
class ChangeablePressInteractionObj;
class OutGame;
class OwnedItems;
class UIViewChangeObject;

// The choice of what to plant in a bed. Nothing is paid or saved before the player confirms; every other way
// out leaves the bed as it was.
class ChangeObjectManager final {
  public:
    ChangeObjectManager(UserData& userData, OutGame& grounds, OwnedItems& items);
    ~ChangeObjectManager();
    ChangeObjectManager(const ChangeObjectManager&) = delete;
    ChangeObjectManager& operator=(const ChangeObjectManager&) = delete;
    static inline ChangeObjectManager* Instance = nullptr;

    void TryChange(ChangeablePressInteractionObj& slot, bool fromTutorial);
    void SetChangeableInfo(int imageIdx);  // the player looks at a variant
    bool CanChange() const { return GetLackCount() <= 0; }
    int GetLackCount() const;
    void Change();
    void CancelChange();
    bool CancelByBackButton();  // false: nothing is being chosen

    void OnViewHidden();  // the view tells it, whatever closed it

  private:
    UserData& userData_;
    engine::Ref<OutGame> grounds_;  // which end before their views do
    OwnedItems& items_;
    engine::Ref<ChangeablePressInteractionObj> slot_;
    const ChangeableObjectRow* currentData_ = nullptr;
    int variant_ = 0;  // that the player looks at
    bool isChanged_ = false, fromTutorial_ = false;
};

}  // namespace QX
