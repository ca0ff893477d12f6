/*
 * Opens the mode for placing Pipos by handing BuildModeStarter the mode key, the segment, its
 * structure and a callback that adds two bindings to the container of the mode.
 */
#include "Features/BuildMode/Entry/PipoPlacementStarter.h"

#include "Base/Types/KeySets.h"
#include "Engine/Injection/Container.h"
#include "Features/BuildMode/Entry/BuildModeStarter.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementState.h"
#include "Features/BuildMode/PipoPlacement/Saving/PipoPlacementResultApplier.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

Task<> PipoPlacementStarter::StartAttractionPipoPlacementModeAsync(std::shared_ptr<SegmentRecord> segmentRecord,
                                                                   const PipoMannequinRecord& mannequinRecord) {
    // A segment without a structure is opened with an empty StructureModel.
    return _buildModeStarter.StartAsync(GameModeKeys::PipoPlacementMode, segmentRecord,
                                        segmentRecord->Structure.value_or(StructureModel()), [&](Container& mode) {
                                            // The placements already in the record are what the
                                            // mode gets as its input.
                                            mode.BindValue(PipoPlacementInputModel{mannequinRecord.Placements});
                                            mode.BindInterfacesSingle<PipoPlacementResultApplier>();
                                        });
}

}
