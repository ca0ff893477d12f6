/*
 * Carries out block actions that take time or keep a state: timed triggers, switches, a random
 * start, a vanishing target and a clock. Operations such as OnAction, SwitchPlay or OnEnter are
 * set off by a touch and pass the Pipo on to further block events where there is one to pass. What
 * has to wait is done either in a coroutine, as in the timer, or by comparing stored times with
 * Time::Now() in OnUpdate, as in the random start and the hiding block.
 */
#include "Features/VillageLife/Blocks/SwitchBlockActions.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Engine/Core/Random.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<ActionTimerTriggerBehaviour> registeredActionTimer;
const RegisterComponent<SwitchEventInvokeActionBehaviour> registeredSwitchEvent;
const RegisterComponent<OnOffBlockActionBehaviour> registeredOnOff;
const RegisterComponent<RandomStartBlockBehaviour> registeredRandomStart;
const RegisterComponent<HideBlockActionBehaviour> registeredHide;
const RegisterComponent<AnalogClockBlockActionBehaviour> registeredAnalogClock;

void TurnHand(const Handle<Transform>& hand, float degrees) {
    if (hand) hand->SetLocalRotation(Quaternion::AngleAxis(degrees, Vector3::Up));
}

}

void ActionTimerTriggerBehaviour::OnAction(BlockTouch* touch) {
    // Each run sets _actionAlready, but it only counts here. Without _oneActionAtOneTime, runs may
    // overlap, each with its own Pipo.
    if (_oneActionAtOneTime && _actionAlready) return;
    RunAsync(touch->Pipo, touch->IsLocalPlayer);
}

// Takes the Pipo and the flag by value, because it goes on after OnAction has returned and must
// not need the touch any more.
Task<> ActionTimerTriggerBehaviour::RunAsync(Handle<PipoCharacterController> pipo, bool isLocalPlayer) {
    _actionAlready = true;
    _onStartTrigger.Invoke(pipo.Get(), isLocalPlayer);
    co_await IfAlive(*this, Delay(_lifeTime));
    // He may be gone after the wait. Then the end trigger and the cool time are both left out, and
    // the block is free at once. Otherwise, with a life time of 2 and a cool time of 3, a block
    // with one action at a time takes the next one 5 seconds after the start.
    if (pipo) {
        _onEndTrigger.Invoke(pipo.Get(), isLocalPlayer);
        if (_useCoolTime) co_await IfAlive(*this, Delay(_coolTime));
    }
    _actionAlready = false;
}

void ActionTimerTriggerBehaviour::Describe(ComponentRecord<ActionTimerTriggerBehaviour>& record) {
    using Self = ActionTimerTriggerBehaviour;
    record.Fields<&Self::_onStartTrigger, &Self::_onEndTrigger, &Self::_lifeTime, &Self::_useCoolTime, &Self::_coolTime,
                  &Self::_oneActionAtOneTime>();
    record.Operations<&Self::OnAction>();
}

void SwitchEventInvokeActionBehaviour::SwitchOnPlay(BlockTouch* touch) {
    // The state changes before the trigger, so whatever the trigger sets off already finds the
    // switch on.
    _isOn = true;
    _switchOnTrigger.Invoke(touch->Pipo.Get(), touch->IsLocalPlayer);
}

void SwitchEventInvokeActionBehaviour::SwitchOffPlay(BlockTouch* touch) {
    _isOn = false;
    _switchOffTrigger.Invoke(touch->Pipo.Get(), touch->IsLocalPlayer);
}

void SwitchEventInvokeActionBehaviour::Describe(ComponentRecord<SwitchEventInvokeActionBehaviour>& record) {
    using Self = SwitchEventInvokeActionBehaviour;
    record.Fields<&Self::_switchOnTrigger, &Self::_switchOffTrigger>();
    record.Operations<&Self::SwitchPlay, &Self::SwitchOnPlay, &Self::SwitchOffPlay>();
}

void OnOffBlockActionBehaviour::SwitchPlay() {
    if (_component) _component->SetEnabled(!_component->IsEnabled());
}

void OnOffBlockActionBehaviour::Describe(ComponentRecord<OnOffBlockActionBehaviour>& record) {
    using Self = OnOffBlockActionBehaviour;
    record.Fields<&Self::_component>();
    record.Operations<&Self::SwitchPlay>();
}

