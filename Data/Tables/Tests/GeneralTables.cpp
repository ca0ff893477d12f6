/*
 * Runs the table bindings against JSON files written on the spot and checks the tables that come
 * out of the container. The fixture writes the files and installs the bindings first; a test may
 * still replace a file afterwards, as long as it does so before resolving a table that reads it.
 * The tests then follow three joins: block rows shared between tables, the sorting of merged
 * rewards, and icons looked up across item kinds.
 */
#include "Base/Records/RewardGroup.h"
#include "Data/Tables/Blocks/BlockCustomColliderTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Data/Tables/GeneralTableContainer.h"
#include "Data/Tables/Items/ItemTable.h"
#include "Data/Tables/Rewards/RewardItemDetails.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/Tests/TableTest.h"
#include "Data/Texts/Tests/TextsOfTest.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

class GeneralTables : public TableTest {
protected:
    GeneralTables() {
        // Gives the listed tables an empty array to read. This loop has to run first, because it
        // would reset a file of the same name written earlier to "[]".
        for (const TableType& type : TableTypeCollection::Items())
            WriteFile(type.Metadata.JsonFilename + ".json", "[]");
        // One object without fields, so the settings have a single row made of default values.
        WriteFile("GeneralSetting_Data.json", "[{}]");
        WriteFile("ItemTable_Block.json", R"([{"Key":7,"SortBy":1}])");
        WriteFile("Blueprint_Preset.json", R"([{"Key":"Castle","Icon":"castle"}])");
        TableInstaller::InstallBindings(container, loader);
        container.BindSingle<ItemTable>();
    }

    // Both tables are declared before the container, so they are destroyed after it.
    BlockTemplateTable templates;
    BlockCustomColliderTable colliders;
    Container container;
};

TEST_F(GeneralTables, ShareTheTablesOfTheContainer) {
    GeneralTableContainer::InstallBindings(container, templates, colliders);
    const auto& tables = container.Resolve<GeneralTableContainer>();
    // Addresses are compared, so an equal copy of the table would fail here.
    EXPECT_EQ(&container.Resolve<BlockRichTable>(), &tables.BlockRichTable);
    EXPECT_EQ(&tables.BlockDetailTable[BlockKey(7)], &tables.BlockRichTable[BlockKey(7)].Detail);
}

// Master comes before Expert, and badges follow ascending Sortby. Costume 2 leads despite its
// larger Sortby, as its fashion part is Hair and not Top. Barn precedes Castle by translated
// title, "Abri" before "Zamek"; the text keys "First" and "Second" would give the reverse.
TEST_F(GeneralTables, PutRewardsInTheOrderOfDisplay) {
    WriteFile("PerkPipo_Data.json", R"([{"Key":1,"Grade":"Expert"},{"Key":2,"Grade":"Master"}])");
    WriteFile("ItemTable_Costume.json", R"([{"Key":1,"FashionKey":1,"Sortby":1},{"Key":2,"FashionKey":2,"Sortby":2}])");
    WriteFile("PipoFashion_Data.json", R"([{"Key":1,"Part":"Top"},{"Key":2,"Part":"Hair"}])");
    WriteFile("Blueprint_Preset.json", R"([{"Key":"Castle","Title":"First"},{"Key":"Barn","Title":"Second"}])");
    WriteFile("ItemTable_Badge.json", R"([{"Key":1,"Sortby":2},{"Key":2,"Sortby":1}])");
    Texts texts{{"First", "Zamek"}, {"Second", "Abri"}};
    TextRepo repo(std::make_unique<TextsOfTest>(texts));
    container.BindSingle(repo);
    RewardItemDetails::InstallBindings(container);

    const std::vector<ItemKey> ordered{PerkKey(2),
                                       PerkKey(1),
                                       CostumeItemKey(2),
                                       CostumeItemKey(1),
                                       BlueprintPresetKey("Barn"),
                                       BlueprintPresetKey("Castle"),
                                       BlockKey(7),
                                       ItemCurrencyType::GreenEssence,
                                       BadgeKey(2),
                                       BadgeKey(1)};
    RewardGroup rewards;
    // The new reward is the first argument, so merely joining the lists would reverse them.
    // Getting the original order back shows that the merge sorts.
    for (const ItemKey& key : ordered) rewards = RewardGroup::Merge({key, 1}, rewards);
    std::vector<ItemKey> shown;
    for (const RewardPair& reward : rewards) shown.push_back(reward.Key);
    EXPECT_EQ(ordered, shown);
}

TEST_F(GeneralTables, ShowItemsOfEveryKind) {
    const auto& items = container.Resolve<ItemTable>();
    EXPECT_EQ("_block_common", items[BlockKey(7)].Icon);
    EXPECT_EQ("castle", items[BlueprintPresetKey("Castle")].Icon);
    // Both lookups must be silent, which leaves the next log check with the message of the failed
    // lookup alone.
    EXPECT_EQ("", TakeLog());
    EXPECT_EQ("error_Pipo", items[ItemKey(ItemType::Pipo, 3)].Icon);
    EXPECT_EQ("[ItemTable] 주어진 키에 해당하는 값을 찾지 못했습니다: 아이템타입을 찾을 수 없습니다: Pipo (String)\n",
              TakeLog());
}

}
