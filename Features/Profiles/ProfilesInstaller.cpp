#include "Engine/Injection/Container.h"
#include "Features/Profiles/Looks/SelectMypoPresetPanelOpener.h"
#include "Features/Profiles/Names/EditUserNameFlow.h"
#include "Features/Profiles/Names/UserNickNameChangeConfirmPopupOpener.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

const Framework::RegisterMainScenePart registeredProfiles("Profiles", [](Container& container) {
    container.BindSingle<SelectMypoPresetPanelOpener>();
    container.BindSingle<EditUserNameFlow>();
    container.BindSingle<UserNickNameChangeConfirmPopupOpener>();
});

}

}
