#include "Server/Tests/Game.h"

#include <set>

#include "Base/Scenes/DisplaySignals.h"
#include "Base/Time/Calendar.h"
#include "Base/Types/EnumHelper.h"
#include "Data/Installer/DataInstaller.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/Village/RestrictAreas.h"
#include "Engine/Core/ResourceFiles.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Committers/IActiveEventMissions.h"
#include "Model/Events/FollowUserUpdateCache.h"
#include "Model/Records/Caches.h"
#include "Protocol/Entities/Segment.pb.h"
#include "Server/Content/PatchData.h"
#include "Server/Content/VillageLayoutFile.h"

namespace Nimb::Server {

namespace {

// The server's data files, read once for all tests.
struct ContentTables : Data::ITableLoader {
    std::shared_ptr<void> LoadTable(const Data::TableType& type) override {
        return Data::TableLoadUtils::ParseTable(
            type, Files.at(Data::TableLoadUtils::GetPath(type.Metadata.JsonFilename) + ".json"));
    }
    std::shared_ptr<void> LoadSettings(const Data::TableType& type) override { return LoadTable(type); }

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
    std::shared_ptr<const Model::StructureModelRecord> Add(BlueprintGuid, const BuildingBlueprint&) override {
        return {};
    }
    std::vector<Model::EventMissionTarget> Find(PlayEventType,
                                                std::optional<AccumulatedPropertySubKey>) const override {
        return {};
    }
} nothing;

struct NoTexts : Data::ITextProvider {
    std::optional<std::string> TryGet(const TextKey&) const override { return {}; }
    void Clear() override {}
};

std::string Show(const auto& inventory) {
    std::map<std::string, int> items;
    for (const auto& [key, amount] : inventory) {
        if (amount != 0) items[key.ToString()] = amount;
    }
    std::string text;
    for (const auto& [key, amount] : items) text += " " + key + ":" + std::to_string(amount);
    return text + "\n";
}

}

Game::Game(int gamePort, const std::string& mid, const std::string& gameToken, IClock& clock)
    : _gamePort(gamePort),
      _texts(std::make_unique<NoTexts>()),
      _network(Network::ApiInstaller::CreateNetworkServices(
          *this,
          {[gameToken] { return gameToken; }, Mid(mid), "", std::make_shared<Network::EmptyLogContextProvider>()},
          clock, *this)) {
    const auto accounts = _network.GetAccountApi();
    const auto login = accounts->CreateLoginContext();
    Model::LoginResult result = Await(accounts->LoginAsync(*login));
    _network.MetadataProvider->SetSessionTokenEntry(result.SessionToken);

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
    _container.BindSingle<Model::IArchivedAttractionCache>(nothing);
    _container.BindSingle<Model::IAttractionInfoCache>(nothing);
    _container.BindSingle<Model::IAttractionAltBlockCache>(nothing);
    _container.BindSingle<Model::IStructureModelCache>(nothing);
    _container.BindSingle<Model::IActiveEventMissions>(nothing);
    _container.BindSingle<Model::FollowUserUpdateCache>();
    _records = &Model::RecordCollectionInstaller::InstallBindings(_container, std::move(result.Records));
    Data::DataInstaller::InstallBindings(_container, _texts, tables, _blockTemplates, _blockColliders);
    Network::ApiInstaller::InstallBindings(_container, _network);
    Model::RegisterCommandCommitters(_transactor, _container);
}

std::string Game::DescribeShop(SegmentGuid shop) const {
    const Model::ShopProductionRecord& production = _records->ShopProductionRecord;
    std::string text = "Shop " + shop.ToString();
    if (const auto* entry = production.GetProductionEntry(shop)) {
        text += " has " + std::to_string(entry->LastProducedItemCount) + " items, " +
                std::to_string(entry->LastStackSize) + " stacks and " + entry->BonusBlockPiece.ToString() + " at " +
                entry->LastUpdateTime.ToString();
    }
    for (const auto& slot : production.GetSlotEntries(shop)) {
        if (slot) text += " " + slot->PerkPipoGuid.PerkKey.ToString() + (slot->SkipTalentApply ? " later" : "");
    }
    return text;
}

std::string Game::Describe() const {
    std::string text = _records->User.ToString() + "\n" + _records->Wallet.ToString() + "\n";
    text += "Play tokens " + _records->TimeCurrencyRecord.MultiPlayToken().ToString() + "\n";
    text += "Items" + Show(_records->FunctionalItemInventory) + "Costumes" + Show(_records->CostumeItemInventory);
    text += "Special blocks" + Show(_records->SpecialBlockInventory);
    text += std::to_string(_records->BlockUnlockInfoRecord.Count()) + " unlocked blocks\n";
    text += std::to_string(_records->BlueprintItemRecordSet.Count()) + " blueprints\n";
    const Model::CreatorChallengeRecord& challenge = _records->CreatorChallengeRecord;
    text += "Creator rewarded up to " + _records->CreatorRewardRecord.LastRewardedExp.ToString() + ", challenged at " +
            challenge.TargetSegmentGuid().ToString() + "\n";
    text += "Follows " + std::to_string(_records->FollowingCountRecord.FollowingCount) + "\n";
    for (const EnumEntry& deed : EnumEntries<PlayEventType>()) {
        const AccumulatedPropertyKey key(std::string(deed.Name));
        const int count = _records->AccumulatedCountRecordSet[key].Count;
        if (count > 0) text += key.ToString() + " " + std::to_string(count) + "\n";
    }
    for (const auto& pipo : _records->PerkPipoRecordSet) {
        text += "Pipo " + pipo->PerkKey().ToString() + " at level " + pipo->Level.ToString();
        text += _records->PipoFirstCollectRewardRecord.CanReceive(pipo->PerkKey()) ? " with a present\n" : "\n";
    }
    for (const auto& buff : _records->VillageBuffRecord.ActivatedBuffs()) text += "Buff " + buff.ToString() + "\n";
    const int restored = _records->HomeMissionCollectingRecordSet.Get(PlayEventType::ClearSiteCount);
    text += std::to_string(restored) + " sites restored for the home\n";
    const Model::VillageRecord& village = _records->VillageRecord;
    text += village.CellAddress().ToString() + "\n";
    std::set<std::string> lines;
    for (const auto& segment : village.SegmentRecordSet) {
        Protocol::ProtoSegment message = Marshal(*segment);
        message.set_buildcompletetimemillisec(segment->RawConstructionCompleteTime.GetValue());
        lines.insert(message.ShortDebugString());
    }
    for (const auto& shop : village.SegmentRecordSet.Shops()) lines.insert(DescribeShop(shop->Guid));
    for (const VillageSiteIndex site : village.SiteCleanRecordSet.GetOwnedSites()) lines.insert(site.ToString());
    for (const auto& [site, record] : village.SiteCleanRecordSet.ProgressSites()) {
        const std::string count = std::to_string(record.CollectingCount);
        if (record.CollectingCount > 0) lines.insert(site.ToString() + " " + count);
    }
    for (const std::string& line : lines) text += line + "\n";
    text += std::to_string(village.SiteGroupUnlockRecord.Count()) + " site groups\n";
    for (const Model::CleanRobotRecord& robot : _records->CleanRobotRecordSet) {
        text += "Robot " + robot.Id().ToString();
        if (robot.IsWork()) text += " " + std::to_string(robot.WorkValue()) + " " + robot.CompleteTime().ToString();
        text += "\n";
    }
    return text;
}

}
