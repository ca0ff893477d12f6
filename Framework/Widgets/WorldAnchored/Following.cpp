/*
 * Keeps interface objects over points of the world. One component follows a fixed position, the
 * other a moving transform with an offset, and both project the point through the camera
 * translator on every late update. Use AddComponentTo to attach them: it creates the component
 * with its injected translator and then calls Init, which already needs that translator.
 */
#include "Framework/Widgets/WorldAnchored/Following.h"

#include "Base/Geometry/CameraTranslator.h"
#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Records/ValueForms.h"
#include "Framework/Widgets/WorldAnchored/PlaceOnCanvas.h"

namespace Nimb::Framework {

void PlaceOnCanvas(Transform& transform, const CameraTranslator& translator, Vector3 worldPosition) {
    const Vector2 place = translator.WorldPositionToUIPosition(worldPosition);
    // Only x and y come from the projection. The depth stays as it was.
    transform.SetPosition({place.x, place.y, transform.Position().z});
}

UIFollowWorldPositionBehaviour& UIFollowWorldPositionBehaviour::AddComponentTo(Container& container,
                                                                               SceneObject& object, Vector3 position) {
    auto& added = InstantiateComponent2<UIFollowWorldPositionBehaviour>(container, object);
    added.Init(object.GetTransform(), position);
    return added;
}

UIFollowWorldPositionBehaviour& UIFollowWorldPositionBehaviour::AddComponentTo(Container& container,
                                                                               SceneObject& object,
                                                                               const GMeter3& position) {
    const auto& translator = container.Resolve<ICoordTranslator>();
    // Converted once, when the component is added. What is followed afterwards is the resulting
    // fixed position, not the GMeter3.
    return AddComponentTo(container, object, translator.ToFloating(position).ToUnit());
}

void UIFollowWorldPositionBehaviour::Init(Transform& transformToMove, Vector3 worldPositionToFollow) {
    _transformToMove = transformToMove;
    _worldPositionToFollow = worldPositionToFollow;
    // Places it at once, so it does not wait at its old position for the first late update.
    OnLateUpdate();
}

void UIFollowWorldPositionBehaviour::OnLateUpdate() {
    // Without a transform to move, as before Init or after it was destroyed, the update does
    // nothing.
    if (_transformToMove) PlaceOnCanvas(*_transformToMove, *_cameraTranslator, _worldPositionToFollow);
}

void UIFollowWorldPositionBehaviour::Describe(ComponentRecord<UIFollowWorldPositionBehaviour>& record) {
    using Self = UIFollowWorldPositionBehaviour;
    record.Injects<&Self::_cameraTranslator>();
    record.Fields<&Self::_transformToMove, &Self::_worldPositionToFollow>();
}

UIFollowWorldTransformBehaviour& UIFollowWorldTransformBehaviour::AddComponentTo(Container& container,
                                                                                 SceneObject& object,
                                                                                 Transform& targetTransform,
                                                                                 Vector3 offset) {
    auto& added = InstantiateComponent2<UIFollowWorldTransformBehaviour>(container, object);
    // The object that gets the component is also the one that is moved; targetTransform is only
    // read.
    added.Init(object.GetTransform(), targetTransform, offset);
    return added;
}

void UIFollowWorldTransformBehaviour::Init(Transform& transformToMove, Transform& targetTransform, Vector3 offset) {
    _transformToMove = transformToMove;
    _transformToFollow = targetTransform;
    _offset = offset;
    OnLateUpdate();
}

void UIFollowWorldTransformBehaviour::OnLateUpdate() {
    // When the followed transform is gone, the object stays at its last place and is neither
    // hidden nor destroyed here. Whoever added it has to remove it.
    if (!_transformToMove || !_transformToFollow) return;
    // The offset is added in the world, before the projection. A target at (10, 0, 5) with offset
    // (0, 2, 0) is shown at the point (10, 2, 5), so the distance on screen changes with the
    // camera.
    PlaceOnCanvas(*_transformToMove, *_cameraTranslator, _transformToFollow->Position() + _offset);
}

void UIFollowWorldTransformBehaviour::Describe(ComponentRecord<UIFollowWorldTransformBehaviour>& record) {
    using Self = UIFollowWorldTransformBehaviour;
    // The translator is injected, while the fields below are set by Init.
    record.Injects<&Self::_cameraTranslator>();
    record.Fields<&Self::_transformToMove, &Self::_transformToFollow, &Self::_offset>();
}

namespace {
// Objects at namespace scope, so both components are registered during static initialization,
// without a call from elsewhere.
const RegisterComponent<UIFollowWorldPositionBehaviour> registeredUIFollowWorldPositionBehaviour;
const RegisterComponent<UIFollowWorldTransformBehaviour> registeredUIFollowWorldTransformBehaviour;
}

}
