#pragma once

#include <any>
#include <string>
#include <vector>

#include "game/episode/collection/collection_cell.h"

namespace QX {

using CollectionData = std::vector<std::any>;
using CollectionCells = std::vector<engine::Ref<UICoverflowCellBase>>;

// Decides which items of a carousel have a live cell, and where each stands, by its distance from the current
// place in the list. That place may lie between two items.
class CollectionViewLayoutBase : public engine::Component {
  public:
    float CurrentIndex = 0;
    bool RequiresRelayout = false;
    bool InstantLayout = false;  // the next pass moves nothing, it places

    void RegisterCell(const engine::Template& source, std::string cellName,
                      UICoverflowCellBase::ClickHandler onClick);
    static int Sign(float x) { return x > 0 ? 1 : x < 0 ? -1 : 0; }

    virtual int TotalCellsNeeded() const { return maxCells_; }
    virtual bool IndexWrap() const { return false; }  // the list is a ring
    virtual void Layout(const CollectionData& data, CollectionCells& cells, bool dragging);
    virtual float EulerAngle(float offset, int index) const = 0;
    virtual engine::Vec2 Position(float offset, int index) const = 0;  // from the layout's own, in the world
    virtual float Scale(float offset, int index) const = 0;
    virtual float Alpha(float /*offset*/, int /*index*/) const { return 1; }

    static void Members(base::MembersOf<CollectionViewLayoutBase>& list);
    void Construct(base::Container& scene) override;

  protected:
    virtual void PreLayout(const CollectionData&, CollectionCells&, bool /*dragging*/) {}
    virtual void PostLayout(const CollectionData&, CollectionCells&, bool /*dragging*/) {}

  private:
    struct Window {
        int first, last;          // in the run; may lie outside of a ring's list
        int keepFirst, keepLast;  // as places in the list
    };

    Window FindWindow(int count) const;
    bool IsKept(const Window& window, int index) const;
    void PrepareCells(const CollectionData& data, CollectionCells& cells);
    void AddCell(const CollectionData& data, CollectionCells& cells, int index);
    void Place(UICoverflowCellBase& cell, int count, bool dragging);
    void MoveCell(UICoverflowCellBase& cell, engine::Vec2 position, float angle, float scale, bool dragging);
    bool IsCurrent(const UICoverflowCellBase& cell) const;

    float animTime_ = 1;
    int maxCells_ = 16;
    std::string cellInUse_;
    UICoverflowCellBase::ClickHandler onCellClick_;
    CellPoolService* cellPool_ = nullptr;
};

// Cells side by side, the middle one a little larger.
class CoverFlowLayout final : public CollectionViewLayoutBase {
  public:
    bool IndexWrap() const override { return wrap_; }
    float EulerAngle(float, int) const override { return 0; }
    engine::Vec2 Position(float offset, int index) const override;
    float Scale(float offset, int) const override { return Scaling(offset); }
    float TranslationX(float offset) const;

    static void Members(base::MembersOf<CoverFlowLayout>& list);

  private:
    float Scaling(float offset) const;

    float sideGaps_ = 0.2f, centralGap_ = 0.3f;  // shares of the window's width
    float sideScale_ = 0.8f, centralScale_ = 1;
    bool wrap_ = false;
};

}  // namespace QX
