#pragma once

#include <functional>
#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Showcase/Fwd.h"
#include "Model/Records/Cities/CityRatingProfileModel.h"

namespace Nimb::Game {

class VillageMoveAnimationService;
class WorldMoveService;

// Takes the player from village to village while he rates them, and home again. It belongs to the scene, since the old
// mode ends on each way.
class CityRatingGoToService : public Object {
public:
    struct Services {
        IVillageRoamingStartService& Villages;
        WorldMoveService& Moves;
        VillageMoveAnimationService& Cover;
        Network::IWorldQueryApi& Worlds;
        Framework::GameBgmPlayer& Music;
        Framework::InputIgnoreFlag& Input;
        Framework::PanelStack& Panels;
        CityRatingPanelOpener& Ratings;
        Optional<ISpacePortBridgePanelOpener> SpacePort;
    };

    CityRatingGoToService(const Services& services, GameEventBus& events);

    // To the village at the index, whose mode begins there. When its owner has gone for good, the player comes home to
    // the list, in which another village has taken its place. Another call on the way does nothing.
    Task<> GoAsync(CityRatingGroupGuid group, std::vector<CityRatingProfileModel> profiles, int profileIndex);
    // What the action opens is there when the player sees his village again.
    Task<> GoHomeAsync(std::function<Task<>()> onFaded);
    // To the list of villages.
    Task<> ReturnAsync();

    // It plays on from village to village, at the latest until another mode begins.
    void StartRatingBgm();
    void StopRatingBgm();

private:
    Task<> TravelAsync(CityRatingGroupGuid group, std::vector<CityRatingProfileModel> profiles, int profileIndex);

    const Services _services;
    OneFlow _travel;
    bool _isMusicOn = false;
    Subscription _modes;
};

}
