/*
 * Makes the square a part of the main scene and adds a HUD button that opens it on the Room tab.
 * Both registrations are constants at namespace scope, so they are made as the program initialises
 * its statics and nobody has to call them.
 */
#include "Engine/Injection/Container.h"
#include "Features/PlaySquare/Panel/PlaySquarePanelOpener.h"
#include "Features/PlaySquare/Panel/PlaySquareWays.h"
#include "Features/PlaySquare/Rooms/GonePlayMaps.h"
#include "Features/PlaySquare/Rooms/PlayRoomCreatePanelOpener.h"
#include "Features/PlaySquare/Rooms/PlaySquareRoomManager.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Hud/TabBar/HudButtons.h"

namespace Nimb::Game {

namespace {

// The way into a room ends after the square has gone, so all of it belongs to the scene.
void BindPlaySquare(Container& container) {
    container.BindSingle<PlaySquareEventBus>();
    container.BindSingle<TemporaryPlayMapInfoRecordSetRepo>();
    container.BindSingle<FavoritePlayMapRecordSet>();
    container.BindSingle<GonePlayMaps>();
    container.BindInterfacesSingle<PlaySquareRoomManager>();
    container.BindSingle<PlayRoomCreatePanelOpener>();
    // Bound under its own type as well, because the button below resolves the class and not one of
    // its interfaces.
    container.BindInterfacesAndSelfSingle<PlaySquarePanelOpener>();
    container.BindInterfacesSingle<PlaySquareWays>();
    container.BindInterfacesSingle<AcquisitionGuideActionProvider_PlaySquare>();
}

const Framework::RegisterMainScenePart registeredPlaySquare("PlaySquare", &BindPlaySquare);
const RegisterHudButton registeredPlayButton("Play", [](Container& container) {
    // The returned task is dropped, so nothing here waits for the panel.
    container.Resolve<PlaySquarePanelOpener>().OpenAsync(PlaySquareTabType::Room);
});

}

}
