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
    if (_oneActionAtOneTime && _actionAlready) return;
    RunAsync(touch->Pipo, touch->IsLocalPlayer);
}

Task<> ActionTimerTriggerBehaviour::RunAsync(Handle<PipoCharacterController> pipo, bool isLocalPlayer) {
    _actionAlready = true;
    _onStartTrigger.Invoke(pipo.Get(), isLocalPlayer);
    co_await IfAlive(*this, Delay(_lifeTime));
    if (pipo) {
        _onEndTrigger.Invoke(pipo.Get(), isLocalPlayer);
        if (_useCoolTime) co_await IfAlive(*this, Delay(_coolTime));
    }
    _actionAlready = false;
}

void ActionTimerTriggerBehaviour::Describe(ComponentRecord<ActionTimerTriggerBehaviour>& record) {
    record.Field<&ActionTimerTriggerBehaviour::_onStartTrigger>();
    record.Field<&ActionTimerTriggerBehaviour::_onEndTrigger>();
    record.Field<&ActionTimerTriggerBehaviour::_lifeTime>();
    record.Field<&ActionTimerTriggerBehaviour::_useCoolTime>();
    record.Field<&ActionTimerTriggerBehaviour::_coolTime>();
    record.Field<&ActionTimerTriggerBehaviour::_oneActionAtOneTime>();
    record.Operation("OnAction", &ActionTimerTriggerBehaviour::OnAction);
}

void SwitchEventInvokeActionBehaviour::SwitchOnPlay(BlockTouch* touch) {
    _isOn = true;
    _switchOnTrigger.Invoke(touch->Pipo.Get(), touch->IsLocalPlayer);
}

void SwitchEventInvokeActionBehaviour::SwitchOffPlay(BlockTouch* touch) {
    _isOn = false;
    _switchOffTrigger.Invoke(touch->Pipo.Get(), touch->IsLocalPlayer);
}

void SwitchEventInvokeActionBehaviour::Describe(ComponentRecord<SwitchEventInvokeActionBehaviour>& record) {
    record.Field<&SwitchEventInvokeActionBehaviour::_switchOnTrigger>();
    record.Field<&SwitchEventInvokeActionBehaviour::_switchOffTrigger>();
    record.Operation("SwitchPlay", &SwitchEventInvokeActionBehaviour::SwitchPlay);
    record.Operation("SwitchOnPlay", &SwitchEventInvokeActionBehaviour::SwitchOnPlay);
    record.Operation("SwitchOffPlay", &SwitchEventInvokeActionBehaviour::SwitchOffPlay);
}

void OnOffBlockActionBehaviour::SwitchPlay() {
    if (_component) _component->SetEnabled(!_component->IsEnabled());
}

void OnOffBlockActionBehaviour::Describe(ComponentRecord<OnOffBlockActionBehaviour>& record) {
    record.Field<&OnOffBlockActionBehaviour::_component>();
    record.Operation("SwitchPlay", &OnOffBlockActionBehaviour::SwitchPlay);
}

void RandomStartBlockBehaviour::OnEnable() {
    SetActionsEnabled(false);
    _startTime = Time::Now() + Random::Range(_randomDelayRange.x, _randomDelayRange.y);
}

void RandomStartBlockBehaviour::OnUpdate() {
    if (Time::Now() < _startTime) return;
    SetActionsEnabled(true);
    SetEnabled(false);
}

void RandomStartBlockBehaviour::SetActionsEnabled(bool isEnabled) const {
    for (const Handle<BlockActionBehaviour>& action : _actionBehaviour) {
        if (action) action->SetEnabled(isEnabled);
    }
}

void RandomStartBlockBehaviour::Describe(ComponentRecord<RandomStartBlockBehaviour>& record) {
    record.Field<&RandomStartBlockBehaviour::_actionBehaviour>();
    record.Field<&RandomStartBlockBehaviour::_randomDelayRange>();
}

void HideBlockActionBehaviour::OnEnter() {
    if (_state == State::Show) _state = State::WaitHide;
    if (_state == State::WaitShow) _state = State::Hide;
    _enterState = EnterState::Enter;
    _enterTime = Time::Now();
}

void HideBlockActionBehaviour::OnExit() {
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
    _state = _enterState == EnterState::Enter ? State::Hide : State::WaitShow;
    _exitTime = now;
    _target->SetActive(false);
    _onHideTrigger.Invoke(nullptr, true);
}

void HideBlockActionBehaviour::ShowTarget() {
    _state = State::Show;
    _target->SetActive(true);
    _onShowTrigger.Invoke(nullptr, true);
}

void HideBlockActionBehaviour::Describe(ComponentRecord<HideBlockActionBehaviour>& record) {
    record.Field<&HideBlockActionBehaviour::_target>();
    record.Field<&HideBlockActionBehaviour::_hideStartTimeSec>();
    record.Field<&HideBlockActionBehaviour::_showTimeSec>();
    record.Field<&HideBlockActionBehaviour::_onShowTrigger>();
    record.Field<&HideBlockActionBehaviour::_onHideTrigger>();
    record.Operation("OnEnter", &HideBlockActionBehaviour::OnEnter);
    record.Operation("OnExit", &HideBlockActionBehaviour::OnExit);
}

void AnalogClockBlockActionBehaviour::OnUpdate() {
    const CalendarDate now = ClockUtils::Now(*_clock).ToLocalDateTime().Date();
    const auto seconds = static_cast<float>(now.Second), minutes = static_cast<float>(now.Minute) + seconds / 60;
    TurnHand(_secondHand, 6 * seconds);
    TurnHand(_minuteHand, 6 * minutes);
    TurnHand(_hourHand, 30 * (static_cast<float>(now.Hour % 12) + minutes / 60));
}

void AnalogClockBlockActionBehaviour::Describe(ComponentRecord<AnalogClockBlockActionBehaviour>& record) {
    record.Field<&AnalogClockBlockActionBehaviour::_hourHand>();
    record.Field<&AnalogClockBlockActionBehaviour::_minuteHand>();
    record.Field<&AnalogClockBlockActionBehaviour::_secondHand>();
    record.Inject(&AnalogClockBlockActionBehaviour::_clock);
}

}
