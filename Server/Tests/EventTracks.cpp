/*
 * Plays events whose rewards open up in steps: the saved player is changed, a login follows, then
 * the panel is opened and tapped. Where pieces are paid, the sum is read after that login and
 * before the first tap, and later sums must match it exactly. A reward paid twice would miss the
 * expected number.
 */
#include "Features/LiveOps/Events/Panel/EventPanelOpener.h"
#include "Framework/Screens/Inputs/UIInputPopup.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Friends/FriendRecords.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// Events that go on step by step or day by day.
class EventTracks : public WholeGameTest {
protected:
    void SetUp() override { Login(); }

    static void Open(const char* event) {
        const auto opening = Services().Resolve<EventPanelOpener>().OpenAsync(EventKey(event));
        ASSERT_TRUE(StepUntil([&] { return opening.IsCompleted(); }));
        opening.GetResult();
        Rest();
    }
    // With a second finger.
    static void TapTwice(const char* shown) {
        // The second tap comes one frame of 0.02 s after the first, provided the words are still
        // shown. It must not pay again.
        for (int tap = 0; tap < 2; ++tap) {
            if (Fingers::Find(shown)) Fingers::Tap(shown);
            FrameLoop::Run(0.02f);
        }
    }
    void Change(const std::function<void(Saves::Player& player)>& change) {
        ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), change);
        Login();
    }
    // Sees all that he has got.
    static bool GoOnUntil(const char* shown) {
        // Looks for the words after the tap, so several such screens in a row are passed one per
        // step.
        return StepUntil([=] {
            if (Fingers::Find("Tap to go on")) Fingers::Tap("Tap to go on");
            return Fingers::Find(shown);
        });
    }
    static std::int64_t Pieces() { return Services().Resolve<Model::WalletRecord>().BlockPiece.Total().GetValue(); }
};

TEST_F(EventTracks, PayForAllDoneStepsAtOnce) {
    Change([](Saves::Player& player) { player.mutable_world()->mutable_simpleuserinfo()->set_homelevel(4); });
    const std::int64_t before = Pieces();
    Open("FirstWeek");
    TapTwice("Take");
    ASSERT_TRUE(StepUntil([=] { return Pieces() == before + 100; }));
    Rest();
    EXPECT_FALSE(Fingers::Find("Take"));
    ExpectLoginToAgree();
    // Compared again because the sum has to outlast the login too.
    EXPECT_EQ(before + 100, Pieces());
}

TEST_F(EventTracks, ShowTheNextWeekOfGiftsOnceTheFirstIsOver) {
    Change([](Saves::Player& player) {
        auto& gifts = *player.mutable_liveops()->mutable_attendances(0);
        // Eight days are counted and three received. The tap on Day 5 brings 200 pieces, and the
        // one on the next page 200 more, which makes 400.
        gifts.set_attendancedaycount(8);
        gifts.set_lastdaynumberreceivedrewarditems(3);
    });
    const std::int64_t before = Pieces();
    Open("FirstGifts");
    EXPECT_FALSE(Fingers::Find("Day 8"));
    TapTwice("Day 5");
    ASSERT_TRUE(StepUntil([=] { return Pieces() == before + 200; }));
    ASSERT_TRUE(GoOnUntil("Day 8"));
    Rest();
    TapTwice("Take");
    ASSERT_TRUE(StepUntil([=] { return Pieces() == before + 400; }));
    ExpectLoginToAgree();
}

TEST_F(EventTracks, ThankBothWhoInviteEachOther) {
    TestPlayer inviter = NewPlayer();
    inviter.Enter();
    const auto& invitations = Services().Resolve<Model::FriendInvitationRecord>();
    Open("Invitation");
    Touch("Enter code");
    Touch("Code");
    SyntheticInput::Type(inviter.Mid());
    Rest();
    TapTwice("Confirm");
    // One point for the player who types the code, and below one for the inviter, asked through
    // the inviter's own call.
    ASSERT_TRUE(StepUntil([&] { return invitations.Score.GetValue() == 1; }));
    EXPECT_EQ(1, inviter.Call(Protocol::Rpcs::GetFriendInviteEventInfo).lastinvitepoint());
    Rest();
    EXPECT_FALSE(Fingers::Find("Enter code")) << "One code is enough.";
    ExpectLoginToAgree();
}

}
