#pragma once

#include <vector>

#include "base/enum_names.h"
#include "engine/ui/ui_part.h"

namespace engine {

// Layout runs once a frame before drawing (and again where end-of-frame work touched it). Wishes are
// collected from below, then places are given from above, first for the widths, then for the heights. A group
// places its children only when something it depends on has changed: between two changes they may be moved by
// hand or tween.
void RunLayout();
// At once, for this object and everything below it.
void RebuildLayout(Object& object);
// In the next run, whether something changed or not.
void MarkLayout(Object& object);

// What the components of an object wish together.
LayoutWish WishOf(const Object& object, Axis axis);

// A component that sets sizes or places: its own or its children's.
class LayoutController : public UiPart {
  public:
    void OnEnabled() override;
    void OnDisabled() override;

  protected:
    virtual void Collect(Axis) {}
    virtual void Arrange(Axis) {}
    virtual bool SetsOwnSize() const { return false; }

    virtual void Mark() {}

  private:
    friend void RunLayout();
    friend void RebuildLayout(Object& object);
    friend void MarkLayout(Object& object);
    static void Run(std::vector<LayoutController*>& controllers);
    int depth_ = 0;
};

struct Padding {
    float left = 0, bottom = 0, right = 0, top = 0;
};
#define ENGINE_PLACES(X) \
    X(Start, 0)          \
    X(Middle, 1)         \
    X(End, 2)
BASE_ENUM(Place, ENGINE_PLACES)  // start is left or top

// Shared by the three groups: margins, alignment, and the list of children that take part.
class LayoutGroup : public LayoutController {
  public:
    void SetPadding(Padding padding) { padding_ = padding; }
    void SetSpacing(Vec2 spacing) { spacing_ = spacing; }
    LayoutWish Measure(Axis axis) const override { return wish_[static_cast<int>(axis)]; }
    static void Members(base::MembersOf<LayoutGroup>& list);

  protected:
    struct Cell {
        Object* object = nullptr;
        LayoutWish wish;
        float size = 0;  // its present one
        bool operator==(const Cell&) const = default;
    };

    void Collect(Axis axis) final;
    void Arrange(Axis axis) final;
    void Mark() final { placed_[0].clear(), placed_[1].clear(), placedIn_ = {-1, -1}; }
    virtual LayoutWish MeasureCells(Axis axis) const = 0;
    virtual void PlaceCells(Axis axis) = 0;

    float Margins(Axis axis) const;
    float Spacing(Axis axis) const { return Along(spacing_, axis); }
    float Room(Axis axis) const { return Along(GetTransform().Size(), axis) - Margins(axis); }
    // From the left or the top edge to the content, when so much room is left over.
    float Start(Axis axis, float left) const;
    void PlaceCell(Object& child, Axis axis, float start, float size, bool resize) const;

    Padding padding_;
    Vec2 spacing_;
    Place horizontal_ = Place::Start, vertical_ = Place::Start;
    std::vector<Cell> cells_;  // of the axis at hand

  private:
    void GatherCells(Axis axis);

    LayoutWish wish_[2];
    std::vector<Cell> placed_[2];
    Vec2 placedIn_{-1, -1};
};

// Children in one line. Their sizes follow their wishes when Control is on; else they keep their own.
class LineLayout : public LayoutGroup {
  public:
    void SetControl(bool width, bool height) { controlWidth_ = width, controlHeight_ = height; }
    static void Members(base::MembersOf<LineLayout>& list);

  protected:
    explicit LineLayout(Axis line) : line_(line) {}
    LayoutWish MeasureCells(Axis axis) const override;
    void PlaceCells(Axis axis) override;

  private:
    LayoutWish WishOfCell(const Cell& cell, Axis axis) const;
    bool Controls(Axis axis) const { return axis == Axis::Horizontal ? controlWidth_ : controlHeight_; }
    void PlaceAlong(Axis axis);
    void PlaceAcross(Axis axis);

    Axis line_;
    bool controlWidth_ = false, controlHeight_ = false;
};

class HorizontalLayout : public LineLayout {
  public:
    HorizontalLayout() : LineLayout(Axis::Horizontal) {}
    static void Members(base::MembersOf<HorizontalLayout>& list);
};
class VerticalLayout : public LineLayout {
  public:
    VerticalLayout() : LineLayout(Axis::Vertical) {}
    static void Members(base::MembersOf<VerticalLayout>& list);
};

// Cells of one size in rows from the top left.
class GridLayout : public LayoutGroup {
  public:
    void SetCellSize(Vec2 size) { cellSize_ = size; }
    static void Members(base::MembersOf<GridLayout>& list);

  protected:
    LayoutWish MeasureCells(Axis axis) const override;
    void PlaceCells(Axis axis) override;

  private:
    int Columns() const;
    int Rows() const;

    Vec2 cellSize_{100, 100};
    int columns_ = 0;  // 0: as many as fit
};

// An object's own wishes; they count before those of its image, text or group.
class LayoutElement : public UiPart {
  public:
    void SetPreferred(Vec2 size) { preferred_ = size; }
    void SetFlexible(Vec2 share) { flexible_ = share; }
    Vec2 Minimum() const { return minimum_; }
    Vec2 Preferred() const { return preferred_; }
    Vec2 Flexible() const { return flexible_; }

    LayoutWish Measure(Axis axis) const override;
    int LayoutPriority() const override { return 1; }
    bool IgnoresLayout() const override { return ignoreLayout_; }
    static void Members(base::MembersOf<LayoutElement>& list);

  private:
    Vec2 minimum_{-1, -1}, preferred_{-1, -1}, flexible_{-1, -1};
    bool ignoreLayout_ = false;
};

#define ENGINE_FITS(X) \
    X(Free, 0)         \
    X(Minimum, 1)      \
    X(Preferred, 2)
BASE_ENUM(Fit, ENGINE_FITS)

// Gives its object the size that its content wishes.
class ContentSizeFitter : public LayoutController {
  public:
    void SetFit(Fit horizontal, Fit vertical) { horizontal_ = horizontal, vertical_ = vertical; }
    static void Members(base::MembersOf<ContentSizeFitter>& list);

  protected:
    // With the wishes, so that the groups above know the new size.
    void Collect(Axis axis) override;
    bool SetsOwnSize() const override { return true; }

  private:
    Fit horizontal_ = Fit::Free, vertical_ = Fit::Free;
};

#define ENGINE_ASPECT_FITS(X) \
    X(WidthSetsHeight, 0)     \
    X(HeightSetsWidth, 1)     \
    X(InsideParent, 2)        \
    X(AroundParent, 3)
BASE_ENUM(AspectFit, ENGINE_ASPECT_FITS)

// Keeps width / height.
class AspectRatioFitter : public LayoutController {
  public:
    void SetRatio(float ratio) { ratio_ = ratio; }
    static void Members(base::MembersOf<AspectRatioFitter>& list);

  protected:
    void Arrange(Axis axis) override;
    bool SetsOwnSize() const override { return true; }

  private:
    AspectFit mode_ = AspectFit::InsideParent;
    float ratio_ = 1;
};

}  // namespace engine
