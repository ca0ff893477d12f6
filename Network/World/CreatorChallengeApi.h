/*
 * Declares the creator challenge as an interface of two requests and the class that sends them. It
 * builds on VillageManagementApi.h, whose segment request the implementation reuses.
 * CreatorChallengeApi declares no fields, so nothing here remembers the chosen theme between the
 * calls.
 */
#pragma once

#include "Base/Types/ProgressKeys.h"
#include "Network/World/VillageManagementApi.h"

namespace Nimb::Network {

using BuildCreatorChallengeBuildingApiResult = SendResult<Protocol::ProtoBuildAttractionRes>;
using SelectCreatorChallengeThemeApiResult = SendResult<Protocol::Empty>;

// To become a creator, a player builds an attraction on a theme.
struct ICreatorChallengeApi {
    virtual ~ICreatorChallengeApi() = default;
    // The tiles are changes that the caller has worked out already. They go to the server with the
    // building, and come back as commands in the same transaction as the new segment.
    virtual Task<BuildCreatorChallengeBuildingApiResult> BuildCreatorChallengeBuildingAsync(VillageGuid villageGuid,
                                                                                            BuildingKey buildingKey,
                                                                                            SegmentPlacement placement,
                                                                                            ChangedTiles tiles) = 0;
    // The result is typed by an empty message, so success itself is the whole answer.
    virtual Task<SelectCreatorChallengeThemeApiResult> SelectCreatorChallengeThemeAsync(
        CreatorChallengeThemeKey themeKey) = 0;
};

class CreatorChallengeApi : public Api, public ICreatorChallengeApi {
public:
    using Interfaces = Types<ICreatorChallengeApi>;
    using Api::Api;

    Task<BuildCreatorChallengeBuildingApiResult> BuildCreatorChallengeBuildingAsync(VillageGuid villageGuid,
                                                                                    BuildingKey buildingKey,
                                                                                    SegmentPlacement placement,
                                                                                    ChangedTiles tiles) override;
    Task<SelectCreatorChallengeThemeApiResult> SelectCreatorChallengeThemeAsync(
        CreatorChallengeThemeKey themeKey) override;
};

}
