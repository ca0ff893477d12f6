/*
 * Runs the same checks over every table and settings type that is registered. A full row is made
 * for each type, read and written back, then saved as a file, and finally a container resolves
 * everything through a loader that lists what it loads. A second test keeps the registered types
 * countable and distinct.
 */
#include <map>
#include <set>

#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/Tests/SampleRows.h"
#include "Data/Tables/Tests/TableTest.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

namespace {

// Writes down what is asked for.
class ListingLoader : public TableLoader {
public:
    using TableLoader::TableLoader;
    std::shared_ptr<void> LoadTable(const TableType& type) override {
        // The name is noted before loading, so a load that throws is listed too.
        Loaded.push_back(type.Name);
        return TableLoader::LoadTable(type);
    }
    std::shared_ptr<void> LoadSettings(const TableType& type) override {
        Loaded.push_back(type.Name);
        return TableLoader::LoadSettings(type);
    }

    std::vector<std::string> Loaded;
};

void SetColumn(std::string& row, const std::string& column, const std::string& value) {
    // The 3 covers the two quotes and the colon around the name. The column has to be in the row,
    // and the old value must not contain a comma or a closing brace, because the replacement stops
    // at the first one.
    const std::size_t start = row.find("\"" + column + "\":") + column.size() + 3;
    row.replace(start, row.find_first_of(",}", start) - start, value);
}

// Some tables only take keys and levels that exist, and so no empty row.
std::string MakeRows(const TableType& type, std::string row) {
    static const std::map<std::string, std::vector<std::pair<std::string, std::string>>> fittingColumns{
        {"AttractionLevelTable", {{"BuildingKey", R"("aSwing")"}, {"Level", "1"}}},
        {"BuildingUnlockFlagTable", {{"BuildingKey", R"("Home")"}}},
        {"MiscItemTable", {{"Type", R"("Like")"}}},
        {"ResidenceLevelTable", {{"BuildingKey", R"("rHut")"}, {"Level", "1"}}},
        {"ShopLevelTable", {{"BuildingKey", R"("sBakery")"}, {"Level", "1"}}},
        {"SpecialBuildingLevelTable", {{"BuildingKey", R"("Home")"}, {"Level", "1"}}},
    };
    const auto columns = fittingColumns.find(type.Name);
    // The additional empty row checks that a table also loads when all columns are left out.
    if (columns == fittingColumns.end()) return "[" + row + ",{}]";
    for (const auto& [column, value] : columns->second) SetColumn(row, column, value);
    return "[" + row + "]";
}

}

class EveryTable : public TableTest {
protected:
    // The pointers lead to the registered types themselves, which lets the second test compare
    // them by address.
    static std::vector<const TableType*> Types() {
        std::vector<const TableType*> types;
        for (const auto collection : {TableTypeCollection::Items(), SettingsTypeCollection::Items()}) {
            for (const TableType& type : collection) types.push_back(&type);
        }
        return types;
    }
};

TEST_F(EveryTable, IsReadFromItsFileOnFirstUse) {
    std::vector<std::string> names;
    for (const TableType* type : Types()) {
        SCOPED_TRACE(type->Name);
        const FullRow row = MakeFullRow(*type);
        const std::string written = ReadAndWrite(*type, "[" + row.Text + ",{}]");
        // A column that is lost in reading or writing would be missing from the text.
        for (const std::string& value : row.Values) EXPECT_THAT(written, testing::HasSubstr(value));
        WriteFile(type->Metadata.JsonFilename + ".json", MakeRows(*type, row.Text));
        names.push_back(type->Name);
    }

    ListingLoader listingLoader(pathTranslator);
    Container container;
    TableInstaller::InstallBindings(container, listingLoader);
    // Installing the bindings must not load anything yet, and loading starts with the first
    // resolve.
    EXPECT_THAT(listingLoader.Loaded, testing::IsEmpty());
    EXPECT_NO_THROW(container.ResolveEverything());
    // The order is free but the number is not: a table loaded twice or not at all makes the lists
    // differ.
    EXPECT_THAT(listingLoader.Loaded, testing::UnorderedElementsAreArray(names));
}

TEST_F(EveryTable, HasANumberAndAFileOfItsOwn) {
    // These totals have to be changed along with the lists when a type is added or removed.
    EXPECT_EQ(141u, TableTypeCollection::Items().size());
    EXPECT_EQ(15u, SettingsTypeCollection::Items().size());
    std::set<std::string> files;
    for (const TableType* type : Types()) {
        // The insertion fails when another type already uses the same file.
        EXPECT_TRUE(files.insert(type->Metadata.JsonFilename).second) << type->Name;
        EXPECT_EQ(type, FindTableType(type->Key)) << type->Name;
    }
}

}
