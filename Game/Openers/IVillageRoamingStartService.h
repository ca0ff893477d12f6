#pragma once

#include <vector>

#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"

namespace Nimb::Game {

// Lets the player look at a village. A new start cancels the one that is under way. With focus the camera goes to the
// village's signature building.
struct IVillageRoamingStartService {
    virtual ~IVillageRoamingStartService() = default;
    virtual Task<> StartAsync_MyVillage(bool focus) = 0;
    // With a template that is there already.
    virtual Task<> StartAsync_MyVillage(const SceneObject& activityTemplate, bool focus) = 0;
    // The camera goes to that building, if the player has it.
    virtual Task<> StartAsync_MyVillage(BuildingKey focus) = 0;
    // Whatever stands on the cell.
    virtual Task<> StartAsync_UnknownVillage(GCell2 cell, bool focus) = 0;
    virtual Task<> StartAsync_SomeoneVillage(VillageGuid village, bool focus, bool showFootprintNotice) = 0;
    virtual Task<> StartAsync_CityRating(CityRatingGroupGuid group, std::vector<CityRatingProfileModel> profiles,
                                         int profileIndex) = 0;
    // Ends the one that is under way, before the player is taken elsewhere.
    virtual void CancelStart() = 0;
};

}
