/*
 * Installs the whole data layer over tables with next to no content, resolves everything and
 * expects no line in the log. The tables are small JSON files written into the fixture's folder
 * first, and two stubs supply the texts and the area checker.
 */
#include "Data/Installer/DataInstaller.h"

#include <gmock/gmock.h>

#include <fstream>

#include "Base/Time/Tests/Device.h"
#include "Data/Files/PathTranslator.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Blocks/BlockCustomColliderTable.h"
#include "Data/Tables/Blocks/BlockTemplateTable.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Core/Log.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

namespace {

// Finds no text for any key, so the test needs no text files.
struct NoTexts : ITextProvider {
    std::optional<std::string> TryGet(const TextKey&) const override { return {}; }
    void Clear() override {}
};
// Fills the one binding that the installer leaves to its caller. It reports no area for any site.
struct NoRestrictAreas : IRestrictAreaChecker {
    std::optional<RestrictAreaKey> TryGetRestrictArea(VillageSiteIndex) const override { return {}; }
    ResourcePropKey GetCorePropKey(RestrictAreaKey) const override { return {}; }
    VillageSiteIndex GetCorePropSiteIndex(RestrictAreaKey) const override { return {}; }
};

}

using DataInstallerTest = DeviceTest;

TEST_F(DataInstallerTest, LeavesNothingToBind) {
    const std::filesystem::path tables = folder / "Tables";
    std::filesystem::create_directories(tables);
    const auto write = [&](const std::string& name, const char* text) {
        std::ofstream(tables / (name + ".json")) << text;
    };
    for (const TableType& type : TableTypeCollection::Items()) write(type.Metadata.JsonFilename, "[]");
    // A settings file gets one empty object, where a table above gets an empty list.
    for (const TableType& type : SettingsTypeCollection::Items()) write(type.Metadata.JsonFilename, "[{}]");
    // These cannot be empty.
    for (const char* name : {"RoadTile_Data", "SiteTile_Data", "Village_VillagePrice"}) write(name, "[{},{}]");

    // Declared before the listener, which writes into it by reference and so has to go first.
    std::string log;
    const Log::Listener listener([&](const LogLine& line) { log += line.Text; });
    const PathTranslator files(folder);
    TableLoader loader(files);
    TextRepo texts(std::make_unique<NoTexts>());
    BlockTemplateTable blockTemplates;
    BlockCustomColliderTable blockColliders;
    NoRestrictAreas restrictAreas;

    // Declared after all that it refers to, so it is destroyed before them even when the test ends
    // early.
    Container container;
    // The preferences are bound for the player with this id, so it has to be there before anything
    // is resolved.
    container.BindValue(Mid("me")).WithId("PlayerMid");
    container.BindSingle<IRestrictAreaChecker>(restrictAreas);
    DataInstaller::InstallBindings(container, texts, loader, blockTemplates, blockColliders);
    container.ResolveEverything();
    EXPECT_EQ("", log);

    // The container goes first, so that its objects are done before the preferences of "me" are
    // deleted.
    container.Dispose();
    PreferenceCollection::TryDelete(Mid("me"));
}

}
