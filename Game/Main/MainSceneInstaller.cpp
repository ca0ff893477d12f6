/*
 * Fills the main scene's container in a fixed order: the core, the interface, the world, the
 * caches, the daemons, the scene parts and the missing pin roots. At the end the transactor gets
 * its committers. Many bindings merely name a type to be made later, but some steps resolve a
 * service or compute a value on the spot. These steps set the order, because what they ask for
 * must have been bound before them.
 */
#include "Game/Main/MainSceneInstaller.h"

#include "Game/Main/PinRootHideManager.h"

#include "Base/Geometry/CameraTranslator.h"
#include "Base/Geometry/CoordTranslator.h"
#include "Base/Scenes/SceneObjectPoolManager.h"
#include "Data/Structures/VillageFiles.h"
#include "Framework/Looks/Lists/ObservedScrollRect.h"
#include "Framework/Pins/PinInstaller.h"
#include "Framework/Pipeline/PipelineInstaller.h"
#include "Framework/Screens/Notices/UINoticeFootprintOpener.h"
#include "Framework/Screens/Panels/PooledPanelOpener.h"
#include "Framework/Sound/GameBgmPlayer.h"
#include "Framework/System/BackKey/BackKeyIgnoreHandler.h"
#include "Framework/System/BackKey/BackKeyManager.h"
#include "Framework/System/BackKey/OpenQuitPopupOnBackKey.h"
#include "Framework/System/DebugPrompt/DebugPrompt.h"
#include "Framework/System/Performance/FrameRateDynamicThrottleFlag.h"
#include "Framework/System/Performance/FrameRateThrottler.h"
#include "Framework/System/Performance/ScrollRectMovingFlag.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/System/Signals/GameDateChangeDaemon.h"
#include "Framework/Widgets/WidgetInstaller.h"
#include "Game/Main/FeatureLockDaemon.h"
#include "Game/Main/GameAccounts.h"
#include "Game/Main/MainSceneCoreInstaller.h"
#include "Game/Main/MainSceneExchangeEventListener.h"
#include "Game/Main/SaveHomeStructureSubscriber.h"
#include "Game/Rules/Commits/PlayConditionCommitSubscriber.h"
#include "Game/Rules/Commits/SegmentSpawnDaemon.h"
#include "Game/Rules/Commits/UserResourceCommitSubscriber.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/SimpleUserRecordRepo.h"
#include "Network/Requests/HeartBeatDaemon.h"
#include "Network/World/ArchivedAttractionRepo.h"
#include "Network/World/AttractionAltBlockRepo.h"
#include "Network/World/AttractionInfoRepo.h"
#include "Network/World/AttractionNameRepo.h"
#include "Network/World/CellSimpleRepo.h"
#include "Network/World/StructureModelRecordRepo.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

using namespace Framework;
using namespace Network;

