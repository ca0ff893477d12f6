/*
 * Tests the guides shown to players: touch guides that point at a target, bubbles with text,
 * messages, drag guides and guides of several pages. Most tests open a guide through its service,
 * let frames pass, tap or press the back key, and then compare the state of the task with two
 * texts: the journal, which tells of clicks and of guides that were done, and the leftovers.
 * Taking the journal empties it, so each check sees only what came since the last one. Counts of
 * frames matter, as some guides ignore taps that come too early or need time to fade.
 */
#include "Features/Dialogues/Guides/ContentsGuideOpener.h"
#include "Features/Dialogues/Guides/DragGuideManager.h"
#include "Features/Dialogues/Guides/GuideDialoguePlayer.h"
#include "Features/Dialogues/Guides/GuideDialogueUtils.h"
#include "Features/Dialogues/Guides/MessageGuideOpener.h"
#include "Features/Dialogues/Tests/GuidesTest.h"

namespace Nimb::Game {

class TouchGuides : public GuidesTest {
protected:
    Task<> Open(const std::string& key) {
        const Task<> guide = Get<ITouchGuideOpener>().OpenAsync(key);
        // Gives the guide time to appear; tests that care about the first frames call the opener
        // themselves.
        Frames(8);
        return guide;
    }
};

TEST_F(TouchGuides, EndWithATapOnTheirTarget) {
    Button& save = MakeButton("Save");
    const Task<> guide = Open("Button");
    // Beside the button, so neither this tap nor the back key may end the guide.
    SyntheticInput::Tap({10, 10});
    Frames(4);
    EXPECT_FALSE(guide.IsCompleted());
    PressBack();
    TapAtMiddle();
    EXPECT_EQ(" click:Save done:Button", TakeJournal());
    EXPECT_EQ(TaskStatus::Succeeded, guide.Status());
    EXPECT_EQ("", Leftovers());

    // This guide ends with the same tap, but the button below gets no click.
    Open("Look");
    TapAtMiddle();
    EXPECT_EQ(" done:Look", TakeJournal());

    const Task<> second = Open("Button");
    // A target that vanishes ends the guide as done, though nobody clicked it.
    save.Owner().SetActive(false);
    Frames(4);
    EXPECT_EQ(" done:Button", TakeJournal());
    EXPECT_EQ(TaskStatus::Succeeded, second.Status());
}

TEST_F(TouchGuides, CanBeLeftWhereTheyMay) {
    auto& popups = Get<Framework::PopupStack>();
    // The button moves into the popup, so that the popup does not stand in front of the target.
    MakeButton("Save").GetTransform().SetParent(&popups.Open(MakeTemplate("Profile"))->GetTransform());
    const Task<> first = Get<ITouchGuideOpener>().OpenAsync("Hint");
    // Four taps with only 4 frames before each do not count. After 8 quiet frames below, a single
    // one does.
    for (int i = 0; i < 4; ++i) {
        Frames(4);
        SyntheticInput::Tap({10, 10});
    }
    Frames(8);
    EXPECT_FALSE(first.IsCompleted()) << "Whoever taps on and on has not seen it yet.";
    SyntheticInput::Tap({10, 10});
    Frames(4);
    EXPECT_TRUE(first.IsCompleted());

    const Task<> second = Open("Hint");
    PressBack();
    EXPECT_TRUE(second.IsCompleted());
    EXPECT_EQ(1, popups.Count()) << "The key is for one thing only.";
    EXPECT_EQ(" done:Hint done:Hint", TakeJournal()) << "Nothing was tapped.";
    EXPECT_EQ("", Leftovers());
}

TEST_F(TouchGuides, WaitForTargetsThatAreStillToCome) {
    // Opened before its target exists: the guide must find the button once it is made.
    const Task<> guide = Open("Button");
    MakeButton("Save");
    Frames(4);
    TapAtMiddle();
    EXPECT_EQ(" click:Save done:Button", TakeJournal());
}

TEST_F(TouchGuides, GiveUpWhenTheirTargetNeverComes) {
    for (const char* key : {"Button", "Cell"}) {
        const Task<> guide = Open(key);
        // While it waits, something of the guide is there. Giving up has to remove it, and the
        // cancelled task leaves no "done" in the journal, unlike a guide that is skipped.
        EXPECT_NE("", Leftovers());
        Frames(100);
        EXPECT_EQ(TaskStatus::Cancelled, guide.Status()) << key;
    }
    EXPECT_EQ("", TakeJournal() + Leftovers());
}

TEST_F(TouchGuides, AreSkippedWithoutAnythingToPointAt) {
    // Nothing is tapped, yet they count as done, so whatever waits for them goes on. An unknown
    // key also succeeds, but is logged and not noted as done.
    for (const char* key : {"Maybe", "Shop", "Site"}) EXPECT_EQ(TaskStatus::Succeeded, Open(key).Status());
    EXPECT_EQ(" done:Maybe done:Shop done:Site", TakeJournal());
    EXPECT_EQ(TaskStatus::Succeeded, Open("Unknown").Status());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("Unknown"));
    EXPECT_EQ("", TakeJournal() + Leftovers());
}

