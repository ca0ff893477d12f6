/*
 * Turns the events of three touch gestures into the values of the frame's GestureFrameBuffer.
 * Create puts the handler and its gestures on one object, OnAwake subscribes to them, and OnStart
 * gives two of them their thresholds from the config. From then on the handlers write their
 * entries in the buffer, while the touch flag is worked out anew in every update. When the
 * application loses focus, all gestures on the object are cancelled.
 */
#include "World/Camera/Input/GestureHandler.h"

#include "Base/Geometry/Turn.h"
#include "Engine/Frame/Application.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/Camera/Input/GestureFrameBuffer.h"

namespace Nimb::Game {

namespace {

Vector2 CalculatePointerScreenCenter(const TouchPointers& pointers) {
    Vector2 sum;
    for (const TouchPointer* pointer : pointers) sum += pointer->Position;
    // Without pointers there is nothing to divide by.
    return pointers.empty() ? sum : sum / static_cast<float>(pointers.size());
}

}

GestureHandler& GestureHandler::Create(SceneObject& owner) {
    // OnAwake subscribes through the three handles, so the owner stays inactive until they are
    // set.
    owner.SetActive(false);
    GestureHandler& handler = owner.AddComponent<GestureHandler>();
    handler.PanGesture = owner.AddComponent<Engine::PanGesture>();
    handler.RotateGesture = owner.AddComponent<Engine::RotateGesture>();
    handler.PinchGesture = owner.AddComponent<Engine::PinchGesture>();
    owner.SetActive(true);
    return handler;
}

void GestureHandler::OnAwake() {
    _hooks += PanGesture->Transformed.Subscribe([this] { HandlePan(); });
    _hooks += RotateGesture->Transformed.Subscribe([this] { HandleRotate(); });
    _hooks += PinchGesture->Transformed.Subscribe([this] { HandlePinch(); });
    _hooks += Application::OnFocusChanged().Subscribe([this](bool hasFocus) {
        if (!hasFocus) CancelAll();
    });
}

void GestureHandler::OnStart() {
    RotateGesture->ScreenTransformThreshold = _cameraArmConfig->RotationThreshold;
    PinchGesture->ScreenTransformThreshold = _cameraArmConfig->ScaleThreshold;
}

// Flush clears the flag at the end of the frame, so it has to be set again even for a finger that
// rests.
void GestureHandler::OnUpdate() { _gestureFrameBuffer->IsTouched = !PanGesture->ActivePointers().empty(); }

void GestureHandler::HandlePan() const {
    _gestureFrameBuffer->Pan = -XZ(PanGesture->WorldDisplacement());
    _gestureFrameBuffer->ScreenDelta =
        PanGesture->NormalizedScreenPosition() - PanGesture->PreviousNormalizedScreenPosition();
}

// The first change covers all the way to the threshold, which would be a jump.
void GestureHandler::HandleRotate() const {
    if (RotateGesture->PreviousState() == GestureState::Began) return;
    // With the default sensitivity of 2.2, ten degrees of the fingers turn by 22.
    _gestureFrameBuffer->Rotate = {ToShorterTurn(RotateGesture->DeltaAngle()) * _cameraArmConfig->RotationSensitivity,
                                   CalculatePointerScreenCenter(RotateGesture->ActivePointers())};
}
void GestureHandler::HandlePinch() const {
    if (PinchGesture->PreviousState() == GestureState::Began) return;
    // Only the distance from 1 is scaled, so that still fingers zoom nothing: 1.1 at the default
    // sensitivity of 1.05 becomes 1.105.
    _gestureFrameBuffer->Scale = {(PinchGesture->DeltaScale() - 1) * _cameraArmConfig->ScaleSensitivity + 1,
                                  CalculatePointerScreenCenter(PinchGesture->ActivePointers())};
}

void GestureHandler::CancelAll() const {
    for (Gesture* gesture : Owner().GetComponents<Gesture>()) gesture->Cancel();
}

void GestureHandler::Describe(ComponentRecord<GestureHandler>& record) {
    using Self = GestureHandler;
    record.Fields<&Self::PanGesture, &Self::RotateGesture, &Self::PinchGesture>();
    record.Injects<&Self::_gestureFrameBuffer, &Self::_cameraArmConfig>();
}

bool GestureUtils::IsGestureOn(GestureState state) {
    switch (state) {
        case GestureState::Began:
        case GestureState::Changed: return true;
        case GestureState::Idle:
        case GestureState::Possible:
        case GestureState::Ended:
        case GestureState::Cancelled:
        case GestureState::Failed: return false;
    }
    throw ArgumentOutOfRangeException("state");
}

namespace {
const RegisterComponent<GestureHandler> registeredGestureHandler;
}

}
