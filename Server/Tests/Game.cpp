/*
 * Sets up a game without its screens, so that tests can work with its records and commands against
 * a running server. The constructor does everything in order: it logs in, binds the data that the
 * records and committers rely on, installs the records from the login, and registers the
 * committers last. Tables are read from the sample world on disk, while caches, event missions and
 * texts are replaced by types that do nothing.
 */
#include "Server/Tests/Game.h"

#include "Base/Scenes/DisplaySignals.h"
#include "Base/Time/Calendar.h"
#include "Data/Installer/DataInstaller.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/Village/RestrictAreas.h"
#include "Engine/Core/ResourceFiles.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Committers/IActiveEventMissions.h"
#include "Model/Events/FollowUserUpdateCache.h"
#include "Model/Records/Caches.h"
#include "Server/Content/PatchData.h"
#include "Server/Content/VillageLayoutFile.h"

namespace Nimb::Server {

namespace {

// The server's data files, read once for all tests.
struct ContentTables : Data::ITableLoader {
    // The file name from the type's metadata is turned into a path, which with ".json" is the key
    // in Files. Each call parses the content anew.
    std::shared_ptr<void> LoadTable(const Data::TableType& type) override {
        return Data::TableLoadUtils::ParseTable(
            type, Files.at(Data::TableLoadUtils::GetPath(type.Metadata.JsonFilename) + ".json"));
    }
    // Settings lie in the same tree and are parsed in the same way as tables.
    std::shared_ptr<void> LoadSettings(const Data::TableType& type) override { return LoadTable(type); }

    // The folder is read when the loader is made. Later loads only look things up here.
    const FileTree Files = CompleteFiles(ReadTree(FindResource("SampleWorld") / "PatchData"));
};

// What the game has beside the records. Tests do without it.
struct Nothing : Model::IArchivedAttractionCache,
                 Model::IAttractionInfoCache,
                 Model::IAttractionAltBlockCache,
                 Model::IStructureModelCache,
                 Model::IActiveEventMissions {
    void AddLocalRecord(std::shared_ptr<Model::ArchivedAttractionRecord>) override {}
    void Remove(SegmentGuid) override {}
    void UpdateLastEditedTime(SegmentGuid, UtcTime) override {}
    void IncreaseGift(SegmentGuid, BlockKey) override {}
    void DecreaseGift(SegmentGuid, std::span<const BlockKey>) override {}
    // Callers get a null pointer, as no model is kept.
    std::shared_ptr<const Model::StructureModelRecord> Add(BlueprintGuid, const BuildingBlueprint&) override {
        return {};
    }
    // No mission is ever active, so whatever the player does counts for none.
    std::vector<Model::EventMissionTarget> Find(PlayEventType,
                                                std::optional<AccumulatedPropertySubKey>) const override {
        return {};
    }
} nothing;

struct NoTexts : Data::ITextProvider {
    // Says of every key that it has no text.
    std::optional<std::string> TryGet(const TextKey&) const override { return {}; }
    void Clear() override {}
};

}

// The network receives this game twice before the constructor's body has run, when nothing is
// bound yet. The token is captured by copy, so it may be asked for long after the argument is
// gone.
Game::Game(int gamePort, const std::string& mid, const std::string& gameToken, IClock& clock)
    : _gamePort(gamePort),
      _texts(std::make_unique<NoTexts>()),
      _network(Network::ApiInstaller::CreateNetworkServices(
          *this,
          {[gameToken] { return gameToken; }, Mid(mid), "", std::make_shared<Network::EmptyLogContextProvider>()},
          clock, *this)) {
    const auto accounts = _network.GetAccountApi();
    const auto login = accounts->CreateLoginContext();
    // Waits for the login, so a finished Game is logged in. The result is not const because its
    // records are moved out further down.
    Model::LoginResult result = Await(accounts->LoginAsync(*login));
    _network.MetadataProvider->SetSessionTokenEntry(result.SessionToken);

    // Made by the first Game and shared by all later ones, which spares them reading the files
    // again.
    static ContentTables tables;
    _signals.Declare<UIGreenEssenceChangedSignal>();
    _container.BindSingle(_signals);
    _container.BindSingle(_events);
    _container.BindSingle(_notifier);
    _container.BindSingle(_transactor);
    _container.BindSingle<IClock>(clock);
    _container.BindValue(GameDateConverter(UtcTime()));
    _container.BindSingle<Calendar>();
    _container.BindValue(MakeVillageLayout().Bake());
    _container.BindInterfacesSingle<Data::RestrictAreas>();
    // The same object stands behind five interfaces, and each is named so that it can be resolved
    // by it. It keeps no state, so all games can share it.
    _container.BindSingle<Model::IArchivedAttractionCache>(nothing);
    _container.BindSingle<Model::IAttractionInfoCache>(nothing);
    _container.BindSingle<Model::IAttractionAltBlockCache>(nothing);
    _container.BindSingle<Model::IStructureModelCache>(nothing);
    _container.BindSingle<Model::IActiveEventMissions>(nothing);
    _container.BindSingle<Model::FollowUserUpdateCache>();
    // Takes over the records of the login and keeps the address of the collection that they end up
    // in.
    _records = &Model::RecordCollectionInstaller::InstallBindings(_container, std::move(result.Records));
    Data::DataInstaller::InstallBindings(_container, _texts, tables, _blockTemplates, _blockColliders);
    Network::ApiInstaller::InstallBindings(_container, _network);
    // Comes last, so that the committers are given a container in which all bindings above are
    // present.
    Model::RegisterCommandCommitters(_transactor, _container);
}

}
