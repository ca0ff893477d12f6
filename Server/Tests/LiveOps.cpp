/*
 * Checks, on a clock that the tests move, that what is given out over days and seasons is paid
 * once, on time and in the right amount. Where play would take too long, a test writes the wanted
 * state into the saved player with Change, then asks the game for an API object, sends requests
 * through it and compares wallet, records and letters before and after. Time moves on with Wait,
 * or jumps to a date by setting now and clock.Time. Letters are read from the saved player and not
 * through the game.
 */
#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Data/Tables/SeasonPass/VeskPassSettings.h"
#include "Network/Player/AchievementApi.h"
#include "Network/Player/DailyMissionApi.h"
#include "Network/Player/EventApi.h"
#include "Network/Player/SocialApi.h"
#include "Network/Player/StoreApis.h"
#include "Network/Player/VeskPassApi.h"
#include "Saves.pb.h"
#include "Server/Tests/Agreement.h"

namespace Nimb::Server {

using namespace Network;

// Gifts, missions, the pass and the board of a season, as they last over days. It is the winter of 2027.
class LiveOps : public Agreement {
protected:
    // Asks the server first, so that the count read from the game's own records is as fresh as its
    // answer.
    int DaysThere() {
        game->Do(game->Ask<IEventApi>().GetEventInfosAsync());
        return game->Records().EventRecordSet.AttendanceRecords().At(gifts).CurrentAttendanceDay;
    }
    std::int64_t Pieces() const { return game->Records().Wallet.BlockPiece.Total().GetValue(); }
    std::int64_t Crystals() const { return game->Records().Wallet.Crystal.Total().GetValue(); }
    // The newest comes last.
    std::vector<std::string> GiftsByMail() const {
        // Hides the member of the same name, which is the key of an event and not a list of
        // letters.
        std::vector<std::string> gifts;
        ChangePlayer(TextIn(account, "mid"), [&](const Saves::Player& player) {
            for (const auto& mail : player.mails()) gifts.push_back(mail.rewarditemsjsonstring());
        });
        return gifts;
    }
    std::size_t CountMails() const { return GiftsByMail().size(); }
    void BuyClothes(const char* piece) {
        game->Do(game->Ask<IItemStoreApi>().BuyItemFromStoreAsync(
            {{ItemStoreKey("CostumeShop"), ItemStoreSalePoolKey(piece), 1}}));
    }
    // Sets the saved total and adds nothing to it: 60 followed by 65 leaves 65, not 125.
    void EarnForPass(int exp) {
        Change([exp](Saves::Player& player) { player.mutable_veskpass()->set_veskpassexp(exp); });
    }

