/*
 * Puts together the container for a play room. InstallBindings first binds what stands by itself,
 * then the map with its settings and the room's services, and last what the display needs. The map
 * comes from the injected input model, so the installer only works in a mode whose inputs carry
 * one. The plug-in's exit step is kept here as well.
 */
#include "Features/MultiPlay/Mode/Start/MultiPlayModeInstaller.h"

#include "Engine/Rendering/Sprite.h"
#include "Features/MultiPlay/Avatars/PlayerTemplates.h"
#include "Features/MultiPlay/Mode/Start/GameModePlugIn_MultiPlay.h"
#include "Features/MultiPlay/Model/Settings/PlayMapSettings.h"
#include "Features/MultiPlay/Room/Display/MultiPlayFollowUserCache.h"
#include "Features/MultiPlay/Room/Display/MultiPlayInGamePopupOpener.h"
#include "Features/MultiPlay/Room/Display/MultiPlayTrackingGuideService.h"
#include "Features/MultiPlay/Room/Display/MultiPlayUIState.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayRoomInstaller.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "World/Buildings/Colliders/SegmentColliderCheckerSystem.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<MultiPlayModeInstaller> registeredMultiPlayModeInstaller;

}

void GameModePlugIn_MultiPlay::OnBeforeGameModeExit() {
    // The village's own exit steps run first; after them all popups on the stack are closed, so
    // none outlives the room.
    GameModePlugin_SingleVillage::OnBeforeGameModeExit();
    _popupStack.CloseAll();
}

void MultiPlayModeInstaller::InstallBindings(Container& container) {
    container.BindSingle<SegmentColliderCreationState>();
    // Dereferenced at once, so the field has to be assigned in the scene.
    container.BindSingle(*_multiPlayConstSettings);
    container.BindValue(LoadPlayerTemplates());
    InstallMap(container);
    InstallDisplay(container);
}

void MultiPlayModeInstaller::InstallMap(Container& container) const {
    // Presupposes that the input model holds a map; there is no fallback for one without.
    const PlayMapPacked& map = *_inputs->PlayMapPacked;
    container.BindValue(map);
    container.BindSingle<PlaySettingProperties>();
    // The settings are built here and now, from the map's values and the resolved properties.
    // PlaySettingProperties therefore has to be bound on the line before.
    container.BindValue(PlayMapSettings(map.Settings, container.Resolve<PlaySettingProperties>()));
    MultiPlayRoomInstaller::InstallRoom(container);
    MultiPlayRoomInstaller::InstallPlayMap(container);
}

void MultiPlayModeInstaller::InstallDisplay(Container& container) const {
    container.BindSingle<MultiPlayUIState>();
    container.BindSingle<MultiPlayFollowUserCache>();
    container.BindSingle<MultiPlayInGamePopupOpener>();
    // Bound under its interfaces as well as its own type, with the sprite handed over as an
    // argument because it comes from this component's field.
    container.BindInterfacesAndSelfSingle<MultiPlayTrackingGuideService>().WithArguments(_trackingGuideSprite);
}

void MultiPlayModeInstaller::Describe(ComponentRecord<MultiPlayModeInstaller>& record) {
    using Self = MultiPlayModeInstaller;
    record.Fields<&Self::_multiPlayConstSettings, &Self::_trackingGuideSprite>();
    record.Injects<&Self::_inputs>();
}

}
