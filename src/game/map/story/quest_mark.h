#pragma once

#include <functional>
#include <string>

#include "base/observable.h"
#include "engine/ui/animator.h"
#include "engine/ui/shape_collider.h"

namespace QX {

class OutGame;
struct UserData;

// A sign that floats over something on the grounds and can be tapped: a star, or a red dot when it is time.
class MapMark : public engine::Component, public engine::IShapePointer {
  public:
    void StartOpened();
    void SetRedDot(bool on);
    void StartDespawn();    // its last movement; then it goes back to the pool
    void Init_OnDespawn();  // forgets whom it served
    void OnClicked();
    bool CheckCantClick() const;      // no press is pending on it, or it is not to be used now
    bool CheckCantClickFunc() const;  // it cannot take a tap on what stands below it
    virtual int Rank() const = 0;     // under one finger the higher one takes the tap

    void OnShapePress(engine::Vec2) override;
    void OnShapeHold(engine::Vec2) override;
    void OnShapeRelease(engine::Vec2) override;

    static void Members(base::MembersOf<MapMark>& list);
    void Construct(base::Container& scene) override;

  protected:
    virtual void OnDespawn() = 0;
    void Raise(engine::Object& target, float height);  // stands over it, beside it in the tree

    OutGame* grounds_ = nullptr;
    std::string key_;
    std::function<void()> onClicked_;
    std::function<bool()> interactableFunc_;
    base::Subscription notice_;
    bool isComplete_ = false;

  private:
    bool HandOver();

    engine::Ref<engine::Object> star_, redDot_;
    engine::Ref<engine::Animator> animator_;
    bool onClick_ = false;
    engine::Vec2 onClickPos_;
};

// Of a wish that came with something grown.
class QuestMark final : public MapMark {
  public:
    void Init(const base::Observable<bool>& notice, std::function<bool()> interactableFunc,
              std::function<void()> onClicked);
    void Place(const std::string& key, engine::Object& target);
    void SetLevelLock(bool on);  // the wish asks for a level only
    bool IsComplete() const { return isComplete_; }
    int Rank() const override { return isComplete_ ? 2 : 1; }

    static void Members(base::MembersOf<QuestMark>& list);

  protected:
    void OnDespawn() override;

  private:
    engine::Ref<engine::Object> defaultStar_, levelStar_;
    float addedLocalPosY_ = 0;
};

// Leads to the board of the timed event, or tells about it before and after.
class EventEnterMark final : public MapMark {
  public:
    void Init(const std::string& eventKey, std::function<bool()> interactableFunc);
    void Place(engine::Object& target, engine::Object& area);
    int Rank() const override { return 0; }

    static void Members(base::MembersOf<EventEnterMark>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnDespawn() override;

  private:
    void Enter();

    UserData* userData_ = nullptr;
};

}  // namespace QX
