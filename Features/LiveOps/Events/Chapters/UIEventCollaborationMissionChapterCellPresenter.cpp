/*
 * Shows one chapter as a cell and passes a tap on to whoever loaded it. LoadContents keeps the
 * key, number, state and callback, and HandleOnClick hands the first three back through the
 * callback, so the cell itself decides nothing, not even for a locked chapter.
 */
#include "Features/LiveOps/Events/Chapters/UIEventCollaborationMissionChapterCellPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

void UIEventCollaborationMissionChapterCellPresenter::LoadContents(const EventGroupKey& eventGroupKey,
                                                                   int chapterNumber, State state, OnClick onClick) {
    _eventGroupKey = eventGroupKey;
    _chapterNumber = chapterNumber;
    _state = state;
    _onClick = std::move(onClick);
    _simpleFSMController->TransitionToState(static_cast<int>(state));
    // A chapter number of 0 shows as 1.
    _chapterNumberText->Text = std::to_string(chapterNumber + 1);
}

void UIEventCollaborationMissionChapterCellPresenter::HandleOnClick() {
    // It is loaded anew meanwhile.
    const OnClick onClick = _onClick;
    // The key goes out as a copy, for the callback can lead back into LoadContents, which writes
    // to _eventGroupKey.
    if (onClick) onClick(EventGroupKey(_eventGroupKey), _state, _chapterNumber);
}

void UIEventCollaborationMissionChapterCellPresenter::Describe(
    ComponentRecord<UIEventCollaborationMissionChapterCellPresenter>& record) {
    using Self = UIEventCollaborationMissionChapterCellPresenter;
    record.Fields<&Self::_simpleFSMController, &Self::_chapterNumberText>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<UIEventCollaborationMissionChapterCellPresenter>
    registeredUIEventCollaborationMissionChapterCellPresenter;
}

}
