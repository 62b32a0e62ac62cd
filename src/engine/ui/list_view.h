#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/ui/scroll_area.h"

namespace engine {

class ListView;
class Template;

// One row of a list. It is reused for other data as the list scrolls: fill it whole every time.
class ListCell : public Component {
  public:
    int DataIndex() const { return dataIndex_; }  // -1 while it waits for reuse
    virtual void RefreshCellView() {}             // its data changed, its place did not

  private:
    friend class ListView;
    int dataIndex_ = -1;
    const Template* source_ = nullptr;
};

// What a list asks for its rows.
class IListSource {
  public:
    virtual ~IListSource() = default;
    virtual int GetNumberOfCells(ListView& list) = 0;
    virtual float GetCellViewSize(ListView& list, int index) = 0;
    // Takes a cell with list.GetCell(...) and fills it. Null: nothing at this place.
    virtual ListCell* GetCellView(ListView& list, int index) = 0;
};

// A vertical list that has objects only for the rows in sight, whatever the length of the data. The source
// may ask for a reload while the list is asking it: it then runs behind the present operation.
class ListView : public ScrollArea {
  public:
    // The source must outlive the list or be taken away. The list loads itself when it is next laid out.
    void SetSource(IListSource* source);
    // Factor 0 shows the beginning, 1 the end.
    void ReloadData(float positionFactor = 0);
    void RefreshActiveCellViews();  // RefreshCellView of those in sight, without moving

    // A recycled cell of the template, or a new one. Its object is active.
    ListCell* GetCell(const Template& source);

    float ScrollSize() const { return Room().y; }  // 0 until first loaded
    float ScrollPosition() const { return Offset().y; }
    void SetScrollPosition(float position) { SetOffset({Offset().x, position}); }
    float PositionOf(int index) const;  // the upper edge of a row, from the top of the content
    // A row comes to where the first one begins.
    float ScrollPositionOf(int index) const { return PositionOf(index) - top_; }
    void JumpTo(int index) { SetScrollPosition(ScrollPositionOf(index)); }
    int CellCount() const { return loaded_ ? static_cast<int>(starts_.size()) - 1 : 0; }
    std::vector<ListCell*> ActiveCells() const;  // from top to bottom

    static void Members(base::MembersOf<ListView>& list);
    void OnLateUpdate() override;

  protected:
    void Moved() override { ShowCells(); }

  private:
    struct Row {
        int index;
        Ref<ListCell> cell;
    };

    void Load(float positionFactor);
    void MeasureRows();
    void FitPanel();
    void ShowCells();
    void ShowRange(int first, int last);
    void Recycle(Row& row);
    void PlaceCell(ListCell& cell, int index);
    int RowAt(float position) const;
    void RunWaitingReload();

    IListSource* source_ = nullptr;
    float spacing_ = 0, top_ = 0, bottom_ = 0;
    Ref<Object> panel_;                   // mostly none; else it shrinks around a short list
    float least_ = 0, tallestPanel_ = 0;  // the list is never lower, the panel never taller
    float shownHeight_ = 0;               // for which it has rows
    std::vector<float> starts_;           // upper edges of all rows; one more for the end
    std::vector<Row> rows_;               // those in sight, by index
    std::vector<Ref<ListCell>> waitingCells_;
    std::optional<float> waitingReload_;
    bool loaded_ = false, busy_ = false, reloading_ = false;
};

}  // namespace engine
