/*
 * Shows a robot's work as one of three states and changes over by itself when the work ends.
 * Loading either goes straight to the finished state or starts the timer fill and schedules a call
 * for the completion time. Purging stops both, so that a pin in the pool does not change any more.
 */
#include "Game/Previews/Bubbles/CleanRobotPin.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Timers/TimeWidgets.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Village/CleanRobots.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<CleanRobotPin> registeredCleanRobotPin;
}

void CleanRobotPin::Construct(SiteCleanEventBus& siteCleanEvents) {
    _disabled = siteCleanEvents.OnPlayBubbleDisableAnimation.Subscribe([this](const CleanRobotGuid& robot) {
        // The event goes out for robots in general, so each pin compares the GUID with its own.
        if (robot == _guid) _animator->SetTrigger(_disableTriggerName);
    });
}

void CleanRobotPin::LoadContents(const CleanRobotRecord& robot, Sprite* collectIcon, CompleteTween completeTween) {
    _guid = robot.Id();
    _collectIcon->Sprite = collectIcon;
    // The pin may still wait for the end of an earlier load, which would finish the new work too
    // soon.
    _workEnd.Cancel();
    if (robot.IsWorkCompleted(_scheduler->Now())) {
        return completeTween == CompleteTween::Shown ? OnProgressToCompleteWork() : SetCompleteWork();
    }
    _workingController->TransitionToState(static_cast<int>(PinState::Working));
    _timerFill->StartUpdate(robot.UtcFromTo());
    _workEnd.Set(*_scheduler, robot.CompleteTime(), [this] { OnProgressToCompleteWork(); });
}

void CleanRobotPin::SetCompleteWork() {
    // Reads the icon that LoadContents has set, so that must come first. Without an icon the state
    // is Completed.
    _workingController->TransitionToState(
        static_cast<int>(_collectIcon->Sprite ? PinState::Collected : PinState::Completed));
}

void CleanRobotPin::OnProgressToCompleteWork() {
    SetCompleteWork();
    _animator->SetTrigger(_showTriggerName);
}

void CleanRobotPin::Purge() {
    _workEnd.Cancel();
    _timerFill->Stop();
    // Events about the former robot no longer match.
    _guid = CleanRobotGuid(-1);
}

void CleanRobotPin::Describe(ComponentRecord<CleanRobotPin>& record) {
    using Self = CleanRobotPin;
    record.Fields<&Self::_workingController, &Self::_timerFill, &Self::_collectIcon, &Self::_animator,
                  &Self::_showTriggerName, &Self::_disableTriggerName>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_scheduler>();
    record.Construct(&Self::Construct);
}

}