    const EventKey gifts{"FirstGifts"};
    static constexpr VeskPassKey winter{20271}, spring{20272};
};

TEST_F(LiveOps, PayForEachDayOnWhichSomebodyIsThere) {
    EXPECT_EQ(1, DaysThere());
    Wait(Seconds::_1Day * 2);
    EXPECT_EQ(3, DaysThere()) << "The game has run for two nights.";
    // Three more days pass, but a new game begins only at their end, so the count goes from 3 to 4
    // and not to 6.
    Wait(Seconds::_1Day * 3);
    game = NewGame();
    EXPECT_EQ(4, DaysThere()) << "Whoever was away comes on one day.";

    // Asked for only now, since the reference comes from the game object that was replaced above.
    auto& events = game->Ask<IEventApi>();
    const std::int64_t pieces = Pieces();
    game->Do(events.ReceiveAttendanceEventRewardsAsync(gifts, 4));
    const std::int64_t paid = Pieces() - pieces;
    EXPECT_LT(0, paid);
    Wait(Seconds(1));
    game->Do(events.ReceiveAttendanceEventRewardsAsync(gifts, 4));
    EXPECT_EQ(paid, Pieces() - pieces) << "A second tap is paid nothing, and does no harm.";
}

TEST_F(LiveOps, PayMissionsInTheOrderOfTheirGroups) {
    const EventMissionKey first("FirstWeek.1");
    auto& events = game->Ask<IEventApi>();
    // Names one mission and leaves the other list empty. The flags below show that this pays the
    // mission without marking its group as paid.
    game->Do(events.ReceiveMissionEventRewardsAsync({}, {first}));
    // Counted after the first claim, so that the comparison below measures the repeated one alone.
    const std::int64_t pieces = Pieces();
    Wait(Seconds(1));
    game->Do(events.ReceiveMissionEventRewardsAsync({}, {first}));
    EXPECT_EQ(pieces, Pieces());
    auto& week = game->Records()
                     .EventRecordSet.MissionGroupRecords()
                     .At(EventKey("FirstWeek"))
                     .GroupRecords.At(EventGroupKey("FirstWeek"));
    EXPECT_TRUE(week.MemberRecords.At(first).HasReceivedRewardItems);
    EXPECT_FALSE(week.HasReceivedRewardItems);
}

TEST_F(LiveOps, LetThePassRiseAndBeginAnewWithTheSeason) {
    EXPECT_EQ(winter, game->Records().VeskPassRecord.VeskPassKey);
    EarnForPass(60);
    auto* pass = &game->Ask<IVeskPassApi>();
    // Crystals are counted before the two levels are claimed, so the later check of minus 10 also
    // holds that those levels bring none.
    const std::int64_t pieces = Pieces(), crystals = Crystals();
    game->Do(pass->ReceiveVeskPassRewardAsync(winter));
    EXPECT_EQ(200, Pieces() - pieces) << "Two levels.";
    // 55 are missing, of which five full tens cost two crystals each.
    EarnForPass(65);
    // The API is asked for again after the save was changed; no test here keeps one across a
    // Change.
    pass = &game->Ask<IVeskPassApi>();
    game->Do(pass->UnlockVeskPassLevelByCrystalAsync(winter, Level(3)));
    EXPECT_EQ(crystals - 10, Crystals());
    // The third level is reached at 120, so the whole gap of 120 - 65 = 55 is filled although only
    // 50 of it was charged for.
    EXPECT_EQ(VeskPassExp(120), game->Records().VeskPassRecord.VeskPassExp);

    // Taken while the third level is bought but not yet claimed, which is what the letter will be
    // for.
    const std::size_t mails = CountMails();
    Wait(Seconds::_1Day * 90);
    using enum ReceiveVeskPassRewardError;
    EXPECT_EQ(SVR_ERROR_53902_INVALID_VESK_PASS_KEY,
              Game::Await(pass->ReceiveVeskPassRewardAsync(winter)).TryGetError());
    // Once the new season's pass has been fetched, the old one is settled: its unclaimed level has
    // gone out by mail, the key is the next one and the experience is back at 0.
    game->Do(pass->GetVeskPassInfoAsync(false));
    EXPECT_EQ(mails + 1, CountMails()) << "The third level was not taken.";
    EXPECT_EQ(spring, game->Records().VeskPassRecord.VeskPassKey);
    EXPECT_EQ(VeskPassExp(0), game->Records().VeskPassRecord.VeskPassExp);
    // A second look must not settle the old season again, so the number of letters stays.
    game->Do(pass->GetVeskPassInfoAsync(false));
    EXPECT_EQ(mails + 1, CountMails());
}

TEST_F(LiveOps, SendALetterForEachTrackThatWasNotTaken) {
    // The last level takes 1740, and each hundred beyond it is paid.
    Change([](Saves::Player& player) {
        // 1950 - 1740 = 210, which holds two full hundreds and ten that are too few for a third.
        player.mutable_veskpass()->set_veskpassexp(1950);
        player.mutable_veskpass()->set_isactivatedveskpass(true);
        // Only the free track is marked as taken up to a level. Both tracks still have something
        // left, hence the two letters below.
        player.mutable_veskpass()->set_finalfreerewardedlevel(23);
    });
    const std::size_t before = CountMails();
    Wait(Seconds::_1Day * 90);
    game->Do(game->Ask<IVeskPassApi>().GetVeskPassInfoAsync(false));
    const std::vector<std::string> gifts = GiftsByMail();
    // Stops here if a letter is missing, since the index before would otherwise lie past the end
    // of the list.
    ASSERT_EQ(before + 2, gifts.size());
    EXPECT_EQ(R"({"Currency":{"BlockPiece":300,"FreeCrystal":10},"FunctionalItem":[[1003,4],[1010,1]]})",
              gifts[before]);
    // Only the currencies are compared, whatever else this letter holds, while the other one has
    // to match to the last character.
    EXPECT_THAT(gifts.back(), testing::HasSubstr(R"("Currency":{"BlockPiece":200,"Crystal":10,"FreeCrystal":300})"));
}

TEST_F(LiveOps, AskForTheMissionsOfTodayWhenADayHasPassed) {
    // Every mission is set far beyond its goal, so it does not matter which one the server lists
    // first.
    Change([](Saves::Player& player) {
        for (auto& mission : *player.mutable_dailymissions()->mutable_progresslist()) mission.set_completecount(99);
    });
    auto& today = game->Ask<IDailyMissionApi>();
    // Copied by value, so that it outlives the answer it is taken from.
    const auto first = game->Do(today.GetDailyMissionInfoAsync()).Response->progresslist(0);
    const DailyMissionKey key(first.dailymissionkey());
    game->Do(today.ReceiveDailyMissionSingleCompleteRewardAsync(key));
    EXPECT_LT(VeskPassExp(0), game->Records().VeskPassRecord.VeskPassExp);
    Wait(Seconds::_1Day);
    // The mission of yesterday is refused with the code that an ended pass gets too, although its
    // name speaks only of the pass.
    EXPECT_EQ(ReceiveDailyMissionSingleCompleteRewardError::SVR_ERROR_53902_INVALID_VESK_PASS_KEY,
              Game::Await(today.ReceiveDailyMissionSingleCompleteRewardAsync(key)).TryGetError());
    // After the refusal the list of the new day can still be fetched.
    game->Do(today.GetDailyMissionInfoAsync());
}

TEST_F(LiveOps, AddUpThePointsOfTheBoard) {
    const AchievementKey season("2027Winter");
    const AchievementMemberKey tracks("GetTrack1"), summerClothes("Wear2012");
    // Writes a board with 350 points, enough for the step at 300 that is claimed below, and one
    // finished entry for clothes. Nothing is written for the tracks.
    Change([&](Saves::Player& player) {
        auto& board = *player.mutable_liveops()->mutable_board();
        board.set_achievementseasonkey(season.ToString());
        board.set_achievementpoint(350);
        auto& clothes = *board.add_progresslist();
        clothes.set_achievementmemberkey(summerClothes.ToString());
        clothes.set_completecount(1);
    });
    auto& board = game->Ask<IAchievementApi>();
    game->Do(board.GetSeasonAchievementInfoAsync(season));
    const auto& rewards = game->Ask<Data::AchievementDataTable>()[season].PointRewardInfos;
    const std::int64_t crystals = Crystals(), pieces = Pieces();
    game->Do(board.ReceiveSeasonAchievementRewardAsync(AchievementPoint(300)));
    // Both currencies are added up, because it only matters that the step pays something and not
    // in which of them.
    EXPECT_LT(crystals + pieces, Crystals() + Pieces());
    const std::int64_t all = Crystals() + Pieces();
    Wait(Seconds(1));
    game->Do(board.ReceiveSeasonAchievementRewardAsync(AchievementPoint(300)));
    EXPECT_EQ(all, Crystals() + Pieces());
    EXPECT_LT(1U, rewards.size());

    // Nothing has been done for the first one, and the other is for another season.
    for (const auto& key : {tracks, summerClothes}) {
        // Both claims get a regular answer with no points in it, not an error.
        EXPECT_EQ(0, game->Do(board.ReceiveSeasonAchievementPointAsync(key)).Response->deltaachievementpoint());
    }
}

// The board has begun already.
TEST_F(LiveOps, PayForClothesThatWereBoughtBeforeTheirSeason) {
    BuyClothes("Costume2005");
    now = ClockUtils::ParsePSTToUtcTime("2027-04-01-00");
    clock.Time = now;
    const AchievementKey spring("2027Spring");
    Change([&](Saves::Player& player) {
        // Emptied before the key is set, so that no points or progress of the winter count on the
        // spring board.
        player.mutable_liveops()->mutable_board()->Clear();
        player.mutable_liveops()->mutable_board()->set_achievementseasonkey(spring.ToString());
    });
    auto& board = game->Ask<IAchievementApi>();
    game->Do(board.GetSeasonAchievementInfoAsync(spring));
    const auto take = [&](const char* clothes) {
        return game->Do(board.ReceiveSeasonAchievementPointAsync(AchievementMemberKey(clothes)))
            .Response->deltaachievementpoint();
    };
    EXPECT_EQ(50, take("Wear2005"));
    // Nothing in this test buys this piece, so the claim is answered with 0, where the one above
    // brings 50.
    EXPECT_EQ(0, take("Wear2024"));
}

// He played on as the first season ended, up to its last moment, and was away when the second one did.
TEST_F(LiveOps, SendWhatIsLeftOnEachBoard) {
    // Overwrites the points and the last step taken on the current board; neither is added to what
    // was there.
    const auto reach = [this](int points, int taken) {
        Change([=](Saves::Player& player) {
            auto& board = *player.mutable_liveops()->mutable_board();
            board.set_achievementpoint(points);
            board.set_lastrewardedpointkey(taken);
        });
    };
    BuyClothes("Costume2005");
    // One point short of the step at 300, with nothing taken yet.
    reach(299, 0);
    // Half a second before the season ends. The second piece is therefore bought in the winter,
    // and after one more second the third is bought half a second into the spring.
    now = ClockUtils::ParsePSTToUtcTime("2027-04-01-00") - Milliseconds(500);
    clock.Time = now;
    BuyClothes("Costume2010");
    Wait(Seconds(1));
    BuyClothes("Costume2012");
    // Ninety days after the first of April it is the thirtieth of June, and the ten days further
    // down lead to the tenth of July.
    Wait(Seconds::_1Day * 90);
    // The second piece brings fifty more, which he has not taken, and the third one is for the summer.
    reach(510, 300);
    // What he liked in the last week brings forty, even if he comes back in another one.
    Change([this](Saves::Player& player) {
        // With the fifty named above and these forty, 510 points become 600.
        auto& likes = *player.mutable_liveops()->mutable_board()->add_progresslist();
        likes.set_achievementmemberkey("LikePopular");
        likes.set_completecount(5);
        likes.set_lastupdatetime(now.GetValue());
    });
    const std::size_t before = CountMails();
    Wait(Seconds::_1Day * 10);
    // The second round finds the same two letters, so neither board is settled twice.
    for (int login = 0; login < 2; ++login) {
        Wait(Seconds(1));
        game->Do(game->Ask<IAchievementApi>().GetSeasonAchievementInfoAsync(AchievementKey("2027Summer")));
        const std::vector<std::string> gifts = GiftsByMail();
        ASSERT_EQ(before + 2, gifts.size());
        // The letters come in the order of the seasons, the winter's first and the spring's last.
        EXPECT_EQ(R"({"Currency":{"BlockPiece":300}})", gifts[before]);
        EXPECT_EQ(R"({"Currency":{"FreeCrystal":20}})", gifts.back());
    }
}

// For players whose clocks are late, and for those who have tapped at the last moment.
TEST_F(LiveOps, PayForTheBoardAMinuteLonger) {
    const AchievementKey winterBoard("2027Winter"), springBoard("2027Spring");
    const AchievementMemberKey tracks("GetTrack1"), curves("GetCurve1");
    // Ten seconds before the end; the wait of 40 then puts the claims 30 seconds into the new
    // season.
    now = ClockUtils::ParsePSTToUtcTime("2027-04-01-00") - Seconds(10);
    clock.Time = now;
    Change([&](Saves::Player& player) {
        auto& board = *player.mutable_liveops()->mutable_board();
        board.set_achievementseasonkey(winterBoard.ToString());
        board.set_achievementpoint(350);
        // Both entries are equally finished, so that the different results below come only from
        // when each is claimed.
        for (const auto& member : {tracks, curves}) {
            auto& progress = *board.add_progresslist();
            progress.set_achievementmemberkey(member.ToString());
            progress.set_completecount(8);
        }
    });
    auto& board = game->Ask<IAchievementApi>();
    game->Do(board.GetSeasonAchievementInfoAsync(winterBoard));
    Wait(Seconds(40));
    // The 350 points of the winter board grow by 50, although its season is over.
    EXPECT_EQ(400, game->Do(board.ReceiveSeasonAchievementPointAsync(tracks)).Response->finalachievementpoint());
    const std::int64_t all = Crystals() + Pieces();
    game->Do(board.ReceiveSeasonAchievementRewardAsync(AchievementPoint(300)));
    EXPECT_LT(all, Crystals() + Pieces());
    // No time passes here. Fetching the spring board is what ends the grace, and the next claim
    // counts on a board that still has 0 points.
    game->Do(board.GetSeasonAchievementInfoAsync(springBoard));
    EXPECT_EQ(0, game->Do(board.ReceiveSeasonAchievementPointAsync(curves)).Response->finalachievementpoint())
        << "The new one has begun.";
}

TEST_F(LiveOps, ThankBothFriendsOnce) {
    TestPlayer other = NewPlayer();
    other.Enter();
    auto& friends = game->Ask<ISocialApi>();
    using enum EnterFriendInviteEventByCodeError;
    EXPECT_EQ(SVR_ERROR_50003_NOT_EXIST_USER,
              Game::Await(friends.EnterFriendInviteEventByCodeAsync("NOBODY")).TryGetError());
    // The code of a player is the Mid in capital letters.
    game->Do(friends.EnterFriendInviteEventByCodeAsync(ToUpper(other.Mid())));
    EXPECT_EQ(1, Game::Await(friends.GetFriendInviteEventInfoAsync()).TryGetResponse()->lastinvitepoint());
    // The friend has no game running and asks the server directly. Each side must have exactly one
    // point.
    EXPECT_EQ(1, other.Call(Protocol::Rpcs::GetFriendInviteEventInfo).lastinvitepoint());
    Wait(Seconds(1));
    EXPECT_EQ(SVR_ERROR_57001_ALREADY_ENTER_FRIEND_INVITATION_CODE,
              Game::Await(friends.EnterFriendInviteEventByCodeAsync(ToUpper(other.Mid()))).TryGetError());
}

}
