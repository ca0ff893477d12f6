#include "Features/MultiPlay/Standalone/MultiPlayStandaloneCoreInstaller.h"

#include "Data/Preferences/UserPreferenceInstaller.h"
#include "Features/MultiPlay/Standalone/DumbSender.h"
#include "Features/MultiPlay/Standalone/MockIslandAddressProvider.h"
#include "Features/MultiPlay/Standalone/MultiPlayStandalonePrepareBehaviour.h"
#include "Game/Main/MainSceneCoreInstaller.h"
#include "Game/Quests/Features/FeatureLockManager.h"
#include "Model/Records/RecordCollection.h"
#include "Network/Login/NetworkServices.h"
#include "World/Catalogs/TerrainMapLoader.h"
#include "World/Streaming/TerrainMapProvider.h"

namespace Nimb::Game {

namespace {

void BindIsland(Container& container) {
    container.BindSingle<TerrainMapLoader>();
    // When it is asked for, since the data may have no such island.
    container.BindFactory<TerrainMapProvider>([](Container& services) {
        return MakeOwned<TerrainMapProvider>(services.Resolve<TerrainMapLoader>(), IslandAddress(),
                                             IslandTitle("tutorialisland1"));
    });
    // Starts with a default address, as the terrain above does.
    container.BindInterfacesSingle<MockIslandAddressProvider>().WithArguments(IslandAddress());
}

void BindServer(Container& container) {
    auto sender = MakeOwned<DumbSender>();
    // The sender goes into the same object as its channel and headers. make_shared takes its
    // arguments by reference, so std::move is only a cast here and the first two calls still find
    // the sender, whatever the order of evaluation.
    const auto services =
        std::make_shared<Network::NetworkServices>(sender->Channel(), sender->Headers(), std::move(sender));
    container.BindSingle(services);
    Network::ApiInstaller::InstallBindings(container, *services);
}

Model::RecordCollection MakePlayer() {
    constexpr auto random = &MultiPlayStandalonePrepareBehaviour::RandomString;
    // Mid and name are drawn anew at each start, with 9 and 4 characters, so several players can
    // join one room.
    return Model::RecordCollection::CreateEmpty(
        Model::UserRecord(Mid(random(9)), random(4), Level::One, {}, Level::One));
}

}

// Keep the preferences last: they need the metadata provider at once. Their Mid comes from there
// and not from MakePlayer, whose Mid changes with each start.
void MultiPlayStandaloneCoreInstaller::InstallBindings(Container& container) {
    DataServicesInstaller::InstallBindings(container);
    BasicServicesInstaller::InstallBindings(container);
    BindIsland(container);
    BindServer(container);
    container.BindFactory<FeatureLockManager>(
        [](Container& services) { return services.Instantiate<FeatureLockManager>(); });
    // Whoever asks for the interface gets the FeatureLockManager that the container resolves, not
    // a second kind of lock.
    container.BindResolveSingle<Framework::IFeatureLock, FeatureLockManager>(
        [](FeatureLockManager& found) -> auto& { return found; });
    Model::RecordCollectionInstaller::InstallBindings(container, MakePlayer());
    // The same for all, who would leave a file each.
    Data::UserPreferenceInstaller::InstallBindings(container, container.Resolve<Network::MetadataProvider>().GetMid());
}

}
