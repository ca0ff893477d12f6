/*
 * Runs preferences, device facts, file writing, paths and the clipboard against a temporary folder
 * named after the process. That folder becomes the persistent data before the first test, so that
 * the store of preferences, made once in a process, loads from there. The store then outlives the
 * single tests: values set in one are still present in the next, and a fresh start needs another
 * process.
 */
#include <SDL.h>
#include <gtest/gtest.h>
#include <pwd.h>
#include <unistd.h>

#include <fstream>

#include "Engine/Core/Errors.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/FileWriting.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Platform/PlayerPreferences.h"

namespace Nimb::Engine {

class PlatformTest : public testing::Test {
protected:
    static void SetUpTestSuite() {
        folder = std::filesystem::temp_directory_path() / ("lumaret-" + std::to_string(getpid()));
        std::filesystem::create_directories(folder);
        Paths::SetPersistentData(folder);
    }
    static void TearDownTestSuite() { std::filesystem::remove_all(folder); }
    static std::string Read(const std::filesystem::path& file) {
        std::ifstream stream(file, std::ios::binary);
        // A missing file gives an empty text, by which the first test sees that nothing has been
        // written yet.
        return {std::istreambuf_iterator<char>(stream), {}};
    }
    static inline std::filesystem::path folder;
};

TEST_F(PlatformTest, PreferencesAreWrittenWithTheFrame) {
    PlayerPreferences::SetInt("_qualityLevel", 2);
    PlayerPreferences::SetFloat("volume", 1);
    PlayerPreferences::SetString("name", "밀라 \"M\"");
    // The setters have changed only the memory. The file comes with the late step of the frame run
    // below.
    EXPECT_EQ("", Read(folder / "Preferences.json"));
    FrameLoop::Run(0);
    EXPECT_EQ("{\n  \"_qualityLevel\": 2,\n  \"volume\": 1.0,\n  \"name\": \"밀라 \\\"M\\\"\"\n}",
              Read(folder / "Preferences.json"));
    EXPECT_EQ(2, PlayerPreferences::GetInt("_qualityLevel"));
    // The key holds a text, so asking for a number gives the default and converts nothing.
    EXPECT_EQ(7, PlayerPreferences::GetInt("name", 7));
    PlayerPreferences::DeleteKey("name");
    EXPECT_FALSE(PlayerPreferences::HasKey("name"));
    FrameLoop::Shutdown();
}

TEST_F(PlatformTest, PreferencesSurviveWhatCannotBeWritten) {
    PlayerPreferences::SetString("name", "M\xFFn");
    // The byte FF never occurs in UTF-8. It is replaced when the value is set, before any save.
    EXPECT_EQ("M\uFFFDn", PlayerPreferences::GetString("name"));
    // Nothing can take the place of a folder.
    const auto file = folder / "Preferences.json";
    std::filesystem::remove(file);
    std::filesystem::create_directories(file / "inner");
    PlayerPreferences::SetInt("coins", 5);
    PlayerPreferences::SetInt("M\xFFn", 6);
    // This one fails without throwing, and both changes stay marked.
    PlayerPreferences::Save();
    std::filesystem::remove_all(file);
    // A direct call does not wait for the next try of the frame hook, so it writes as soon as the
    // way is free.
    PlayerPreferences::Save();
    EXPECT_NE(std::string::npos, Read(file).find("\"coins\": 5"));
    EXPECT_NE(std::string::npos, Read(file).find("\"M\uFFFDn\": 6"));
}

// They are read once in a program, so this one starts another.
TEST_F(PlatformTest, DamagedPreferencesBeginAnew) {
    // In this style the child runs the program from its start and is not just a copy of this
    // process, so its store has not been loaded when the damage is written.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto startWithDamage = [] {
        // The stream closes with this statement, so the damage is on the disk before the store
        // looks.
        std::ofstream(folder / "Preferences.json") << "{\"coins\": 5, \"na";
        // Nor can the damaged file be kept.
        std::filesystem::create_directories(folder / "Preferences.json.damaged/inner");
        // The inner call is the first use of the store in the child. It loads, finds the damage
        // and gives 3, not the 5 that stands in the broken text.
        PlayerPreferences::SetInt("lives", PlayerPreferences::GetInt("coins", 3));
        PlayerPreferences::Save();
        const bool isSound = Read(folder / "Preferences.json") == "{\n  \"lives\": 3\n}";
        // The child has a process number and thus a folder of its own, and _exit skips the
        // teardown that would remove it.
        std::filesystem::remove_all(folder);
        _exit(isSound ? 0 : 1);
    };
    // The words are looked for in what the child wrote to stderr, so the logged message is tested
    // too.
    EXPECT_EXIT(startWithDamage(), testing::ExitedWithCode(0), "are damaged and begin anew");
}

