/*
 * Converts a condition between a list of texts and its fields, and reads those fields as typed
 * keys and numbers. The constructor works out from the number of texts, and for three of them from
 * the key, which text is which. ToTexts is its counterpart and adds texts where a shorter list
 * would be read differently. The JSON forms pass through these two, so the rules for the list hold
 * for files as well. Values stay texts until a PlayConditionUtils function or NeedValueAsInt
 * parses them.
 */
#include "Base/Records/PlayCondition.h"

#include "Base/Numbers/ParseInteger.h"
#include "Base/Records/ItemCurrencies.h"
#include "Base/Types/EnumHelper.h"

namespace Nimb {

namespace Base {

namespace {

// Three texts are a key with two values for these and a key with an operator for all others.
bool TakesTwoValues(PlayEventType key) {
    return key == PlayEventType::CompleteQuestGroupMember || key == PlayEventType::BuildTutorialGuideEnd;
}

}

// Two texts are key and value, four are key, value, operator and needed value, and five have both
// values. Without an operator, the fields keep their defaults: LessThan and an empty needed value.
PlayCondition::PlayCondition(std::span<const std::string> values) {
    if (values.empty()) throw IndexOutOfRangeException("A condition needs at least its key.");
    if (values.size() > 5) throw ArgumentException(values[0] + "의 PlayCondition 형식이 잘못되었습니다.");
    // Must be known before the next step, since with three texts the key decides between two
    // values and an operator.
    Key = PlayConditionTypeUtils::Parse(values[0]);
    const bool hasOperator = values.size() > 3 || (values.size() == 3 && !TakesTwoValues(Key));
    if (hasOperator) {
        // Operator and needed value are counted from the end, so they are found whether none, one
        // or two values stand before them.
        _operator = PlayConditionOperatorUtils::Parse(values[values.size() - 2]);
        NeedValue = values.back();
    }
    // Takes off the key and, if present, the operator and the needed value: five texts leave 5 - 3
    // = 2 parameters, three with an operator leave none.
    const auto parameters = values.subspan(1, values.size() - (hasOperator ? 3 : 1));
    if (!parameters.empty()) Value1 = parameters[0];
    if (parameters.size() > 1) Value2 = parameters[1];
}

void PlayCondition::SetUp(std::string_view key, std::string value1, std::string value2, PlayConditionOperator op,
                          std::string needValue) {
    SetUp(PlayConditionTypeUtils::Parse(key), std::move(value1), std::move(value2), op, std::move(needValue));
}

// Replaces all fields, so nothing of an earlier condition remains.
void PlayCondition::SetUp(PlayEventType key, std::string value1, std::string value2, PlayConditionOperator op,
                          std::string needValue) {
    Key = key;
    Value1 = std::move(value1);
    Value2 = std::move(value2);
    _operator = op;
    NeedValue = std::move(needValue);
}

int PlayCondition::NeedValueAsInt() const { return ParseInteger<int>(NeedValue); }

// Needs a numeric NeedValue: a condition without one throws here, whatever the progress is.
PlayConditionProgress PlayCondition::CreateProgress(int progress) const {
    return PlayConditionProgress::Create(_operator, progress, NeedValueAsInt());
}

// Keeps the list readable by the constructor. For most keys, two values alone would pass for an
// operator and a needed value, so the operator is written too, with an empty needed value if there
// is none. For keys that take two values it is the reverse: an operator without values gets an
// empty Value1 in front, making four texts instead of three.
std::vector<std::string> PlayCondition::ToTexts() const {
    const bool twoValuesAlone = TakesTwoValues(Key);
    const bool writesOperator =
        !NeedValue.empty() || _operator != PlayConditionOperator::LessThan || (!Value2.empty() && !twoValuesAlone);
    // Writes the enum name, which is the exact text that Parse looks for.
    std::vector<std::string> texts{EnumName(Key)};
    // An empty value keeps the place of what would be taken for it.
    if (!Value1.empty() || !Value2.empty() || (writesOperator && twoValuesAlone)) texts.push_back(Value1);
    // Value1 is already in the list at this point, even if empty, so this text lands in second
    // place.
    if (!Value2.empty()) texts.push_back(Value2);
    if (writesOperator) texts.insert(texts.end(), {PlayConditionOperatorUtils::ToString(_operator), NeedValue});
    return texts;
}

std::string PlayCondition::ToString() const { return "PlayCondition: " + EnumName(Key); }

// Compares with the enum names one by one, so case and spaces matter. An unknown name does not
// stop the reading of a condition: it goes on with WeekDay and its other texts.
PlayEventType PlayConditionTypeUtils::Parse(std::string_view value) {
    for (const auto& [number, name] : EnumEntries<PlayEventType>()) {
        if (name == value) return static_cast<PlayEventType>(number);
    }
    DebugLogger("PlayConditionTypeUtils").CaseNotHandled(std::string(value));
    return PlayEventType::WeekDay;
}

namespace PlayConditionUtils {

int GetValue1AsInt(const PlayCondition& condition) { return ParseInteger<int>(condition.Value1); }
int GetValue2AsInt(const PlayCondition& condition) { return ParseInteger<int>(condition.Value2); }
int GetNeedValueAsInt(const PlayCondition& condition) { return condition.NeedValueAsInt(); }
// Parses the text as an int first, so a bad number throws before a Level is made.
Level GetValue2AsLevel(const PlayCondition& condition) { return Level(GetValue2AsInt(condition)); }
Level GetNeedValueAsLevel(const PlayCondition& condition) { return Level(GetNeedValueAsInt(condition)); }
BuildingType GetValue1AsBuildingType(const PlayCondition& condition) {
    // The text "0" stands for the type with the value 1.
    return static_cast<BuildingType>(GetValue1AsInt(condition) + 1);
}
FunctionalItemKey GetValue1AsFunctionalItemKey(const PlayCondition& condition) {
    return FunctionalItemKey(GetValue1AsInt(condition));
}
BlockKey GetValue1AsBlockKey(const PlayCondition& condition) { return BlockKey(GetValue1AsInt(condition)); }
CostumeItemKey GetValue1AsCostumeItemKey(const PlayCondition& condition) {
    return CostumeItemKey(GetValue1AsInt(condition));
}
SiteGroupIndex GetValue1AsSiteGroupIndex(const PlayCondition& condition) {
    return SiteGroupIndex(GetValue1AsInt(condition));
}
ResourcePropKey GetValue1AsResourcePropKey(const PlayCondition& condition) {
    return ResourcePropKey(GetValue1AsInt(condition));
}
BlockGroupKey GetValue1AsBlockGroupKey(const PlayCondition& condition) {
    return BlockGroupKey(GetValue1AsInt(condition));
}
ResourcePropGroupKey GetValue1AsResourcePropGroupKey(const PlayCondition& condition) {
    return ResourcePropGroupKey(GetValue1AsInt(condition));
}
PerkKey GetValue1AsPerkKey(const PlayCondition& condition) { return PerkKey(GetValue1AsInt(condition)); }
// From here on the text itself is the key or a name, so digits are not required.
QuestGroupName GetValue1AsQuestGroupName(const PlayCondition& condition) { return QuestGroupName(condition.Value1); }
BlueprintMagazineCategoryKey GetValue1AsBlueprintMagazineCategoryKey(const PlayCondition& condition) {
    return BlueprintMagazineCategoryKey(condition.Value1);
}
BuildingKey GetValue1AsBuildingKey(const PlayCondition& condition) { return BuildingKey(condition.Value1); }
ManagedFeatureKey GetValue1AsManagedFeatureKey(const PlayCondition& condition) {
    return ManagedFeatureKey(condition.Value1);
}
QuestNameKey GetValue1AsQuestNameKey(const PlayCondition& condition) {
    return QuestNameKey::Deserialize(condition.Value1);
}
ItemCurrencyType GetValue1AsItemCurrencyType(const PlayCondition& condition) {
    return ItemCurrencyTypeUtils::Parse(condition.Value1);
}
PerkPipoGrade GetValue1AsPerkPipoGrade(const PlayCondition& condition) {
    return EnumHelper::Parse<PerkPipoGrade>(condition.Value1);
}

}

}

namespace Engine {

// Null and an empty list both leave the value empty. It is reset first, so that no earlier
// condition survives either case.
void JsonForm<std::optional<Base::PlayCondition>>::Read(JsonReader& reader, std::optional<Base::PlayCondition>& value) {
    value.reset();
    if (reader.IsNull()) return;
    std::vector<std::string> texts;
    JsonForm<std::vector<std::string>>::Read(reader, texts);
    // The constructor throws for an empty list, so it is called only when there is at least one
    // text.
    if (!texts.empty()) value.emplace(texts);
}

void JsonForm<std::optional<Base::PlayCondition>>::Write(JsonWriter& writer,
                                                         const std::optional<Base::PlayCondition>& value) {
    value ? JsonForm<Base::PlayCondition>::Write(writer, *value) : writer.WriteNull();
}

// Goes through the optional form, so null is refused in the same way as an empty list.
void JsonForm<Base::PlayCondition>::Read(JsonReader& reader, Base::PlayCondition& value) {
    std::optional<Base::PlayCondition> condition;
    JsonForm<std::optional<Base::PlayCondition>>::Read(reader, condition);
    // The next line takes the condition out of the optional, so reading must end here when there
    // is none.
    if (!condition) reader.Fail("a condition needs at least its key");
    value = std::move(*condition);
}

// A condition has at least its key, so the list written is never empty and cannot be mistaken for
// no condition.
void JsonForm<Base::PlayCondition>::Write(JsonWriter& writer, const Base::PlayCondition& value) {
    JsonForm<std::vector<std::string>>::Write(writer, value.ToTexts());
}

}

}
