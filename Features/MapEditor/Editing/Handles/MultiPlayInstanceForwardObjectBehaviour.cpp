/*
 * Keeps a marker in front of the chosen thing to show which way it faces. Creating it places it at
 * once, and each OnUpdate fits its size and place to the camera and the thing.
 */
#include "Features/MapEditor/Editing/Handles/MultiPlayInstanceForwardObjectBehaviour.h"

#include <algorithm>

#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Camera.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorAssets.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorRootProvider.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceEdited.h"

namespace Nimb::Game {

void MultiPlayInstanceForwardObjectBehaviour::CreateDefaultObject(PlayMapInstanceEdited& target) {
    // Removes an earlier marker first, so there is at most one.
    ClearDefaultObject();
    _targetInstance = target;
    _defaultObject = Templates::Instantiate(*_services.Pivots.DefaultTemplate, &_services.Root.Root());
    OnUpdate();
}

void MultiPlayInstanceForwardObjectBehaviour::ClearDefaultObject() {
    // The field is emptied before the object is destroyed, so it never points to a dying marker.
    Destroy(std::exchange(_defaultObject, nullptr).Get());
    _targetInstance = nullptr;
}

void MultiPlayInstanceForwardObjectBehaviour::OnUpdate() const {
    if (!_defaultObject || !_targetInstance) return;
    constexpr float scaleRatio = 0.01f;
    const PlayMapEditModePivotContainer& pivots = _services.Pivots;
    const Transform& target = _targetInstance->GetTransform();
    const Bounds& bounds = _targetInstance->RendererLocalBounds();
    const float distance = (_services.Camera->GetTransform().Position() - target.Position()).Length();
    // The marker grows with distance to look equally large. With limits of 0.1 and 3, a distance
    // of 50 gives 0.5, 5 is raised to 0.1, and 400 is cut to 3.
    const float scale =
        std::clamp(distance * scaleRatio, pivots.DefaultTemplateMinScale, pivots.DefaultTemplateMaxScale);
    // The middle of the lower front edge, in the thing's own space, so it turns with it.
    const Vector3 front = target.TransformPoint({bounds.Center.x, bounds.Min().y, bounds.Max().z});
    Transform& marker = _defaultObject->GetTransform();
    marker.SetLocalScale(Vector3::One * scale);
    // The gap grows with the marker: scale 0.5 and ratio 0.6 put it 0.6 ahead.
    marker.SetPositionAndRotation(front + target.Forward() * (scale * 2 * pivots.DefaultTemplateOffsetRatio),
                                  target.Rotation());
}

}
