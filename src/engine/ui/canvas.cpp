/*
 * Fits screen canvases into the window, keeps the enabled ones in drawing order, and changes the
 * UI state for what lies below. The Enter() methods add to what the state already holds: they
 * switch raycasts off, multiply the alpha or narrow the clip, and do not switch raycasts back on.
 * The safe margins are shared by all safe areas, which apply them when enabled and at each late
 * update.
 */
#include "engine/ui/canvas.h"

#include <algorithm>

#include "engine/ui/camera.h"
#include "engine/ui/insertion_sort.h"
#include "engine/ui/members.h"

namespace engine {

namespace {

std::vector<Canvas*> enabledCanvases;
SafeArea::Margins safeMargins;

}  // namespace

// The smaller ratio wins, so that the reference area fits in both directions. A window of 540 by
// 1200 gives min(0.5, 0.625) = 0.5 and a canvas of 1080 by 2400 units: the spare height becomes
// extra canvas. Map and nested canvases keep their own transform.
void Canvas::FitWindow(Vec2 pixels) {
    if (OnMap() || IsNested() || pixels.x <= 0 || pixels.y <= 0) return;
    const float scale = std::min(pixels.x / Reference.x, pixels.y / Reference.y);
    Transform& place = GetTransform();
    const Vec2 size = pixels / scale;
    if (scale == scale_ && place.SizeDelta() == size && place.Position() == pixels / 2) return;
    scale_ = scale;
    place.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    place.SetPivot({0.5f, 0.5f});
    place.SetScale(scale);
    place.SetSizeDelta(size);
    place.SetPosition(pixels / 2);
}

// The search starts at the parent, so that this canvas cannot find itself.
bool Canvas::IsNested() const {
    const Object* parent = GetObject().Parent();
    return parent && parent->GetInParents<Canvas>();
}

// An order of 0 counts as none. With any other, a nested canvas is drawn on its own.
bool Canvas::IsPartOfParent() const {
    return sortOrder_ == 0 && IsNested();
}

// Sorts the shared list in place and returns it, so no canvas may be enabled or disabled while a
// caller loops over it.
const std::vector<Canvas*>& Canvas::All() {
    const auto before = [](const Canvas* a, const Canvas* b) {
        // False sorts before true: map canvases come first whatever their order, so a map canvas
        // with order 5 lies before a screen canvas with order -1.
        return std::pair(!a->OnMap(), a->sortOrder_) < std::pair(!b->OnMap(), b->sortOrder_);
    };
    InsertionSort(enabledCanvases, before);  // equal ones keep the order in which they were enabled
    return enabledCanvases;
}

void Canvas::OnEnabled() {
    enabledCanvases.push_back(this);
    FitWindow(Camera2D::WindowPixels());
}

void Canvas::OnDisabled() {
    std::erase(enabledCanvases, this);
}

void Canvas::Enter(UiState& state) const {
    if (!raycaster_) state.raycasts = false;
}

void CanvasGroup::Enter(UiState& state) const {
    state.tint.a *= alpha_;
    if (!blocksRaycasts_) state.raycasts = false;
}

void RectMask::Enter(UiState& state) const {
    const Rect area = GetTransform().WorldRect();
    // Nested masks narrow each other; the outermost one starts the clip.
    state.clip = state.clip ? state.clip->Intersection(area) : area;
}

void SafeArea::SetMargins(Margins margins) {
    safeMargins = margins;
}

SafeArea::Margins SafeArea::GetMargins() {
    return safeMargins;
}

void SafeArea::Apply() {
    const Vec2 window = Camera2D::WindowPixels();
    if (window.x <= 0 || window.y <= 0) return;
    // Margins become shares of the window, to serve as anchors: 50 pixels at the top of a window
    // 1000 high give max.y = 0.95.
    const Vec2 min{safeMargins.left / window.x, safeMargins.bottom / window.y};
    const Vec2 max{1 - safeMargins.right / window.x, 1 - safeMargins.top / window.y};
    Transform& place = GetTransform();
    if (place.AnchorMin() == min && place.AnchorMax() == max && place.SizeDelta() == Vec2{}) return;
    place.SetAnchors(min, max);
    place.SetSizeDelta({});
    place.SetPosition({});
}

void Canvas::Members(base::MembersOf<Canvas>& list) {
    list.Add("Space", &Canvas::space_)
        .Add("SortOrder", &Canvas::sortOrder_)
        .Add("Raycaster", &Canvas::raycaster_);
}
void CanvasGroup::Members(base::MembersOf<CanvasGroup>& list) {
    list.Add("Alpha", &CanvasGroup::alpha_)
        .Add("Interactable", &CanvasGroup::interactable_)
        .Add("BlocksRaycasts", &CanvasGroup::blocksRaycasts_);
}

ENGINE_COMPONENT(Canvas)
ENGINE_COMPONENT(CanvasGroup)
ENGINE_COMPONENT(RectMask)
ENGINE_COMPONENT(SafeArea)

}  // namespace engine
