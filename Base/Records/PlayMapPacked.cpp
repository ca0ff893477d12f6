#include "Base/Records/PlayMapPacked.h"

#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Base {

void PlayConstantPacked::Describe(Record<PlayConstantPacked>& record) {
    record.Field<&PlayConstantPacked::ConstId>();
    record.Field<&PlayConstantPacked::Name>();
    record.Field<&PlayConstantPacked::ConstType>();
    record.Field<&PlayConstantPacked::Content>();
}

void PlayRuleConditionPacked::Describe(Record<PlayRuleConditionPacked>& record) {
    record.Field<&PlayRuleConditionPacked::ConditionType>();
    record.Field<&PlayRuleConditionPacked::Parameters>();
}

void PlayRuleActionPacked::Describe(Record<PlayRuleActionPacked>& record) {
    record.Field<&PlayRuleActionPacked::ActionId>();
    record.Field<&PlayRuleActionPacked::ActionType>();
    record.Field<&PlayRuleActionPacked::Parameters>();
    record.Field<&PlayRuleActionPacked::Sequence>();
}

void PlayRulePacked::Describe(Record<PlayRulePacked>& record) {
    record.Field<&PlayRulePacked::Condition>();
    record.Field<&PlayRulePacked::Sequence>();
    record.Field<&PlayRulePacked::AllActions>();
}

void PlayRuleSetPacked::Describe(Record<PlayRuleSetPacked>& record) {
    record.Field<&PlayRuleSetPacked::Rules>();
    record.Field<&PlayRuleSetPacked::Constants>();
}

void PlayRuleGlobalVariablePacked::Describe(Record<PlayRuleGlobalVariablePacked>& record) {
    record.Field<&PlayRuleGlobalVariablePacked::VariableId>();
    record.Field<&PlayRuleGlobalVariablePacked::Name>();
    record.Field<&PlayRuleGlobalVariablePacked::Type>();
}

void PlayRulePlayerScorePacked::Describe(Record<PlayRulePlayerScorePacked>& record) {
    record.Field<&PlayRulePlayerScorePacked::ScoreId>();
    record.Field<&PlayRulePlayerScorePacked::Name>();
    record.Field<&PlayRulePlayerScorePacked::Type>();
}

void PlayRuleEventPacked::Describe(Record<PlayRuleEventPacked>& record) {
    record.Field<&PlayRuleEventPacked::EventId>();
    record.Field<&PlayRuleEventPacked::Name>();
    record.Field<&PlayRuleEventPacked::Type>();
}

void PlayMapSettingPacked::Describe(Record<PlayMapSettingPacked>& record) {
    record.Field<&PlayMapSettingPacked::SettingKey>();
    record.Field<&PlayMapSettingPacked::Value>();
}

void PlayPropStockPacked::Describe(Record<PlayPropStockPacked>& record) {
    record.Field<&PlayPropStockPacked::StockId>();
    record.Field<&PlayPropStockPacked::Name>();
    record.Field<&PlayPropStockPacked::ObjectType>();
    record.Field<&PlayPropStockPacked::ObjectAppearance>();
    record.Field<&PlayPropStockPacked::RuleSet>();
}

void PlayPropInstancePacked::Describe(Record<PlayPropInstancePacked>& record) {
    record.Field<&PlayPropInstancePacked::InstanceId>();
    record.Field<&PlayPropInstancePacked::Name>();
    record.Field<&PlayPropInstancePacked::StockId>();
    record.Field<&PlayPropInstancePacked::Position>();
    record.Field<&PlayPropInstancePacked::Scale>();
    record.Field<&PlayPropInstancePacked::Rotation>();
    record.Field<&PlayPropInstancePacked::Constants>();
}

void PlayScenePacked::Describe(Record<PlayScenePacked>& record) {
    record.Field<&PlayScenePacked::RuleSet>();
    record.Field<&PlayScenePacked::Stocks>();
    record.Field<&PlayScenePacked::Instances>();
}

void PlayMapPacked::Describe(Record<PlayMapPacked>& record) {
    record.Field<&PlayMapPacked::Version>();
    record.Field<&PlayMapPacked::MinChunk2>();
    record.Field<&PlayMapPacked::MaxChunk2>();
    record.Field<&PlayMapPacked::Scenes>();
    record.Field<&PlayMapPacked::GlobalVariables>();
    record.Field<&PlayMapPacked::PlayerScores>();
    record.Field<&PlayMapPacked::Events>();
    record.Field<&PlayMapPacked::Settings>();
}

}
