#include <set>

#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/Tests/SampleRows.h"
#include "Data/Tables/Tests/TableTest.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

using EveryTable = TableTest;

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
            WriteFile(type.Metadata.JsonFilename + ".json", "[" + row.Text + ",{}]");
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
