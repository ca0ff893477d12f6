#pragma once

#include <map>
#include <vector>

#include "Base/Records/CompositeKeys.h"
#include "Engine/Rendering/Texture.h"
#include "Game/Openers/Fwd.h"
#include "Network/Player/SocialApi.h"

// What the player does for others, and sees of them.
namespace Nimb::Game {

// Tells the player how it went, by the other's name unless that is empty.
struct IFollowService {
    virtual ~IFollowService() = default;
    virtual Task<Network::FollowApiResult> FollowAsync(Mid mid, std::string name) = 0;
    virtual Task<Network::UnfollowApiResult> UnfollowAsync(Mid mid, std::string name) = 0;
};

enum class UserProfileTabType { Profile, Mypo, Share };

struct IUserProfilePopupOpener {
    enum class Result { Success, MyProfileDisallow };

    virtual ~IUserProfilePopupOpener() = default;
    // Ends when the popup is open. The tab is for the player's own profile.
    virtual Task<Result> OpenAsync(Mid mid, bool allowMyProfile, bool isVisitable, UserProfileTabType openIndex) = 0;
};

// The pictures that players take of their villages.
struct IRepresentativeImageRepo {
    virtual ~IRepresentativeImageRepo() = default;
    // One address for each of the slots, as the server knows them now. Empty without a picture.
    virtual Task<std::vector<std::string>> GetUserRepresentativeImageUrlAsync(Mid mid) = 0;
};

// Shows one of them, and loads it by itself.
struct IRepresentativeImageView {
    virtual ~IRepresentativeImageView() = default;
    // A new picture has another address. Without one there is no picture.
    virtual void Load(const RepresentativeImageKey& key, const std::string& url) = 0;
    // Null leaves it empty.
    virtual void Show(const RepresentativeImageKey& key, Texture* image) = 0;
    virtual Texture* Image() const = 0;
};

// Shows them one after the other in a popup, which it gives.
struct IRepresentativeImageListOpener {
    virtual ~IRepresentativeImageListOpener() = default;
    virtual Task<SceneObject*> OpenAsync(RepresentativeImageSlotType start,
                                         std::map<RepresentativeImageSlotType, Handle<Texture>> images) const = 0;
};

// Keeps what others have done for the player.
struct ISocialLogCollector {
    virtual ~ISocialLogCollector() = default;
    // Asks the server at once, without waiting for the next time.
    virtual Task<> RequestLogAsync() = 0;
};

// Lets the player take a picture of his village for that slot.
struct ITakeRepresentativeImageFlow {
    virtual ~ITakeRepresentativeImageFlow() = default;
    // Whether there is a new one.
    virtual Task<bool> RunAsync(RepresentativeImageSlotType slot) = 0;
};

}
