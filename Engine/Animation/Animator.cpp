/*
 * Plays a controller's states on the object that owns the component. The player holds the
 * parameters and layers; it is made on first use and dropped when the controller changes or on a
 * rebind, so that the next call begins anew. While enabled, the animator stands in a running list
 * that is set up with Advance, which updates the player by the frame's time. The events of the
 * clips are collected during that update and sent after it.
 */
#include "Engine/Animation/Animator.h"

#include "Engine/Animation/AnimatorBinding.h"
#include "Engine/Animation/AnimatorPlayer.h"
#include "Engine/Animation/ClipEvents.h"
#include "Engine/Animation/RunningList.h"
#include "Engine/Core/Log.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<Animator> registeredAnimator;

// Made once, on first use, and shared by the animators that have no controller. This is safe to
// share because a binding copies the behaviours and the parameter values live in each player.
const AnimatorController& StandIn() {
    static const std::shared_ptr<AnimatorController> controller = MakeDefaultController();
    return *controller;
}

}

Animator::Animator() = default;
Animator::~Animator() = default;

void Animator::Describe(ComponentRecord<Animator>& record) {
    using Self = Animator;
    record.Fields<&Self::Speed, &Self::KeepsStateOnDisable, &Self::WritesDefaultsOnDisable>();
    record.Field("Controller", &Self::_controller);
    record.Field("OwnController", &Self::_ownController);
    record.Operation("SetTrigger", &Self::SetTriggerByName);
    record.Operation("Play", &Self::PlayByName);
}

RunningList<Animator>& Animator::Running() {
    static RunningList<Animator> list(FrameLoop::Step::Tweens, &Animator::Advance);
    return list;
}

std::shared_ptr<AnimatorPlayer> Animator::Player() const {
    // Even a getter may be the first to need the player, so this const method makes it. The cast
    // is needed because the player takes an animator that it may change.
    if (!_player) {
        const AnimatorController* controller = Controller();
        _player = std::make_shared<AnimatorPlayer>(
            const_cast<Animator&>(*this),
            std::make_shared<AnimatorBinding>(Owner(), controller ? *controller : StandIn()));
    }
    return _player;
}

void Animator::SetController(AnimatorController* controller) {
    // Setting the current controller again changes nothing, and its states go on. For another one
    // the defaults are written first, since the pose that knows them goes away with the player.
    if (controller == Controller()) return;
    WriteDefaultValues();
    _controller = controller;
    _player = nullptr;
}

void Animator::SetController(std::shared_ptr<AnimatorController> controller) {
    // The pointer is read before the move empties it, and the former own controller is let go of
    // only after the switch is done.
    SetController(controller.get());
    _ownController = std::move(controller);
}

std::span<const AnimatorParameter> Animator::Parameters() const { return Player()->Parameters().All(); }
float Animator::GetFloat(AnimatorName parameter) const { return Player()->Parameters().Get(parameter.Hash()); }
// Parameters of every kind are stored as floats. The cast drops the fraction, so 2.9 reads as 2,
// and whole numbers are exact only up to 16777216.
int Animator::GetInteger(AnimatorName parameter) const { return static_cast<int>(GetFloat(parameter)); }
bool Animator::GetBool(AnimatorName parameter) const { return GetFloat(parameter) != 0; }
void Animator::SetFloat(AnimatorName parameter, float value) { Player()->Parameters().Set(parameter.Hash(), value); }
void Animator::SetInteger(AnimatorName parameter, int value) { SetFloat(parameter, static_cast<float>(value)); }
void Animator::SetBool(AnimatorName parameter, bool value) { SetFloat(parameter, value ? 1 : 0); }
void Animator::SetTrigger(AnimatorName parameter) { Player()->SetTrigger(parameter.Hash()); }
void Animator::ResetTrigger(AnimatorName parameter) { SetFloat(parameter, 0); }

int Animator::LayerCount() const { return static_cast<int>(Player()->Layers().size()); }

const LayerPlayer* Animator::Layer(int layer) const {
    const std::vector<LayerPlayer>& layers = Player()->Layers();
    // AnyLayer is -1 and so gives null here, as does an index past the last layer. The queries
    // below turn that null into their own empty answers.
    return layer >= 0 && layer < std::ssize(layers) ? &layers[static_cast<std::size_t>(layer)] : nullptr;
}

bool Animator::HasState(AnimatorName state, int layer) const {
    const LayerPlayer* found = Layer(layer);
    return found && found->HasState(state.Hash());
}

AnimatorStateInfo Animator::CurrentState(int layer) const {
    const LayerPlayer* found = Layer(layer);
    // Where there is nothing to play, all is over.
    return found ? found->Current().Info() : AnimatorStateInfo{.NormalizedTime = 1};
}

std::optional<AnimatorStateInfo> Animator::NextState(int layer) const {
    const LayerPlayer* found = Layer(layer);
    return found && found->Next() ? std::optional(found->Next()->Info()) : std::nullopt;
}

AnimationClip* Animator::CurrentClip(int layer) const {
    const LayerPlayer* found = Layer(layer);
    if (!found) return nullptr;
    // During a transition the state it leads to was entered last, so its clip counts even when it
    // is null.
    return found->Next() ? found->Next()->Clip : found->Current().Clip;
}

void Animator::Play(AnimatorName state, int layer, float normalizedTime) {
    Player()->Play(state.Hash(), layer, normalizedTime, TimeUnit::Loops);
}
void Animator::PlayInFixedTime(AnimatorName state, int layer, float seconds) {
    Player()->Play(state.Hash(), layer, seconds, TimeUnit::Seconds);
}
void Animator::CrossFade(AnimatorName state, float seconds, int layer) {
    Player()->CrossFade(state.Hash(), layer, seconds);
}

void Animator::Advance() { Update(Time::Delta()); }

void Animator::Update(float seconds) {
    // Callbacks during the update may destroy this animator. The hold is what lets IsAlive still
    // be asked afterwards.
    const LifeHold hold(*this);
    std::vector<ClipEvent> events;
    // With a speed of 1.5, a frame of 0.02 seconds advances the states by 0.03. Player() returns a
    // shared pointer by value, which keeps this player alive until the call ends, even if a
    // callback replaces _player.
    Player()->Update(seconds * Speed, !_isPoseOverridden, events);
    if (IsAlive()) SendEvents(events, Owner());
}

std::span<StateBehaviour* const> Animator::Behaviours() const { return Player()->Binding()->Behaviours(); }

void Animator::WriteDefaultValues() {
    // HasPose is asked first because Pose() would build one, and a pose that was never built has
    // moved nothing that needs putting back.
    if (_player && _player->Binding()->HasPose()) _player->Binding()->Pose().WriteDefaults();
}

void Animator::Rebind() {
    WriteDefaultValues();
    // Dropping the player drops its hold on the binding too, so the next use looks up the objects
    // and copies the behaviours again.
    _player = nullptr;
}

void Animator::SetPoseIsOverridden(bool isOverridden) { _isPoseOverridden = isOverridden; }

void Animator::OnEnable() { Running().Add(*this); }

void Animator::OnDisable() {
    Running().Remove(*this);
    if (WritesDefaultsOnDisable) WriteDefaultValues();
    const bool isDeactivated = !Owner().IsActiveInHierarchy();
    // Disabling just the component keeps the states; they begin anew only when the object itself
    // is inactive. The new player takes over the old binding, so the pose with its defaults and
    // the behaviour copies remain.
    if (isDeactivated && !KeepsStateOnDisable && _player) {
        _player = std::make_shared<AnimatorPlayer>(*this, _player->Binding());
    }
}

}
