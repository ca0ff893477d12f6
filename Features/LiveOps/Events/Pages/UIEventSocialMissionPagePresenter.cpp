/*
 * Lists the missions of an event in cells and handles their claim and action buttons. _items and
 * _cells run in parallel: the cell at an index shows the item at that index, and spare cells are
 * hidden. A claim updates its one cell in place, while a recalculation after the guide was opened
 * reloads the entire list. Purge stops both the claim and that listening.
 */
#include "Features/LiveOps/Events/Pages/UIEventSocialMissionPagePresenter.h"

#include <algorithm>

#include "Data/Tables/Events/EventMissionTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Platform/Device.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Dialogues/Triggers/ITriggerBehaviourExecutor.h"
#include "Features/LiveOps/Events/Missions/UIEventMissionCellPresenter.h"
#include "Features/LiveOps/Events/Panel/EventPanelServant.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Rules/Commits/PlayConditionCommitSubscriber.h"
#include "Model/Events/VariousUrlCollectionConfig.h"

namespace Nimb::Game {

void UIEventSocialMissionPagePresenter::LoadContents(const EventKey& eventKey) {
    _eventKey = eventKey;
    // No sorter is given, so claimable missions come first and received ones last.
    _items = _eventMemberItemBuilder->BuildMissionItems(eventKey);
    // Has to precede the loop, which needs a cell for each item.
    ResizeCells();
    for (std::size_t i = 0; i < _items.size(); ++i) _cells[i]->LoadContents(*_items[i].first, _items[i].second);
}

void UIEventSocialMissionPagePresenter::ResizeCells() {
    // Cells are only added, never destroyed, and are used again on later loads.
    while (_cells.size() < _items.size()) {
        auto& cell = Templates::Instantiate(*_cellTemplate, _cellRoot.Get(), *_container);
        cell.Init([this](const EventMissionMemberInfo& info) { HandleOnClickActionButton(info); },
                  [this](const EventMissionKey& key) { HandleOnClickReceive(key); });
        _cells.emplace_back(cell);
    }
    // With 3 items and 5 cells, cells 0 to 2 are shown and 3 and 4 hidden.
    for (std::size_t i = 0; i < _cells.size(); ++i) _cells[i]->Owner().SetActive(i < _items.size());
}

void UIEventSocialMissionPagePresenter::HandleOnClickReceive(const EventMissionKey& missionKey) {
    _claim.Run([&] { return ReceiveAsync(missionKey); });
}

// The key is taken by value, so the coroutine keeps its own copy across the wait, whatever becomes
// of the caller's reference.
Task<> UIEventSocialMissionPagePresenter::ReceiveAsync(EventMissionKey missionKey) {
    co_await IfAlive(*this,
                     _eventPanelServant->ReceiveMissionRewardWithDialogueAsync(missionKey, nullptr, _cts.Token()));
    // It keeps its place until the page is shown anew.
    const auto item = std::ranges::find_if(_items, [&](const auto& other) { return other.first->Key == missionKey; });
    // Purge empties the list, so a claim that ends after it may find no item and has no cell to
    // update.
    if (item == _items.end()) co_return;
    item->second = EventMemberState::Received;
    // The item's position is also its cell's index. The list is not sorted again here, so the
    // other cells stay right.
    _cells[static_cast<std::size_t>(item - _items.begin())]->LoadContents(*item->first, item->second);
}

void UIEventSocialMissionPagePresenter::HandleOnClickActionButton(const EventMissionMemberInfo& missionMemberInfo) {
    // Not exclusive with the check below: a mission can have both a guide and the map guide
    // condition.
    if (const auto guide = missionMemberInfo.GuideContents()) _triggerBehaviourExecutor->ExecuteAsync(*guide);
    const auto& condition = missionMemberInfo.Condition();
    if (condition && condition->Key == PlayEventType::EnterPlayMapCreateGuide) OpenPlayMapCreateGuide();
}

// Whoever has read it has done what the mission asks for, once the server has counted it.
void UIEventSocialMissionPagePresenter::OpenPlayMapCreateGuide() {
    const std::string url = _variousUrlCollectionConfig->PlayMapCreateGuide.Get();
    // Without an address nothing opens, and the play event is not raised either.
    if (url.empty()) return;
    OpenUrl(url);
    // Subscribed before the play event is raised, so a recalculation that follows from it is not
    // missed. Assigning replaces the subscription of an earlier reading.
    _readings = _conditions->OnNeedRecalculate.Subscribe([this](const auto&) { LoadContents(_eventKey); });
    _globalEventBus->InvokePlayEvent(PlayEventType::EnterPlayMapCreateGuide);
}

void UIEventSocialMissionPagePresenter::Purge() {
    _cts.CancelAndDispose();
    _cts = CancellationSource();
    // Otherwise a later recalculation would load the list again while the page is off the screen.
    _readings.Dispose();
    _items.clear();
}

void UIEventSocialMissionPagePresenter::Describe(ComponentRecord<UIEventSocialMissionPagePresenter>& record) {
    using Self = UIEventSocialMissionPagePresenter;
    record.Fields<&Self::_cellRoot, &Self::_cellTemplate>();
    record.Injects<&Self::_eventMemberItemBuilder, &Self::_eventPanelServant, &Self::_triggerBehaviourExecutor,
                   &Self::_variousUrlCollectionConfig, &Self::_globalEventBus, &Self::_conditions, &Self::_container>();
}

namespace {
const RegisterComponent<UIEventSocialMissionPagePresenter> registeredUIEventSocialMissionPagePresenter;
}

}
