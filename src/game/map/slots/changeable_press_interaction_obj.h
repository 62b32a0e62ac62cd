#pragma once

#include <string>
#include <vector>

#include "game/data/save/map_data_local.h"
#include "game/data/tables/story_rows.h"
#include "game/map/objects/press_interaction_obj.h"
#include "game/map/slots/changeable_child_facade.h"

namespace QX {

class BedCover;
class ChangeObjectManager;
class CustomQuestManager;

// A bed: a place that the player plants. He holds it, chooses what grows there and pays with items; it grows
// by the game's clock, also while the game is closed, and may then bring a wish. Only what was planted and
// when is saved; the rest follows from that.
class ChangeablePressInteractionObj final : public PressInteractionObj {
  public:
    const std::string& MapArea() const { return mapArea_; }
    int Index() const { return index_; }
    std::string RowKey() const { return std::to_string(dataType_); }

    // Where it stands: the area tells it.
    void Init_Template(std::string area, int index) { mapArea_ = std::move(area), index_ = index; }

    BedCover* Cover() const;  // lies over it and takes its touches; null: the bed is free

    // What is shown. An image index is the place of a variant in the lists of the slot's row.
    void TryStartChange() { SetCanChangeables(false); }
    bool HasImageIdx(int index) const;
    void TryChange(int index);
    void TryChange(const std::string& spriteKey);
    void TryChange(const ChangeableObjData& data);  // as the player left it
    void TryChangeAfter(int index, const std::string& spriteKey);
    void TryChangeFX();  // a little bounce
    void FinishChanged();
    void Rollback();
    void SetChangeableItemOff();  // what stood here goes

    // What grows there now; an earlier one's time is forgotten.
    void StartTimer(const ChangeableObjectRow& row, const ChangeableObjData& data);
    void StopTimer() { growth_.CancelAll(); }

    bool CheckTutorial() const;  // the story asks for a hold on this very slot

    static void Members(base::MembersOf<ChangeablePressInteractionObj>& list);
    void Construct(base::Container& scene) override;

  protected:
    bool CanPress() const override { return PressInteractionObj::CanPress() || CheckTutorial(); }
    void OnTapped() override;
    IInteractionObj& Touched() override;

  private:
    ChangeObjectManager& Planting() const;
    CustomQuestManager& Wishes() const;
    void OnHeld();
    void Say(const std::string& text) const;
    base::Task<> ChangeInTutorial();
    base::Task<> Grow(const ChangeableObjectRow& row, ChangeableObjData data);
    void OpenUntoldQuest(const ChangeableObjectRow& row, const ChangeableObjData& data);
    base::Task<> OpenQuest(int quest);
    void ShowGrown(const ChangeableObjectRow& row, const ChangeableObjData& data);
    void ShowLobbyObject(const std::string& spriteKey, const engine::Sprite* sprite);
    void Show(const engine::Sprite* sprite);

    void SetAppear(bool on);
    void SetCanChangeables(bool on);

    std::string mapArea_;
    int index_ = 0;
    int dataType_ = 0;  // the key of its row
    std::vector<engine::Ref<engine::SpriteRenderer>> mainRenderers_;
    std::vector<const engine::Sprite*> targetSprites_, targetAfterSprites_;  // instead of those of the row
    std::vector<engine::Ref<engine::Object>> canChangeables_;  // that say: something can be planted here
    engine::Ref<engine::Object> ground_;                       // seen while nothing stands here
    std::vector<ChangeableChildFacade> children_;
    bool isWaitingForDialogue_ = false;
    base::Life growth_;
    base::DateTime grownAt_;
};

}  // namespace QX
