/*
 * Checks that the stored art, tables, guides and screen layouts fit together. The fixture fills a
 * catalog of its own with icons and the art folder and gathers log lines in a string, which tests
 * expect to stay empty where loading must raise no complaint. Other tests collect names from
 * tables and guides and look them up in the catalog or in the text of the screens. The last two
 * work on the shared catalog instead, and the final one adds a locator that finds nothing but
 * remembers what it was asked for.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <set>

#include "Data/Tables/Guides/GuideTables.h"
#include "Data/Tables/Guides/TriggerDataTable.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/TableRules.h"
#include "Data/Tables/TableType.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/AssetFolder.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/DefaultScreens/ScreenCatalog.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Records/JsonReader.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"

namespace Nimb::Samples {

using namespace Engine;
namespace TV = Data::TV;

namespace {

// Icons with a known word need no drawing.
bool IsThere(AssetCatalog& catalog, const std::string& name) {
    // An icon name passes by its sign alone. One whose sign is no different from that of a
    // nameless icon must have a location in the catalog, like any other name.
    const bool isIcon = name.starts_with("Icon_") || name.starts_with("Glyph_");
    return (isIcon && FindIconSign(name) != FindIconSign("")) || !catalog.FindLocationsAsync(name).GetResult().empty();
}

}

class ArtFolderTest : public testing::Test {
protected:
    ArtFolderTest() {
        AddIcons(catalog);
        catalog.AddFolder(FindResource("Art"));
    }
    void TearDown() override { FrameLoop::Shutdown(); }

    // Declared before the listener that writes to it, so it is made earlier and destroyed later.
    // The catalog comes last, so whatever it logs while it is filled is heard too.
    std::string log;
    Log::Listener listener{[this](const LogLine& line) { log += line.Text + "\n"; }};
    AssetCatalog catalog;
};

// Among them are all materials, settings and parts that a file refers to.
TEST_F(ArtFolderTest, EveryAssetCanBeLoaded) {
    // Has to be taken before AddScreens, while the art folder, which the fixture added last, is
    // still at the back. The cast gives null for another kind of locator, and the next line stops
    // the test then.
    const auto* manifest = dynamic_cast<const AssetFolder*>(catalog.Locators().back().get());
    ASSERT_TRUE(manifest);
    EXPECT_THAT(manifest->Unknown(), testing::IsEmpty());
    // Catalogs of pins and effects refer to some.
    AddScreens(catalog);
    int count = 0;
    for (const auto& file : manifest->Files()) {
        // Found anew by its address, as others do.
        const AssetLocations known = manifest->Locate(file->Address, file->Kind->Types.front());
        // Stops the test at once, because front() of an empty list must not be called.
        ASSERT_FALSE(known.empty()) << file->Address;
        EXPECT_TRUE(catalog.Load(known.front(), *file->Kind->Types.front())) << file->Address;
        ++count;
    }
    // Without this bound, a folder that is empty or not found would pass, as the loop would have
    // nothing to check.
    EXPECT_GT(count, 300);
    EXPECT_EQ("", log);
}

TEST_F(ArtFolderTest, BuildingSitesOpenBeforeWhoeverWalksThrough) {
    for (const char* site : {"SimpleConstructionBox", "ConstructionBox"}) {
        const SceneObject& parts = *catalog.Load<SceneObject>(site);
        for (const MeshRenderer* part : parts.GetComponentsInChildren<MeshRenderer>(Inactive::Included)) {
            EXPECT_EQ("Nimb/NimbPaletteFade", part->SharedMaterial()->Shader->Name) << part->Owner().Name;
        }
    }
}

// An asset that is inside out vanishes from the side that one looks at.
TEST_F(ArtFolderTest, FacesLookTheWayThatTheirNormalsSay) {
    for (const auto& file : catalog.FindLocationsAsync("Mesh").GetResult()) {
        const Mesh& mesh = *catalog.Load<Mesh>(file->Address);
        const std::vector<std::uint32_t>& triangles = mesh.Triangles(0);
        for (std::size_t i = 0; i < triangles.size(); i += 3) {
            const Vector3 corner = mesh.Vertices()[triangles[i]];
            // The cross product of two edges points to the side given by the order of the corners.
            // For (0, 0, 0), (1, 0, 0) and (0, 1, 0) it is (0, 0, 1). With a stored normal of (0,
            // 0, 1) the product below is 1; with the last two corners swapped it is -1 and the
            // test fails.
            const Vector3 face =
                Cross(mesh.Vertices()[triangles[i + 1]] - corner, mesh.Vertices()[triangles[i + 2]] - corner);
            // The small allowance lets rounding errors and triangles without area through, whose
            // product is about 0. The message gives the number of the triangle, not of the index.
            ASSERT_GE(Dot(face, mesh.Normals()[triangles[i]]), -1e-4f) << file->Address << " " << i / 3;
        }
    }
    // Six sides of two triangles each make 12 triangles with 3 indices.
    EXPECT_EQ(12 * 3, catalog.Load<Mesh>("cube")->IndexCount(0));
}

// Lists the assets that a table names, in the columns whose notes say so.
class NamedAssets {
public:
    explicit NamedAssets(const Data::TableType& table) {
        std::ifstream stream(FindResource("SampleWorld/PatchData/Tables") / (table.Metadata.JsonFilename + ".json"));
        const std::string text{std::istreambuf_iterator<char>(stream), {}};
        // A table without a file leaves the text empty, as the stream does not open, and so names
        // no assets.
        if (text.empty()) return;
        JsonReader::Read(text, [&](JsonReader& reader) { Read(reader, *table.Metadata.JsonType, false); });
    }

    std::set<std::string> Names;

private:
    // One matching note is enough. The casts also accept rules derived from the listed ones, so a
    // new kind of asset rule needs a line here unless it extends one of them.
    static bool NamesAsset(const RecordField& field) {
        const auto rules = field.Notes.FindFamily<Data::TableFieldValidationAttribute>();
        return std::ranges::any_of(rules, [](const Data::TableFieldValidationAttribute* rule) {
            return dynamic_cast<const TV::CataloguedSprite*>(rule) || dynamic_cast<const TV::CataloguedType*>(rule) ||
                   dynamic_cast<const TV::CataloguedSpriteLocalizedImageUrls*>(rule) ||
                   dynamic_cast<const TV::CataloguedTemplate*>(rule) ||
                   dynamic_cast<const TV::BlockAssetBundle*>(rule) || dynamic_cast<const TV::PipoAnimationState*>(rule);
        });
    }

    // Walks through the JSON and its record type side by side. Once a field's note marks an asset,
    // the mark is handed down to all that lies within: a marked field that holds ["A", "B"] yields
    // both names. Each branch has to consume its value, by reading or skipping it, or the reader
    // would lose its place.
    void Read(JsonReader& reader, const ValueType& type, bool isAsset) {
        if (reader.Kind() == JsonKind::Array && type.Item) {
            reader.ReadArray([&](JsonReader& item) { Read(item, *type.Item, isAsset); });
        } else if (reader.Kind() == JsonKind::Object && type.Fields) {
            reader.ReadObject([&](std::string_view key, JsonReader& member) {
                const RecordField* field = type.Fields().Find(key);
                // Members that the record type does not know are passed over, not reported.
                if (!field) return member.Skip();
                Read(member, *field->Type, isAsset || NamesAsset(*field));
            });
        } else if (reader.Kind() == JsonKind::Text && isAsset) {
            Names.emplace(reader.ReadText());
        } else {
            reader.Skip();
        }
    }
};

TEST_F(ArtFolderTest, TablesNameOnlyWhatIsThere) {
    AddScreens(catalog);
    // Features that are still being made bring their pages and pictures themselves.
    const std::set<std::string> toCome{"AchievementGroupTable", "BadgeItemTable", "EventDataTable",
                                       "ProfileCardBackgroundItemTable"};
    std::set<std::string> missing;
    std::size_t count = 0;
    for (const auto tables : {Data::TableTypeCollection::Items(), Data::SettingsTypeCollection::Items()}) {
        for (const Data::TableType& table : tables) {
            if (toCome.contains(table.Name)) continue;
            // Names is a data member, so the loop keeps the whole temporary alive. A getter
            // returning a reference would not do so before C++23.
            for (const std::string& name : NamedAssets(table).Names) {
                ++count;
                // Empty names add to the count but are not looked up, as the field is then simply
                // left blank.
                if (!name.empty() && !IsThere(catalog, name)) missing.insert(table.Name + ": " + name);
            }
        }
    }
    EXPECT_GT(count, 150u);
    EXPECT_EQ(std::set<std::string>(), missing);
}

template <class Table>
std::shared_ptr<Table> SampleTable(const char* name) {
    std::ifstream stream(FindResource("SampleWorld/PatchData/Tables") / name);
    const std::string rows{std::istreambuf_iterator<char>(stream), {}};
    return Data::TableLoadUtils::ParseTable<Table>(rows);
}

// Guides would wait for a button that never comes.
TEST_F(ArtFolderTest, GuidesPointAtWhatScreensHave) {
    std::string screens;
    for (const auto& file : std::filesystem::directory_iterator(FindResource("Screens"))) {
        std::ifstream stream(file.path());
        screens.append(std::istreambuf_iterator<char>(stream), {});
    }
    std::set<std::string> names;
    const auto guides = SampleTable<Data::TouchGuideTable>("Trigger_TouchGuide.json");
    const auto triggers = SampleTable<Data::TriggerDataTable>("Trigger_Data.json");
    for (const auto& guide : *guides) {
        // Only targets given by object id can be looked up in the screens, so other kinds are left
        // out.
        if (guide.Target.Type == Data::TouchGuideTargetType::SceneObjectId) names.insert(guide.Target.Id);
    }
    for (const auto& row : *triggers) {
        if (row.TriggerCondition->Key == Base::PlayEventType::SceneObjectAppear) {
            names.insert(row.TriggerCondition->Value1);
        }
    }
    EXPECT_GT(names.size(), 10u);
    for (const std::string& name : names) {
        // Searches for the exact spelling, so the screen files must have no space after the colon.
        // The closing quotation mark keeps "Buy" from being found in "BuyAll".
        EXPECT_NE(std::string::npos, screens.find("\"Id\":\"" + name + "\"")) << name;
    }
}

// Fields and paths are words in their files, which nothing else reads before a player opens the screen.
TEST_F(ArtFolderTest, EveryLayoutFitsItsComponents) {
    // The shared catalog is filled here instead of the fixture's own, but the fixture's listener
    // still hears the log.
    AssetCatalog& art = AssetCatalog::Instance();
    AddProgramArt();
    AddScreens(art);
    AddIcons(art);
    std::string faults;
    int count = 0;
    for (const auto& file : std::filesystem::directory_iterator(FindResource("Screens"))) {
        const std::string address = file.path().stem();
        // Emptied for each screen, so that a complaint is listed under the address that caused it
        // and one bad layout does not hide the next.
        log.clear();
        if (!art.Load<SceneObject>(address)) log += "nothing was made";
        if (!log.empty()) faults += address + ": " + log + "\n";
        ++count;
    }
    EXPECT_GT(count, 200);
    EXPECT_EQ("", faults);
}

// Notes what the program asks for in vain.
class UnknownKeys : public IAssetLocator {
public:
    AssetLocations Locate(std::string_view key, const std::type_info* type) const override {
        // Only questions for a certain type are noted. The empty answer adds nothing to what other
        // locators find.
        if (type) _keys.emplace(key);
        return {};
    }
    // Some have come since they were asked for first.
    std::set<std::string> FindIn(AssetCatalog& catalog) const {
        std::set<std::string> unknown;
        std::ranges::copy_if(_keys, std::inserter(unknown, unknown.end()),
                             [&](const std::string& key) { return !IsThere(catalog, key); });
        return unknown;
    }

private:
    // Mutable because Locate is const and yet has to take notes. As a set it keeps one entry for a
    // key that is asked for many times.
    mutable std::set<std::string> _keys;
};

TEST(ArtFolderInUse, HasWhatVillagesAndScreensAskFor) {
    AssetCatalog& art = AssetCatalog::Instance();
    AddProgramArt();
    AssetCatalog::BuiltIn().AddFolder(FindResource("BuiltIn"));
    AddScreens(art);
    AddIcons(art);
    const auto unknown = std::make_shared<UnknownKeys>();
    art.AddLocator(unknown);
    for (const char* scene : {"village", "island", "hud", "screens"}) {
        Scenes::Load(scene);
        // 100 frames of 0.02 seconds give each scene two seconds of its own time, so that assets
        // asked for after the start are noted too.
        for (int i = 0; i < 100; ++i) FrameLoop::Run(0.02f);
    }
    // Called for the assets that the screens ask for as they open; the faults it returns are not
    // looked at. It works on "screens", the last scene loaded above.
    FindScreenFaults(Scenes::Active().GetContainer());
    // Nobody needs these: their owners do without.
    const std::set<std::string> optional{"BlockCustomColliderTable", "BuildingMaterialReplacementCatalog",
                                         "GainEffectSettings",       "PinVisibilityConfigTable",
                                         "PopupAssetCatalog",        "TopCurrencyList"};
    // A subset is enough: the test still passes when one of the optional assets is added or no
    // longer asked for.
    EXPECT_THAT(unknown->FindIn(art), testing::IsSubsetOf(optional));
    FrameLoop::Shutdown();
}

}
