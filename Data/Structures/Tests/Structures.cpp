/*
 * Runs the loaders of structures, villages, macros, videos and stories against small files that
 * the tests write themselves. A typical test writes its data, loads it through the real class and
 * then checks both the result and the captured log. Some write a file again between two loads, to
 * tell a cached answer from a fresh one.
 */
#include <gtest/gtest.h>

#include <fstream>
#include <thread>

#include "Base/Time/Tests/Device.h"
#include "Data/Structures/BlueprintLoader.h"
#include "Data/Structures/MannequinTemplateRepo.h"
#include "Data/Structures/MediaFiles.h"
#include "Data/Structures/StoryLocator.h"
#include "Data/Structures/StructureRepo.h"
#include "Data/Structures/VillageFiles.h"
#include "Data/Tables/Buildings/BuildTutorialTable.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Core/Log.h"

namespace Nimb::Data {

class StructureFilesTest : public DeviceTest {
protected:
    static void Write(const std::filesystem::path& path, std::string_view text) {
        // Makes the parent folders first, as an ofstream does not create them. Writing to an
        // existing path replaces its text.
        std::filesystem::create_directories((folder / path).parent_path());
        std::ofstream(folder / path) << text;
    }
    // Empties the buffer while returning it, so a later check sees only what was logged since this
    // one.
    std::string TakeLog() { return std::exchange(lines, {}); }

    PathTranslator files{folder};
    std::string lines;
    // Declared after lines because its callback writes there. Members are destroyed in reverse
    // order, so the listener goes before the text it fills.
    Log::Listener listener{[this](const LogLine& line) { lines += line.Text + "\n"; }};
};

TEST_F(StructureFilesTest, BuildingsAreReadOnceAndMissingOnesShow) {
    Write("BuildingTemplate/House.json", R"({"Blocks": [{"Key": 7}, {"Key": 7}]})");
    StructureRepo structures(files);
    EXPECT_EQ(2, structures.LoadBuildingTemplate("House").Count());
    // The file now holds no blocks, so the count of 2 below can only come from the first load.
    Write("BuildingTemplate/House.json", R"({"Blocks": []})");
    EXPECT_EQ(2, structures.Load("Elsewhere", "House").Count());
    EXPECT_EQ("", TakeLog());

    EXPECT_EQ(StructureModel::Error, structures.LoadBuildingTemplate("Castle"));
    EXPECT_EQ("[StructureLoader] Structure 로드에 실패했습니다: BuildingTemplate/Castle\n", TakeLog());
    // The error model was stored by the first request, so this one does not reach the loader and
    // logs nothing.
    EXPECT_EQ(StructureModel::Error, structures.LoadBuildingTemplate("Castle"));
    EXPECT_EQ("", TakeLog());

    // A damaged file may be whole the next time.
    Write("BuildingTemplate/Barn.json", "{");
    // The failed load must leave no entry under this name, or the repaired file would not be read
    // below.
    EXPECT_ANY_THROW(structures.LoadBuildingTemplate("Barn"));
    Write("BuildingTemplate/Barn.json", R"({"Blocks": []})");
    EXPECT_TRUE(structures.LoadBuildingTemplate("Barn").IsEmpty());
}

TEST_F(StructureFilesTest, MannequinsKeepTheirOrder) {
    Write("BuildingMannequin/House.json", R"({"Blocks": [{"BlockKey": 3, "Pose": 2}, {"BlockKey": 1}]})");
    MannequinTemplateRepo mannequins(files);
    const auto& loaded = mannequins.LoadMannequinTemplate("House");
    // Stops the test here on a wrong size, since loaded[0] would be out of range for an empty
    // list.
    ASSERT_EQ(2u, loaded.size());
    EXPECT_EQ(2, loaded[0].Pose);
    EXPECT_TRUE(mannequins.LoadMannequinTemplate("Castle").empty());
    EXPECT_NE("", TakeLog());
}

TEST_F(StructureFilesTest, TutorialsTellWhichStepsPlayByThemselves) {
    Write("BuildingBlueprint/Bench.json", R"({"Steps": [{"BlockNodes": []}, {"BlockNodes": [], "AutoPlay": true}]})");
    // The step counts differ on purpose: Bench has three rows here for two steps in its file, and
    // Bank has one row for two.
    const auto table = TableLoadUtils::ParseTable<BuildTutorialTable>(R"([
        {"TutorialTemplate": "Bench", "Steps": [{"Automatic": true}, {}, {}]}, {"TutorialTemplate": "Bank", "Steps": [{}]}])");
    const BlueprintLoader blueprints(files, *table);
    const auto autoPlay = [](const BuildingBlueprint& blueprint) {
        std::string text;
        for (const auto& step : blueprint) text += step.AutoPlay ? "!" : ".";
        return text;
    };
    EXPECT_EQ(".!", autoPlay(blueprints.LoadPresetBlueprint("Bench")));
    // The file says ".!" and the table says "!..". The tutorial takes the first two flags of the
    // table, and the surplus third row is passed over without a log line.
    EXPECT_EQ("!.", autoPlay(blueprints.LoadTutorialBlueprint("Bench")));
    EXPECT_EQ("", TakeLog());

