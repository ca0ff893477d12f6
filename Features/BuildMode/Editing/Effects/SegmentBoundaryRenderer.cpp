#include "Features/BuildMode/Editing/Effects/SegmentBoundaryRenderer.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Graphics.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"

namespace Nimb::Game {

namespace {

Color ColorFor(MagnetRenderMode mode) {
    if (mode == MagnetRenderMode::Building) return {0.25f, 0.65f, 0.94f, 0.28f};
    if (mode == MagnetRenderMode::Deco) return {1, 0.83f, 0.4f, 0.28f};
    return {1, 1, 1, 0.1f};
}

// Of a box on the ground, but for those below.
std::vector<Matrix4x4> EdgesOf(Vector3 size, const Matrix4x4& root) {
    constexpr float width = 0.12f;
    std::vector<Matrix4x4> edges;
    const auto add = [&](Vector3 from, Vector3 way) {
        edges.push_back(root * Matrix4x4::TRS(from + way * 0.5f, Quaternion::Identity, way + Vector3::One * width));
    };
    for (const float side : {0.0f, 1.0f}) {
        add({0, size.y, side * size.z}, {size.x, 0, 0});
        add({side * size.x, size.y, 0}, {0, 0, size.z});
        add({0, 0, side * size.z}, {0, size.y, 0});
        add({size.x, 0, side * size.z}, {0, size.y, 0});
    }
    return edges;
}

}

SegmentBoundaryRenderer::SegmentBoundaryRenderer(const IBuildArea& buildArea, const IStructureRootProvider& structure,
                                                 SignalBus& signalBus)
    : _buildArea(buildArea),
      _structure(structure),
      _ground(ColorFor(MagnetRenderMode::None)),
      _subscription(signalBus.Subscribe<MagnetRenderModeChangedSignal>(
          [this](const auto& signal) { _ground.SetColor(ColorFor(signal.RenderMode)); })) {
    _edges.EnableInstancing = true;
    _edges.SetColor("_Color", {1, 1, 1, 0.4f});
}

void SegmentBoundaryRenderer::LateTick() {
    // Above the grass, below the grid.
    constexpr float lift = 0.04f, highlightHeight = 500;
    const Vector3 size = ToFloat(_buildArea.Size().Get().ToUnit());
    const Matrix4x4 root = _structure.Get().LocalToWorldMatrix();
    const Vector3 beam(size.x, highlightHeight, size.z);
    _ground.Draw(
        std::array{root * GuideSquares::FaceOf({size.x / 2, lift, size.z / 2}, {size.x, 0, size.z}, Dir3::Up)});
    std::vector<Matrix4x4> walls;
    for (const Dir3 side : {Dir3::Forward, Dir3::Back, Dir3::Left, Dir3::Right}) {
        walls.push_back(root * GuideSquares::InnerFaceOf(beam * 0.5f, beam, side));
    }
    _highlight.Draw(walls);
    Graphics::DrawMeshInstanced(Mesh::Cube(), _edges, EdgesOf(size, root));
}

}
