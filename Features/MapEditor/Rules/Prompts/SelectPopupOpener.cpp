/*
 * Builds the lists of contexts, parameters, actions and conditions that an author can pick from,
 * and turns the pick back into the value it stands for. Parameters, actions and conditions are
 * first filtered by what the tables, the context or the prop allow. The plain popup returns the
 * value of an option directly, while the rule popup returns an index, so actions and conditions
 * keep a list of types beside their options. The template of each popup is kept in this object
 * after its first use.
 */
#include "Features/MapEditor/Rules/Prompts/SelectPopupOpener.h"

#include "Data/Tables/PlayMaps/PlayRuleTables.h"
#include "Data/Texts/TextRepo.h"
#include "Features/MapEditor/Rules/Prompts/RulePopups.h"
#include "Features/MapEditor/Rules/Prompts/UISelectRulePopupPresenter.h"
#include "Features/MultiPlay/Model/Contexts/PlayRuleContextEdited.h"
#include "Features/MultiPlay/Model/Maps/PlayStocks.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleTypes.h"
#include "Features/MultiPlay/Props/PlayPropTypeChecker.h"

namespace Nimb::Game {

Task<UISelectPopupPresenter*> SelectPopupOpener::OpenPopupAsync() {
    return RulePopups::OpenAsync<UISelectPopupPresenter>(_popupOpener, _selectPopup, "UISelectPopup", _container);
}

// The result is an index into the options as they were passed, whatever order the popup shows them
// in.
Task<int> SelectPopupOpener::PromptRuleAsync(std::vector<SelectRuleOption> options) {
    auto* popup = co_await RulePopups::OpenAsync<UISelectRulePopupPresenter>(_popupOpener, _selectRulePopup,
                                                                             "UISelectRulePopup", _container);
    co_return co_await popup->PromptAsync(std::move(options));
}

Task<ContextObjectId> SelectPopupOpener::PromptSelectContextAsync(std::string title, ContextType contextType,
                                                                  const PlayRuleContextEdited& context,
                                                                  int parameterIndex,
                                                                  std::optional<ContextObjectId> lastSelected) {
    const std::vector<ContextObjectId> offered = context.TryIterate(contextType);
    std::vector<SelectPopupOption<ContextObjectId>> options;
    for (const ContextObjectId& id : offered) {
        const std::string name = _textRepo[TextKey("$client.ContextSubType." + EnumName(id.ContextSubType))];
        options.push_back({_textBuilder.GetColoredText(name, parameterIndex), id});
    }
    // A last choice that is no longer offered gives NotFound, and then no row is marked.
    const int selected = lastSelected ? IndexOf(offered, *lastSelected) : NotFound;
    return PromptAsync(std::move(title), std::move(options), selected);
}

Task<const ParameterType*> SelectPopupOpener::PromptSelectParameterAsync(std::string title,
                                                                         const ParameterType& parameterType,
                                                                         const PlayRuleContextEdited* context,
                                                                         int parameterIndex,
                                                                         const ParameterType* lastSelected) {
    using Type = const ParameterType*;
    std::vector<Type> offered = PlayRuleTypes::ParameterTokenTypes();
    std::erase_if(offered,
                  [&](Type type) { return !parameterType.Accepts(*type) || !IsParameterAvailable(*type, context); });
    // Counted after the filter, so one fitting type out of many is enough to skip the popup and
    // return a finished task.
    if (Count(offered) == 1) return Task<Type>::FromResult(offered.front());
    std::vector<SelectPopupOption<Type>> options;
    for (const Type type : offered) options.push_back({_textBuilder.GetParameterName(*type, parameterIndex), type});
    return PromptAsync(std::move(title), std::move(options), IndexOf(offered, lastSelected));
}

Task<PlayRuleActionType> SelectPopupOpener::PromptSelectActionAsync(const PlayRuleContextEdited* context) {
    std::vector<PlayRuleActionType> types;
    std::vector<SelectRuleOption> options;
    for (const EnumEntry& entry : EnumEntries<PlayRuleActionType>()) {
        const auto type = static_cast<PlayRuleActionType>(entry.Value);
        // This test comes before the table is indexed below, so each type that gets there has a
        // row in it. Types and options grow together, which keeps their indices equal: if the
        // first of three types is skipped, the second one is at 0 in both lists.
        if (!IsActionAvailable(type, context)) continue;
        types.push_back(type);
        options.push_back({&_actionTable[type], _textBuilder.ActionTypeText(type),
                           PlayRuleTypes::GetActionType(type).HasSubSequence});
    }
    co_return types.at(static_cast<std::size_t>(co_await PromptRuleAsync(std::move(options))));
}

Task<PlayRuleConditionType> SelectPopupOpener::PromptSelectConditionAsync(RuleHolderInfo holderInfo) {
    // The holder is this coroutine's own copy, so the reference that is passed on stays valid
    // while the check is awaited.
    const SupportedInteractionType interaction = co_await CheckInteractionAsync(holderInfo);
    std::vector<PlayRuleConditionType> types = _textBuilder.ConditionTypes().TryIterate(holderInfo.HolderType);
    // Types are erased before the options are built from the rest, so that the chosen index fits
    // both lists.
    std::erase_if(types, [&](PlayRuleConditionType type) { return !IsConditionAvailable(type, interaction); });
    std::vector<SelectRuleOption> options;
    for (const auto type : types) options.push_back({&_conditionTable[type], _textBuilder.ConditionTypeText(type)});
    co_return types.at(static_cast<std::size_t>(co_await PromptRuleAsync(std::move(options))));
}

Task<SupportedInteractionType> SelectPopupOpener::CheckInteractionAsync(const RuleHolderInfo& holderInfo) {
    // A holder without stock info, or with stock that is not a prop, gives null here and counts as
    // having no interaction.
    const auto* prop = dynamic_cast<const PlayStockPropEdited*>(holderInfo.StockInfo.get());
    if (!prop) return Task<SupportedInteractionType>::FromResult(SupportedInteractionType::None);
    return _propTypeChecker.CheckType(prop->AppearanceKey);
}

// Without a context only the attribute test falls away: an action that has no table row or is not
// shown stays unavailable.
bool SelectPopupOpener::IsActionAvailable(PlayRuleActionType actionType, const PlayRuleContextEdited* context) const {
    const auto* info = _actionTable.TryGetValue(actionType);
    return info && info->IsShown && (!context || context->CheckAttribute(PlayRuleTypes::GetActionType(actionType)));
}

bool SelectPopupOpener::IsConditionAvailable(PlayRuleConditionType conditionType,
                                             SupportedInteractionType interactionType) const {
    const auto* info = _conditionTable.TryGetValue(conditionType);
    return info && info->IsShown && PlayRuleTypes::GetConditionType(conditionType).CanBeMet(interactionType);
}

// A missing context works the other way round than for actions, since a parameter type that
// requires one is then refused.
bool SelectPopupOpener::IsParameterAvailable(const ParameterType& parameterType,
                                             const PlayRuleContextEdited* context) const {
    return !parameterType.RequireContext || (context && context->Contains(*parameterType.RequireContext));
}

}
