#pragma once

#include "Base/Types/PlayMapKeys.h"
#include "Base/Types/PlayRuleTypes.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Table.h"

// The menus from which authors of play maps choose what their rules are made of.
namespace Nimb::Data {

// Reads the name or number of a type. Each one that is not known here gets a number of its own, counted down from the
// highest, so that data newer than the program keeps all of its rows.
template <class Type>
struct PlayRuleTypeConverter {
    static void Read(JsonReader& reader, Type& value);
    static void Write(JsonWriter& writer, Type value) { JsonForm<Type>::Write(writer, value); }
    static Type DefaultValue();
};
using ActionTypeConverter = PlayRuleTypeConverter<PlayRuleActionType>;
using ConditionTypeConverter = PlayRuleTypeConverter<PlayRuleConditionType>;

struct IPlayRuleInfo {
    PlayRuleCategoryKey Category;
    TextKey Text;
    int Sortby = 0;
    bool IsShown = false;

    static void Describe(Record<IPlayRuleInfo>& record);
};

struct PlayRuleActionInfo : IPlayRuleInfo {
    PlayRuleActionType ActionType{};
    static void Describe(Record<PlayRuleActionInfo>& record);
};

struct PlayRuleConditionInfo : IPlayRuleInfo {
    PlayRuleConditionType ConditionType{};
    static void Describe(Record<PlayRuleConditionInfo>& record);
};

struct PlayRuleCategoryInfo {
    PlayRuleCategoryKey Key;
    TextKey Text;
    int Sortby = 0;

    static void Describe(Record<PlayRuleCategoryInfo>& record);
};

class PlayRuleActionTable
    : public SimpleKeyValueTable<PlayRuleActionTable, PlayRuleActionInfo, &PlayRuleActionInfo::ActionType> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    static PlayRuleActionInfo CreateErrorInfo(PlayRuleActionType key);
};

class PlayRuleConditionTable
    : public SimpleKeyValueTable<PlayRuleConditionTable, PlayRuleConditionInfo, &PlayRuleConditionInfo::ConditionType> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    static PlayRuleConditionInfo CreateErrorInfo(PlayRuleConditionType key);
};

class PlayRuleCategoryTable : public SimpleKeyValueTable<PlayRuleCategoryTable, PlayRuleCategoryInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    static PlayRuleCategoryInfo CreateErrorInfo(const PlayRuleCategoryKey& key);
};

}
