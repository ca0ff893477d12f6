/*
 * Checks where a tour puts its boxes and Pipos, and which rewards are collected from the server's
 * answer. TourWith builds a record from a few counts and Row a line of points, so that the cases
 * differ only in small numbers. The edges matter most here: too few places or none, no Pipo in the
 * tour, and a Pipo whose level did not change.
 */
#include <gmock/gmock.h>

#include "Base/Records/VillageLayout.h"
#include "Features/CityTour/Ways/CityTourPlaces.h"
#include "Features/CityTour/Ways/CityTourRewardUtil.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Model/Records/Village/SiteRecords.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

using testing::ElementsAre;

namespace {

// A pipo of 0 stands for a tour without one, which a test below relies on.
Model::CityTourRecord TourWith(int platinum, int gold, int silver, int pipo = 0) {
    Protocol::ProtoStartCityTourRes state;
    state.set_totalplatinumcount(platinum);
    state.set_totalgoldcount(gold);
    state.set_totalsilvercount(silver);
    state.set_pickupperkpipokey(pipo);
    return {{}, state, CityTourPerkPipoStatus::NotHaveMet};
}

CityTourCandidates::Points Row(int count) {
    CityTourCandidates::Points points;
    // The points are 12 apart and so all different: Row(2) holds (12, 24) and (24, 24).
    for (int i = 0; i < count; ++i) points.emplace(12 + 12 * i, 24);
    return points;
}

}

TEST(CityTourPlaces, HoldOneBoxEachWhereverThereAreTooFew) {
    struct Case {
        int Places;
        std::vector<CityTourRewardTier> Boxes;
    };
    using enum CityTourRewardTier;
    // The tour has 1 + 2 + 3 = 6 boxes. Two places take only the Platinum and the first Gold, so
    // the better tiers come first when room is short. Ninety places still get no more than six
    // boxes.
    for (const auto& [places, expected] :
         {Case{0, {}}, Case{2, {Platinum, Gold}}, Case{6, {Platinum, Gold, Gold, Silver, Silver, Silver}},
          Case{90, {Platinum, Gold, Gold, Silver, Silver, Silver}}}) {
        SCOPED_TRACE(places);
        const auto candidates = Row(places);
        const auto boxes = CityTourPlaces::CreateCityTourBoxRewardModels(TourWith(1, 2, 3), candidates);
        std::vector<CityTourRewardTier> tiers;
        CityTourCandidates::Points taken;
        for (const CityTourBoxRewardModel& box : boxes) {
            tiers.push_back(box.Tier);
            EXPECT_TRUE(candidates.contains(box.Position));
            // The second part of what insert returns is false when the point was already taken.
            EXPECT_TRUE(taken.insert(box.Position).second) << "Two boxes in one place.";
        }
        EXPECT_EQ(expected, tiers);
    }
}

TEST(CityTourPlaces, HaveRoomForThePipoAndThoseWhoOnlyTalk) {
    // Four squares in a row, of which the last is locked.
    std::vector<SiteGroupLayout> groups;
    // Each square is 12 wide and begins where the last one ends, at 0, 12, 24 and 36.
    for (int i = 0; i < 4; ++i) groups.push_back({SiteGroupIndex(i), {CChunk2(i * 12, 0), UChunk2(12, 12)}});
    using Map = VillageLayoutSerde::IndexMap;
    const VillageLayout layout(VillageLayoutSerde{.Sites = std::vector<SiteLayout>(),
                                                  .SiteGroups = groups,
                                                  .AdjacentSiteIndexMap = Map(),
                                                  .AdjacentSiteGroupIndexMap = Map(),
                                                  .SiteGroupIncludeSiteIndexMap = Map(),
                                                  .AdjacentSiteBySiteGroupIndexMap = Map()});
    // Bits 0 to 2 are set, so the group with index 3 stays locked.
    const Model::SiteGroupUnlockRecord unlocked(SiteGroupBitField(0b0111));
    const CityTourCandidates::Points everywhere = Row(46);
    const std::vector<VillageInteractionObjectKey> two{VillageInteractionObjectKey(2), VillageInteractionObjectKey(3)};
    const auto model = CityTourPlaces::CreateCityTourPipoModel(TourWith(0, 0, 0, 4), layout, unlocked, everywhere, two);
    EXPECT_TRUE(model.ExistPerkPipo());
    EXPECT_EQ(2, model.TalkPipoKeys.size()) << "Each of them stands in one place.";
    EXPECT_EQ(2, model.Positions.size());
    // Without a key there is no such Pipo, however many places there are.
    EXPECT_FALSE(
        CityTourPlaces::CreateCityTourPipoModel(TourWith(0, 0, 0), layout, unlocked, everywhere, {}).ExistPerkPipo());
    // With a key but no place to stand, there is none either.
    EXPECT_FALSE(
        CityTourPlaces::CreateCityTourPipoModel(TourWith(0, 0, 0, 4), layout, unlocked, {}, two).ExistPerkPipo());
}

TEST(CityTourRewards, LeaveOutAPipoWhoCouldNotRise) {
    // The boxes hold 5 crystals in each case, so only the count of the Pipo can differ.
    constexpr const char* boxes = R"({"Rewards":[[["","Crystal","5"]]]})";
    const auto collect = [&](int before, int after) {
        Protocol::ProtoDiscardCityTourRes answer;
        answer.set_receivedrewardjsonstr(boxes);
        auto& pipo = *answer.mutable_duplicateperkpiporeward()->add_perkpipoaddresults();
        pipo.set_perkpipokey(4);
        pipo.set_beforepipolevel(before);
        pipo.set_afterpipolevel(after);
        const RewardGroup rewards = CityTourRewardUtil::CollectRewardGroup(answer);
        return std::pair(rewards.CountItems(PerkKey(4)), rewards.Sum(ItemCurrencyType::Crystal));
    };
    // Going from 0 to 1 or from 4 to 5 counts as one Pipo. Staying at 5 counts as none, and the
    // crystals are still collected.
    EXPECT_EQ(std::pair(1, 5), collect(0, 1));
    EXPECT_EQ(std::pair(1, 5), collect(4, 5));
    EXPECT_EQ(std::pair(0, 5), collect(5, 5));
}

}
