/*
 * Describes what table columns may hold, as small objects that a row's Describe function attaches
 * to its fields. Rules derive from TableFieldValidationAttribute, which carries the part of the
 * field that is meant and an optional condition on the rows. Nothing here tests a value: a rule
 * stores its parameters and can say in words what a pass means. On changes the part a rule is for,
 * and If adds a condition to an existing rule type.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Base/Records/ItemTypes.h"
#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Fwd.h"
#include "Engine/Injection/TypeKey.h"

// The rules that correct data obeys, as notes on the columns. The tool that checks the data files reads them; the game
// never does.
namespace Nimb::Data {

// A rule has the first of these unless its constructor or On sets another. FieldOnly is for rules
// about a list as a whole, such as ArrayCount.
enum class ApplyTo { FieldOrArrayElement, FieldAndArrayElement, FieldOnly, DictionaryKey, DictionaryValue };

// Flags, so a new category needs a single bit that is still unused; GetCharCategoryAsList takes
// them apart bit by bit. Any is -1, which has all bits set and so includes the other categories.
enum class CharCategory : std::int32_t { Letter = 1, Number = 2, Space = 4, Mark = 8, Others = 128, Any = -1 };
// An enum class has no | of its own. Letter | Number gives 1 | 2, which is 3.
constexpr CharCategory operator|(CharCategory left, CharCategory right) {
    return static_cast<CharCategory>(static_cast<std::int32_t>(left) | static_cast<std::int32_t>(right));
}

namespace TableValidatorExtensionMethods {
// The single categories, the lowest bit first.
std::vector<CharCategory> GetCharCategoryAsList(CharCategory categories);
}

// A value as rules compare and show it.
struct RuleValue {
    std::string Text;

    // The constructors are not explicit, so that Where and OneOf can be given plain values. Bools,
    // nullopt and string literals match their own constructors before the template, which leaves
    // other types to LogText.
    RuleValue(bool value) : Text(value ? "True" : "False") {}
    RuleValue(std::nullopt_t) : Text("None") {}
    RuleValue(const char* value) : Text(value) {}
    template <class T>
    RuleValue(const T& value) : Text(LogText(value)) {}
};

// Holds for rows whose field compares to the value, or for all rows of some tables that share the type of their rows.
struct ValidationCondition {
    // The value is kept as text: Where("IsTrial", "==", true) stores "True" and reads "IsTrial ==
    // True".
    std::string FieldName, CompareType, FieldValue;
    std::vector<TypeKey> TableTypes;

    // An empty CompareType marks a condition that is about tables only. Ask this before using
    // CompareConditionStr, which would otherwise give just two spaces.
    bool HasCompareCondition() const { return !CompareType.empty(); }
    std::string CompareConditionStr() const { return FieldName + " " + CompareType + " " + FieldValue; }
};
// The operator is "==" or "!=".
inline ValidationCondition Where(std::string_view field, std::string_view compare, const RuleValue& value) {
    // The list of tables stays empty, so the condition is about the field alone.
    return {std::string(field), std::string(compare), value.Text, {}};
}
// The other kind of condition: the three texts stay empty, which makes HasCompareCondition false,
// and the given tables are listed in their order.
template <class... Table>
ValidationCondition InTables() {
    return {{}, {}, {}, {KeyOf<Table>()...}};
}

// The base of the rules. It is polymorphic, so a rule can be described through a reference to this
// type.
struct TableFieldValidationAttribute {
    using Family = TableFieldValidationAttribute;

    // The type needs its Data:: prefix here, as the member has the same name; the same goes for
    // the condition below.
    Data::ApplyTo ApplyTo = Data::ApplyTo::FieldOrArrayElement;
    // Without a value the rule is not limited to certain rows.
    std::optional<Data::ValidationCondition> ValidationCondition;

    TableFieldValidationAttribute();
    // Declaring this leaves the base without a move constructor. When a rule is moved, this part
    // is copied, while the members of the derived rule are still moved.
    TableFieldValidationAttribute(const TableFieldValidationAttribute&);
    virtual ~TableFieldValidationAttribute();
    // What holds when the rule passes.
    virtual std::string PassDesc() const = 0;
};

// The rule for other parts of the field: On(ApplyTo::DictionaryValue, TV::PositiveNum()).
template <class Rule>
Rule On(ApplyTo part, Rule rule) {
    // Replaces whatever the rule's constructor chose, such as the FieldAndArrayElement of
    // Required. The rule comes by value and goes back as its own type, so its parameters are kept.
    rule.ApplyTo = part;
    return rule;
}

namespace TV {

// A rule without parameters is told by its type.
struct PlainRule : TableFieldValidationAttribute {
    explicit PlainRule(std::string_view description) : _description(description) {}
    std::string PassDesc() const override { return std::string(_description); }

private:
    // A view and not a copy, so the text has to outlive the rule and its copies. String literals
    // do; a temporary std::string would not.
    std::string_view _description;
};

// The same rule where a condition holds: TV::RequiredIf(Where("Grade", "!=", -1)).
template <class Rule>
struct If : Rule {
    // The condition comes first, and the other arguments go to the constructor of Rule. Their
    // types are deduced, so a bare braced list does not work as an argument: ContainsCurrencyIf
    // needs a currency or a vector that is written out. The result is a type of its own that
    // derives from Rule, and it keeps the ApplyTo that Rule has set.
    template <class... Arguments>
    explicit If(Data::ValidationCondition condition, Arguments... arguments) : Rule(std::move(arguments)...) {
        // The this-> is required. Rule is a template parameter, so the plain name would not be
        // looked up in it and would find the type ValidationCondition instead.
        this->ValidationCondition = std::move(condition);
    }
};

struct Required : PlainRule {
    Required() : PlainRule("null 또는 빈 string이 입력되지 않았습니다.") {
        // Differs from the default so that a list and its elements are both covered. It is
        // assigned in the body because a constructor cannot initialize a member of its base in the
        // initializer list.
        ApplyTo = Data::ApplyTo::FieldAndArrayElement;
    }
};
using RequiredIf = If<Required>;
struct Unique : PlainRule {
    Unique() : PlainRule("값이 컬럼에서 고유합니다.") {}
};
// Says more than Unique: the value is not just unique in its column but also a key.
struct Key : PlainRule {
    Key() : PlainRule("값이 컬럼에서 고유한 키 값입니다.") {}
};

// The bounds are 64 bits wide, so limits beyond the range of int can be given as well.
struct Range : TableFieldValidationAttribute {
    std::int64_t Min, Max;
    Range(std::int64_t min, std::int64_t max) : Min(min), Max(max) {}
    std::string PassDesc() const override;
};
// One pair of bounds serves both x and y.
struct RangeVector2 : TableFieldValidationAttribute {
    std::int64_t Min, Max;
    RangeVector2(std::int64_t min, std::int64_t max) : Min(min), Max(max) {}
    std::string PassDesc() const override;
};
struct RangeFloat : TableFieldValidationAttribute {
    float Min, Max;
    RangeFloat(float min, float max) : Min(min), Max(max) {}
    std::string PassDesc() const override;
};
// Starts at 1, so 0 breaks this rule but not NonNegativeNum.
struct PositiveNum : PlainRule {
    PositiveNum() : PlainRule("1 이상의 정수가 입력되었습니다.") {}
};
using PositiveNumIf = If<PositiveNum>;
struct NonNegativeNum : PlainRule {
    NonNegativeNum() : PlainRule("0 이상의 정수가 입력되었습니다.") {}
};
// The value itself is allowed: GreaterThanOrEqual(5) accepts 5 and refuses 4.
struct GreaterThanOrEqual : TableFieldValidationAttribute {
    std::int64_t Value;
    explicit GreaterThanOrEqual(std::int64_t value) : Value(value) {}
    std::string PassDesc() const override;
};

// Rules about other tables: TV::TableKeyRef<SeasonTable>(), TV::TableFieldRef<QuestMemberTable>("NameKey").
struct TableKeyRule : TableFieldValidationAttribute {
    // Type keys, not names. PassDesc looks up their file names, which requires the tables to be
    // registered.
    std::vector<TypeKey> TableTypes;
    explicit TableKeyRule(std::vector<TypeKey> tables) : TableTypes(std::move(tables)) {}
    std::string PassDesc() const override;
};
// The common case, a list with a single table.
template <class Table>
TableKeyRule TableKeyRef() {
    return TableKeyRule({KeyOf<Table>()});
}
// Says that the value is a key of one of them.
template <class... Table>
TableKeyRule MultiTableKeyRef() {
    return TableKeyRule({KeyOf<Table>()...});
}
// Sets the condition by hand, so the result is still a TableKeyRule and not an If type.
template <class Table>
TableKeyRule TableKeyRefIf(Data::ValidationCondition condition) {
    TableKeyRule rule({KeyOf<Table>()});
    rule.ValidationCondition = std::move(condition);
    return rule;
}
// Points to any column of another table, while TableKeyRule is about keys. The column is given as
// text, so the compiler does not notice when it is renamed.
struct TableFieldRule : TableFieldValidationAttribute {
    TypeKey TableType;
    std::string FieldName;
    TableFieldRule(TypeKey table, std::string_view field) : TableType(table), FieldName(field) {}
    std::string PassDesc() const override;
};
template <class Table>
TableFieldRule TableFieldRef(std::string_view field) {
    return {KeyOf<Table>(), field};
}
// A range with a fixed lower end, whose upper end comes from a column of another table.
struct RangeToFieldRule : TableFieldValidationAttribute {
    int Min;
    TypeKey TableType;
    std::string FieldName;
    RangeToFieldRule(int min, TypeKey table, std::string_view field) : Min(min), TableType(table), FieldName(field) {}
    std::string PassDesc() const override;
};
// The table is a template argument and the column a text: RangeMaxRef<SeasonTable>(1, "Count")
// means from 1 up to what that column of SeasonTable gives.
template <class Table>
RangeToFieldRule RangeMaxRef(int min, std::string_view field) {
    return {min, KeyOf<Table>(), field};
}

struct BlockAssetBundle : PlainRule {
    BlockAssetBundle() : PlainRule("Block AssetBundle에 포함된 템플릿이 사용되었습니다.") {}
};
struct CataloguedTemplate : PlainRule {
    CataloguedTemplate() : PlainRule("AssetCatalog에 등록된 템플릿이 사용되었습니다.") {}
};
struct CataloguedSprite : PlainRule {
    CataloguedSprite() : PlainRule("AssetCatalog에 등록된 스프라이트가 사용되었습니다.") {}
};
using CataloguedSpriteIf = If<CataloguedSprite>;
// Takes the type as a parameter, unlike the rules for templates and sprites around it.
struct CataloguedType : TableFieldValidationAttribute {
    std::string Type;
    explicit CataloguedType(std::string_view type) : Type(type) {}
    std::string PassDesc() const override;
};
struct CataloguedLocalizedSprite : PlainRule {
    CataloguedLocalizedSprite() : PlainRule("AssetCatalog에 등록된 LocalizedSprite가 사용되었습니다.") {}
};
// Asks for a catalogued sprite for each language, not just for one.
struct CataloguedSpriteLocalizedImageUrls : PlainRule {
    CataloguedSpriteLocalizedImageUrls() : PlainRule("각 언어별로 AssetCatalog에 등록된 Sprite가 사용되었습니다.") {}
};

struct PatchDataBuildingTemplate : PlainRule {
    PatchDataBuildingTemplate() : PlainRule("패치데이터에 BuildingTemplate 파일이 존재합니다.") {}
};
struct PatchDataBuildingBlueprint : PlainRule {
    PatchDataBuildingBlueprint() : PlainRule("패치데이터에 BuildingBlueprint 파일이 존재합니다.") {}
};
struct PatchDataMannequinTemplate : PlainRule {
    PatchDataMannequinTemplate() : PlainRule("패치데이터에 BuildingMannequin 파일이 존재합니다.") {}
};
struct PatchDataNpcVillage : PlainRule {
    PatchDataNpcVillage() : PlainRule("패치데이터에 NPCVillage 파일이 존재합니다.") {}
};
struct PatchDataVillageLayout : PlainRule {
    PatchDataVillageLayout() : PlainRule("패치데이터에 VillageLayout 파일이 존재합니다.") {}
};
struct PatchDataDialogue : PlainRule {
    PatchDataDialogue() : PlainRule("패치데이터에 다이얼로그 ink 파일이 존재합니다.") {}
};
struct PatchDataActionScript : PlainRule {
    PatchDataActionScript() : PlainRule("패치데이터에 액션스크립트 ink 파일이 존재합니다.") {}
};
struct PatchDataVideo : PlainRule {
    PatchDataVideo() : PlainRule("패치데이터에 비디오 파일이 존재합니다.") {}
};
// The general form of the patch data rules above, for a file with the given extension.
struct PatchDataFile : TableFieldValidationAttribute {
    std::string Extension;
    explicit PatchDataFile(std::string_view extension) : Extension(extension) {}
    std::string PassDesc() const override;
};

// This format has a time and an offset from UTC. LegacyDateFormatted stops at the hour and has no
// offset.
struct DateTimeFormatted : PlainRule {
    DateTimeFormatted() : PlainRule("날짜 포맷이 yyyy-MM-dd Thh:mm:ss -08:00 입니다.") {}
};
struct LegacyDateFormatted : PlainRule {
    LegacyDateFormatted() : PlainRule("날짜 포맷이 yyyy-MM-dd-HH 입니다.") {}
};
// The field named here is the one whose time must come earlier.
struct FutureThan : TableFieldValidationAttribute {
    std::string FieldName;
    explicit FutureThan(std::string_view field) : FieldName(field) {}
    std::string PassDesc() const override;
};
// Several categories can be joined with |, and characters of each of them are then allowed.
struct AllowedChar : TableFieldValidationAttribute {
    CharCategory Category;
    explicit AllowedChar(CharCategory category) : Category(category) {}
    std::string PassDesc() const override;
};
// Both ends are included: StringLengthRange(2, 8) accepts texts of 2 and of 8 characters.
struct StringLengthRange : TableFieldValidationAttribute {
    int MinLength, MaxLength;
    StringLengthRange(int min, int max) : MinLength(min), MaxLength(max) {}
    std::string PassDesc() const override;
};
// The choices may differ in type, as each becomes a RuleValue and is kept as text.
struct OneOf : TableFieldValidationAttribute {
    std::vector<RuleValue> Objs;
    explicit OneOf(std::vector<RuleValue> values) : Objs(std::move(values)) {}
    std::string PassDesc() const override;
};
// Counts the whole list.
struct ArrayCount : TableFieldValidationAttribute {
    int Value;
    // The value is an upper limit, not an exact count: ArrayCount(3) accepts lists of three or
    // fewer. FieldOnly keeps the rule from being applied to the single elements.
    explicit ArrayCount(int value) : Value(value) { ApplyTo = Data::ApplyTo::FieldOnly; }
    std::string PassDesc() const override;
};

// Exactly one kind of reward. SingleOrEmptyRewardItems accepts a reward with none as well.
struct SingleRewardItems : PlainRule {
    SingleRewardItems() : PlainRule("RewardItems에 오직 보상이 1종만 포함되어 있습니다.") {}
};
struct SingleOrEmptyRewardItems : PlainRule {
    SingleOrEmptyRewardItems() : PlainRule("RewardItems에 보상이 없거나 1종만 포함되어 있습니다.") {}
};
// Some means at least one of the listed types, All each of them.
enum class CheckType { All, Some };
// The reward holds all of these, or some of them.
struct ContainsItem : TableFieldValidationAttribute {
    std::vector<ItemType> ItemTypes;
    std::vector<ItemCurrencyType> CurrencyTypes;
    CheckType Type;
    // With only item types given, there are no currencies to look for and all the item types must
    // be there.
    explicit ContainsItem(std::vector<ItemType> items, std::vector<ItemCurrencyType> currencies = {},
                          CheckType type = CheckType::All)
        : ItemTypes(std::move(items)), CurrencyTypes(std::move(currencies)), Type(type) {}
    std::string PassDesc() const override;
};
// ContainsItem without item types, so that currencies can be given alone. For a single currency
// the check is All, which then means the same as Some.
struct ContainsCurrency : ContainsItem {
    explicit ContainsCurrency(ItemCurrencyType currency) : ContainsItem({}, {currency}) {}
    explicit ContainsCurrency(std::vector<ItemCurrencyType> currencies, CheckType type = CheckType::All)
        : ContainsItem({}, std::move(currencies), type) {}
};
using ContainsCurrencyIf = If<ContainsCurrency>;
struct ContainsVeskMasterExp : PlainRule {
    ContainsVeskMasterExp() : PlainRule("Vesk 마스터 보상이 포함되어 있습니다.") {}
};
using ContainsVeskMasterExpIf = If<ContainsVeskMasterExp>;

struct PipoAnimationState : PlainRule {
    PipoAnimationState() : PlainRule("유효한 피포 애니메이션 클립이 사용되었습니다.") {}
};
// The index is looked for in the DefaultVillageLayout, not in a layout that the row names.
struct VillageLayoutSiteIndex : PlainRule {
    VillageLayoutSiteIndex() : PlainRule("DefaultVillageLayout에 존재하는 사이트 인덱스를 사용하였습니다.") {}
};
// Here the text tells that the rule fails, since there is no value that could pass. FieldOnly aims
// it at the field as a whole, not at the elements of a list.
struct AlwaysFail : PlainRule {
    AlwaysFail() : PlainRule("항상 실패합니다.") { ApplyTo = Data::ApplyTo::FieldOnly; }
};

}

}
