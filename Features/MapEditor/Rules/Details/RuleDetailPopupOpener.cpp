/*
 * Opens the popup for a condition or an action in two steps: the shared part awaits a popup from
 * the prefab, and the content is loaded into it before the task hands it out.
 */
#include "Features/MapEditor/Rules/Details/RuleDetailPopupOpener.h"

#include "Features/MapEditor/Rules/Details/UIRuleDetailPopup.h"
#include "Features/MapEditor/Rules/Prompts/RulePopups.h"

namespace Nimb::Game {

Task<UIRuleDetailPopup*> RuleDetailPopupOpener::OpenPopupAsync() {
    return RulePopups::OpenAsync<UIRuleDetailPopup>(_popupOpener, _original, "UIRuleDetailPopup", _container);
}

// The rule and the holder info come by value, so they live in the coroutine while the popup opens.
// The constants are a reference and have to last through the wait on their own.
Task<UIRuleDetailPopup*> RuleDetailPopupOpener::OpenConditionDetailPopupAsync(std::shared_ptr<PlayRule> rule,
                                                                              RuleHolderInfo holderInfo,
                                                                              PlayRuleConstantRepo& constants) {
    UIRuleDetailPopup* popup = co_await OpenPopupAsync();
    popup->LoadContent(std::move(rule), std::move(holderInfo), constants);
    co_return popup;
}

Task<UIRuleDetailPopup*> RuleDetailPopupOpener::OpenActionDetailPopupAsync(
    std::shared_ptr<IPlayRuleAction> action, std::shared_ptr<const PlayRuleContextEdited> context,
    PlayRuleConstantRepo& constants) {
    UIRuleDetailPopup* popup = co_await OpenPopupAsync();
    popup->LoadContent(std::move(action), std::move(context), constants);
    co_return popup;
}

}
