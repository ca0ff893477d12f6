/*
 * Makes the channel, the metadata provider and the sender on top of both, and binds them in a
 * container together with the API classes.
 */
#include "Network/Login/NetworkServices.h"

#include "Engine/Injection/Container.h"
#include "Network/Player/PlayerApis.h"
#include "Network/Requests/GrpcChannel.h"
#include "Network/World/WorldApis.h"

namespace Nimb::Network::ApiInstaller {

NetworkServices CreateNetworkServices(const IApiEndpointSet& endpoints, PlayerConnection player, const IClock& clock,
                                      IGameSceneLoader& gameSceneLoader) {
    auto channel = std::make_shared<GrpcChannelProvider>(endpoints.GameApi());
    auto metadataProvider = std::make_shared<MetadataProvider>(
        std::move(player.AccessToken), player.Mid, player.PatchDataCommitHash, std::move(player.LogContextProvider));
    auto sender = MakeOwned<Sender>(channel, metadataProvider, clock, gameSceneLoader);
    // These moves come last because the sender got copies of the same two shared pointers above;
    // moved earlier, they would have reached it as null.
    return {std::move(channel), std::move(metadataProvider), std::move(sender)};
}

void InstallBindings(Container& container, NetworkServices& services) {
    // The container gets references, with the ownership left in services.
    container.BindSingle<IServerChannel>(*services.Channel);
    container.BindSingle<MetadataProvider>(*services.MetadataProvider);
    container.BindSingle<ICorvishLogContextProvider>(*services.MetadataProvider->CorvishLogContextProvider());
    container.BindSingle<ISender>(*services.Sender);
    container.BindInterfacesSingle<AccountApi>();
    InstallWorldApis(container);
    InstallPlayerApis(container);
}

}
