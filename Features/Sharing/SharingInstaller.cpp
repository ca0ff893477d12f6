/*
 * Binds the openers of the sharing popups and the daemon for share counts, as a part of the main
 * scene that registers itself when the program starts.
 */
#include "Engine/Injection/Container.h"
#include "Features/Sharing/Cards/ShareCountUpdateDaemon.h"
#include "Features/Sharing/Cards/SharePopupOpeners.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindSharing(Container& container) {
    container.BindInterfacesSingle<ShareAttractionPopupOpener>();
    container.BindInterfacesSingle<ShareBlueprintPopupOpener>();
    container.BindInterfacesSingle<ShareHelpSpecialBlockPopupOpener>();
    // Bound as its own type, since it has no interface.
    container.BindSingle<SharePlayMapPopupOpener>();
    container.BindInterfacesSingle<ShareCountUpdateDaemon>().Eager();
}

const Framework::RegisterMainScenePart registeredSharing("Sharing", &BindSharing);

}

}
