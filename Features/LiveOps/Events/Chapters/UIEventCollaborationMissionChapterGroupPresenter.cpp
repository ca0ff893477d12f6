/*
 * Fills a list of chapter cells from the event's records and sorts taps into two: a locked chapter
 * brings up an alert, and an open one goes to the callback given to Init. LoadContents works out
 * each cell's state from the lock, the selection and the group's received reward, and notes the
 * last open chapter on the way, which the alert then names. Init has to come before the first tap
 * on an open chapter, since the callback is called without a check.
 */
#include "Features/LiveOps/Events/Chapters/UIEventCollaborationMissionChapterGroupPresenter.h"

#include "Data/Texts/FormattedTextKey.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Events/Panel/EventPanelServant.h"
#include "Framework/Looks/Lists/SceneObjectUtils.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Model/Records/Events/EventRecordSet.h"

namespace Nimb::Game {

void UIEventCollaborationMissionChapterGroupPresenter::LoadContents(const EventKey& eventKey,
                                                                    const EventGroupKey& eventGroupKey,
                                                                    const std::vector<EventGroupKey>& chapters) {
    // The loop below indexes _cells by chapter, so the number of cells has to match first.
    Framework::SceneObjectUtils::ReallocateItemToGivenCount(_cellRoot.Get(), *_originalCell, _cells,
                                                            static_cast<int>(chapters.size()));
    const auto& records = _eventRecordSet->MissionGroupRecords().At(eventKey).GroupRecords;
    for (int i = 0; i < std::ssize(chapters); ++i) {
        const EventGroupKey& chapter = chapters[static_cast<std::size_t>(i)];
        const bool isLocked = _eventPanelServant->IsLockedMissionGroup(chapter);
        // With chapters 0 and 1 open and 2 locked this ends at 1, and a tap on the locked one pops
        // the alert with 1 + 1 = 2, the last open chapter as the cells number it.
        if (!isLocked) _lastOpenedChapterIndex = i;
        const State state =
            GetCellState(chapter == eventGroupKey, records.At(chapter).HasReceivedRewardItems, isLocked);
        _cells[static_cast<std::size_t>(i)]->LoadContents(
            chapter, i, state,
            [this](const EventGroupKey& key, State shown, int index) { HandleOnSelectChapter(key, shown, index); });
    }
}

void UIEventCollaborationMissionChapterGroupPresenter::HandleOnSelectChapter(const EventGroupKey& eventGroupKey,
                                                                             State state, int) {
    if (state == State::Locked) {
        _alert->Pop(Format(EventTextKeys::LockedChapterFormat, _lastOpenedChapterIndex + 1));
    } else {
        _onSelectChapter(eventGroupKey);
    }
}

UIEventCollaborationMissionChapterGroupPresenter::State UIEventCollaborationMissionChapterGroupPresenter::GetCellState(
    bool selected, bool receivedGroupReward, bool isLocked) {
    // The lock wins over the rest: a locked chapter shows as Locked even when it is selected or
    // its reward is received.
    if (isLocked) return State::Locked;
    if (selected) return receivedGroupReward ? State::SelectedWithCompleted : State::SelectedWithProgress;
    return receivedGroupReward ? State::Completed : State::Progress;
}

void UIEventCollaborationMissionChapterGroupPresenter::Describe(
    ComponentRecord<UIEventCollaborationMissionChapterGroupPresenter>& record) {
    using Self = UIEventCollaborationMissionChapterGroupPresenter;
    record.Fields<&Self::_cellRoot, &Self::_originalCell>();
    record.Injects<&Self::_eventRecordSet, &Self::_eventPanelServant, &Self::_alert>();
}

namespace {
const RegisterComponent<UIEventCollaborationMissionChapterGroupPresenter>
    registeredUIEventCollaborationMissionChapterGroupPresenter;
}

}
