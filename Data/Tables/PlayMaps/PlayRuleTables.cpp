/*
 * Describes the menu entries for rule actions, conditions and categories, reads their types from
 * JSON and builds entries for unknown keys. Actions and conditions share the fields of
 * IPlayRuleInfo, and each is keyed by its type. That is why PlayRuleTypeConverter gives unknown
 * names distinct numbers: with a common default, their rows would have the same key.
 */
#include "Data/Tables/PlayMaps/PlayRuleTables.h"

#include <limits>

namespace Nimb::Data {

namespace {

// Uses the name of the type as the text, so that the entry tells which type was asked for.
IPlayRuleInfo ErrorInfo(const std::string& type) { return {PlayRuleCategoryKey("ERROR"), TextKey(type)}; }

}

template <class Type>
void PlayRuleTypeConverter<Type>::Read(JsonReader& reader, Type& value) {
    std::optional<Type> read;
    switch (reader.Kind()) {
        // A number is cast as it stands, even if the enum has no such value; it does not use up a
        // default.
        case JsonKind::Integer: read = static_cast<Type>(reader.ReadInteger()); break;
        case JsonKind::Text: read = ParseEnum<Type>(reader.ReadText(), LetterCase::Ignored); break;
        // The value still has to be consumed, so that the reader can go on behind it.
        default: reader.Skip();
    }
    value = read ? *read : DefaultValue();
}

template <class Type>
Type PlayRuleTypeConverter<Type>::DefaultValue() {
    // Each instance of the template has its own counter. With a 32-bit int, the first unknown
    // action gets 2147483647 and the next 2147483646, and conditions start at the top again. The
    // numbers follow the order of reading, so they do not identify a type from one run to the
    // next.
    static int next = std::numeric_limits<int>::max();
    return static_cast<Type>(next--);
}

// Read and DefaultValue are defined in this file alone, so another enum needs its own instance
// here.
template struct PlayRuleTypeConverter<PlayRuleActionType>;
template struct PlayRuleTypeConverter<PlayRuleConditionType>;

void IPlayRuleInfo::Describe(Record<IPlayRuleInfo>& record) {
    using Self = IPlayRuleInfo;
    record.Field<&Self::Category>().With(TV::TableKeyRef<PlayRuleCategoryTable>(), TV::Required());
    record.Fields<&Self::Text, &Self::Sortby, &Self::IsShown>();
}

void PlayRuleActionInfo::Describe(Record<PlayRuleActionInfo>& record) {
    auto type = record.Field<&PlayRuleActionInfo::ActionType>();
    type.As<ActionTypeConverter>();
    type.With(TV::Required());
    record.Extends<IPlayRuleInfo>();
}

void PlayRuleConditionInfo::Describe(Record<PlayRuleConditionInfo>& record) {
    auto type = record.Field<&PlayRuleConditionInfo::ConditionType>();
    type.As<ConditionTypeConverter>();
    type.With(TV::Required());
    record.Extends<IPlayRuleInfo>();
}

void PlayRuleCategoryInfo::Describe(Record<PlayRuleCategoryInfo>& record) {
    using Self = PlayRuleCategoryInfo;
    record.Field<&Self::Key>().With(TV::Required(), TV::Key());
    record.Fields<&Self::Text, &Self::Sortby>();
}

PlayRuleActionInfo PlayRuleActionTable::CreateErrorInfo(PlayRuleActionType key) {
    return {ErrorInfo(EnumName(key)), key};
}

PlayRuleConditionInfo PlayRuleConditionTable::CreateErrorInfo(PlayRuleConditionType key) {
    return {ErrorInfo(EnumName(key)), key};
}

PlayRuleCategoryInfo PlayRuleCategoryTable::CreateErrorInfo(const PlayRuleCategoryKey& key) {
    // Shows the key itself as the text and leaves Sortby at 0.
    return {key, TextKey(key.ToString())};
}

const RegisterTable<PlayRuleActionTable> registeredPlayRuleActionTable("Multiplay_Action");
const RegisterTable<PlayRuleConditionTable> registeredPlayRuleConditionTable("Multiplay_Condition");
const RegisterTable<PlayRuleCategoryTable> registeredPlayRuleCategoryTable("Multiplay_Category");

}
