/*
 * Declares the loader that turns a Mid or a user record into a filled profile model. Apart from
 * the optional image repository it keeps plain references, so what it was given must outlive it.
 * The factory itself must live until each load has ended, as the loaders are coroutines that read
 * its fields.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Game/Travel/Profiles/UserProfileModel.h"
#include "Network/Player/CreatorApi.h"
#include "Network/Player/SimpleUserRecordRepo.h"
#include "Network/Player/SocialApi.h"

namespace Nimb::Game {

// Asks the server for all that a profile shows.
class UserProfileModelFactory : public Object {
public:
    UserProfileModelFactory(const UserRecord& user, Network::ISimpleUserRecordRepo& users,
                            Network::ISocialApi& socialApi, Network::ICreatorApi& creatorApi, Transactor& transactor,
                            Optional<IRepresentativeImageRepo> images)
        : _user(user),
          _users(users),
          _socialApi(socialApi),
          _creatorApi(creatorApi),
          _transactor(transactor),
          _images(images) {}

    Task<UserProfileModelPointer> CreateModelAsync(Mid mid);
    // Skips the fetch, for callers that have the record at hand.
    Task<UserProfileModelPointer> CreateModelAsync(UserInfoRecord record);

private:
    // What the player has done for the other one.
    Task<> LoadTiesAsync(UserProfileModelPointer model);
    Task<> LoadImagesAsync(UserProfileModelPointer model);
    Task<> LoadSummaryAsync(UserProfileModelPointer model);
    Task<> LoadLicenseAsync(UserProfileModelPointer model);

    const UserRecord& _user;
    Network::ISimpleUserRecordRepo& _users;
    Network::ISocialApi& _socialApi;
    Network::ICreatorApi& _creatorApi;
    Transactor& _transactor;
    // When unset, the model is built all the same and its image map stays empty.
    const Optional<IRepresentativeImageRepo> _images;
};

}