    // The table has fewer steps than this one.
    std::filesystem::copy_file(folder / "BuildingBlueprint/Bench.json", folder / "BuildingBlueprint/Bank.json");
    // With one row for two steps, the flags of the file remain as they were, and the mismatch is
    // logged.
    EXPECT_EQ(".!", autoPlay(blueprints.LoadTutorialBlueprint("Bank")));
    EXPECT_NE("", TakeLog());
    EXPECT_EQ("", autoPlay(blueprints.LoadTutorialBlueprint("Bridge")));
    EXPECT_TRUE(blueprints.CheckBuildingTutorialExists("Bench"));
    EXPECT_FALSE(blueprints.CheckBuildingTutorialExists("Bridge"));
}

TEST_F(StructureFilesTest, MissingVillagesAreErrors) {
    const VillageLayoutLoader loader(files);
    VillageLayoutRepo layouts(loader);
    EXPECT_THROW(layouts[VillageLayoutName("Nowhere")], FileNotFoundException);
    EXPECT_THROW(NPCVillageLoader(files).Load("Nowhere"), FileNotFoundException);
    Write("VillageLayout/Green.json", R"({"Sites": [], "SiteGroups": [], "AdjacentSiteIndexMap": [],
        "AdjacentSiteGroupIndexMap": [], "SiteGroupIncludeSiteIndexMap": [], "AdjacentSiteBySiteGroupIndexMap": []})");
    const VillageLayout& green = layouts[VillageLayoutName("Green")];
    // Compares addresses, not contents: the second lookup has to return the very same object.
    EXPECT_EQ(&green, &layouts[VillageLayoutName("Green")]);
}

TEST_F(StructureFilesTest, MacrosAndVideosHaveEndingsOfTheirOwn) {
    // One line ends in CRLF and the other in LF. Neither ending may remain, and the last one must
    // not add an empty line.
    Write("Macros/Walk.txt", "go\r\nstop\n");
    EXPECT_EQ((std::vector<std::string>{"go", "stop"}), MacroLoader(files).LoadAllLines("Walk.macro"));
    // No such video was written, so this checks only how the path is built.
    EXPECT_EQ((folder / "Opening.mp4").string(), VideoPathTranslator(files).GetVideoUrl("Opening"));
}

TEST_F(StructureFilesTest, StoriesComeCompiledOrAsSource) {
    Write("Stories/Greeting.ink", "INCLUDE Names.ink\nGood morning, {name}!\n");
    Write("Stories/Names.ink", "VAR name = \"Pipo\"\n");
    const StoryLocator stories(folder / "Stories");
    const auto greeting = stories.LoadWithStoryName("Greeting");
    EXPECT_EQ("Good morning, Pipo!\n", greeting->Continue());

    // The source is still in the folder, so the new text below shows that the compiled story is
    // preferred.
    Write("Stories/Greeting.json", StoryUtils::Compile("Good night!")->ToJson());
    const auto task = stories.LoadWithStoryNameAsync("Greeting");
    // Runs frames while the worker loads, with a short sleep to give it time. The limit of 1000
    // rounds keeps a stuck task from looping forever.
    for (int i = 0; i < 1000 && !task.IsCompleted(); ++i) {
        FrameLoop::Run(0.01f);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_EQ("Good night!\n", task.GetResult()->Continue());

    EXPECT_EQ("", TakeLog());
    EXPECT_EQ("ERROR\n", stories.LoadWithStoryName("Farewell")->Continue());
    EXPECT_EQ("[StoryLocator] 주어진 Story 가 존재하지 않습니다: Farewell\n", TakeLog());
}

}
