/*
 * Puts a player at a chosen point of the quest chain and checks what the screen makes of it: the
 * widget, the quest's popup, the guides and the rewards. Begin writes that point into the save on
 * the server and enters the village again, so the game builds everything from the save. The tests
 * then tap and read words. Services are resolved after the last entry and used until the next one.
 */
#include <algorithm>

#include "Base/Types/KeySets.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Data/Tables/Quests/QuestMemberTable.h"
#include "Data/Texts/TextRepo.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Openers/Players.h"
#include "Game/Quests/QuestActivationFlow.h"
#include "Game/Quests/QuestSystem.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Players/UnlockRecords.h"
#include "Model/Records/Quests/QuestRecord.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// Shared ground for the tests below, which differ in the point of the chain where they begin.
class PlayingAQuest : public WholeGameTest {
protected:
    // The player must be logged in already, since his id is read from the running game. Entering
    // again afterwards is what makes the game read the changed save.
    template <class Change>
    void ChangeSave(Change change) {
        ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), change);
        Enter();
    }
    // The flags say how far the player is with each group.
    void Begin(const char* questFlags, int group) {
        // A first entry, only so that ChangeSave knows whose save to change.
        Enter();
        ChangeSave([=](Saves::Player& player) {
            auto& quests = *player.mutable_world()->mutable_questinfo();
            // One character for each group, counted from 0: o for a group that is finished, x for
            // one not yet begun, and a digit for the quest that is current in its group. In
            // "xooo2xxxxxx" the character at 4 is 2, which is the second quest of group 4, Land:2.
            // The group given to Begin must be the place of the digit.
            quests.set_questflags(questFlags);
            auto& detail = *quests.add_questdetails();
            detail.set_questgroupkey(group);
            detail.set_detailjsonstr("[]");
            // He still needs guides.
            auto& features = *player.mutable_unlockedfeatures();
            // std::remove only moves the kept names to the front, and erase then cuts off the
            // rest. Nothing happens when the name is not there.
            features.erase(std::remove(features.begin(), features.end(), "TriggerGuideRemove"), features.end());
        });
    }
    static void Enter() {
        ASSERT_TRUE(EnterVillage());
        // What is still reserved would open over the village later and take the taps of the test.
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<InterruptionManager>().AnyReserved(); }));
    }
    // Waits for the words, whereas Fingers::Find asks about this moment alone. The tests use the
    // latter for what must not be there.
    static bool Sees(const char* words) {
        return StepUntil([=] { return Fingers::Find(words); });
    }
    static void ClosePopups() {
        auto& popups = Services().Resolve<Framework::PopupStack>();
        EXPECT_TRUE(StepUntil([&] {
            if (popups.Count() == 0) return true;
            SyntheticInput::Strike(Key::Escape);
            // About 0.9 seconds after each Escape, so that a closing popup is gone before the next
            // key is struck.
            for (int i = 0; i < 30; ++i) FrameLoop::Run(0.03f);
            return false;
        }));
    }
    // The pointer is null while the quest is only announced, and turns into false here.
    static bool IsActive() { return Services().Resolve<QuestSystem>().TryGetProgressModelOnlyActivated(); }
};

TEST_F(PlayingAQuest, LeadsFromItsNewsToItsReward) {
    // To follow others is the last one that is left.
    Begin("xooooo3oo", 6);
    ASSERT_TRUE(Sees("0 %"));
    // The widget already shows the quest, but it becomes active only when the player opens its
    // news.
    EXPECT_FALSE(IsActive());
    Touch("0 %");
    EXPECT_TRUE(Sees("Good eyes"));
    EXPECT_TRUE(Sees("Follow players"));
    EXPECT_TRUE(IsActive());
    ClosePopups();

    Enter();
    EXPECT_TRUE(StepUntil(&IsActive)) << "What was opened once goes on by itself.";
    EXPECT_FALSE(Fingers::Find("Good eyes"));
    auto& follows = Services().Resolve<IFollowService>();
    follows.FollowAsync(Base::Mid("neighbor2"), "");
    EXPECT_TRUE(Sees("Done!"));
    // Progress is the present state, not a count of what was once done, so it falls back as soon
    // as the follow is taken away.
    follows.UnfollowAsync(Base::Mid("neighbor2"), "");
    EXPECT_TRUE(Sees("0 %")) << "What is undone is to be done again.";
    follows.FollowAsync(Base::Mid("neighbor2"), "");
    EXPECT_TRUE(Sees("Done!"));

    Enter();
    Touch("Done!");
    // Refuses the claim alone. The quest must stay fulfilled and unrewarded, so that it can be
    // claimed after the next entry.
    Post("/control/faults?path=CompleteQuestMember&kind=refused");
    Touch("Get reward");
    EXPECT_TRUE(Sees("OK")) << "The game asks before it starts anew.";
    EXPECT_TRUE(Fingers::Find("Good eyes")) << "It is still played.";

    Enter();
    Touch("Done!");
    Touch("Get reward");
    // Passing may leave no quest or bring on the next one, which is not fulfilled yet. Either
    // shows that the old one is done with.
    EXPECT_TRUE(StepUntil([] {
        const auto* quest = Services().Resolve<QuestSystem>().TryGetProgressModelEvenIfNotActivated();
        return !quest || !quest->IsFulfilled();
    })) << "Another one may be asked for at once.";
    // A popup is open and it is not that of the quest, so it must come from the reward.
    EXPECT_TRUE(StepUntil([] {
        const bool isRewarded = Services().Resolve<Framework::PopupStack>().Count() > 0;
        return isRewarded && !Fingers::Find("Good eyes");
    }));
    ClosePopups();
    EXPECT_FALSE(Fingers::Find("Done!"));
    // The result is dropped on purpose: the comparison below fails in its place and prints what
    // was left over.
    StepUntil([] { return FindLeftovers(Services()).empty(); });
    EXPECT_EQ("", FindLeftovers(Services()));
}

