#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Openers/Players.h"
#include "Game/Quests/QuestSystem.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// Somebody asks the player to follow others, which is the last quest that he has not completed.
class PlayingAQuest : public WholeGameTest {
protected:
    void SetUp() override {
        Enter();
        ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [](Saves::Player& player) {
            auto& quests = *player.mutable_world()->mutable_questinfo();
            quests.set_questflags("xooooo3oo");
            auto& detail = *quests.add_questdetails();
            detail.set_questgroupkey(6);
            detail.set_detailjsonstr("[]");
        });
        Enter();
    }
    static void Enter() {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<InterruptionManager>().AnyReserved(); }));
    }
    static bool Sees(const char* words) {
        return StepUntil([=] { return Fingers::Find(words); });
    }
    static void Press(const char* button) {
        ASSERT_TRUE(Sees(button)) << button;
        for (int i = 0; i < 20; ++i) FrameLoop::Run(0.02f);
        Fingers::Tap(button);
    }
    static void ClosePopups() {
        auto& popups = Services().Resolve<Framework::PopupStack>();
        EXPECT_TRUE(StepUntil([&] {
            if (popups.Count() == 0) return true;
            SyntheticInput::Strike(Key::Escape);
            for (int i = 0; i < 30; ++i) FrameLoop::Run(0.03f);
            return false;
        }));
    }
    static bool IsActive() { return Services().Resolve<QuestSystem>().TryGetProgressModelOnlyActivated(); }
};

TEST_F(PlayingAQuest, LeadsFromItsNewsToItsReward) {
    ASSERT_TRUE(Sees("0 %"));
    EXPECT_FALSE(IsActive());
    Press("0 %");
    EXPECT_TRUE(Sees("Good eyes"));
    EXPECT_TRUE(Sees("Follow players"));
    EXPECT_TRUE(IsActive());
    ClosePopups();

    Enter();
    EXPECT_TRUE(StepUntil(&IsActive)) << "What was opened once goes on by itself.";
    EXPECT_FALSE(Fingers::Find("Good eyes"));
    Services().Resolve<IFollowService>().FollowAsync(Base::Mid("neighbor2"), "");
    EXPECT_TRUE(Sees("Done!"));

    Enter();
    Press("Done!");
    Post("/control/faults?path=CompleteQuestMember&kind=refused");
    Press("Get reward");
    EXPECT_TRUE(Sees("OK")) << "The game asks before it starts anew.";
    EXPECT_TRUE(Fingers::Find("Good eyes")) << "It is still played.";

    Enter();
    Press("Done!");
    Press("Get reward");
    EXPECT_TRUE(StepUntil([] { return !Services().Resolve<QuestSystem>().TryGetProgressModelEvenIfNotActivated(); }));
    EXPECT_TRUE(StepUntil([] {
        const bool isRewarded = Services().Resolve<Framework::PopupStack>().Count() > 0;
        return isRewarded && !Fingers::Find("Good eyes");
    }));
    ClosePopups();
    EXPECT_FALSE(Fingers::Find("Done!"));
    StepUntil([] { return FindLeftovers(Services()).empty(); });
    EXPECT_EQ("", FindLeftovers(Services()));
}

}
