/*
 * Copies a transform into synchronised members where it is written, and moves it towards them
 * everywhere else. OnLateUpdate picks one of the two each frame: the writer takes samples at a
 * limited rate, the others go part of the way. Before the object is spawned it does neither.
 */
#include "Engine/Rooms/NetworkTransform.h"

#include <cmath>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<NetworkTransform> registeredNetworkTransform;
}

void NetworkTransform::Describe(ComponentRecord<NetworkTransform>& record) {
    using Self = NetworkTransform;
    record.Fields<&Self::SendsPerSecond, &Self::JumpDistance>();
}

void NetworkTransform::OnStartClient() {
    // The first state has been read by now, so the copy starts in place instead of gliding there.
    if (!IsWrittenHere()) GetTransform().SetPositionAndRotation(_position, _rotation);
}

void NetworkTransform::OnLateUpdate() {
    if (!IsServer() && !IsClient()) return;
    if (!IsWrittenHere()) return Follow();
    if (Time::UnscaledNow() < _nextSend) return;
    // At 20 sends per second the next sample is due 0.05 seconds from now.
    _nextSend = Time::UnscaledNow() + 1 / SendsPerSecond;
    Take();
}

void NetworkTransform::Take() {
    _position = GetTransform().Position();
    _rotation = GetTransform().Rotation();
}

// Most of the way within the time to the next message.
void NetworkTransform::Follow() {
    Transform& transform = GetTransform();
    const Vector3 place = transform.Position();
    const bool isFar = Distance(place, _position) > JumpDistance;
    // The exponent makes the pace independent of the frame rate. At 20 sends per second a frame of
    // 1/60 s covers 1 - exp(-0.67), about 49% of the gap, and the frames within 0.05 s together
    // cover 1 - exp(-2), about 86%.
    const float weight = isFar ? 1 : 1 - std::exp(-2 * SendsPerSecond * Time::UnscaledDelta());
    transform.SetPositionAndRotation(Lerp(place, _position.Get(), weight),
                                     Slerp(transform.Rotation(), _rotation, weight));
}

}
