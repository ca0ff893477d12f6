/*
 * Draws the border of the cell under the camera and those of its neighbours while the screen is
 * touched. OnUpdate moves a common strength towards 1 or 0 and then calls Draw for each cell,
 * which weakens it further by distance. AddVillageBorder sets the whole up from the asset catalog.
 */
#include "World/Streaming/VillageBorderDrawer.h"

#include <algorithm>

#include "Base/Geometry/CellDirection.h"
#include "Base/Scenes/InputUtils.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Tasks/FrameTime.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<VillageBorderDrawer> registeredVillageBorderDrawer;
// The strength comes ever closer to 0 without quite reaching it, so this is where the drawing
// stops.
constexpr float leastVisible = 0.01f;

}

void VillageBorderDrawer::Init(const Mesh& mesh, const Material& material, Curve alphaOverDistance) {
    _mesh = mesh;
    _material = material;
    _alphaOverDistance = std::move(alphaOverDistance);
}

void VillageBorderDrawer::OnUpdate() {
    const float target = InputUtils::IsTouching() ? 1 : 0;
    // Closes a part of the gap in each frame. With a factor of 5, a frame of 0.1 seconds closes
    // half of it; from 0.2 seconds on the clamp closes all of it, where a longer frame would
    // otherwise shoot past the target.
    _multiplier += (target - _multiplier) * std::clamp(Time::Delta() * _lerpFactor, 0.0f, 1.0f);
    if (_multiplier < leastVisible) return;
    const CubeCoordFloat root(_cameraArm->RootPosition());
    const FCell2 middle = root.Round().ToCellCoord();
    Draw(root, CubeCoord(middle));
    for (const CellDirection direction : CellDirectionArray::All) {
        Draw(root, CubeCoord(CellDirectionUtils::Translate(middle, direction)));
    }
}

void VillageBorderDrawer::Draw(const CubeCoordFloat& root, const CubeCoord& cell) {
    const float alpha = _alphaOverDistance.Evaluate(root.GetDistance(cell)) * _multiplier * _alphaMultiplier;
    // Until Init has run there is neither mesh nor material, and nothing is drawn.
    if (alpha < leastVisible || !_mesh || !_material) return;
    // The material is shared by all that are drawn in this frame.
    MaterialPropertyBlock properties;
    properties.SetColor("_Color", Color::White.WithAlpha(alpha));
    Graphics::DrawMesh(*_mesh, *_material, Matrix4x4::Translate(cell.ToCellCoord().Min().ToUnit3F()),
                       {.Properties = &properties});
}

void VillageBorderDrawer::Describe(ComponentRecord<VillageBorderDrawer>& record) {
    using Self = VillageBorderDrawer;
    record.Fields<&Self::_alphaMultiplier, &Self::_lerpFactor, &Self::_alphaOverDistance>();
    record.Injects<&Self::_cameraArm>();
}

void AddVillageBorder(Transform& root) {
    const auto* mesh = AssetCatalog::Instance().Find<Mesh>("VillageBorderMesh");
    const auto* material = AssetCatalog::Instance().Find<Material>("VillageBorder");
    if (!mesh || !material) return;
    SceneObject& border = SceneObject::Create("VillageBorder");
    border.GetTransform().SetParent(&root);
    // The own border is faint in the middle of a cell, and clear where one is about to leave it.
    border.AddComponent<VillageBorderDrawer>().Init(*mesh, *material, Curve::EaseInOut(0.2f, 0.15f, 1.1f, 0.9f));
}

}
