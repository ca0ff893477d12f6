/*
 * Plays dialogues from script texts and story files and checks what the player sees and what
 * remains afterwards. A typical test starts a talk as a task, moves it on with frames and taps,
 * and looks for words or objects on the screen. Events of the dialogues collect in a journal,
 * complaints in a log that is taken out for comparison. Loops that wait for the screen count down
 * their patience, so a step that never comes fails the test instead of hanging it.
 */
#include <filesystem>

#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/TextTyper.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/Templates.h"
#include "Features/Dialogues/Characters/CharacterFactory.h"
#include "Features/Dialogues/Stage/StageDirector.h"
#include "Features/Dialogues/Tests/TalksTest.h"

namespace Nimb::Game {

// Has two spoken lines behind its setup and ends with a line break, so tests can append further
// commands directly.
constexpr const char* greeting = R"(@FeedSet TalkBox
@CharOn Left Cosmo SayHiL01
@Tween charleft_slide
@SetSpeakerByAlias Cosmo
Hello, $(UserName)!
How are you?
)";

TEST_F(TalksTest, GoOnWithTheSecondTap) {
    const Task<> talk = Play(greeting);
    // The box does not exist in the first frames, and a missing one counts as not typing.
    const auto isTyping = [] {
        const SceneObject* box = Scenes::FindObject("TalkBox");
        return box && box->GetComponentInChildren<TextTyper>()->IsTyping();
    };
    for (int patience = 40'000; !isTyping() && patience > 0; --patience) Frames(1);
    EXPECT_TRUE(Find("Name"));
    // The speaker is already named, but his line has only begun and is not yet complete.
    EXPECT_FALSE(Find("Hello, Mira!"));
    for (int i = 0; i < 2; ++i) {
        SyntheticInput::Tap({200, 300});
        Frames(2);
    }
    EXPECT_TRUE(Find("Hello, Mira!")) << "Two taps in haste only complete it.";
    // After this pause a tap counts as a wish to go on and brings up the next line.
    Frames(2);
    SyntheticInput::Tap({200, 300});
    // Long enough for the second line to be typed out, so a single tap then ends the talk rather
    // than completing the line.
    Frames(30);
    EXPECT_TRUE(Find("How are you?"));
    SyntheticInput::Tap({200, 300});
    Frames(20);
    EXPECT_TRUE(talk.IsCompleted());
    // The angle brackets enclose a dialogue, plus and minus mark the start and end of a story.
    // RawStringStory is the name that a story given as plain text goes by.
    EXPECT_EQ("<+RawStringStory-RawStringStory>", journal);
    EXPECT_EQ("", Leftovers());
}

TEST_F(TalksTest, ComeToTheirEndWhateverTheSampleWorldTells) {
    const std::filesystem::path stories = FindResource("SampleWorld") / "PatchData/InkDialogueLocalized";
    const auto resident = Get<ICharacterFactory>().OwnedPipo(PerkKey(1));
    for (const auto& file : std::filesystem::recursive_directory_iterator(stories)) {
        if (file.path().extension() != ".ink") continue;
        // The name is the path below the stories folder without its extension: A/B.ink becomes
        // A/B.
        const std::string name = std::filesystem::relative(file.path(), stories).replace_extension().string();
        // Its last event belongs to tours.
        if (name.ends_with("TourPipo")) continue;
        const Task<> talk = Get<DialoguePlayer>().PlayAsync(name, resident);
        // Taps in short rounds, because a question needs an answer by name and plain taps do not
        // give one.
        for (int patience = 2000; !TapUntilEnd(talk, 30) && patience > 0; --patience) {
            if (Find("Yes")) Tap("Yes");
        }
        EXPECT_TRUE(talk.IsCompleted()) << name;
        EXPECT_EQ(nullptr, talk.Error()) << name;
        // Taking the log after each file ties a complaint to the story that caused it.
        EXPECT_EQ("", TakeLog()) << name;
        EXPECT_EQ("", Leftovers()) << name;
    }
}

TEST_F(TalksTest, ShowPeopleThroughEffects) {
    // Three commands are refused and only logged: a second effect on someone who already has one,
    // a second ShaderOff and an effect that nobody knows. The delays hold each state long enough
    // for the loops below to see it.
    const Task<> talk = Play(
        "@CharOn Left Cosmo SayHiL01\n@ShaderOn Cosmo Silhouette\n@ShaderOn Cosmo Hologram\n@Delay -wait 1\n"
        "@ShaderOff Cosmo\n@ShaderOff Cosmo\n@Delay -wait 1\n@ShaderOn Cosmo Unknown\n");
    const auto effects = [] {
        const SceneObject* root = Scenes::FindObject("Effects");
        return root ? root->GetTransform().ChildCount() : 0;
    };
    // While an effect shows him, his plain picture is switched off.
    const auto isSeenAsHeIs = [] {
        return Scenes::FindObject("Left")->GetComponentInChildren<RawImage>()->IsEnabled();
    };
    for (int patience = 40'000; effects() == 0 && patience > 0; --patience) Frames(1);
    // Still one, because the Hologram was not added to the Silhouette.
    EXPECT_EQ(1, effects());
    EXPECT_FALSE(isSeenAsHeIs());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("이미 이펙트가 적용되어 있습니다"));
    for (int patience = 40'000; effects() > 0 && patience > 0; --patience) Frames(1);
    EXPECT_TRUE(isSeenAsHeIs());
    EXPECT_TRUE(TapUntilEnd(talk));
    EXPECT_THAT(TakeLog(), testing::AllOf(testing::HasSubstr("적용되어 있는 이펙트가 없습니다"),
                                          testing::HasSubstr("이펙트 Unknown")));
    EXPECT_EQ("", Leftovers());
}

TEST_F(TalksTest, ShowWhoStandsInTheWorldBesideHisPicture) {
    Transform& body = SceneObject::Create("Body").GetTransform();
    const auto resident = Get<ICharacterFactory>().OwnedPipo(PerkKey(1));
    resident->Body = body;
    // The picture goes to the side away from the body: at -2 it stands on the right, at 2 on the
    // left. The middle, 0, is treated like 2.
    for (const auto& [x, place] : {std::pair{-2.0f, "Right"}, {0.0f, "Left"}, {2.0f, "Left"}}) {
        body.SetPosition({x, 0, 10});
        const Task<> talk = Get<DialoguePlayer>().PlayAsync("GraceHello", resident);
        const auto hasPicture = [place = place] {
            const SceneObject* side = Scenes::FindObject(place);
            return side && side->GetComponentInChildren<RawImage>();
        };
        for (int patience = 40'000; !hasPicture() && patience > 0; --patience) Frames(1);
        EXPECT_TRUE(hasPicture()) << x;
        // A pivot beyond the half means that the name is set on the right.
        const auto nameSide = [] { return Scenes::FindObject("Name")->GetRectTransform().Pivot().x > 0.5f; };
        // The name may come later than the picture, so it gets a wait of its own.
        for (int patience = 100; !Find("Name") && patience > 0; --patience) Frames(1);
        EXPECT_EQ(std::string(place) == "Right", nameSide()) << "His name stands below him.";
        EXPECT_TRUE(TapUntilEnd(talk));
    }
}

TEST_F(TalksTest, LetPlayersChoose) {
    // Each branch leaves its own trace in the journal. The second raises FakeItemGain and goes on
    // to another story, so the final text proves which answer was taken.
    const Task<> talk = Play(std::string(greeting) +
                             "* [Fine]\n    @PlayEvent BlueprintBuildHelp\n"
                             "* [Not so well, $(UserName)]\n    @EndAndPlay FakeItemGain QuestWelcome3\n- -> END\n");
    for (int patience = 40'000; !Find("Fine") && patience > 0; --patience) {
        SyntheticInput::Tap({200, 300});
        Frames(3);
    }
    EXPECT_TRUE(Find("How are you?")) << "A question stays while it is answered.";
    // Names are filled into answers too, so the button reads "Mira" and not the sign from the
    // script.
    Tap("Not so well, Mira");
    EXPECT_FALSE(Find("Fine"));
    ASSERT_TRUE(TapUntilEnd(talk));
    // The events of a story, and the story behind it, belong to the same dialogue.
    EXPECT_EQ("<+RawStringStory FakeItemGain-RawStringStory+QuestWelcome3-QuestWelcome3>", journal);
}

TEST_F(TalksTest, GoOnByThemselvesAsSubtitles) {
    const Task<> talk = Play("@FeedSet Subtitle\nLong ago\n@Delay -wait 1\n@SubtitleOff\n@FeedSet None\n");
    // No tap is sent in this test; the story comes to its end within 28 frames by itself.
    Frames(8);
    EXPECT_TRUE(Find("Long ago"));
    Frames(20);
    EXPECT_TRUE(talk.IsCompleted());
}

TEST_F(TalksTest, ComeBackToTheBoxBehindAShortSubtitle) {
    const Task<> talk = Play(std::string(greeting) + "@FeedSet Subtitle\nAh\n@FeedSet TalkBox\nWelcome!\n");
    for (int patience = 40'000; !Find("Welcome!") && patience > 0; --patience) {
        SyntheticInput::Tap({200, 300});
        Frames(3);
    }
    // Gives the box time to fade in fully before its alpha is compared with 1.
    Frames(10);
    EXPECT_TRUE(Find("Name"));
    EXPECT_FLOAT_EQ(1, Scenes::FindObject("TalkBox")->GetComponent<CanvasGroup>()->Alpha);
    EXPECT_TRUE(TapUntilEnd(talk));
}

TEST_F(TalksTest, WaitForEachOther) {
    // Both start in the same frame, and the second has to wait until the first is over. The
    // journal then shows two closed dialogues, one behind the other and not nested.
    const Task<> first = Play(greeting), second = Play(greeting);
    ASSERT_TRUE(TapUntilEnd(first));
    EXPECT_FALSE(second.IsCompleted());
    ASSERT_TRUE(TapUntilEnd(second));
    EXPECT_EQ("<+RawStringStory-RawStringStory><+RawStringStory-RawStringStory>", journal);
}

TEST_F(TalksTest, LeaveNothingBehindWhenTheyAreCutOff) {
    // "soon" is no number, so the delay fails after night, a person and the box are already in
    // place. The last line must never be reached.
    const Task<> failing = Play(std::string("@SetDayNight Night\n") + greeting + "@Delay -wait soon\nNever said\n");
    ASSERT_TRUE(TapUntilEnd(failing));
    EXPECT_NE(nullptr, failing.Error());
    Frames(4);
    EXPECT_EQ("", Leftovers());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("soon"));

    // This time the talk is ended from outside, by closing the popups in the middle of it. The
    // task must still complete.
    const Task<> closed = Play(greeting);
    Frames(10);
    Get<Framework::PopupStack>().CloseAll();
    Frames(4);
    EXPECT_TRUE(closed.IsCompleted());
    EXPECT_EQ("", Leftovers());
}

// The light of a scene ends before its screens.
TEST_F(TalksTest, EndAlsoWhenTheSunHasGone) {
    // The light lives in a child container so that it can end while the director still exists.
    // Night is set first, so the director goes away from a changed light.
    Container scene(&container);
    scene.BindSingle(std::make_shared<DayNightTimeProvider>(time));
    auto& director = InstantiateComponent2<StageDirector>(scene, SceneObject::Create("Stage"));
    director.SetDayNight(StageDayNight::Night);
    scene.Dispose();
    // Destroys at once instead of at the end of the frame, so anything it logs is there for the
    // check.
    DestroyImmediate(&director.Owner());
    EXPECT_EQ("", TakeLog());
}

TEST_F(TalksTest, GoOnWithoutWhatFailsBesideThem) {
    auto rocket = std::make_shared<Character>(Character{.Name = "Rocket"});
    rocket->Body = SceneObject::Create("Rocket").GetTransform();
    // The box is still on its way when subtitles are asked for, and rockets do not wave.
    const Task<> talk = Get<DialoguePlayer>().PlayRawStringAsync(
        "@FeedSet TalkBox\n@SubtitleOff\n@CharOn Left Cosmo SayHiL01\n@SetSpeakerByAlias Cosmo\n"
        "@CharPlayAnimation Rocket Wave\nHello!\n@EndAndPlay FakeItemGain\n",
        {.Characters = {{"Rocket", rocket}}});
    ASSERT_TRUE(TapUntilEnd(talk));
    // Failures beside the talk must not become the error of its task. That they did happen is seen
    // from the log below.
    EXPECT_EQ(nullptr, talk.Error());
    EXPECT_EQ("<+RawStringStory FakeItemGain-RawStringStory>", journal);
    EXPECT_NE("", TakeLog());
}

TEST_F(TalksTest, StayOpenForTheBackKey) {
    const Task<> talk = Play(greeting);
    Frames(12);
    // The back key only brings up a notice; the talk stays open and can still be tapped to its
    // end.
    PressBack();
    EXPECT_TRUE(Find("TryAfterDialogueEndAlert"));
    EXPECT_FALSE(talk.IsCompleted());
    EXPECT_TRUE(TapUntilEnd(talk));
}

TEST_F(TalksTest, SaySoWhenAStoryIsBroken) {
    // The open brace keeps the story from being compiled, so a popup tells the player instead.
    // Once its button is pressed the task is complete.
    const Task<> talk = Play("{ broken");
    Frames(3);
    EXPECT_TRUE(Find("대화정보를 불러오지 못했어요!"));
    Tap("닫기");
    EXPECT_TRUE(talk.IsCompleted());
    EXPECT_EQ("", Leftovers());
    // Drops what the broken story logged; the wording is not compared here.
    TakeLog();
}

// Players go on without them.
TEST_F(TalksTest, ShowNothingOfStoriesThatAreMissing) {
    const auto popups = [this] { return Get<Framework::PopupStack>().Count(); };
    // Completes without a single frame and leaves no popup, unlike a story that is broken.
    EXPECT_TRUE(Get<DialoguePlayer>().PlayAsync("Lost", DialoguePlayer::DefaultTheme, {"Somewhere"}).IsCompleted());
    EXPECT_EQ(0, popups());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("Lost"));
    const Task<> chain = Play("@EndAndPlay FakeItemGain Lost\n");
    EXPECT_TRUE(TapUntilEnd(chain));
    // A missing story is still noted with a start and an end. Reached from another story, it stays
    // within the brackets of that dialogue.
    EXPECT_EQ("<+Lost-Lost><+RawStringStory FakeItemGain-RawStringStory+Lost-Lost>", journal);
    Frames(4);
    EXPECT_EQ("", Leftovers());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("Lost"));
}

}