// Those that nobody sees complete themselves.
TEST_F(PlayingAQuest, IsAskedForBySomebodyEachTime) {
    Begin("xooooo3oo", 6);
    auto& system = Services().Resolve<QuestSystem>();
    const auto& texts = Services().Resolve<Data::TextRepo>();
    int count = 0;
    // Goes through the tables themselves, so quests added there are tested without a change here.
    for (const Data::QuestGroupInfo& group : Services().Resolve<Data::QuestGroupTable>()) {
        for (const Data::QuestMemberInfo& quest : Services().Resolve<Data::QuestMemberTableHelper>()[group.Key]) {
            if (quest.IsAutoComplete) continue;
            const Base::QuestKey key{group.Key, quest.MemberIndex};
            // Makes the quest current whatever the save says, so that its popup can be opened out
            // of order.
            system.ForceSetQuestOnProgress(Model::QuestRecord(key));
            Services().Resolve<IQuestDetailPopupOpener>().OpenAsync(key);
            EXPECT_TRUE(Sees(texts[quest.Title].c_str())) << quest.Title.Text();
            EXPECT_TRUE(Sees(texts[quest.Desc].c_str())) << quest.Desc.Text();
            // Closed before the next one opens, so that words of this popup are not taken for
            // those of another.
            ClosePopups();
            ++count;
        }
    }
    // Guards against tables that are empty or hardly filled, with which the loops would pass
    // without a check.
    EXPECT_LT(30, count);
}

TEST_F(PlayingAQuest, EndsWithAnInvitationFromTheNeighbours) {
    // Somebody stands on an attraction already.
    Begin("xo4xxxxxx", 2);
    Touch("Done!");
    Touch("Get reward");
    // Looks for the invitation first and taps whatever else is open only when it is not there, so
    // the invitation itself is not tapped away.
    const auto isInvited = [] {
        return StepUntil([] {
            if (Fingers::Find("Your neighbours live out there.")) return true;
            if (Services().Resolve<Framework::PopupStack>().Count() > 0) SyntheticInput::Tap({50, 50});
            for (int i = 0; i < 10; ++i) FrameLoop::Run(0.03f);
            return false;
        });
    };
    EXPECT_TRUE(isInvited());
    // Entered anew without following the invitation. It has to come back until the player has gone
    // there.
    ASSERT_TRUE(EnterVillage());
    EXPECT_TRUE(isInvited()) << "The program has ended before he went there.";
    TapWhereAFingerPoints();
    const auto& modes = Services().Resolve<GameModeManager>();
    EXPECT_TRUE(StepUntil([&] { return modes.CurrentGameModeKey() == Base::GameModeKeys::VillageExplore; }));
}

// Features have moved to earlier wishes since some players were saved.
TEST_F(PlayingAQuest, GivesAtOnceWhatAFormerPlayerHasEarned) {
    Begin("xooo2xxxxxx", 4);
    ChangeSave([](Saves::Player& player) {
        // Only two features stay in the save. Hud.Build and Hud.Walk are not among them, so they
        // must be granted on entry because of the quests already passed.
        player.clear_unlockedfeatures();
        player.add_unlockedfeatures("BuildShop");
        player.add_unlockedfeatures("Hud.Mail");
    });
    const auto& quest = *Services().Resolve<QuestSystem>().TryGetProgressModelEvenIfNotActivated();
    EXPECT_EQ("Land:2", quest.QuestNameKey().ToString());
    const auto& features = Services().Resolve<Model::ManagedFeatureRecord>();
    for (const char* earned : {"BuildShop", "Hud.Mail", "Hud.Build", "Hud.Walk"}) {
        EXPECT_TRUE(features.IsUnlocked(Base::ManagedFeatureKey(earned))) << earned;
    }
    EXPECT_FALSE(features.IsUnlocked(Base::ManagedFeatureKey("Hud.Play"))) << "It comes two wishes later.";
}

// Starts at Walk:1. The popup names the button, the button opens the next guide, and closing that
// guide fulfils the quest.
TEST_F(PlayingAQuest, LeadsThroughTheStreets) {
    Begin("xoooo1xxx", 5);
    Touch("0 %");
    EXPECT_TRUE(Sees("Streets are best on foot. Press Walk!"));
    ClosePopups();
    Touch("Walk");
    EXPECT_TRUE(Sees("Push the stick, or press W, A, S and D."));
    // Escape is struck again every 0.4 seconds until the quest counts as fulfilled, since a single
    // one may come too early.
    EXPECT_TRUE(StepUntil([] {
        // A guide that has just opened stays for a moment.
        SyntheticInput::Strike(Key::Escape);
        for (int i = 0; i < 20; ++i) FrameLoop::Run(0.02f);
        return Services().Resolve<QuestSystem>().TryGetProgressModelEvenIfNotActivated()->IsFulfilled();
    }));
}

}
