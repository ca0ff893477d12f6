/*
 * Checks the rules by which blueprints are ordered, counted, merged and warned about, mostly by
 * calling static functions on records held in memory. Publish fills the shared record set through
 * the same kind of protocol message each time and returns the guid for later use. Most
 * expectations join the one-letter names into a string, so that a single comparison covers both
 * choice and order. Only the test of the grade icon builds scene objects, from a template written
 * inline.
 */
#include <gtest/gtest.h>

#include "Data/Tables/Blueprints/BlueprintSettings.h"
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Objects/Templates.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintRewardRecord.h"
#include "Features/CreatorStudio/Grades/UICreatorGradeIconSizeSwitchPresenter.h"
#include "Features/CreatorStudio/Market/BlueprintMarketPanelOpener.h"
#include "Features/CreatorStudio/Market/UIBlueprintMarketListPresenter.h"
#include "Features/CreatorStudio/Market/UIBlueprintMarketPanelPresenter.h"
#include "Features/CreatorStudio/Published/PublishedBlueprintManagementPanelOpener.h"
#include "Features/CreatorStudio/Rewards/UIPublishedBlueprintRewardPopupPresenter.h"
#include "Features/CreatorStudio/Studio/UICreatorBlueprintBestScorePresenter.h"
#include "Features/CreatorStudio/Studio/UIStudioButtons.h"
#include "Framework/System/Badges/RedDotFlag.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Protocol/Entities/Blueprint.pb.h"

namespace Nimb::Game {

using enum BlueprintRewardType;

class Studio : public testing::Test {
protected:
    // Each is newer than those before.
    BlueprintGuid Publish(std::string name, int sales) {
        Protocol::ProtoSaleBlueprintSimpleInfo info;
        const BlueprintGuid guid(Guid::New());
        info.set_blueprintguidbytes(guid.ToByteString());
        info.set_blueprintname(std::move(name));
        info.set_buycount(sales);
        info.set_createunixtimesec(++time);
        records.Add(std::make_shared<PublishedBlueprintRecord>(info));
        return guid;
    }
    // Looks the guids up in the records, so each must have been added before.
    std::string NamesOf(const std::vector<BlueprintGuid>& guids) const {
        std::string names;
        for (const BlueprintGuid guid : guids) names += records[guid]->Name;
        return names;
    }

    // Rises by one with each Publish, so no two blueprints share a creation time and order by age
    // is certain.
    int time = 0;
    PublishedBlueprintRecordSet records;
};

TEST_F(Studio, HonoursWhatHasSoldBest) {
    // B is left out for having no sales, and E comes fourth and falls to the limit of 3. A and D
    // tie at 2, where D is newer.
    for (const auto& [name, sales] : {std::pair{"A", 2}, {"B", 0}, {"C", 7}, {"D", 2}, {"E", 1}}) Publish(name, sales);
    std::string best;
    for (const auto& blueprint : UICreatorBlueprintBestScorePresenter::GetHighestRecords(records, 3)) {
        best += blueprint->Name;
    }
    EXPECT_EQ("CDA", best) << "The newer one of two that are equal comes first.";
}

TEST_F(Studio, PutsTheOldestOfTheBestSellersFirstInAMarket) {
    const auto order = [this] {
        BlueprintListItems rows;
        for (const auto& blueprint : records) rows.emplace_back(blueprint, BlueprintButtonSize::Normal);
        // An empty guid means that no row was raised. The star in the result makes this visible.
        const bool hasBest = UIBlueprintMarketListPresenter::RaiseBestSeller(rows) != BlueprintGuid();
        std::string names = hasBest ? "*" : "";
        for (const auto& blueprint : rows.GetAllBlueprint()) names += blueprint->Name;
        return names;
    };
    EXPECT_EQ("", order());
    Publish("A", 0);
    Publish("B", 0);
    EXPECT_EQ("AB", order());
    Publish("C", 4);
    Publish("D", 4);
    // C and D tie at 4 sales. The older C moves to the front, and the others, D included, keep
    // their places.
    EXPECT_EQ("*CABD", order());
}

TEST_F(Studio, CountsOnlyWhatIsStillForSale) {
    Publish("A", 0);
    Protocol::ProtoSimpleBlueprintInfo withdrawn;
    withdrawn.set_blueprintguidbytes(BlueprintGuid(Guid::New()).ToByteString());
    withdrawn.set_blueprintstate(Protocol::Deleted);
    records.Add(std::make_shared<PublishedBlueprintRecord>(withdrawn));
    // The set holds two records, but the deleted one is not counted.
    EXPECT_EQ(1, UIBlueprintMarketPanelPresenter::CountOnSale(records));
}

TEST_F(Studio, ShowsSomeGradesLarger) {
    CreatorGradeIconCatalog catalog;
    const SceneObject& original = ReadTemplate("Grade", R"({"components":{"UICreatorGradeIconSizeSwitchPresenter":{
"_gradeIconImage":"Usual","_largeSizeImage":"Large","_useLargeSizeGrades":["Star"],"_creatorGradeIconCatalog":"Icons"}},
"children":{"Usual":{"rect":{},"components":{"UIImage":{}}},"Large":{"rect":{},"components":{"UIImage":{}}}}})",
                                               [&](std::string_view, const WantedObject&) { return &catalog; });
    SceneObject& icon = Templates::Instantiate(original);
    const auto shown = [&](CreatorGrade grade) {
        icon.GetComponent<UICreatorGradeIconSizeSwitchPresenter>()->SetGrade(grade, 1);
        std::string names;
        for (const UIImage* image : icon.GetComponentsInChildren<UIImage>()) names += image->Owner().Name;
        return names;
    };
    EXPECT_EQ("Usual", shown(CreatorGrade::Wood));
    EXPECT_EQ("Large", shown(CreatorGrade::Star));
    // Wood is asked for again after Star to prove that the icon also switches back. Each answer
    // names one image, so the other must be out of sight.
    EXPECT_EQ("Usual", shown(CreatorGrade::Wood));
}

