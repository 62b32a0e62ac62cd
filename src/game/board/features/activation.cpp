/*
 * Turns a tap on an item into what its table row grants: experience, energy, gold, diamonds,
 * skipped time, a started booster or event points. Tap checks that the item may be used and has a
 * cell, then Active goes through the grants and tells whether the item is used up. Only after that
 * does Tap remove it, so the grants still find it on its board. The grants do not exclude each
 * other: a row with several values set gives them all.
 */
#include "game/board/features/activation.h"

#include "game/board/board_services.h"
#include "game/board/merge_board_container.h"
#include "game/board/neighbours.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/economy/level_manager.h"
#include "game/data/save/user_data.h"
#include "game/util/reactive_numbers.h"

namespace QX {

ItemActivation::ItemActivation(ItemContainer& item, const ItemTapRow& row)
    : ItemFeature(item), row_(row), possible_(item.ProcessAble()) {}

void ItemActivation::Tap() {
    const auto coord = item_.Coord().Coord();
    if (!possible_.Value() || !coord) return;
    if (Active(*coord)) item_.Board().ItemContainerManager().Remove(item_.ItemLocal().get());
}

bool ItemActivation::Active(Coord coord) {
    GrantExperience();
    GrantFunds();
    if (row_.TimeSkip > 0) {
        // The row counts in minutes and the board in seconds: 30 becomes 1800. This item is still
        // on the board while the time is skipped.
        item_.Board().ItemContainerManager().ProcessAllItem(static_cast<float>(row_.TimeSkip) * 60);
        Play("qx_tap_timeskip");
    }
    if (row_.TimeBooster > 0 && item_.Booster()) item_.Booster()->Active();
    GrantEventExperience();
    base::Publish(EffectItemActivation{item_.ItemType(), coord});
    // A row with a booster time keeps its item, which has to stay to help its neighbours.
    return row_.TimeBooster < 1;
}

void ItemActivation::GrantExperience() {
    if (row_.XP < 1) return;
    item_.Services().Level.AddExp(row_.XP);
    Play("qx_tap_xp");
    // Ordinary experience goes into the event's figures too, but under a counter of its own and
    // just on event boards.
    CountEventExperience(&EventAppEventData::MainExpAcquired, row_.XP);
}

void ItemActivation::GrantFunds() {
    BoardServices& services = item_.Services();
    if (row_.Energy > 0) {
        services.Energy.AddEnergy(row_.Energy);
        Play("qx_tap_energy");
        services.AppEvent.LogEvent_CHARGE_ENERGE(item_.Board().BoardIdent(), base::NameOf(item_.ItemType()));
    }
    if (row_.Gold > 0) {
        services.Fund.AddGold(row_.Gold, CoinEarnedBy::Ingame_Board);
        Play("qx_tap_coin");
    }
    if (row_.Jewel > 0) {
        services.Fund.AddJewel(row_.Jewel, JewelEarnedBy::Ingame_Board);
        Play("qx_tap_jewel");
    }
}

void ItemActivation::GrantEventExperience() {
    BoardServices& services = item_.Services();
    if (row_.Event_XP > 0) {
        services.LocalEvent.AddEventXp(row_.Event_XP);
        Play("qx_tap_xp");
        CountEventExperience(&EventAppEventData::EventExpAcquired, row_.Event_XP);
    }
    // Items without these points show the usual effect and end here, so an item with this feature
    // needs an IItemGetEffect as well. The others pass on a position instead, which is the default
    // one while there is no facade.
    if (row_.HalloweenXP < 1) return item_.TryResolve<IItemGetEffect>()->GetEffect();
    const auto* facade = item_.TryResolve<IItemFacade>()->Facade();
    services.LobbyEvent.AddCurrentEventPoint(row_.HalloweenXP, facade ? facade->Position() : engine::Vec2{});
    Play("qx_tap_xp");
}

void ItemActivation::CountEventExperience(int EventAppEventData::* counter, int amount) {
    // The pointer to a member picks which saved counter grows, so both kinds of experience share
    // this code. Other boards neither log nor count.
    if (!EnumExtensions::IsEventBoard(item_.Board().BoardIdent())) return;
    item_.Services().AppEvent.LogEvent_EVENT_EXP(item_.ItemType());
    Increase(item_.Services().User.EventDataLocal->AppEventData.*counter, amount);
}

void ItemActivation::Play(const char* sound) {
    item_.Services().Sound.PlaySfx(sound);
}

}  // namespace QX
