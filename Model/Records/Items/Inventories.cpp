/*
 * Fills the inventories from the server's item lists and works out how functional items spread
 * over slots. Each constructor turns its list into a dictionary of amounts with UnmarshalItems and
 * hands it to InventoryBase, which adds up the total. Slots are not stored but worked out from the
 * amounts on each call.
 */
#include "Model/Records/Items/Inventories.h"

#include "Protocol/Entities/ItemInventory.pb.h"

namespace Nimb::Model {

void ThrowNoItem(const std::string& key) { throw KeyNotFoundException("아이템이 존재하지 않습니다: " + key); }
void ThrowNegativeAmount(const std::string& key) { throw Exception("아이템을 꺼낸 결과가 음수입니다: " + key); }

template <class Key>
Dictionary<Key, int> UnmarshalItems(const ProtoList<Protocol::ProtoItemInventoryInfo>& items) {
    Dictionary<Key, int> amounts;
    amounts.Reserve(static_cast<std::size_t>(items.size()));
    for (const auto& item : items) amounts.Add(Key(item.itemkey()), item.amount());
    return amounts;
}

// The template's body is only in this file, so each key type needs a line here, or its users fail
// to link. Special and mannequin blocks share the one for BlockKey.
template Dictionary<BlockKey, int> UnmarshalItems(const ProtoList<Protocol::ProtoItemInventoryInfo>&);
template Dictionary<FunctionalItemKey, int> UnmarshalItems(const ProtoList<Protocol::ProtoItemInventoryInfo>&);
template Dictionary<CostumeItemKey, int> UnmarshalItems(const ProtoList<Protocol::ProtoItemInventoryInfo>&);
template Dictionary<BadgeKey, int> UnmarshalItems(const ProtoList<Protocol::ProtoItemInventoryInfo>&);
template Dictionary<ProfileCardBackgroundKey, int> UnmarshalItems(const ProtoList<Protocol::ProtoItemInventoryInfo>&);

SpecialBlockInventory::SpecialBlockInventory(const Protocol::ProtoInventoryInfo& inventory)
    : InventoryBase(UnmarshalItems<BlockKey>(inventory.slotitems())) {}

MannequinBlockInventory::MannequinBlockInventory(const Protocol::ProtoInventoryInfo& inventory)
    : InventoryBase(UnmarshalItems<BlockKey>(inventory.slotitems())) {}

FunctionalItemInventory::FunctionalItemInventory(const Protocol::ProtoInventoryInfo& inventory,
                                                 int functionalItemStackMaxCount)
    : InventoryBase(UnmarshalItems<FunctionalItemKey>(inventory.slotitems())),
      _functionalItemStackMaxCount(functionalItemStackMaxCount) {}

// Rounds up: 25 items at 10 a slot give 2 full slots and 1 for the remaining 5. Adding the maximum
// before dividing would overflow with Unlimited, where any positive amount takes one slot. The
// maximum must not be 0.
int FunctionalItemInventory::CalculateSlotCount(int amount) const {
    return amount / _functionalItemStackMaxCount + (amount % _functionalItemStackMaxCount >= 1 ? 1 : 0);
}

int FunctionalItemInventory::SlotCount() const {
    int count = 0;
    for (const auto& [key, amount] : *this) count += CalculateSlotCount(amount);
    return count;
}

std::vector<FunctionalItemKeyAndAmount> FunctionalItemInventory::GetItemKeyAndAmountBySlot() const {
    std::vector<FunctionalItemKeyAndAmount> slots;
    for (const auto& [key, amount] : *this) {
        // An amount of 25 at 10 a slot comes out as 10, 10 and 5. An entry of 0 gives no slot, in
        // step with SlotCount.
        for (int left = amount; left >= 1; left -= std::min(left, _functionalItemStackMaxCount)) {
            slots.emplace_back(key, std::min(left, _functionalItemStackMaxCount));
        }
    }
    return slots;
}

CostumeItemInventory::CostumeItemInventory(const Protocol::ProtoInventoryInfo& inventory)
    : InventoryBase(UnmarshalItems<CostumeItemKey>(inventory.slotitems())) {}

BadgeInventory::BadgeInventory(const Protocol::ProtoInventoryInfo& inventory)
    : InventoryBase(UnmarshalItems<BadgeKey>(inventory.slotitems())) {
    // The amounts are already read by the base; this second pass picks up the times, for those
    // badges only that came with one.
    for (const auto& item : inventory.slotitems()) {
        if (item.has_createtime()) SetAcquireTime(BadgeKey(item.itemkey()), UtcTime(item.createtime()));
    }
}

UtcTime BadgeInventory::GetAcquireTime(BadgeKey key) const {
    const UtcTime* time = _acquireTime.Find(key);
    return time ? *time : UtcTime();
}

ProfileCardBackgroundInventory::ProfileCardBackgroundInventory(const Protocol::ProtoInventoryInfo& inventory)
    : InventoryBase(UnmarshalItems<ProfileCardBackgroundKey>(inventory.slotitems())) {}

}
