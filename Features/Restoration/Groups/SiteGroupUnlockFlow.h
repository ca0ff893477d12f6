/*
 * Declares the flow that opens clouded land, shared by taps on the land and clicks on bubbles.
 * RunAsync is the way in for opening, and LookAtAsync only moves the camera.
 */
#pragma once

#include "Base/Geometry/Site.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Restoration/Fwd.h"
#include "Features/Restoration/Sites/Films/FilmCue.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Network {
struct ISiteGroupApi;
}

namespace Nimb::Game {

// Clouds give way to land that the player may restore from now on.
class SiteGroupUnlockFlow : public Object {
public:
    // All of these are kept by reference and must outlive the flow, including tasks still running.
    SiteGroupUnlockFlow(Container& container, Network::ISiteGroupApi& api, Transactor& transactor,
                        SiteGroupWorldEventProcessor& world, SiteGroupUnlockEventBus& events,
                        const VillageRecord& village, const VillageLayout& layout, RestrictAreaChecker& restrictAreas,
                        InterruptionLock& interruptionLock, Framework::InputIgnoreFlag& inputIgnoreFlag,
                        const RoamingModeCameraHandlerProvider& camera)
        : _container(container),
          _api(api),
          _transactor(transactor),
          _world(world),
          _events(events),
          _village(village),
          _layout(layout),
          _restrictAreas(restrictAreas),
          _interruptionLock(interruptionLock),
          _inputIgnoreFlag(inputIgnoreFlag),
          _camera(camera) {}

    // The player can do nothing meanwhile, but for reading what there is to tell.
    Task<> RunAsync(SiteGroupIndex group) {
        // The group is captured by value, as the caller's argument may be gone by the time the
        // work runs.
        return _oneFlow.Run([=, this] { return GoThereAndUnlockAsync(group); });
    }

    // Goes past the guard of RunAsync, holds back no input and changes no record.
    Task<> LookAtAsync(SiteGroupIndex group) const;

private:
    // Commits before the film plays, so the clouds do not part for land that the transaction has
    // not yet opened.
    Task<> GoThereAndUnlockAsync(SiteGroupIndex group);
    Task<> UnlockAsync(SiteGroupIndex group);
    Task<> PlayLongTakeAsync(SiteGroupIndex group);
    // Ends when the signals it waits for have come, which can be before the film is over.
    Task<> PlayFilmAsync(SiteGroupIndex group, FilmCue removeClouds, FilmCue showLand);

    // Needed at run time to find the village root and to give the film its services.
    Container& _container;
    Network::ISiteGroupApi& _api;
    Transactor& _transactor;
    SiteGroupWorldEventProcessor& _world;
    // Told about a group after the world shows it, not when the transaction is committed.
    SiteGroupUnlockEventBus& _events;
    const VillageRecord& _village;
    const VillageLayout& _layout;
    RestrictAreaChecker& _restrictAreas;
    InterruptionLock& _interruptionLock;
    Framework::InputIgnoreFlag& _inputIgnoreFlag;
    const RoamingModeCameraHandlerProvider& _camera;
    OneFlow _oneFlow;
};

}
