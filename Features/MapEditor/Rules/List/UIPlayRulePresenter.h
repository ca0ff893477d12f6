#pragma once

#include "Engine/Interface/ListView.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Rules/List/ActionMoveRangeCalculator.h"
#include "Features/MapEditor/Rules/List/UIPlayRuleDragProxy.h"
#include "Features/MapEditor/Rules/RuleHolderInfo.h"

namespace Nimb::Data {
struct MultiPlaySettings;
}

namespace Nimb::Framework {
class Alert;
struct ISoundPlayer;
}

namespace Nimb::Game {

class RuleDetailPopupOpener;
class UIRuleDetailPopup;

// All rules of a scene or a stock, with their actions below their conditions. Players add, change, delete and collapse
// them here, and drag actions to other places.
class UIPlayRulePresenter : public Component {
public:
    // The rule set has to outlive it.
    void LoadContent(RuleHolderInfo holderInfo, PlayRuleSetEdited& ruleSet, const PlayRuleContextEdited& context);
    // After the rules have changed. Whatever is dragged goes back.
    void Refresh();

    void HandleOnClick(int index);
    void HandleOnClickDelete(int index);
    void HandleOnClickCollapse(int index);

    void OnUpdate() override;
    void OnDisable() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIPlayRulePresenter>& record);

private:
    ListViewItem* OnGetItemByIndex(int index);
    void FillItem(UIPlayRuleItem& item, const RuleRow& row, int index) const;
    std::string TextOf(const RuleRow& row) const;
    void ShowRows();
    void AnnounceChange();

    Task<> CreateNewRule();
    Task<> CreateNewAction(RuleRow row);
    Task<> OpenDetailAsync(RuleRow row);
    void ShowFocus();

    void HandleOnStartDrag(PointerEventData& press, const RectTransform& content, int index);
    void HandleOnPointerEnter(const PointerEventData& pointer, int index);
    void HandleOnEndDrag();
    void CancelDrag();
    void AutoScroll();

    Handle<ListView> _listView2;
    Handle<UIPlayRuleDragProxy> _dragProxy;
    float _autoScrollDelayTime = 0.3f;
    const PlayRuleTextBuilder* _textBuilder = nullptr;
    SelectPopupOpener* _selectPopupOpener = nullptr;
    RuleDetailPopupOpener* _ruleDetailPopupOpener = nullptr;
    SignalBus* _signalBus = nullptr;
    const MultiPlaySettings* _multiPlaySettings = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::ISoundPlayer* _soundPlayer = nullptr;

    RuleHolderInfo _holderInfo;
    PlayRuleSetEdited* _ruleSet = nullptr;
    PlayRuleContextEdited _context;
    std::vector<RuleRow> _ruleRows;
    std::vector<std::shared_ptr<PlayRule>> _collapsedRules;
    Subscriptions _subscriptions;
    OneFlow _asking;

    // What is shown beside the list, and the row that it belongs to.
    Handle<UIRuleDetailPopup> _detail;
    const IPlayRuleParameterHolder* _focused = nullptr;

    std::optional<DraggedAction> _dragged;
    std::optional<ActionMoveRangeCalculator> _actionMoveRangeCalculator;
    float _currentAutoScrollDelayTime = 0;
};

}
