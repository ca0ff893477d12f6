#include <httplib.h>

#include "Base/Types/KeySets.h"
#include "Engine/Interface/Button.h"
#include "Engine/Objects/ObjectContext.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/Profiles/Looks/UIMypoPresetCellPresenter.h"
#include "Framework/Screens/Inputs/UIInputPopup.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Previews/Widgets/UIDragGuidePresenter.h"
#include "Model/Records/RecordCollection.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

// What a new player meets between the title and the own village.
class FirstRoad : public WholeGameTest {
protected:
    FirstRoad() {
        httplib::Client("127.0.0.1", server->HttpPort())
            .Get("/control/stay?start=nothing", [](const char*, std::size_t) { return false; });
    }
    static bool WaitFor(const char* text) {
        const bool isThere = StepUntil([text] {
            if (Fingers::Find("OK")) Fingers::Tap("OK");
            return Fingers::Find(text);
        });
        Rest();
        return isThere;
    }
    static void Rest() {
        for (int i = 0; i < 40; ++i) FrameLoop::Run(0.02f);
    }
    template <class T>
    static std::vector<T*> FindAll() {
        std::vector<T*> found;
        for (const Canvas* canvas : Canvas::Roots()) {
            for (T* part : canvas->Owner().GetComponentsInChildren<T>()) found.push_back(part);
        }
        return found;
    }
    static void ChooseLook(std::size_t index) {
        ASSERT_TRUE(WaitFor("That is me!"));
        FindAll<Nimb::Game::UIMypoPresetCellPresenter>().at(index)->HandleOnClick();
        ASSERT_TRUE(StepUntil([] {
            if (Fingers::Find("Confirm")) return true;
            Fingers::Tap("That is me!");
            Rest();
            return false;
        }));
    }
    static void ChooseName(const char* name) {
        ASSERT_TRUE(WaitFor("Confirm"));
        FindAll<Framework::UIInputPopup>().back()->SetInputText(name);
        Fingers::Tap("Confirm");
    }
    static const Nimb::Game::GameModeManager& Modes() { return Services().Resolve<Nimb::Game::GameModeManager>(); }
    static bool IsBuilding() {
        return Scenes::Active().Name == "Main" &&
               Modes().CurrentGameModeKey() == Base::GameModeKeys::BuildTutorialMode && Modes().HasActivity();
    }
    // Reads all that is said on the way.
    static bool Land() { return ReadUntil(&IsBuilding); }
    static bool ReadUntil(const std::function<bool()>& condition) {
        return StepUntil([&] {
            SyntheticInput::Tap({400, 100});
            for (int i = 0; i < 10; ++i) FrameLoop::Run(0.02f);
            return condition();
        });
    }
    static void BuildHome() {
        Rest();
        // The mode goes with its last block.
        for (int step = 0; step < 100 && IsBuilding(); ++step) {
            Container& editor =
                Modes().CurrentGameModeEnvironment()->GetActivity()->GetComponent<ObjectContext>()->GetContainer();
            auto& progress = editor.Resolve<Nimb::Game::BuildTutorialProgress>();
            if (!progress.IsComplete()) {
                const auto missing = progress.BlocksToPlace();
                for (const auto& block : missing) editor.Resolve<Nimb::Game::BuildModeModel>().AddBlock(block);
                progress.TryProceedStep();
            }
            Rest();
        }
    }
    // Cosmo says what comes next, and a finger points at it.
    static void FollowFinger(const char* words) {
        ASSERT_TRUE(ReadUntil([=] { return Fingers::Find(words); })) << words;
        Rest();
        const Transform& guide = Scenes::FindObject("TouchGuides")->GetTransform().GetChild(0);
        const Vector3 marker = guide.GetChild(guide.ChildCount() - 1).Position();
        const Vector3 place =
            Services().Resolve<Framework::SystemServiceContainer>().UICamera->WorldToScreenPoint(marker);
        SyntheticInput::Tap({place.x, place.y});
    }
    static const Model::RecordCollection& Records() { return Services().Resolve<Model::RecordCollection>(); }
};

TEST_F(FirstRoad, LeadsHome) {
    Scenes::Load("Splash");
    ChooseLook(1);
    ChooseName("Mira");
    ASSERT_TRUE(WaitFor("Skip"));
    Fingers::Tap("Skip");
    ASSERT_TRUE(Land());

    // The program ends here. The next time only the landing comes again.
    Scenes::Load("Splash");
    ASSERT_TRUE(StepUntil([] { return !IsBuilding(); }));
    ASSERT_TRUE(Land());
    EXPECT_EQ("Mira", Records().User.Name);
    EXPECT_TRUE(StepUntil([] { return !FindAll<Nimb::Game::UIDragGuidePresenter>().empty(); }))
        << "Shows how to build.";
    BuildHome();
    ASSERT_TRUE(ReadUntil(&Nimb::Game::MainScene::IsInPlay));

    EXPECT_EQ(Base::Level::One, Records().VillageRecord.SegmentRecordSet.Home->Level);
    EXPECT_EQ(Base::Level::One, Records().User.Level);
    EXPECT_TRUE(Records().MypoRecord.PipoCostumeAppearance);
    EXPECT_EQ(1000, Records().Wallet.GreenEssence.Total().GetValue());
    EXPECT_EQ(300, Records().Wallet.BlockPiece.Total().GetValue());
    EXPECT_EQ(50, Records().Wallet.Crystal.Total().GetValue());
    FollowFinger("Tap the old trees.");
    FollowFinger("Send a robot!");
    ASSERT_TRUE(StepUntil([] { return Records().Wallet.GreenEssence.Total().GetValue() == 950; }));
    Wait(Base::Seconds(10));
    FollowFinger("Tap the old trees.");
    EXPECT_TRUE(StepUntil([] { return Records().TutorialFlagRecord[3]; }));
    EXPECT_TRUE(ReadUntil([] { return Fingers::Find("All buildings are in here."); })) << "A house comes next.";
}

}
