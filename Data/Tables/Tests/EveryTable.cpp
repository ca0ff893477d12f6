#include <map>
#include <set>

#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/Tests/SampleRows.h"
#include "Data/Tables/Tests/TableTest.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

using EveryTable = TableTest;

namespace {

// For tables that do not take any row, but only keys or levels that fit.
std::string FittingRows(const TableType& type, const FullRow& row) {
    static const std::map<std::string, std::string> rows{
        {"AttractionLevelTable", R"([{"BuildingKey":"aSwing","Level":1}])"},
        {"BuildingUnlockFlagTable", R"([{"BuildingKey":"Home"}])"},
        {"MiscItemTable", R"([{"Type":"Like"}])"},
        {"ResidenceLevelTable", R"([{"BuildingKey":"rHut","Level":1}])"},
        {"ShopLevelTable", R"([{"BuildingKey":"sBakery","Level":1}])"},
        {"SpecialBuildingLevelTable", R"([{"BuildingKey":"Home","Level":1}])"},
    };
    const auto found = rows.find(type.Name);
    return found == rows.end() ? "[" + row.Text + ",{}]" : found->second;
}

}

TEST_F(EveryTable, IsReadFromItsFileOnFirstUse) {
    Container container;
    TableInstaller::InstallBindings(container, loader);
    EXPECT_EQ("", TakeLog());

    for (const auto types : {TableTypeCollection::Items(), SettingsTypeCollection::Items()}) {
        for (const TableType& type : types) {
            SCOPED_TRACE(type.Name);
            const FullRow row = MakeFullRow(type);
            const std::string written = ReadAndWrite(type, "[" + row.Text + "]");
            for (const std::string& value : row.Values) EXPECT_THAT(written, testing::HasSubstr(value));
            WriteFile(type.Metadata.JsonFilename + ".json", FittingRows(type, row));
        }
    }
    EXPECT_NO_THROW(container.ResolveEverything());
}

TEST_F(EveryTable, HasANumberAndAFileOfItsOwn) {
    std::set<std::string> files;
    for (const auto types : {TableTypeCollection::Items(), SettingsTypeCollection::Items()}) {
        for (const TableType& type : types) {
            EXPECT_TRUE(files.insert(type.Metadata.JsonFilename).second) << type.Name;
            EXPECT_EQ(&type, FindTableType(type.Key)) << type.Name;
        }
    }
}

}
