/*
 * Changes the player's name through the settings, as he would with his finger, and checks that a
 * confirmed name starts the game again. Choose goes from the settings through the input window to
 * the last question, which the test then answers. The first change is made without a name tag, the
 * second needs one from the shop. The helpers count open popups, so nothing else may be open when
 * they run.
 */
#include "Framework/Screens/Inputs/UIInputPopup.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Openers/Screens.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/RecordCollection.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

// A player who has a name already.
class TakingANewName : public WholeGameTest {
protected:
    static constexpr Base::FunctionalItemKey nameTag{1011};

    static const std::string& Name() { return Services().Resolve<Model::RecordCollection>().User.Name; }
    static int PopupCount() { return Services().Resolve<Framework::PopupStack>().Count(); }
    static void OpenSettings() {
        // An interruption that is still waiting could put its own popup over the settings and
        // upset the counts.
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<Nimb::Game::InterruptionManager>().AnyReserved(); }));
        Services().Resolve<Nimb::Game::ISettingsPopupOpener>().OpenAsync(Nimb::Game::SettingPopupTabType::Info);
    }
    static void Answer(const char* question, const char* button) {
        ASSERT_TRUE(StepUntil([question] { return Fingers::Find(question); })) << question;
        // Forty frames of 0.02 seconds, so 0.8 seconds. A question does not take a tap that comes
        // right after it opens, as the last test shows.
        for (int i = 0; i < 40; ++i) FrameLoop::Run(0.02f);
        Fingers::Tap(button);
    }
    static void Type(const char* name) {
        Answer("New name", "New name");
        // The settings and the input window above them.
        ASSERT_TRUE(StepUntil([] { return PopupCount() == 2; }));
        Scenes::FindObject("UIUserNickNameChangeInputPopup")
            ->GetComponent<Framework::UIInputPopup>()
            ->SetInputText(name);
    }
    static void Choose(const char* name) {
        Type(name);
        Answer("What is your name?", "Confirm");
        // Two taps ask one question.
        Fingers::Tap("Confirm");
    }
};

TEST_F(TakingANewName, StartsTheGameAgain) {
    ASSERT_TRUE(EnterVillage());
    const std::string former = Name();
    OpenSettings();
    Choose("Juniper");
    Answer("Is this your new name?", "Cancel");
    // Cancelling closes the question and the input window together, and only the settings stay.
    ASSERT_TRUE(StepUntil([] { return PopupCount() == 1; }));
    EXPECT_EQ(former, Name());

    Choose("Juniper");
    Answer("Is this your new name?", "Confirm");
    // Both waits are needed. The game is still in play just after the answer, so the second wait
    // alone would be met before the restart.
    ASSERT_TRUE(StepUntil([] { return !Nimb::Game::MainScene::IsInPlay(); }));
    ASSERT_TRUE(StepUntil([] { return Nimb::Game::MainScene::IsInPlay(); }));
    EXPECT_EQ("Juniper", Name());

    // The next one has its price.
    OpenSettings();
    Choose("Rowan");
    for (const char* button : {"To the shop", "Name tag", "30"}) Touch(button);
    // The tag has to be in the inventory before the name is chosen again, or the shop would be
    // offered once more.
    ASSERT_TRUE(StepUntil([] { return Services().Resolve<Model::FunctionalItemInventory>()[nameTag] == 1; }));
    LeaveScreens();
    OpenSettings();
    Choose("Rowan");
    Answer("Is this your new name?", "Confirm");
    ASSERT_TRUE(StepUntil([] { return !Nimb::Game::MainScene::IsInPlay(); }));
    ASSERT_TRUE(StepUntil([] { return Nimb::Game::MainScene::IsInPlay(); }));
    EXPECT_EQ("Rowan", Name());
}

// The question comes up with "Cancel" below the finger.
TEST_F(TakingANewName, IsNotCancelledByADoubleTap) {
    ASSERT_TRUE(EnterVillage());
    OpenSettings();
    Type("Juniper");
    Rest();
    // Lies 90 to the left of the middle of "Confirm": still on that button, and on "Cancel" once
    // the question is open.
    const Vector2 place = Fingers::PlaceOf(*Fingers::Find("Confirm")) - Vector2{90, 0};
    SyntheticInput::Tap(place);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Is this your new name?"); }));
    // Ten frames are 0.2 seconds, the pace of a double tap. That second tap must do nothing, while
    // the third, after a rest, cancels.
    for (int i = 0; i < 10; ++i) FrameLoop::Run(0.02f);
    SyntheticInput::Tap(place);
    Rest();
    EXPECT_TRUE(Fingers::Find("Is this your new name?"));
    SyntheticInput::Tap(place);
    EXPECT_TRUE(StepUntil([] { return PopupCount() == 1; }));
}

}
