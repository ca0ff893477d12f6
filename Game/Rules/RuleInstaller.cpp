#include "Engine/Injection/Container.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Rules/Collections/BlockUnlockedChecker.h"
#include "Game/Rules/Collections/CollectingBookChecker.h"
#include "Game/Rules/Construction/BuildingConstructionChecker.h"
#include "Game/Rules/Construction/UnlockBuildingChecker.h"
#include "Game/Rules/Events/EventConditionChecker.h"
#include "Game/Rules/Land/ExpandableSiteAnalyzer.h"
#include "Game/Rules/Land/RestrictAreaChecker.h"
#include "Game/Rules/Navigation/SegmentNavigator.h"
#include "Game/Rules/Payments/AbilityLevelUpConditionChecker.h"
#include "Game/Rules/Payments/EnoughChecker.h"
#include "Game/Rules/Payments/PossessionProvider.h"
#include "Game/Rules/Structures/CreatorChallengeBuildSummaryService.h"
#include "Game/Rules/Structures/StructureBlockTypeAnalyzeService.h"
#include "Game/Rules/Time/ResidenceBlockPieceSupplyCalculator.h"
#include "Game/Rules/Time/SeasonCurrencyService.h"
#include "Game/Rules/Time/TimeCurrencyStateCalculator.h"
#include "Game/Rules/Time/TimeCurrencyUpdateDaemon.h"
#include "Game/Rules/Time/VeskMasterExpCalculator.h"
#include "Game/Rules/Villages/VillageBuffValueCalculator.h"

namespace Nimb::Game {

namespace {

void BindPaymentRules(Container& container) {
    container.BindSingle<RewardReceiveCapChecker>();
    container.BindSingle<PossessionProvider>();
    container.BindSingle<EnoughChecker>();
    container.BindInterfacesSingle<AbilityLevelUpConditionChecker>();
}

void BindBuildingRules(Container& container) {
    container.BindInterfacesSingle<BuildingConstructionChecker>();
    container.BindSingle<BuildingConstructPriceChecker>();
    container.BindInterfacesSingle<ConstructionSlotChecker>();
    container.BindInterfacesSingle<BuildingUnlockConditionChecker>();
    container.BindSingle<UnlockBuildingChecker>();
    container.BindSingle<StructureBlockTypeAnalyzeService>();
    container.BindSingle<CreatorChallengeBuildSummaryService>();
}

void BindLandRules(Container& container) {
    container.BindInterfacesAndSelfSingle<RestrictAreaChecker>();
    container.BindInterfacesSingle<ExpandableSiteAnalyzer>();
}

void BindCollectionRules(Container& container) {
    container.BindInterfacesSingle<BlockUnlockedChecker>();
    container.BindSingle<CollectingBookChecker>();
    container.BindInterfacesAndSelfSingle<EventConditionChecker>();
}

void BindCalculators(Container& container) {
    container.BindInterfacesSingle<VillageBuffValueCalculator>();
    container.BindInterfacesAndSelfSingle<ResidenceBlockPieceSupplyCalculator>();
    container.BindInterfacesAndSelfSingle<VeskMasterExpCalculator>();
    container.BindInterfacesSingle<TimeCurrencyStateCalculator>();
    container.BindInterfacesAndSelfSingle<TimeCurrencyUpdateDaemon>();
    container.BindInterfacesAndSelfSingle<SeasonCurrencyService>();
}

void BindNavigators(Container& container) {
    container.BindInterfacesAndSelfSingle<ShopNavigator>();
    container.BindInterfacesAndSelfSingle<ResidenceNavigator>();
    container.BindInterfacesAndSelfSingle<AttractionNavigator>();
    container.BindInterfacesAndSelfSingle<SpecialBuildingNavigator>();
}

void BindRules(Container& container) {
    BindPaymentRules(container);
    BindBuildingRules(container);
    BindLandRules(container);
    BindCollectionRules(container);
    BindCalculators(container);
    BindNavigators(container);
}

const Framework::RegisterMainScenePart registeredRules("Rules", &BindRules);

}

}
