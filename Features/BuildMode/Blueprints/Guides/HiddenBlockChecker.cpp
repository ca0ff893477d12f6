/*
 * Decides whether a block's place is hidden by sending rays from points near it towards the camera
 * and testing them against the bounds of buildings and decorations. CalculateTargetPoints must run
 * before CheckPointHiddenFromCamera, as it fills the points and refreshes the occupancy that the
 * test reads. The points are kept for the last block, so repeated questions about one block are
 * cheap.
 */
#include "Features/BuildMode/Blueprints/Guides/HiddenBlockChecker.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "Base/Numbers/Vectors.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Engine/Objects/Transform.h"
#include "Features/BuildMode/Editing/Effects/MagnetGuides.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Features/BuildMode/Structures/MagnetOccupancySystem.h"
#include "Features/BuildMode/Structures/SpaceOccupancySystem.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

namespace {

constexpr float lift = 0.1f;

// The way from a point towards a camera with this tilt and spin. Only the direction counts, so a
// box beyond the camera covers the point, too.
Vector3 ToCamera(float tilt, float spin) { return Quaternion::Euler({tilt, spin, 0}) * Vector3::Back; }

// A point slightly off the block's position along its own axis, so that the ray doesn't start
// right on it.
Vector3 Above(const BlockPlacement& placement) {
    return placement.Pos.ToUnit() + ToFloat(ToUnit(FixedRotation(placement.Rot).Axis)) * lift;
}

// Also from within.
bool Meets(const Ray& ray, const BlockCube& box) {
    const Vector3 min = ToFloat(box.Min.ToUnit()), max = min + ToFloat(box.Size.ToUnit());
    float entry = -INFINITY, exit = INFINITY;
    const std::array<std::array<float, 4>, 3> axes{{{ray.Origin.x, ray.Direction.x, min.x, max.x},
                                                    {ray.Origin.y, ray.Direction.y, min.y, max.y},
                                                    {ray.Origin.z, ray.Direction.z, min.z, max.z}}};
    // Each axis limits the stretch of the ray that is inside the box. From x = 0 with direction 1,
    // a box from 2 to 3 gives 2 to 3; the box is met if the stretches of all axes overlap.
    for (const auto& [origin, direction, low, high] : axes) {
        // The list form of minmax returns values; the form with two arguments would leave
        // references to temporaries. A direction of 0 gives infinities: no limit between the two
        // faces, and an empty stretch outside them.
        const auto [first, last] = std::minmax({(low - origin) / direction, (high - origin) / direction});
        entry = std::max(entry, first);
        exit = std::min(exit, last);
    }
    // A box wholly behind the origin has a negative exit. A negative entry is fine, as the ray
    // then starts inside.
    return exit >= 0 && entry < exit;
}

}

HiddenBlockChecker::HiddenBlockChecker(const Services& services, CameraConfigTable& cameras) : _services(services) {
    const CameraConfig& config = cameras[CameraConfigKeys::TutorialMode];
    _standardRootSpin = config.PreferredCameraState.RootSpin.value_or(210);
    _standardMinTilt = config.CameraDistanceLimitConfig ? config.CameraDistanceLimitConfig->MinTilt : 30;
}

bool HiddenBlockChecker::IsCovered(const Ray& ray) const {
    const auto covers = [&](const BlockCube& box) { return Meets(ray, box); };
    return std::ranges::any_of(_services.Space.BuildingBounds(), covers) ||
           std::ranges::any_of(_services.Space.DecoBounds(), covers);
}

bool HiddenBlockChecker::CheckPointHiddenFromCamera(float rootSpin) const {
    const Vector3 direction =
        _services.Root.Get().InverseTransformDirection(ToCamera(_services.Camera.ElbowTilt(), rootSpin));
    // One uncovered point is enough for the place to count as visible.
    return std::ranges::all_of(_targetPoints, [&](Vector3 point) { return IsCovered({point, direction}); });
}

// Points for the same block are reused unless it had no support last time.
void HiddenBlockChecker::CalculateTargetPoints(const BlockNode& block) {
    // What will hold it may have been placed meanwhile.
    if (_lastBlockNode == block && !_hangsInTheAir) return;
    _lastBlockNode = block;
    // Blocks that the game has placed since count, too.
    _services.Magnets.Recalculate(SelectedGroup::Excluded);
    _services.Space.Recalculate();
    _targetPoints.clear();
    _hangsInTheAir = false;
    const BlockTemplateInfo& shape = _services.Blocks[block.BlockKey].Template;
    // Anything but a building part gets a single point and no search for supports.
    if (!shape.IsBuildingPart) return _targetPoints.push_back(Above(block.Placement));
    for (const MagnetGuide& face :
         MagnetGuides::OfSupports(_services.Entities, _services.Magnets, block.Placement, shape)) {
        _targetPoints.push_back(face.Position + face.Rotation * Vector3::Up * lift);
    }
    _hangsInTheAir = _targetPoints.empty();
    // The list must not stay empty, since all_of would then call the place hidden from everywhere.
    if (_hangsInTheAir) _targetPoints.push_back(Above(block.Placement));
}

bool HiddenBlockChecker::CheckHiddenFromCamera(const BlockNode& block) {
    CalculateTargetPoints(block);
    return CheckPointHiddenFromCamera(_services.Camera.RootSpin());
}

bool HiddenBlockChecker::CheckHiddenCompletely(const BlockNode& block) const {
    const Vector3 point = Above(block.Placement);
    return std::ranges::all_of(std::array{0, 90, 180, 270}, [&](int turn) {
        return IsCovered({point, ToCamera(_standardMinTilt, _standardRootSpin + static_cast<float>(turn))});
    });
}

// Tries only other spins; the tilt stays that of the camera. With a standard spin of 210 the order
// is the preferred one, 210, 300, 390 and 480, and the first that shows a point wins.
float HiddenBlockChecker::GetVisibleRootSpin(const BlockNode& block, float preferredRootSpin) {
    CalculateTargetPoints(block);
    for (const float spin : {preferredRootSpin, _standardRootSpin, _standardRootSpin + 90, _standardRootSpin + 180,
                             _standardRootSpin + 270}) {
        if (!CheckPointHiddenFromCamera(spin)) return spin;
    }
    return preferredRootSpin;
}

}
