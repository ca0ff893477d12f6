/*
 * Draws the edge of the building area each frame: a tinted ground, a border, walls of light unless
 * the options leave them out, and the upper limit once the camera comes near it. The area and the
 * root are read anew in each LateTick, so changes to them show without any event. Only the tint
 * comes by signal, with the magnet render mode. The skin of the ground is different: it is created
 * once, in the constructor.
 */
#include "Features/BuildMode/Editing/Effects/SegmentBoundaryRenderer.h"

#include <algorithm>

#include "Base/Records/SegmentConstraint.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Graphics.h"
#include "Features/BuildMode/Editing/Session/BuildModeInputModel.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Catalogs/SegmentSkins.h"

namespace Nimb::Game {

namespace {

// Modes that concern neither shell nor decorations share the faint white, which is also the colour
// at the start.
Color ColorFor(MagnetRenderMode mode) {
    if (mode == MagnetRenderMode::Building) return {0.25f, 0.65f, 0.94f, 0.28f};
    if (mode == MagnetRenderMode::Deco) return {1, 0.83f, 0.4f, 0.28f};
    return {1, 1, 1, 0.1f};
}

Matrix4x4 Line(Vector3 from, Vector3 way, float width) {
    return Matrix4x4::TRS(from + way * 0.5f, Quaternion::Identity, way + Vector3::One * width);
}

// A Rect is flat, so its y and its height run along z here; the parameter height is the real one.
void AddFrame(const Rect& ground, float height, float width, const Matrix4x4& root, std::vector<Matrix4x4>& lines) {
    const Vector2 min = ground.Min(), max = ground.Max();
    for (const float z : {min.y, max.y}) lines.push_back(root * Line({min.x, height, z}, {ground.width, 0, 0}, width));
    for (const float x : {min.x, max.x}) lines.push_back(root * Line({x, height, min.y}, {0, 0, ground.height}, width));
}

// The box in which the building has to stay.
std::vector<Matrix4x4> LimitOf(Vector3 size, const Matrix4x4& root) {
    constexpr float width = 0.1f;
    std::vector<Matrix4x4> lines;
    // The frame at the top, followed by four upright edges. There is none at the bottom.
    AddFrame({0, 0, size.x, size.z}, size.y, width, root, lines);
    for (const float x : {0.0f, size.x}) {
        for (const float z : {0.0f, size.z}) lines.push_back(root * Line({x, 0, z}, {0, size.y, 0}, width));
    }
    return lines;
}

}

SegmentBoundaryRenderer::SegmentBoundaryRenderer(const Plot& plot, const IBuildArea& buildArea,
                                                 const IStructureRootProvider& structure, const CameraArm& camera,
                                                 SignalBus& signalBus)
    : _isHighlighted(!IsLeftOut(plot.Options, BuildModeOptions::DisableHighlight)),
      _buildArea(buildArea),
      _structure(structure),
      _camera(camera),
      _ground(ColorFor(MagnetRenderMode::None)),
      _subscription(signalBus.Subscribe<MagnetRenderModeChangedSignal>(
          [this](const auto& signal) { _ground.SetColor(ColorFor(signal.RenderMode)); })) {
    // Both materials are used for instanced drawing only.
    _border.EnableInstancing = _limit.EnableInstancing = true;
    _border.SetColor("_Color", {1, 1, 1, 0.7f});
    if (!IsLeftOut(plot.Options, BuildModeOptions::DisableSegmentSkinCreation)) LayGround(plot);
}

void SegmentBoundaryRenderer::LayGround(const Plot& plot) const {
    // A plot may have no skin, and the value is dereferenced below.
    if (!plot.Opened.SegmentSkin) return;
    SegmentSkinUtils::Instantiate(plot.Skins[*plot.Opened.SegmentSkin], plot.Constraint.Size(), &_structure.Get());
}

void SegmentBoundaryRenderer::LateTick() {
    // Above the grass, below the grid.
    constexpr float lift = 0.04f;
    const Rect ground = _buildArea.Ground();
    // The extent has no height, so the upper face lies exactly at the lift.
    const Vector3 middle(ground.Center().x, lift, ground.Center().y), extent(ground.width, 0, ground.height);
    const Matrix4x4 root = _structure.Get().LocalToWorldMatrix();
    _ground.Draw(std::array{root * GuideSquares::FaceOf(middle, extent, Dir3::Up)});
    if (_isHighlighted) DrawHighlight(middle, extent, root);
    std::vector<Matrix4x4> border;
    AddFrame(ground, lift, 0.18f, root, border);
    Graphics::DrawMeshInstanced(Mesh::Cube(), _border, border);
    DrawLimit(ToFloat(_buildArea.Size().Get().ToUnit()), root);
}

void SegmentBoundaryRenderer::DrawLimit(Vector3 size, const Matrix4x4& root) {
    // Nobody needs it before he builds high.
    constexpr float far = 12, strongest = 0.4f;
    // Fades in over the last 12 metres. With the top at 30 and the elbow at 24, 6 are left and the
    // strength is 0.2. At 18 or lower it is 0 and nothing is drawn; at the top or beyond it stays
    // at 0.4.
    const float left = size.y - _camera.ElbowHeight();
    const float strength = strongest * std::clamp(1 - left / far, 0.0f, 1.0f);
    if (strength == 0) return;
    _limit.SetColor("_Color", {1, 1, 1, strength});
    Graphics::DrawMeshInstanced(Mesh::Cube(), _limit, LimitOf(size, root));
}

void SegmentBoundaryRenderer::DrawHighlight(Vector3 middle, Vector3 extent, const Matrix4x4& root) const {
    constexpr float height = 500;
    const Vector3 beam(extent.x, height, extent.z);
    std::vector<Matrix4x4> walls;
    for (const Dir3 side : {Dir3::Forward, Dir3::Back, Dir3::Left, Dir3::Right}) {
        // The middle goes up by half the height, so the walls start at the ground and do not reach
        // below it.
        walls.push_back(root * GuideSquares::InnerFaceOf(middle + Vector3::Up * height * 0.5f, beam, side));
    }
    _highlight.Draw(walls);
}

}
