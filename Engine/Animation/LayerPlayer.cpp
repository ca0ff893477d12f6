/*
 * Moves one layer through its states. _current plays, and _next, while it is set, is blended in
 * until Finish puts it in the place of _current. Update looks for a due transition only while no
 * blend is under way, and does so before it moves the time, so an exit time is acted on in the
 * frame after the one that passed it. Play replaces both states at once, while CrossFade and
 * transitions go through Begin. Time counts in loops, and Length turns seconds into them.
 */
#include "Engine/Animation/LayerPlayer.h"

#include <algorithm>
#include <cmath>

#include "Engine/Animation/AnimatorBinding.h"
#include "Engine/Animation/AnimatorParameters.h"
#include "Engine/Animation/ClipEvents.h"

namespace Nimb::Engine {

void PlayedState::Advance(float seconds, std::vector<ClipEvent>& events) {
    // IsAtStart stays set, so an event at the very start waits for the first step that moves.
    if (seconds == 0) return;
    const double from = Time;
    const float speed = State ? State->Speed : 1;
    // Length already contains the size of the speed, so only its sign matters here. A clip of 1 s
    // at speed 2 has a Length of 0.5, and a step of 0.25 s moves Time by 0.5.
    if (speed != 0) Time += static_cast<double>(speed < 0 ? -seconds : seconds) / Length;
    if (Clip) CollectEvents(*Clip, {from, Time, State && State->Loops, IsAtStart}, events);
    IsAtStart = false;
}

void PlayedState::AddTo(Pose& pose, float weight) const {
    if (!Clip) return;
    const double place = State->Loops ? Time - std::floor(Time) : std::clamp(Time, 0.0, 1.0);
    pose.Add(*Clip, static_cast<float>(place) * Clip->Length, weight);
}

LayerPlayer::LayerPlayer(const AnimatorLayer& layer, const AnimatorBinding& binding, AnimatorParameters& parameters,
                         TellState tell)
    : _layer(layer), _binding(binding), _parameters(parameters), _tell(std::move(tell)), _current(StartDefault()) {}

PlayedState LayerPlayer::Start(const AnimatorState& state) const {
    PlayedState started{AnimatorName(state.Name).Hash(), &state, _binding.FindClip(state.Clip)};
    // A speed of zero would make the length endless; Advance holds such a state still instead.
    const float speed = state.Speed == 0 ? 1 : std::abs(state.Speed);
    if (started.Clip && started.Clip->Length > 0) started.Length = started.Clip->Length / speed;
    return started;
}

PlayedState LayerPlayer::StartDefault() const {
    if (const AnimatorState* state = _layer.FindState(_layer.DefaultState)) return Start(*state);
    // A layer without states gets an empty one with the hash 0, which shows nothing.
    return _layer.States.empty() ? PlayedState() : Start(_layer.States.front());
}

std::optional<PlayedState> LayerPlayer::Find(int hash) const {
    if (const AnimatorState* state = _layer.FindState(hash)) return Start(*state);
    if (_binding.ActsOutUnknownStates()) return PlayedState{hash};
    return std::nullopt;
}

void LayerPlayer::Play(int hash, float time, TimeUnit unit) {
    // The hash must be one for which HasState holds. Both states are replaced before anybody is
    // told, so that callbacks already find the new one.
    const PlayedState left = std::exchange(_current, *Find(hash));
    const std::optional<PlayedState> leftNext = std::exchange(_next, std::nullopt);
    // SeenTime starts here too, so exit times before the starting place do not count as passed.
    _current.Time = _current.SeenTime = unit == TimeUnit::Seconds ? time / _current.Length : time;
    if (std::exchange(_isEntered, true)) _tell(StateCallback::Exit, left);
    if (leftNext) _tell(StateCallback::Exit, *leftNext);
    _tell(StateCallback::Enter, _current);
}

void LayerPlayer::CrossFade(int hash, float seconds) {
    if (seconds <= 0) return Play(hash, 0, TimeUnit::Loops);
    // A blend under way is cut short, and the new one starts from the state it led to.
    if (_next) Finish();
    Begin(*Find(hash), seconds);
}

void LayerPlayer::Update(float seconds, std::vector<ClipEvent>& events) {
    if (!std::exchange(_isEntered, true)) _tell(StateCallback::Enter, _current);
    float sinceBegin = seconds;
    const bool begins = !_next && TakeDueTransition(sinceBegin);
    // Without a blend the whole step belongs to the new state, so the old one does not move on.
    const bool isCut = begins && _blendDuration <= 0 && seconds > 0;
    if (!isCut) _current.Advance(seconds, events);
    if (!begins) _tell(StateCallback::Update, _current);
    if (!_next) return;
    // Even in long frames each state is seen before its end.
    _next->Advance(begins ? std::min(sinceBegin, _next->Length / 2) : seconds, events);
    _blended += seconds;
    // A step of zero leaves it visible as the next state, for those who ask for its length.
    if (seconds > 0 && _blended >= _blendDuration) Finish();
}

bool LayerPlayer::TakeDueTransition(float& seconds) {
    if (const auto hash = std::exchange(_parameters.UnknownTrigger, std::nullopt)) {
        Begin(*Find(*hash), 0);
        return true;
    }
    const bool taken = TakeFirstDue(_layer.AnyStateTransitions, seconds) ||
                       (_current.State && TakeFirstDue(_current.State->Transitions, seconds));
    // The hash tells an acted out state from the empty one of a layer without states. It returns
    // to the default after one loop.
    const bool isActedOut = !_current.State && _current.Hash != 0;
    if (!taken && isActedOut && _current.Time >= 1) Begin(StartDefault(), 0);
    _current.SeenTime = _current.Time;
    return _next.has_value();
}

bool LayerPlayer::TakeFirstDue(const std::vector<AnimatorTransition>& transitions, float& seconds) {
    for (const AnimatorTransition& transition : transitions) {
        const AnimatorState* state = IsDue(transition) ? _layer.FindState(transition.To) : nullptr;
        if (!state) continue;
        if (transition.Conditions.empty()) {
            // The time by which the exit was overrun goes to the next state. At Time 1.5 with an
            // exit at 1 and a Length of 0.5 that is 0.25 s, which turns a step of 0.25 s into 0.5
            // s.
            const double late = (_current.Time - transition.ExitTime.value_or(1)) * _current.Length;
            seconds += std::clamp(static_cast<float>(late), 0.0f, seconds);
        }
        _parameters.ConsumeTriggers(transition.Conditions);
        Begin(Start(*state), transition.Duration);
        return true;
    }
    return false;
}

bool LayerPlayer::IsDue(const AnimatorTransition& transition) const {
    if (!_parameters.Hold(transition.Conditions)) return false;
    const bool isInstant = !transition.ExitTime && !transition.Conditions.empty();
    // A condition that goes on to hold would start its state anew in each frame.
    const bool leadsBack = _current.State && _current.State->Name == transition.To;
    if (isInstant) return !leadsBack || _parameters.UseTrigger(transition.Conditions);
    const double exit = transition.ExitTime.value_or(1);
    const bool isInEachLoop = _current.State && _current.State->Loops && exit < 1;
    if (!isInEachLoop) return _current.Time >= exit;
    // Due when an exit was passed since the last look. With an exit at 0.5, going from 1.375 to
    // 1.625 raises the floor from 0 to 1.
    return std::floor(_current.Time - exit) > std::floor(_current.SeenTime - exit);
}

void LayerPlayer::Begin(PlayedState next, float duration) {
    _next = std::move(next);
    _blended = 0;
    _blendDuration = duration;
    // The new state is entered here, before Finish tells of leaving the old one; Play does it the
    // other way round.
    _tell(StateCallback::Enter, *_next);
}

void LayerPlayer::Finish() {
    const PlayedState left = std::exchange(_current, *std::exchange(_next, std::nullopt));
    _tell(StateCallback::Exit, left);
}

void LayerPlayer::AddTo(Pose& pose) const {
    // The weights of both states add up to 1. After 0.25 s of a blend of 0.5 s each has half.
    const float blend = _blendDuration <= 0 ? 1 : std::min(_blended / _blendDuration, 1.0f);
    _current.AddTo(pose, _next ? 1 - blend : 1);
    if (_next) _next->AddTo(pose, blend);
}

}
