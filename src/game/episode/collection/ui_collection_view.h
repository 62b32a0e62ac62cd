#pragma once

#include <functional>

#include "engine/ui/input_system.h"
#include "game/episode/collection/collection_layout.h"

namespace QX {

// A carousel: one finger moves it sideways, it comes to rest at the nearest item, and a tap chooses one.
class UICollectionView : public engine::Component {
  public:
    enum class DragState { None, Starting, Dragging };

    const CollectionData& Data() const { return data_; }
    void SetData(CollectionData data);
    bool HasData() const { return hasData_; }
    void Relayout() { dirty_ = true; }
    void UpdateAllCellsData();
    void SelectCellIndex(int index);
    void StepLeft();
    void StepRight();
    void StopDrag();
    void MouseDrag();  // the drag of the held mouse button alone
    void SetDragEnabled(bool enabled) { dragEnabled_ = enabled; }
    CollectionViewLayoutBase* GetLayout() const { return layout_.Get(); }

    static void Members(base::MembersOf<UICollectionView>& list);
    void Construct(base::Container&) override;
    engine::FrameCalls Calls() const override { return {.update = true}; }
    void OnUpdate() override;

  protected:
    virtual void OnCellClickEvent(UICoverflowCellBase& sender, const CellClickParam& param);
    virtual bool CheckFastDrag() { return false; }  // true: it has chosen the place itself
    virtual std::string CellName() const { return "UGUICell"; }

    engine::Vec2 dragStartPos_;
    double fDragTime_ = 0;

  private:
    void TouchDrag();
    void Follow(const engine::Touch& touch);
    void Move(engine::Vec2 position);
    int Count() const { return static_cast<int>(data_.size()); }

    const engine::Template* cell_ = nullptr;
    engine::Ref<CollectionViewLayoutBase> layout_;
    bool tapSelectEnabled_ = true, dragEnabled_ = true;
    float dragSpeed_ = 1, minDragAmount_ = 0.05f, maxDragAmount_ = 0.2f;  // shares of the window
    DragState dragState_ = DragState::None;
    engine::Vec2 lastScreenPos_, totalDrag_;
    bool dirty_ = false, hasData_ = false;
    CollectionData data_;
    CollectionCells cells_;
};

// A carousel that a quick flick moves by one, and whose cells can be entered.
class UICoverFlowView final : public UICollectionView {
  public:
    using SwitchEpisode = std::function<void(int episodeNo, int episodeSubNo, bool isUserSwitch)>;
    void RegClickEvent(SwitchEpisode action) { onSwitchEpisode_ = std::move(action); }
    static void Members(base::MembersOf<UICoverFlowView>& list);

  protected:
    void OnCellClickEvent(UICoverflowCellBase& sender, const CellClickParam& param) override;
    bool CheckFastDrag() override;

  private:
    SwitchEpisode onSwitchEpisode_;
    float totalMoveX_ = 0;
};

}  // namespace QX
