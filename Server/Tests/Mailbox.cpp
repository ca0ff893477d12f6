/*
 * Tests of what reaches a player from outside. The first group speaks to the server directly as a
 * test player and follows the one advertisement letter of a day: when it comes, how long it stays
 * and when it pays. The second group runs the whole game, opens the mailbox or a profile link and
 * taps what appears on the screen. Both move the server's time on while the player or the game
 * still holds what was there before.
 */
#include "Engine/Native/Ads/AppsFlyer.h"
#include "Features/Sharing/Links/DeepLinkParser.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/SomeoneVillageVisitInfoProvider.h"
#include "Saves.pb.h"
#include "Server/Players/Letters.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Server {

using namespace Protocol;

class Films : public ServerTest {
protected:
    // Tells whether there is a film newer than lastSeen. With 0 any film counts as new; with the
    // sending time of the current one the answer is no.
    ProtoCheckNewMailRes Check(std::int64_t lastSeen = 0) {
        ProtoCheckNewMailReq request;
        request.set_lastadvertisementmailsendunixtime(lastSeen);
        return player.Call(Rpcs::CheckNewMail, request);
    }
    // The pointer leads into mails, which the next call overwrites, so it holds only until then.
    // Gives null if there is no film.
    const ProtoMail* Find() {
        mails = player.Call(Rpcs::GetMailList);
        for (const ProtoMail& mail : mails.mails()) {
            if (mail.mailkind() == ProtoMail::ADVERTISEMENT) return &mail;
        }
        return nullptr;
    }

    TestPlayer player = NewPlayer();
    ProtoGetMailListRes mails;
};

TEST_F(Films, ComeOnceADayAndPayOnlyWhoHasWatched) {
    player.Enter();
    EXPECT_FALSE(Check().advertisementmailexistence());
    Wait(Seconds::_1Day);
    player.Enter();
    EXPECT_TRUE(Check().advertisementmailexistence());
    const ProtoMail* film = Find();
    ASSERT_TRUE(film);
    EXPECT_FALSE(Check(film->sendunixtime()).advertisementmailexistence()) << "He has seen it.";
    ProtoReceiveMailItemsReq claim;
    claim.add_mailguid(film->mailguid());
    player.Call(Rpcs::ReceiveMailItems, claim);
    // Without the id of a watched film the claim fails as if there were no such letter. The letter
    // stays, since the same claim pays once the id has been added.
    EXPECT_EQ("SVR_ERROR_54300_MAIL_NOT_EXIST", player.Error);
    claim.set_adcontextid(std::string(16, 'a'));
    EXPECT_EQ(50, player.Call(Rpcs::ReceiveMailItems, claim)
                      .itemupdateresult()
                      .currencyupdateresult(0)
                      .updateresult()
                      .acquireamount());
    EXPECT_FALSE(Find());
}

// The next one takes its place, without a question for news.
TEST_F(Films, StayForAsLongAsTheySay) {
    // Never calls Check, so the film has to come with the login and the list alone. Gives a copy,
    // or an empty letter if there is none.
    const auto findAfter = [this](Seconds time) {
        Wait(time);
        player.Enter();
        return Find() ? *Find() : ProtoMail();
    };
    // In the middle of a day.
    findAfter(Seconds::_1Hour * 5);
    const ProtoMail film = findAfter(Seconds::_1Day);
    // The two looks are one second apart: after left - 1 seconds the film is still the same, and
    // with the last second it has been replaced.
    const Seconds left = (UtcTime(film.expireunixtime()) - now).FloorToSeconds();
    EXPECT_EQ(film.mailguid(), findAfter(left - Seconds(1)).mailguid());
    EXPECT_NE(film.mailguid(), findAfter(Seconds(1)).mailguid());
}

TEST_F(Films, PayWhoeverWatchesAsTheirDayEnds) {
    player.Enter();
    Check();
    Wait(Seconds::_1Day);
    player.Enter();
    Check();
    // Copied, because it is needed after the time has moved on.
    const ProtoMail film = *Find();
    // Fifteen seconds past the end and without a new login, the claim must still go through.
    now = UtcTime(film.expireunixtime()) + Seconds(15);
    ProtoReceiveMailItemsReq claim;
    claim.add_mailguid(film.mailguid());
    claim.set_adcontextid(std::string(16, 'a'));
    player.Call(Rpcs::ReceiveMailItems, claim);
    EXPECT_EQ("", player.Error);
}

