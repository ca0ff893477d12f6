#pragma once

#include "Data/Tables/Fwd.h"
#include "Engine/Core/Object.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Data {

class PerkPipoRichTable;
struct BuildingSettings;

}

// What the player's village earns by itself.
namespace Nimb::Game {

using namespace Engine;
using namespace Base;
using namespace Data;
using namespace Model;

class ShopProductionSummarizeService;
enum class ShopProductionState;
struct PlacedPipoInShop;
struct ShopBuildingProductionInfo;
struct ShopProductionSummary;
struct TeamMasteryInfo;

}
