/*
 * Sends placements and ejected Pipos in one request and commits its result through the transactor.
 */
#include "Features/BuildMode/PipoPlacement/Saving/PipoPlacementResultApplier.h"

#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Transactions/TransactionUtils.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/BuildingManagementApi.h"

namespace Nimb::Game {

Task<> PipoPlacementResultApplier::SavePlacementAsync(std::vector<PipoMannequinState> states,
                                                      std::vector<PerkKey> ejectedPipos) {
    co_await CommitAsync(_transactor, _api.UpdateAttractionMannequinInfoAsync(_segment.Guid, std::move(states),
                                                                              std::move(ejectedPipos)));
}

Task<> PipoPlacementResultApplier::SaveEjectedPiposAsync(std::vector<PerkKey> ejectedPipos) {
    // The request carries placements as well, so the saved ones are sent again. Unsaved edits of
    // the player are not among them.
    return SavePlacementAsync(_records[_segment.Guid].Placements, std::move(ejectedPipos));
}

}
