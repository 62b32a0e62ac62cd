#pragma once

#include "engine/ui/scroll_area.h"

namespace engine {

// Pages side by side, as wide as the window, that snap: it always comes to rest on one. The pages are the
// active children of the content, in their order.
class PagerView : public ScrollArea {
  public:
    PagerView() { horizontal_ = true, vertical_ = false; }
    int PageCount() const { return static_cast<int>(pages_.size()); }
    int CurrentPage() const { return current_; }
    Object* Page(int index) const;
    // How far it is scrolled, in pages: 1.5 is half-way between the second and the third.
    float PagePosition() const;
    void CollectPages();  // after children came or went
    void JumpToPage(int page);
    void ScrollToPage(int page);
    base::Observable<int> PageChanges() const { return pageChanges_.AsObservable(); }

    static void Members(base::MembersOf<PagerView>& list);
    void OnStart() override { CollectPages(); }
    void OnLateUpdate() override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnScroll(PointerEvent& event) override;

  private:
    void PlacePages();
    void Select(int page);
    float Width() const { return View().Size().x; }

    std::vector<Ref<Object>> pages_;
    int current_ = 0;
    float placedWidth_ = 0;
    bool dragged_ = false;
    base::Subject<int> pageChanges_;
};

}  // namespace engine
