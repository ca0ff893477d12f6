/*
 * Tells the container which rule classes it can supply and in what form. A static object at the
 * end hands BindRules to the main scene registration, and BindRules then calls one function for
 * each group of rules. The groups share nothing but the container passed to them. A class bound
 * with its interfaces only is to be requested through them, while the other forms also offer the
 * class itself.
 */
#include "Engine/Injection/Container.h"
#include "Framework/Pipeline/Sources/SourceBuilder.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Rules/Blueprints/BlueprintInteractionApiService.h"
#include "Game/Rules/Blueprints/BlueprintItemRecordRepo.h"
#include "Game/Rules/Blueprints/PresetBlueprintListProvider.h"
#include "Game/Rules/Collections/BlockListSortComparer.h"
#include "Game/Rules/Collections/BlockUnlockedChecker.h"
#include "Game/Rules/Collections/CollectingBookChecker.h"
#include "Game/Rules/Construction/BuildingConstructionChecker.h"
#include "Game/Rules/Construction/BuildingUnlockSource.h"
#include "Game/Rules/Construction/ConstructSpecialBuildingPossibilityChecker.h"
#include "Game/Rules/Construction/UnlockBuildingChecker.h"
#include "Game/Rules/Events/ClientSideChecks.h"
#include "Game/Rules/Events/EventConditionChecker.h"
#include "Game/Rules/Items/ItemAmountChangeNotifier.h"
#include "Game/Rules/Land/ExpandableSiteAnalyzer.h"
#include "Game/Rules/Land/RestrictAreaChecker.h"
#include "Game/Rules/Navigation/SegmentNavigator.h"
#include "Game/Rules/Payments/AbilityLevelUpConditionChecker.h"
#include "Game/Rules/Payments/EnoughChecker.h"
#include "Game/Rules/Payments/PossessionProvider.h"
#include "Game/Rules/Pipos/VariousRandomPipoAppearanceProvider.h"
#include "Game/Rules/Segments/SegmentNotifiers.h"
#include "Game/Rules/Social/FollowService.h"
#include "Game/Rules/Structures/CreatorChallengeBuildSummaryService.h"
#include "Game/Rules/Structures/StructureBlockTypeAnalyzeService.h"
#include "Game/Rules/Texts/FeatureLockExplainer.h"
#include "Game/Rules/Texts/PlayConditionSource.h"
#include "Game/Rules/Texts/PlayConditionTextBuilder.h"
#include "Game/Rules/Time/ResidenceBlockPieceSupplyCalculator.h"
#include "Game/Rules/Time/SeasonCurrencyService.h"
#include "Game/Rules/Time/TimeCurrencyStateCalculator.h"
#include "Game/Rules/Time/TimeCurrencyUpdateDaemon.h"
#include "Game/Rules/Time/VeskMasterExpCalculator.h"
#include "Game/Rules/Villages/NPCVillageDataConvertService.h"
#include "Game/Rules/Villages/VillageBuffValueCalculator.h"

