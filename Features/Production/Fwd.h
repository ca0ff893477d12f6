#pragma once

#include "Framework/Pins/Fwd.h"
#include "Game/Flows/Fwd.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Data {
class PerkPipoRichTable;
struct BuildingSettings;
}
namespace Nimb::Model {
class ApplyPerkPipoAddResultCommitResult;
}
namespace Nimb::Network {
class AttractionAltBlockRepo;
struct IShopProductionApi;
}

// What the player's village earns by itself.
namespace Nimb::Game {

class ShopDetailEventBus;
class ShopDetailPanelServant;
class ShopPipoListComparer;
class ShopProductionSummarizeService;
class UIBlockPieceBubble;
class UIConstructionProgressBubble;
class UISegmentBubble;
enum class ShopProductionState;
enum class ShopStaffPipoState;
struct IShopDetailPanelOpener;
struct PlaceOrRemovePipoResult;
struct PinPoolCollection;
struct PlacedPipoInShop;
struct ShopBuildingProductionInfo;
struct ShopProductionSummary;
struct ShopStaffPipo;
struct TeamMasteryInfo;

}
