#pragma once

#include "Features/Shop/Fwd.h"

namespace Nimb::Base {
class IRewardItemDetails;
}
namespace Nimb::Data {
class SpecialBlockGachaMachineTabInfo;
struct SeasonInfo;
struct SpecialBlockGachaMachineInfo;
}
namespace Nimb::Model {
struct ItemUpdateCommitResult;
}
namespace Nimb::Network {
struct ISpecialBlockGachaApi;
}

// Boxes with special blocks that players draw from machines, and the mileage that they earn by it.
namespace Nimb::Game {

class EnoughChecker;
class MileageShopBlockPurchasePopupOpener;
class MileageShopPopupOpener;
class SeasonCurrencyService;
class SpecialBlockGachaBoxCatalog;
class SpecialBlockGachaBoxFactory;
class SpecialBlockGachaBoxPreviewStage;
class SpecialBlockGachaFlow;
class SpecialBlockGachaFullBoxPreviewStage;
class SpecialBlockGachaMachineDetailPopupOpener;
class SpecialBlockGachaPriceModelFactory;
class SpecialBlockGachaResultPopupOpener;
class SpecialBlockGachaShopPanelOpener;
class SpecialBlockGachaTutorial;
class SpecialBlockMachineBlockListPopupOpener;
class SpecialBlockMachineNewDotService;
class SpecialBlockProbabilityInfoPopupOpener;
class TrackMuteBehaviour;
class UISpecialBlockGachaPriceInfoPresenter;
class UISpecialBlockGachaResultCellPresenter;
class UISpecialBlockGachaResultPopupPresenter;
struct CurrencyState;
struct IAdService;
struct SpecialBlockGachaResult;

}
