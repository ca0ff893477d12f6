/*
 * Covers records built from server responses about city ratings, city tours, social logs, creators
 * and magazine categories. Most tests parse a response from its text form, construct the record
 * from it and check what it derives, such as rounds, remaining rewards or a sort order. Fields
 * left out of the text matter as much as those given, since they show which defaults a record
 * falls back on.
 */
#include <gmock/gmock.h>

#include "Base/Time/Calendar.h"
#include "Data/Tables/Blueprints/BlueprintMagazineTables.h"
#include "Model/Records/Blueprints/CustomMagazineCategoryRecords.h"
#include "Model/Records/Cities/CityRatingRecommendListRecord.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Model/Records/Creators/CreatorRecords.h"
#include "Model/Records/Friends/FriendRecords.h"
#include "Model/Records/Tests/Messages.h"
#include "Protocol/Services/CommunityService.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

using testing::ElementsAre;

TEST(CityRating, GoesByRoundsOfThree) {
    FixedClock clock(ClockUtils::ParsePSTToUtcTime("2024-03-05-12"));
    const Calendar calendar(clock, GameDateConverter::CreateBasePST());
    // Six cities make two rounds, slots 0 to 2 and 3 to 5. The first two already carry a score, so
    // the first round is under way and slot 2 is the next to rate.
    auto response = Read<Protocol::ProtoGetCityRatingInfos2Res>(
        "CityRatingInfos { Mid: 'a' RatingScore: 5 } CityRatingInfos { Mid: 'b' RatingScore: 1 } "
        "CityRatingInfos { Mid: 'c' } CityRatingInfos { Mid: 'd' } CityRatingInfos { Mid: 'e' } "
        "CityRatingInfos { Mid: 'f' }");
    response.set_lastresettime(clock.Time.GetValue());
    CityRatingRecommendListRecord cities(response);
    EXPECT_EQ(CityRatingRoundState::Progressing, cities.GetRoundState());
    // This third rating completes the first round. The second one is Ready, not Progressing,
    // because none of its slots is rated yet.
    cities.Rate(cities.CurrentSlotToRate(), CityRatingScore::Four);
    EXPECT_EQ(2, cities.CurrentRound());
    EXPECT_EQ(CityRatingRoundState::Ready, cities.GetRoundState());

    for (int slot = 3; slot < 6; ++slot) cities.Rate(CityRatingSlotIndex(slot), CityRatingScore::Two);
    EXPECT_EQ(CityRatingRoundState::End, cities.GetRoundState());
    // After the last rating the current round stays on the final three slots and does not move on
    // to an empty third round.
    const auto lastRound = ElementsAre(CityRatingSlotIndex(3), CityRatingSlotIndex(4), CityRatingSlotIndex(5));
    EXPECT_THAT(cities.GetCurrentRoundSlots(), lastRound);
    EXPECT_THROW(cities.Rate(CityRatingSlotIndex(6), CityRatingScore::Two), IndexOutOfRangeException);

    // All rounds being rated does not make the list itself end; that depends on the calendar. Noon
    // on 5 March plus 12 hours is midnight on 6 March in PST, and by then the list that was reset
    // on the 5th is over.
    EXPECT_FALSE(cities.IsEnd(calendar));
    clock.Time = clock.Time.AddHours(12);
    EXPECT_TRUE(cities.IsEnd(calendar));

    // Removes four entries starting at index 2, which leaves 'a' and 'b'. A round may thus hold
    // fewer than three slots.
    response.mutable_cityratinginfos()->DeleteSubrange(2, 4);
    cities.Set(response);
    EXPECT_THAT(cities.GetCurrentRoundSlots(), ElementsAre(CityRatingSlotIndex(0), CityRatingSlotIndex(1)));
}

TEST(CityTour, IsDoneWithAllBoxesAndThePipo) {
    CityTourRecord tour({},
                        Read<Protocol::ProtoStartCityTourRes>("PickUpPerkPipoKey: 4 TotalGoldCount: 1 "
                                                              "TotalSilverCount: 3 ReceivedSilverCount: 3"),
                        CityTourPerkPipoStatus::Done);
    EXPECT_EQ(PerkKey(4), tour.PickUpPerkPipoKey);
    // Receivable is the total less what was received: gold has 1 - 0 = 1 left and silver 3 - 3 =
    // 0, so gold alone keeps the tour open.
    EXPECT_EQ(1, tour.GetReceivableRewardCount(CityTourRewardTier::Gold));
    EXPECT_FALSE(tour.ReceivedAllReward());
    tour.ReceiveReward(CityTourRewardTier::Gold);
    EXPECT_TRUE(tour.ReceivedAllReward());
    // As long as the tour has a pipo key, its status must be Done as well; Owned is not enough.
    // Once the key is reset, the status no longer counts.
    tour.PerkPipoStatus = CityTourPerkPipoStatus::Owned;
    EXPECT_FALSE(tour.ReceivedAllReward());
    tour.PickUpPerkPipoKey.reset();
    EXPECT_TRUE(tour.ReceivedAllReward());
    // With all totals at zero there is nothing left to receive, yet this must not pass for a
    // completed tour.
    const CityTourRecord emptyVillage({}, {}, CityTourPerkPipoStatus::NotHaveMet);
    EXPECT_FALSE(emptyVillage.ReceivedAllReward()) << "Nothing there would count the tour.";
    EXPECT_EQ(Protocol::ProtoReceiveCityTourRewardReq::CITY_TOUR_REWARD_TIER_SILVER,
              Marshal(CityTourRewardTier::Silver));
}

