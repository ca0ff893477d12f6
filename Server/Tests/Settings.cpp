/*
 * Changes settings in the running game and checks that they hold after it has started anew, or
 * that they stay as they were when the server refuses. Every step goes through the game's frames:
 * a test acts, lets frames run until the effect shows, and then reads the services or the screen.
 * The second fixture puts a script in the place of the system's page opener, catches the address
 * that a button opens and fetches that page from the test's own server.
 */
#include "Engine/Rendering/Quality.h"
#include "Features/Settings/Options/NotificationConsents.h"
#include "Features/Settings/Options/UISettingPopup.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Game/Accounts/SettingsWraps.h"
#include "Game/Openers/Screens.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

class Settings : public WholeGameTest {
protected:
    // Asked anew at each use, because the game starts again in the middle of a test and brings
    // other services.
    static Container& Services() { return Scenes::Active().GetContainer(); }
    static void Open(SettingPopupTabType tab) {
        Services().Resolve<ISettingsPopupOpener>().OpenAsync(tab);
        // Either title will do, as the tests open the popup in both languages. A failed ASSERT
        // leaves only this helper, not the test that called it.
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Settings") || Fingers::Find("설정"); }));
        // Thirty frames of 0.02 are 0.6 seconds of game time before anything is pressed.
        for (int i = 0; i < 30; ++i) FrameLoop::Run(0.02f);
    }
    static UISettingPopup& Popup() { return *Scenes::FindObject("UISettingPopup")->GetComponent<UISettingPopup>(); }
};

TEST_F(Settings, LastLongerThanTheGame) {
    ASSERT_TRUE(EnterVillage());
    auto& notifications = Services().Resolve<NotificationConsents>();
    // Set before the change is asked for, so that the request meets it.
    Post("/control/faults?path=/v3/setting&kind=refused&status=500");
    const Task<bool> refused = notifications.ChangeAsync(NotificationKind::All, false);
    ASSERT_TRUE(StepUntil([&] { return refused.IsCompleted(); }));
    EXPECT_FALSE(refused.GetResult());
    EXPECT_TRUE(notifications.Agrees(NotificationKind::Local)) << "The account service has not taken the change.";

    Open(SettingPopupTabType::Game);
    // Choice 0 mutes the music, and for power saving it switches the shadows off.
    Popup().HandleOnClickMusicSoundMute(0);
    Popup().HandleOnClickPowerSavingMode(0);
    EXPECT_EQ(ShadowQuality::Disabled, Quality().Shadows);

    Open(SettingPopupTabType::Language);
    Fingers::Tap("한국어");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Yes") != nullptr; }));
    for (int i = 0; i < 30; ++i) FrameLoop::Run(0.02f);
    Fingers::Tap("Yes");
    // The game starts anew by itself.
    ASSERT_TRUE(StepUntil([] { return !MainScene::IsInPlay(); }));
    // This wait means the new game only because the old one was seen out of play first. Alone it
    // would be true at once.
    ASSERT_TRUE(StepUntil([] { return MainScene::IsInPlay(); }));
    EXPECT_EQ(NimbLanguage::Ko, CorvishSettingsWrap::CurrentLanguage());
    EXPECT_TRUE(Services().Resolve<Framework::SoundPlayer>().GetBusMute("bus:/music"));
    // The effects bus shows that only the music was muted.
    EXPECT_FALSE(Services().Resolve<Framework::SoundPlayer>().GetBusMute("bus:/se"));
    EXPECT_EQ(ShadowQuality::Disabled, Quality().Shadows);
    Open(SettingPopupTabType::Game);
    EXPECT_TRUE(Fingers::Find("절전 모드"));
}

// Stands in for the player's browser.
class SettingsAndPages : public Settings {
protected:
    SettingsAndPages() {
        // The script writes its first argument into the opened file. The stream is closed at the
        // end of the statement, before the file is made executable.
        std::ofstream(folder / "xdg-open") << "#!/bin/sh\nprintf '%s\\n' \"$1\" > '" << opened.string() << "'\n";
        std::filesystem::permissions(folder / "xdg-open", std::filesystem::perms::owner_all);
        // The folder stands first, so its xdg-open is found before that of the system.
        setenv("PATH", (folder.string() + ":" + path).c_str(), 1);
    }
    // The environment belongs to the whole process, so later tests would otherwise inherit the
    // changed path.
    ~SettingsAndPages() override { setenv("PATH", path.c_str(), 1); }

    // Each button opens the page that it names.
    void ExpectPages(const std::vector<const char*>& buttons) {
        for (const char* button : buttons) {
            // Without this the wait below could read the address of the button before.
            std::filesystem::remove(opened);
            Touch(button);
            std::string address;
            // Reading fails while the file is absent or still empty, as the shell creates it
            // before the line is written.
            ASSERT_TRUE(StepUntil([&] { return !std::getline(std::ifstream(opened), address).fail(); })) << button;
            // The search begins behind the scheme, whose own slashes would match first. What is
            // left is the path alone, as Get adds host and port itself.
            const std::string page = Get(address.substr(address.find('/', std::string("http://").size())));
            EXPECT_THAT(page, testing::HasSubstr(std::string("<h1>") + button + "</h1>")) << address;
        }
    }

    const std::filesystem::path opened = folder / "opened";
    const std::string path = getenv("PATH");
};

TEST_F(SettingsAndPages, SpeakTheLanguageOfTheGame) {
    ASSERT_TRUE(EnterVillage());
    Open(SettingPopupTabType::Info);
    ExpectPages({"Help", "Terms of service", "Privacy", "For parents"});
    // English has four pages. The fifth appears only in the Korean list below.
    EXPECT_FALSE(Fingers::Find("Rules of the game"));
    CorvishSettingsWrap::SetCurrentLanguage(NimbLanguage::Ko);
    KillGame();
    Open(SettingPopupTabType::Info);
    ExpectPages({"고객 센터", "이용 약관", "개인정보 처리방침", "보호자 안내", "운영 정책"});
    // An unknown language falls back to the English page.
    EXPECT_THAT(Get("/policy/xx/privacy"), testing::HasSubstr("<h1>Privacy</h1>"));
}

}
