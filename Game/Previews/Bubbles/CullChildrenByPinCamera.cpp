/*
 * Tests a fixed box around each direct child against the planes of a camera's frustum, and sets
 * the child active or inactive accordingly in each update. Without a camera, the children stay as
 * they are.
 */
#include "Game/Previews/Bubbles/CullChildrenByPinCamera.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Game {

namespace {

// A box of that size around the foot of each child, in metres.
constexpr float halfWidth = 12, height = 24;

const RegisterComponent<CullChildrenByPinCamera> registeredCullChildrenByPinCamera;

}

void CullChildrenByPinCamera::OnAwake() {
    if (!_camera && _systemServices) _camera = _systemServices->PinCamera();
}

void CullChildrenByPinCamera::OnUpdate() {
    if (!_camera) return;
    _buffer.Update(*_camera);
    const FrustumPlanes planes(_buffer.Get());
    // Goes through the transforms, so that inactive children are tested as well and can come back.
    // A foot at (100, 0, 50) gives a box from (88, 0, 38) to (112, 24, 62).
    for (int i = 0; i < GetTransform().ChildCount(); ++i) {
        const Transform& child = GetTransform().GetChild(i);
        const Vector3 foot = child.Position();
        const auto inside =
            planes.Inside(foot - Vector3{halfWidth, 0, halfWidth}, foot + Vector3{halfWidth, height, halfWidth});
        child.Owner().SetActive(inside != FrustumPlanes::InsideResult::Out);
    }
}

void CullChildrenByPinCamera::Describe(ComponentRecord<CullChildrenByPinCamera>& record) {
    using Self = CullChildrenByPinCamera;
    record.Fields<&Self::_camera>();
    record.Injects<&Self::_systemServices>();
}

}
