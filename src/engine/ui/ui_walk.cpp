/*
 * Goes through the object trees to draw them, to find what the pointer hits and to list covers.
 * Walk is the shared traversal: it passes tint, clip and raycast state down by value and leaves
 * the action to its callbacks, so drawing and hit tests meet parts in the same order. Things on
 * the map are first gathered by CollectMap and sorted, and a canvas among them is then drawn by a
 * walk of its own. Canvases that are not on the map are drawn after it and so lie over it.
 */
#include "engine/ui/ui_walk.h"

#include <algorithm>

#include "engine/core/scene.h"
#include "engine/draw/painter.h"
#include "engine/ui/camera.h"
#include "engine/ui/cover.h"

namespace engine {

namespace {

// Calls `visit(part, state)` for every part in the order of drawing, with what its parents left for it.
// `leave` runs behind the children of an object whose state has a clip of its own.
template <class Visit, class EnterClip, class LeaveClip>
void Walk(const Object& object, UiState state, bool first, const Visit& visit, const EnterClip& enterClip,
          const LeaveClip& leaveClip) {
    if (!object.ActiveSelf()) return;
    const std::optional<Rect> outerClip = state.clip;
    for (const auto& component : object.Components()) {
        const UiPart* part = component->AsUiPart();
        if (!part) continue;
        // `first` exempts the object the walk starts from, which would otherwise stop at its own
        // part. The check comes before Enabled, so a disabled part of this kind still ends the
        // walk.
        if (!first && part->EndsWalk()) return;
        // All parts change the state before the loop below visits the first of them, so the order
        // of components does not decide which of them are tinted or clipped.
        if (part->Enabled()) part->Enter(state);
    }
    const Transform& place = object.GetTransform();
    // A fully transparent object is still walked while raycasts are on, because it can take hits.
    if (state.tint.a <= 0 && !state.raycasts) return;
    if (place.Scale().x == 0 || place.Scale().y == 0) return;
    // Only a clip that differs from the parent's is entered, and it is left again after the
    // children. No return may come between the two calls, or the painter's clips would no longer
    // pair up.
    const bool clips = state.clip != outerClip;
    if (clips) enterClip(*state.clip);
    for (const auto& component : object.Components())
        if (UiPart* part = component->AsUiPart(); part && part->Enabled()) visit(*part, state);
    for (size_t i = 0; i < object.ChildCount(); ++i)
        Walk(object.Child(i), state, false, visit, enterClip, leaveClip);
    if (clips) leaveClip();
}

// What the parents of a canvas that is drawn on its own leave for it.
UiState StateAbove(const Object& object) {
    const Object* parent = object.Parent();
    if (!parent) return {};
    // The recursion reaches the root first, so outer parts act before inner ones. The object
    // itself is left out because Walk enters its parts.
    UiState state = StateAbove(*parent);
    for (const auto& component : parent->Components())
        if (const UiPart* part = component->AsUiPart(); part && part->Enabled()) part->Enter(state);
    return state;
}

void DrawCanvas(const Canvas& canvas, Painter& painter, const Affine& view) {
    Walk(
        canvas.GetObject(), StateAbove(canvas.GetObject()), true,
        [&](UiPart& part, const UiState& state) {
            // Walk also brings transparent parts, for the sake of hits, so drawing has to drop
            // them here.
            if (state.tint.a > 0) part.Draw({painter, view, state.tint});
        },
        [&](const Rect& clip) { painter.PushClip(view, clip); }, [&] { painter.PopClip(); });
}

// One thing on the map. Those of equal order are drawn as they stand in the tree.
struct MapEntry {
    int order;
    int place;
    UiPart* part;
    Color tint;
};

void CollectMap(const Object& object, Color tint, const Camera2D& camera, std::vector<MapEntry>& entries) {
    if (!object.ActiveSelf()) return;
    // The layer hides only this object's own parts; its children are still visited and judged by
    // their own layers.
    const bool isShown = camera.ShowsLayer(object.Layer());
    UiState state{.tint = tint};
    for (const auto& component : object.Components()) {
        UiPart* part = component->AsUiPart();
        if (!part) continue;
        // A canvas is one entry and DrawCanvas walks what is below it, so collecting stops here,
        // even when the canvas itself is not added. Otherwise its children would be drawn twice.
        // The tint stored with it goes unused, since DrawCanvas asks StateAbove.
        if (auto* canvas = dynamic_cast<Canvas*>(part)) {
            if (isShown && canvas->Enabled() && canvas->OnMap())
                entries.push_back({canvas->SortOrder(), static_cast<int>(entries.size()), canvas, tint});
            return;
        }
        if (part->Enabled()) part->Enter(state);
    }
    if (state.tint.a <= 0) return;
    for (const auto& component : object.Components())
        if (UiPart* part = component->AsUiPart(); isShown && part && part->Enabled())
            entries.push_back({part->SortingOrder(), static_cast<int>(entries.size()), part, state.tint});
    for (size_t i = 0; i < object.ChildCount(); ++i) CollectMap(object.Child(i), state.tint, camera, entries);
}

void DrawMap(const std::vector<Scene*>& scenes, Painter& painter, const Camera2D& camera) {
    const Affine view = camera.WorldToScreen();
    static std::vector<MapEntry> entries;  // kept: an idle frame allocates nothing
    entries.clear();
    for (Scene* scene : scenes) CollectMap(scene->Root(), {}, camera, entries);
    // std::sort may swap equal elements, so the place breaks ties. Orders 5, 0, 5 at places 0, 1,
    // 2 are drawn as places 1, 0, 2.
    std::sort(entries.begin(), entries.end(), [](const MapEntry& a, const MapEntry& b) {
        return std::pair(a.order, a.place) < std::pair(b.order, b.place);
    });
    for (const MapEntry& entry : entries) {
        if (const auto* canvas = dynamic_cast<const Canvas*>(entry.part))
            DrawCanvas(*canvas, painter, view);
        else
            entry.part->Draw({painter, view, entry.tint});
    }
}

}  // namespace

void DrawScenes(const std::vector<Scene*>& scenes, Painter& painter) {
    // Without a main camera the map is skipped, but the canvases below are still drawn.
    if (const Camera2D* camera = Camera2D::Main()) DrawMap(scenes, painter, *camera);
    for (const Canvas* canvas : Canvas::All())
        if (!canvas->OnMap() && !canvas->IsPartOfParent()) DrawCanvas(*canvas, painter, {});
}

void RaycastGraphics(Vec2 pixels, std::vector<Graphic*>& hits) {
    hits.clear();
    const Camera2D* camera = Camera2D::Main();
    for (const Canvas* canvas : Canvas::All()) {
        if (canvas->IsPartOfParent() || (canvas->OnMap() && !camera)) continue;
        // Clips and graphics of a canvas on the map are in world coordinates, so the pointer is
        // carried there once instead of carrying each of them to the window.
        const Vec2 point = canvas->OnMap() ? camera->ToWorld(pixels) : pixels;
        Walk(
            canvas->GetObject(), StateAbove(canvas->GetObject()), true,
            [&](UiPart& part, const UiState& state) {
                // The clip is tested here because the clip callbacks of this walk do nothing.
                if (!state.raycasts || !part.TakesHits() || (state.clip && !state.clip->Contains(point)))
                    return;
                auto* graphic = dynamic_cast<Graphic*>(&part);
                if (graphic && graphic->Hits(point)) hits.push_back(graphic);
            },
            [](const Rect&) {}, [] {});
    }
    // The walk yields the back first; callers get the front first.
    std::reverse(hits.begin(), hits.end());
}

void CollectHitAreas(std::vector<HitArea>& areas) {
    areas.clear();
    const Camera2D* camera = Camera2D::Main();
    for (const Canvas* canvas : Canvas::All()) {
        if (canvas->IsPartOfParent() || (canvas->OnMap() && !camera)) continue;
        const Affine view = canvas->OnMap() ? camera->WorldToScreen() : Affine();
        Walk(
            canvas->GetObject(), StateAbove(canvas->GetObject()), true,
            [&](UiPart& part, const UiState& state) {
                if (!state.raycasts || !part.TakesHits()) return;
                Rect place = part.GetTransform().WorldRect();
                // Clip and place are both in world coordinates here, so they are cut before the
                // view turns the rest into pixels. Unlike in RaycastGraphics, the order stays back
                // to front, and Graphic::Hits is not asked: an area is a plain rectangle.
                if (state.clip) place = place.Intersection(*state.clip);
                if (!place.Empty()) areas.push_back({&part.GetObject(), view.Bounds(place)});
            },
            [](const Rect&) {}, [] {});
    }
}

std::vector<Ref<Cover>> CoversOnShow() {
    std::vector<Ref<Cover>> covers;
    for (const Canvas* canvas : Canvas::All()) {
        if (canvas->IsPartOfParent()) continue;
        Walk(
            canvas->GetObject(), StateAbove(canvas->GetObject()), true,
            [&covers](UiPart& part, const UiState&) {
                if (auto* cover = dynamic_cast<Cover*>(&part)) covers.emplace_back(*cover);
            },
            [](const Rect&) {}, [] {});
    }
    // Puts the cover that is drawn last at the front of the list.
    std::reverse(covers.begin(), covers.end());
    return covers;
}

bool IsInteractable(const Object& object) {
    // One enabled group that forbids it is enough, however far up; a nearer group that allows it
    // does not outweigh that.
    for (const Object* one = &object; one; one = one->Parent())
        if (const auto* group = one->Get<CanvasGroup>(); group && group->Enabled() && !group->Interactable())
            return false;
    return true;
}

}  // namespace engine
