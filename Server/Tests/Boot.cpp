#include <fstream>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Interface/Tests/Fingers.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Platform/PlayerPreferences.h"
#include "Engine/Sound/Sound.h"
#include "Game/Main/MainScene.h"
#include "Server/Tests/ServerTest.h"

namespace Nimb::Server {

// The whole game without its window, against a real server, by the buttons that players press.
class BootTest : public ServerTest {
protected:
    BootTest() {
        // Other tests leave the accounts of their servers.
        PlayerPreferences::DeleteAll();
        Paths::SetPersistentData(folder / "Player");
        const std::string address = "http://127.0.0.1:" + std::to_string(server->HttpPort());
        std::ofstream(Paths::PersistentData() / "Provisioning.json")
            << R"({"logging": ")" << address << R"(", "ingame": ")" << address << R"(/ingame", "reception": ")"
            << address << R"("})";
        AssetCatalog::Instance().AddFolder(FindResource("Art"));
        Sound::LoadProgramBanks();
    }
    ~BootTest() override {
        FrameLoop::Shutdown();
        Sound::Shutdown();
        PlayerPreferences::DeleteAll();
    }

    template <class Condition>
    static bool StepUntil(Condition condition) {
        const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(60);
        while (!condition() && std::chrono::steady_clock::now() < limit) FrameLoop::Run(0.02f);
        return condition();
    }
};

TEST_F(BootTest, LeadsIntoTheVillage) {
    Scenes::Load("Splash");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Download") != nullptr; }));
    Fingers::Tap("OK");
    ASSERT_TRUE(StepUntil([] { return Nimb::Game::MainScene::IsInPlay(); }));
    // No feature asks for something that nobody has bound.
    EXPECT_NO_THROW(Scenes::Active().GetContainer().ResolveEverything());

    // The second start asks nothing.
    Scenes::Load("Splash");
    EXPECT_TRUE(StepUntil([] { return Nimb::Game::MainScene::IsInPlay(); }));
}

}
