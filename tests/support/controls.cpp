/*
 * Finds the controls that a finger could press and tells what a press leads to. Both public
 * functions rest on FindControls, whose walk through the object trees gives the same order for the
 * same screen, so an index from ControlsInReach fits TapAndWatch as long as the screen stays as it
 * was. TapAndWatch records looks of the screen, first to learn what changes unasked, then to
 * compare the moments after the tap with the last one before it.
 */
#include "tests/support/controls.h"

#include <cmath>
#include <map>
#include <set>
#include <unordered_map>

#include "engine/core/app.h"
#include "engine/ui/button.h"
#include "engine/ui/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/input_system.h"
#include "engine/ui/text.h"
#include "platform/link_opener.h"
#include "tests/support/game_driver.h"

using engine::Object;

namespace {

struct Found {
    const Object* object;
    engine::Vec2 place;
};

// A copy of what one object shows, so that it can still be compared when the object is gone. The
// sprite is only compared by address.
struct Look {
    std::string text, path;
    const void* sprite = nullptr;
    engine::Color color;
    engine::Rect place;
    const Object* parent = nullptr;
};
using Looks = std::unordered_map<const Object*, Look>;

template <class Visit>
void EachActive(engine::App& app, const Visit& visit) {
    // An inactive object hides its whole branch; parents are visited before their children.
    const auto walk = [&](auto& self, Object& object) -> void {
        if (!object.ActiveInTree()) return;
        visit(object);
        for (size_t i = 0; i < object.ChildCount(); ++i) self(self, object.Child(i));
    };
    walk(walk, app.CurrentScene()->Root());
    walk(walk, app.PersistentScene().Root());
}

bool IsOnScreen(const Object& object) {
    const auto* const canvas = object.GetInParents<engine::Canvas>();
    return canvas && !canvas->OnMap();
}

std::vector<Found> FindControls(GameDriver& game) {
    engine::App& app = game.App();
    const engine::Vec2 window = app.GetWindow().PixelSize();
    std::vector<Found> all;
    std::map<std::string, int> alike;
    EachActive(app, [&](Object& object) {
        const auto* const control = object.Get<engine::Control>();
        if (!control || !control->IsInteractable() || !IsOnScreen(object)) return;
        const engine::Rect area = object.GetTransform().WorldRect();
        const engine::Vec2 place = area.Center();
        if (!engine::Rect{0, 0, window.x, window.y}.Contains(place)) return;
        if (area.width >= window.x && area.height >= window.y) return;  // what lies behind everything
        // The first hit is the topmost. It may be a label on the button, so its nearest receiver
        // of clicks is compared with the control's own; a covered control drops out here.
        const std::vector<Object*> hits = app.Input().ObjectsAt(place);
        const auto* const taker =
            hits.empty() ? nullptr : hits.front()->GetInParents<engine::IPointerClick>();
        if (!taker || taker != object.Get<engine::IPointerClick>()) return;
        // Counted by path, after the checks above: a third control with the same path is left out.
        if (constexpr int enough = 2; ++alike[object.Path()] <= enough) all.push_back({&object, place});
    });
    return all;
}

Looks TakeLooks(GameDriver& game) {
    Looks looks;
    EachActive(game.App(), [&](Object& object) {
        if (!object.Parent() || !IsOnScreen(object)) return;
        Look look;
        if (const auto* const text = object.Get<engine::Text>()) look.text = text->Content();
        if (const auto* const image = object.Get<engine::Image>()) look.sprite = image->GetSprite();
        if (const auto* const graphic = object.Get<engine::Graphic>()) look.color = graphic->GetColor();
        look.place = object.GetTransform().WorldRect();
        look.path = object.Path();
        look.parent = object.Parent();
        looks.emplace(&object, std::move(look));
    });
    return looks;
}

bool IsNear(float a, float b) {
    return std::abs(a - b) < 1.5f;
}

// What differs, in a word.
const char* Difference(const Look& a, const Look& b, bool withPlace) {
    if (a.text != b.text) return "text";
    if (a.sprite != b.sprite) return "picture";
    const auto& c = a.color;
    const auto& d = b.color;
    // The four channels are summed: an alpha that goes from 1 to 0.97 is no change, one that goes
    // to 0.9 is.
    if (std::abs(c.r - d.r) + std::abs(c.g - d.g) + std::abs(c.b - d.b) + std::abs(c.a - d.a) > 0.05f)
        return "colour";
    const engine::Rect &p = a.place, &q = b.place;
    if (withPlace &&
        !(IsNear(p.x, q.x) && IsNear(p.y, q.y) && IsNear(p.width, q.width) && IsNear(p.height, q.height)))
        return "place";
    return nullptr;
}

// Climbs by the recorded parents, not by the live tree. An object is within itself; one that is
// not recorded ends the climb with false.
bool IsWithin(const Object* object, const Object* ancestor, const Looks& looks) {
    while (object && object != ancestor) {
        const auto found = looks.find(object);
        object = found == looks.end() ? nullptr : found->second.parent;
    }
    return object;
}

// Calls with each change between two moments until one answers true.
template <class Visit>
void EachChange(const Looks& before, const Looks& now, const Object* pressed, const Visit& visit) {
    for (const auto& [object, look] : now) {
        const auto old = before.find(object);
        // A new object may get the address of one that is gone, so a different path also makes it
        // new. The pressed control and what is in it may move under the finger; their text,
        // picture and colour still count.
        const char* const what =
            old == before.end() || old->second.path != look.path
                ? "new"
                : Difference(old->second, look, !pressed || !IsWithin(object, pressed, now));
        if (what && visit(object, look, what)) return;
    }
    for (const auto& [object, look] : before)
        if (!now.contains(object) && visit(object, look, "gone")) return;
}

}  // namespace

std::vector<std::string> ControlsInReach(GameDriver& game) {
    std::vector<std::string> paths;
    for (const Found& found : FindControls(game)) paths.push_back(found.object->Path());
    return paths;
}

std::string TapAndWatch(GameDriver& game, size_t control) {
    const Found found = FindControls(game).at(control);
    constexpr double moment = 0.1;
    constexpr int moments = 20;
    // What moves by itself says nothing, nor does what comes and goes beside it.
    std::set<std::string> restless;
    Looks before = TakeLooks(game);
    // Two seconds in steps of 0.1. Each moment is compared with the one before, and answering
    // false lets EachChange go through all changes.
    for (int i = 0; i < moments; ++i) {
        game.Advance(moment);
        Looks now = TakeLooks(game);
        EachChange(before, now, nullptr, [&](const Object*, const Look& look, const char*) {
            restless.insert(look.path);
            return false;
        });
        before = std::move(now);
    }
    std::string change;
    platform::LinkOpener::Desktop = [&change](const std::string& address) { change = "opens " + address; };
    game.Tap(std::to_string(found.place.x) + "," + std::to_string(found.place.y));
    // Compared with the last look before the tap, so a slow change adds up until it counts. The
    // first look comes right after the tap, the last 1.9 seconds later.
    for (int i = 0; i < moments && change.empty(); ++i) {
        EachChange(before, TakeLooks(game), found.object,
                   [&](const Object*, const Look& look, const char* what) {
                       if (restless.contains(look.path)) return false;
                       change = look.path + " (" + what + ")";
                       return true;
                   });
        game.Advance(moment);
    }
    // The handler refers to the local text, so it must not outlive this call.
    platform::LinkOpener::Desktop = nullptr;
    return change;
}
