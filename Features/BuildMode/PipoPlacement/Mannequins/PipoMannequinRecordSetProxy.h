#pragma once

#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementState.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Game {

// All mannequins of the player: those of other attractions, those of the one that he edits, and those in his bag.
class PipoMannequinRecordSetProxy : public Object {
public:
    PipoMannequinRecordSetProxy(const PipoMannequinRecordSet& records, const BlockDetailTable& blocks,
                                const SegmentRecord& segment, const PipoPlacementRepo& repo,
                                const IBuildModeBlockInventory& inventory, const MannequinBlockInventory& owned);

    // In that order, as they are now.
    std::vector<PipoMannequinLocation> IterateAllMannequins() const;
    // As the server has it. What the player does here changes nothing.
    int CountAllMannequin() const;
    // How many he can still put here.
    int CountInBag() const;
    // The first kind that he has any of, or nothing.
    std::optional<BlockKey> FindInBag() const;

    // In another attraction.
    bool IsPipoAlreadyPlaced(PerkKey pipo) const;
    // Calls him here. The server hears of it when the player leaves.
    void EjectPipo(PerkKey pipo);
    const std::vector<PerkKey>& EjectedPipos() const { return _ejectedPipos; }

private:
    const PipoMannequinRecordSet& _records;
    const SegmentRecord& _segment;
    const PipoPlacementRepo& _repo;
    const IBuildModeBlockInventory& _inventory;
    const MannequinBlockInventory& _owned;
    std::vector<PipoMannequinLocation> _elsewhere;
    std::vector<BlockKey> _mannequinKeys;
    std::vector<PerkKey> _ejectedPipos;
};

}