namespace Nimb::Game {

namespace {

// EnoughChecker takes a RewardReceiveCapChecker in its constructor, so the first binding is needed
// for the third. The wallet and the other records they ask for are not bound in this installer.
// AbilityLevelUpConditionChecker is offered through its interface, so users depend on
// IAbilityLevelUpConditionChecker.
void BindPaymentRules(Container& container) {
    container.BindSingle<RewardReceiveCapChecker>();
    container.BindSingle<PossessionProvider>();
    container.BindSingle<EnoughChecker>();
    container.BindInterfacesSingle<AbilityLevelUpConditionChecker>();
}

// The construction, slot and unlock condition checkers are bound by interface alone. A new user
// has to take the interface, or the binding here must change with it.
void BindBuildingRules(Container& container) {
    container.BindInterfacesSingle<BuildingConstructionChecker>();
    container.BindSingle<BuildingConstructPriceChecker>();
    container.BindInterfacesSingle<ConstructionSlotChecker>();
    container.BindInterfacesSingle<BuildingUnlockConditionChecker>();
    container.BindSingle<UnlockBuildingChecker>();
    container.BindSingle<FeatureLockExplainer>();
    container.BindSingle<ConstructSpecialBuildingPossibilityChecker>();
    container.BindSingle<StructureBlockTypeAnalyzeService>();
    container.BindSingle<CreatorChallengeBuildSummaryService>();
}

// ExpandableSiteAnalyzer is reached only as IExpandableSiteAnalyzer, so another implementation can
// take its place by changing this one binding.
void BindLandRules(Container& container) {
    container.BindInterfacesAndSelfSingle<RestrictAreaChecker>();
    container.BindInterfacesSingle<ExpandableSiteAnalyzer>();
}

void BindCollectionRules(Container& container) {
    container.BindInterfacesSingle<BlockUnlockedChecker>();
    container.BindSingle<CollectingBookChecker>();
    container.BindSingle<BlockListSortComparer>();
    container.BindInterfacesAndSelfSingle<EventConditionChecker>();
}

// TimeCurrencyStateCalculator and VillageBuffValueCalculator are offered by interface alone, the
// other four also as themselves.
void BindCalculators(Container& container) {
    container.BindInterfacesSingle<VillageBuffValueCalculator>();
    container.BindInterfacesAndSelfSingle<ResidenceBlockPieceSupplyCalculator>();
    container.BindInterfacesAndSelfSingle<VeskMasterExpCalculator>();
    container.BindInterfacesSingle<TimeCurrencyStateCalculator>();
    container.BindInterfacesAndSelfSingle<TimeCurrencyUpdateDaemon>();
    container.BindInterfacesAndSelfSingle<SeasonCurrencyService>();
}

// The only interface that the navigators name is IDisposable, which has neither Next nor Prev, so
// they must be bound as themselves too. Sharing one instance of each also shares its sorted list
// and its subscriptions.
void BindNavigators(Container& container) {
    container.BindInterfacesAndSelfSingle<ShopNavigator>();
    container.BindInterfacesAndSelfSingle<ResidenceNavigator>();
    container.BindInterfacesAndSelfSingle<AttractionNavigator>();
    container.BindInterfacesAndSelfSingle<SpecialBuildingNavigator>();
}

void BindBlueprintServices(Container& container) {
    container.BindSingle<PresetBlueprintListProvider>();
    // So that blueprints have their names also before the player opens a list of them.
    container.BindSingle<BlueprintItemRecordRepo>().Eager();
    container.BindInterfacesSingle<BlueprintInteractionApiService>();
}

// TriggerClientSideCheckEventMissionChecker is the one class here bound without interfaces; the
// others are offered in both ways.
void BindNotifiers(Container& container) {
    container.BindInterfacesAndSelfSingle<ItemAmountChangeNotifier>();
    container.BindInterfacesAndSelfSingle<SegmentPlacementChangeNotifier>();
    container.BindInterfacesAndSelfSingle<SegmentRunningStateChangeNotifier>();
    container.BindInterfacesAndSelfSingle<MaybeActivatedEventsRepo>();
    container.BindSingle<TriggerClientSideCheckEventMissionChecker>();
    container.BindInterfacesAndSelfSingle<TriggerClientSideCheckConditionService>();
}

// The one entry point for all bindings of the rules: a new group function has no effect until it
// is called from here. Its signature has to fit what RegisterMainScenePart accepts.
void BindRules(Container& container) {
    BindPaymentRules(container);
    BindBuildingRules(container);
    BindLandRules(container);
    BindCollectionRules(container);
    BindCalculators(container);
    BindNavigators(container);
    BindBlueprintServices(container);
    BindNotifiers(container);
    container.BindInterfacesAndSelfSingle<PlayConditionTextBuilder>();
    // Each of these two calls ties a source option type to the class that serves it, so the option
    // comes first and the source second.
    Framework::BindSource<SourceOption_BuildingUnlockSummary, BuildingUnlockSource>(container);
    Framework::BindSource<SourceOption_QuestPlayCondition, PlayConditionSource>(container);
    container.BindInterfacesSingle<FollowService>();
    container.BindSingle<VariousRandomPipoAppearanceProvider>();
    container.BindSingle<NPCVillageDataConvertService>();
}

// Nothing calls BindRules by name; constructing this object passes its address on. That happens
// during static initialization, when globals of other source files may not be constructed yet. As
// everything here has internal linkage, no other file can refer to it, so a linker that takes this
// object file from a static library may drop it, and the rules with it, unless told to keep it.
const Framework::RegisterMainScenePart registeredRules("Rules", &BindRules);

}

}
