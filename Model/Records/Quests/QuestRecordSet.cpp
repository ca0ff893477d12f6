/*
 * Tracks where the player stands in groups of quests: not started, pending, on progress or
 * completed. A server answer sets the pending key and, where the details fit, the initial quest.
 * StartQuest turns pending into on progress, and CompleteQuest leads to the next pending member or
 * to a completed group. A group counts as not started when none of the other states holds, so a
 * call that changes the state has to clear the old one.
 */
#include "Model/Records/Quests/QuestRecordSet.h"

#include <algorithm>

#include "Base/Collections/Lists.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Text.h"
#include "Model/Records/Wire/ProtoList.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

namespace {

constexpr DebugLogger questRecordSetLogger("QuestRecordSet");

// Null when there is none.
const Protocol::ProtoQuestDetailInfo* FirstGroup(const ProtoList<Protocol::ProtoQuestDetailInfo>& details) {
    const auto first = std::ranges::min_element(details, {}, &Protocol::ProtoQuestDetailInfo::questgroupkey);
    return first == details.end() ? nullptr : &*first;
}

}

// No pending key is set here, so the group of the initial quest is neither pending nor on progress
// until a quest of it is started.
QuestRecordSet::QuestRecordSet(std::optional<QuestRecord> initialQuest, std::vector<QuestGroupKey> completedQuestGroups)
    : _completedQuestGroups(std::move(completedQuestGroups)), _initialQuest(std::move(initialQuest)) {}

QuestRecordSet::QuestRecordSet(const Protocol::ProtoQuestInfo& info) {
    const auto* detail = FirstGroup(info.questdetails());
    int position = 0;
    // The position of a symbol is the key of its group: the third symbol describes group 2.
    for (const char16_t symbol : ToUtf16(info.questflags())) {
        const QuestGroupKey group(position++);
        const QuestGroupProgress progress = QuestGroupProgress::Parse(symbol);
        if (progress.IsCompleted) _completedQuestGroups.push_back(group);
        if (progress.OnProgress) SetUnderWay({group, *progress.OnProgress}, detail);
    }
}

void QuestRecordSet::SetUnderWay(QuestKey key, const Protocol::ProtoQuestDetailInfo* detail) {
    // Pending is set even when the details belong to another group; only the initial quest depends
    // on them.
    _pendingQuestKey = key;
    if (!detail) {
        _initialQuest = QuestRecord(key);
    } else if (detail->questgroupkey() == key.Group.GetValue()) {
        _initialQuest = QuestRecord(key, detail->detailjsonstr());
    } else {
        questRecordSetLogger.Error(
            "퀘스트 데이터가 클라이언트에서 처리하기에 비정상입니다. 진행사항을 맞춰주세요. 플래그:" +
            key.Group.ToString() + ", 상세:" + std::to_string(detail->questgroupkey()));
    }
}

bool QuestRecordSet::IsCompleted(QuestGroupKey group) const { return Contains(_completedQuestGroups, group); }

bool QuestRecordSet::IsCompleted(QuestKey key) const {
    if (IsCompleted(key.Group)) return true;
    // With member 2 pending or on progress, members 0 and 1 are completed and 2 is not.
    if (IsPending(key.Group)) return key.Member < _pendingQuestKey->Member;
    return IsOnProgress(key.Group) && key.Member < _questOnProgress->MemberIndex();
}

bool QuestRecordSet::IsNotStarted(QuestGroupKey group) const {
    return !IsCompleted(group) && !IsPending(group) && !IsOnProgress(group);
}

void QuestRecordSet::StartQuest(QuestRecord quest) {
    _questOnProgress = std::move(quest);
    // Otherwise the group would count as pending and on progress at once.
    _pendingQuestKey.reset();
}

void QuestRecordSet::CompleteQuest(QuestKey key, bool isGroupCompleted) {
    _questOnProgress.reset();
    if (isGroupCompleted) {
        _completedQuestGroups.push_back(key.Group);
    } else {
        _pendingQuestKey = key.Next();
    }
}

void QuestRecordSet::AddAmount(PlayEventType eventType, int amount) {
    // Amounts that arrive while no quest is on progress are dropped, even if one is pending.
    if (_questOnProgress) _questOnProgress->AddProgressValue(eventType, amount);
}

void QuestRecordSet::AddAmount(PlayEventType eventType, std::string_view key, int amount) {
    if (_questOnProgress) _questOnProgress->AddProgressValue(eventType, key, amount);
}

void QuestRecordSet::ForceSetQuestOnProgress(QuestRecord quest) {
    // Clears the initial quest and the pending key as well; the completed groups stay.
    ForceClearQuestOnProgress();
    _questOnProgress = std::move(quest);
}

void QuestRecordSet::ForceClearQuestOnProgress() {
    _questOnProgress.reset();
    _initialQuest.reset();
    _pendingQuestKey.reset();
}

void QuestRecordSet::ForceAddCompletedQuestGroup(QuestGroupKey group) {
    if (IsCompleted(group)) return;
    if (IsOnProgress(group)) _questOnProgress.reset();
    if (IsPending(group)) _pendingQuestKey.reset();
    if (IsOf(_initialQuest, group)) _initialQuest.reset();
    _completedQuestGroups.push_back(group);
}

void QuestRecordSet::ForceEraseQuestGroup(QuestGroupKey group) {
    // Checked apart from the chain below, since a group can be pending and have the initial quest
    // at the same time, as SetUnderWay leaves it.
    if (IsOf(_initialQuest, group)) _initialQuest.reset();
    if (IsOnProgress(group)) {
        _questOnProgress.reset();
    } else if (IsPending(group)) {
        _pendingQuestKey.reset();
    } else if (const int index = IndexOf(_completedQuestGroups, group); index != NotFound) {
        _completedQuestGroups.erase(_completedQuestGroups.begin() + index);
    }
}

}
