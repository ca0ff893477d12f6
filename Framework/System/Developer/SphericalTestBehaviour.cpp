#include "Framework/System/Developer/SphericalTestBehaviour.h"

#include "Base/Scenes/InputUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Rendering/Shader.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "Framework/System/SceneObjects/CameraResolver.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<SphericalTestBehaviour> registeredSphericalTestBehaviour;
}

SphericalProperties SphericalTestBehaviour::GetSphericalProperties() {
    const ShaderValues& globals = Shader::Globals();
    return {globals.GetMatrix(ShaderPropertyIds::CameraTargetMatrix),
            globals.GetMatrix(ShaderPropertyIds::CameraTargetInverseMatrix),
            globals.GetFloat(ShaderPropertyIds::SphericalRadius), 1};
}

void SphericalTestBehaviour::UseMatrixChanged(bool useMatrix) {
    if (auto* renderer = GetComponentInChildren<MeshRenderer>(Inactive::Included)) renderer->SetEnabled(!useMatrix);
}

void SphericalTestBehaviour::OnEnable() {
    const auto* filter = GetComponentInChildren<MeshFilter>(Inactive::Included);
    const auto* renderer = GetComponentInChildren<MeshRenderer>(Inactive::Included);
    _mesh = filter ? filter->SharedMesh : nullptr;
    _mat = renderer ? renderer->SharedMaterial() : nullptr;
    _drawing = Camera::OnAnyPreCull().Subscribe([this](const Camera& camera) { DrawMesh(camera); });
}

void SphericalTestBehaviour::OnUpdate() {
    const std::optional<Vector2> pointer = FollowMouse ? InputUtils::TryGetTouch() : std::nullopt;
    const Camera* camera = CameraResolver::ResolveCameras().WorldCamera;
    if (!pointer || !camera || !Root) return;
    const Ray ray = camera->ScreenPointToRay({pointer->x, pointer->y, 0});
    if (const auto flat = SphericalHelper::RaycastSpherical(ray, GetSphericalProperties())) {
        Root->SetPosition(flat->X0Z());
    }
}

void SphericalTestBehaviour::OnLateUpdate() {
    if (!Root || UseMatrix) return;
    const auto [position, rotation] =
        SphericalHelper::WorldToSpherical(Root->Position(), Root->Rotation(), GetSphericalProperties());
    GetTransform().SetPosition(position);
    GetTransform().SetRotation(rotation);
}

void SphericalTestBehaviour::DrawMesh(const Camera& camera) const {
    if (!Root || !UseMatrix || !_mesh || !_mat) return;
    const Matrix4x4 matrix = SphericalHelper::WorldToSpherical(Root->LocalToWorldMatrix(), GetSphericalProperties());
    Graphics::DrawMesh(*_mesh, *_mat, matrix, {.Layer = WorldLayer, .Camera = &camera});
}

void SphericalTestBehaviour::Describe(ComponentRecord<SphericalTestBehaviour>& record) {
    using Self = SphericalTestBehaviour;
    record.Fields<&Self::Root, &Self::UseMatrix, &Self::FollowMouse>();
    record.Operations<&Self::UseMatrixChanged>();
}

}
