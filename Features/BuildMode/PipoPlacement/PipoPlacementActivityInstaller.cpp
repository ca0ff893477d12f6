/*
 * Sets up the container for the activity in which mannequins are filled. The services of this
 * feature are bound first, then the general build mode gets its own bindings for the same segment,
 * and two more of this feature follow. The segment record and the building table are injected into
 * the component and must be there before the bindings are installed.
 */
#include "Features/BuildMode/PipoPlacement/PipoPlacementActivityInstaller.h"

#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Editing/Session/BuildModeActivity.h"
#include "Features/BuildMode/PipoPlacement/Camera/BlockFocusService.h"
#include "Features/BuildMode/PipoPlacement/Camera/PipoPlacementCameraFSMFactory.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/MannequinBlockRootRenderDaemon.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoMannequinFigures.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoMannequinRecordSetProxy.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementRepo.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPoseProvider.h"
#include "Features/BuildMode/PipoPlacement/Saving/PipoPlacementActivityInventory.h"
#include "Features/BuildMode/PipoPlacement/Saving/PipoPlacementPurchaseContext.h"
#include "Features/BuildMode/PipoPlacement/Saving/PipoPlacementSaver.h"
#include "Features/BuildMode/PipoPlacement/Session/ExitAndVisitSegmentService.h"
#include "Features/BuildMode/PipoPlacement/Session/PipoPlacementMode.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

void PipoPlacementActivityInstaller::InstallBindings(Container& container) {
    // Classes with an Interfaces list, like this one, are bound by their interfaces. The repo, the
    // proxy and the saver have none and are asked for by their own type.
    container.BindInterfacesSingle<PipoPoseProvider>();
    container.BindInterfacesSingle<PipoMannequinFigures>();
    container.BindSingle<PipoPlacementRepo>();
    container.BindSingle<PipoMannequinRecordSetProxy>();
    // It needs an IPipoPlacementResultApplier, which is not among these bindings and has to be in
    // the container already or come from elsewhere.
    container.BindSingle<PipoPlacementSaver>();
    container.BindInterfacesSingle<PipoPlacementActivityInventory>();
    container.BindInterfacesSingle<PipoPlacementPurchaseContext>();
    container.BindInterfacesSingle<ExitAndVisitSegmentService>();
    container.BindSingle<BlockFocusService>();
    container.BindSingle<PipoPlacementCameraFSMFactory>();
    // A segment without a structure starts with a default StructureModel.
    BuildModeActivity::InstallBindings(container, Owner(), *_segmentRecord, *_buildingTable,
                                       _segmentRecord->Structure.value_or(StructureModel()));
    container.BindInterfacesSingle<MannequinBlockRootRenderDaemon>();
    container.BindSingle<PutMannequinEventDispatcher>().Eager();
}

void PipoPlacementActivityInstaller::Describe(ComponentRecord<PipoPlacementActivityInstaller>& record) {
    using Self = PipoPlacementActivityInstaller;
    // Both pointers are null until they are injected, and InstallBindings dereferences them
    // without a check.
    record.Injects<&Self::_segmentRecord, &Self::_buildingTable>();
}

namespace {
const RegisterComponent<PipoPlacementActivityInstaller> registeredPipoPlacementActivityInstaller;
}

}
