#pragma once

#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Task.h"
#include "Features/MapEditor/Rules/RuleHolderInfo.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

class UIRuleDetailPopup;

// Shows one condition or action with its parameters. The tasks give the popup, and do not wait for its end.
class RuleDetailPopupOpener : public Object {
public:
    RuleDetailPopupOpener(Framework::PopupOpener& popupOpener, Container& container)
        : _popupOpener(popupOpener), _container(container) {}

    // The constants have to outlive the popup.
    Task<UIRuleDetailPopup*> OpenConditionDetailPopupAsync(std::shared_ptr<PlayRule> rule, RuleHolderInfo holderInfo,
                                                           PlayRuleConstantRepo& constants);
    // The context is what is available where the action stands.
    Task<UIRuleDetailPopup*> OpenActionDetailPopupAsync(std::shared_ptr<IPlayRuleAction> action,
                                                        std::shared_ptr<const PlayRuleContextEdited> context,
                                                        PlayRuleConstantRepo& constants);

private:
    Task<UIRuleDetailPopup*> OpenPopupAsync();

    Framework::PopupOpener& _popupOpener;
    Container& _container;
    // Loaded once.
    Handle<const SceneObject> _original;
};

}
