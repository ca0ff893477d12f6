/*
 * Plays a particle effect where a finger touches the screen and moves it along. A press takes an
 * effect from the children and plays it, and a release leaves it to play out for its LifeTime
 * before it is switched off. Whether a child is active tells whether it is in use, so no list of
 * free effects is kept. The player listens to touches only while it is enabled.
 */
#include "Game/Hud/TouchEffect/TouchEffectPlayer.h"

#include "Base/Scenes/Children.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Frame/Application.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/ScreenPoints.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"

namespace Nimb::TouchEffect {

namespace {
const RegisterComponent<TouchEffectBehaviour> registeredTouchEffectBehaviour;
const RegisterComponent<TouchEffectPlayer> registeredTouchEffectPlayer;
const RegisterComponent<TouchEffectHideBehaviour> registeredTouchEffectHideBehaviour;
const Base::DebugLogger touchEffectLogger("TouchEffectPlayer");
}

void TouchEffectBehaviour::Play() {
    _particle->RefreshParticles();
    _particle->Play();
}
void TouchEffectBehaviour::Describe(ComponentRecord<TouchEffectBehaviour>& record) {
    using Self = TouchEffectBehaviour;
    record.Fields<&Self::_particle, &Self::LifeTime>();
}

void TouchEffectPlayer::OnEnable() {
    TouchManager& touches = TouchManager::Instance();
    // The subscriptions are kept together for OnDisable to end; otherwise a press would be handled
    // twice after the next enabling.
    _touches += touches.PointersPressed.Subscribe([this](const TouchPointers& pointers) { Press(pointers); });
    _touches += touches.PointersUpdated.Subscribe([this](const TouchPointers&) { Move(); });
    _touches += touches.PointersReleased.Subscribe([this](const TouchPointers&) { Release(); });
    // No finger is ever released that was down then.
    _touches += Application::OnFocusChanged().Subscribe([this](bool hasFocus) {
        if (!hasFocus) Release();
    });
}

void TouchEffectPlayer::OnDisable() {
    _touches.Dispose();
    _currentPointerId.reset();
    // Switched off without waiting for its LifeTime, which also frees it for the next press.
    if (const auto effect = std::exchange(_effectInstance, nullptr)) effect->Owner().SetActive(false);
}

TouchEffectBehaviour& TouchEffectPlayer::TakeEffect() {
    for (Transform& child : Base::AsEnumerable(GetTransform())) {
        // An active child is still held or playing out. With a LifeTime of 1, three taps within a
        // second need three children, and later taps use them again.
        if (child.Owner().IsActiveSelf()) continue;
        child.Owner().SetActive(true);
        return *child.Owner().GetComponent<TouchEffectBehaviour>();
    }
    return *Templates::Instantiate(*_effectTemplate, &GetTransform()).GetComponent<TouchEffectBehaviour>();
}

void TouchEffectPlayer::Press(const TouchPointers& pointers) {
    if (pointers.empty()) return touchEffectLogger.Error("인자로 넘겨받은 포인터가 없습니다.");
    if (!_effectTemplate) return;
    if (_effectInstance) {
        // A finger is already being followed, so its effect starts over at the new one.
        _effectInstance->Stop();
    } else {
        _effectInstance = TakeEffect();
    }
    _currentPointerId = pointers.front()->Id;
    Place(pointers.front()->Position);
    _effectInstance->Play();
}

void TouchEffectPlayer::Move() {
    if (!_effectInstance) return;
    for (const TouchPointer* pointer : TouchManager::Instance().PressedPointers()) {
        if (pointer->Id == _currentPointerId) Place(pointer->Position);
    }
}

void TouchEffectPlayer::Release() {
    // Taken out of the field first, so that a press during the LifeTime gets another effect and
    // does not cut this one short.
    if (const auto effect = std::exchange(_effectInstance, nullptr)) ReturnAsync(effect);
    _currentPointerId.reset();
}

void TouchEffectPlayer::Place(Vector2 screenPosition) const {
    const auto* canvas = GetComponentInParent<Canvas>();
    const Camera* camera = canvas ? canvas->RootCanvas().WorldCamera() : nullptr;
    // Converted into this object's own space, because the effects are its children. Without a
    // canvas the camera is null.
    const Vector2 place = ScreenToLocalPoint(GetTransform(), camera, screenPosition);
    _effectInstance->GetTransform().SetLocalPosition({place.x, place.y, 0});
}

Task<> TouchEffectPlayer::ReturnAsync(Handle<TouchEffectBehaviour> effect) {
    // Unscaled time lets the effect be parked even while the game's time stands still. It may be
    // destroyed during the wait, hence the check afterwards.
    co_await IfAlive(*this, Delay(effect->LifeTime, DelayClock::Unscaled));
    if (effect) effect->Owner().SetActive(false);
}

void TouchEffectPlayer::Describe(ComponentRecord<TouchEffectPlayer>& record) {
    record.Fields<&TouchEffectPlayer::_effectTemplate>();
}

void TouchEffectHideBehaviour::Describe(ComponentRecord<TouchEffectHideBehaviour>& record) {
    record.Injects<&TouchEffectHideBehaviour::_activeFlag>();
}

}
