/*
 * Names types of this feature and of other modules without defining them, so that headers can
 * mention them and stay cheap to include. A name from here is enough for pointers, references and
 * std::shared_ptr members. Code that creates an object, holds it by value or calls its methods has
 * to include the real definition.
 */
#pragma once

#include "Game/Flows/Fwd.h"
#include "Game/Openers/Fwd.h"
#include "Game/Previews/Fwd.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Data {
class BlueprintCategoryHeadTextTypeFirstEnterRegistry;
class NewBlueprintCategoryRegistry;
class NewBlueprintPresetThemeRegistry;
// An enum class without a stated base is an int, so this one can be stored and passed by value
// already. Its enumerators need the full definition, which must keep int as its base.
enum class BlueprintButtonSize;
struct BlueprintOverrideDataInfo;
struct BlueprintPresetThemeInfo;
}
namespace Nimb::Engine {
class ParticleSystem;
}
namespace Nimb::Framework {
class BackKeyHandler;
class RedDotFlag;
class UIElementHjwIcon;
class UIElementPrice;
class UIElementRequireHomeLevel;
}
namespace Nimb::Model {
struct SessionDataStore;
}
namespace Nimb::Network {
struct IBlueprintApi;
struct IBlueprintMagazineApi;
struct IUserQueryApi;
}

// Where players find the blueprints of the game and of each other.
namespace Nimb::Game {

class BlueprintDetailPopupServant;
class BlueprintListItem;
class BlueprintListItems;
class BlueprintMagazineCategoryImageRepo;
class BlueprintMagazineCategoryUnlockedState;
class BlueprintSourceTooltipService;
class BlueprintThemeGroupPanelOpener;
class BuildingConstructPriceChecker;
class NoticeNewBlueprintAcquiredService;
class PresetBlueprintListProvider;
class PublishedBlueprintRewardFlag;
class PublishedBlueprintRewardRecord;
class UIBlockAmountContainPresenter;
class UIBlockListPresenter;
class UIBlueprintDetailSummeryPresenter;
class UIBlueprintGrade;
class UIBlueprintInteractionCountPresenter;
class UIBlueprintInteractionUserListPresenter;
class UIBlueprintListPanelOpener;
class UIBuildingSizePresenter;
class UICommonTitlePresenter;
class UICreatorLicensePresenter;
class UIHeadAdditionalInfoPresenter;
class UINameChangeInputPopupPresenter;
class UIPublishedBlueprintCellRewardPresenter;
class UIUserProfilePresenter;
struct BlueprintEventBus;
struct IBlueprintInteractionApiService;
struct PublishedBlueprintReward;

}