TEST(SocialLogs, AreSortedAndCountedByTime) {
    // The later log comes first in the message, so finding 'early' at the front shows that the
    // repo sorts by ascending time.
    const auto response = Read<Protocol::ProtoGetSocialLog2ListRes>(
        "SocialLogList { SenderMid: 'late' CreateUnixTime: 30 } SocialLogList { SenderMid: 'early' CreateUnixTime: 10 "
        "}");
    const SocialLogRecordRepo logs(response.socialloglist());
    EXPECT_EQ(Mid("early"), logs.begin()->SenderMid);
    EXPECT_EQ(UtcTime(30), logs.GetLatestLogTime());
    // Only logs after the given time are new: the one at exactly 10 is left out and the one at 30
    // counts.
    EXPECT_EQ(1, logs.GetNewSocialLogCount(UtcTime(10)));
    EXPECT_EQ(UtcTime(), GiftLogRecordRepo().GetLatestLogTime());
}

TEST(Creators, HaveTheirBestGradesOnShow) {
    // The list is returned by value because the record it belongs to is a temporary that is gone
    // when the lambda returns.
    const auto achieved = [](const char* text) {
        return CreatorBlueprintSummaryRecord(Read<Protocol::ProtoGetCreatorStudioSummaryRes>(text))
            .BlueprintGradeAchievement;
    };
    // No more than the first five grades are kept, and a shorter list is not padded.
    EXPECT_THAT(achieved("AchieveBlueprintGrade: [9, 8, 7, 6, 5, 4, 3]"), ElementsAre(9, 8, 7, 6, 5));
    EXPECT_THAT(achieved("AchieveBlueprintGrade: [9, 8]"), ElementsAre(9, 8));
}

TEST(Creators, MayChooseAThemeBeforeTheyBuild) {
    // A theme alone is a valid build info; the target segment then reads as None.
    const CreatorChallengeRecord challenge(Read<Protocol::ProtoCreatorChallengeBuildInfo>("ThemeKey: 'Sea'"));
    EXPECT_EQ(CreatorChallengeThemeKey("Sea"), challenge.ThemeKey());
    EXPECT_EQ(SegmentGuid::None, challenge.TargetSegmentGuid());
}

TEST(MagazineCategories, NeedNoHeaderAndNoSeason) {
    // The header and the acquisition guide are not set at all, and the record must still be
    // constructed, with an empty header key and an empty guide.
    const CustomMagazineCategoryInfoRecord category(Read<Protocol::ProtoCustomMagazineCategoryInfo>(
        R"(CategoryGuid: '01234567-89ab-cdef-0123-456789abcdef' CategoryTitleJsonStr: '{"TextKey":"Spring"}')"));
    EXPECT_EQ(TextKey("Spring"), category.CategoryTitle.TextKey);
    EXPECT_TRUE(category.HeaderTitle.TextKey.IsNullOrEmpty() && category.AcquisitionGuide.empty());
}

TEST(MagazineCategories, MayBeNewerThanTheGame) {
    // The guide is a JSON list of pairs whose first element names the type. The '{}' texts are
    // valid objects without a text key.
    const CustomMagazineCategoryInfoRecord category(Read<Protocol::ProtoCustomMagazineCategoryInfo>(
        R"(CategoryGuid: '01234567-89ab-cdef-0123-456789abcdef' Type: HeadTextWithSeason ButtonSize: Half
           CategoryTitleJsonStr: '{"TextKey":"Spring"}' CategoryDescriptionJsonStr: '{}' HeaderTitleJsonStr: '{}'
           HeaderDescriptionJsonStr: '{}' AcquisitionGuideJsonStr: '[["Event","Spring"]]')"));
    EXPECT_EQ(TextKey("Spring"), category.CategoryTitle.TextKey);
    EXPECT_EQ(CategoryButtonSize::Half, category.ButtonSize);
    EXPECT_EQ(AcquisitionGuideType::Event, category.AcquisitionGuide.front().Type);
    EXPECT_EQ(CustomMagazineCategoryType::HeadTextWithSeason, category.Type);
    // The conversion takes a plain number, and one such as 7 becomes Default instead of throwing.
    EXPECT_EQ(CustomMagazineCategoryType::Default, CustomMagazineCategoryInfoRecord::ConvertToType(7));
    EXPECT_EQ(CategoryButtonSize::Normal, CustomMagazineCategoryInfoRecord::ConvertToButtonSize(1));
}

}
