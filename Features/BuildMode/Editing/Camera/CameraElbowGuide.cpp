/*
 * Draws two guides for the player: a line on the canvas from the looked-at point to the ground,
 * and a grid over the plot. Both work in the late update and ask the altitude controller whether
 * the height is being changed. The line is also shown while the player turns the camera, whereas
 * the grid is drawn at all times and only its height depends on the controller. The mesh of the
 * grid is kept until the size of the plot changes.
 */
#include "Features/BuildMode/Editing/Camera/CameraElbowGuide.h"

#include <fmt/format.h>

#include <cmath>
#include <numbers>

#include "Base/Geometry/CameraTranslator.h"
#include "Base/Numbers/Vectors.h"
#include "Base/Scenes/MeshUtils.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Graphics.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Framework/Widgets/Cameras/CameraAltitudeController.h"
#include "Framework/Widgets/WorldAnchored/PlaceOnCanvas.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/StateMachine/Triggers.h"

namespace Nimb::Game {

void CameraElbowGuide::OnLateUpdate() {
    const bool isShown = _cameraAltitudeController->IsControlling() || IsTurning();
    _top->Owner().SetActive(isShown);
    if (isShown) Place();
}

bool CameraElbowGuide::IsTurning() const {
    // The mouse trigger is read in reverse: as long as it doesn't report the button as off, the
    // player counts as turning.
    return _triggers->GestureTwoPointOn->Check({}) || !_triggers->MouseRightClickOff->Check({});
}

void CameraElbowGuide::Place() const {
    const float height = _cameraArm->ElbowHeight();
    const Vector3 foot = _cameraArm->ExposeRoot().Position();
    Framework::PlaceOnCanvas(*_top, *_cameraTranslator, foot + Vector3::Up * height);
    const Vector2 seen = _cameraTranslator->WorldPositionToUIPosition(foot);
    // In the space of _top, so that the length and the angle below fit its child line whatever the
    // scale of the canvas.
    const Vector3 way = _top->InverseTransformPoint({seen.x, seen.y, _top->Position().z});
    _line->SetSize(WithY(_line->Size(), way.Length()));
    // Seen from the side of the screen, it leans.
    _line->SetLocalEulerAngles({0, 0, std::atan2(way.x, -way.y) * 180 / std::numbers::pi_v<float>});
    _heightText->Text = fmt::format("{:.1f}M", height);
}

void CameraElbowGuide::Describe(ComponentRecord<CameraElbowGuide>& record) {
    using Self = CameraElbowGuide;
    record.Fields<&Self::_cameraAltitudeController, &Self::_top, &Self::_line, &Self::_heightText>();
    record.Injects<&Self::_cameraArm, &Self::_cameraTranslator, &Self::_triggers>();
}

void CameraElbowGuideGrid::Build(const UMeter3& size) {
    constexpr float border = 0.2f, line = 0.06f;
    constexpr int edge = 2, cell = 4;
    const auto width = static_cast<float>(size.X.ToUnit()), length = static_cast<float>(size.Z.ToUnit());
    // Each pair is a corner and an extent, not two corners. The side strips leave out the ends
    // that the first two cover, so that the transparent corners are not drawn twice.
    std::vector<std::pair<XZ, XZ>> strips{{{0, 0}, {width, border}},
                                          {{0, length - border}, {width, border}},
                                          {{0, border}, {border, length - 2 * border}},
                                          {{width - border, border}, {border, length - 2 * border}}};
    // The lines start 2 in from the border and repeat every 4. A plot of 12 by 24 gets them at x
    // 2, 6 and 10 and at z 2 to 22, which makes 13 strips with the border.
    for (float x = edge; x < width; x += cell) strips.push_back({{x, edge}, {line, length - 2 * edge}});
    for (float z = edge; z < length; z += cell) strips.push_back({{edge, z}, {width - 2 * edge, line}});
    auto [vertices, indices] = MeshUtils::CreateQuadMeshChannels(static_cast<int>(strips.size()));
    for (int i = 0; const auto& [min, extent] : strips) MeshUtils::SetQuadVertex(min, extent, vertices, indices, i++);
    _mesh.SetVertices(std::move(vertices));
    _mesh.SetTriangles(std::move(indices));
    _size = size;
}

void CameraElbowGuideGrid::OnLateUpdate() {
    // Above the grass.
    constexpr float ground = 0.05f;
    if (const UMeter3& size = _buildArea->Size().Get(); size != _size) Build(size);
    // Until the plot reports a size other than the default, Build has not run and there is no mesh
    // to draw.
    if (_size == UMeter3()) return;
    const bool isRaised = _cameraAltitudeController->IsControlling();
    // With the camera at height 0 the grid stays at 0.05 instead of sinking into the ground.
    const float height = isRaised ? std::max(_cameraArm->ElbowHeight(), ground) : ground;
    _material.SetColor("_Color", _tint);
    Graphics::DrawMesh(_mesh, _material,
                       _structureRoot->Get().LocalToWorldMatrix() * Matrix4x4::Translate({0, height, 0}));
}

void CameraElbowGuideGrid::Describe(ComponentRecord<CameraElbowGuideGrid>& record) {
    using Self = CameraElbowGuideGrid;
    record.Fields<&Self::_cameraAltitudeController, &Self::_tint>();
    record.Injects<&Self::_cameraArm, &Self::_buildArea, &Self::_structureRoot>();
}

namespace {
const RegisterComponent<CameraElbowGuide> registeredCameraElbowGuide;
const RegisterComponent<CameraElbowGuideGrid> registeredCameraElbowGuideGrid;
}

}
