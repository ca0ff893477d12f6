#pragma once

#include "Game/Flows/Fwd.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Data {
class PerkPipoRichTable;
struct BuildingSettings;
}
namespace Nimb::Network {
struct IShopProductionApi;
}

// What the player's village earns by itself.
namespace Nimb::Game {

class ShopDetailEventBus;
class ShopDetailPanelServant;
class ShopPipoListComparer;
class ShopProductionSummarizeService;
enum class ShopProductionState;
enum class ShopStaffPipoState;
struct IShopDetailPanelOpener;
struct PlaceOrRemovePipoResult;
struct PlacedPipoInShop;
struct ShopBuildingProductionInfo;
struct ShopProductionSummary;
struct ShopStaffPipo;
struct TeamMasteryInfo;

}
