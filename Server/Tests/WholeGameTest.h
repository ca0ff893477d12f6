#pragma once

#include <unistd.h>

#include <ctime>
#include <fstream>
#include <thread>

#include "Base/Scenes/EngineApp.h"
#include "CorvishSDK/Account/Login/GuestLoginKeyChain.h"
#include "CorvishSDK/Core/LocalizationManager.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/State.h"
#include "Data/Files/PatchDataPath.h"
#include "Data/Preferences/AccountPreferences.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Input/Raycaster.h"
#include "Engine/Interface/Tests/Fingers.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Platform/PlayerPreferences.h"
#include "Engine/Sound/Sound.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/Gates/LoadingIndicator.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Main/MainScene.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Model/Records/RecordCollection.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Tests/Records.h"
#include "Server/Tests/ServerTest.h"

namespace Nimb::Server {

// The whole game without its window, against a real server, by the buttons that players press.
class WholeGameTest : public ServerTest {
protected:
    WholeGameTest() {
        // Other tests leave the accounts of their servers.
        PlayerPreferences::DeleteAll();
        std::filesystem::remove_all(device);
        std::filesystem::create_directories(device);
        Paths::SetPersistentData(device);
        const std::string address = "http://127.0.0.1:" + std::to_string(server->HttpPort());
        std::ofstream(Paths::PersistentData() / "Provisioning.json")
            << R"({"logging": ")" << address << R"(", "ingame": ")" << address << R"(/ingame", "reception": ")"
            << address << R"(", "store": ")" << address << R"("})";
        AddProgramArt();
        Sound::LoadProgramBanks();
    }
    ~WholeGameTest() override {
        FrameLoop::Shutdown();
        Sound::Shutdown();
        PlayerPreferences::DeleteAll();
        // The next one begins as a new process would.
        CorvishSDK::LoginData::SetLoggedOut();
        CorvishSDK::GuestLoginKeyChain::Clear();
        ForgetProcess();
        // What is still to be written would bring the folder back at the program's end.
        PlayerPreferences::Save();
        std::filesystem::remove_all(device);
    }

    // Whatever was played, the player has in the end what the server has saved.
    void TearDown() override { ExpectPurseToBeSaved(); }
    void ExpectPurseToBeSaved() const {
        if (!Nimb::Game::MainScene::IsInPlay()) return;
        const auto& records = Scenes::Active().GetContainer().Resolve<Model::RecordCollection>();
        const auto save = [&] {
            const auto player = PlayerStore(folder / "players.db", {}).Find(records.User.Mid.ToString());
            return player ? DescribeBelongings(*player) : std::string();
        };
        // Some answers may still be on their way. Another call may reach the server right after they have agreed.
        if (StepUntil([&] { return save() == DescribeBelongings(records); })) return;
        EXPECT_EQ(save(), DescribeBelongings(records));
    }

    // The game ends here and now. The next one begins as a new process would, with what the device has kept.
    static void EndProgram() {
        FrameLoop::Shutdown();
        ForgetProcess();
    }
    static void KillGame() {
        EndProgram();
        ASSERT_TRUE(EnterVillage());
    }
    // In seconds, of this thread alone: on a busy machine the game needs longer.
    static double TimeSpent() {
        timespec spent{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &spent);
        return static_cast<double>(spent.tv_sec) + static_cast<double>(spent.tv_nsec) * 1e-9;
    }
    template <class Condition>
    static bool StepUntil(Condition condition) {
        constexpr double limit = 60;
        const double start = TimeSpent();
        while (!condition()) {
            if (TimeSpent() - start > limit) return false;
            FrameLoop::Run(0.02f);
        }
        return true;
    }
    // The board of the season opens by itself once a day, in the way of all tests that are not about it.
    static void PutBoardAside() {
        const std::string mid = CorvishSDK::LoginData::LastLoggedInMidOnlyForReference();
        Data::AccountPreferences device{Mid(mid)};
        auto& lastDay = device.LastAchievementBoardPopupOpenDate;
        if (!mid.empty() && !lastDay.HasKey()) lastDay.Set(std::numeric_limits<int>::max());
    }
    // Agrees to whatever the title asks on the way.
    static bool EnterVillage() {
        Scenes::Load("Splash");
        return StepUntil([] {
            if (Scenes::Active().Name == "Title") PutBoardAside();
            for (const char* answer : {"OK", "Play as a guest"}) {
                if (Scenes::Active().Name == "Title" && Fingers::Find(answer)) Fingers::Tap(answer);
            }
            return Nimb::Game::MainScene::IsInPlay();
        });
    }
    // Waits until nothing comes up by itself any more.
    static void Login() {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil(
            [] { return !Scenes::Active().GetContainer().Resolve<Nimb::Game::InterruptionManager>().AnyReserved(); }));
    }
    // What the game knows is what the next login tells.
    static void ExpectLoginToAgree() {
        const auto describe = [] {
            return Describe(Scenes::Active().GetContainer().Resolve<Model::RecordCollection>());
        };
        const std::string known = describe();
        Login();
        EXPECT_EQ(describe(), known);
    }
    static void Rest() {
        for (int i = 0; i < 40; ++i) FrameLoop::Run(0.02f);
    }
    // Names what is left over after a moment in which all has had time to go.
    static std::string WaitForRest() {
        Container& services = Scenes::Active().GetContainer();
        StepUntil([&] { return Nimb::Game::FindLeftovers(services).empty(); });
        return Nimb::Game::FindLeftovers(services);
    }
    // While the game waits for the server or goes elsewhere, the key does nothing.
    static void GoBack() {
        ASSERT_TRUE(StepUntil([] { return !Scenes::Active().GetContainer().Resolve<Framework::BackKeyIgnoreFlag>(); }));
        SyntheticInput::Strike(Key::Escape);
    }
    // All that is open closes, as by a player who goes back again and again.
    static void LeaveScreens() {
        Container& services = Scenes::Active().GetContainer();
        ASSERT_TRUE(StepUntil([&] {
            const bool isAway = services.Resolve<Framework::PopupStack>().Count() > 0 ||
                                services.Resolve<Framework::PanelStack>().Count() > 1;
            if (isAway) SyntheticInput::Strike(Key::Escape);
            Rest();
            return !isAway;
        }));
        EXPECT_EQ("", WaitForRest());
    }
    // True while something goes on that an earlier tap has begun. Most taps do nothing then, whatever screens are open.
    static bool IsBusy() {
        Container& services = Scenes::Active().GetContainer();
        return services.Resolve<Framework::ILoadingFlag>().IsActive() ||
               services.Resolve<Nimb::Game::InterruptionEnvironmentState>().OnGoingFlowFlag;
    }
    // Finds a button by its words.
    static void Touch(const char* shown) {
        ASSERT_TRUE(StepUntil([=] { return Fingers::Find(shown); })) << shown;
        WaitToTouch(shown);
        Fingers::Tap(shown);
        Rest();
    }
    // Until it can be read, and whatever an earlier tap has asked for is there.
    static void WaitToTouch(const char* shown) {
        StepUntil([=] {
            if (IsUnderLoadingSign(shown)) return false;
            Rest();
            return !IsUnderLoadingSign(shown);
        });
    }
    // While the game waits for the server, the sign takes all taps but those on the device's own panels.
    static bool IsUnderLoadingSign(const char* shown) {
        const UIText* text = Fingers::Find(shown);
        const auto hits = text ? Raycaster::RaycastAll(Fingers::PlaceOf(*text)) : std::vector<RaycastResult>();
        return !hits.empty() && hits.front().Target->GetComponentInParent<Framework::LoadingIndicator>();
    }
    // At one place, with so many frames in between. The server answers before the next tap, which meets whatever has
    // come of the one before.
    static void TapFourTimes(const char* shown, int frames) {
        ASSERT_TRUE(StepUntil([=] { return Fingers::Find(shown); })) << shown;
        WaitToTouch(shown);
        const Vector2 place = Fingers::PlaceOf(*Fingers::Find(shown));
        for (int tap = 0; tap < 4; ++tap) {
            SyntheticInput::Tap(place);
            for (int i = 0; i < frames; ++i) {
                FrameLoop::Run(0.02f);
                std::this_thread::sleep_for(std::chrono::milliseconds(5));
            }
        }
        Rest();
    }
    // While the game asks the server, a sign takes all taps.
    static void WaitForAnswers() {
        Rest();
        StepUntil([] { return !Scenes::Active().GetContainer().Resolve<Framework::ILoadingFlag>().IsActive(); });
    }
    static void TapWhereAFingerPoints() {
        WaitForAnswers();
        const Transform& guide = Scenes::FindObject("TouchGuides")->GetTransform().GetChild(0);
        const Vector3 marker = guide.GetChild(guide.ChildCount() - 1).Position();
        const auto& system = Scenes::Active().GetContainer().Resolve<Framework::SystemServiceContainer>();
        const Vector3 place = system.UICamera->WorldToScreenPoint(marker);
        SyntheticInput::Tap({place.x, place.y});
    }

private:
    static void ForgetProcess() {
        CorvishSDK::States::Reset();
        // The texts of the game stay in memory, but not the place that they came from.
        CorvishSDK::LocalizationManager::SetPatchResource({Data::PatchDataPath::GetDirectory() / "Texts"});
        Base::ApplicationState::SetIsQuitting(false);
    }

    // The program keeps to one for as long as it runs.
    const std::filesystem::path device =
        std::filesystem::temp_directory_path() / ("lumaret-player-" + std::to_string(getpid()));
};

}
