#pragma once

#include <unordered_map>

#include "Engine/Core/Event.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Showcase/Fwd.h"
#include "Game/Openers/Players.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/JoinedRequests.h"

namespace Nimb::Game {

// The pictures that players have taken of their villages. Each lasts as long as somebody holds it. Those of others stay
// five minutes longer, so that lists show them at once when the player scrolls back.
class RepresentativeImageRepo : public Object, public IRepresentativeImageRepo {
public:
    using Interfaces = Types<IRepresentativeImageRepo>;
    using Slots = std::vector<RepresentativeImageSlotType>;
    using Picture = std::shared_ptr<Texture2D>;

    RepresentativeImageRepo(const UserRecord& user, RepresentativeImageRecord& own,
                            Network::IRepresentativeImageApi& api);

    Task<std::vector<std::string>> GetUserRepresentativeImageUrlAsync(Mid mid) override;
    // Empty for slots that were not asked for. Others take new pictures at any time, so that the server is always
    // asked.
    Task<std::vector<std::string>> GetUserRepresentativeImageUrlAsync(Mid mid, Slots slots);
    Task<std::string> GetUserRepresentativeImageUrlAsync(RepresentativeImageKey key);
    Task<std::vector<bool>> ExistUserRepresentativeImageAsync(Mid mid);

    // Null when there is none or it cannot be had now; the next one to ask tries again. Without an address it is found
    // out.
    Task<Picture> GetImageAsync(RepresentativeImageKey key, std::string url = {});
    Task<Picture> GetMyImageAsync(RepresentativeImageSlotType slot);
    // The player has taken a new one.
    void ReplaceMyImage(RepresentativeImageSlotType slot, std::string url, Picture picture);

    // After a new one has taken the place of that which views may still show.
    Event<const RepresentativeImageKey&> OnReplace;

private:
    struct Stored {
        Picture Image;
        std::string Url;
        double LastUse;
    };

    const Stored* FindStored(const RepresentativeImageKey& key, const std::string& url);
    Task<Picture> FindAndGetAsync(RepresentativeImageKey key);
    Task<Picture> DownloadAsync(RepresentativeImageKey key, std::string url);
    Task<> WatchCachedImageAsync();
    void DropUnused();

    const UserRecord& _userRecord;
    RepresentativeImageRecord& _representativeImageRecord;
    Network::IRepresentativeImageApi& _representativeImageApi;
    // Those of others.
    std::unordered_map<RepresentativeImageKey, Stored> _imageCache;
    // By address: of two pictures for one slot, the newer one does not wait for the older one.
    Network::JoinedRequests<std::string, Picture> _requests;
};

}
