/*
 * Fills the container of an activity that follows a building plan: first what tracks and advances
 * the plan, then guides, hidden-block checks and camera, then the general build mode bindings, and
 * last the checker, skip flow and help. Inventory and exit flow are defaults that give way to
 * bindings already in the container. The step and confirm options are this component's own fields,
 * while record, structure and building table are injected.
 */
#include "Features/BuildMode/Blueprints/BlueprintBuildActivityInstaller.h"

#include "Data/Tables/Buildings/BuildTutorialTable.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Blueprints/BlueprintBlockMatcher.h"
#include "Features/BuildMode/Blueprints/BlueprintBuildActivityInventory.h"
#include "Features/BuildMode/Blueprints/BuildTutorialAutoPlayApplier.h"
#include "Features/BuildMode/Blueprints/BuildTutorialDefaultRotationProvider.h"
#include "Features/BuildMode/Blueprints/BuildTutorialExitFlow.h"
#include "Features/BuildMode/Blueprints/BuildTutorialGuideRenderer.h"
#include "Features/BuildMode/Blueprints/BuildTutorialValidityChecker.h"
#include "Features/BuildMode/Blueprints/GuidedPlaces.h"
#include "Features/BuildMode/Blueprints/Guides/HiddenBlockChecker.h"
#include "Features/BuildMode/Blueprints/Guides/SelectedTutorialBlockProvider.h"
#include "Features/BuildMode/Blueprints/Help/BlueprintHelpApplier.h"
#include "Features/BuildMode/Blueprints/Help/BuildTutorialSkipFlow.h"
#include "Features/BuildMode/Blueprints/Preview/BuildingViewCameraController.h"
#include "Features/BuildMode/Editing/Session/BuildModeActivity.h"

namespace Nimb::Game {

void BlueprintBuildActivityInstaller::InstallBindings(Container& container) {
    BindProgress(container);
    container.BindInterfacesSingle<BuildTutorialDefaultRotationProvider>();
    container.BindSingle<SelectedTutorialBlockProvider>();
    container.BindSingle<HiddenBlockChecker>();
    container.BindInterfacesSingle<BuildTutorialGuideRenderer>();
    container.BindInterfacesSingle<GuidedPlaces>();
    container.BindSingle<BuildingViewCameraController>();
    // A binding that is already there wins, so whoever starts the activity can bring another
    // inventory, but has to bind it before this method runs.
    if (!container.HasBinding<IBuildModeBlockInventory>()) {
        container.BindInterfacesSingle<BlueprintBuildActivityInventory>();
    }
    if (!container.HasBinding<IBuildTutorialExitFlow>()) container.BindInterfacesSingle<BuildTutorialExitFlow>();
    // Dereferences all three injected pointers. They start as null, so injection must have filled
    // them before this call.
    BuildModeActivity::InstallBindings(container, Owner(), *_segmentRecord, *_buildingTable, *_structure);
    container.BindInterfacesSingle<BuildTutorialValidityChecker>().Eager();
    container.BindSingle<BuildTutorialSkipFlow>();
    // The condition asks for another type than the one it binds: the help applier is left out as
    // soon as a BuildTutorialInfo is bound.
    if (!container.HasBinding<BuildTutorialInfo>()) container.BindSingle<BlueprintHelpApplier>().Eager();
}

void BlueprintBuildActivityInstaller::BindProgress(Container& container) const {
    container.BindSingle<BlueprintBlockMatcher>();
    // The options are plain values of this component and not bindings, so they are handed to the
    // constructor here, as they are for the confirm flow below.
    container.BindSingle<BuildTutorialProgress>().WithArguments(_stepOptions);
    container.BindSingle<BuildTutorialAutoPlayApplier>();
    container.BindSingle<BuildTutorialAfterBlockConfirmFlow>().WithArguments(_afterBlockConfirmOptions);
}

void BlueprintBuildActivityInstaller::Describe(ComponentRecord<BlueprintBuildActivityInstaller>& record) {
    using Self = BlueprintBuildActivityInstaller;
    record.Fields<&Self::_afterBlockConfirmOptions, &Self::_stepOptions>();
    record.Injects<&Self::_segmentRecord, &Self::_structure, &Self::_buildingTable>();
}

namespace {
const RegisterComponent<BlueprintBuildActivityInstaller> registeredBlueprintBuildActivityInstaller;
}

}
