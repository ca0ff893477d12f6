/*
 * Keeps two separate tables by shop: the last production, and a fixed array of optional Pipo
 * slots. Code that places, removes or changes a Pipo reaches its slot through SlotOf, which checks
 * the index. The lookups by Pipo walk through the slots of the shops, as there is no reverse
 * index.
 */
#include "Model/Records/Village/ShopProductionRecord.h"

#include <algorithm>

#include "Protocol/Entities/Segment.pb.h"

namespace Nimb::Model {

ShopProductionRecord::ShopProductionEntry::ShopProductionEntry(const Protocol::ProtoSegmentProductionInfo& info)
    : LastProducedItemCount(info.lastproductionamount()),
      LastStackSize(info.laststacksize()),
      LastUpdateTime(info.lastupdatetimemillisec()),
      BonusBlockPiece(std::int64_t{info.bonusblockpieceamount()}) {}

// The slot messages name only the perk key, so the owner is passed in to complete each
// PerkPipoGuid. Slots go through PlacePipoInSegmentSlot, so when the same slot comes twice the
// later one wins.
ShopProductionRecord::ShopProductionRecord(const ProtoList<Protocol::ProtoSegmentProductionInfo>& productions,
                                           const ProtoList<Protocol::ProtoSegmentPipoSlotInfo>& slots, Mid owner) {
    for (const auto& info : productions) {
        _productions.Add(SegmentGuid::FromByteString(info.segmentguidbytes()), ShopProductionEntry(info));
    }
    for (const auto& slot : slots) {
        PlacePipoInSegmentSlot(SegmentGuid::FromByteString(slot.segmentguidbytes()),
                               {owner, PerkKey(slot.perkpipokey())}, slot.slotindex(), slot.skipfirstbonusapply());
    }
}

ShopProductionRecord::Slots ShopProductionRecord::GetSlotEntries(SegmentGuid shop) const {
    const Slots* slots = _slots.Find(shop);
    return slots ? *slots : Slots();
}

// Empty slots are skipped before their content is read. Returns the first shop in which the Pipo
// is found.
std::optional<SegmentGuid> ShopProductionRecord::GetPlacedSegmentGuid(const PerkPipoGuid& pipo) const {
    for (const auto& [shop, slots] : _slots) {
        const auto isThere = [&](const auto& slot) { return slot && slot->PerkPipoGuid == pipo; };
        if (std::ranges::any_of(slots, isThere)) return shop;
    }
    return std::nullopt;
}

std::unordered_set<PerkPipoGuid> ShopProductionRecord::GetAllPlacedPipoGuids() const {
    std::unordered_set<PerkPipoGuid> pipos;
    for (const auto& [shop, slots] : _slots) {
        for (const auto& slot : slots) {
            if (slot) pipos.insert(slot->PerkPipoGuid);
        }
    }
    return pipos;
}

// An unknown shop gives an array of empty slots and so counts 0.
int ShopProductionRecord::GetPlacedPipoCount(SegmentGuid shop) const {
    return static_cast<int>(std::ranges::count_if(GetSlotEntries(shop), &std::optional<PipoSlotEntry>::has_value));
}

// Makes the entry of the shop when it has none yet, and overwrites a Pipo that is already in the
// slot. Other slots are not searched for the same Pipo.
void ShopProductionRecord::PlacePipoInSegmentSlot(SegmentGuid shop, const PerkPipoGuid& pipo, int slotIndex,
                                                  bool skipTalentApply) {
    SlotOf(_slots[shop], slotIndex) = {slotIndex, pipo, skipTalentApply};
}

// Only the slot is emptied; the entry of the shop stays. Emptying a slot that is already empty
// changes nothing.
void ShopProductionRecord::RemovePipoFromSegmentSlot(SegmentGuid shop, int slotIndex) {
    SlotOf(_slots.At(shop), slotIndex).reset();
}

void ShopProductionRecord::UpdateSkipTalentApply(SegmentGuid shop, int slotIndex, bool skipTalentApply) {
    auto& slot = SlotOf(_slots.At(shop), slotIndex);
    if (!slot) throw MissingObjectException("No Pipo works in slot " + std::to_string(slotIndex));
    slot->SkipTalentApply = skipTalentApply;
}

// The limit is the size of the array, not the number of slots that this shop has. The check comes
// before the cast, which would turn -1 into a huge index. The reference lets callers assign or
// reset the slot in place.
std::optional<ShopProductionRecord::PipoSlotEntry>& ShopProductionRecord::SlotOf(Slots& slots, int index) {
    if (index < 0 || index >= Const::MaxPipoCountInShop) {
        throw IndexOutOfRangeException("No shop has a slot " + std::to_string(index));
    }
    return slots[static_cast<std::size_t>(index)];
}

}
