#include "Data/Tables/Guides/ContentsGuideTable.h"
#include "Data/Tables/Guides/PlayConditionValidators.h"
#include "Data/Tables/Tests/ValidatorTest.h"

namespace Nimb::Data {

using Validators = ValidatorTest;

TEST_F(Validators, KnowTheEventsOfConditions) {
    const PlayCondition condition;
    for (const char* sound : {"", "null", "[]", R"(["UserLevel",">=","3"])", "[6]"}) {
        EXPECT_EQ("", Fault<PlayConditionTypeValidator>(condition, sound)) << sound;
    }
    EXPECT_EQ("잘못된 값 = Userlevel입니다. PlayEventType을 참고하세요",
              Fault<PlayConditionTypeValidator>(condition, R"(["Userlevel"])"));
    EXPECT_EQ("json에서 배열로 지정되지 않았습니다.",
              Fault<PlayConditionTypeValidator>(condition, R"({"Key":"UserLevel"})"));
    EXPECT_NE(nullptr, FindTypeValidator(typeid(PlayCondition)));
    EXPECT_EQ(nullptr, FindTypeValidator(typeid(int)));
}

TEST_F(Validators, KeepEventsFromCountingBlockPieces) {
    PlayCondition condition(PlayEventType::Event_SpendCurrencyItem);
    condition.Value1 = "GreenEssence";
    EXPECT_EQ("", Fault<EventCollectingConditionValidator>(condition));
    condition.Value1 = "BlockPiece";
    EXPECT_NE("", Fault<EventCollectingConditionValidator>(condition));
    condition.Key = PlayEventType::Event_GetCurrencyItem;
    EXPECT_EQ("", Fault<EventCollectingConditionValidator>(condition));
}

TEST_F(Validators, FindTheGuidesOfEvents) {
    using Texts = std::vector<std::string>;
    Add<ContentsGuideTable>(R"([{"Key":"Fishing","Guide":[{"ImageName":"Rod"}]}])");
    EXPECT_EQ("", Fault<GuideContentsKeyValidator>(Texts{}));
    EXPECT_EQ("", Fault<GuideContentsKeyValidator>(Texts{"any", "Fishing"}));
    EXPECT_EQ("배열의 길이는 0 (가이드 없음) 또는 2 (가이드 있음) 여야 합니다: 1",
              Fault<GuideContentsKeyValidator>(Texts{"Fishing"}));
    EXPECT_EQ("존재하지 않는 ContentsGuideKey [Golf] 가 사용되었습니다.",
              Fault<GuideContentsKeyValidator>(Texts{"any", "Golf"}));
}

}
