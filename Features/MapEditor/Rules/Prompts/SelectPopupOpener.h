#pragma once

#include "Features/MapEditor/Rules/Prompts/UISelectPopupPresenter.h"
#include "Features/MapEditor/Rules/RuleHolderInfo.h"
#include "Features/MapEditor/Rules/Texts/PlayRuleTextBuilder.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

class UISelectRulePopupPresenter;
struct SelectRuleOption;

// Asks authors of play maps to choose from lists. All of it is cancelled when they close the popup. Options have the
// colour of the parameter that they are for, by its index in the rule.
class SelectPopupOpener : public Object {
public:
    SelectPopupOpener(Framework::PopupOpener& popupOpener, Container& container, const TextRepo& textRepo,
                      const PlayRuleTextBuilder& textBuilder, const PlayRuleConditionTable& conditionTable,
                      const PlayRuleActionTable& actionTable, PlayPropTypeChecker& propTypeChecker)
        : _popupOpener(popupOpener),
          _container(container),
          _textRepo(textRepo),
          _textBuilder(textBuilder),
          _conditionTable(conditionTable),
          _actionTable(actionTable),
          _propTypeChecker(propTypeChecker) {}

    template <class T>
    Task<T> PromptAsync(std::string title, std::vector<SelectPopupOption<T>> options,
                        std::optional<int> selectedIndex = {}) {
        UISelectPopupPresenter* popup = co_await OpenPopupAsync();
        co_return co_await popup->PromptAsync(std::move(title), std::move(options), selectedIndex);
    }
    template <class T>
    Task<T> PromptSelectEnumAsync(std::string title, std::function<std::string(T value)> nameSelector,
                                  int parameterIndex, std::optional<T> selected = {}) {
        UISelectPopupPresenter* popup = co_await OpenPopupAsync();
        co_return co_await popup->PromptAsync<T>(
            std::move(title), [&](T value) { return _textBuilder.GetColoredText(nameSelector(value), parameterIndex); },
            selected);
    }
    // Among what the places around provide.
    Task<ContextObjectId> PromptSelectContextAsync(std::string title, ContextType contextType,
                                                   const PlayRuleContextEdited& context, int parameterIndex,
                                                   std::optional<ContextObjectId> lastSelected);
    // By which class of tokens the parameter is said. Does not ask when there is only one. The context and the last one
    // may be null.
    Task<const ParameterType*> PromptSelectParameterAsync(std::string title, const ParameterType& parameterType,
                                                          const PlayRuleContextEdited* context, int parameterIndex,
                                                          const ParameterType* lastSelected);
    // Everything when there is no context.
    Task<PlayRuleActionType> PromptSelectActionAsync(const PlayRuleContextEdited* context);
    Task<PlayRuleConditionType> PromptSelectConditionAsync(RuleHolderInfo holderInfo);

    bool IsActionAvailable(PlayRuleActionType actionType, const PlayRuleContextEdited* context) const;
    bool IsConditionAvailable(PlayRuleConditionType conditionType, SupportedInteractionType interactionType) const;
    bool IsParameterAvailable(const ParameterType& parameterType, const PlayRuleContextEdited* context) const;

private:
    Task<UISelectPopupPresenter*> OpenPopupAsync();
    Task<int> PromptRuleAsync(std::vector<SelectRuleOption> options);
    Task<SupportedInteractionType> CheckInteractionAsync(const RuleHolderInfo& holderInfo);

    Framework::PopupOpener& _popupOpener;
    Container& _container;
    const TextRepo& _textRepo;
    const PlayRuleTextBuilder& _textBuilder;
    const PlayRuleConditionTable& _conditionTable;
    const PlayRuleActionTable& _actionTable;
    PlayPropTypeChecker& _propTypeChecker;
    // Loaded once.
    Handle<const SceneObject> _selectPopup, _selectRulePopup;
};

}
