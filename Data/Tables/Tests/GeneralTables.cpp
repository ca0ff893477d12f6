#include "Data/Tables/Blocks/BlockCustomColliderTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Data/Tables/GeneralTableContainer.h"
#include "Data/Tables/Items/ItemTable.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/Tests/TableTest.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

class GeneralTables : public TableTest {
protected:
    GeneralTables() {
        for (const TableType& type : TableTypeCollection::Items())
            WriteFile(type.Metadata.JsonFilename + ".json", "[]");
        WriteFile("GeneralSetting_Data.json", "[{}]");
        WriteFile("ItemTable_Block.json", R"([{"Key":7,"SortBy":1}])");
        WriteFile("Blueprint_Preset.json", R"([{"Key":"Castle","Icon":"castle"}])");
        TableInstaller::InstallBindings(container, loader);
        container.BindSingle<ItemTable>();
    }

    BlockTemplateTable templates;
    BlockCustomColliderTable colliders;
    Container container;
};

TEST_F(GeneralTables, ShareTheTablesOfTheContainer) {
    GeneralTableContainer::InstallBindings(container, templates, colliders);
    const auto& tables = container.Resolve<GeneralTableContainer>();
    EXPECT_EQ(&container.Resolve<BlockRichTable>(), &tables.BlockRichTable);
    EXPECT_EQ(&tables.BlockDetailTable[BlockKey(7)], &tables.BlockRichTable[BlockKey(7)].Detail);
}

TEST_F(GeneralTables, ShowItemsOfEveryKind) {
    const auto& items = container.Resolve<ItemTable>();
    EXPECT_EQ("_block_common", items[BlockKey(7)].Icon);
    EXPECT_EQ("castle", items[BlueprintPresetKey("Castle")].Icon);
    EXPECT_EQ("", TakeLog());
    EXPECT_EQ("error_Pipo", items[ItemKey(ItemType::Pipo, 3)].Icon);
    EXPECT_EQ("[ItemTable] 주어진 키에 해당하는 값을 찾지 못했습니다: 아이템타입을 찾을 수 없습니다: Pipo (String)\n",
              TakeLog());
}

}
