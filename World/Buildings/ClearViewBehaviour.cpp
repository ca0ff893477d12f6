#include "World/Buildings/ClearViewBehaviour.h"

#include "Engine/Rendering/Shader.h"
#include "World/Buildings/Colliders/IControlCharacterProvider.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Core/Components/Segments.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<ClearViewBehaviour> registeredClearViewBehaviour;

// Its last number is the radius of what stays clear, and so tells how large he is. None is everything as usual.
void ShowClearly(Vector3 person, float radius) {
    Shader::Globals().SetVector("_ClearView", {person.x, person.y, person.z, radius});
}

}

void ClearViewBehaviour::OnEnable() {
    EntityManager& entities = _world->Entities();
    _clearView = entities.CreateEntity(entities.CreateArchetype<SegmentClearViewSingleton>());
}

void ClearViewBehaviour::OnLateUpdate() {
    // Maps and films look from farther away, and not at him.
    constexpr float farthest = 30, radius = 3;
    const CameraState state = _cameraArm->CaptureState();
    const Vector3 person = state.RootPosition.XYZ(state.ElbowHeight);
    const bool isNear = state.CameraDistance < farthest;
    const Transform* character = _character ? _character->GetTransform() : nullptr;
    ShowClearly(person, isNear ? radius * (character ? character->LossyScale().y : 1) : 0);
    _world->Entities().SetComponent(
        _clearView, SegmentClearViewSingleton{person, isNear ? state.CalculateCameraPosition() : person});
}

void ClearViewBehaviour::OnDisable() {
    ShowClearly({}, 0);
    if (_world->IsCreated()) _world->Entities().DestroyEntity(_clearView);
}

void ClearViewBehaviour::Describe(ComponentRecord<ClearViewBehaviour>& record) {
    using Self = ClearViewBehaviour;
    record.Injects<&Self::_world, &Self::_cameraArm, &Self::_character>();
}

}
