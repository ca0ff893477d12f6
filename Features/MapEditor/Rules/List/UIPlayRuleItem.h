#pragma once

#include <functional>
#include <vector>

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/UIText.h"
#include "Features/MapEditor/Rules/List/UIPlayRuleItemBranch.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

// One row of the list of rules: a condition, an action, or a place for another one. Whoever holds it for a moment picks
// it up, unless the list scrolls meanwhile.
class UIPlayRuleItem : public Component,
                       public IPointerDownHandler,
                       public IPointerUpHandler,
                       public IPointerEnterHandler {
public:
    // All take the index of the row.
    struct Callbacks {
        std::function<void(int index)> OnClick, OnClickDelete, OnClickCollapse;
        std::function<void(PointerEventData& press, const RectTransform& content, int index)> OnStartDrag;
        std::function<void(const PointerEventData& pointer, int index)> OnPointerEnter;
    };

    void Init(Callbacks callbacks) { _callbacks = std::move(callbacks); }
    void LoadContent(const std::string& text, int index);
    // Makes room for the lines that lead to it.
    void SetIndent(int indent, BitField64 activeFlags);
    // Grows with its text, which never gets smaller letters.
    void FitHeight();
    void SetCollapsed(bool isCollapsed) { _collapsedState->SetStateWithoutTransition(isCollapsed); }
    void SetIncomplete(bool isIncomplete) { _incompleteState->SetStateWithoutTransition(isIncomplete); }
    // Fades behind the one that is edited.
    void SetFaded(bool isFaded) { _canvasGroup->Alpha = isFaded ? 0.35f : 1; }

    void OnClick() { Call(_callbacks.OnClick); }
    void OnClickDelete() { Call(_callbacks.OnClickDelete); }
    void OnClickCollapse() { Call(_callbacks.OnClickCollapse); }
    void OnPointerDown(PointerEventData& data) override;
    void OnPointerUp(PointerEventData&) override { _currentPress = nullptr; }
    void OnPointerEnter(PointerEventData& data) override;

    void OnUpdate() override;
    void OnDisable() override { _currentPress = nullptr; }
    static void Describe(ComponentRecord<UIPlayRuleItem>& record);

private:
    void Call(const std::function<void(int)>& callback) const {
        if (callback) callback(_index);
    }

    // Those that a row has no use for are not there.
    Handle<UIText> _text;
    Handle<RectTransform> _branchRoot, _content;
    Handle<UIPlayRuleItemBranch> _branchTemplate;
    Handle<Framework::SimpleFSMController> _collapsedState, _incompleteState;
    Handle<CanvasGroup> _canvasGroup;
    PlayRuleItemType _itemType = PlayRuleItemType::Default;
    bool _draggable = false;

    int _index = 0;
    Callbacks _callbacks;
    // With one line.
    float _lowestHeight = 0;
    std::vector<Handle<UIPlayRuleItemBranch>> _branches;
    Handle<PointerEventData> _currentPress;
    double _pressStartTime = 0;
};

}
