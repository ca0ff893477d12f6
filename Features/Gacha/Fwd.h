/*
 * Names the types of the feature without defining them, so that headers which only hold pointers,
 * references or handles to them need not include the definitions. Code that calls a member, or
 * needs the size of a type, still has to include the header of that type.
 */
#pragma once

#include "Features/Shop/Fwd.h"

namespace Nimb::Base {
// Each type is declared in the namespace that defines it, since the same name declared in another
// namespace would be a different, unrelated type.
class IRewardItemDetails;
}
namespace Nimb::Data {
class SpecialBlockGachaMachineTabInfo;
struct SeasonInfo;
struct PipoGachaChances;
struct PipoGachaGateInfo;
struct PipoGachaPriceInfo;
struct SpecialBlockGachaMachineInfo;
}
namespace Nimb::Model {
struct ItemUpdateCommitResult;
}
namespace Nimb::Network {
struct IPipoApi;
struct ISpecialBlockGachaApi;
}

// Boxes with special blocks that players draw from machines, the mileage that they earn by it, and the gates through
// which new Pipos come.
namespace Nimb::Game {

class EnoughChecker;
class MileageShopBlockPurchasePopupOpener;
class MileageShopPopupOpener;
class PerkPipoGachaPanelOpener;
class PerkPipoGachaResultContext;
class PerkPipoGachaResultLongTake;
class PipoGachaPriceModelFactory;
class PipoGates;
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
struct PossessionProvider;
struct SpecialBlockGachaResult;

}