void RandomStartBlockBehaviour::OnEnable() {
    // The actions rest until the delay is over. Each time this is enabled again, they stop and a
    // new delay is drawn.
    SetActionsEnabled(false);
    _startTime = Time::Now() + Random::Range(_randomDelayRange.x, _randomDelayRange.y);
}

void RandomStartBlockBehaviour::OnUpdate() {
    if (Time::Now() < _startTime) return;
    SetActionsEnabled(true);
    // Its work is done, so it switches itself off and OnUpdate does not enable the actions again
    // every frame.
    SetEnabled(false);
}

void RandomStartBlockBehaviour::SetActionsEnabled(bool isEnabled) const {
    for (const Handle<BlockActionBehaviour>& action : _actionBehaviour) {
        if (action) action->SetEnabled(isEnabled);
    }
}

void RandomStartBlockBehaviour::Describe(ComponentRecord<RandomStartBlockBehaviour>& record) {
    using Self = RandomStartBlockBehaviour;
    record.Fields<&Self::_actionBehaviour, &Self::_randomDelayRange>();
}

void HideBlockActionBehaviour::OnEnter() {
    // Stepping on it again while it waits to hide keeps the state but renews _enterTime below, so
    // the wait begins anew. Stepping in while it waits to show puts it back to Hide, where no time
    // runs until he leaves.
    if (_state == State::Show) _state = State::WaitHide;
    if (_state == State::WaitShow) _state = State::Hide;
    _enterState = EnterState::Enter;
    _enterTime = Time::Now();
}

void HideBlockActionBehaviour::OnExit() {
    // Leaving before it has vanished does not call off the hiding. Only _enterState notes it, for
    // HideTarget to look at.
    if (_state == State::Hide) _state = State::WaitShow;
    _enterState = EnterState::Exit;
    _exitTime = Time::Now();
}

void HideBlockActionBehaviour::OnUpdate() {
    const double now = Time::Now();
    if (_state == State::WaitHide && now >= _enterTime + _hideStartTimeSec) return HideTarget(now);
    if (_state == State::WaitShow && now >= _exitTime + _showTimeSec) ShowTarget();
}

void HideBlockActionBehaviour::HideTarget(double now) {
    // If he is still there, it stays hidden until OnExit. If he has already left, no exit will
    // follow, so the wait to show has to begin here.
    _state = _enterState == EnterState::Enter ? State::Hide : State::WaitShow;
    // Counts the time to show from the hiding and not from an earlier exit. With 1 second to hide
    // and 3 to show, entering at 10 and leaving at 10.5 hides it at 11 and shows it at 14, not at
    // 13.5.
    _exitTime = now;
    _target->SetActive(false);
    // Time sets this off and not a touch, so there is no Pipo to pass.
    _onHideTrigger.Invoke(nullptr, true);
}

void HideBlockActionBehaviour::ShowTarget() {
    _state = State::Show;
    _target->SetActive(true);
    _onShowTrigger.Invoke(nullptr, true);
}

void HideBlockActionBehaviour::Describe(ComponentRecord<HideBlockActionBehaviour>& record) {
    using Self = HideBlockActionBehaviour;
    record.Fields<&Self::_target, &Self::_hideStartTimeSec, &Self::_showTimeSec, &Self::_onShowTrigger,
                  &Self::_onHideTrigger>();
    record.Operations<&Self::OnEnter, &Self::OnExit>();
}

void AnalogClockBlockActionBehaviour::OnUpdate() {
    const CalendarDate now = ClockUtils::Now(*_clock).ToLocalDateTime().Date();
    // Minutes carry the seconds and hours carry the minutes, so those two hands creep while the
    // second hand jumps. At 15:30:00 the minute hand stands at 6 * 30 = 180 degrees and the hour
    // hand at 30 * (3 + 0.5) = 105.
    const auto seconds = static_cast<float>(now.Second), minutes = static_cast<float>(now.Minute) + seconds / 60;
    TurnHand(_secondHand, 6 * seconds);
    TurnHand(_minuteHand, 6 * minutes);
    TurnHand(_hourHand, 30 * (static_cast<float>(now.Hour % 12) + minutes / 60));
}

void AnalogClockBlockActionBehaviour::Describe(ComponentRecord<AnalogClockBlockActionBehaviour>& record) {
    using Self = AnalogClockBlockActionBehaviour;
    record.Fields<&Self::_hourHand, &Self::_minuteHand, &Self::_secondHand>();
    record.Injects<&Self::_clock>();
}

}
