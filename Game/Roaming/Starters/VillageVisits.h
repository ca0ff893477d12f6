/*
 * Prepares visits to other players' villages and binds a finished one into a mode. The two halves
 * are used in turn: await PrepareAsync, which makes a fresh VillageVisit on each call and keeps
 * none of it in this object, adjust the result if need be, then pass it to Bind.
 */
#pragma once

#include "Engine/Tasks/Cancellation.h"
#include "Game/Roaming/Plugins/VillagePlugins.h"
#include "Game/Travel/Profiles/UserProfileModelFactory.h"
#include "Network/World/CellApi.h"
#include "Network/World/FillSpecialBlockApi.h"
#include "Network/World/IIslandAddressProvider.h"
#include "World/Camera/Boundaries/CellBoundCameraService.h"

namespace Nimb::Game {

// Learns all that a visit needs to know before its mode begins.
class VillageVisits : public Object {
public:
    VillageVisits(Network::ICellApi& cellApi, Network::IFillSpecialBlockApi& fillSpecialBlockApi,
                  const Network::IIslandAddressProvider& islandAddressProvider,
                  PublishedBlueprintRecordRepoCache& blueprints, UserProfileModelFactory& profiles,
                  Transactor& transactor)
        : _cellApi(cellApi),
          _fillSpecialBlockApi(fillSpecialBlockApi),
          _islandAddressProvider(islandAddressProvider),
          _blueprints(blueprints),
          _profiles(profiles),
          _transactor(transactor) {}

    // The visit comes back with the village, its blueprints and the profile of its owner.
    // ShowFootprintNotice is left for the caller to set.
    Task<VillageVisit> PrepareAsync(VillageGuid villageGuid, CancellationToken token);
    // For any mode in which the player visits somebody.
    static void Bind(Container& mode, const VillageVisit& visit, BeyondBorder player);

private:
    Network::ICellApi& _cellApi;
    Network::IFillSpecialBlockApi& _fillSpecialBlockApi;
    const Network::IIslandAddressProvider& _islandAddressProvider;
    PublishedBlueprintRecordRepoCache& _blueprints;
    UserProfileModelFactory& _profiles;
    Transactor& _transactor;
};

}
