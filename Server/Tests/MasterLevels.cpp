/*
 * Plays the whole game to see how master experience turns into levels, a celebration and rewards.
 * Earn puts the experience into a mail and takes it the way the game does, so the records change
 * through an answer of the server. The tests then step the game until texts appear on the screen
 * or a record has the value they wait for. Logging in again shows what the server has kept.
 */
#include "Data/Texts/TextRepo.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIImage.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Openers/Guides.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/MailApi.h"
#include "Saves.pb.h"
#include "Server/Players/Letters.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// Whoever builds rises, is celebrated for it, and paid.
class MasterLevels : public WholeGameTest {
protected:
    void SetUp() override { Login(); }

    // Steps the game until the task is done instead of blocking. The task is only borrowed, so a
    // temporary one lives just long enough for a call in one expression.
    template <class Result>
    static Result Await(const Task<Result>& task) {
        StepUntil([&] { return task.IsCompleted(); });
        return task.GetResult();
    }
    // In a single answer.
    void Earn(int exp) {
        ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [&](Saves::Player& player) {
            SendMail(player, "Present", "{\"VeskMasterExp\":" + std::to_string(exp) + "}", now);
        });
        auto& mails = Services().Resolve<Network::IMailApi>();
        // The mail just sent is taken to be the last of the list. The guid is copied, as the
        // answer is gone after this line.
        const std::string guid = Await(mails.GetMailListAsync())->mails().rbegin()->mailguid();
        Await(CommitAsync(Services().Resolve<Model::Transactor>(), mails.ReceiveMailItemsAsync({MailGuid(guid)}, {})));
    }
    static int Level() { return Services().Resolve<Model::UserRecord>().VeskMasterLevel.GetValue(); }
    static int TakenRewards() {
        return Services().Resolve<Model::VeskMasterRewardRecord>().VeskMasterLevelRewardAchieveIndex;
    }
    static std::int64_t Pieces() { return Services().Resolve<Model::WalletRecord>().BlockPiece.Total().GetValue(); }
    // Taps again on each round until the celebration is gone, as one tap may not be enough. An
    // ASSERT in here ends only this helper and not the test that called it.
    static void CloseLevelUp() {
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Master level up!"); }));
        StepUntil([] {
            if (Fingers::Find("Master level up!")) Fingers::Tap("Master level up!");
            Rest();
            return !Fingers::Find("Master level up!");
        });
    }
    // Looked up anew on each call, so it can be used after another Login as well.
    static const SceneObject& LevelButton() {
        return Scenes::FindObject("MyProfile")->GetTransform().Find("Level")->Owner();
    }
    static void OpenRewards() {
        LevelButton().GetComponent<Button>()->Click();
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Take"); }));
        Rest();
    }
};

TEST_F(MasterLevels, AreCelebratedOnceForEachAnswer) {
    ASSERT_EQ(1, Level());
    Earn(1000);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Master level up!"); }));
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("5"); }));
    CloseLevelUp();
    EXPECT_EQ(5, Level());
    // The way from level 1 to 5 is one celebration, with none waiting for the levels between.
    EXPECT_FALSE(Services().Resolve<InterruptionManager>().AnyReserved());
    EXPECT_EQ("5", LevelButton().GetComponentInChildren<UIText>()->Text) << "The number leads to these levels.";
    // One point more reaches no new level, so nothing is celebrated.
    Earn(1);
    Rest();
    EXPECT_FALSE(Fingers::Find("Master level up!"));
}

TEST_F(MasterLevels, FillTheBarBelowTheName) {
    const auto isFilledBy = [](float share) {
        const auto* bar =
            Scenes::FindObject("MyProfile")->GetTransform().Find("Bar")->GetComponent<SlicedFilledImage>();
        // The share is compared with a tolerance, and waited for, as the bar need not be there at
        // once.
        return StepUntil([=] { return std::abs(bar->FillAmount - share) < 0.001f; });
    };
    EXPECT_TRUE(isFilledBy(0));
    const SceneObject& dot = LevelButton().GetTransform().Find("Reward")->Owner();
    EXPECT_FALSE(dot.IsActiveInHierarchy());
    // 85 of the 100 points of level 1 raise no level, yet there is already a reward to take:
    // rewards also lie within a level.
    Earn(85);
    EXPECT_TRUE(dot.IsActiveInHierarchy()) << "There is a reward to take.";
    Login();
    EXPECT_TRUE(isFilledBy(0.85f));
    OpenRewards();
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("85/100"); }));
}

TEST_F(MasterLevels, PayOneRewardAfterTheOther) {
    Earn(150);
    // The celebration has to go first, as 150 points reach level 2.
    CloseLevelUp();
    const std::int64_t before = Pieces();
    OpenRewards();
    // A second finger comes along.
    Fingers::Tap("Take");
    // Two quick taps must take one reward only: the index goes to 1 and 50 pieces are paid, not
    // 100.
    if (Fingers::Find("Take")) Fingers::Tap("Take");
    ASSERT_TRUE(StepUntil([&] { return TakenRewards() == 1; }));
    EXPECT_EQ(before + 50, Pieces());
    Touch("Take");
    ASSERT_TRUE(StepUntil([&] { return TakenRewards() == 2; }));
    // An item is shown before the way goes on.
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Tap to go on"); }));
    StepUntil([] {
        if (Fingers::Find("Tap to go on")) Fingers::Tap("Tap to go on");
        Rest();
        return !Fingers::Find("Tap to go on");
    });
    Touch("Take");
    ASSERT_TRUE(StepUntil([&] { return TakenRewards() == 3; }));
    // The first and the third reward pay 50 pieces each, the second is an item and pays none.
    EXPECT_EQ(before + 100, Pieces());
    // 150 points less the 100 of level 1 leave 50 of the 200 for level 2.
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("50/200"); })) << "The next level comes by itself.";
    Login();
    EXPECT_EQ(3, TakenRewards());
    EXPECT_EQ(before + 100, Pieces());
}

TEST_F(MasterLevels, LeadToWhatRaisesThem) {
    // Too few for level 2, so no celebration gets in the way.
    Earn(40);
    Scenes::FindObject("MyProfile")->GetTransform().Find("Plate")->GetComponent<Button>()->Click();
    Touch("Master level");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Take"); }));
    Rest();
    SyntheticInput::Strike(Key::Escape);
    EXPECT_EQ("", WaitForRest());

    // A level of 9 is far from reached, so moving to this condition opens the same rewards as the
    // profile does.
    const Base::PlayCondition condition(std::vector<std::string>{"VeskMasterLevel", ">=", "9"});
    ASSERT_TRUE(Services().Resolve<IForceUIMoveService>().Move(condition, false));
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Take"); }));
    Rest();
    Fingers::Tap("Build");
    const auto& panels = Services().Resolve<Framework::PanelStack>();
    // The rewards must be gone and not just covered, so that Escape leads straight back to the one
    // panel that is left.
    EXPECT_TRUE(StepUntil([&] { return Fingers::Find("Special buildings") && !Fingers::Find("Take"); }));
    SyntheticInput::Strike(Key::Escape);
    EXPECT_TRUE(StepUntil([&] { return panels.Count() == 1; }));
    EXPECT_EQ("", WaitForRest());
}

}
