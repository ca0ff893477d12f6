/*
 * Tells the record system which members make up each part of a stored play map. Each Describe
 * passes its type's data members to Fields as template arguments, in the order of their
 * declaration. The types nest: a map lists its scenes, a scene its stocks and instances, and a
 * rule set its rules and constants, while each type describes just its own level. The bodies stand
 * here because they need the full Record template, which the header does not include.
 */
#include "Base/Records/PlayMapPacked.h"

#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Base {

void PlayConstantPacked::Describe(Record<PlayConstantPacked>& record) {
    using Self = PlayConstantPacked;
    record.Fields<&Self::ConstId, &Self::Name, &Self::ConstType, &Self::Content>();
}

void PlayRuleConditionPacked::Describe(Record<PlayRuleConditionPacked>& record) {
    using Self = PlayRuleConditionPacked;
    record.Fields<&Self::ConditionType, &Self::Parameters>();
}

// Sequence carries ids alone; the nested actions themselves are not written inside this one.
void PlayRuleActionPacked::Describe(Record<PlayRuleActionPacked>& record) {
    using Self = PlayRuleActionPacked;
    record.Fields<&Self::ActionId, &Self::ActionType, &Self::Parameters, &Self::Sequence>();
}

// Sequence and AllActions belong together: the first gives the order by id, the second the actions
// that carry those ids.
void PlayRulePacked::Describe(Record<PlayRulePacked>& record) {
    using Self = PlayRulePacked;
    record.Fields<&Self::Condition, &Self::Sequence, &Self::AllActions>();
}

void PlayRuleSetPacked::Describe(Record<PlayRuleSetPacked>& record) {
    using Self = PlayRuleSetPacked;
    record.Fields<&Self::Rules, &Self::Constants>();
}

void PlayRuleGlobalVariablePacked::Describe(Record<PlayRuleGlobalVariablePacked>& record) {
    using Self = PlayRuleGlobalVariablePacked;
    record.Fields<&Self::VariableId, &Self::Name, &Self::Type>();
}

void PlayRulePlayerScorePacked::Describe(Record<PlayRulePlayerScorePacked>& record) {
    using Self = PlayRulePlayerScorePacked;
    record.Fields<&Self::ScoreId, &Self::Name, &Self::Type>();
}

void PlayRuleEventPacked::Describe(Record<PlayRuleEventPacked>& record) {
    using Self = PlayRuleEventPacked;
    record.Fields<&Self::EventId, &Self::Name, &Self::Type>();
}

void PlayMapSettingPacked::Describe(Record<PlayMapSettingPacked>& record) {
    using Self = PlayMapSettingPacked;
    record.Fields<&Self::SettingKey, &Self::Value>();
}

void PlayPropStockPacked::Describe(Record<PlayPropStockPacked>& record) {
    using Self = PlayPropStockPacked;
    record.Fields<&Self::StockId, &Self::Name, &Self::ObjectType, &Self::ObjectAppearance, &Self::RuleSet>();
}

// StockId is what ties an instance to its stock, so the stock's own data is not repeated here.
void PlayPropInstancePacked::Describe(Record<PlayPropInstancePacked>& record) {
    using Self = PlayPropInstancePacked;
    record.Fields<&Self::InstanceId, &Self::Name, &Self::StockId, &Self::Position, &Self::Scale, &Self::Rotation,
                  &Self::Constants>();
}

void PlayScenePacked::Describe(Record<PlayScenePacked>& record) {
    using Self = PlayScenePacked;
    record.Fields<&Self::RuleSet, &Self::Stocks, &Self::Instances>();
}

// The outermost record. A member added to the struct has to be added to this list as well to be
// part of the description.
void PlayMapPacked::Describe(Record<PlayMapPacked>& record) {
    using Self = PlayMapPacked;
    record.Fields<&Self::Version, &Self::MinChunk2, &Self::MaxChunk2, &Self::Scenes, &Self::GlobalVariables,
                  &Self::PlayerScores, &Self::Events, &Self::Settings>();
}

}
