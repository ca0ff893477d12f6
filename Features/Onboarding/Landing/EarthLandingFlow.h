#pragma once

#include <memory>

#include "Base/Geometry/Ground.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/Onboarding/Fwd.h"
#include "Game/Openers/FirstSteps.h"

namespace Nimb::Base {
struct IPinRootHider;
}
namespace Nimb::Framework {
class GameBgmPlayer;
}
namespace Nimb::Model {
class SegmentRecordSet;
}

namespace Nimb::Game {

struct IStoryPlayer;
class CleanableSiteFactory;
class FunnelLoggingService;
class InterruptionLock;
class SiteEdgeFactory;
class SitePropFactory;

// How new players come to their land: they crash, put the last blocks on their home, and see grass grow around it.
// Whatever fails on the way, the game can be played on.
class EarthLandingFlow : public Object, public IFirstLanding {
public:
    using Interfaces = Types<IFirstLanding>;

    struct Wilderness {
        SitePropFactory& Props;
        SiteEdgeFactory& Edges;
        CleanableSiteFactory& CleanableSites;
    };
    struct Screen {
        InterruptionLock& Interruptions;
        Framework::BackKeyIgnoreFlag& BackKey;
        Optional<IGlobalUIActiveStackCollection> GlobalUI;
        Optional<Base::IPinRootHider> Pins;
        Framework::GameBgmPlayer& Music;
        CameraSystem& Camera;
        const RoamingModeCameraHandlerProvider& VillageCamera;
    };

    EarthLandingFlow(Container& container, const Model::SegmentRecordSet& segments,
                     EnterHomeTutorialModeEvent& homeTutorial, const Wilderness& wilderness, const Screen& screen,
                     IVillageRoamingStartService& villageRoamingStartService, const FunnelLoggingService& funnel,
                     Optional<IStoryPlayer> stories)
        : _container(container),
          _segments(segments),
          _homeTutorial(homeTutorial),
          _wilderness(wilderness),
          _screen(screen),
          _villageRoamingStartService(villageRoamingStartService),
          _funnel(funnel),
          _stories(stories) {}

    Task<> RunAsync(Subscription cover) override;

private:
    using Film = std::shared_ptr<WorldFilm>;

    Task<Film> ShowAsync(const char* address) const;
    Task<> PlayStoryAsync(const char* story) const;
    // The music of the building site ends before the grass grows.
    Task<> AwakeLandAsync(Film film, Subscription music) const;
    Task<> GlideIntoVillageAsync(Film film);
    Base::FMeter2 HomePosition() const;
    void UpdateDisplay() const;
    Subscription HideInterface() const;
    // What is wild appears only with the first grass.
    Subscription HideWilderness() const;

    Container& _container;
    const Model::SegmentRecordSet& _segments;
    EnterHomeTutorialModeEvent& _homeTutorial;
    const Wilderness _wilderness;
    const Screen _screen;
    IVillageRoamingStartService& _villageRoamingStartService;
    const FunnelLoggingService& _funnel;
    const Optional<IStoryPlayer> _stories;
};

}
