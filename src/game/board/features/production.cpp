/*
 * Reports an item that a producer gave, and the moment when the energy has run out.
 */
#include "game/board/features/production.h"

#include "game/board/board_services.h"
#include "game/board/merge_board_container.h"
#include "game/board/neighbours.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/util/reactive_numbers.h"

namespace QX {

void Production::Count(const ItemContainer& producer, ItemType product) {
    BoardServices& services = producer.Services();
    services.AppEvent.LogEvent_InGame_Product(DataItem::GetName(product));
    // The saved count grows only for event boards, while the log above gets every product.
    if (EnumExtensions::IsEventBoard(producer.Board().BoardIdent()))
        Increase(services.User.EventDataLocal->AppEventData.ProductionCount);
}

void Production::CountEmptyEnergy(const ItemContainer& producer) {
    BoardServices& services = producer.Services();
    // Meant to be called after the tap has spent its energy, since it looks at what is left.
    if (services.Energy.Energy().Value() < 1)
        services.AppEvent.LogEvent_ZERO_ENERGE(producer.Board().BoardIdent(), producer.ItemType());
}

}  // namespace QX
