/*
 * Writes the descriptions of those rules that have parameters, each put together from the stored
 * values when PassDesc is called. Rules about other tables show the name of the data file, which
 * they get from the table's registered metadata. Describing such a rule therefore throws a
 * NotSupportedException when its table is not registered.
 */
#include "Data/Tables/TableRules.h"

#include <fmt/format.h>

#include "Base/Types/CurrencyTypes.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Core/Text.h"

namespace Nimb::Data {

namespace {

const std::string& FileName(TypeKey table) { return TableLoadUtils::GetMetadata(table).JsonFilename; }

}

std::vector<CharCategory> TableValidatorExtensionMethods::GetCharCategoryAsList(CharCategory categories) {
    std::vector<CharCategory> single;
    // Each round takes the lowest set bit and then clears it. Letter | Space is 5: the first round
    // adds 1 and leaves 4, the second adds 4 and leaves 0. The value is unsigned because Any is
    // -1, and negating or subtracting then wraps around without overflow. Zero gives an empty
    // list.
    for (auto left = static_cast<std::uint32_t>(categories); left != 0; left &= left - 1) {
        single.push_back(static_cast<CharCategory>(left & -left));
    }
    return single;
}

TableFieldValidationAttribute::TableFieldValidationAttribute() = default;
TableFieldValidationAttribute::TableFieldValidationAttribute(const TableFieldValidationAttribute&) = default;
TableFieldValidationAttribute::~TableFieldValidationAttribute() = default;

namespace TV {

std::string Range::PassDesc() const { return fmt::format("{} ~ {} 사이의 정수가 입력되었습니다.", Min, Max); }

std::string RangeVector2::PassDesc() const {
    return fmt::format("Vector2의 x값과 y값이 {} ~ {} 사이의 정수가 입력되었습니다.", Min, Max);
}

std::string RangeFloat::PassDesc() const {
    return fmt::format("{} ~ {} 사이의 실수가 입력되었습니다.", NumberText(Min), NumberText(Max));
}

std::string GreaterThanOrEqual::PassDesc() const { return fmt::format("{} 이상의 정수가 입력되었습니다.", Value); }

// With several tables the file names are joined by a comma, and the value has to be a key in one
// of them.
std::string TableKeyRule::PassDesc() const {
    std::vector<std::string> files;
    for (const TypeKey table : TableTypes) files.push_back(FileName(table));
    return Join(",", files) + " 테이블에 키 값으로 존재합니다.";
}

std::string TableFieldRule::PassDesc() const {
    return fmt::format("{} 테이블에 {} 컬럼 값으로 존재합니다.", FileName(TableType), FieldName);
}

// Only the lower bound is a number. The upper one is shown as the file and column that it comes
// from.
std::string RangeToFieldRule::PassDesc() const {
    return fmt::format("{} ~ {} > {} 사이의 정수가 입력되었습니다.", Min, FileName(TableType), FieldName);
}

std::string CataloguedType::PassDesc() const {
    return fmt::format("AssetCatalog에 등록된 타입 {}가 사용되었습니다.", Type);
}

std::string PatchDataFile::PassDesc() const { return fmt::format("패치데이터에 {} 파일이 존재합니다.", Extension); }

std::string FutureThan::PassDesc() const { return FieldName + " 보다 미래인 시간이 사용되었습니다."; }

std::string AllowedChar::PassDesc() const {
    std::vector<std::string> names;
    // Split first, since a combined value such as Letter | Number, which is 3, matches no
    // enumerator that could be named.
    for (const CharCategory category : TableValidatorExtensionMethods::GetCharCategoryAsList(Category)) {
        names.push_back(EnumName(category));
    }
    return Join(", ", names) + " 종류의 문자들만 사용되었습니다.";
}

std::string StringLengthRange::PassDesc() const {
    return fmt::format("문자열의 길이가 {} 이상, {} 이하입니다.", MinLength, MaxLength);
}

// Shows the texts that RuleValue made when the rule was built.
std::string OneOf::PassDesc() const {
    std::vector<std::string> texts;
    for (const RuleValue& value : Objs) texts.push_back(value.Text);
    return "다음 값 중 하나가 사용되었습니다: " + Join(", ", texts);
}

std::string ArrayCount::PassDesc() const { return fmt::format("배열의 길이가 {}와 같거나 작습니다.", Value); }

// Item types and currencies end up in one list, the item types first.
std::string ContainsItem::PassDesc() const {
    std::vector<std::string> names;
    for (const ItemType type : ItemTypes) names.push_back(EnumName(type));
    for (const ItemCurrencyType type : CurrencyTypes) names.push_back(EnumName(type));
    switch (Type) {
        case CheckType::All: return "다음 아이템 타입이 모두 포함되어 있습니다: " + Join(", ", names);
        case CheckType::Some: return "다음 아이템 타입 중 하나 이상이 포함되어 있습니다: " + Join(", ", names);
    }
    // Reached only by a value outside the enum. The switch has no default, so compilers can warn
    // when a new CheckType is not handled.
    throw ArgumentOutOfRangeException("CheckType");
}

}

}
