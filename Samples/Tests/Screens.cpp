/*
 * Opens the screens of the sample scenes and operates them by tapping the texts they show. The
 * fixture loads the sound banks before the scene and shuts down in reverse, so that sound is still
 * there while the frame loop ends. Each tap is followed by some frames, so that the next look at
 * the screen finds its result.
 */
#include <gmock/gmock.h>

#include "Engine/DefaultScreens/ScreenCatalog.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Interface/Tests/Fingers.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Sound/Sound.h"

namespace Nimb::Samples {

using namespace Engine;

class ScreensTest : public testing::Test {
protected:
    ScreensTest() {
        Sound::LoadProgramBanks();
        Scenes::Load("screens");
        Frame();
    }
    ~ScreensTest() override {
        FrameLoop::Shutdown();
        Sound::Shutdown();
    }

    static void Frame() {
        // Work that waits for the next frame several times needs more than one to be done.
        for (int i = 0; i < 4; ++i) FrameLoop::Run(0.02f);
    }
    static UIText* Find(const std::string& shown) { return Fingers::Find(shown); }
    static void Tap(const std::string& shown) {
        Fingers::Tap(shown);
        Frame();
    }
};

// Those of the game itself need services that these scenes lack.
TEST_F(ScreensTest, AllOfThemOpen) {
    const std::vector<std::string> own{"UIDialoguePanel", "UIGalleryPanel",     "UIHouseNamePopup",
                                       "UIMovingPopup",   "UIOptionsPopup",     "UIResidentsPanel",
                                       "UIStallPanel",    "UITimeMachinePopup", "UIWardrobePanel"};
    EXPECT_THAT(FindScreenFaults(Scenes::Active().GetContainer(), own), testing::IsEmpty());
}

TEST_F(ScreensTest, FingersOperateThem) {
    Tap("Gardener");
    EXPECT_TRUE(Find("Talks to every tree in the park. Some say that they answer."));
    Tap("Help moving");
    EXPECT_TRUE(Find("Move to Harbour Street?"));
    Tap("Later");
    EXPECT_FALSE(Find("Move to Harbour Street?"));

    Tap("Options");
    // Missing before the tap on "Game" and there after it, so it is the tab that brings this row.
    EXPECT_FALSE(Find("Camera rotation"));
    Tap("Game");
    EXPECT_TRUE(Find("Camera rotation"));
    EXPECT_FALSE(Find("Music volume"));
    // The multiplication sign closes the options, and the angle mark below leads back from the
    // residents.
    Tap("\u00D7");
    EXPECT_FALSE(Find("Settings"));
    Tap("\u2039");
    EXPECT_FALSE(Find("Residents"));
}

TEST_F(ScreensTest, AStoryIsReadToItsEndWithChoices) {
    Scenes::Load("dialogue");
    Frame();
    // Choices are tapped by their full text, so a change to the story's wording has to be made
    // here too.
    for (const char* step : {"Next", "What smells so good?", "Next", "A dozen! The harbour crew is hungry."}) {
        Tap(step);
    }
    EXPECT_TRUE(Find("Twelve warm rolls, and one for the way."));
    Tap("Next");
    Tap("Next");
    EXPECT_TRUE(Find("See you tomorrow!"));
}

}
