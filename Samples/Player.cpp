/*
 * A made-up player is bound into a container, together with the tables and services that the
 * screens ask for. SampleTables answers table requests from JSON text, SamplePlayer gives fixed
 * answers for several services, and CreatePlayer fills the records. BindPlayer puts them together,
 * adds the pipelines and a figure that stands for skeleton and appearance. The values are chosen
 * to fit each other across tables and records, so a change in one place may need one in another.
 */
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

constexpr int CostumeRowCount = 11;

// What the screens of the samples show of the game's data. All other tables are empty.
struct SampleTables : ITableLoader {
    // The rows below are already in the map when this body runs, as member initialisers come
    // first. Only the two costume tables are added here, because their rows follow a pattern.
    SampleTables() {
        std::string costumes;
        std::string parts;
        for (int i = 1; i <= CostumeRowCount; ++i) {
            const char* comma = i == 1 ? "" : ",";
            // Keys 1 to 6 become tops and 7 to 11 coats, so there are two kinds to tell apart.
            const char* part = i <= 6 ? "Top" : "Coat";
            // Doubled braces stand for single ones in the text. For 2 this adds
            // ,{"Key":2,"FashionKey":2,"Sortby":2} and the comma is left out before the first row,
            // as JSON allows none there.
            costumes += fmt::format(R"({}{{"Key":{},"FashionKey":{},"Sortby":{}}})", comma, i, i, i);
            // Has the same keys as the costumes, so that each FashionKey above finds its part.
            parts += fmt::format(R"({}{{"Key":{},"Part":"{}"}})", comma, i, part);
        }
        _rows["ItemTable_Costume"] = "[" + costumes + "]";
        _rows["PipoFashion_Data"] = "[" + parts + "]";
    }
    // Tables are found by the file name in their metadata. An unknown name gives an empty array
    // and not an error, so a misspelt name in the map shows up only as a table without rows.
    std::shared_ptr<void> LoadTable(const TableType& type) override {
        const auto found = _rows.find(type.Metadata.JsonFilename);
        return TableLoadUtils::ParseTable(type, found == _rows.end() ? "[]" : found->second);
    }
    // All settings types are parsed from this one row. A sample that depends on another setting
    // needs its value added here.
    std::shared_ptr<void> LoadSettings(const TableType& type) override {
        return TableLoadUtils::ParseTable(type, R"([{"CleanRobotMaxCount":3}])");
    }

private:
    // The names of the files are the keys, and the texts must be arrays of rows. The cap of 50000
    // for GreenEssence lies a little above the 48500 in the wallet that CreatePlayer fills.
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
        {"ItemTable_Currency", R"([{"Key":"GreenEssence"},{"Key":"BlockPiece"},
            {"Key":"Crystal","Name":"Crystals","Desc":"Rare, and shine in the dark"}])"},
        {"ItemTable_TimeCurrency", R"([{"Key":"MultiPlayToken","MaxCount":5}])"},
        {"Menu_Structure", R"([
            {"Key":"Achievement","SortMenuGroup":1,"SortBy":1,"Name":"Menu.Achievements","Icon":"Icon_Menu_Achievement"},
            {"Key":"CollectionBook","SortMenuGroup":1,"SortBy":2,"Name":"Menu.Collections","Icon":"Icon_Menu_Collection"},
            {"Key":"CleanRobot","SortMenuGroup":1,"SortBy":3,"Name":"Menu.CleanRobots","Icon":"Icon_Menu_Robot"},
            {"Key":"Announcement","SortMenuGroup":2,"SortBy":4,"Name":"Menu.Notices","Icon":"Icon_Menu_Announcement"},
            {"Key":"EnterCoupon","SortMenuGroup":2,"SortBy":5,"Name":"Menu.Coupon","Icon":"Icon_Menu_Coupon"},
            {"Key":"Setting","SortMenuGroup":2,"SortBy":6,"Name":"Menu.Settings","Icon":"Icon_Menu_Setting"}])"},
        {"TimePurchase_Data", R"([{"TimeRangeSec":0,"PriceCrystal":0},{"TimeRangeSec":60,"PriceCrystal":5}])"},
    };
};

