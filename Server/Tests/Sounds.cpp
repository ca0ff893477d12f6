/*
 * Checks which interface sounds the game plays when something is tapped or opens. An Ear takes the
 * place of the sound device and writes the name of each sound that starts into one string, which
 * the fixture owns. The helpers empty that string, tap, let the game run on and compare all that
 * was written, so a missing sound, a second one and a wrong order all fail.
 */
#include "Engine/Sound/SoundDevice.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Game/Flows/LevelUps/UILevelUpPopupPresenter.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Openers/Flows.h"
#include "Game/Openers/Guides.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

namespace {

// Writes down what starts to sound, but for what stands in the world.
struct Ear : SoundDevice {
    explicit Ear(std::string& heard) : Heard(heard) {}
    struct Voice : SoundVoice {
        Voice(std::string& heard, std::string name) : Heard(heard), Name(std::move(name)) {}
        float Length() const override { return 1; }
        // Names are joined by single spaces in the order in which they start, which is how the
        // tests write what they expect.
        void PlayFrom(float) override { Heard += (Heard.empty() ? "" : " ") + Name; }
        void Stop() override {}
        void SetGain(float) override {}
        void SetPosition(Vector3) override {}
        std::string& Heard;
        const std::string Name;
    };
    std::unique_ptr<SoundVoice> MakeVoice(const SoundEvent& event, const std::string& file) override {
        // An event may have several files, and only that of its first layer gets a voice. So an
        // event is written down once, however many layers sound together.
        if (event.Is3D || file != event.Layers.front().File) return nullptr;
        // Keeps what follows the last slash: "a/b/level_up" becomes "level_up". Without a slash
        // rfind gives npos, and adding 1 makes that 0, so the whole path stays.
        return std::make_unique<Voice>(Heard, event.Path.substr(event.Path.rfind('/') + 1));
    }
    void PlaceListener(Vector3, Vector3, Vector3) override {}
    std::string& Heard;
};

}

class SoundsOfTheGame : public WholeGameTest {
protected:
    // The Ear holds a reference to _heard, so both must be the same string all through the test.
    // Emptying it is fine, since that leaves it in place.
    SoundsOfTheGame() { Sound::SetDevice(std::make_unique<Ear>(_heard)); }

    // And nothing more.
    void ExpectToHear(const std::string& sounds) {
        // Stops as soon as enough letters are there: for "button_tap_general open_popup_general"
        // that is 37. If they never come, the comparison below fails and shows what was heard.
        StepUntil([&] { return _heard.size() >= sounds.size(); });
        // Gives a sound too many the time to start, as the wait above ends before it could.
        Rest();
        // Takes the string and leaves it empty, so the next expectation begins with silence.
        EXPECT_EQ(sounds, std::exchange(_heard, {}));
    }
    void ExpectFromTapOn(const char* shown, const std::string& sounds) {
        ASSERT_TRUE(StepUntil([=] { return Fingers::Find(shown); })) << shown;
        // What is shown may still be opening. Its sounds have to be over before the string is
        // emptied, or they would count as the answer to the tap.
        Rest();
        _heard.clear();
        Fingers::Tap(shown);
        SCOPED_TRACE(shown);
        ExpectToHear(sounds);
    }
    // By the name under which guides find it.
    void ExpectFromButton(const char* name, const std::string& sounds) {
        const SceneObject* button = Services().Resolve<Framework::SceneObjectRegistry>().TryGet(name);
        _heard.clear();
        // Goes through what can be tapped now, and taps the choice whose button belongs to the
        // object found. If the object is missing or covered no choice matches, nothing is tapped,
        // and the expectation fails for want of a sound.
        for (const Choice& choice : FindChoices()) {
            if (&choice.Button->Owner() == button) SyntheticInput::Tap(choice.Place);
        }
        SCOPED_TRACE(name);
        ExpectToHear(sounds);
    }

    std::string _heard;
};

TEST_F(SoundsOfTheGame, AnswerEachTapOnce) {
    Scenes::Load("Splash");
    EXPECT_TRUE(StepUntil([this] { return _heard.ends_with("title"); })) << "The title has music of its own.";
    Login();
    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(),
                 [](Saves::Player& player) { player.mutable_veskpass()->set_veskpassexp(65); });
    // The points were written into the save, so the player enters once more to play with them.
    Login();
    const std::string tap = "button_tap_general", tapThatOpens = tap + " open_popup_general";
    ExpectFromButton("MenuButton", tapThatOpens);
    ExpectFromTapOn("Settings", tapThatOpens);
    ExpectFromTapOn("Language", tap);
    ExpectFromButton("CloseButton", tap);

    ExpectFromButton("ShopButton", tap);
    ExpectFromTapOn("Currency", tap);
    ExpectFromTapOn("20", tap);
    LeaveScreens();

    ExpectFromButton("MissionButton", tapThatOpens);
    ExpectFromTapOn("Tap to go on", tap);
    ExpectFromTapOn("Season", tap);
    // By the panel, which first looks at what there is to take.
    ExpectFromTapOn("Take", tapThatOpens);
    LeaveScreens();

    Services().Resolve<ITouchGuideOpener>().OpenAsync("MoreBuildings");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("All buildings are in here."); }));
    Rest();
    // The guide may make sounds while it opens, and only the tap counts here.
    _heard.clear();
    TapWhereAFingerPoints();
    ExpectToHear(tap);
}

TEST_F(SoundsOfTheGame, TellWhatOpens) {
    Login();
    Rest();
    _heard.clear();
    Services().Resolve<INotEnoughOpener>().AskAndGotoCrystalShop(Crystal(10));
    ExpectToHear("open_popup_general alert_negative_general");
    // Nothing is emptied after this, so leaving the screens has to be silent too, or its sounds
    // would stand before "level_up".
    LeaveScreens();

    // Celebrations have sounds of their own.
    PopupViews::ShowAsync<UILevelUpPopupPresenter>(
        Services().Resolve<Framework::PopupOpener>(), "UILevelUpPopup",
        [](UILevelUpPopupPresenter& popup) { popup.LoadContents(Base::Level(1), Base::Level(2), {}); });
    ExpectToHear("level_up");
    ExpectFromTapOn("Level up!", "button_tap_general");
    LeaveScreens();

    const auto shop = Services().Resolve<Model::VillageRecord>().SegmentRecordSet.Shops().front();
    Services().Resolve<IBuildCompleteFlow>().RunWithRewardAsync(shop, {}, {}, {}, 0.1f, {});
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Built!"); }));
    // The string was not emptied once the text showed, because the sound belongs to the opening
    // and may already be in it.
    ExpectToHear("construction_finished");
}

}