TEST_F(TouchGuides, WaitForPopupsInFrontOfTheirTarget) {
    Button& save = MakeButton("Save");
    auto& popups = Get<Framework::PopupStack>();
    popups.Open(MakeTemplate("Profile"));
    // Asked for twice while the popup is in front. Both requests must share one guide, so that one
    // tap ends both tasks.
    const Task<> first = Open("Button"), second = Open("Button");
    EXPECT_EQ("", Leftovers());
    // With the target hidden before the popup closes, the guide has neither reason to show nor
    // reason to end. It comes up once the button is back.
    save.Owner().SetActive(false);
    PressBack();
    Frames(8);
    EXPECT_EQ(0, popups.Count());
    EXPECT_EQ("", Leftovers()) << "The player is elsewhere.";
    save.Owner().SetActive(true);
    Frames(8);
    EXPECT_FALSE(first.IsCompleted() || second.IsCompleted()) << "What follows would come too early.";
    TapAtMiddle();
    EXPECT_TRUE(first.IsCompleted() && second.IsCompleted());
    EXPECT_EQ(" click:Save done:Button", TakeJournal()) << "Not once for each time that it was asked for.";
    EXPECT_EQ("", Leftovers());

    SceneObject& asking = *popups.Open(MakeTemplate("Question"));
    // Here the target is part of the popup in front, so there is nothing to wait for.
    save.GetTransform().SetParent(&asking.GetTransform());
    Open("Button");
    TapAtMiddle();
    EXPECT_EQ(" click:Save done:Button", TakeJournal());
}

TEST_F(TouchGuides, AreForgottenWhenTheyComeTooLate) {
    Button& save = MakeButton("Save");
    auto& popups = Get<Framework::PopupStack>();
    popups.Open(MakeTemplate("Profile"));
    bool isNeeded = true;
    // The condition reads the local variable by reference, so the change below reaches a guide
    // that is already waiting.
    const Task<> guide = Get<ITouchGuideOpener>().OpenAsync("Button", [&] { return isNeeded; });
    const Task<> site = Open("Site"), way = Get<ITouchGuideOpener>().OpenIfAvailableAsync("Button", {});
    isNeeded = false;
    // The popup is still open here: the condition alone has to end the guide.
    Frames(2);
    EXPECT_EQ(TaskStatus::Succeeded, guide.Status()) << "The popup may stay for long.";
    game.Mode = GameModeKeys::SomeoneVillage;
    save.Owner().SetActive(false);
    PressBack();
    // Long enough for a guide to give up, going by the 100 frames in the test of targets that
    // never come. The one for the site has to outlast this, as the player is in another village.
    Frames(300);
    save.Owner().SetActive(true);
    Frames(8);
    EXPECT_FALSE(site.IsCompleted()) << "It waits for him at home.";
    EXPECT_EQ(TaskStatus::Succeeded, way.Status()) << "He went there by himself.";
    EXPECT_EQ("", TakeJournal() + Leftovers());
}

