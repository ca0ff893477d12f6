/*
 * Holds the plain data of a play map, from the map down to the parameters of a single rule action,
 * and the choice of where an edited map comes from. A map owns its scenes by value, and a scene
 * owns its rule set, stocks and instances, so copying a map copies the whole tree. Links across
 * the tree are keys or ids rather than pointers: an instance names its stock, and a rule names its
 * actions. Each packed type declares a Describe that lists its members for the record system.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Base/Types/PlayMapKeys.h"
#include "Engine/Core/Rotation.h"

// A play map as it is stored and sent. Its rules are texts, which only the rule engine understands.
namespace Nimb::Base {

using PlayRuleParameter = std::vector<std::string>;

// Used both by rule sets and by single prop instances. Content is text whatever ConstType says, so
// nothing here checks that the two fit.
struct PlayConstantPacked {
    ConstantKey ConstId;
    std::string Name, ConstType, Content;
    static void Describe(Record<PlayConstantPacked>& record);
};

struct PlayRuleConditionPacked {
    std::string ConditionType;
    PlayRuleParameter Parameters;
    static void Describe(Record<PlayRuleConditionPacked>& record);
};

// Actions nest by id: if action 1 has the Sequence {2, 3}, then 2 and 3 are the ActionIds of other
// entries, not positions in a list.
struct PlayRuleActionPacked {
    int ActionId = 0;
    std::string ActionType;
    PlayRuleParameter Parameters;
    // The actions within this one.
    std::vector<int> Sequence;
    static void Describe(Record<PlayRuleActionPacked>& record);
};

struct PlayRulePacked {
    // Can be absent, which differs from a condition with an empty type.
    std::optional<PlayRuleConditionPacked> Condition;
    // The actions by their ids, in the order in which they run.
    std::vector<int> Sequence;
    // A flat list in which the ids are looked up; its own order does not say what runs when.
    std::vector<PlayRuleActionPacked> AllActions;
    static void Describe(Record<PlayRulePacked>& record);
};

struct PlayRuleSetPacked {
    std::vector<PlayRulePacked> Rules;
    std::vector<PlayConstantPacked> Constants;
    static void Describe(Record<PlayRuleSetPacked>& record);
};

struct PlayRuleGlobalVariablePacked {
    GlobalVariableKey VariableId;
    std::string Name, Type;
    static void Describe(Record<PlayRuleGlobalVariablePacked>& record);
};

struct PlayRulePlayerScorePacked {
    PlayerScoreKey ScoreId;
    std::string Name, Type;
    static void Describe(Record<PlayRulePlayerScorePacked>& record);
};

struct PlayRuleEventPacked {
    PlayEventKey EventId;
    std::string Name, Type;
    static void Describe(Record<PlayRuleEventPacked>& record);
};

struct PlayMapSettingPacked {
    PlaySettingKey SettingKey;
    std::string Value;
    static void Describe(Record<PlayMapSettingPacked>& record);
};

// A kind of prop.
struct PlayPropStockPacked {
    PlayStockKey StockId;
    std::string Name, ObjectType, ObjectAppearance;
    // Absent for a stock without rules, as distinct from a rule set that is present but empty.
    std::optional<PlayRuleSetPacked> RuleSet;
    static void Describe(Record<PlayPropStockPacked>& record);
};

struct PlayPropInstancePacked {
    PlayInstanceKey InstanceId;
    // A number, unlike the Name of a stock.
    int Name = 0;
    // Matches the StockId of a PlayPropStockPacked.
    PlayStockKey StockId;
    Vector3 Position;
    Vector3 Scale;
    // All zero until it is set.
    Quaternion Rotation{0, 0, 0, 0};
    std::vector<PlayConstantPacked> Constants;
    static void Describe(Record<PlayPropInstancePacked>& record);
};

struct PlayScenePacked {
    // The scene's own rules, apart from those that its stocks carry.
    std::optional<PlayRuleSetPacked> RuleSet;
    std::vector<PlayPropStockPacked> Stocks;
    std::vector<PlayPropInstancePacked> Instances;
    static void Describe(Record<PlayScenePacked>& record);
};

struct PlayMapPacked {
    int Version = 0;
    // The corners of the map.
    Vector2Int MinChunk2, MaxChunk2;
    std::vector<PlayScenePacked> Scenes;
    std::vector<PlayRuleGlobalVariablePacked> GlobalVariables;
    std::vector<PlayRulePlayerScorePacked> PlayerScores;
    std::vector<PlayRuleEventPacked> Events;
    std::vector<PlayMapSettingPacked> Settings;
    static void Describe(Record<PlayMapPacked>& record);
};

enum class PlayMapCreateSource { New, LoadCustomMap, LoadPreset };

// Where the map that the editor opens comes from.
struct PlayMapCreateSourceInfo {
    PlayMapCreateSource Source = PlayMapCreateSource::New;
    // The GUID or the key.
    std::string SourceDetail;

    // Leaves SourceDetail empty, since a new map has nothing to be looked up by.
    static PlayMapCreateSourceInfo New() { return {}; }
    // Source has to be read before SourceDetail, because a GUID and a preset key are both kept as
    // plain text.
    static PlayMapCreateSourceInfo LoadCustom(PlayMapGuid guid) {
        return {PlayMapCreateSource::LoadCustomMap, guid.ToString()};
    }
    static PlayMapCreateSourceInfo LoadPreset(PlayMapPresetKey key) {
        return {PlayMapCreateSource::LoadPreset, key.ToString()};
    }
};

}
