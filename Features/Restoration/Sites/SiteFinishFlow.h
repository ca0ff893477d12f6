/*
 * Ends a robot's work on a site, with one entry each for cleaning, for collecting and for a
 * restricted area. Each hands back a task, so the outcome is known only once that is awaited. The
 * flow reaches the land, the show and the event buses through three bundles of references and owns
 * none of them. All of them must therefore outlive the flow and the tasks it has running.
 */
#pragma once

#include "Base/Geometry/Site.h"
#include "Engine/Core/Event.h"
#include "Engine/Tasks/Task.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Framework {
class GlobalEventBus;
class TouchIgnoreFlag;
}

namespace Nimb::Game {

class SiteCleanConditionChecker;
class SiteGains;
class SiteLongTakePlayer;
class SiteSelection;
class SiteWorkCosts;

// What the player brings home may exceed his storage.
enum class FinishResult { Success, ExceedInven, FailEtc };

// Takes home what a robot has done, and shows how the land changes by that.
class SiteFinishFlow : public Object {
public:
    struct Land {
        const VillageLayout& Layout;
        const SiteCleanConditionChecker& Conditions;
        const RestrictAreaChecker& RestrictAreas;
        const SiteWorkCosts& Costs;
        SiteCleanWorldEventProcessor& World;
    };
    struct Show {
        SiteSelection& Selection;
        SiteLongTakePlayer& LongTakes;
        SiteGains& Gains;
        Framework::ISoundPlayer& SoundPlayer;
    };
    struct Events {
        Framework::GlobalEventBus& Global;
        GameEventBus& Game;
        SiteCleanEventBus& Sites;
    };

    // The bundles are copied, so a temporary one will do, but what their references point to is
    // not.
    SiteFinishFlow(SiteCleanApiProcessor& api, const Land& land, const Show& show, const Events& events,
                   InterruptionLock& interruptionLock, const InterruptionManager& interruptionManager,
                   Framework::TouchIgnoreFlag& touchIgnoreFlag)
        : _api(api),
          _land(land),
          _show(show),
          _events(events),
          _interruptionLock(interruptionLock),
          _interruptionManager(interruptionManager),
          _touchIgnoreFlag(touchIgnoreFlag) {}

    Task<FinishResult> FinishWorkResourceSiteForCleanAsync(SiteLayout siteLayout);
    // Success with IsReadyToClean false is a normal outcome: something is left to collect, or the
    // player has looked away. Read both before going on to cleaning.
    struct Collected {
        FinishResult Result = FinishResult::Success;
        // All is collected, and the player still looks at the site.
        bool IsReadyToClean = false;
    };
    Task<Collected> FinishWorkResourceSiteForCollectAsync(SiteLayout siteLayout);
    Task<FinishResult> FinishWorkRestrictAreaAsync(SiteLayout siteLayout);

private:
    Subscription BeginFlow(const SiteLayout& siteLayout);
    Subscription IgnoreTouchesBeforeQuestProceeds(const SiteLayout& siteLayout);
    Task<bool> CompleteCollectionAsync(SiteLayout siteLayout, SiteCleanRecord record);
    void ShowCollected(const SiteLayout& siteLayout);

    SiteCleanApiProcessor& _api;
    const Land _land;
    // The const keeps the bundle itself from changing, not what it refers to: _show.Selection can
    // still be changed.
    const Show _show;
    const Events _events;
    InterruptionLock& _interruptionLock;
    const InterruptionManager& _interruptionManager;
    Framework::TouchIgnoreFlag& _touchIgnoreFlag;
};

}
