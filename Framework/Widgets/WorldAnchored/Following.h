/*
 * Two components keep a transform of the interface over a point of the world. One takes a fixed
 * position, the other a second transform plus an offset, so its point can move from frame to
 * frame. Both get what to move and what to follow through Init and do their work in the late
 * update, with a camera translator between the world and the interface.
 */
#pragma once

#include "Engine/Core/Vector.h"
#include "Engine/Objects/Component.h"
#include "Framework/Widgets/Fwd.h"

// Parts of the interface that stay over a place of the world.
namespace Nimb::Base {
class CameraTranslator;
struct GMeter3;
}

namespace Nimb::Framework {

class UIFollowWorldPositionBehaviour : public Component {
public:
    static UIFollowWorldPositionBehaviour& AddComponentTo(Container& container, SceneObject& object, Vector3 position);
    static UIFollowWorldPositionBehaviour& AddComponentTo(Container& container, SceneObject& object,
                                                          const GMeter3& position);
    void Init(Transform& transformToMove, Vector3 worldPositionToFollow);

    void OnLateUpdate() override;
    static void Describe(ComponentRecord<UIFollowWorldPositionBehaviour>& record);

private:
    CameraTranslator* _cameraTranslator = nullptr;
    Handle<Transform> _transformToMove;
    Vector3 _worldPositionToFollow;
};

class UIFollowWorldTransformBehaviour : public Component {
public:
    static UIFollowWorldTransformBehaviour& AddComponentTo(Container& container, SceneObject& object,
                                                           Transform& targetTransform, Vector3 offset);
    void Init(Transform& transformToMove, Transform& targetTransform, Vector3 offset);

    void OnLateUpdate() override;
    static void Describe(ComponentRecord<UIFollowWorldTransformBehaviour>& record);

private:
    CameraTranslator* _cameraTranslator = nullptr;
    Handle<Transform> _transformToMove;
    // Once it is gone, the other one stays where it is.
    Handle<Transform> _transformToFollow;
    // Added to the position of the followed transform: with the target at y 1 and an offset of -1,
    // the widget stands over y 0.
    Vector3 _offset;
};

}
