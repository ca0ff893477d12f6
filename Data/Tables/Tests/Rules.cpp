/*
 * Checks the sentences in which the validation rules of table columns describe themselves. One
 * test collects the rules attached to columns of two row types through a helper, and the other
 * builds rules directly to see how their parameters appear in the text. No rows are parsed here,
 * as the descriptions come from the rules alone.
 */
#include <gmock/gmock.h>

#include "Base/Types/CurrencyTypes.h"
#include "Data/Tables/Guides/ContentsUnlockFlagTable.h"
#include "Data/Tables/Interface/PushNotificationTable.h"

namespace Nimb::Data {

namespace {

// Gives one text per rule, in the order in which they are found. A rule with a condition gets it
// appended after a space, as in "IsVisible == True". The column must exist, because the result of
// the search is dereferenced at once.
std::vector<std::string> RulesOf(const RecordType& row, std::string_view column) {
    std::vector<std::string> rules;
    for (const auto* rule : row.Find(column)->Notes.FindFamily<TableFieldValidationAttribute>()) {
        const auto& condition = rule->ValidationCondition;
        rules.push_back(rule->PassDesc() + (condition ? " " + condition->CompareConditionStr() : ""));
    }
    return rules;
}

}

TEST(TableRules, StandBesideTheColumns) {
    EXPECT_THAT(RulesOf(RecordTypeOf<ContentsUnlockFlagInfo>(), "Icon"),
                testing::ElementsAre("AssetCatalog에 등록된 스프라이트가 사용되었습니다.",
                                     "null 또는 빈 string이 입력되지 않았습니다. IsVisible == True"));
    EXPECT_THAT(RulesOf(RecordTypeOf<ContentsUnlockFlagInfo>(), "UnlockingManagedFeatureKey"),
                testing::ElementsAre("ManagedFeature_Data 테이블에 키 값으로 존재합니다."));
    // Contains allows further rules on this column, while ElementsAre above fixes the whole list
    // and its order.
    EXPECT_THAT(RulesOf(RecordTypeOf<PushNotificationInfo>(), "PushNotificationMinLevel"),
                testing::Contains("1 ~ GeneralSetting_Data > PlayerMaxLevel 사이의 정수가 입력되었습니다."));
}

TEST(TableRules, DescribeTheirParameters) {
    EXPECT_EQ("Letter, Number 종류의 문자들만 사용되었습니다.",
              TV::AllowedChar(CharCategory::Letter | CharCategory::Number).PassDesc());
    EXPECT_EQ(32u, TableValidatorExtensionMethods::GetCharCategoryAsList(CharCategory::Any).size());
    // The two lists hold different types but end up in one enumeration, item types before
    // currencies.
    EXPECT_EQ("다음 아이템 타입 중 하나 이상이 포함되어 있습니다: Costume, GreenEssence",
              TV::ContainsItem({ItemType::Costume}, {ItemCurrencyType::GreenEssence}, TV::CheckType::Some).PassDesc());
    EXPECT_EQ("0 ~ 0.5 사이의 실수가 입력되었습니다.", TV::RangeFloat(0, 0.5f).PassDesc());
    EXPECT_EQ("다음 값 중 하나가 사용되었습니다: 1, x", TV::OneOf({1, "x"}).PassDesc());
    // A reference to a plain string names no table, so there is no sentence to build and the call
    // throws.
    EXPECT_THROW(TV::TableKeyRef<std::string>().PassDesc(), NotSupportedException);
}

}
