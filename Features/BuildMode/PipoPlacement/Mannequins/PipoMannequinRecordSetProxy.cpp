/*
 * Joins three sources of mannequins into one view. The constructor copies the placements of the
 * other segments and notes which block kinds are mannequins, and later calls combine these with
 * the live repo and bag. An ejection changes the copy alone, while the records keep what was
 * saved, and the ejected keys pile up for the saver.
 */
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoMannequinRecordSetProxy.h"

#include <algorithm>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementRepo.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Items/Inventories.h"

namespace Nimb::Game {

PipoMannequinRecordSetProxy::PipoMannequinRecordSetProxy(const PipoMannequinRecordSet& records,
                                                         const BlockDetailTable& blocks, const SegmentRecord& segment,
                                                         const PipoPlacementRepo& repo,
                                                         const IBuildModeBlockInventory& inventory,
                                                         const MannequinBlockInventory& owned)
    : _records(records), _segment(segment), _repo(repo), _inventory(inventory), _owned(owned) {
    for (const auto& [guid, record] : records) {
        // The edited segment is left out because its mannequins come live from _repo. With it they
        // would be listed twice.
        if (guid == segment.Guid) continue;
        for (const PipoMannequinState& state : record.Placements) {
            _elsewhere.push_back({.BlockKey = state.BlockKey, .SegmentGuid = guid, .PerkKey = state.PerkKey});
        }
    }
    for (const BlockDetailInfo& block : blocks) {
        if (block.IsMannequin) _mannequinKeys.push_back(block.Key);
    }
}

std::vector<PipoMannequinLocation> PipoMannequinRecordSetProxy::IterateAllMannequins() const {
    std::vector<PipoMannequinLocation> all = _elsewhere;
    for (const PipoPlacementState& state : _repo) {
        all.push_back({state.BlockKey, _segment.Guid, state.PerkKey, state.BlockId});
    }
    for (const BlockKey key : _mannequinKeys) {
        // A count of 3 gives three equal entries that have a key but no segment, Pipo or block.
        all.insert(all.end(), static_cast<std::size_t>(_inventory.Count(key)), {.BlockKey = key});
    }
    return all;
}

int PipoMannequinRecordSetProxy::CountAllMannequin() const {
    std::size_t count = 0;
    // Counts the saved placements of every segment, the edited one too, and never looks at _repo
    // or _elsewhere. Segments with 2 and 3 placements and a stock of 4 make 9.
    for (const auto& [guid, record] : _records) count += record.Placements.size();
    return static_cast<int>(count) + _owned.TotalCount();
}

int PipoMannequinRecordSetProxy::CountInBag() const {
    int count = 0;
    for (const BlockKey key : _mannequinKeys) count += _inventory.Count(key);
    return count;
}

std::optional<BlockKey> PipoMannequinRecordSetProxy::FindInBag() const {
    const auto found = std::ranges::find_if(_mannequinKeys, [this](BlockKey key) { return Has(_inventory, key); });
    return found == _mannequinKeys.end() ? std::nullopt : std::optional(*found);
}

bool PipoMannequinRecordSetProxy::IsPipoAlreadyPlaced(PerkKey pipo) const {
    return std::ranges::find(_elsewhere, pipo, &PipoMannequinLocation::PerkKey) != _elsewhere.end();
}

void PipoMannequinRecordSetProxy::EjectPipo(PerkKey pipo) {
    const auto found = std::ranges::find(_elsewhere, pipo, &PipoMannequinLocation::PerkKey);
    if (found == _elsewhere.end()) return;
    // Only the Pipo goes. The mannequin stays in the list as an empty one, and a further call for
    // the same Pipo no longer finds this entry.
    found->PerkKey.reset();
    _ejectedPipos.push_back(pipo);
}

}