// What comes to players from outside, by the screens that it opens.
class Letters : public WholeGameTest {
protected:
    void SetUp() override { Login(); }
};

TEST_F(Letters, BringsTwoHundredPresentsAtOnceOfWhichOneHasExpired) {
    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [this](Saves::Player& player) {
        player.clear_mails();
        for (int i = 0; i < 200; ++i) SendMail(player, "Present", R"({"Currency":{"BlockPiece":1}})", now);
        // One of the 200 will run out a minute from now; the others keep the time they were sent
        // with.
        player.mutable_mails(50)->set_expireunixtime(now.AddSeconds(60).GetValue());
    });
    const auto& pieces = Services().Resolve<Model::WalletRecord>().BlockPiece;
    const BlockPiece before = pieces.Total();
    Services().Resolve<Framework::PopupOpener>().OpenAsync("UIMailBoxPopup");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Take all (200)"); }));
    Rest();
    // The game does not know of it yet.
    Wait(Seconds(61));
    Fingers::Tap("Take all (200)");
    // Only three frames lie between the taps, so that the second may come while the first claim is
    // still under way.
    for (int i = 0; i < 3; ++i) FrameLoop::Run(0.02f);
    Fingers::Tap("Take all (200)");
    ASSERT_TRUE(StepUntil([&] { return pieces.Total() != before; }));
    Rest();
    // 200 letters of one piece each, less the expired one. That letter must not spoil the claim
    // for the rest, and the second tap must not pay again.
    EXPECT_EQ(before + BlockPiece(199), pieces.Total());
}

TEST_F(Letters, LeadsToPlayersButNotAstray) {
    const std::string neighbor = NewPlayer().Enter().simpleuserinfo().mid();
    const std::string link = Nimb::Game::DeepLinkParser::CreateProfileLink(Mid(neighbor));
    // One character too many makes a Mid that belongs to nobody. The game has to say so and come
    // to rest.
    AppsFlyer::OpenLink(link + "0");
    Touch("OK");
    EXPECT_EQ("", WaitForRest());
    AppsFlyer::OpenLink(link);
    Touch("Look");
    const auto& visit = Services().Resolve<Model::ISomeoneVillageVisitInfoProvider>();
    EXPECT_TRUE(StepUntil([&] { return visit.IsVisitVillageOwner(Mid(neighbor)); }));
}

TEST_F(Letters, LeadsHomeWhoeverStartsTheGameByALink) {
    const auto place = [] { return Services().Resolve<Nimb::Game::CameraArm>().RootPosition(); };
    const Base::XZ home = place();
    // The link leads to the player's own profile, so following it must end where the camera stood
    // before.
    const std::string link = Nimb::Game::DeepLinkParser::CreateProfileLink(Services().Resolve<Model::UserRecord>().Mid);
    Scenes::Load("Splash");
    ASSERT_TRUE(StepUntil([] { return Scenes::Active().Name == "Title"; }));
    Rest();
    // Opened while the title is still showing, so the game has to keep the link until the village
    // is in play.
    AppsFlyer::OpenLink(link);
    ASSERT_TRUE(StepUntil([] { return Nimb::Game::MainScene::IsInPlay() && Fingers::Find("Look"); }));
    EXPECT_TRUE(home.Approximately(place(), 1)) << place().ToString();
}

TEST_F(Letters, LeadsHomeFromWhateverIsOpen) {
    const auto opening = Services().Resolve<Framework::PopupOpener>().OpenAsync("UIMailBoxPopup");
    ASSERT_TRUE(StepUntil([&] { return opening.IsCompleted(); }));
    // The handle turns false when its object is destroyed, which is how the end of the test sees
    // that the link has closed the mailbox.
    const Handle<const SceneObject> mailbox = opening.GetResult();
    AppsFlyer::OpenLink(Nimb::Game::DeepLinkParser::CreateProfileLink(Services().Resolve<Model::UserRecord>().Mid));
    Touch("Look");
    EXPECT_TRUE(StepUntil([&] { return !mailbox; }));
}

}
