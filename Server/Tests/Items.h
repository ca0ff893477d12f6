/*
 * Sets how many of a functional item a saved player owns, in the slots that already hold it;
 * without such a slot nothing changes.
 */
#pragma once

#include "Base/Types/ShopKeys.h"
#include "Saves.pb.h"

namespace Nimb::Server {

// Of which a player already has some.
inline void SetAmount(Saves::Player& player, FunctionalItemKey item, int amount) {
    for (auto& inventory : *player.mutable_inventory()->mutable_inventories()) {
        if (inventory.kind() != Protocol::FUNCTIONAL) continue;
        for (auto& slot : *inventory.mutable_slotitems()) {
            if (slot.itemkey() == item.GetValue()) slot.set_amount(amount);
        }
    }
}

}
