#include "Features/BuildMode/Editing/Camera/CameraElbowGuide.h"

#include <fmt/format.h>

#include "Base/Scenes/MeshUtils.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Graphics.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Framework/Widgets/Cameras/CameraAltitudeController.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

void CameraElbowGuide::OnLateUpdate() {
    const bool isShown = _cameraAltitudeController->IsControlling();
    _heightText->Owner().SetActive(isShown);
    if (isShown) _heightText->Text = fmt::format("{:.1f}M", _cameraArm->ElbowHeight());
}

void CameraElbowGuide::Describe(ComponentRecord<CameraElbowGuide>& record) {
    using Self = CameraElbowGuide;
    record.Fields<&Self::_cameraAltitudeController, &Self::_heightText>();
    record.Injects<&Self::_cameraArm>();
}

void CameraElbowGuideGrid::Build(const UMeter3& size) {
    constexpr float border = 0.2f, line = 0.06f;
    constexpr int edge = 2, cell = 4;
    const auto width = static_cast<float>(size.X.ToUnit()), length = static_cast<float>(size.Z.ToUnit());
    std::vector<std::pair<XZ, XZ>> strips{{{0, 0}, {width, border}},
                                          {{0, length - border}, {width, border}},
                                          {{0, border}, {border, length - 2 * border}},
                                          {{width - border, border}, {border, length - 2 * border}}};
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
    if (_size == UMeter3()) return;
    const bool isRaised = _cameraAltitudeController->IsControlling();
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
