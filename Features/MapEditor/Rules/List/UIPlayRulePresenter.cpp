/*
 * Shows a rule set as a flat list of rows and turns clicks and drags on them into edits. The rows
 * are derived: an edit goes to _ruleSet, AnnounceChange tells the listeners, and Refresh builds
 * _ruleRows anew, so a row index holds only until the next ShowRows. A drag changes no rule until
 * it ends; meanwhile _dragged moves the gap among the rows, and a Refresh from elsewhere drops it.
 * LoadContent has to come first, since it sets the rule set that the rows are built from.
 */
#include "Features/MapEditor/Rules/List/UIPlayRulePresenter.h"

#include "Base/Collections/ListEditing.h"
#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MapEditor/Rules/Details/RuleDetailPopupOpener.h"
#include "Features/MapEditor/Rules/Details/UIRuleDetailPopup.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/Prompts/SelectPopupOpener.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleIterator.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleSetEdited.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleTypes.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/ISoundPlayer.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIPlayRulePresenter> registeredUIPlayRulePresenter;

// Something within it is still to be chosen, or what it names has no value.
bool CheckIncomplete(const IPlayRuleParameterHolder& holder, const PlayRuleConstantRepo& constants) {
    return std::ranges::any_of(PlayRuleIterator::IterateParameters(holder), [&](const auto* token) {
        // The cast of a null token gives null, so it can stand before the null check.
        const auto* reference = dynamic_cast<const ConstantReference*>(token);
        return !token || (reference && !constants.Get(reference->ConstKey).HasValue());
    });
}

}

using RowType = RuleRow::RowType;

void UIPlayRulePresenter::LoadContent(RuleHolderInfo holderInfo, PlayRuleSetEdited& ruleSet,
                                      const PlayRuleContextEdited& context) {
    _holderInfo = std::move(holderInfo);
    _ruleSet = &ruleSet;
    _context = context;
    _collapsedRules.clear();
    _listView2->Initialize(0, [this](ListView&, int index) { return OnGetItemByIndex(index); });
    ShowRows();
    // Loading again replaces the old subscriptions; otherwise each signal would be handled twice.
    _subscriptions.Dispose();
    _subscriptions += _signalBus->Subscribe<RefreshRulesSignal>([this](const auto&) { Refresh(); });
    _subscriptions += _dragProxy->OnDragEnd.Subscribe([this] { HandleOnEndDrag(); });
}

void UIPlayRulePresenter::Refresh() {
    CancelDrag();
    ShowRows();
}

void UIPlayRulePresenter::ShowRows() {
    _ruleRows = RuleRowList(_ruleSet->Rules, _context, _collapsedRules, _dragged ? &*_dragged : nullptr).Take();
    // An edit can leave the number of rows as it was, so the shown cells are refreshed as well.
    _listView2->SetItemCount(Count(_ruleRows), ListPosition::Kept);
    _listView2->RefreshAllShownItems();
}

void UIPlayRulePresenter::AnnounceChange() {
    // Listeners hear of the change while the old rows are still shown; Refresh then also ends any
    // drag.
    _signalBus->Fire<AfterUpdateRuleSignal>();
    Refresh();
}

ListViewItem* UIPlayRulePresenter::OnGetItemByIndex(int index) {
    const RuleRow* row = TryGet(_ruleRows, index);
    if (!row) return nullptr;
    // The number of the row type picks the kind of cell, so the order of RowType and the cells set
    // up in the list have to match.
    ListViewItem& cell = _listView2->NewListViewItem(static_cast<int>(row->Type));
    auto* item = cell.GetComponent<UIPlayRuleItem>();
    if (!item) return &cell;
    // Cells are reused for other rows. The callbacks are set once and take the index at the time
    // of the call, which LoadContent renews.
    if (!std::exchange(cell.IsInitialized, true)) {
        item->Init({.OnClick = [this](int clicked) { HandleOnClick(clicked); },
                    .OnClickDelete = [this](int clicked) { HandleOnClickDelete(clicked); },
                    .OnClickCollapse = [this](int clicked) { HandleOnClickCollapse(clicked); },
                    .OnStartDrag = [this](PointerEventData& press, const RectTransform& content,
                                          int held) { HandleOnStartDrag(press, content, held); },
                    .OnPointerEnter = [this](const PointerEventData& pointer,
                                             int entered) { HandleOnPointerEnter(pointer, entered); }});
    }
    FillItem(*item, *row, index);
    return &cell;
}

