#pragma once

#include <functional>
#include <string>

#include "base/message_broker.h"
#include "base/task.h"
#include "engine/ui/shape_collider.h"

namespace QX {

class OutGame;
struct IShop;
struct UserData;

// Something of the grounds was used, or its time there is over.
struct MapObjInteraction {
    enum class MapObjType { RewardAds = 0, BoosterPack = 1 };
    MapObjType targetStatus = MapObjType::RewardAds;
    std::string data;  // RewardAds: the key of its area

    static void Publish(MapObjType type, const std::string& index) {
        base::Publish(MapObjInteraction{type, index});
    }
    static base::Observable<MapObjInteraction> Receive(MapObjType type) {
        return base::Receive<MapObjInteraction>().Where(
            [type](const MapObjInteraction& message) { return message.targetStatus == type; });
    }
};

// What the finger can do on the grounds. A press that moves on is a pan of the camera, a mark above the thing
// takes the tap first, and below a view or a button nothing reacts.
class IInteractionObj : public engine::IShapePointer {
  public:
    bool onClick = false;  // a press is under way
    engine::Vec2 onClickPos;
    std::function<void()> onClicked;
    std::function<base::Task<bool>()> interactableFunc;  // none: always

    virtual void OnPress() = 0;
    virtual void OnPressMove() = 0;  // every frame while held
    virtual void OnRelease() = 0;    // over the same thing

    void OnShapePress(engine::Vec2) final { Touched().OnPress(); }
    void OnShapeHold(engine::Vec2) final { Touched().OnPressMove(); }
    void OnShapeRelease(engine::Vec2) final { Touched().OnRelease(); }

    static engine::Vec2 Pointer();
    static bool IsFingerDown();
    static bool HasMoved(engine::Vec2 from);
    static void PlayClick();

  protected:
    // Whom a finger on this thing means: what lies over it, if anything does.
    virtual IInteractionObj& Touched() { return *this; }

    // Gives the tap to a mark under the pointer, a complete quest's first.
    bool CheckMarks() const;

    OutGame* grounds_ = nullptr;
};

// Reacts to a tap.
class InteractionObj : public engine::Component, public IInteractionObj {
  public:
    void OnPress() final;
    void OnPressMove() final;
    void OnRelease() override;
    void Construct(base::Container& scene) override;

  protected:
    bool BeginRelease();  // false: the tap is over, or still being checked, or belongs to somebody else
    base::Task<bool> IsInteractable();
    base::Task<> Release();

  private:
    bool isChecking_ = false;
};

// Stands for a row of the shop.
class ShopInteractionObj : public InteractionObj {
  public:
    std::string targetKey = "AdsInteraction_0";
    static void Members(base::MembersOf<ShopInteractionObj>& list);
    void Construct(base::Container& scene) override;

  protected:
    IShop& Shop() const;

    UserData* userData_ = nullptr;
};

// Opens a view.
class PopupInteractionObj final : public InteractionObj {
  public:
    std::string viewName;
    static void Members(base::MembersOf<PopupInteractionObj>& list);
    void OnStart() override;
};

}  // namespace QX
