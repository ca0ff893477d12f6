/*
 * Shows one chapter: its missions in a list, its title and picture, the reward for the whole group
 * and how far the player has come. LoadContents stores the keys and token, builds _items and then
 * draws from them; the list asks OnGetItemByIndex for cells, which read the same _items. Mission
 * rewards and dialogues run in the page's flow, and a received mission reward comes back through
 * Refresh, while the group reward is left to the page by callback. Init must come before
 * LoadContents, since it sets up the list.
 */
#include "Features/LiveOps/Events/Chapters/UIEventCollaborationMissionGroupPresenter.h"

#include <fmt/format.h>

#include <algorithm>

#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Texts/FormattedTextKey.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Data/Texts/NimbFormatter.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Events/Chapters/UIEventCollaborationMissionCellPresenter.h"
#include "Features/LiveOps/Events/Days/UIEventSpecialRewardPresenter.h"
#include "Features/LiveOps/Events/Panel/EventPanelServant.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/ISoundPlayer.h"
#include "Game/Openers/Guides.h"
#include "Game/Rules/Events/EventConditionChecker.h"
#include "Model/Records/Events/EventRecordSet.h"

namespace Nimb::Game {

using namespace Framework::SoundEventNames;

void UIEventCollaborationMissionGroupPresenter::Init(OneFlow& pageFlow, OnReceiveGroupReward onReceiveGroupReward) {
    _pageFlow = &pageFlow;
    _onReceiveGroupReward = std::move(onReceiveGroupReward);
    // The list starts with no items; LoadContents sets the real count once _items is filled.
    _listView->Initialize(0, [this](ListView& listView, int index) { return OnGetItemByIndex(listView, index); });
}

void UIEventCollaborationMissionGroupPresenter::LoadContents(const EventKey& eventKey,
                                                             const EventGroupKey& eventGroupKey, int chapterIndex,
                                                             CancellationToken ct) {
    _eventKey = eventKey;
    _eventGroupKey = eventGroupKey;
    _chapterIndex = chapterIndex;
    _ct = std::move(ct);
    // _items has to be new before the list hears the count, for OnGetItemByIndex checks its index
    // against _items and reads from it.
    _items = _eventMemberItemBuilder->GetMissionInfos(eventKey, eventGroupKey);
    _listView->SetItemCount(static_cast<int>(_items.size()));
    // Cells already on the screen need this when only a mission's state changed and the count
    // stayed the same.
    _listView->RefreshAllShownItems();
    _titleText->Text =
        NimbFormatter::Format((*_textRepo)[EventTextKeys::CollaborationMissionChapterTitleFormat], chapterIndex + 1);
    const EventMissionGroupInfo& group = (*_eventMissionGroupTable)[eventGroupKey];
    _thumbnailImage->SetCataloguedSpriteAsync(group.GroupImage.ConceptImageAsset, Framework::Placeholder::Shown);
    ShowReward(group);
    ShowProgress();
}

void UIEventCollaborationMissionGroupPresenter::ShowReward(const EventMissionGroupInfo& group) {
    const RewardGroup reward = group.RewardItems();
    // The same reward presenter serves one chapter after another, so it is switched on again here
    // after a group that had no reward.
    _groupReward->Owner().SetActive(!reward.IsEmpty());
    if (!reward.IsEmpty()) _groupReward->LoadContents(reward);
}

void UIEventCollaborationMissionGroupPresenter::ShowProgress() {
    // A mission counts only once its state is Received. With 3 of 4 received the text is 3/4, the
    // gauge stands at 0.75 and the look is Progress.
    const auto received = std::ranges::count(_items, EventMemberState::Received, &EventMissionItem::second);
    const auto total = std::ssize(_items);
    const bool isComplete = received == total;
    _progressText->Text = fmt::format("{}/{}", received, total);
    // A group without missions gives 0 == 0 and so counts as complete: the text is 0/0, and the
    // gauge is full instead of dividing by zero. Without the casts 3 / 4 would be a division of
    // integers and give 0.
    _progressGauge->FillAmount = total > 0 ? static_cast<float>(received) / static_cast<float>(total) : 1;

    const auto& records = _eventRecordSet->MissionGroupRecords().At(_eventKey).GroupRecords;
    const bool isPaid = records.At(_eventGroupKey).HasReceivedRewardItems;
    using enum EventMissionGroupState;
    _groupMissionFSMController->SetStateWithoutTransition(static_cast<int>(!isComplete ? Progress
                                                                           : isPaid    ? Received
                                                                                       : Receivable));
    // The received reward is asked about first here, so a group that has paid is never Receivable,
    // and a tap on it does not reach the callback.
    _groupState = isPaid ? Received : isComplete ? Receivable : Progress;
}

ListViewItem* UIEventCollaborationMissionGroupPresenter::OnGetItemByIndex(ListView& listView, int index) {
    // An index outside _items gets no cell, which also covers the time before the first load, when
    // _items is empty.
    if (index < 0 || index >= std::ssize(_items)) return nullptr;
    ListViewItem& item = listView.NewListViewItem();
    const bool isNew = item.InjectOnce(*_diContainer);
    auto& cell = *item.GetComponent<UIEventCollaborationMissionCellPresenter>();
    // The callbacks are given once per cell, on its first injection; a cell that comes back only
    // gets new contents below.
    if (isNew) {
        cell.Init(
            *_forceUIMoveService, *_accountConditionChecker,
            [this](const auto& info) { HandleOnClickActionButton(info); },
            [this](const EventMissionKey& key) { HandleOnClickReceive(key); });
    }
    const auto& [info, state] = _items[static_cast<std::size_t>(index)];
    cell.LoadContents(*info, state);
    return &item;
}

void UIEventCollaborationMissionGroupPresenter::HandleOnClickReceive(const EventMissionKey& missionKey) {
    // The key is captured by value because the task can outlast the reference. When the reward is
    // in, Refresh rebuilds the list and the progress from the records.
    _pageFlow->Run([this, missionKey] {
        return _eventPanelServant->ReceiveMissionRewardWithDialogueAsync(missionKey, [this] { Refresh(); }, _ct);
    });
}

void UIEventCollaborationMissionGroupPresenter::HandleOnClickActionButton(const EventMissionMemberInfo& info) {
    // A mission without a condition leads nowhere, so the tap does nothing.
    if (const auto& condition = info.Condition()) _forceUIMoveService->Move(*condition, true);
}

void UIEventCollaborationMissionGroupPresenter::HandleOnClickReceiveGroupReward() {
    if (_groupState == EventMissionGroupState::Receivable) {
        _soundPlayer->PlayOneShot(TapEnableButton);
        // The key is copied because the page reloads after the reward, and that load can write
        // another chapter's key to _eventGroupKey.
        _onReceiveGroupReward(EventGroupKey(_eventGroupKey));
    } else {
        _alert->Pop(Format(EventTextKeys::LockedChapterFormat, _chapterIndex + 1));
        _soundPlayer->PlayOneShot(TapDisableButton);
    }
}

void UIEventCollaborationMissionGroupPresenter::HandleOnClickPlayChapter() {
    // The story is looked up by the group on each tap; if Replay is empty, nothing runs.
    const std::string& story = (*_eventMissionGroupTable)[_eventGroupKey].Dialogue.Replay;
    if (!story.empty()) _pageFlow->Run([this, story] { return _eventPanelServant->PlayDialogueAsync(story); });
}

void UIEventCollaborationMissionGroupPresenter::Describe(
    ComponentRecord<UIEventCollaborationMissionGroupPresenter>& record) {
    using Self = UIEventCollaborationMissionGroupPresenter;
    record.Fields<&Self::_listView, &Self::_titleText, &Self::_thumbnailImage, &Self::_groupMissionFSMController,
                  &Self::_groupReward, &Self::_progressText, &Self::_progressGauge>();
    record.Injects<&Self::_eventRecordSet, &Self::_eventMemberItemBuilder, &Self::_eventMissionGroupTable,
                   &Self::_forceUIMoveService, &Self::_accountConditionChecker, &Self::_eventPanelServant,
                   &Self::_textRepo, &Self::_alert, &Self::_soundPlayer, &Self::_diContainer>();
    record.Operations<&Self::HandleOnClickPlayChapter, &Self::HandleOnClickReceiveGroupReward>();
}

namespace {
const RegisterComponent<UIEventCollaborationMissionGroupPresenter> registeredUIEventCollaborationMissionGroupPresenter;
}

}
