/*
 * Tests the pictures that dialogues lay over the screen, first through their managers and then
 * through whole stories. One fixture installs the pictures part alone and hands the popup layer to
 * the managers as parent. The other adds the same part to the fixture for talks and drives it with
 * script commands. Frames and taps move things on, and the tests then look at tasks, child counts
 * and leftovers.
 */
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/Interface/UIImage.h"
#include "Features/Dialogues/Pictures/UIOverlayLetterBox.h"
#include "Features/Dialogues/Player/DialoguePictures.h"
#include "Features/Dialogues/Tests/TalksTest.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

class DialogueImages : public Framework::ScreensTest {
protected:
    DialogueImages() {
        AddProgramArt();
        Framework::MainSceneParts::InstallPart("DialoguePictures", container);
    }
    static void TapScreen() {
        SyntheticInput::Tap({200, 300});
        Frames(3);
    }
    // Initialized before the constructor body, so the layer has to come from what the base class
    // set up.
    Transform& screen = Get<Framework::UILayerManager>()[Framework::UILayerType::Popup];
};

TEST_F(DialogueImages, HoldTheStoryUntilTheyAreTapped) {
    const Task<> box = Get<IImageBoxManager>().PromptAsync("Glyph_Block", screen);
    Frames(1);
    EXPECT_TRUE(Get<Framework::BackKeyIgnoreFlag>());
    // Further frames without a tap show that time alone does not close the box.
    Frames(6);
    EXPECT_FALSE(box.IsCompleted());
    TapScreen();
    EXPECT_TRUE(box.IsCompleted());
    EXPECT_EQ(0, screen.ChildCount());
}

TEST_F(DialogueImages, MayFillTheScreenUntilTheyAreClosed) {
    auto& images = Get<IFullImageManager>();
    for (const char* picture : {"Glyph_Block", "Glyph_Build"}) {
        const Task<> shown = images.ShowAsync(picture, screen);
        Frames(3);
        EXPECT_FALSE(shown.IsCompleted());
        TapScreen();
        EXPECT_TRUE(shown.IsCompleted());
        // The tap ends the wait but leaves the picture standing. The count is still 1 after the
        // second round, so a new picture does not pile up on the old one.
        EXPECT_EQ(1, screen.ChildCount());
    }
    // Close removes the picture that the taps left in place.
    images.Close();
    Frames(1);
    EXPECT_EQ(0, screen.ChildCount());
    EXPECT_FALSE(Get<Framework::BackKeyIgnoreFlag>());
}

TEST_F(DialogueImages, LeaveAWindowInTheLetterBox) {
    auto& box = SceneObject::Create<UIOverlayLetterBox>("Box", &screen);
    box.Rectangle().SetSize({100, 80});
    const auto area = [&](UIOverlayLetterBox::Edges size) {
        box.Size = size;
        VertexList vertices;
        box.Populate(vertices);
        float sum = 0;
        // Four vertices make one quad, and the first and third are opposite corners. A bar from
        // (0, 0) to (100, 20) therefore adds 100 * 20 = 2000.
        for (std::size_t i = 0; i < vertices.Vertices.size(); i += 4) {
            const Vector3 way = vertices.Vertices[i + 2].Position - vertices.Vertices[i].Position;
            sum += way.x * way.y;
        }
        return sum;
    };
    EXPECT_FLOAT_EQ(0, area({}));
    // The edges take 10 + 20 from the width of 100 and 5 + 15 from the height of 80. The window
    // left open is 70 by 60, so the bars cover 8000 - 4200 = 3800.
    EXPECT_FLOAT_EQ(8000 - 70 * 60, area({10, 20, 5, 15}));
    // An edge wider than the box is cut to it, so the covered area stops at 100 * 80.
    EXPECT_FLOAT_EQ(8000, area({200, 0, 0, 0}));
}

class PicturesOfStories : public TalksTest {
protected:
    PicturesOfStories() { Framework::MainSceneParts::InstallPart("DialoguePictures", container); }
    // An object that does not exist counts as not shown; one that is found must carry a UIImage.
    static bool IsShown(const char* image) {
        const SceneObject* found = Scenes::FindObject(image);
        return found && found->GetComponent<UIImage>()->IsEnabled();
    }
    static bool StepUntil(bool centerIsShown) {
        // Stops at the first frame that fits. The limit makes a story that never gets there fail
        // the test instead of hanging it.
        for (int patience = 40'000; IsShown("CenterImage") != centerIsShown && patience > 0; --patience) Frames(1);
        return IsShown("CenterImage") == centerIsShown;
    }
};

TEST_F(PicturesOfStories, ComeAndGoWhileTheStoryGoesOn) {
    // The clip "Nothing" cannot be played, which is only logged, and the story still reaches its
    // end.
    const Task<> story = Play(
        "@BackgroundImage Glyph_Block\n@ImageOn Glyph_Build\n@Delay -wait 1\n@ImageOff\n@Play Nothing\n"
        "@WaitEndPlay -wait\n@Delay -wait 1\n-> END\n");
    // The two waits must follow the order of the script: the centre image comes and then goes,
    // while the background stays through both.
    EXPECT_TRUE(StepUntil(true) && IsShown("BackgroundImage"));
    EXPECT_TRUE(StepUntil(false) && IsShown("BackgroundImage"));
    EXPECT_TRUE(TapUntilEnd(story));
    EXPECT_THAT(TakeLog(), testing::HasSubstr("영상 재생에 실패했습니다. 클립: Nothing"));
    EXPECT_EQ("", Leftovers());
}

TEST_F(PicturesOfStories, LetPeopleSpeakBeforeThem) {
    const std::string line = "@FeedSet TalkBox\n@SetSpeakerByAlias Narrator\nLook!\n@FullImageOff\nGone.\n";
    auto narrator = std::make_shared<Character>(Character{.Name = "Narrator"});
    // A tap on the picture comes first, or never.
    for (const char* picture : {"@FullImage -wait Glyph_Block\n", "@FullImage Glyph_Block\n"}) {
        const Task<> story =
            Get<DialoguePlayer>().PlayRawStringAsync(picture + line, {.Characters = {{"Narrator", narrator}}});
        EXPECT_TRUE(TapUntilEnd(story, 100)) << picture;
        EXPECT_EQ(nullptr, story.Error()) << picture;
        // Taking the log in each round keeps the lines of the first script from being blamed on
        // the second.
        EXPECT_EQ("", TakeLog() + Leftovers()) << picture;
    }
}

}
