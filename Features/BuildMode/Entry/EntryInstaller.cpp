/*
 * Binds the ways into build mode for the main scene. Flows that others need only by interface are
 * bound that way, and the starters that are asked for by class are bound as themselves.
 */
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/Container.h"
#include "Features/BuildMode/Editing/Saving/ActivateBuildingFlow.h"
#include "Features/BuildMode/Entry/BlueprintBuildEnterFlow.h"
#include "Features/BuildMode/Entry/BlueprintBuildStarter.h"
#include "Features/BuildMode/Entry/BuildModeStarter.h"
#include "Features/BuildMode/Entry/BuildPlanStarter.h"
#include "Features/BuildMode/Entry/BuildTutorialStarter.h"
#include "Features/BuildMode/Entry/CreatorChallengeBuildModeStartFlow.h"
#include "Features/BuildMode/Entry/PipoPlacementStarter.h"
#include "Features/BuildMode/Entry/RenovationBuildEnterFlow.h"
#include "Features/BuildMode/Entry/RenovationQuestions.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindEntry(Container& container) {
    // The curve is looked up by name once, when the scene is bound, and the starter later tests
    // whether the handle is set.
    container.BindValue(
        BuildModeDistance{AssetCatalog::Instance().Find<Framework::CameraDistanceCurve>("BuildModeCameraDistance")});
    container.BindValue(ActivateBuildingSettings());
    container.BindInterfacesSingle<ActivateBuildingFlow>();
    // Needed in both forms: BuildPlanStarter takes the class, and the creator challenge flow the
    // interface.
    container.BindInterfacesAndSelfSingle<BuildModeStarter>();
    container.BindSingle<BuildPlanStarter>();
    container.BindSingle<BuildTutorialStarter>();
    container.BindSingle<BlueprintBuildStarter>();
    container.BindInterfacesSingle<PipoPlacementStarter>();
    container.BindInterfacesSingle<CreatorChallengeBuildModeStartFlow>();
    container.BindInterfacesSingle<BlueprintBuildEnterFlow>();
    container.BindSingle<RenovationQuestions::Prices>();
    container.BindSingle<RenovationQuestions::Player>();
    // std::ref hands over this container itself and not a copy.
    container.BindSingle<RenovationQuestions>().WithArguments(std::ref(container));
    container.BindInterfacesSingle<RenovationBuildEnterFlow>();
}

// Nothing calls BindEntry by name. Constructing this constant registers it, so the file has to be
// linked into the program.
const Framework::RegisterMainScenePart registeredEntry("BuildMode", &BindEntry);

}

}
