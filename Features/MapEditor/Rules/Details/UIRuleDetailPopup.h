#pragma once

#include <vector>

#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Rules/Details/UIRuleDetailParameterItem.h"
#include "Features/MapEditor/Rules/RuleHolderInfo.h"

namespace Nimb::Engine {
class SignalBus;
}

namespace Nimb::Framework {
class InputPopupOpener;
}

namespace Nimb::Game {

using TokenPointer = std::shared_ptr<IPlayRuleParameterToken>;

// One condition or action: its sentence, and below it each parameter. A tap on one asks for another, which counts at
// once. Conditions can be changed for others as well.
class UIRuleDetailPopup : public Component {
public:
    void LoadContent(std::shared_ptr<IPlayRuleAction> action, std::shared_ptr<const PlayRuleContextEdited> context,
                     PlayRuleConstantRepo& constants);
    void LoadContent(std::shared_ptr<PlayRule> rule, RuleHolderInfo holderInfo, PlayRuleConstantRepo& constants);

    IPlayRuleParameterHolder& ParameterHolder() const;

    void HandleOnClickParameter(int index);
    void OnClickChangeCondition();
    static void Describe(ComponentRecord<UIRuleDetailPopup>& record);

private:
    void Show();
    void ShowParameters(const IPlayRuleParameterHolder& holder);
    // Tells the list of rules as well.
    void ShowChange();
    Task<> EditAsync(int index);
    Task<TokenPointer> AskAsync(int index);
    // Null for a parameter that takes any number.
    const RawNumberParameterRange* TryGetRawNumberRange(int index) const;
    Task<> ChangeConditionAsync();
    void Fade(float alpha);

    Handle<UIText> _text;
    Handle<UIRuleDetailParameterItem> _itemTemplate;
    Handle<Transform> _parameterRoot;
    // Gives way to the questions, which stand in the same place.
    Handle<CanvasGroup> _canvasGroup;
    Handle<SceneObject> _changeRuleButton;
    const PlayRuleTextBuilder* _textBuilder = nullptr;
    SelectPopupOpener* _selectPopupOpener = nullptr;
    const ParameterPicker* _parameterPicker = nullptr;
    Framework::InputPopupOpener* _inputPopupOpener = nullptr;
    SignalBus* _signalBus = nullptr;

    // Either an action, or the rule whose condition it is.
    std::shared_ptr<IPlayRuleAction> _action;
    std::shared_ptr<PlayRule> _rule;
    std::shared_ptr<const PlayRuleContextEdited> _context;
    RuleHolderInfo _holderInfo;
    PlayRuleConstantRepo* _constants = nullptr;
    std::vector<Handle<UIRuleDetailParameterItem>> _items;
    OneFlow _asking;
};

}
