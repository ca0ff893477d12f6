#pragma once

#include <optional>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Interface/ListView.h"
#include "Features/BuildingCatalog/Fwd.h"

namespace Nimb::Game {

// An entry of the catalog. Attractions are on offer as blueprints that the player owns.
struct BuildingItem {
    Base::BuildingKey BuildingKey;
    std::optional<Base::BlueprintItemGuid> BlueprintItemGuid;

    bool operator==(const BuildingItem&) const = default;
};

// What a card tells of whoever has drawn the building: the stars of players, or the sign of the game.
enum class MakerSign { None, Stars, Game };

// What the parts of one catalog panel tell each other.
struct BuildingCatalogBuildingItemSelectedSignal {
    Game::BuildingItem BuildingItem;
};
// The player has seen that he can build it now.
struct BuildingCatalogBuildingItemUnlockSignal {
    Game::BuildingItem BuildingItem;
};
struct BuildingCatalogDeletedBlueprintSignal {};
// There are other entries.
struct BuildingCatalogRequestRefreshListSignal {
    ListPosition Position{};
};
struct BuildingCatalogSuggestionItemSelectedSignal {};

}
