/*
 * Declares the service through which village modes are started. The public overloads differ in the
 * starter they call and in its arguments, and they meet in the private StartAsync, which shares
 * _cts with CancelStart.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Cancellation.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Game {

// Lets one start at a time through to the starters. One that ends without a mode, and that no other has overtaken,
// brings the player home.
class VillageRoamingStartService : public Object, public IVillageRoamingStartService {
public:
    using Interfaces = Types<IVillageRoamingStartService>;

    // Keeps references to the starters, the manager and the alert, so these have to outlive the
    // service. The city rating starter may be absent.
    VillageRoamingStartService(IMyVillageModeStarter& myVillage, IUnknownVillageModeStarter& unknownVillage,
                               ISomeoneVillageModeStarter& someoneVillage,
                               Optional<ICityRatingVillageModeStarter> cityRating, GameModeManager& gameModeManager,
                               Alert& alert)
        : _myVillage(myVillage),
          _unknownVillage(unknownVillage),
          _someoneVillage(someoneVillage),
          _cityRating(cityRating),
          _gameModeManager(gameModeManager),
          _alert(alert) {}

    Task<> StartAsync_MyVillage(bool focus) override;
    // The template is captured by reference, so it has to live until the start has run.
    Task<> StartAsync_MyVillage(const SceneObject& activityTemplate, bool focus) override;
    Task<> StartAsync_MyVillage(BuildingKey focus) override;
    Task<> StartAsync_UnknownVillage(GCell2 cell, bool focus) override;
    Task<> StartAsync_SomeoneVillage(VillageGuid village, bool focus, bool showFootprintNotice) override;
    Task<> StartAsync_CityRating(CityRatingGroupGuid group, std::vector<CityRatingProfileModel> profiles,
                                 int profileIndex) override;
    // Also keeps the cancelled start from bringing the player home, as _cts no longer holds its
    // source. Does nothing when no start is under way.
    void CancelStart() override;

private:
    using Starter = std::function<Task<>(CancellationToken token)>;

    // Rethrows the starter's error even after the own village was started in its place.
    Task<> StartAsync(Starter starter);

    IMyVillageModeStarter& _myVillage;
    IUnknownVillageModeStarter& _unknownVillage;
    ISomeoneVillageModeStarter& _someoneVillage;
    const Optional<ICityRatingVillageModeStarter> _cityRating;
    GameModeManager& _gameModeManager;
    Alert& _alert;
    // Of the start that is under way.
    std::shared_ptr<CancellationSource> _cts;
};

}
