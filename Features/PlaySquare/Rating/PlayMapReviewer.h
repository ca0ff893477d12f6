#pragma once

#include "Base/Types/PlayMapKeys.h"
#include "Engine/Tasks/Task.h"
#include "Features/PlaySquare/Fwd.h"

namespace Nimb::Data {
class PlayMapLikeRegistry;
}
namespace Nimb::Framework {
struct IAlert;
}
namespace Nimb::Model {
class Transactor;
}
namespace Nimb::Network {
struct IMultiPlayApi;
}

namespace Nimb::Game {

// Tells the server what the player thinks of a map. It belongs to the scene, since the popups that ask him close at
// once.
class PlayMapReviewer : public Object {
public:
    struct Services {
        Network::IMultiPlayApi& Api;
        Model::Transactor& Transactor;
        Data::PlayMapLikeRegistry& Likes;
        Framework::IAlert& Alert;
        GonePlayMapNotice& GoneMaps;
        TemporaryPlayMapInfoRecordSetRepo& Maps;
    };

    explicit PlayMapReviewer(const Services& services) : _services(services) {}

    // Whether it is taken. If not, the player hears why.
    Task<bool> ReviewAsync(PlayMapGuid map, bool isLike);

private:
    const Services& _services;
};

}
