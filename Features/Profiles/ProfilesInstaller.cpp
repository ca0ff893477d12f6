/*
 * Registers the main scene part that binds the openers, the name flow, the saver and the costume
 * flag of the profiles, one of each per container.
 */
#include "Engine/Injection/Container.h"
#include "Features/Profiles/Looks/SelectMypoPresetPanelOpener.h"
#include "Features/Profiles/Names/EditUserNameFlow.h"
#include "Features/Profiles/Names/UserNickNameChangeConfirmPopupOpener.h"
#include "Features/Profiles/Wardrobe/MypoAppearanceSaver.h"
#include "Features/Profiles/Wardrobe/MypoCustomizePopupOpener.h"
#include "Features/Profiles/Wardrobe/NewCostumeItemRedDotFlag.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

const Framework::RegisterMainScenePart registeredProfiles("Profiles", [](Container& container) {
    container.BindSingle<SelectMypoPresetPanelOpener>();
    container.BindSingle<EditUserNameFlow>();
    container.BindSingle<UserNickNameChangeConfirmPopupOpener>();
    container.BindSingle<MypoAppearanceSaver>();
    // Bound by its interfaces alone, so users ask for those and not for the class.
    container.BindInterfacesSingle<MypoCustomizePopupOpener>();
    // Bound by class as well, since the presenter of the profile's dot takes it by that type.
    container.BindInterfacesAndSelfSingle<NewCostumeItemRedDotFlag>().Eager();
});

}

}
