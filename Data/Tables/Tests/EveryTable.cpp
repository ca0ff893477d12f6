#include <set>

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
            const std::string row = MakeFullRow(type);
            // Each column fills a member of its own.
            EXPECT_EQ("[" + row + "]", ReadAndWrite(type, "[" + row + "]"));
            WriteFile(type.Metadata.JsonFilename + ".json", "[" + row + ",{}]");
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
