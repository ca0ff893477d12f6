/*
 * Tests how dialogue scripts turn into commands, feeds and spoken text, without showing a screen.
 * Command lines go through the parser, and the resulting lists are compared as a whole. Spoken
 * lines go through a processor that draws on a fake getter, a table with one text and a tiny
 * compiled story. The remaining tests bind a context to a running story and check what a player
 * may enter.
 */
#include <gmock/gmock.h>

#include "Data/Texts/Tests/TextsOfTest.h"
#include "Engine/Core/Tests/HeardLog.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Stories/Story.h"
#include "Engine/Stories/StoryCompiler.h"
#include "Features/Dialogues/Script/Command.h"
#include "Features/Dialogues/Script/DialogueContext.h"
#include "Features/Dialogues/Script/DialogueUtils.h"
#include "Features/Dialogues/Script/InkGetterService.h"
#include "Features/Dialogues/Script/SimpleInputValidator.h"
#include "Features/Dialogues/Script/TextProcessor.h"

namespace Nimb::Game {

using Parsed = std::vector<ParsedCommand>;

TEST(Commands, AreReadFromTheirLines) {
    using enum DialogueFuncType;
    // The flag is true when -wait comes right behind the command name, and for
    // WaitForAllFuncComplete even without it. Anywhere else, or in capitals, it stays an ordinary
    // argument. Command names ignore case, so charon gives CharOn. Empty pieces between semicolons
    // are dropped, but a doubled blank yields an empty argument.
    const struct {
        const char* Line;
        Parsed Expected;
    } cases[] = {
        {"@Delay 2", {{{Delay, {"2"}}, false}}},
        {"@Delay -wait 2", {{{Delay, {"2"}}, true}}},
        {"@WaitForAllFuncComplete", {{{WaitForAllFuncComplete, {}}, true}}},
        {"@charon Left 7 Idle;; ;@Delay -wait 0.5;",
         {{{CharOn, {"Left", "7", "Idle"}}, false}, {{Delay, {"0.5"}}, true}}},
        {"@CharOff Left -wait", {{{CharOff, {"Left", "-wait"}}, false}}},
        {"@CharOff -WAIT Left", {{{CharOff, {"-WAIT", "Left"}}, false}}},
        {"@Delay  2", {{{Delay, {"", "2"}}, false}}},
    };
    for (const auto& [line, expected] : cases) EXPECT_EQ(expected, CommandParser::ParseMulti(line)) << line;
}

TEST(Commands, GoOnBehindOneThatNobodyKnows) {
    HeardLog log;
    // The unknown command leaves a log line and no entry, so the list holds just the one behind
    // it.
    const Parsed expected{{{DialogueFuncType::Delay, {"1"}}, true}};
    EXPECT_EQ(expected, CommandParser::ParseMulti("@Foo 1;@Delay -wait 1"));
    EXPECT_THAT(log.Text(), testing::HasSubstr("존재하지 않는 커맨드입니다: Foo"));
}

TEST(Commands, KnowTheFeedsOfOldScripts) {
    EXPECT_EQ(TextFeedType::TalkBox, TextFeedUtils::Parse("Normal"));
    EXPECT_EQ(TextFeedType::Subtitle, TextFeedUtils::Parse("LetterBox"));
    // Feed names are matched with their case, unlike command names.
    EXPECT_THROW(TextFeedUtils::Parse("talkbox"), ArgumentOutOfRangeException);
}

struct GetterOfTest : IInkGetterService {
    std::string GetUserName() const override { return Name; }
    std::string GetOwnedPipoName(int index) const override { return "Pipo " + std::to_string(index); }
    std::int64_t GetPlayConditionCount(const std::string& type, const std::string& param1, const std::string&,
                                       const std::string&, const std::string&) const override {
        // Gives 3 only if the first two arguments arrive unchanged and in order, so the number in
        // the finished sentence proves how they were passed.
        return type == "ShopCount" && param1 == ">=" ? 3 : 0;
    }
    int GetPipoControlTourPerkPipoStatus() const override { return 0; }
    bool GetDayNight() const override { return true; }

