/*
 * Forward declares the types of the creator studio, so that headers can hold references, pointers
 * and handles to them without including their definitions; code that calls their members needs the
 * full header.
 */
#pragma once

#include "Features/BlueprintCatalog/Fwd.h"

namespace Nimb::Data {
class NewPublishedBlueprintRegistry;
struct CreatorChallengeThemeInfo;
struct CreatorExpInfo;
}
namespace Nimb::Network {
struct ICreatorApi;
}

// Where creators look after the blueprints that they sell, and climb from grade to grade.
namespace Nimb::Game {

class CreatorLadder;
class CreatorRewardPanelServant;
class CreatorStudioBridgePanelOpener;
class CreatorUpgradePopupOpener;
class FeatureLockExplainer;
class OpenCreatorGradeInfoTooltipBehaviour;
class PublishedBlueprintApiProcessor;
class PublishedBlueprintListDeletionServant;
class PublishedBlueprintManagementPanelOpener;
class PublishedBlueprintRewardFlow;
class UIBlueprintTotalCountDotPresenter;
class UICreatorExpSimpleGaugeBehaviour;
class UICreatorGradeIconPresenter;
class UICreatorRewardListCellExpPresenter;
class UICreatorStandingPresenter;
class UIMoveToCreatorExpCursorBehaviour;
class UIPublishedBlueprintListPresenter;
class UIPublishedBlueprintListShownIndexPresenter;
class UIPublishedBlueprintPicture;
class UnlockCreatorGradeBenefitPopupOpener;
// Declared without an underlying type, a scoped enum has int, so its definition must not name a
// different one.
enum class RewardState;
struct PublishedBlueprintEventBus;

}
