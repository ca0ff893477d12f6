/*
 * Looks in each update for buildings whose bounds contain the character, and writes to the shared
 * state whether one of them still lacks finished colliders.
 */
#include "World/Buildings/Colliders/SegmentColliderCheckerSystem.h"

#include "Engine/Objects/SceneObject.h"
#include "World/Buildings/Colliders/IControlCharacterProvider.h"
#include "World/Buildings/Colliders/SegmentCollider.h"
#include "World/Core/Components/Blocks.h"
#include "World/Core/Components/RenderBounds.h"

namespace Nimb::Game {

void SegmentColliderCheckerSystem::OnCreate() {
    _buildings = Query(With<const BlockBufferElement, const RenderBounds, const Transform>());
}

void SegmentColliderCheckerSystem::OnUpdate() {
    const Transform* character = _characterProvider.GetTransform();
    if (!character) return;
    bool isIncomplete = false;
    _buildings.ForEach([&](const RenderBounds& bounds, const Handle<Transform>& building) {
        if (!building || !bounds.Contains(character->Position())) return;
        const auto* collider = building->GetComponent<SegmentCollider>();
        // Bounds can overlap, so a single unfinished building is enough. One without the component
        // has not had its turn yet and counts as unfinished.
        isIncomplete |= !collider || !collider->IsComplete();
    });
    _state.SetStatus(isIncomplete);
}

}