    std::string Name = "Mira";
};

struct Lines : testing::Test {
    std::string Process(const std::string& text, const std::vector<std::string>& explicitTexts = {}) {
        return TextProcessor(getter, repo).ProcessText(text, *story, explicitTexts);
    }

    GetterOfTest getter;
    // Must be declared before repo, which is built from it.
    Data::Texts texts{{"$dialogue.Hello", "Hello $(UserName)!<br>$(UserName)?"}};
    TextRepo repo{std::make_unique<Data::TextsOfTest>(texts)};
    std::unique_ptr<Story> story = CompileStory("=== function Word()\nrolls\n");
};

TEST_F(Lines, SayWhatTheirSignsStandFor) {
    // The key is looked up first; then the name is filled in and <br> becomes a line break.
    EXPECT_EQ("Hello Mira!\nMira?", Process("$dialogue.Hello"));
    EXPECT_EQ("b", Process("$explicit.1", {"a", "b"}));
    // Without explicit texts the sign stays as written instead of failing.
    EXPECT_EQ("$explicit.1", Process("$explicit.1"));
    // Getter calls and functions of the story share the same braces, and blanks inside them do no
    // harm.
    EXPECT_EQ("Mira has 3 shops and rolls.",
              Process("{GetUserName()} has {GetPlayConditionCount(ShopCount,>=,1,,)} shops and { Word() }."));
}

TEST_F(Lines, TakeWhatPlayersWriteAsItIs) {
    // Inserted text is not processed again. A second pass would show here, because {GetDayNight()}
    // throws when it is a line of its own.
    getter.Name = "{GetDayNight()}";
    EXPECT_EQ("Hello {GetDayNight()}!\n{GetDayNight()}?", Process("$dialogue.Hello"));
    EXPECT_EQ("{Word()}", Process("$explicit.0", {"{Word()}"}));
}

TEST_F(Lines, RefuseWhatTheyCannotSay) {
    // A list of one text has only the index 0, since counting starts there.
    EXPECT_THROW(Process("$explicit.2", {"a"}), IndexOutOfRangeException);
    EXPECT_THROW(Process("$explicit.x", {"a"}), FormatException);
    // The getter has this method, but its answer is a bool and is refused as spoken text.
    EXPECT_THROW(Process("{GetDayNight()}"), InvalidOperationException);
    // The call needs five arguments and gets two.
    EXPECT_THROW(Process("{GetPlayConditionCount(ShopCount,1)}"), IndexOutOfRangeException);
}

TEST(DialogueContexts, TalkWithTheirStories) {
    const auto story = CompileStory(
        "EXTERNAL GetTargetBuildingKey()\nEXTERNAL ExportToken(value)\n{GetTargetBuildingKey()}\n~ ExportToken(7)\n");
    DialogueContext context;
    // The story calls these functions while it runs, so they must be bound before the first
    // Continue.
    context.SetTargetBuildingKey(BuildingKey("sBakery_1")).BindExternalFunctions(*story);
    int heard = 0;
    // Adds instead of storing, so a token exported twice would give 14.
    const Subscription hears = context.OnExportToken.Subscribe([&](int value) { heard += value; });
    EXPECT_EQ("sBakery_1\n", story->Continue());
    while (story->CanContinue()) story->Continue();
    EXPECT_EQ(7, heard);

    HeardLog log;
    EXPECT_EQ("INVALID_BUILDING_KEY", DialogueContext().GetTargetBuildingKey());
}

TEST(EnteredTexts, MayBeAnythingButNothing) {
    const auto none = SimpleInputValidator::Instance.CheckValidAsync("");
    const auto blank = SimpleInputValidator::Instance.CheckValidAsync(" ");
    // The check is asynchronous, so the frame loop gets a turn before the results are read.
    FrameLoop::Run(0.02f);
    EXPECT_EQ(std::pair(false, std::optional(TextKey("$client.Dialogue.ErrorEnterInput"))), none.GetResult());
    // A single blank passes; only the empty text is turned down, with a key for the message.
    EXPECT_EQ(std::pair(true, std::optional<TextKey>()), blank.GetResult());
}

}
