/*
 * Turns a completion flag and a rate into one of three states, and the reason for closing into the
 * state of a second controller.
 */
#include "Game/Previews/Bubbles/UIConstructionProgressBubble.h"

#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

namespace {

// The numbers are passed to the controller as its states, so their order matters.
enum Progress { NotStarted, InProgress, Complete };

const RegisterComponent<UIConstructionProgressBubble> registeredUIConstructionProgressBubble;

}

void UIConstructionProgressBubble::LoadContents(bool complete, float completeRate,
                                                SegmentCloseReason segmentCloseReason) {
    const bool isStarted = completeRate != 0;
    if (!complete && isStarted) _progressBar->FillAmount = completeRate;
    // Completion wins over the rate. Otherwise 0 gives NotStarted, and 0.4 gives InProgress with
    // the bar at 0.4.
    _fsmController->TransitionToState(complete ? Complete : isStarted ? InProgress : NotStarted);
    _constructionTypeFSMController->SetStateWithoutTransition(static_cast<int>(segmentCloseReason));
}

void UIConstructionProgressBubble::Describe(ComponentRecord<UIConstructionProgressBubble>& record) {
    using Self = UIConstructionProgressBubble;
    record.Fields<&Self::_fsmController, &Self::_progressBar, &Self::_constructionTypeFSMController>();
}

}
