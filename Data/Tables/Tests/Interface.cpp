/*
 * Parses the menu, feature and notification tables from inline JSON and checks their lookups
 * beyond the plain key. The tests separate misses that give an empty result from those that throw
 * or log. Reading the log between steps ties a message to the call that caused it.
 */
#include "Data/Tables/Interface/FunnelLogTable.h"
#include "Data/Tables/Interface/ManagedFeatureTable.h"
#include "Data/Tables/Interface/MenuStructureTable.h"
#include "Data/Tables/Interface/PushNotificationTable.h"
#include "Data/Tables/Tests/TableTest.h"

namespace Nimb::Data {

using InterfaceTables = TableTest;

TEST_F(InterfaceTables, SortTheMenuByGroups) {
    const auto menu = Parse<MenuStructureTable>(R"([{"Key":"Guide","SortMenuGroup":5,"SortBy":1},
        {"Key":"Setting","SortMenuGroup":1,"SortBy":5}, {"Key":"CleanRobot","SortMenuGroup":1,"SortBy":2}])");
    // Rows are sorted by SortMenuGroup and then by SortBy: CleanRobot (1, 2), Setting (1, 5),
    // Guide (5, 1).
    EXPECT_EQ(MenuStructureKey::CleanRobot, (*menu)[0].Key);
    EXPECT_EQ((std::vector{1, 5}), menu->GroupIndexList());
    // The pair is a group number and a zero-based position within that group, not a SortBy value.
    EXPECT_EQ(MenuStructureKey::Setting, (*menu)[std::pair(1, 1)].Key);
    EXPECT_EQ(1u, menu->GetGroup(5).size());
    // An unknown group is just empty, whereas a position past the end of a group throws, as the
    // next check shows.
    EXPECT_EQ(0u, menu->GetGroup(2).size());
    EXPECT_THROW((*menu)[std::pair(5, 1)], IndexOutOfRangeException);
}

TEST_F(InterfaceTables, TellFeaturesFromSceneObjects) {
    const auto features = Parse<ManagedFeatureTable>(R"([
        {"Key":"gate","FeatureType":"SceneObject","Parameter":["Gate","x"]},
        {"Key":"empty","FeatureType":"SceneObject"},
        {"Key":"shop","FeatureType":"Contents","Parameter":["CashShop"]},
        {"Key":"part","FeatureType":"Contents","Parameter":["CityTour","a","b"]},
        {"Key":"unknown","FeatureType":"Contents","Parameter":["Nothing"]}])");
    EXPECT_EQ("Gate", (*features)[0].TryGetSceneObjectId());
    EXPECT_EQ(std::nullopt, (*features)[0].TryGetManagedFeature());
    // The first parameter names the feature and the rest become its arguments. With nothing left
    // over the arguments are nullopt, not an empty list.
    EXPECT_EQ((ManagedFeature{FeatureType::CashShop, std::nullopt}), (*features)[2].TryGetManagedFeature());
    EXPECT_EQ((ManagedFeature{FeatureType::CityTour, {{"a", "b"}}}), (*features)[3].TryGetManagedFeature());
    EXPECT_EQ("part", features->GetKeyByFeatureType(FeatureType::CityTour).ToString());
    EXPECT_EQ("", features->GetKeyByFeatureType(FeatureType::CityRating).ToString());
    // Asking a row for the other kind, or for a feature that no row has, is no error and must not
    // be logged.
    EXPECT_EQ("", TakeLog());

    // A bad row passes parsing quietly and is logged once it is asked for its value, with its key
    // in brackets.
    EXPECT_EQ(std::nullopt, (*features)[1].TryGetSceneObjectId());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("(empty)"));
    EXPECT_EQ(std::nullopt, (*features)[4].TryGetManagedFeature());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("(unknown)"));
}

TEST_F(InterfaceTables, FindNotificationsByTheirType) {
    const auto notifications =
        Parse<PushNotificationTable>(R"([{"Key":"Push_VillageLike","Title":"a"},{"Key":"Push_New","Title":"b"}])");
    EXPECT_EQ("a", (*notifications)[LocalPushNotificationType::Push_VillageLike].Title.ToString());
    // The key "Push_New" matches no known type, so its row is found under Error. A known type
    // without a row throws instead.
    EXPECT_EQ("b", (*notifications)[LocalPushNotificationType::Error].Title.ToString());
    EXPECT_THROW((*notifications)[LocalPushNotificationType::Push_BlueprintLike], KeyNotFoundException);
}

}
