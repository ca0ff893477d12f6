/*
 * Keeps the mission items of one event page and takes their rewards when the player taps. A tap is
 * checked against the receivable items, claimed through the panel servant, and then marked in
 * _items, while derived pages draw the list and each change through ShowItems and ShowReceived.
 * LoadContents has to come first, as claims need the cancellation source it makes.
 */
#include "Features/LiveOps/Events/Missions/EventMissionListPage.h"

#include <algorithm>

#include "Data/Tables/Events/EventMissionTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Dialogues/Triggers/ITriggerBehaviourExecutor.h"
#include "Features/LiveOps/Events/Panel/EventPanelServant.h"

namespace Nimb::Game {

void EventMissionListPage::LoadContents(const EventKey& eventKey) {
    if (!_cts) _cts.emplace();
    _items = _eventMemberItemBuilder->BuildMissionItems(eventKey, Order());
    ShowItems();
}

// Clearing the items also covers the missing source: a later tap finds nothing receivable and
// returns before ClaimAsync could read the empty _cts.
void EventMissionListPage::Purge() {
    if (_cts) _cts->CancelAndDispose();
    _cts.reset();
    _items.clear();
}

std::vector<EventMissionKey> EventMissionListPage::FindReceivable() const {
    std::vector<EventMissionKey> keys;
    for (const auto& [info, state] : _items) {
        if (state == EventMemberState::Receivable) keys.push_back(info->Key);
    }
    return keys;
}

void EventMissionListPage::HandleOnClickReceive(const EventMissionKey& missionKey) {
    const std::vector<EventMissionKey> receivable = FindReceivable();
    if (std::ranges::find(receivable, missionKey) == receivable.end()) return;
    _receiving.Run([this, missionKey] { return ReceiveAsync(missionKey); });
}

Task<> EventMissionListPage::ReceiveAsync(EventMissionKey missionKey) {
    // If two of three missions are due, a tap on one of them claims both with _receiveAll, and
    // just itself without.
    const std::vector<EventMissionKey> keys = _receiveAll ? FindReceivable() : std::vector{missionKey};
    const Task<> claim = ClaimAsync(keys);
    if (_animateAfterRecievingReward) co_await claim;
    // Items are matched by key, not by a remembered position, because a load or purge during the
    // wait may have replaced the list.
    for (int i = 0; i < std::ssize(_items); ++i) {
        auto& [info, state] = _items[static_cast<std::size_t>(i)];
        if (std::ranges::find(keys, info->Key) == keys.end()) continue;
        state = EventMemberState::Received;
        ShowReceived(i);
    }
}

Task<> EventMissionListPage::ClaimAsync(const std::vector<EventMissionKey>& missionKeys) const {
    if (_receiveAll) return _eventPanelServant->ReceiveMissionRewardAsync(missionKeys, {}, _cts->Token());
    return _eventPanelServant->ReceiveMissionRewardWithDialogueAsync(missionKeys.front(), {}, _cts->Token());
}

void EventMissionListPage::HandleOnClickActionButton(const EventMissionMemberInfo& info) {
    if (const auto guide = info.GuideContents()) _triggerBehaviourExecutor->ExecuteAsync(*guide);
}

void EventMissionListPage::Describe(ComponentRecord<EventMissionListPage>& record) {
    using Self = EventMissionListPage;
    record.Fields<&Self::_receiveAll, &Self::_animateAfterRecievingReward>();
    record.Injects<&Self::_eventMemberItemBuilder, &Self::_eventPanelServant, &Self::_triggerBehaviourExecutor>();
}

}
