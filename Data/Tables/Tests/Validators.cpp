/*
 * Checks the validators of conditions, guide keys, rewards and acquisition guides by the exact
 * text of their complaints, where an empty text means acceptance. Each test first adds the tables
 * that its validator looks into, then passes values through Fault. The reward tests share one set
 * of small tables, whose rows differ just enough to break one rule or another. Two tests also look
 * up validators by C++ type, which covers their registration.
 */
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Gacha/SpecialBlockGachaTables.h"
#include "Data/Tables/Guides/ContentsGuideTable.h"
#include "Data/Tables/Guides/PlayConditionValidators.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/Rewards/AcquisitionGuideValidator.h"
#include "Data/Tables/Rewards/RewardItemsValidator.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Tables/Tests/ValidatorTest.h"
#include "Engine/Records/Json.h"

namespace Nimb::Data {

using Validators = ValidatorTest;

TEST_F(Validators, KnowTheEventsOfConditions) {
    const PlayCondition condition;
    // The condition stays the same throughout and the JSON text alone changes. Missing, null and
    // empty conditions pass, and so does a number in place of the event's name.
    for (const char* sound : {"", "null", "[]", R"(["UserLevel",">=","3"])", "[6]"}) {
        EXPECT_EQ("", Fault<PlayConditionTypeValidator>(condition, sound)) << sound;
    }
    // Names are matched with their case: "UserLevel" passed above, "Userlevel" does not.
    EXPECT_EQ("잘못된 값 = Userlevel입니다. PlayEventType을 참고하세요",
              Fault<PlayConditionTypeValidator>(condition, R"(["Userlevel"])"));
    EXPECT_EQ("json에서 배열로 지정되지 않았습니다.",
              Fault<PlayConditionTypeValidator>(condition, R"({"Key":"UserLevel"})"));
    // A type with a registered validator is found by its typeid; a type without one gives null,
    // not an exception.
    EXPECT_NE(nullptr, FindTypeValidator(typeid(PlayCondition)));
    EXPECT_EQ(nullptr, FindTypeValidator(typeid(int)));
}

TEST_F(Validators, KeepEventsFromCountingBlockPieces) {
    PlayCondition condition(PlayEventType::Event_SpendCurrencyItem);
    condition.Value1 = "GreenEssence";
    EXPECT_EQ("", Fault<EventCollectingConditionValidator>(condition));
    // The event is still the spending one, so the currency alone makes the difference.
    condition.Value1 = "BlockPiece";
    EXPECT_NE("", Fault<EventCollectingConditionValidator>(condition));
    // The same currency passes once the event is about getting it: the rule needs both the
    // spending event and block pieces.
    condition.Key = PlayEventType::Event_GetCurrencyItem;
    EXPECT_EQ("", Fault<EventCollectingConditionValidator>(condition));
}

TEST_F(Validators, FindTheGuidesOfEvents) {
    using Texts = std::vector<std::string>;
    Add<ContentsGuideTable>(R"([{"Key":"Fishing","Guide":[{"ImageName":"Rod"}]}])");
    EXPECT_EQ("", Fault<GuideContentsKeyValidator>(Texts{}));
    // The second text is the key that must be in the table. The first one passes here with an
    // arbitrary word.
    EXPECT_EQ("", Fault<GuideContentsKeyValidator>(Texts{"any", "Fishing"}));
    // A lone key is refused for the length of the list, although "Fishing" exists.
    EXPECT_EQ("배열의 길이는 0 (가이드 없음) 또는 2 (가이드 있음) 여야 합니다: 1",
              Fault<GuideContentsKeyValidator>(Texts{"Fishing"}));
    EXPECT_EQ("존재하지 않는 ContentsGuideKey [Golf] 가 사용되었습니다.",
              Fault<GuideContentsKeyValidator>(Texts{"any", "Golf"}));
}

class RewardValidators : public ValidatorTest {
protected:
    // Fills in the tables up front, even the empty one, because looking up a table that was never
    // added throws.
    RewardValidators() {
        Add<TimeCurrencyTable>("[]");
        // Block 1 is an ordinary one that can be given, block 2 differs by its grade and counts as
        // special, and block 3 leaves out Existable, which the cases below rely on being false.
        Add<BlockDetailTable>(R"([{"Key":1,"Existable":true},{"Key":2,"Existable":true,"Grade":1},{"Key":3}])");
        // "Hut" leads to a structure, while "Lost" names no file and so has an empty path.
        Add<BlueprintPresetTable>(R"([{"Key":"Hut","BuildingBlueprint":"HutFile"},{"Key":"Lost"}])");
        Add<FunctionalItemTable>(R"([{"Key":1}])");
        Add<PerkPipoDetailTable>(R"([{"Key":1}])");
        Add<CostumeItemTable>(R"([{"Key":1}])");
        Add<SeasonCurrencyTable>(R"([{"Key":"BlockMileage_1"}])");
        Add<BadgeItemTable>(R"([{"Key":1}])");
        Add<ProfileCardBackgroundItemTable>(R"([{"Key":1}])");
        // The hut is built of block 3, the one that cannot be given, so that a blueprint can fail
        // for its contents.
        structures["HutFile"] = StructureModel({BlockNode(BlockKey(3), {})});
    }
    std::string FaultOf(std::string_view reward) {
        return Fault<RewardItemsValidator>(Json::Read<RewardItems>(reward));
    }
};

TEST_F(RewardValidators, AcceptWhatCanBeGiven) {
    EXPECT_EQ("", FaultOf("{}"));
    // One valid entry for many kinds of reward at once. A currency amount of 0 is still allowed,
    // and the hut passes despite its block 3 because it is given with "None" and not "WithVesk".
    EXPECT_EQ("", FaultOf(R"({"Currency":{"Crystal":0},"Block":[1],"SpecialBlock":[[2,1]],"FunctionalItem":[[1,1]],
        "Pipo":[1],"CostumeItem":[[1,1]],"SeasonBlockMileage":[["BlockMileage_1","1"]],"Badge":[["1"]],
        "ProfileCardBackground":[["1"]],"Blueprint":[["Hut","1","None"]]})"));
}

TEST_F(RewardValidators, TellWhatIsWrongWithRewards) {
    // Each reward is paired with the full message expected for it. The time currency has a
    // negative amount too, but its key is missing from the empty table and that is what gets told.
    // The hut with amount 0 likewise contains block 3, yet the amount is reported.
    for (const auto& [reward, fault] : std::vector<std::pair<const char*, const char*>>{
             {R"({"Currency":{"Crystal":-1}})", "Crystal Currency 수량이 0 이상이 아닙니다: -1"},
             {R"({"TimeCurrency":{"MultiPlayToken":-1}})",
              "TimeCurrency 키 [MultiPlayToken]가 테이블에 존재하지 않습니다."},
             {R"({"Block":[9]})", "브릭 키 [9]가 존재하지 않습니다."},
             {R"({"Block":[2]})", "브릭 키 [2]는 일반 브릭이 아닌데 일반 브릭 보상으로 포함되어 있습니다."},
             {R"({"Block":[3]})", "일반 브릭 키 [3]는 Existable == false 이지만 보상에 포함되어 있습니다."},
             {R"({"SpecialBlock":[[2,0]]})", "특별 브릭 키 [2]의 수량이 1 이상이 아닙니다: 0"},
             {R"({"Mannequin":[[1,1]]})",
              "마네킹 브릭 키 [1]는 IsMannequin == false 이지만 마네킹 보상으로 포함되어 있습니다."},
             {R"({"Blueprint":[["Lost","1","None"]]})",
              "도면 프리셋 키 [Lost]의 BuildingBlueprint 경로가 유효하지 않습니다: "},
             {R"({"Blueprint":[["Hut","0","WithVesk"]]})", "도면 프리셋 키 [Hut]의 지급 수량이 1 이상이 아닙니다: 0"},
             {R"({"Blueprint":[["Hut","1","WithVesk"]]})",
              "도면 프리셋 키 [Hut]의 WithVesk == true인데 Existable == false인 브릭 [3]이 포함되어 있습니다."},
             {R"({"FunctionalItem":[[1,0]]})", "Functional Item 키 [1]수량이 1 이상이 아닙니다: 0"},
             {R"({"Pipo":[2]})", "피포 키 [2]가 존재하지 않습니다."},
             {R"({"Badge":[["2"]]})", "Badge 키 [2]가 존재하지 않습니다."},
         }) {
        // The reward is printed on failure, since the loop would not show which case it was.
        EXPECT_EQ(fault, FaultOf(reward)) << reward;
    }
    EXPECT_NE(nullptr, FindTypeValidator(typeid(RewardItems)));
}

TEST_F(Validators, FindThePlacesThatPlayersAreSentTo) {
    using Type = AcquisitionGuideType;
    Add<EventDataTable>(R"([{"Key":"Fair"}])");
    // Tab 1 sells nothing and tab 2 has the machine "Blue", so the search must go on past a tab
    // without keys.
    Add<SpecialBlockGachaMachineTabTable>(R"([{"Index":1},{"Index":2,"BlockMachineKey":["Blue"]}])");
    // Some types need a key, CityRating must have none, and others look theirs up in a table or
    // among known names. "Home" is accepted for a building without any table of buildings, and
    // PlaySquare refuses the number "1" as a name.
    for (const auto& [entry, fault] : std::vector<std::pair<AcquisitionGuideEntry, const char*>>{
             {{Type::Building, "Home"}, ""},
             {{Type::Building, ""}, "AcquisitionGuide Type Building 에는 Key가 필요합니다."},
             {{Type::CityRating, "x"}, "AcquisitionGuide Type CityRating 에는 Key가 필요하지 않습니다."},
             {{Type::Error_NotImplementedType, ""}, "AcquisitionGuide에 구현되지 않은 타입이 있습니다."},
             {{Type::Event, "Fair"}, ""},
             {{Type::Event, "Party"}, "존재하지 않는 EventKey가 사용되었습니다: Party"},
             {{Type::StaticBlockMachine, "Blue"}, ""},
             {{Type::StaticBlockMachine, "Red"}, "SpecialBlockMachineKey가 존재하는 탭이 없습니다: Red"},
             {{Type::TimeCurrency, "MultiPlayToken"}, ""},
             {{Type::PlaySquare, "1"}, "존재하지 않는 PlaySquareTabType이 사용되었습니다: 1"},
         }) {
        EXPECT_EQ(fault, Fault<AcquisitionGuideValidator>(AcquisitionGuide{entry})) << entry.ToString();
    }
    // A guide without entries is valid: there is no place to check.
    EXPECT_EQ("", Fault<AcquisitionGuideValidator>(AcquisitionGuide{}));
}

}