TEST_F(TouchGuides, KnowTheVillage) {
    const auto build = [&](const char* key, int chunk, int hour) {
        auto building = std::make_shared<Model::SegmentRecord>();
        building->Guid = SegmentGuid(Guid::New());
        building->BuildingKey = BuildingKey(key);
        building->Rect = {CChunk2(chunk, 0), UChunk2(2, 2)};
        // Zero hours means complete from now on; the others are still under construction.
        building->RawConstructionCompleteTime = UtcTime() + Seconds(hour * 3600);
        village.SegmentRecordSet.Add(building);
        return building;
    };
    village.SegmentRecordSet.Home = build("Home", 0, 0);
    build("sBakery", 2, 3);
    build("sFlorist", 4, 2);
    build("sBakery", 6, 1);
    village.SiteGroupUnlockRecord.Unlock(SiteGroupIndex(0));

    Open("Shop");
    // The point fits the middle of the florist: it begins at chunk 4 and is 2 wide, which gives
    // chunk (5, 1), and at 12 metres a chunk (60, 12). Neither bakery has its middle there.
    EXPECT_EQ(" look at " + coordTranslator.ToFloating(village.CellCoord(), CMeter2(60, 12)).ToString(), TakeJournal());
    // Leaving for another village ends the guide without a "done" and without remains.
    Get<GameEventBus>().OnGameModeChanged(GameModeKeys::SomeoneVillage);
    Frames(4);
    EXPECT_EQ("", TakeJournal() + Leftovers());

    Open("Site");
    EXPECT_EQ(" look at " + coordTranslator.ToFloating(village.CellCoord(), CMeter2(60, 12)).ToString(), TakeJournal());
}

TEST_F(TouchGuides, EndQuietlyWithTheirScene) {
    MakeButton("Save");
    // The guide is left open on purpose, so that the fixture is taken down while it still waits.
    EXPECT_FALSE(Open("Button").IsCompleted());
}

TEST(GuidePlacements, AreReadFromTexts) {
    using namespace GuideDialogueUtils;
    using enum GuideDialogueAlignmentType;
    EXPECT_EQ((Placement{Center, {0, 0}}), ParsePlacement("Center,0,0"));
    EXPECT_EQ((Placement{Left, {10, -20}, GuideDialogueThumbnailType::Cosmo}), ParsePlacement("Left,10,-20,Cosmo"));
    // "Oky" gives the same as no thumbnail at all, and what follows the fourth part is ignored.
    EXPECT_EQ((Placement{Top, {1, 2}}), ParsePlacement("Top,1,2,Oky,5"));
    // An unknown side has an error of its own, and case counts. Too few parts, a broken number or
    // an unknown thumbnail are errors of format.
    EXPECT_THROW(ParsePlacement("left,0,0"), ArgumentOutOfRangeException);
    for (const char* broken : {"Left,0", "Left,a,0", "Left,0,0,Nobody"}) {
        EXPECT_THROW(ParsePlacement(broken), FormatException) << broken;
    }
}

class GuideBubbles : public GuidesTest {
protected:
    int Open(const char* text, const char* placement, bool hideOnTap = false) {
        const int token = Get<GuideDialoguePlayer>().Open(TextKey(text), placement, hideOnTap);
        Frames(3);
        return token;
    }
    void Complete(int token) {
        Get<GuideDialoguePlayer>().Complete(token);
        Frames(8);
    }
};

TEST_F(GuideBubbles, CloseByTheirTokenOrByATap) {
    const int first = Open("Hello $(UserName)", "Center,0,0");
    EXPECT_TRUE(Find("Hello Mira"));
    // Without hideOnTap a tap changes nothing.
    TapAtMiddle();
    EXPECT_TRUE(Find("Hello Mira"));

    const int second = Open("Again", "Center,0,0");
    EXPECT_THAT(TakeLog(), testing::HasSubstr("이미 실행 중인"));
    // The second bubble took the place of the first with a logged error, so the old token must no
    // longer close anything.
    Complete(first);
    EXPECT_TRUE(Find("Again"));
    Complete(second);
    EXPECT_FALSE(Find("Again"));

    Open("Tap", "Center,0,0", true);
    const Task<> end = Get<GuideDialoguePlayer>().WaitForComplete();
    TapAtMiddle();
    // The tap only begins the end: the task waits until the bubble has faded.
    EXPECT_FALSE(end.IsCompleted());
    Frames(5);
    EXPECT_TRUE(end.IsCompleted());
}

TEST_F(GuideBubbles, StayWhenTheyAreOpenedAnewWhileTheyFade) {
    // Calls the player directly, as the helper would let the fade run out first. The 10 frames
    // after the second opening are more than a fade takes, so a late end of the first would show.
    Get<GuideDialoguePlayer>().Complete(Open("First", "Top,0,0"));
    Open("Second", "Top,0,0");
    Frames(10);
    EXPECT_TRUE(Find("Second"));
}

