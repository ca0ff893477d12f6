/*
 * Declares how the outcome of the activity reaches the server, as an interface and the class that
 * does it through the building API. Both ways of saving end in the same request and differ only in
 * where the placements come from.
 */
#pragma once

#include <memory>

#include "Base/Types/PipoKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"
#include "Model/Records/Village/PipoMannequinRecords.h"
#include "Model/Transactions/Fwd.h"

namespace Nimb::Network {
struct IBuildingManagementApi;
}

namespace Nimb::Game {

// Tells the server who stands where. Whoever is ejected leaves his mannequin in another attraction.
struct IPipoPlacementResultApplier {
    virtual ~IPipoPlacementResultApplier() = default;
    // Takes the full list of this attraction's mannequins, not just the changed ones. Both lists
    // are passed by value, so the task does not depend on the caller's own while it runs.
    virtual Task<> SavePlacementAsync(std::vector<PipoMannequinState> states, std::vector<PerkKey> ejectedPipos) = 0;
    // This attraction stays as it was saved last.
    virtual Task<> SaveEjectedPiposAsync(std::vector<PerkKey> ejectedPipos) = 0;
};

class PipoPlacementResultApplier : public Object, public IPipoPlacementResultApplier {
public:
    using Interfaces = Types<IPipoPlacementResultApplier>;

    PipoPlacementResultApplier(const SegmentRecord& segment, const PipoMannequinRecordSet& records,
                               Network::IBuildingManagementApi& api, Transactor& transactor)
        : _segment(segment), _records(records), _api(api), _transactor(transactor) {}

    Task<> SavePlacementAsync(std::vector<PipoMannequinState> states, std::vector<PerkKey> ejectedPipos) override;
    Task<> SaveEjectedPiposAsync(std::vector<PerkKey> ejectedPipos) override;

private:
    // Its Guid names the attraction in the request and finds the saved placements.
    const SegmentRecord& _segment;
    // Read when SaveEjectedPiposAsync is called, not when this object is made.
    const PipoMannequinRecordSet& _records;
    Network::IBuildingManagementApi& _api;
    Transactor& _transactor;
};

}
