#include "Base/Records/PlayMapPacked.h"

#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Base {

void PlayConstantPacked::Describe(Record<PlayConstantPacked>& record) {
    record.Field("ConstId", &PlayConstantPacked::ConstId);
    record.Field("Name", &PlayConstantPacked::Name);
    record.Field("ConstType", &PlayConstantPacked::ConstType);
    record.Field("Content", &PlayConstantPacked::Content);
}

void PlayRuleConditionPacked::Describe(Record<PlayRuleConditionPacked>& record) {
    record.Field("ConditionType", &PlayRuleConditionPacked::ConditionType);
    record.Field("Parameters", &PlayRuleConditionPacked::Parameters);
}

void PlayRuleActionPacked::Describe(Record<PlayRuleActionPacked>& record) {
    record.Field("ActionId", &PlayRuleActionPacked::ActionId);
    record.Field("ActionType", &PlayRuleActionPacked::ActionType);
    record.Field("Parameters", &PlayRuleActionPacked::Parameters);
    record.Field("Sequence", &PlayRuleActionPacked::Sequence);
}

void PlayRulePacked::Describe(Record<PlayRulePacked>& record) {
    record.Field("Condition", &PlayRulePacked::Condition);
    record.Field("Sequence", &PlayRulePacked::Sequence);
    record.Field("AllActions", &PlayRulePacked::AllActions);
}

void PlayRuleSetPacked::Describe(Record<PlayRuleSetPacked>& record) {
    record.Field("Rules", &PlayRuleSetPacked::Rules);
    record.Field("Constants", &PlayRuleSetPacked::Constants);
}

void PlayRuleGlobalVariablePacked::Describe(Record<PlayRuleGlobalVariablePacked>& record) {
    record.Field("VariableId", &PlayRuleGlobalVariablePacked::VariableId);
    record.Field("Name", &PlayRuleGlobalVariablePacked::Name);
    record.Field("Type", &PlayRuleGlobalVariablePacked::Type);
}

void PlayRulePlayerScorePacked::Describe(Record<PlayRulePlayerScorePacked>& record) {
    record.Field("ScoreId", &PlayRulePlayerScorePacked::ScoreId);
    record.Field("Name", &PlayRulePlayerScorePacked::Name);
    record.Field("Type", &PlayRulePlayerScorePacked::Type);
}

void PlayRuleEventPacked::Describe(Record<PlayRuleEventPacked>& record) {
    record.Field("EventId", &PlayRuleEventPacked::EventId);
    record.Field("Name", &PlayRuleEventPacked::Name);
    record.Field("Type", &PlayRuleEventPacked::Type);
}

void PlayMapSettingPacked::Describe(Record<PlayMapSettingPacked>& record) {
    record.Field("SettingKey", &PlayMapSettingPacked::SettingKey);
    record.Field("Value", &PlayMapSettingPacked::Value);
}

void PlayPropStockPacked::Describe(Record<PlayPropStockPacked>& record) {
    record.Field("StockId", &PlayPropStockPacked::StockId);
    record.Field("Name", &PlayPropStockPacked::Name);
    record.Field("ObjectType", &PlayPropStockPacked::ObjectType);
    record.Field("ObjectAppearance", &PlayPropStockPacked::ObjectAppearance);
    record.Field("RuleSet", &PlayPropStockPacked::RuleSet);
}

void PlayPropInstancePacked::Describe(Record<PlayPropInstancePacked>& record) {
    record.Field("InstanceId", &PlayPropInstancePacked::InstanceId);
    record.Field("Name", &PlayPropInstancePacked::Name);
    record.Field("StockId", &PlayPropInstancePacked::StockId);
    record.Field("Position", &PlayPropInstancePacked::Position);
    record.Field("Scale", &PlayPropInstancePacked::Scale);
    record.Field("Rotation", &PlayPropInstancePacked::Rotation);
    record.Field("Constants", &PlayPropInstancePacked::Constants);
}

void PlayScenePacked::Describe(Record<PlayScenePacked>& record) {
    record.Field("RuleSet", &PlayScenePacked::RuleSet);
    record.Field("Stocks", &PlayScenePacked::Stocks);
    record.Field("Instances", &PlayScenePacked::Instances);
}

void PlayMapPacked::Describe(Record<PlayMapPacked>& record) {
    record.Field("Version", &PlayMapPacked::Version);
    record.Field("MinChunk2", &PlayMapPacked::MinChunk2);
    record.Field("MaxChunk2", &PlayMapPacked::MaxChunk2);
    record.Field("Scenes", &PlayMapPacked::Scenes);
    record.Field("GlobalVariables", &PlayMapPacked::GlobalVariables);
    record.Field("PlayerScores", &PlayMapPacked::PlayerScores);
    record.Field("Events", &PlayMapPacked::Events);
    record.Field("Settings", &PlayMapPacked::Settings);
}

}