namespace {

void BindInterface(Container& container) {
    // Both cameras are looked up by name right here, so they have to be bound already to be found.
    // TryResolve lets the installation go on without them.
    PinInstaller::InstallBindings(container, container.TryResolve<Camera>("WorldCamera"),
                                  container.TryResolve<Camera>("PinCamera"));
    WidgetInstaller::InstallBindings(container);
    PipelineInstaller::InstallBindings(container);
    // Eager, as the handler has to reach the manager even if no other service asks for it. The
    // manager is resolved only when the handler has been made, so it need not be bound at this
    // point. The callback refers to the container, which must still exist then.
    container.BindSingle<BackKeyIgnoreHandler>().Eager().OnInstantiated<BackKeyIgnoreHandler>(
        [&container](BackKeyIgnoreHandler& handler) {
            container.Resolve<BackKeyManager>().SetBackKeyIgnoreHandler(&handler);
        });
    container.BindSingle<ScrollRectMovingFlag>();
    container.BindInterfacesSingle<ScrollRectObserver>();
    container.BindInterfacesSingle<DebugPrompt>();
    container.BindInterfacesSingle<DebugPromptFactory>();
    container.BindSingle<UINoticeFootprintOpener>();
    container.BindSingle<SceneObjectPoolManager>();
    container.BindSingle<PooledPanelOpener>();
    container.BindInterfacesAndSelfSingle<OpenQuitPopupOnBackKey>();
}

// The camera begins at the building that stands for the village.
CameraArmInitialState FindFirstView(Container& container) {
    const VillageRecord& village = container.Resolve<VillageRecord>();
    // A village may have no landmark. The view then begins at the middle of the cell.
    const auto signature = village.SegmentRecordSet.Signature();
    const auto& coordinates = container.Resolve<ICoordTranslator>();
    const CMeter2 place = signature ? signature->LocalCenter() : CellShape::CellRect.Center();
    // The place is local to the cell, so the cell's coordinate goes with it. ToFloating counts
    // from the translator's origin, which is why the translator must be bound before this function
    // runs.
    return {.RootPosition = coordinates.ToFloating(village.CellCoord(), place)};
}

void BindWorld(Container& container) {
    // Resolved at once, so the record must be bound earlier. The layout binding below keeps this
    // reference, so the record must also live as long as that binding may be resolved.
    const VillageRecord& village = container.Resolve<VillageRecord>();
    // The origin lies at the player's village, wherever on the island that is.
    container.BindValue(CoordTranslator(village.CellCoord().GetZoneCoord()));
    // This binding and the next lead to the one CoordTranslator bound above. What is changed
    // through the modifier is therefore seen by those who only translate. Two separate objects
    // could disagree about the origin.
    container.BindResolveSingle<ICoordTranslator, CoordTranslator>(
        [](CoordTranslator& found) -> auto& { return found; });
    container.BindResolveSingle<ICoordTranslatorModifier, CoordTranslator>(
        [](CoordTranslator& found) -> auto& { return found; });
    // Unlike the lookups for the pins, these use Resolve, as the translator cannot be built
    // without both cameras.
    container.BindValue(
        CameraTranslator(container.Resolve<Camera>("WorldCamera"), container.Resolve<Camera>("UICamera")));
    // Looked up by name when the layout is resolved, not now. The result refers to the repo's own
    // entry, with its const taken away, so whoever writes to the layout changes what the repo
    // holds.
    container.BindResolveSingle<VillageLayout, VillageLayoutRepo>([&village](VillageLayoutRepo& layouts) -> auto& {
        return const_cast<VillageLayout&>(layouts[village.LayoutName()]);
    });
    // Computed now and bound as a finished value. A landmark chosen later does not change it. It
    // must stay below the binding of ICoordTranslator, which FindFirstView resolves.
    container.BindValue(FindFirstView(container));
    container.BindSingle<FrameRateDynamicThrottleFlag>();
    container.BindInterfacesSingle<FrameRateThrottler>();
    container.BindInterfacesAndSelfSingle<GameBgmPlayer>();
}

// What the server has told of others, and what the player's own transactions change in it.
void BindCaches(Container& container) {
    container.BindInterfacesSingle<SimpleUserRecordRepo>();
    container.BindInterfacesSingle<GameAccounts>();
    container.BindSingle<AttractionNameSet>();
    container.BindSingle<AttractionNameRepo>();
    // Bound under its own class as well as its interfaces, so both ways of asking lead to one
    // object. Those bound by interfaces alone cannot be asked for by class.
    container.BindInterfacesAndSelfSingle<ArchivedAttractionRepo>();
    container.BindInterfacesSingle<AttractionInfoRepo>();
    container.BindInterfacesAndSelfSingle<AttractionAltBlockRepo>();
    container.BindInterfacesSingle<CellSimpleRepo>();
    container.BindSingle<UserPublishedBlueprintRecordRepo>();
    container.BindSingle<PublishedBlueprintRecordRepoCache>();
    container.BindSingle<BlueprintItemRecordNameProvider>();
    container.BindInterfacesAndSelfSingle<StructureModelRecordRepo>();
}

// These work through the interfaces they offer rather than by being called by name.
// SaveHomeStructureSubscriber, for instance, offers only IDisposable: its constructor subscribes,
// and disposal ends that.
void BindDaemons(Container& container) {
    container.BindInterfacesSingle<PlayConditionCommitSubscriber>();
    container.BindInterfacesSingle<UserResourceCommitSubscriber>();
    container.BindInterfacesSingle<SegmentSpawnDaemon>();
    container.BindInterfacesSingle<SaveHomeStructureSubscriber>();
    container.BindInterfacesSingle<FeatureLockDaemon>();
    container.BindInterfacesSingle<MainSceneExchangeEventListener>();
    container.BindInterfacesSingle<GameDateChangeDaemon>();
    container.BindInterfacesSingle<HeartBeatDaemon>();
}

}

void MainSceneInstaller::InstallBindings(Container& container) {
    MainSceneCoreInstaller::InstallBindings(container);
    BindInterface(container);
    BindWorld(container);
    BindCaches(container);
    BindDaemons(container);
    MainSceneParts::InstallAll(container);
    // Has to follow the scene parts, as it creates a root for each name it does not find. Run
    // earlier, it would make an empty root where a part was still about to bind its own under the
    // same name.
    PinRootHideManager::InstallBindings(container);
    // Last, as they ask for what all others have bound.
    RegisterCommandCommitters(container.Resolve<Transactor>(), container);
}

}
