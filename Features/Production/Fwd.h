#pragma once

#include "Game/Openers/Fwd.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Data {

class PerkPipoRichTable;
struct BuildingSettings;

}

// What the player's village earns by itself.
namespace Nimb::Game {

class ShopProductionSummarizeService;
enum class ShopProductionState;
struct IShopDetailPanelOpener;
struct PlacedPipoInShop;
struct ShopBuildingProductionInfo;
struct ShopProductionSummary;
struct TeamMasteryInfo;

}
