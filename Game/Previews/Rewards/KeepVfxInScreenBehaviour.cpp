/*
 * Moves an effect's root each frame so that its centre stays within the camera's view. OnAwake
 * stores the centre relative to this object, and OnUpdate starts from there and not from the last
 * place, so the effect goes back once there is room.
 */
#include "Game/Previews/Rewards/KeepVfxInScreenBehaviour.h"

#include <algorithm>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<KeepVfxInScreenBehaviour> registeredKeepVfxInScreenBehaviour;
}

void KeepVfxInScreenBehaviour::OnAwake() {
    _originalLocalPos = GetTransform().InverseTransformPoint(_vfxRoot->Position()) + _vfxCenterOffset;
}

void KeepVfxInScreenBehaviour::OnUpdate() {
    Vector3 place = _worldCamera->WorldToViewportPoint(GetTransform().TransformPoint(_originalLocalPos));
    // The viewport runs from 0 to 1, so 1.2 becomes 1. The depth in z is kept for the way back.
    place.x = std::clamp(place.x, 0.0f, 1.0f);
    place.y = std::clamp(place.y, 0.0f, 1.0f);
    const Vector3 center = GetTransform().InverseTransformPoint(_worldCamera->ViewportToWorldPoint(place));
    _vfxRoot->SetPosition(GetTransform().TransformPoint(center - _vfxCenterOffset));
}

void KeepVfxInScreenBehaviour::Describe(ComponentRecord<KeepVfxInScreenBehaviour>& record) {
    using Self = KeepVfxInScreenBehaviour;
    record.Fields<&Self::_vfxRoot, &Self::_vfxCenterOffset>();
    record.Injects<&Self::_worldCamera>();
}

}