TEST_F(PlatformTest, TheScriptOfChineseIsTold) {
    // Copied, because setenv may invalidate what getenv pointed to.
    const std::string before = getenv("LC_ALL") ? getenv("LC_ALL") : "";
    for (const auto& [locale, language] :
         {std::pair("zh_CN.UTF-8", "ChineseSimplified"), std::pair("zh_TW.UTF-8", "ChineseTraditional"),
          std::pair("ko_KR", "Korean")}) {
        setenv("LC_ALL", locale, 1);
        EXPECT_EQ(language, Device::SystemLanguage());
    }
    before.empty() ? unsetenv("LC_ALL") : setenv("LC_ALL", before.c_str(), 1);
}

TEST_F(PlatformTest, FilesAreReplacedAsAWhole) {
    ReplaceFile(folder / "save", "old");
    ReplaceFile(folder / "save", "new");
    EXPECT_EQ("new", Read(folder / "save"));
    // ReplaceFile makes no folders, so it already fails to open its temporary file.
    EXPECT_THROW(ReplaceFile(folder / "missing" / "save", "x"), IoException);
}

TEST_F(PlatformTest, OnlyAddressesAndOwnFilesAreOpened) {
    EXPECT_FALSE(OpenUrl("file:///etc/passwd"));
    EXPECT_FALSE(OpenUrl("--help"));
    EXPECT_FALSE(OpenFile("/etc/passwd"));
    // The ending is allowed, but the resolved path lies beside the folder. The next file lies
    // within it, but its ending is not on the list.
    EXPECT_FALSE(OpenFile(folder / "../picture.png"));
    EXPECT_FALSE(OpenFile(folder / "program.desktop"));
}

TEST_F(PlatformTest, PicturesLieWhereTheDesktopSays) {
    const std::string home = getenv("HOME") ? getenv("HOME") : "";
    setenv("HOME", folder.c_str(), 1);
    unsetenv("XDG_PICTURES_DIR");
    // With neither the variable nor the desktop's file, the default below the new home is left.
    EXPECT_EQ(folder / "Pictures", Paths::Pictures());
    std::filesystem::create_directories(folder / ".config");
    std::ofstream(folder / ".config/user-dirs.dirs") << "# Folders\nXDG_PICTURES_DIR=\"$HOME/Bilder\"\n";
    EXPECT_EQ(folder / "Bilder", Paths::Pictures());
    // The variable wins over the file, and its folder need not exist.
    setenv("XDG_PICTURES_DIR", "/films", 1);
    EXPECT_EQ("/films", Paths::Pictures());
    setenv("HOME", home.c_str(), 1);
    unsetenv("XDG_PICTURES_DIR");
}

TEST_F(PlatformTest, HomesAreFoundWithoutTheirVariable) {
    const std::string home = getenv("HOME") ? getenv("HOME") : "";
    // The expected path is taken with HOME set to the entry in the user database. The calls below
    // must reach the same path through that database alone.
    setenv("HOME", getpwuid(getuid())->pw_dir, 1);
    const std::filesystem::path pictures = Paths::Pictures();
    unsetenv("HOME");
    EXPECT_EQ(pictures, Paths::Pictures());
    setenv("HOME", "", 1);
    EXPECT_EQ(pictures, Paths::Pictures());
    setenv("HOME", home.c_str(), 1);
}

TEST_F(PlatformTest, OnlyTheBeginningOfAWholeBookIsPasted) {
    // The dummy driver lets SDL start its video part, to which the clipboard belongs, without a
    // display.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    Clipboard::SetText("밀라");
    EXPECT_EQ("밀라", Clipboard::GetText());
    Clipboard::SetText(std::string(1'000'000, 'w'));
    // Cut at longestPaste, which is 2000.
    EXPECT_EQ(std::string(2000, 'w'), Clipboard::GetText());
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

}
