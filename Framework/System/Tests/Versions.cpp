/*
 * Checks where version texts come from and how they are shown: the data version from a file in the
 * patch directory, the asset version from a path or a name, and build details from lines of text.
 * The fixture writes the version file itself and removes the whole directory afterwards, so no
 * test finds another's data.
 */
#include <fstream>

#include "Data/Files/BuildFiles.h"
#include "Data/Files/PatchDataPath.h"
#include "Engine/Interface/UIText.h"
#include "Framework/System/Tests/SystemTest.h"
#include "Framework/System/Versions/VersionStringBehaviour.h"
#include "Framework/System/Versions/VersionUtils.h"

namespace Nimb::Framework {

class Versions : public SystemTest {
protected:
    ~Versions() override { std::filesystem::remove_all(PatchDataPath::GetDirectory()); }
    static void WriteDataVersion(std::string_view text) {
        std::filesystem::create_directories(PatchDataPath::GetDirectory());
        std::ofstream(PatchDataPath::GetDirectory() / "version.txt") << text;
    }
    // Exactly 40 characters, the length that the loader accepts.
    const std::string commit = "0123456789012345678901234567890123456789";
};

TEST_F(Versions, StandOnTheTitleScreen) {
    struct Login : ILoginManager {
        std::string Mid() const override { return "player"; }
    } login;
    container.BindSingle<ILoginManager>(login);
    WriteDataVersion(commit);

    auto& text = SceneObject::Create<UIText>("text");
    objects["text"] = &text;
    // This object was not made in a scene and has no text assigned, so the call must do nothing
    // rather than fail.
    VersionStringBehaviour().SetDataVersion("before it is awake");
    auto& shown = Make<VersionStringBehaviour>(R"({"_text":"text"})");
    const std::string version = "Version: " + VersionUtils::GetOriginalAppVersion() + "\n";
    // Of the data version only the first eight characters are shown; below, "abcdefghijk" is cut
    // to "abcdefgh" in the same way.
    EXPECT_EQ(version + "Mid: player\nDataVersion: 01234567\n", text.Text);
    shown.SetUserMID("other");
    shown.SetDataVersion("abcdefghijk");
    EXPECT_EQ(version + "Mid: other\nDataVersion: abcdefgh\n", text.Text);
}

TEST_F(Versions, OfDamagedDataDeleteIt) {
    EXPECT_EQ(std::nullopt, VersionUtils::TryGetDataVersion());
    WriteDataVersion(commit);
    EXPECT_EQ(commit, VersionUtils::TryGetDataVersion());
    // The line break makes 41 characters, which counts as damage. The whole directory is deleted
    // then, not just the file.
    WriteDataVersion(commit + "\n");
    EXPECT_EQ(std::nullopt, VersionUtils::TryGetDataVersion());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("version.txt이 손상되었습니다. 삭제합니다: "));
    EXPECT_FALSE(std::filesystem::exists(PatchDataPath::GetDirectory()));
}

// The version is the last folder but one of the path. A path with fewer than three parts is not
// used; the name then gives what lies between its first hyphen and last underscore, so
// "build-1-2_3_4" yields "1-2_3".
TEST_F(Versions, OfAssetsAreReadFromTheirPlace) {
    using VersionUtils::TryGetAssetVersion;
    EXPECT_EQ("v7", TryGetAssetVersion("cdn/v7/Android", "x-v1_y"));
    EXPECT_EQ("e", TryGetAssetVersion("a/b/c/d/e/f", ""));
    EXPECT_EQ("1-2_3", TryGetAssetVersion("cdn/v7", "build-1-2_3_4"));
    EXPECT_EQ(std::nullopt, TryGetAssetVersion("cdn", "build"));

    const auto descriptions = VersionUtils::GetDescriptions(VersionUtils::EngineVersion::Included);
    EXPECT_EQ("N/A", descriptions.At("Data Version"));
    EXPECT_EQ("Engine Version", std::prev(descriptions.end())->first);
}

TEST_F(Versions, OfTheBuildStandBehindTheirNames) {
    const std::string info = "Machine\nBuildTime = 12:00 = noon\nCommit = abc";
    // The start of a name is enough to find its line, and the value runs from the first equals
    // sign to the end of the line, later ones included.
    EXPECT_EQ("12:00 = noon", DebugBuildInfoReader::GetValue(info, "Build"));
    EXPECT_EQ("abc", DebugBuildInfoReader::GetValue(info, "Commit"));
    EXPECT_EQ("", DebugBuildInfoReader::GetValue(info, "Machine"));
    EXPECT_EQ("", DebugBuildInfoReader::GetBuildCommit());
}

}
