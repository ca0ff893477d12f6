/*
 * Plugins for modes set in a village, at home or on a visit, that act around the start and exit of
 * the mode. The two controllers for a visit each keep a copy of the VillageVisit and publish it
 * through the visit info provider. That provider is shared and holds the visit until it is unset,
 * so both unset it at the exit. Parts of the screen are optional and skipped when absent.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Cancellation.h"
#include "Game/Modes/IGameModePlugin.h"
#include "Game/Openers/Hud.h"
#include "Game/Roaming/Fwd.h"
#include "Game/Travel/Profiles/UserProfileServant.h"
#include "Model/Records/Village/SomeoneVillageVisitInfoProvider.h"
#include "Network/World/AttractionAltBlockRepo.h"
#include "Network/World/FillSpecialBlockApi.h"

namespace Nimb::Game {

// Whose place it is, in the upper left corner.
class MyVillageGameModeController : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    explicit MyVillageGameModeController(Optional<ITopLeftGroupManager> topLeftGroupManager)
        : _topLeftGroupManager(topLeftGroupManager) {}
    void OnAfterGameModeStart() override;
    void OnBeforeGameModeExit() override;

private:
    const Optional<ITopLeftGroupManager> _topLeftGroupManager;
    // Empty while no widget is shown, which is how the exit learns that there is nothing to hide.
    std::optional<int> _topPlaceInfoWidgetToken;
};

// Away from home the back key leads out of the mode.
class GameModePlugin_ExitOnBackKey : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    GameModePlugin_ExitOnBackKey(BackKeyHandler& backKeyHandler, IGameModeExit& exit)
        : _backKeyHandler(backKeyHandler), _exit(exit) {}
    void OnAfterGameModeStart() override;
    void OnBeforeGameModeExit() override;

private:
    BackKeyHandler& _backKeyHandler;
    IGameModeExit& _exit;
    // Keeps an exit from erasing a handler that was not pushed.
    bool _isSet = false;
};

// Learns which buildings have gifts for the player, also while he is at home.
class GameModePlugin_UpdateReceiveSpecialBlockGiftAvailableRecord : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    GameModePlugin_UpdateReceiveSpecialBlockGiftAvailableRecord(Network::IFillSpecialBlockApi& fillSpecialBlockApi,
                                                                Transactor& transactor,
                                                                const GiftLogRecordRepo& giftLogs)
        : _fillSpecialBlockApi(fillSpecialBlockApi), _transactor(transactor), _giftLogs(giftLogs) {}
    void OnBeforeGameModeStart() override;
    void OnAfterGameModeExit() override;
    // Fetches the stacked gifts and commits the answer through the transactor. The start and each
    // newer gift log call it without waiting for its end.
    Task<> UpdateRecord(CancellationToken token);

private:
    void HandleOnGiftLog();

    Network::IFillSpecialBlockApi& _fillSpecialBlockApi;
    Transactor& _transactor;
    const GiftLogRecordRepo& _giftLogs;
    // Time of the latest gift seen so far; a list that is no newer causes no request.
    UtcTime _newestGift;
    // Disposed at the exit before the token is cancelled, so no new request begins with a
    // cancelled token.
    Subscription _news;
    CancellationSource _cts;
};

// Keeps the visited player's blueprints while the visit lasts.
class GameModePlugin_BlockRemovingFromCachePublishedBlueprintRepo : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    GameModePlugin_BlockRemovingFromCachePublishedBlueprintRepo(PublishedBlueprintRecordRepoCache& cache,
                                                                const Mid& mid)
        : _publishedBlueprintRecordRepoCache(cache), _mid(mid) {}
    void OnBeforeGameModeStart() override;
    void OnAfterGameModeExit() override;

private:
    PublishedBlueprintRecordRepoCache& _publishedBlueprintRecordRepoCache;
    const Mid _mid;
};

// Forgets what was learned of the visited buildings.
class GameModePlugin_SomeoneVillageAltBlockRepoCacheCleaner : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    GameModePlugin_SomeoneVillageAltBlockRepoCacheCleaner(Network::AttractionAltBlockRepo& attractionAltBlockRepo,
                                                          const SegmentRecordSet& segmentRecordSet)
        : _attractionAltBlockRepo(attractionAltBlockRepo), _segmentRecordSet(segmentRecordSet) {}
    // Needs no start hook: it drops the cached entry of each segment, found by its Guid.
    void OnAfterGameModeExit() override;

private:
    Network::AttractionAltBlockRepo& _attractionAltBlockRepo;
    // A reference, so the set as it is at the exit counts, not as it was at the start.
    const SegmentRecordSet& _segmentRecordSet;
};

// Whom the player visits, and all that his screens show of that.
struct VillageVisit {
    UserInfoRecord User;
    // Shared, so copies of the visit point to the same village. It must be set, as Landmark reads
    // it unchecked.
    std::shared_ptr<Model::VillageRecord> Village;
    std::shared_ptr<PublishedBlueprintRecordSet> Blueprints;
    UserProfileModelPointer Profile;
    bool ShowFootprintNotice = false;

    // Leaves out Profile and ShowFootprintNotice, which SomeoneVillageGameModeController uses
    // itself.
    void Tell(ISomeoneVillageVisitInfoProvider& provider) const;
    // What the player is to see first.
    GMeter2 Landmark() const;
};

// Runs the screens of a visit: the corner widget is filled with the visited user, and the tab bar
// is given his blueprints. The provider is told of the visit even when both are absent.
class SomeoneVillageGameModeController : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    SomeoneVillageGameModeController(Optional<ITopLeftGroupManager> topLeftGroupManager,
                                     Optional<IGlobalTabBar> globalTabBar,
                                     ISomeoneVillageVisitInfoProvider& someoneVillageVisitInfoProvider,
                                     const VillageVisit& visit, Container& container)
        : _topLeftGroupManager(topLeftGroupManager),
          _globalTabBar(globalTabBar),
          _someoneVillageVisitInfoProvider(someoneVillageVisitInfoProvider),
          _visit(visit),
          _profileServant(container.Instantiate<UserProfileServant>(_visit.Profile)) {}
    void OnAfterGameModeStart() override;
    void OnBeforeGameModeExit() override;

private:
    const Optional<ITopLeftGroupManager> _topLeftGroupManager;
    const Optional<IGlobalTabBar> _globalTabBar;
    ISomeoneVillageVisitInfoProvider& _someoneVillageVisitInfoProvider;
    // Must stand before _profileServant, whose initializer reads _visit.Profile; members are built
    // in the order of their declaration.
    const VillageVisit _visit;
    // Constant, so the exit cannot empty it and disposes of it in place.
    const Owned<UserProfileServant> _profileServant;
    std::optional<int> _topPlaceInfoWidgetShowToken;
    // Ends the greeting.
    CancellationSource _cts;
};

// Walking there is still a visit.
class GameModePlugIn_PipoControlSomeoneVillage : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    GameModePlugIn_PipoControlSomeoneVillage(ISomeoneVillageVisitInfoProvider& someoneVillageVisitInfoProvider,
                                             const VillageVisit& visit)
        : _someoneVillageVisitInfoProvider(someoneVillageVisitInfoProvider), _visit(visit) {}
    // Touches neither the corner nor the tab bar; the provider alone learns of the visit.
    void OnAfterGameModeStart() override { _visit.Tell(_someoneVillageVisitInfoProvider); }
    void OnBeforeGameModeExit() override { _someoneVillageVisitInfoProvider.Unset(); }

private:
    ISomeoneVillageVisitInfoProvider& _someoneVillageVisitInfoProvider;
    const VillageVisit _visit;
};

}
