/*
 * Checks which sign for unread mails is shown and how often the server is asked for news. Each
 * test fills the mail list and the news first, then Begin creates the updater, and simulated
 * frames let its waits pass. The count of checks shows whether it asked too early, too often or
 * not at all.
 */
#include "Base/Time/Clock.h"
#include "Engine/Frame/Tests/FrameTest.h"
#include "Features/Mail/Box/UnreadMailStatusUpdater.h"
#include "Network/Player/MailApi.h"
#include "Protocol/Entities/Mail.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

using Protocol::ProtoMail;
using enum UnreadMailType;

namespace {

// Has one list of mails, and counts how often it is asked for news.
struct MailsOfTest : Network::IMailApi {
    Task<Network::CheckNewMailIndirectApiResult> CheckNewMailIndirectAsync(MailGuid lastMail, UtcTime) override {
        ++Checks;
        LastMail = lastMail.Text();
        // Answers with News as it is at the time of the call, so a test can change it between two
        // checks.
        co_return Network::CheckNewMailIndirectApiResult(Response<Protocol::ProtoCheckNewMailRes>(News, {}));
    }
    Task<std::shared_ptr<const Protocol::ProtoGetMailListRes>> GetMailListAsync() override {
        co_return std::make_shared<const Protocol::ProtoGetMailListRes>(Mails);
    }
    Task<std::shared_ptr<const Protocol::ProtoGetPastMailListRes>> GetPastMailListAsync() override {
        co_return nullptr;
    }
    Task<Network::ReceiveMailItemsApiResult> ReceiveMailItemsAsync(std::vector<MailGuid>,
                                                                   std::optional<std::string>) override {
        co_return Network::ReceiveMailItemsError::SVR_ERROR_54300_MAIL_NOT_EXIST;
    }

    void Send(ProtoMail::ProtoMailKind kind, UtcTime expiry) {
        ProtoMail& mail = *Mails.add_mails();
        // Counted after the mail is added, so the first is mail1.
        mail.set_mailguid("mail" + std::to_string(Mails.mails_size()));
        mail.set_mailkind(kind);
        mail.set_expireunixtime(expiry.GetValue());
    }

    Protocol::ProtoGetMailListRes Mails;
    Protocol::ProtoCheckNewMailRes News;
    int Checks = 0;
    // Tells a check that was never made from one that named no last mail.
    std::string LastMail = "?";
};

}

class UnreadMails : public FrameTest {
protected:
    void Begin() {
        status = MakeOwned<UnreadMailStatusUpdater>(api, clock);
        Frames(3);
    }
    // The updater goes first, while the frame test that it runs in still stands.
    void TearDown() override {
        status->Dispose();
        status.reset();
        FrameTest::TearDown();
    }
    // A minute is 180 frames of a third of a second.
    static void WaitMinutes(int minutes) { Frames(minutes * 180, 1.0f / 3); }
    UnreadMailType Shown() { return status->Status().Get(); }

    FixedClock clock{UtcTime(1'700'000'000'000)};
    MailsOfTest api;
    Owned<UnreadMailStatusUpdater> status;
};

TEST_F(UnreadMails, AreRewardsFirstAndAdvertisementsUntilTheyAreSeen) {
    api.Send(ProtoMail::ADVERTISEMENT, clock.Time.AddDays(1));
    api.News.set_advertisementmailexistence(true);
    Begin();
    EXPECT_EQ(Advertise, Shown());
    EXPECT_EQ("", api.LastMail) << "The player has not seen it yet.";
    // Handing over the list counts as seeing it, so the advertisement no longer shows. Later the
    // same list with a new normal mail gives Reward.
    status->UpdateMails(api.Mails.mails());
    EXPECT_EQ(None, Shown());
    api.Send(ProtoMail::NORMAL, clock.Time.AddDays(1));
    status->UpdateMails(api.Mails.mails());
    EXPECT_EQ(Reward, Shown());
}

TEST_F(UnreadMails, AreAskedForOnceAnHourWhenNothingIsThere) {
    Begin();
    EXPECT_EQ(1, api.Checks);
    api.News.set_normalmailexistence(true);
    // The news changed just after the first check. At 58 minutes it is still unknown; at 61 the
    // second check has found it.
    WaitMinutes(58);
    EXPECT_EQ(None, Shown());
    WaitMinutes(3);
    EXPECT_EQ(2, api.Checks);
    EXPECT_EQ(Reward, Shown());
}

TEST_F(UnreadMails, AreNotAskedForBeforeTheLastRewardExpires) {
    api.Send(ProtoMail::NORMAL, clock.Time.AddMinutes(5));
    api.Send(ProtoMail::NORMAL, clock.Time.AddMinutes(10));
    Begin();
    // One reward has expired at 5 minutes, but the other lasts until 10, so at 9 there is still no
    // need to ask.
    WaitMinutes(9);
    EXPECT_EQ(0, api.Checks);
    EXPECT_EQ(Reward, Shown());
    // Within an hour from then on, and an hour later again.
    WaitMinutes(62);
    EXPECT_LT(0, api.Checks);
    EXPECT_EQ(None, Shown());
}

TEST_F(UnreadMails, AreLeftToTheMailboxWhileItIsOpen) {
    Begin();
    status->StopGracefully();
    // Long enough for two more checks if the updater had not stopped.
    WaitMinutes(130);
    EXPECT_EQ(1, api.Checks);
    status->Start();
    WaitMinutes(61);
    // One check from before the stop, one at the new start and one an hour later; a second loop
    // would add more.
    EXPECT_EQ(3, api.Checks) << "There is only one that asks.";
    EXPECT_EQ("", TakeLog());
    // Starting it while it runs only leaves a message in the log.
    status->Start();
    EXPECT_THAT(TakeLog(), testing::HasSubstr("이미 실행되었습니다."));
}

TEST_F(UnreadMails, AreAskedForWhenTheMailboxClosesBeforeItsAnswer) {
    api.Send(ProtoMail::NORMAL, clock.Time.AddDays(1));
    Begin();
    status->StopGracefully();
    // With the reward forgotten there is nothing to wait for, so the new start asks the server at
    // once.
    status->ForgetRewards();
    status->Start();
    Frames(3);
    EXPECT_EQ(1, api.Checks);
    EXPECT_EQ(None, Shown());
}

}
