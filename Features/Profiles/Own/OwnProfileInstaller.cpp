/*
 * Registers a glyph sign, and a main scene part that binds the flag for new card backgrounds.
 */
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/Injection/Container.h"
#include "Features/Profiles/Own/Card/NewProfileCardBackgroundRedDotFlag.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

const RegisterSign downloadSign("Glyph_Download", 0xF1DA);
const Framework::RegisterMainScenePart registeredOwnProfile("OwnProfile", [](Container& container) {
    // Eager, so it exists without anybody asking for it first.
    container.BindInterfacesAndSelfSingle<NewProfileCardBackgroundRedDotFlag>().Eager();
});

}

}
