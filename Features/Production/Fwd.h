/*
 * Forward-declares the types of the production features, so that headers can hold handles,
 * pointers and references to them without including their definitions. Code that creates such an
 * object or calls its methods still has to include the full header.
 */
#pragma once

#include "Framework/Pins/Fwd.h"
#include "Game/Flows/Fwd.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Data {
// A declaration has to stand in the namespace of its definition. In another one it would name a
// different type that is never completed.
class LastCheckedPipoLevelInShopRegistry;
class LastCheckedShopMasteryMaxLevelRegistry;
class PerkPipoRichTable;
class ShopTeamMasteryLevelRegistry;
struct BuildingSettings;
struct HappinessPointData;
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

class CoinFountainCollector;
class ForceUIMovePopupOpener;
class MasteryLevelUpPopupOpener;
class ResidenceBlockPieceSupplyCalculator;
class ShopDetailEventBus;
class ShopDetailPanelServant;
class ShopPipoListComparer;
class ShopProductionSummarizeService;
class UIBlockPieceBubble;
class UICoinFountainSupplyDetailCell;
class UICoinFountainSupplyPresenter;
class UIConstructionProgressBubble;
class UIPipoCellPresenter;
class UISegmentBubble;
class UIShopMasteryInfoCellPresenter;
class UIShopPipoDetailPresenter;
class UIShopPipoInventoryPresenter;
class UIShopProductionDetailPresenter;
class UIShopStaffBoardPresenter;
class UIShopStaffPipoListPresenter;
class UIShopTeamMasteryPresenter;
class VillageDecoParticle;
// A scoped enum without a stated base has int beneath it, so these two can already be held by
// value. Their definitions must not choose another base.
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
