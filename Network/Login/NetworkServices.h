#pragma once

#include "Network/Login/AccountApi.h"
#include "Network/Requests/EndpointSet.h"
#include "Network/Requests/MetadataProvider.h"
#include "Network/Requests/Sender.h"

namespace Nimb::Network {

// The connection to the game server. The title scene makes it and hands it on to the main scene; a restart of the game
// makes a new one.
struct NetworkServices {
    std::shared_ptr<IServerChannel> Channel;
    std::shared_ptr<Network::MetadataProvider> MetadataProvider;
    Owned<ISender> Sender;

    // For the time before there is a container.
    Owned<AccountApi> GetAccountApi() const { return MakeOwned<AccountApi>(*Sender); }
};

// Who plays, with which data.
struct PlayerConnection {
    AccessTokenSource AccessToken;
    Base::Mid Mid;
    std::string PatchDataCommitHash;
    std::shared_ptr<ICorvishLogContextProvider> LogContextProvider;
};

namespace ApiInstaller {

// Nothing is sent yet. The clock and the loader outlive the services.
NetworkServices CreateNetworkServices(const IApiEndpointSet& endpoints, PlayerConnection player, const IClock& clock,
                                      IGameSceneLoader& gameSceneLoader);
// Binds the services, which outlive the container, and the API classes.
void InstallBindings(Container& container, NetworkServices& services);

}

}
