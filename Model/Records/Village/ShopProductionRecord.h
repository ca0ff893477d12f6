#pragma once

#include <array>
#include <optional>
#include <unordered_set>

#include "Base/Records/CompositeKeys.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/Constants.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

namespace Nimb::Model {

// What the player's shops have produced, and which Pipos work there.
class ShopProductionRecord {
public:
    struct ShopProductionEntry {
        int LastProducedItemCount = 0;
        int LastStackSize = 0;
        UtcTime LastUpdateTime;
        BlockPiece BonusBlockPiece;

        ShopProductionEntry() = default;
        explicit ShopProductionEntry(const Protocol::ProtoSegmentProductionInfo& info);
    };
    struct PipoSlotEntry {
        int SlotIndex = 0;
        Base::PerkPipoGuid PerkPipoGuid;
        // Whether the talent does not count for what is being produced.
        bool SkipTalentApply = false;
    };
    using Slots = std::array<std::optional<PipoSlotEntry>, Const::MaxPipoCountInShop>;

    ShopProductionRecord() = default;
    // Throws an ArgumentException for a shop whose production comes twice, and an IndexOutOfRangeException for a slot
    // that no shop has.
    ShopProductionRecord(const ProtoList<Protocol::ProtoSegmentProductionInfo>& productions,
                         const ProtoList<Protocol::ProtoSegmentPipoSlotInfo>& slots, Mid owner);

    // Null for a shop that has not produced anything.
    const ShopProductionEntry* GetProductionEntry(SegmentGuid shop) const { return _productions.Find(shop); }
    void UpdateProductionEntry(SegmentGuid shop, const ShopProductionEntry& entry) { _productions.Set(shop, entry); }

    Slots GetSlotEntries(SegmentGuid shop) const;
    std::optional<SegmentGuid> GetPlacedSegmentGuid(const PerkPipoGuid& pipo) const;
    std::unordered_set<PerkPipoGuid> GetAllPlacedPipoGuids() const;
    int GetPlacedPipoCount(SegmentGuid shop) const;
    // Its table says how many slots a shop has.
    bool IsPlacedPipoAllSlot(SegmentGuid shop, int slotCount) const { return GetPlacedPipoCount(shop) >= slotCount; }

    void PlacePipoInSegmentSlot(SegmentGuid shop, const PerkPipoGuid& pipo, int slotIndex, bool skipTalentApply);
    // Both throw a KeyNotFoundException for a shop without Pipos, and the second one a MissingObjectException for an
    // empty slot.
    void RemovePipoFromSegmentSlot(SegmentGuid shop, int slotIndex);
    void UpdateSkipTalentApply(SegmentGuid shop, int slotIndex, bool skipTalentApply);

private:
    static std::optional<PipoSlotEntry>& SlotOf(Slots& slots, int index);

    Dictionary<SegmentGuid, ShopProductionEntry> _productions;
    Dictionary<SegmentGuid, Slots> _slots;
};

}
