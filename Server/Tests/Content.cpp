/*
 * Tests the sample world's data files, without a running game. The files are read into one tree,
 * which is also written to a temporary folder, because the client's tables load from disk. Some
 * tests load the tables through the client's own loader, others search the texts, maps and stories
 * directly. The rules of the columns are left to ContentChecker. Many checks end in a search for a
 * text key in both languages, so a new key needs an entry in English and in Korean.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>
#include <regex>

#include "Data/Files/PathTranslator.h"
#include "Data/Tables/Guides/ContentsUnlockFlagTable.h"
#include "Data/Tables/Interface/ManagedFeatureTable.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Data/Tables/Quests/QuestMemberTable.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Texts/TextRepo.h"
#include "Data/Texts/TimeSpanFormatter.h"
#include "Engine/Core/Guid.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Core/Text.h"
#include "Engine/Injection/Container.h"
#include "Engine/Records/Json.h"
#include "Engine/Stories/Story.h"
#include "Engine/Stories/StoryCompiler.h"
#include "Server/Content/Dictionary.h"
#include "Server/Tests/ContentChecker.h"

namespace Nimb::Server {

namespace {

// Tables name what the shop sells, though its catalogue comes with the login.
FileTree ReadAll(const std::filesystem::path& world) {
    // The tree is completed before the catalogue is added, and the tests and the checker see both
    // as one.
    return AddCatalogue(CompleteFiles(ReadTree(world / "PatchData")), world / "CashShop");
}

}

// The data files as a client has them after its download.
class Content : public testing::Test {
protected:
    // The files are declared before the folder and so are read before this body writes them. A new
    // identifier in the name gives each test its own folder, even when several run at once. Binary
    // mode keeps the line ends as they are.
    Content() : folder(std::filesystem::temp_directory_path() / Guid::New().ToString()) {
        for (const auto& [path, content] : files) {
            std::filesystem::create_directories((folder / path).parent_path());
            std::ofstream(folder / path, std::ios::binary) << content;
        }
    }
    ~Content() override { std::filesystem::remove_all(folder); }

    // The quotes on both sides belong to the search: without the closing one, a key would be found
    // in a longer key that begins with it.
    void ExpectText(const std::string& key) const {
        for (const char* language : {"en", "ko"}) {
            EXPECT_THAT(files.at(std::string("Texts/") + language + ".xml"),
                        testing::HasSubstr("name=\"" + key + "\""));
        }
    }

    const FileTree files = ReadAll(FindResource("SampleWorld"));
    const std::filesystem::path folder;
};

TEST_F(Content, IsReadByTheClientsOwnTables) {
    const Data::PathTranslator paths(folder);
    // Declared before the container, so the loader outlives the tables that are bound to it.
    Data::TableLoader loader(paths);
    Container container;
    Data::TableInstaller::InstallBindings(container, loader);
    // Resolving everything makes the container build each bound table now. A file that its table
    // cannot read throws here.
    EXPECT_NO_THROW(container.ResolveEverything());
}

// By a quest or by a level. One is there from the start.
TEST_F(Content, OpensEachFeatureOnce) {
    const Data::PathTranslator paths(folder);
    Data::TableLoader loader(paths);
    Container container;
    Data::TableInstaller::InstallBindings(container, loader);
    // Counts how often each feature is opened. The one named here begins with 1, because no quest
    // or level opens it.
    std::map<ManagedFeatureKey, int> openings{{ManagedFeatureKey("TutorialOff"), 1}};
    for (const auto& group : container.Resolve<Data::QuestGroupTable>()) {
        for (const auto& quest : container.Resolve<Data::QuestMemberTable>().GetMembers(group.Name)) {
            for (const ManagedFeatureKey& feature : quest.UnlockingManagedFeatureKeyList) ++openings[feature];
        }
    }
    for (const auto& contents : container.Resolve<Data::ContentsUnlockFlagTable>()) {
        if (contents.UnlockingManagedFeatureKey) ++openings[*contents.UnlockingManagedFeatureKey];
    }
    // Goes through the features, not through the counts, so a feature that nothing opens is found
    // too: the map gives 0 for it. One opened by both a quest and a level gives 2 and fails as
    // well.
    for (const auto& feature : container.Resolve<Data::ManagedFeatureTable>()) {
        EXPECT_EQ(1, openings[feature.Key]) << feature.Key.ToString();
    }
}

TEST_F(Content, ObeysTheRulesOfAllColumns) {
    ContentChecker checker(files, folder);
    // Has to run before the text keys are asked for, as the checker collects them while it goes
    // through the rows.
    EXPECT_EQ("", Join("\n", checker.FindFaults()));
    for (const std::string& key : checker.TextKeys()) ExpectText(key);
}

// A particle alone does not say what it belongs to.
TEST_F(Content, SaysEachWordBeforeItsKoreanParticle) {
    // Takes up to three characters before a particle such as "{0:kp:" and the digit in it. In
    // "{0}{0:kp:" those three are "{0}", which agrees with the digit. In "{1}{0:kp:" or with
    // nothing before it, the comparison fails and prints the line.
    const std::regex particle(R"((.{0,3})\{(\d):kp:)");
    for (const std::string& line : Split(files.at("Texts/ko.xml"), '\n')) {
        std::smatch found;
        if (std::regex_search(line, found, particle)) EXPECT_EQ("{" + found[2].str() + "}", found[1].str()) << line;
    }
}

// Their files are in English.
TEST_F(Content, HasAKoreanWordForEachInAGame) {
    const std::filesystem::path world = FindResource("SampleWorld");
    const Dictionary korean(world / "Languages", "ko");
    // Finds a name or a content that still begins with a Latin letter. An empty one does not
    // count, nor does one that begins in Korean.
    const std::regex english(R"!("(Name|Content)": *"[A-Za-z][^"]*")!");
    for (const auto& folder : {world / "PlayMaps", world / "PatchData" / "PlayMaps"}) {
        for (const auto& [path, text] : ReadTree(folder)) {
            if (!path.ends_with(".json")) continue;
            // Reads the map, translates the object and writes it back, so that the search sees the
            // result of the dictionary and not the English file.
            auto game = Json::Read<PlayMapPacked>(text);
            korean.Translate(game);
            const std::string translated = Json::Write(game);
            std::smatch found;
            EXPECT_FALSE(std::regex_search(translated, found, english)) << path << " " << found.str();
        }
    }
}

// A form that cannot be read would be logged with every frame.
TEST_F(Content, ShowsTimesAsClocksDo) {
    // Gives the formatter its texts straight from the file: what stands between the end of the
    // opening tag and the next "<". The key has to be there. It keeps a reference to the file,
    // which belongs to the fixture and lives longer.
    struct Texts : Data::ITextProvider {
        explicit Texts(const std::string& file) : file(file) {}
        std::optional<std::string> TryGet(const Data::TextKey& key) const override {
            const std::string name = "name=\"" + key.Text() + "\">";
            const std::size_t begin = file.find(name) + name.size();
            return file.substr(begin, file.find('<', begin) - begin);
        }
        void Clear() override {}
        const std::string& file;
    };
    using enum Data::TimeSpanFormatStyle;
    for (const char* language : {"Texts/en.xml", "Texts/ko.xml"}) {
        const Data::TextRepo texts(std::make_unique<Texts>(files.at(language)));
        const Data::TimeSpanFormatter times(texts);
        // 26 * 60 + 3 minutes are 26 hours and 3 minutes. The hours go on past 24 and do not turn
        // into a day.
        EXPECT_EQ("26:03:00", times.Format(std::chrono::minutes(26 * 60 + 3), PreferNumber));
        // 185 seconds are 3 minutes and 5 seconds, and no hours are written when there are none.
        EXPECT_EQ("03:05", times.Format(std::chrono::seconds(185), PreferNumber));
    }
}

TEST_F(Content, TellsItsStories) {
    // A key is "$dialogue" followed by one or more parts, each with a dot before it. The whole
    // match is the name to look for in the texts.
    const std::regex said(R"(\$dialogue(\.\w+)+)");
    for (const auto& [path, source] : files) {
        if (!path.ends_with(".ink")) continue;
        // The handler reports each fault with the path of its story, so one run shows the faults
        // of several files.
        EXPECT_TRUE(
            CompileStory(source, {.ErrorHandler = [&](const auto& fault, auto) { ADD_FAILURE() << path << fault; }}));
        for (std::sregex_iterator line(source.begin(), source.end(), said), end; line != end; ++line) {
            ExpectText(line->str());
        }
    }
}

}
