/*
 * Tests follows, news, gifts, search and profiles between the game's own player and others who
 * call the server directly as TestPlayer. What the others do has to show up in the popups, and
 * what is tapped there is checked by asking the server through one of them. Follower gives most
 * tests their second player. CountedCalls counts the game's requests to show that nothing is asked
 * twice, and posted faults refuse or delay answers.
 */
#include "Engine/Interface/InputField.h"
#include "Engine/Interface/ListView.h"
#include "Features/Profiles/Social/Follows/UISocialFollowListPresenter.h"
#include "Features/Profiles/Social/Follows/UISocialUserSearchPresenter.h"
#include "Features/Profiles/Social/Logs/UISocialLogListPresenters.h"
#include "Features/Profiles/Social/NewSocialLogRedDotFlag.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Openers/Players.h"
#include "Model/Records/Friends/FriendRecords.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/Requests/ISender.h"
#include "Protocol/Services/CommunityService.pb.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"
#include "Services/WorldService.pb.h"

namespace Nimb::Server {

using namespace Protocol;

using FollowsOnTheServer = ServerTest;

// Each follows the other, one of them twice, which still counts once. The account is deleted at
// the end of the first round, so the second round has to find 0 in both directions.
TEST_F(FollowsOnTheServer, EndWhenOneOfBothLeavesForGood) {
    TestPlayer player = NewPlayer(), leaving = NewPlayer();
    player.Enter();
    leaving.Enter();
    ProtoFollowReq follow;
    follow.set_targetmid(leaving.Mid());
    player.Call(Rpcs::Follow, follow);
    player.Call(Rpcs::Follow, follow);
    EXPECT_EQ("", player.Error) << "Another device has done so already.";
    follow.set_targetmid(player.Mid());
    leaving.Call(Rpcs::Follow, follow);
    ProtoGetFollowCountInfoReq request;
    request.set_targetmid(player.Mid());
    for (const int count : {1, 0}) {
        const auto counts = player.Call(Rpcs::GetFollowCountInfo, request);
        EXPECT_EQ(count, counts.sendfollowcount());
        EXPECT_EQ(count, counts.receivefollowcount());
        leaving.Call(Rpcs::QuitGameAccount);
    }
}

// What players do for each other, by the popup that shows it.
class Friends : public WholeGameTest {
protected:
    // Counts requests by their method name from its construction on, so it has to exist before the
    // step that it watches.
    struct CountedCalls : Object, Network::IExchangeEventListener {
        explicit CountedCalls(std::string name) : Name(std::move(name)) {
            Services().Resolve<Network::ISender>().RegisterListener(*this);
        }
        // Counts when a request is about to go out, so one that fails later is counted as well.
        void BeforeRequest(const Network::Exchange& exchange) override { Count += exchange.MethodName == Name ? 1 : 0; }
        std::string Name;
        int Count = 0;
    };