void UIPlayRulePresenter::FillItem(UIPlayRuleItem& item, const RuleRow& row, int index) const {
    item.LoadContent(TextOf(row), index);
    if (row.Context) item.SetIndent(row.Indent, row.LineActive);
    if (row.Type == RowType::Condition) item.SetCollapsed(row.Collapsed);
    const IPlayRuleParameterHolder* holder = row.ParameterHolder();
    if (holder) item.SetIncomplete(CheckIncomplete(*holder, _ruleSet->Constants));
    // While something is focused, rows without a parameter holder fade too, as null never equals
    // _focused.
    item.SetFaded(_focused && holder != _focused);
    // Comes last, because the height follows from the text and from the room that the indent
    // leaves for it.
    item.FitHeight();
}

std::string UIPlayRulePresenter::TextOf(const RuleRow& row) const {
    if (row.Type == RowType::Condition)
        return _textBuilder->CreateText(*row.Place.Rule->Condition, _ruleSet->Constants);
    return row.Action ? _textBuilder->CreateText(*row.Action, _ruleSet->Constants) : "";
}

void UIPlayRulePresenter::HandleOnClick(int index) {
    // A copy, since _ruleRows may be rebuilt while a popup waits for an answer. The flows take the
    // row by value for the same reason.
    const RuleRow row = _ruleRows.at(static_cast<std::size_t>(index));
    _asking.Run([&] {
        switch (row.Type) {
            case RowType::AddCondition: return CreateNewRule();
            case RowType::AddAction: return CreateNewAction(row);
            case RowType::Condition:
            case RowType::Action: return OpenDetailAsync(row);
            case RowType::Empty:
            case RowType::ConditionSpacing: break;
        }
        return Task<>();
    });
}

Task<> UIPlayRulePresenter::CreateNewRule() {
    // With a MaxRuleCount of 3, the third rule can still be added and the fourth is refused before
    // anything is asked.
    if (Count(_ruleSet->Rules) >= _multiPlaySettings->PlayMapRestriction.MaxRuleCount) {
        _alert->Pop(PlayMapTextKeys::AlertMaxRuleCount);
        co_return;
    }
    const auto type = co_await IfAlive(*this, _selectPopupOpener->PromptSelectConditionAsync(_holderInfo));
    const auto rule = std::make_shared<PlayRule>(type);
    _ruleSet->Rules.push_back(rule);
    AnnounceChange();
    // A condition without parameters has nothing to edit, so no popup follows. The row made here
    // has no Action, which makes OpenDetailAsync take the branch for conditions.
    if (rule->Condition->Count() > 0) co_await OpenDetailAsync({.Type = RowType::Condition, .Place = {rule}});
}

Task<> UIPlayRulePresenter::CreateNewAction(RuleRow row) {
    if (row.Indent >= _multiPlaySettings->PlayMapRestriction.MaxRuleIndent) {
        _alert->Pop(PlayMapTextKeys::AlertMaxRuleIndent);
        co_return;
    }
    const auto type = co_await IfAlive(*this, _selectPopupOpener->PromptSelectActionAsync(row.Context.get()));
    // The row of the add button becomes the row of the new action: it keeps its place and context,
    // which the detail popup needs.
    row.Type = RowType::Action;
    row.Action = row.Place.Rule->CreateAction(PlayRuleTypes::GetActionType(type));
    row.Place.Sequence().push_back(row.Action);
    AnnounceChange();
    if (row.Action->Count() > 0) co_await OpenDetailAsync(std::move(row));
}

Task<> UIPlayRulePresenter::OpenDetailAsync(RuleRow row) {
    PlayRuleConstantRepo& constants = _ruleSet->Constants;
    // Whether Action is set decides here, not the row type. The flow ends with the popup open, and
    // _detail keeps hold of it.
    _detail = row.Action ? co_await IfAlive(*this, _ruleDetailPopupOpener->OpenActionDetailPopupAsync(
                                                       row.Action, row.Context, constants))
                         : co_await IfAlive(*this, _ruleDetailPopupOpener->OpenConditionDetailPopupAsync(
                                                       row.Place.Rule, _holderInfo, constants));
    ShowFocus();
}

void UIPlayRulePresenter::ShowFocus() {
    const auto* focused = _detail ? &_detail->ParameterHolder() : nullptr;
    // The new focus is stored before the refresh, because FillItem reads it. OnUpdate calls this
    // constantly, so nothing is redrawn unless the focus has changed.
    if (std::exchange(_focused, focused) != focused) _listView2->RefreshAllShownItems();
}

void UIPlayRulePresenter::HandleOnClickDelete(int index) {
    // The copy keeps the rule and the action alive during the erasure, and std::erase compares
    // with a pointer outside the list that it changes.
    const RuleRow row = _ruleRows.at(static_cast<std::size_t>(index));
    if (row.Action) {
        std::erase(row.Place.Sequence(), row.Action);
    } else {
        std::erase(_ruleSet->Rules, row.Place.Rule);
    }
    AnnounceChange();
}