// Stands for what will be computed from the player's records.
class SamplePlayer : public Object,
                     public ISeasonCurrencyService,
                     public IItemIconRepo,
                     public ITimeCurrencyStateCalculator,
                     public IResidenceBlockPieceSupplyCalculator,
                     public IVeskMasterLevels,
                     public IBlockTemplateLoader {
public:
    using Interfaces = Types<ISeasonCurrencyService, IItemIconRepo, ITimeCurrencyStateCalculator,
                             IResidenceBlockPieceSupplyCalculator, IVeskMasterLevels, IBlockTemplateLoader>;

    bool IsAvailable(SeasonCurrencyKey) const override { return true; }
    // All season currencies share one value, so a change made through one key is seen under every
    // other.
    ObservableValue<std::int64_t>& GetDisplayedAmount(SeasonCurrencyKey) override { return _seasonAmount; }
    // The task is finished when it is returned, so nobody has to wait a frame for an icon.
    Task<Sprite*> LoadAsync(const ItemKey& key) override { return Task<Sprite*>::FromResult(Load(key)); }
    // The key is ignored: every item gets the portrait with index 2, the third face.
    Sprite* Load(const ItemKey&) override { return &PortraitOf(2); }
    // The 5 equals the MaxCount of MultiPlayToken in the tables above.
    TimeCurrencyState Summary(TimeCurrencyType type) const override { return {type, 5, true}; }
    ResidenceBlockPieceSupplySummary Summarize(UtcTime now) const override { return {now, now, 0}; }
    float GetCurrentExpRatio100(Level) const override { return 63; }
    float GetExpRatio100(Level, VeskMasterExp) const override { return 63; }
    Level GetLevelFromExp(VeskMasterExp) const override { return Level(3); }
    Level GetMaxLevel() const override { return Level(9); }
    // No block has a simple mesh here, so callers must be ready for an empty result.
    std::optional<MeshAndMaterial> TryLoadSimple(BlockKey) override { return std::nullopt; }

private:
    ObservableValue<std::int64_t> _seasonAmount{std::int64_t{1200}};
};

// Starts from empty records and fills in just what the screens show. Amounts not set here stay as
// CreateEmpty leaves them.
RecordCollection CreatePlayer() {
    auto records = RecordCollection::CreateEmpty(UserRecord(Mid("mira"), "Mira Solberg", Level(12), {}, Level::One));
    records.Wallet.Crystal = {1200, 0};
    records.Wallet.GreenEssence = {48500, 0};
    records.Wallet.BlockPiece = {340, 0};
    // Key 1 is the block ticket of ItemTable_Functional, the one row there with a name and
    // descriptions.
    records.FunctionalItemInventory.Set(FunctionalItemKey(1), 3);
    // The set itself hands out the id, so it can't clash with another robot's. One robot against a
    // maximum of 3 in the settings leaves room to build more.
    records.CleanRobotRecordSet.Add(CleanRobotRecord(records.CleanRobotRecordSet.NextRobotId()));
    return records;
}

}

void BindPlayer(Container& container) {
    // Static, because the installer gets a reference and tables may still be asked for after this
    // function has returned. All containers bound here share it.
    static SampleTables tables;
    container.BindInterfacesSingle<SamplePlayer>();
    TableInstaller::InstallBindings(container, tables);
    JoinedTableInstaller::InstallBindings(container);
    RecordCollectionInstaller::InstallBindings(container, CreatePlayer());
    PipelineInstaller::InstallBindings(container);
    Figure& figure = SceneObject::Create<Figure>("Figure");
    // Far below the scene, so that the figure does not stand in the picture of other cameras near
    // the origin.
    figure.GetTransform().SetPosition({0, -1000, 0});
    // Both interfaces lead to the same figure, so a costume put on through one is worn by the
    // skeleton behind the other.
    container.BindSingle<IPipoBaseSkeleton>(figure);
    container.BindSingle<IPipoAppearanceServiceCollection>(figure);
}

}
