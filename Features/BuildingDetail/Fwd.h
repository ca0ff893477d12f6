#pragma once

#include "Features/Production/Fwd.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Data {
struct INewVillageBuffRegistry;
}

// The panel of each building, whose opener finds out which one that is.
namespace Nimb::Game {

class AttractionNavigator;
class FillAttractionPendingRequests;
class FillSpecialBlockContext;
class GainEffectSettings;
class HappinessPointSupplyDetailPanelOpener;
class ResidenceNavigator;
class SegmentNavigator;
class SpecialBuildingDetailPanelOpener;
class SpecialBuildingNavigator;
class UIAttractionDetailPanelPresenter;
class UIAttractionFillSpecialBlockPanelPresenter;
class UIBuildingNamePresenter;
class UIBuildingTypePresenter;
struct IAttractionPanel;
struct IAttractionPanelOpener;

}