void UIPlayRulePresenter::HandleOnClickCollapse(int index) {
    const auto& rule = _ruleRows.at(static_cast<std::size_t>(index)).Place.Rule;
    // Nothing erased means that the rule was open, so it is collapsed now. The reference into
    // _ruleRows must not be used after Refresh.
    if (std::erase(_collapsedRules, rule) == 0) _collapsedRules.push_back(rule);
    Refresh();
}

void UIPlayRulePresenter::HandleOnStartDrag(PointerEventData& press, const RectTransform& content, int index) {
    const RuleRow row = _ruleRows.at(static_cast<std::size_t>(index));
    _dragProxy->PickUp(press, content, TextOf(row), CheckIncomplete(*row.Action, _ruleSet->Constants));
    _actionMoveRangeCalculator.emplace(row, _multiPlaySettings->PlayMapRestriction.MaxRuleIndent);
    // Origin and target start as the same place, so a drop without any movement puts the action
    // back where it was.
    _dragged = {row.Action, row.Place, row.Place};
    _soundPlayer->PlayOneShot(Framework::SoundEventNames::EditModeMove);
    ShowRows();
}

void UIPlayRulePresenter::HandleOnPointerEnter(const PointerEventData& pointer, int index) {
    // Only the pointer that holds the action moves the gap; others may enter rows meanwhile.
    if (!_dragged || _dragProxy->Press() != &pointer) return;
    const int gap = IndexOf(_ruleRows, [](const RuleRow& row) { return row.Type == RowType::Empty; });
    // On its way down, the action lands behind the row that it meets.
    const RuleRow* following = TryGet(_ruleRows, index > gap ? index + 1 : index);
    if (index == gap || !following || !_actionMoveRangeCalculator->CanPlaceBefore(*following)) return;
    _dragged->Target = following->Place;
    ShowRows();
}

void UIPlayRulePresenter::HandleOnEndDrag() {
    if (!_dragged) return;
    // Has to come before AnnounceChange, whose Refresh throws _dragged away.
    _dragged->Drop();
    AnnounceChange();
}

void UIPlayRulePresenter::CancelDrag() {
    // Reset before the proxy lets go: should that raise OnDragEnd, HandleOnEndDrag finds no drag
    // and drops nothing.
    _dragged.reset();
    if (_dragProxy) _dragProxy->PutDown();
}

void UIPlayRulePresenter::OnDisable() { CancelDrag(); }

void UIPlayRulePresenter::OnUpdate() {
    ShowFocus();
    // The press is gone but no drop came, so the action returns to its old place.
    if (_dragged && !_dragProxy->Press()) Refresh();
    AutoScroll();
}

void UIPlayRulePresenter::AutoScroll() {
    _listView2->IsSnapEnabled = _dragged.has_value();
    if (!_dragged) return;
    _currentAutoScrollDelayTime += Time::UnscaledDelta();
    // One step per delay at most, about three a second with 0.3. Unscaled time keeps this pace
    // when the game is slowed or paused.
    if (_currentAutoScrollDelayTime < _autoScrollDelayTime) return;
    _currentAutoScrollDelayTime = 0;

    constexpr float edge = 0.2f;
    const RectTransform& view = _listView2->Viewport();
    const Vector3 place = view.InverseTransformPoint(_dragProxy->GetTransform().Position());
    // 0 at the lower edge of the view, 1 at the upper one. In a view from -250 to 250, a proxy at
    // 200 gives 0.9, above 0.8, and the list goes back one row; at -200 it gives 0.1 and the list
    // goes on by one, up to the last row.
    const float height = (place.y - view.GetRect().Min().y) / view.Size().y;
    const int first = _listView2->SnapNearestItemIndex();
    if (height > 1 - edge && first > 0) _listView2->SnapToItem(first - 1);
    if (height < edge) _listView2->SnapToItem(std::min(first + 1, LastIndex(_ruleRows)));
}

void UIPlayRulePresenter::Describe(ComponentRecord<UIPlayRulePresenter>& record) {
    using Self = UIPlayRulePresenter;
    record.Fields<&Self::_listView2, &Self::_dragProxy, &Self::_autoScrollDelayTime>();
    // These pointers start as null and nothing else here sets them, so a new service has to be
    // listed as well.
    record.Injects<&Self::_textBuilder, &Self::_selectPopupOpener, &Self::_ruleDetailPopupOpener, &Self::_signalBus,
                   &Self::_multiPlaySettings, &Self::_alert, &Self::_soundPlayer>();
}

}
