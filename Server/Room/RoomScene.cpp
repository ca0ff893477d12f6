/*
 * Fills the container of a room that runs without a player or a screen. Game data comes first,
 * then what blocks need, then the connection to the game server, and last the map and the room's
 * own processes. Some steps resolve what was bound just before them, so their order is not free.
 * Nothing here starts the container; the caller does that once all bindings are in place.
 */
#include "Server/Room/RoomScene.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Scenes/IGameSceneLoader.h"
#include "Base/Time/Clock.h"
#include "Data/Structures/StructureInstaller.h"
#include "Data/Tables/Blocks/BlockCustomColliderTable.h"
#include "Data/Tables/Blocks/BlockTemplateTable.h"
#include "Data/Tables/GeneralTableContainer.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Frame/Application.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayRoomInstaller.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayTemplates.h"
#include "Features/MultiPlay/Room/Program/DedicatedRoom.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Features/PipoControl/Start/PipoControlModeInputFactory.h"
#include "Framework/Assets/BlockCustomColliders.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Framework/System/Preference.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/Login/NetworkServices.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/StreetLife/Trains/TrainRailData.h"

namespace Nimb::Room {

using namespace Engine;
using namespace Base;

namespace {

// Messages of the room itself bear it. Players' ids are longer.
constexpr const char* ownId = "Room";

// A request to restart the app ends the room's process instead, as there is no title scene to go
// back to.
struct EndOfRoom : Object, IGameSceneLoader {
    void RestartApp() override { Application::Quit(); }
};

// The address is parsed once, on construction, and every request for the endpoint gets that
// result.
struct ServerEndpoint : Network::IApiEndpointSet {
    explicit ServerEndpoint(const std::string& address) : Address(Network::Endpoint::ParseOriginAsGrpc(address)) {}
    Network::Endpoint GameApi() const override { return Address; }
    const Network::Endpoint Address;
};

// They come with the models of the blocks.
template <class Table>
Table& FindBlockTable() {
    // Static, because a reference to it is returned and must outlive the call. There is one empty
    // table per type, for a catalog that has none.
    static Table none;
    Table* const table = AssetCatalog::Instance().Find<Table>(TypeName<Table>());
    return table ? *table : none;
}

void BindData(Container& container, const std::filesystem::path& folder) {
    Data::StructureInstaller::InstallBindings(container, folder);
    // Has to be bound before the next line, which resolves it to install the tables.
    container.BindSingle<Data::TableLoader>();
    Data::TableInstaller::InstallBindings(container, container.Resolve<Data::TableLoader>());
    Data::JoinedTableInstaller::InstallBindings(container);
    Data::GeneralTableContainer::InstallBindings(container, FindBlockTable<Data::BlockTemplateTable>(),
                                                 FindBlockTable<Data::BlockCustomColliderTable>());
}

// What blocks take from the world around them. Nobody hears or sees anything of it.
void BindBlocks(Container& container, Framework::BlockAssetBundle blocks) {
    // The bundle is moved into the container, so the parameter is not to be used after this.
    container.BindValue(std::move(blocks));
    container.BindSingle<Framework::BlockTemplateLoader>();
    container.BindSingle<Framework::BlockCustomColliderLoader>();
    container.BindSingle<Framework::Preference>();
    container.BindSingle<Framework::SoundPreference>();
    container.BindSingle<Framework::SoundPlayer>();
    container.BindSingle<Game::TrainRailCatalog>();
    container.BindSingle<Game::TrainRailData>();
}

void BindServer(Container& container, const RoomOptions& options) {
    // The clock and the end of the room come first, since the network services below are made with
    // both of them.
    container.BindInterfacesAndSelfSingle<Clock>();
    container.BindSingle<EndOfRoom>();
    // A copy for the lambda below, which may be called long after the options are gone.
    const std::string secret = options.Secret;
    // The room takes the place of a player in the connection: its secret is handed over where a
    // token is asked for, and its fixed id stands for the player's.
    const Network::PlayerConnection room{
        [secret] { return secret; }, Mid(ownId), {}, std::make_shared<Network::EmptyLogContextProvider>()};
    auto services = std::make_shared<Network::NetworkServices>(Network::ApiInstaller::CreateNetworkServices(
        ServerEndpoint(options.Game), room, container.Resolve<Clock>(), container.Resolve<EndOfRoom>()));
    // Tells the services which room is calling, as the id is the same for every room.
    services->MetadataProvider->SetPlayRoomGuid(options.Guid);
    container.BindSingle(services);
    Network::ApiInstaller::InstallBindings(container, *services);
}

}

void BindRoom(Container& container, const RoomOptions& options, const Game::DownloadedPlayMap& map,
              Framework::BlockAssetBundle blocks) {
    BindData(container, options.Content);
    BindBlocks(container, std::move(blocks));
    BindServer(container, options);
    // Bound under a name, so that it is told apart from other ids in the container. It is the same
    // id that the connection uses.
    container.BindValue(Mid(ownId)).WithId("PlayerMid");
    // As on the players' devices, since they tell each other where they are.
    const auto coords = std::make_shared<CoordTranslator>(map.Village->CellAddress().Coord.GetZoneCoord());
    container.BindSingle<ICoordTranslator>(std::shared_ptr<ICoordTranslator>(coords));
    // The village's cell is translated first, so that the start lies in the same floating
    // coordinates that the translator gives to everything else in the room.
    const Vector3 start =
        Game::PipoControlModeInputFactory::MiddleOf(map.Content, coords->ToFloating(map.Village->CellCoord()));
    container.BindValue(Game::PipoControlModeInputModel{
        .VillageRecord = map.Village, .StartPosition = start, .PlayMapPacked = map.Content});
    // The room gets bare templates here, as nobody looks at it.
    container.BindValue(Game::MultiPlayTemplates::Bare());
    Game::MultiPlayRoomInstaller::InstallProcess(container);
    Game::MultiPlayRoomInstaller::InstallRoom(container);
    Game::MultiPlayRoomInstaller::InstallPlayMap(container);
    // Play resolves this one by its own type to open the room and to ask whether it is closed, so
    // it must be bound as itself and not only by its interfaces.
    container.BindInterfacesAndSelfSingle<Game::DedicatedRoom>();
}

}
