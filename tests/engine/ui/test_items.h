/*
 * Sets up a board of cells with one draggable item on each, and a popup that two buttons open and
 * close. An item stores the index of its cell and works out its place from it, so a drop swaps two
 * indices and lets both items glide to their new homes. The constructor has a fixed order: load
 * the scene, make the cells, pass a frame, then put the items where the cells are. Speak() can
 * then change the language and the labels of the finished scene.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/core/app.h"
#include "engine/draw/atlas.h"
#include "engine/draw/font.h"
#include "engine/tween/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/input_system.h"
#include "engine/ui/object_pool.h"
#include "engine/ui/text.h"
#include "engine/ui/view.h"

namespace engine {

// An item that follows the finger, changes places with the item it is dropped on, and hops when it is tapped.
class TestItem : public Component, public IPointerClick, public IPointerDrag {
  public:
    // Index into *cells. Items start with different indices and later only swap them, so no two
    // share a cell.
    int cell = 0;
    int taps = 0;
    // Borrowed from TestItems and null until it fills it in; Home() dereferences it, so it must be
    // set before any move or drag.
    std::vector<Object*>* cells = nullptr;
    std::vector<TestItem*>* items = nullptr;

    void MoveHome() { MoveToWorld(GetObject(), Home(), 0.25f).SetEase(Ease::OutBack); }
    Vec2 Home() const { return (*cells)[static_cast<size_t>(cell)]->GetTransform().WorldPosition(); }

    void OnPointerClick(PointerEvent&) override {
        ++taps;
        PunchScale(GetObject(), {0.2f, 0.2f}, 0.3f);
    }
    void OnBeginDrag(PointerEvent&) override {
        // A glide home or a punch may still be running; left alive, it would go on changing the
        // item while the finger moves it.
        KillTweens(GetObject());
        GetObject().MoveToFront();
    }
    void OnDrag(PointerEvent& event) override { GetTransform().SetWorldPosition(event.position); }
    // Looks for other items in a square around the drop point, leaving out this one, which lies
    // under the finger itself. Only the first hit counts, since a second swap would send this item
    // on to yet another cell. Item 0 dropped on item 62 gets cell 62 and item 62 gets cell 0; with
    // no hit, this item returns to the cell it came from.
    void OnEndDrag(PointerEvent& event) override {
        for (TestItem* other :
             InputSystem::Instance()->RaycastSquare<TestItem>(event.position, 40, &GetObject())) {
            std::swap(cell, other->cell);
            other->MoveHome();
            break;
        }
        MoveHome();
    }
};

struct TestWords {
    // The entries of testWords fill these by position, so the order here must match theirs.
    const char *language, *title, *open, *message, *close;
};
// Covers Latin and Hangul, Thai, which puts no spaces between words, and Arabic, which runs from
// right to left. Each message also has a colour tag in its middle.
inline constexpr TestWords testWords[] = {
    {"en", "Garden Board", "Surprise",
     "Merge two wooden benches to get <color=#3F7F35>1,250 coins</color> and a new place to rest!", "Thanks"},
    {"ko", "정원 보드", "깜짝 선물",
     "나무 벤치 두 개를 합치면 <color=#3F7F35>코인 1,250개</color>와 새로운 쉼터가 생겨요!", "고마워요"},
    {"th", "กระดานสวน", "ของขวัญ",
     "รวมม้านั่งไม้สองตัวเพื่อรับ <color=#3F7F35>1,250 เหรียญ</color> และที่นั่งพักผ่อนใหม่ใต้ต้นไม้!", "ขอบคุณ"},
    {"ar", "لوحة الحديقة", "مفاجأة",
     "ادمج مقعدين خشبيين لتحصل على <color=#3F7F35>1,250 عملة</color> ومكان جديد للراحة!", "شكرًا"},
};

// The scene "TestItems" with its 63 pooled items and a popup.
class TestItems {
  public:
    explicit TestItems(App& app) : app_(app) {
        app.LoadScene("TestItems");
        app.Frame(0);
        Object& root = app.CurrentScene()->Root();
        Object& board = *root.FindDescendant("Cells");
        for (int i = 0; i < Count; ++i) {
            cells.push_back(app.Templates().Instantiate("Test/Cell", board));
            // Odd cells get the other sprite, which makes a checkerboard if the grid has an odd
            // number of columns.
            if (i % 2) cells.back()->Need<Image>().SetSprite("UI/CellB");
        }
        // Home() takes a cell's world position as it stands, so the new cells get a frame to
        // settle before items are placed on them.
        app.Frame(0);
        pool_ = std::make_unique<ObjectPool>(root);
        const Template& item = *app.Templates().Find("Test/Item");
        pool_->Preload(item, Count);
        const std::vector<std::string_view> names = app.Sprites().NamesOf("InGame");
        for (int i = 0; i < Count; ++i) {
            Object& object = pool_->Spawn(item, *root.FindDescendant("Items"));
            auto& one = object.Add<TestItem>();
            // Must come before Home() on the next line, which reads both cell and cells.
            one.cell = i, one.cells = &cells, one.items = &items;
            object.GetTransform().SetWorldPosition(one.Home());
            // Steps through the names by 6 and wraps around: with 20 names, item 4 takes number 24
            // % 20 = 4. The check also keeps the remainder from dividing by zero when the atlas
            // has no names.
            if (!names.empty())
                object.Need<Image>().SetSprite(
                    app.Sprites().Find("InGame", names[static_cast<size_t>(i) * 6 % names.size()]));
            items.push_back(&one);
        }
        Object& popup = *root.FindDescendant("Popup");
        // The receivers refer to the popup without owning it. They are kept by the root, under
        // which the popup itself was found.
        root.Subscriptions() +=
            root.FindDescendant("OpenButton")->Need<Button>().Clicks().Subscribe([&popup](auto&) {
                popup.Need<UIView>().Show();
            });
        root.Subscriptions() +=
            root.FindDescendant("CloseButton")->Need<Button>().Clicks().Subscribe([&popup](auto&) {
                popup.Need<UIView>().Hide();
            });
    }

    // Paths start at the scene's root and each must exist, as the result of FindChild is used
    // directly. The opening word appears twice, on the button and on the popup's sign.
    void Speak(const TestWords& words) {
        FontLibrary::Shared().SetLanguage(words.language);
        const auto set = [&](const char* path, const char* text) {
            app_.CurrentScene()->Root().FindChild(path)->Need<Text>().SetText(text);
        };
        set("Canvas/Title", words.title);
        set("Canvas/OpenButton/Label", words.open);
        set("Canvas/Popup/Panel/Sign/Label", words.open);
        set("Canvas/Popup/Panel/Message", words.message);
        set("Canvas/Popup/Panel/CloseButton/Label", words.close);
    }

    static constexpr int Count = 63;
    // Each item points at these two vectors, so this object must stay where it was built for as
    // long as the items are in use.
    std::vector<Object*> cells;
    // In order of creation: items[i] begins on cell i, but after a drop only the item's own index
    // tells where it belongs.
    std::vector<TestItem*> items;

  private:
    App& app_;
    std::unique_ptr<ObjectPool> pool_;
};

}  // namespace engine