TEST_F(Studio, LoadsFirstWhatIsSeenFirst) {
    std::vector<BlueprintGuid> guids;
    for (char name = 'A'; name <= 'Z'; ++name) guids.push_back(Publish(std::string(1, name), 0));
    Framework::RedDotFlag flag;
    // Only B has a reward waiting, which moves it ahead of all newer ones in the management list.
    const PublishedBlueprintRewardRecord rewards({{.BlueprintGuid = guids[1], .RewardType = Registration}}, flag);
    const auto list = [&](std::optional<BlueprintGuid> focus) {
        return NamesOf(PublishedBlueprintManagementPanelOpener::ListFirst(records, rewards, focus));
    };
    // Twenty names: B for its reward, then the 19 newest from Z down to H.
    EXPECT_EQ("BZYXWVUTSRQPONMLKJIH", list({}));
    // The focus is F. The list starts ten places before it, at P, and runs to the end after 15
    // names. B is absent because its place is at the very front.
    EXPECT_EQ("PONMLKJIHGFEDCA", list(guids[5]));
    // A focus that is not among the records counts as none.
    EXPECT_EQ(list({}), list(BlueprintGuid(Guid::New())));
    EXPECT_EQ("ZYXWVU", NamesOf(BlueprintMarketPanelOpener::ListFirst(records, {})));
    // The market lists six at a time. With the focus on Q it starts three places before, at T, and
    // ends at O.
    EXPECT_EQ("TSRQPO", NamesOf(BlueprintMarketPanelOpener::ListFirst(records, guids['Q' - 'A'])));
}

TEST_F(Studio, WarnsOfLittleRoomBeforeAllElse) {
    BlueprintSettings settings;
    settings.BlueprintMaxRegistrableCount = 10;
    settings.BlueprintMaxWarningCount = 2;
    using enum PublishedBlueprintDot;
    EXPECT_EQ(None, FindPublishedBlueprintDot(settings, 7, false, false));
    EXPECT_EQ(New, FindPublishedBlueprintDot(settings, 7, true, true));
    EXPECT_EQ(Reward, FindPublishedBlueprintDot(settings, 7, false, true));
    // The limit is 10 and the warning margin 2. A count of 8 leaves just two places and warns
    // despite both flags, while 7 leaves three and lets the flags through.
    EXPECT_EQ(AlmostFull, FindPublishedBlueprintDot(settings, 8, true, true));
    EXPECT_EQ(Full, FindPublishedBlueprintDot(settings, 10, true, true));
}

TEST_F(Studio, ListsWhatEachBlueprintHasBrought) {
    const BlueprintGuid a = Publish("A", 3), b = Publish("B", 0);
    const auto merged = UIPublishedBlueprintRewardPopupPresenter::MergeByBlueprint(
        {{.BlueprintGuid = a, .RewardType = SellReward, .SalesCount = 2},
         {.BlueprintGuid = a, .RewardType = Registration},
         {.BlueprintGuid = b, .RewardType = SellReward},
         {.BlueprintGuid = a, .RewardType = SellReward, .SalesCount = 1}});
    // Four entries become two: the sales of a add up to 2 + 1 = 3, its registration stays apart,
    // and the entry of b, which names no sales, is dropped. An assertion, since the lines below
    // index into the result.
    ASSERT_EQ(2u, merged.size());
    // The registration leads although it was given after the first sale.
    EXPECT_EQ(Registration, merged[0].RewardType);
    EXPECT_EQ(3, merged[1].SalesCount);
}

}