class OtherGuides : public GuidesTest {
protected:
    void Raise(PlayEventType event, const char* about = "") {
        Get<Framework::GlobalEventBus>().InvokePlayEvent(event, Framework::PlayEventArgs(about));
        Frames(2);
    }
};

TEST_F(OtherGuides, SaySomethingUntilTheNextTap) {
    MakeButton("Save");
    auto& guides = Get<MessageGuideOpener>();
    const Task<> closed = guides.OpenAsync("Closed");
    Frames(2);
    // Two frames after the opening is too early, so the text stays; the next tap closes it. The
    // button gets neither of them.
    TapAtMiddle();
    EXPECT_TRUE(Find("Wait"));
    TapAtMiddle();
    Frames(6);
    EXPECT_TRUE(closed.IsCompleted());
    EXPECT_EQ("", TakeJournal() + Leftovers());

    const Task<> open = guides.OpenAsync("Open");
    Frames(3);
    // This message lets the tap through: the same one ends it and clicks the button.
    TapAtMiddle();
    Frames(6);
    EXPECT_TRUE(open.IsCompleted());
    EXPECT_EQ(" click:Save", TakeJournal());
}

TEST_F(OtherGuides, ShowHowToDragUntilItIsDone) {
    MakeButton("Bar");
    MakeButton("Plot");
    const Task<> first = Get<DragGuideManager>().RunAsync("Drag");
    Frames(2);
    // A new run ends the one before it, even with the same key.
    const Task<> second = Get<DragGuideManager>().RunAsync("Drag");
    Frames(2);
    EXPECT_TRUE(first.IsCompleted());
    // Dragging alone is not what this guide waits for; only the road that is put down ends it.
    Raise(PlayEventType::DragBegin, "Block");
    Raise(PlayEventType::DragEnd, "Block");
    EXPECT_FALSE(second.IsCompleted());
    Raise(PlayEventType::PutRoad);
    EXPECT_TRUE(second.IsCompleted());
    Frames(60);
    EXPECT_EQ("", Leftovers());
}

class ContentsGuides : public GuidesTest {
protected:
    Task<> Open(bool canCloseOnAnyPage) {
        const Task<> guide = Get<ContentsGuideOpener>().OpenAsync(ContentsGuideKey("Blocks"), canCloseOnAnyPage);
        Frames(8);
        return guide;
    }
    static void Swipe(float way) {
        SyntheticInput::Press({640, 400});
        // Moves in four steps with a frame before each, so that it is seen as a drag: a way of
        // -200 passes 590, 540 and 490 on to 440.
        for (int step = 1; step <= 4; ++step) {
            Frames();
            SyntheticInput::MoveTo({640 + way * static_cast<float>(step) / 4, 400});
        }
        Frames();
        SyntheticInput::Release({640 + way, 400});
        Frames(10);
    }
};

TEST_F(ContentsGuides, AreReadPageByPage) {
    const Task<> guide = Open(false);
    EXPECT_TRUE(Find("Drag"));
    // The button that ends the guide is not there on the first page.
    EXPECT_FALSE(Find("GotIt"));
    // This guide may not be closed early, so the back key does nothing. The swipe to the right
    // after it finds no page before the first.
    PressBack();
    Swipe(200);
    EXPECT_TRUE(Find("Drag"));
    Swipe(-200);
    EXPECT_TRUE(Find("Turn"));
    Swipe(200);
    EXPECT_TRUE(Find("Drag"));
    Swipe(-200);
    Tap("GotIt");
    Frames(5);
    EXPECT_TRUE(guide.IsCompleted());
}

TEST_F(ContentsGuides, CloseByTheBackKeyWhereTheyMay) {
    const Task<> guide = Open(true);
    PressBack();
    Frames(5);
    EXPECT_TRUE(guide.IsCompleted());
    // A key without a guide and a guide without pages both end in the log, where the key is
    // written with its type.
    for (const char* key : {"Unknown", "Empty"}) {
        Get<ContentsGuideOpener>().OpenAsync(ContentsGuideKey(key), true);
        EXPECT_THAT(TakeLog(), testing::HasSubstr(std::string(key) + " (ContentsGuideKey)"));
    }
}

}
