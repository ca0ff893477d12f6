/*
 * Declares types by name, so that headers can mention them in pointers, references and signatures
 * without including their definitions. Code that calls their members, creates them or destroys
 * them has to include the full header.
 */
#pragma once

#include "Game/Flows/Fwd.h"
#include "Game/Openers/Fwd.h"
#include "Game/Previews/Fwd.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Data {
class BuildingInfo;
// A scoped enum declared without a type has int beneath it, so it can already be passed by value
// here. Its definition must keep int too.
enum class BlockGrade;
}
namespace Nimb::Framework {
// Each name has to stand in the namespace of its definition, or it would declare another type.
class UIDropdown;
class UIElementHjwIcon;
class UIElementRequireHomeLevel;
struct IPlayConditionTextBuilder;
}
namespace Nimb::Network {
struct IInventoryApi;
}

// Where the player chooses what to build next.
namespace Nimb::Game {

class BlueprintItemRecordRepo;
class BlueprintItemRedDotFlag;
class BlueprintSourceTooltipService;
class BuildingCatalogThumbnailListDecorator;
class BuildingCatalogThumbnailListDecorator_Blueprint;
class BuildingConstructPriceChecker;
class BuildingRedDotFlagRepo;
class BuildingUnlockConditionSummaryRepo;
class FeatureLockExplainer;
class NotEnoughSpecialBlockPopupOpener;
class PipoFullImageStoryInfoPopupOpener;
class SegmentHighlightService;
class UIBlockAmountContainPresenter;
class UIBlueprintGrade;
class UIBuildingBuildCostPresenter;
class UIBuildingCatalogDetailPresenter;
class UIBuildingCatalogThumbnailListPresenter;
class UIBuildingSizePresenter;
class UIBuildingThumbnailSortRule;
class UIBuildingUnlockConditionsPresenter;
class UICommonTitlePresenter;
class UICreatorGradeIconPresenter;
class UIElementBuildRequirementPresenter;
class UIElementEnableButton;
class UIPipoCellPresenter;
enum class BlueprintItemSortType;
struct BuildingCatalogSuggestions;
struct BuildingConstructionSummary;
struct BuildingItem;
struct IBuildingConstructionChecker;

}
