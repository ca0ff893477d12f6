/*
 * Copies position and rotation from LocalToWorld to the transform an entity refers to, for
 * entities tagged CopyTransformToSceneObject. The loop runs within the update, not as a job, and
 * leaves scale alone.
 */
#include "Engine/Entities/Transforms/CopyTransformSystem.h"

#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Objects/Transform.h"

namespace Nimb::Engine {

void CopyTransformToSceneObjectSystem::OnCreate() {
    _transforms = Query(With<const CopyTransformToSceneObject, const LocalToWorld, const Transform>());
}

void CopyTransformToSceneObjectSystem::OnUpdate() {
    _transforms.ForEach([](const LocalToWorld& place, const Handle<Transform>& transform) {
        // The scene object may have been destroyed before its entity.
        if (transform) transform->SetPositionAndRotation(place.Value.Position(), place.Value.Rotation());
    });
}

}
