/*
 * Sends pictures across the screen to show a gain, a payment or a hand-over, and lets some fade or
 * float in place. A flight takes its target from the item's category, from a balance's counter or
 * from the caller. It then takes an effect from the pool, gives it a picture and starts one of its
 * animations. The animation runs on under the effect's own life; only GetAsync lets its caller
 * wait for the end. Where an item flies depends on the screen and the board at the moment of the
 * call. Nothing is queued: without a place, an item row or an effect, there is no flight.
 */
#include "game/ui/hud/flights/get_effect_manager.h"

#include <algorithm>

#include "engine/ui/image.h"
#include "game/board/merge_board_manager.h"
#include "game/data/economy/balances.h"
#include "game/data/enums/item_names.h"
#include "game/data/tables/data_item.h"
#include "game/ui/hud/flights/effect_get.h"
#include "game/ui/hud/flights/text_effect.h"
#include "game/ui/hud/top_bar/shown_balances.h"
#include "game/ui/misc/scene_pool.h"
#include "game/ui/screen_transition.h"
#include "game/util/zen_id.h"

namespace QX {

// The scene is held by reference, so the container must outlive the manager. Instance is null
// before the manager exists and after it is gone.
GetEffectManager::GetEffectManager(base::Container& scene, base::Lazy<MergeBoardManager> boards)
    : scene_(scene), boards_(boards) {
    Instance = this;
}
GetEffectManager::~GetEffectManager() {
    Instance = nullptr;
}

engine::Object* GetEffectManager::Place(const char* id) const {
    return scene_.TryResolve<engine::Object>(id);
}

// Null when the scene has no parent for effects, when the pool gives nothing or when the object
// lacks the component. The callers' paths test for it before using the effect, so a missing one
// costs only the picture.
EffectGet* GetEffectManager::Spawn() const {
    engine::Object* const parent = Place(ZenId::RectTransformGetEffectParent);
    engine::Object* const effect = parent ? ScenePool::Spawn("Effect/EffectGet", *parent) : nullptr;
    return effect ? effect->Get<EffectGet>() : nullptr;
}

// --- Where to -------------------------------------------------------------------------------------------

static bool OnBoard() {
    return ScreenTransition::ScreenState() == ScreenState::InGame;
}

// Null means that the category has no counter of its own; GetTarget then asks ItemPlace.
static const char* CurrencyPlace(ItemCategory category) {
    switch (category) {
        case ItemCategory::Gold:
            return ZenId::RectTransformGold;
        case ItemCategory::XP:
            return ZenId::RectTransformLevel;
        case ItemCategory::Jewel:
            return ZenId::RectTransformJewel;
        case ItemCategory::Energy:
            return ZenId::RectTransformEnergy;
        case ItemCategory::Event_XP:
            return ZenId::RectTransformEventBoardButtonInGame;
        default:
            return nullptr;
    }
}

// An item goes to the board that it lives on: onto its stack when that one is played, else to the way there.
const char* GetEffectManager::ItemPlace(const ItemRow& item, bool isEventItemForce) const {
    const bool isEvent = isEventItemForce || DataItemUtils::IsLemonEventItem(item);
    const bool isFlower = DataItemUtils::IsFlowerEventItem(item);
    // The event is tested before the flower, so a forced item goes to the event button even if it
    // is a flower item as well.
    if (!OnBoard())
        return isEvent    ? ZenId::RectTransformEventBoardButton
               : isFlower ? ZenId::RectTransformFlowerBoardButton
                          : ZenId::RectTransformMainBoardButton;
    // Reached only while a board is on screen, so flights on other screens get by without the
    // board manager.
    const MergeBoardIdent board = boards_->BoardIdent().Value();
    if (board == MergeBoardIdent::None) return ZenId::ButtonStack;
    // Only Main against not Main is compared. An event item while Main is played gives true ==
    // false, so it flies to the lobby button; on an event board it gives true == true and goes
    // onto the stack. An ordinary item is the reverse.
    const bool isAtHome = (isEvent || isFlower) == (board != MergeBoardIdent::Main);
    return isAtHome ? ZenId::ButtonStack : ZenId::RectTransformLobbyButton;
}

engine::Object* GetEffectManager::GetTarget(const ItemRow& itemData, bool isEventItemForce) const {
    // A currency item goes to its counter whichever board is played; isEventItemForce matters only
    // to the others.
    const char* const currency = CurrencyPlace(DataItem::GetCategory(itemData.ItemType()));
    return Place(currency ? currency : ItemPlace(itemData, isEventItemForce));
}

engine::Object* GetEffectManager::GetTarget(Invalidate::TargetType counter) const {
    using Counter = Invalidate::TargetType;
    // There is no default: All, and a counter without a case here, reach the last return and fly
    // to the stack or to the main board's button.
    switch (counter) {
        case Counter::Exp:
        case Counter::Level:
            return Place(ZenId::RectTransformLevel);
        case Counter::Energy:
            return Place(ZenId::RectTransformEnergy);
        case Counter::Gold:
            return Place(ZenId::RectTransformGold);
        case Counter::Jewel:
            return Place(ZenId::RectTransformJewel);
        case Counter::EventCoin:
            return Place(OnBoard() ? ZenId::RectTransformQuestButtonInGame : ZenId::RectTransformQuestButton);
        case Counter::All:
            break;
    }
    return Place(OnBoard() ? ZenId::ButtonStack : ZenId::RectTransformMainBoardButton);
}

// --- Flights --------------------------------------------------------------------------------------------

static void Fly(EffectGet* effect, ItemType type, engine::Vec2 from, engine::Object& target, bool pulse) {
    // Callers pass the result of Spawn unchecked, so a null effect ends here.
    if (!effect) return;
    effect->SetItem(type);
    base::Start(effect->GetLife(), effect->SetEffect(from, target, Invalidate::GetTargetType(type), pulse));
}

void GetEffectManager::Get(ItemType type, engine::Vec2 fromPos, bool isEventItemForce) {
    const ItemRow* const row = DataItem::GetData(type);
    // The target is found before an effect is spawned, so no picture leaves the pool without a
    // destination. An unknown type has no row and gets no flight.
    engine::Object* const target = row ? GetTarget(*row, isEventItemForce) : nullptr;
    if (target) Get(type, fromPos, *target);
}
void GetEffectManager::Get(ItemType type, engine::Vec2 fromPos, engine::Object& target) {
    Fly(Spawn(), type, fromPos, target, true);
}
void GetEffectManager::PopInventory(ItemType type, engine::Vec2 fromPos) {
    if (engine::Object* const bag = Place(ZenId::RectTransformInventoryButton))
        Fly(Spawn(), type, fromPos, *bag, false);
}

void GetEffectManager::Get(const Balance& balance, int count, engine::Vec2 fromPos) {
    // The counter serves twice: it finds the target, and it is passed on as the number to hold
    // until landing. Four arguments fit only the overload for sprites.
    if (engine::Object* const target = GetTarget(balance.Counter))
        Get(balance.PictureOf(count), fromPos, *target, balance.Counter);
}
void GetEffectManager::Get(std::string_view sprite, engine::Vec2 fromPos) {
    if (engine::Object* const target = GetTarget(Invalidate::TargetType::All)) Get(sprite, fromPos, *target);
}
void GetEffectManager::Get(std::string_view sprite, engine::Vec2 fromPos, engine::Object& target,
                           Invalidate::TargetType counter) {
    EffectGet* const effect = Spawn();
    if (!effect) return;
    effect->SetItem(engine::FindSprite(sprite));
    base::Start(effect->GetLife(), effect->SetEffect(fromPos, target, counter, true));
}
void GetEffectManager::Pay(const engine::Image& coin, Invalidate::TargetType counter, int amount,
                           engine::Object& target, float delay) {
    // No more coins than the amount, so that each is worth at least 1: an amount of 2 gives 2
    // coins, 20 gives 3 and 100 gives 5. Zero or less gives none.
    const int coins = std::min(amount, amount < 50 ? 3 : 5);
    for (int i = 0; i < coins; ++i) {
        EffectGet* const effect = Spawn();
        if (!effect) return;
        // The difference of two rounded-down running totals, so the shares add up to exactly the
        // amount. 7 in 3 coins: the totals are 2, 4 and 7, the shares 2, 2 and 3. Dividing 7 by 3
        // for each coin would lose 1.
        const int worth = amount * (i + 1) / coins - amount * i / coins;
        effect->SetItem(coin.GetSprite());
        // HoldBack is an argument and so runs now, not when the coin sets off: all shares are held
        // back within this call, though each coin starts 0.06 s after the one before. If a spawn
        // fails, the coins after it hold nothing back.
        base::Start(effect->GetLife(),
                    effect->SetPayEffect(coin.GetObject(),
                                         {40.0f + static_cast<float>(i) * 44, i % 2 ? -16.0f : 16.0f}, target,
                                         ShownBalances::HoldBack(counter, worth),
                                         delay + static_cast<float>(i) * 0.06f));
    }
}
void GetEffectManager::HandOver(ItemType type, engine::Vec2 fromPos, engine::Object& taker) {
    EffectGet* const effect = Spawn();
    if (!effect) return;
    effect->SetItem(type);
    base::Start(effect->GetLife(), effect->SetHandOverEffect(fromPos, taker));
}
// The text and the target come by value because a coroutine can outlive the arguments of its call;
// a view or a plain reference might dangle by the time it resumes.
base::Task<> GetEffectManager::GetAsync(std::string sprite, engine::Vec2 fromPos,
                                        engine::Ref<engine::Object> target) {
    EffectGet* const effect = Spawn();
    if (!effect || !target) co_return;
    effect->SetItem(engine::FindSprite(sprite));
    co_await effect->SetEffect(fromPos, target, Invalidate::TargetType::All, true);
}

// --- In place -------------------------------------------------------------------------------------------

void GetEffectManager::PopFlowerInventory(ItemType type, engine::Vec2 fromPos) {
    EffectGet* const effect = Spawn();
    if (!effect) return;
    effect->SetItem(type);
    base::Start(effect->GetLife(), effect->SetEffectPopFlowerInventory(fromPos));
}
void GetEffectManager::ScaledOut(ItemType type, engine::Vec2 fromPos) {
    EffectGet* const effect = Spawn();
    if (!effect) return;
    effect->SetItem(type);
    base::Start(effect->GetLife(), effect->SetScaledEffect(fromPos));
}

void GetEffectManager::ShowText(std::string_view textPrefab, std::string_view text, engine::Vec2 fromPos) {
    engine::Object* const parent = Place(ZenId::RectTransformGetEffectParent);
    const std::string path = "Effect/" + std::string(textPrefab.empty() ? "TextEffect" : textPrefab);
    // The effect starts its own animation and returns itself to the pool, so nothing is awaited
    // here. An empty name gives the path "Effect/TextEffect".
    engine::Object* const effect = parent ? ScenePool::Spawn(path, *parent) : nullptr;
    if (effect) effect->Need<TextEffect>().SetEffectAsync(text, fromPos);
}

}  // namespace QX