    void SetUp() override { Login(); }
    static std::string Me() { return Services().Resolve<Model::UserRecord>().Mid.ToString(); }
    // Of a text with marks for its looks.
    static bool IsShown(const std::string& part) {
        for (const Canvas* canvas : Canvas::Roots()) {
            for (const UIText* text : canvas->Owner().GetComponentsInChildren<UIText>()) {
                // The part may stand anywhere, but within one text and without a mark in its
                // midst.
                if (text->Text.find(part) != std::string::npos) return true;
            }
        }
        return false;
    }
    // Gives the first one found below any root canvas, and throws if there is none, so the popup
    // has to be open before.
    template <class T>
    static T& InPopup() {
        for (const Canvas* canvas : Canvas::Roots()) {
            if (T* found = canvas->Owner().GetComponentInChildren<T>()) return *found;
        }
        throw KeyNotFoundException("The popup is not open.");
    }
    static int CountNew() { return Services().Resolve<Nimb::Game::NewSocialLogRedDotFlag>().CountNewSocialLogs(); }
    // Whether the server has answered all.
    static bool AskForNews() {
        const auto news = Services().Resolve<Nimb::Game::ISocialLogCollector>().RequestLogAsync();
        StepUntil([&] { return news.IsCompleted(); });
        return !news.Error();
    }
    // In seconds.
    static double LongestFrameWithNews() {
        const auto news = Services().Resolve<Nimb::Game::ISocialLogCollector>().RequestLogAsync();
        double longest = 0;
        // Measures from one check to the next: at 1.000, 1.016 and 1.046 the frames took 0.016 and
        // 0.030, and the longest is 0.030. Adding the frame to last gives the time just read, so
        // no moment between two readings is lost.
        StepUntil([&, last = TimeSpent()]() mutable {
            const double frame = TimeSpent() - last;
            longest = std::max(longest, frame);
            last += frame;
            return news.IsCompleted();
        });
        return longest;
    }
    // Lets ten minutes pass, then makes a new player who follows the game's own. He is returned so
    // that the test can go on calling for him. An error is only noted, since ASSERT cannot be used
    // in a function that returns a value.
    TestPlayer Follower() {
        Wait(Seconds(600));
        TestPlayer fan = NewPlayer();
        fan.Enter();
        ProtoFollowReq follow;
        follow.set_targetmid(Me());
        fan.Call(Rpcs::Follow, follow);
        EXPECT_EQ("", fan.Error);
        return fan;
    }
};

TEST_F(Friends, AreNewsUntilThePlayerHasReadThem) {
    ASSERT_TRUE(AskForNews());
    EXPECT_EQ(0, CountNew());
    Follower();
    // The news come from two logs. With the one of gifts refused the request as a whole fails, but
    // the new follower has to be counted all the same.
    Post("/control/faults?path=GetGiftLogList&kind=refused&error=SVR_ERROR_10009_INVALID_PARAMETER");
    EXPECT_FALSE(AskForNews());
    EXPECT_LE(1, CountNew()) << "One log does not wait for the other.";
    ASSERT_TRUE(AskForNews());
    Touch("Friends");
    EXPECT_TRUE(StepUntil([] { return IsShown("follows you."); }));
    EXPECT_TRUE(Fingers::Find("New"));
    // Seeing the news does not yet make them old. That happens on turning to another page, which
    // is why the count drops only after "Gifts".
    EXPECT_LE(1, CountNew());
    Touch("Gifts");
    EXPECT_EQ(0, CountNew());
    Touch("News");
    EXPECT_TRUE(IsShown("follows you."));
    EXPECT_FALSE(Fingers::Find("New"));
    // What has been read has to stay so after a new login.
    Login();
    EXPECT_EQ(0, CountNew());
}

TEST_F(Friends, AreSeenAsSoonAsThePlayerLooksForThem) {
    ASSERT_TRUE(AskForNews());
    // Nobody asks for news after this, so opening the popup has to fetch them itself.
    Follower();
    Touch("Friends");
    EXPECT_TRUE(StepUntil([] { return IsShown("follows you."); }));
}

TEST_F(Friends, LieOverNothingThatBeganMeanwhile) {
    Post("/control/faults?path=GetSocialLog2List&delay=800");
    Touch("Friends");
    // Falls into the time in which the popup still waits for its delayed answer. Only the popup
    // may open then: "Jump" would show that the walk has begun underneath.
    Fingers::Tap("Walk");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Gifts"); }));
    EXPECT_FALSE(Fingers::Find("Jump"));
}

// They come while the player plays.
TEST_F(Friends, TellAHundredNewsWithoutStoppingTheGame) {
    Follower();
    ChangePlayer(Me(), [](Saves::Player& player) {
        // A copy, because the next line deletes the entry that it is taken from. Follower has made
        // sure that there is one.
        const ProtoSocialLog2 log = *player.sociallog().rbegin();
        player.clear_sociallog();
        while (player.sociallog_size() < 100) *player.add_sociallog() = log;
    });
    // Less than 5 ms on a free machine. What else holds up a frame now and then, such as the sanitizer that empties its
    // store of freed memory, does not do so each time that the news come.
    double longest = 1;
    // The least of the five longest frames counts: 0.030 in one round and 0.004 in another give
    // 0.004. A delay fails the test only if it comes back in every round.
    for (int i = 0; i < 5; ++i) longest = std::min(longest, LongestFrameWithNews());
    EXPECT_GT(0.02, longest);
    EXPECT_LE(100, CountNew());
    Touch("Friends");
    ASSERT_TRUE(StepUntil([] { return IsShown("follows you."); }));
    const auto& list = *InPopup<Nimb::Game::UISocialLogListPresenter>().GetComponentInChildren<ListView>();
    EXPECT_LE(101, list.ItemCount());
    // Although the list has more than a hundred items, it may have only those few rows that fit
    // into view.
    EXPECT_GT(12, list.ShownItemCount());
}

TEST_F(Friends, ComeInPages) {
    std::vector<std::string> mids;
    for (int i = 0; i < 32; ++i) mids.push_back(NewPlayer().Enter().simpleuserinfo().mid());
    ChangePlayer(Me(), [&](Saves::Player& player) {
        for (const std::string& mid : mids) player.add_follows()->set_mid(mid);
        // The 21st of the 32 becomes somebody who does not exist. He is left out, so 31 remain in
        // the end.
        player.mutable_follows(20)->set_mid("gone");
    });
    CountedCalls pages(Rpcs::GetFollowUserList.MethodName());
    Touch("Friends");
    Touch("Follows");
    auto& list = *InPopup<Nimb::Game::UISocialFollowListPresenter>().GetComponentInChildren<ListView>();
    ASSERT_TRUE(StepUntil([&] { return list.ItemCount() == 30; }));
    // Row 29 is the last of the first page, and row 30 comes with the second. Going back and forth
    // afterwards must not ask for either again, which leaves two requests.
    for (const int row : {29, 30, 0, 30, 0}) {
        list.MoveToItem(row);
        Rest();
    }
    EXPECT_EQ(31, list.ItemCount());
    EXPECT_EQ(2, pages.Count);
}

TEST_F(Friends, StayInTheListWhenThePlayerFollowsThemNoMore) {
    TestPlayer fan = Follower();
    Touch("Friends");
    Touch("Follows");
    Touch("Followers");
    Touch("Follow");
    EXPECT_TRUE(StepUntil([] { return IsShown("You follow "); }));
    ProtoGetFollowCountInfoReq counts;
    counts.set_targetmid(Me());
    // The fan asks, but about the game's own player: it is his follow that has to be on the
    // server.
    EXPECT_EQ(1, fan.Call(Rpcs::GetFollowCountInfo, counts).sendfollowcount());
    // The page of those whom he follows has the same word above it.
    Touch("Following");
    EXPECT_TRUE(StepUntil([&] { return fan.Call(Rpcs::GetFollowCountInfo, counts).sendfollowcount() == 0; }));
    // The row is still there and offers to follow again, as the fan himself has not stopped
    // following.
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Follow"); }));
}

// Both the profile of somebody and the corner of his village offer it.
TEST_F(Friends, AreFollowedOnceByTwoButtons) {
    CountedCalls calls(Rpcs::Follow.MethodName());
    auto& follows = Services().Resolve<Nimb::Game::IFollowService>();
    const Mid friendly(Follower().Mid());
    // Both calls start before any frame runs, so the second comes while the first is still under
    // way. Both have to complete, but with one request between them.
    const auto first = follows.FollowAsync(friendly, ""), second = follows.FollowAsync(friendly, "");
    EXPECT_TRUE(StepUntil([&] { return first.IsCompleted() && second.IsCompleted(); }));
    EXPECT_EQ(1, calls.Count);
}

TEST_F(Friends, HaveOneProfileUntilTheyLeaveForGood) {
    TestPlayer fan = Follower();
    const std::string own = Services().Resolve<Model::UserRecord>().Name, name = fan.Enter().simpleuserinfo().name();
    // Taps twice, one frame apart, so that the second tap comes while the profile may still be
    // loading. The popups are counted only when loading is over.
    const auto countAfterTwoTaps = [](const std::string& player) {
        for (int i = 0; i < 2; ++i) {
            Fingers::Tap(player);
            FrameLoop::Run(0.02f);
        }
        StepUntil([] { return !Services().Resolve<Framework::ILoadingFlag>().IsActive(); });
        Rest();
        return Services().Resolve<Framework::PopupStack>().Count();
    };
    EXPECT_EQ(1, countAfterTwoTaps(own));
    SyntheticInput::Strike(Key::Escape);
    Touch("Friends");
    Touch("Follows");
    Touch("Followers");
    ASSERT_TRUE(StepUntil([&] { return Fingers::Find(name); }));
    // The list of friends and one profile on top of it. Two profiles would make 3.
    EXPECT_EQ(2, countAfterTwoTaps(name));
    SyntheticInput::Strike(Key::Escape);
    Rest();
    fan.Call(Rpcs::QuitGameAccount);
    // Only the list is left, as no profile opens for somebody who has gone.
    EXPECT_EQ(1, countAfterTwoTaps(name));
    EXPECT_TRUE(Fingers::Find("This player has left."));
}

// Whoever is in a hurry presses the back key from the first moment on. Pictures and answers come when it is closed.
TEST_F(Friends, HaveProfilesThatCloseWhileTheyLoad) {
    Post("/control/faults?path=&delay=150&times=30");
    const auto opening = Services().Resolve<Nimb::Game::IUserProfilePopupOpener>().OpenAsync(
        Mid("neighbor2"), false, true, Nimb::Game::UserProfileTabType::Profile);
    const auto& popups = Services().Resolve<Framework::PopupStack>();
    EXPECT_TRUE(StepUntil([&] {
        // An empty stack alone is not enough, since it is empty before the popup appears too. The
        // opening has to be completed as well, and Escape is struck at each check until then.
        const bool isOver = opening.IsCompleted() && popups.Count() == 0;
        if (!isOver) SyntheticInput::Strike(Key::Escape);
        return isOver;
    }));
    EXPECT_EQ("", WaitForRest());
    Rest();
    // Late answers must not bring the popup back.
    EXPECT_EQ(0, popups.Count());
    Delete("/control/faults");
}

// While the player is at home.
TEST_F(Friends, BringGiftsThatHeSees) {
    const auto& buildings = Services().Resolve<Model::SegmentRecordSet>();
    const SegmentGuid railway = buildings.First(BuildingKey("aAttraction6x2")).Guid;
    // Asked once before the gift is sent, so that the gift can only come with the second request.
    ASSERT_TRUE(AskForNews());
    TestPlayer giver = NewPlayer();
    giver.Enter();
    ProtoSendSpecialBlockGiftReq gift;
    gift.set_segmentguidbytes(railway.ToByteString());
    gift.set_blockkey(233);
    giver.Call(Rpcs::SendSpecialBlockGift, gift);
    ASSERT_EQ("", giver.Error);
    ASSERT_TRUE(AskForNews());
    const auto& gifts = Services().Resolve<Model::ReceiveSpecialBlockGiftAvailableRecord>();
    EXPECT_TRUE(StepUntil([&] { return gifts.Contains(railway); }));
}

TEST_F(Friends, AreFoundByNameAndNumber) {
    const auto user = NewPlayer().Enter().simpleuserinfo();
    const auto& me = Services().Resolve<Model::UserRecord>();
    CountedCalls searches(Rpcs::SearchUserInSocialPanel.MethodName());
    Touch("Friends");
    Touch("Search");
    auto& search = InPopup<Nimb::Game::UISocialUserSearchPresenter>();
    const auto find = [&](const std::string& text) {
        search.GetComponentInChildren<InputField>()->SetText(text);
        search.OnSearch();
        Rest();
    };
    find("Nobody#000001");
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Nobody has this name and number."); }));
    EXPECT_TRUE(IsShown("by their name and number"));
    // The name is written in small letters and has to be found all the same. The number is filled
    // up to six digits, so 42 becomes #000042.
    for (int i = 0; i < 2; ++i) find(fmt::format("{}#{:06}", ToLower(user.name()), user.serialtag()));
    EXPECT_TRUE(StepUntil([&] { return Fingers::Find(user.name()); }));
    EXPECT_TRUE(Fingers::Find("Visit"));
    find(me.ToSimple().ToNameAndSerialTag());
    EXPECT_TRUE(Fingers::Find(fmt::format("#{:06}", me.ToSimple().SerialTag.GetValue())));
    // Four searches, but two requests: the unknown name and the first search for the user.
    // Repeating that search and looking for oneself must not reach the server.
    EXPECT_EQ(2, searches.Count);
}

}
