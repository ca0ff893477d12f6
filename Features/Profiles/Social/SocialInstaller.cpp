/*
 * Makes the social feature reachable: static objects add its bindings to the main scene and its
 * button to the HUD. Each binding gives a single instance, so the collector, the red dot and the
 * popup opener work on the same state.
 */
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/Injection/Container.h"
#include "Features/Profiles/Social/NewSocialLogRedDotFlag.h"
#include "Features/Profiles/Social/SocialLogCollectDaemon.h"
#include "Features/Profiles/Social/SocialPopupOpener.h"
#include "Features/Profiles/Social/SocialWays.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Hud/TabBar/HudButtons.h"

namespace Nimb::Game {

namespace {

void BindSocial(Container& container) {
    container.BindSingle<NewSocialLogRedDotFlag>();
    // Eager, because its constructor starts the polling, which must not wait until somebody
    // resolves it.
    container.BindInterfacesAndSelfSingle<SocialLogCollectDaemon>().Eager();
    container.BindSingle<SocialPopupOpener>();
    container.BindInterfacesSingle<SocialWays>();
}

const RegisterSign bellSign("Glyph_Bell", 0xF09A);
const RegisterHudButton socialButton("Social", [](Container& container) {
    container.Resolve<SocialPopupOpener>().OpenAsync(SocialContentsType::SocialLog);
});
const Framework::RegisterMainScenePart registeredSocial("Social", &BindSocial);

}

}
