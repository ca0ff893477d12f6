#include "Samples/Player.h"

#include <fmt/format.h>

#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/TableType.h"
#include "Engine/Injection/Container.h"
#include "Framework/Pipeline/PipelineInstaller.h"
#include "Framework/Pipeline/Sources/PlayerValues.h"
#include "Framework/Widgets/PlayerServices.h"
#include "Framework/Widgets/Previews/IBlockTemplateLoader.h"
#include "Model/Records/RecordCollection.h"
#include "Samples/Figure.h"
#include "Samples/Portrait.h"

namespace Nimb::Samples {

using namespace Framework;

namespace {

constexpr int CostumeCount = 11;

// What the screens of the samples show of the game's data. All other tables are empty.
struct SampleTables : ITableLoader {
    SampleTables() {
        std::string costumes;
        std::string parts;
        for (int i = 1; i <= CostumeCount; ++i) {
            const char* comma = i == 1 ? "" : ",";
            const char* part = i <= 6 ? "Top" : "Coat";
            costumes += fmt::format(R"({}{{"Key":{},"FashionKey":{},"Sortby":{}}})", comma, i, i, i);
            parts += fmt::format(R"({}{{"Key":{},"Part":"{}"}})", comma, i, part);
        }
        _rows["ItemTable_Costume"] = "[" + costumes + "]";
        _rows["PipoFashion_Data"] = "[" + parts + "]";
    }
    std::shared_ptr<void> LoadTable(const TableType& type) override {
        const auto found = _rows.find(type.Metadata.JsonFilename);
        return TableLoadUtils::ParseTable(type, found == _rows.end() ? "[]" : found->second);
    }
    std::shared_ptr<void> LoadSettings(const TableType& type) override {
        return TableLoadUtils::ParseTable(type, R"([{"CleanRobotMaxCount":3}])");
    }

private:
    std::map<std::string, std::string> _rows{
        {"ItemTable_Functional", R"([
            {"Key":1,"FunctionalDefinitionGroup":"BlockGacha","Name":"Block ticket",
             "Desc":"Draws one special block","HowToGetDesc":"Finish the daily missions"},
            {"Key":2,"FunctionalDefinitionGroup":"PipoGacha"}, {"Key":3,"FunctionalDefinitionGroup":"TourTicket"},
            {"Key":4,"FunctionalDefinitionGroup":"PipoPickup"},
            {"Key":5,"FunctionalDefinitionGroup":"RenovationPermit"},
            {"Key":6,"FunctionalDefinitionGroup":"NameChange"}])"},
        {"Ability_Group", R"([{"GroupKey":"UserGreenEssenceStorageCap"}])"},
        {"Ability_Level", R"([{"Group":"UserGreenEssenceStorageCap","AbilityKey":"UserGreenEssenceStorageCap",
                               "Level":1,"Value1":50000}])"},
        {"ItemTable_Currency", R"([{"Key":"Crystal","Name":"Crystals","Desc":"Rare, and shine in the dark"}])"},
        {"ItemTable_TimeCurrency", R"([{"Key":"MultiPlayToken","MaxCount":5}])"},
        {"TimePurchase_Data", R"([{"TimeRangeSec":0,"PriceCrystal":0},{"TimeRangeSec":60,"PriceCrystal":5}])"},
    };
};

// Stands for what will be computed from the player's records.
class SamplePlayer : public Object,
                     public ISeasonCurrencyService,
                     public IItemIconRepo,
                     public ITimeCurrencyStateCalculator,
                     public IResidenceBlockPieceSupplyCalculator,
                     public IBlockTemplateLoader {
public:
    using Interfaces = Types<ISeasonCurrencyService, IItemIconRepo, ITimeCurrencyStateCalculator,
                             IResidenceBlockPieceSupplyCalculator, IBlockTemplateLoader>;

    bool IsAvailable(SeasonCurrencyKey) const override { return true; }
    ObservableValue<std::int64_t>& GetDisplayedAmount(SeasonCurrencyKey) override { return _seasonAmount; }
    Task<Sprite*> LoadAsync(const ItemKey& key) override { return Task<Sprite*>::FromResult(Load(key)); }
    Sprite* Load(const ItemKey&) override { return &PortraitOf(2); }
    TimeCurrencyState Summary(TimeCurrencyType type) const override { return {type, 5, true}; }
    ResidenceBlockPieceSupplySummary Summarize(UtcTime now) const override { return {now, now, 0}; }
    std::optional<MeshAndMaterial> TryLoadSimple(BlockKey) override { return std::nullopt; }

private:
    ObservableValue<std::int64_t> _seasonAmount{std::int64_t{1200}};
};

RecordCollection CreatePlayer() {
    auto records = RecordCollection::CreateEmpty(UserRecord(Mid("mira"), "Mira Solberg", Level(12), {}, Level::One));
    records.Wallet.Crystal = {1200, 0};
    records.Wallet.GreenEssence = {48500, 0};
    records.Wallet.BlockPiece = {340, 0};
    records.FunctionalItemInventory.Set(FunctionalItemKey(1), 3);
    records.CleanRobotRecordSet.Add(CleanRobotRecord(records.CleanRobotRecordSet.NextRobotId()));
    return records;
}

}

void BindPlayer(Container& container) {
    static SampleTables tables;
    container.BindInterfacesSingle<SamplePlayer>();
    TableInstaller::InstallBindings(container, tables);
    JoinedTableInstaller::InstallBindings(container);
    RecordCollectionInstaller::InstallBindings(container, CreatePlayer());
    PipelineInstaller::InstallBindings(container);
    Figure& figure = SceneObject::Create<Figure>("Figure");
    figure.GetTransform().SetPosition({0, -1000, 0});
    container.BindSingle<IPipoBaseSkeleton>(figure);
    container.BindSingle<IPipoAppearanceServiceCollection>(figure);
}

}
