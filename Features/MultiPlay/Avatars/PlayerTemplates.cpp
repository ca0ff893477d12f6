/*
 * Loads the templates of player, room and scene by their names in the asset catalog, and registers
 * two button signs through static objects.
 */
#include "Features/MultiPlay/Avatars/PlayerTemplates.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/DefaultScreens/IconCatalog.h"

namespace Nimb::Game {

namespace {
// Of the button that strikes or throws.
const RegisterSign fistSign("Glyph_Fist", 0xF2C7);
const RegisterSign ballSign("Glyph_Ball", 0xF0D3);
}

MultiPlayTemplates LoadPlayerTemplates() {
    const auto load = [](std::string_view name) { return AssetCatalog::Instance().Load<SceneObject>(name); };
    return {.Pipo = load("MultiPlayPipo"), .RoomObject = load("MultiPlayRoom"), .Controller = load("MultiPlayScene")};
}

}
