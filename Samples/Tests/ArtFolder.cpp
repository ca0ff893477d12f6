#include <gtest/gtest.h>

#include <fstream>
#include <regex>
#include <set>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/AssetFolder.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Samples {

using namespace Engine;

class ArtFolderTest : public testing::Test {
protected:
    ArtFolderTest() {
        AddIcons(catalog);
        catalog.AddFolder(FindResource("Art"));
    }
    void TearDown() override { FrameLoop::Shutdown(); }

    std::string log;
    Log::Listener listener{[this](const LogLine& line) { log += line.Text + "\n"; }};
    AssetCatalog catalog;
};

// Among them are all materials, settings and parts that a file refers to.
TEST_F(ArtFolderTest, EveryAssetCanBeLoaded) {
    const auto* manifest = dynamic_cast<const AssetFolder*>(catalog.Locators().back().get());
    ASSERT_TRUE(manifest);
    int count = 0;
    for (const auto& file : manifest->Files()) {
        // Found anew by its address, as others do.
        const AssetLocations known = manifest->Locate(file->Address, file->Kind->Types.front());
        ASSERT_FALSE(known.empty()) << file->Address;
        EXPECT_TRUE(catalog.Load(known.front(), *file->Kind->Types.front())) << file->Address;
        ++count;
    }
    EXPECT_GT(count, 300);
    EXPECT_EQ("", log);
}

// An asset that is inside out vanishes from the side that one looks at.
TEST_F(ArtFolderTest, FacesLookTheWayThatTheirNormalsSay) {
    for (const auto& file : catalog.FindLocationsAsync("Mesh").GetResult()) {
        const Mesh& mesh = *catalog.Load<Mesh>(file->Address);
        const std::vector<std::uint32_t>& triangles = mesh.Triangles(0);
        for (std::size_t i = 0; i < triangles.size(); i += 3) {
            const Vector3 corner = mesh.Vertices()[triangles[i]];
            const Vector3 face =
                Cross(mesh.Vertices()[triangles[i + 1]] - corner, mesh.Vertices()[triangles[i + 2]] - corner);
            ASSERT_GE(Dot(face, mesh.Normals()[triangles[i]]), -1e-4f) << file->Address << " " << i / 3;
        }
    }
    EXPECT_EQ(12 * 3, catalog.Load<Mesh>("cube")->IndexCount(0));
}

TEST_F(ArtFolderTest, TablesNameOnlyWhatIsThere) {
    const std::regex name(
        R"re("((Icon_(Currency|Misc|Item|Costume|Building|Attraction)|Pipo)_\w+)"|"ArtAsset": "(\w+)")re");
    std::set<std::string> missing;
    for (const auto& table : std::filesystem::directory_iterator(FindResource("SampleWorld/PatchData/Tables"))) {
        std::ifstream stream(table.path());
        const std::string text{std::istreambuf_iterator<char>(stream), {}};
        for (std::sregex_iterator i(text.begin(), text.end(), name), end; i != end; ++i) {
            const std::string address = (*i)[1].matched ? (*i)[1] : (*i)[4];
            if (catalog.FindLocationsAsync(address).GetResult().empty()) missing.insert(address);
        }
    }
    EXPECT_EQ(std::set<std::string>(), missing);
}

}
