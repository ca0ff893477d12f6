/*
 * Registers the services for grades with the main scene, binding the flag and the panel opener
 * under their own types as well as their interfaces, as OpenCreatorBenefitPanelActionBehaviour
 * injects the concrete opener.
 */
#include "Engine/Injection/Container.h"
#include "Features/CreatorStudio/Grades/CreatorBenefitPanelOpener.h"
#include "Features/CreatorStudio/Grades/CreatorRewardRedDotFlag.h"
#include "Features/CreatorStudio/Grades/CreatorUpgradePopup.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindGrades(Container& container) {
    container.BindInterfacesAndSelfSingle<CreatorRewardRedDotFlag>();
    container.BindSingle<CreatorUpgradePopupOpener>();
    container.BindInterfacesAndSelfSingle<CreatorBenefitPanelOpener>();
}

const Framework::RegisterMainScenePart registeredGrades("CreatorStudio.Grades", &BindGrades);

}

}
