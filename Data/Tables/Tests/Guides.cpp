/*
 * Parses guide and trigger rows from inline JSON and checks how nested lists, omitted fields and
 * unknown names are converted.
 */
#include "Data/Tables/Guides/ContentsGuideTable.h"
#include "Data/Tables/Guides/GuideTables.h"
#include "Data/Tables/Guides/TriggerDataTable.h"
#include "Data/Tables/Tests/TableTest.h"

namespace Nimb::Data {

using GuideTables = TableTest;

TEST_F(GuideTables, ReadBehavioursAsLists) {
    const auto triggers = Parse<TriggerDataTable>(
        R"([{"Key":1,"Behaviors":[["PlayDialogue","Hello"],["ShowStoreReviewPopup"],["Dance","x"]]},{"Key":1}])");
    // Both rows have key 1 and both are kept, so this table is read by position.
    ASSERT_EQ(2, triggers->Count());
    // The first element names the type and the second is an optional value. An unknown name such
    // as "Dance" becomes Error, keeps its "x" and is logged.
    const std::vector<TriggerBehaviour> expected{{TriggerBehaviourType::PlayDialogue, "Hello"},
                                                 {TriggerBehaviourType::ShowStoreReviewPopup, std::nullopt},
                                                 {TriggerBehaviourType::Error, "x"}};
    EXPECT_EQ(expected, (*triggers)[0].Behaviors);
    EXPECT_EQ("[TriggerBehaviourConverter] TriggerBehaviourType 파싱에 실패했습니다. (Dance)\n", TakeLog());
}

TEST_F(GuideTables, InvokeTheTargetUnlessToldOtherwise) {
    const auto guides =
        Parse<TouchGuideTable>(R"([{"Key":"a","GuideSize":[3,4]},{"Key":"b","UseTargetActionInvoke":false}])");
    // Row "a" leaves the field out, so this checks the default.
    EXPECT_TRUE((*guides)["a"].UseTargetActionInvoke);
    EXPECT_EQ(Vector2Int(3, 4), (*guides)["a"].GuideSize);
    EXPECT_FALSE((*guides)["b"].UseTargetActionInvoke);
}

}
