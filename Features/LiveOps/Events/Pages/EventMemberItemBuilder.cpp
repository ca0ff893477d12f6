/*
 * Turns the mission records of an event into sorted lists of table rows paired with a state. The
 * state comes from the record's received flag and the condition checker's progress. The
 * forward-order list is built on the same path with a neutral sorter, and then locks what follows
 * the first unfinished mission.
 */
#include "Features/LiveOps/Events/Pages/EventMemberItemBuilder.h"

#include <algorithm>

#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Tables/Events/EventTableContainer.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Records/Events/EventRecordSet.h"

namespace Nimb::Game {

namespace {

std::int64_t WhatCanBeTakenFirst(const EventMissionItem& item) {
    switch (item.second) {
        case EventMemberState::Receivable: return 0;
        case EventMemberState::Progress: return 1;
        case EventMemberState::Received: return 2;
    }
    throw InvalidOperationException("A mission is in a state that does not exist.");
}

}

std::vector<EventMissionItem> EventMemberItemBuilder::BuildMissionItems(const EventKey& eventKey,
                                                                        const Sorter& sorter) const {
    // The first reference key serves as the mission group key, so the event needs at least one.
    return GetMissionInfos(eventKey, _tables.EventDataTable[eventKey].EventReferenceKeys.at(0), sorter);
}

std::vector<EventMissionItem> EventMemberItemBuilder::GetMissionInfos(const EventKey& eventKey,
                                                                      const EventGroupKey& eventGroupKey,
                                                                      const Sorter& sorter) const {
    std::vector<EventMissionItem> items;
    const EventMissionRecord& record = _eventRecordSet.MissionGroupRecords().At(eventKey);
    for (const auto& [key, member] : record.GroupRecords.At(eventGroupKey).MemberRecords) {
        // A mission already received is not checked for progress, and received wins over
        // fulfilled.
        const bool isReceivable = !member.HasReceivedRewardItems && _conditionChecker.GetProgress(key).IsFulfilled();
        items.emplace_back(&_tables.EventMissionMemberTable[key], member.HasReceivedRewardItems
                                                                      ? EventMemberState::Received
                                                                  : isReceivable ? EventMemberState::Receivable
                                                                                 : EventMemberState::Progress);
    }
    // An empty sorter selects the default ranks. States Received, Progress, Receivable rank 2, 1,
    // 0 and come out reversed. The sort is stable, so equal ranks keep the order of the records.
    std::ranges::stable_sort(items, {}, sorter ? sorter : Sorter(WhatCanBeTakenFirst));
    return items;
}

std::vector<ForwardOrderEventMissionItem> EventMemberItemBuilder::GetForwardOrderMissionInfos(
    const EventKey& eventKey) const {
    using enum ForwardOrderEventMissionState;
    // The same rank for all missions makes the stable sort leave the record order alone, which the
    // locking below depends on.
    const auto listedFirst = [](const EventMissionItem&) { return std::int64_t{0}; };
    std::vector<ForwardOrderEventMissionItem> items;
    bool isOpen = true;
    for (const auto& [info, state] : BuildMissionItems(eventKey, listedFirst)) {
        const bool isReceived = state == EventMemberState::Received;
        // The cast needs the first three values of both enums to stay in the same order. Received,
        // Progress, Receivable, Progress becomes Received, Progress, Locked, Locked. A received
        // mission is never shown as locked.
        items.emplace_back(info, !isReceived && !isOpen ? Locked : static_cast<ForwardOrderEventMissionState>(state));
        isOpen = isOpen && state != EventMemberState::Progress;
    }
    return items;
}

}
