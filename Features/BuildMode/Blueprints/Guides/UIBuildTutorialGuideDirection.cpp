/*
 * Keeps an arrow on the edge of one screen area while the first guided block lies outside another,
 * and moves the camera to that block on a tap. Each late update finds the target, projects its
 * place to the interface and shows or hides the arrow. The tap looks the target up again by the
 * same way, so it needs nothing stored from the last update.
 */
#include "Features/BuildMode/Blueprints/Guides/UIBuildTutorialGuideDirection.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Base/Geometry/CameraTranslator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/BuildMode/Blueprints/Guides/HiddenBlockChecker.h"
#include "Features/BuildMode/Blueprints/Guides/SelectedTutorialBlockProvider.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Mixing/BlendTimer.h"

namespace Nimb::Game {

namespace {

// Turns the local corners of the area into the coordinates that the projected target is compared
// with.
Rect OnScreen(const RectTransform& area) {
    const Rect rect = area.GetRect();
    const Vector3 low = area.TransformPoint({rect.Min().x, rect.Min().y, 0});
    const Vector3 high = area.TransformPoint({rect.Max().x, rect.Max().y, 0});
    return Rect::FromCorners({low.x, low.y}, {high.x, high.y});
}

}

std::optional<BlockNode> UIBuildTutorialGuideDirection::FindTarget() const {
    const std::vector<BlockNode> guided = _selectedBlock->GetGuidedBlocks();
    // With guides hidden there is no target, so the arrow goes away and a tap does nothing.
    if (guided.empty() || _flagCollection->HideGuides) return {};
    return guided.front();
}

// Plans hold positions relative to the structure, so they have to pass through its root to become
// world positions.
Vector3 UIBuildTutorialGuideDirection::PlaceOf(const BlockNode& block) const {
    return _structureRootProvider->Get().TransformPoint(block.Placement.Pos.ToUnit());
}

void UIBuildTutorialGuideDirection::OnLateUpdate() {
    const std::optional<BlockNode> target = FindTarget();
    // The empty position is never used for the arrow, as isAway is false without a target.
    const Vector2 place = target ? _cameraTranslator->WorldPositionToUIPosition(PlaceOf(*target)) : Vector2();
    const bool isAway = target && !OnScreen(*_visibleArea).Contains(place);
    _directionArrow->Owner().SetActive(isAway);
    if (isAway) PlaceArrow(place);
}

void UIBuildTutorialGuideDirection::PlaceArrow(Vector2 target) const {
    const Rect area = OnScreen(*_focusedArea);
    const Vector2 middle = area.Center(), way = target - middle;
    // Where the way leaves the area.
    const auto reach = [](float half, float part) { return part == 0 ? INFINITY : half / std::abs(part); };
    // The smallest share of the way that reaches an edge. With half sizes 100 and 50 and a way of
    // (400, 100), the shares are 0.25 and 0.5, so the arrow sits at (100, 25) from the middle. The
    // cap of 1 keeps it from going past a target inside this area.
    const float part = std::min({reach(area.Size().x / 2, way.x), reach(area.Size().y / 2, way.y), 1.0f});
    const Vector2 place = middle + way * part;
    // Only x and y follow the target; the depth of the arrow stays.
    _directionArrow->SetPosition({place.x, place.y, _directionArrow->Position().z});
    // In degrees, with 0 for a target to the right and 90 for one straight above. Only the rotator
    // turns, not the arrow's own transform.
    const float angle = std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>;
    _directionArrowRotator->SetLocalRotation(Quaternion::Euler({0, 0, angle}));
}

void UIBuildTutorialGuideDirection::OnClickArrow() {
    const std::optional<BlockNode> target = FindTarget();
    ICameraArmTweener* camera = CameraHandlerUtils::ToTweener(&_cameraOwnership->CurrentHandler());
    // The current camera handler may offer no tweener, and then the tap is dropped.
    if (!target || !camera) return;
    const Vector3 place = PlaceOf(*target);
    // The new state is built from this one, so whatever isn't changed below stays as it is. Its
    // spin is also the preferred one: the camera turns only if the place is hidden from there.
    const CameraState here = camera->GetCameraState();
    // From a side on which nothing stands before it.
    const CameraState there =
        here.MutateRootPosition(XZ(place))
            .MutateElbowHeight(place.y)
            .MutateCameraDistance(_distanceByArea->Calculate(static_cast<float>(_buildArea->ChunkSize().Area())))
            .MutateRootSpin(_hiddenBlockChecker->GetVisibleRootSpin(*target, here.RootSpin));
    camera->TweenAsync(there, _tweenDuration, CameraBlendingEaseType::EaseOutQuad);
}

void UIBuildTutorialGuideDirection::Describe(ComponentRecord<UIBuildTutorialGuideDirection>& record) {
    using Self = UIBuildTutorialGuideDirection;
    record.Fields<&Self::_directionArrow, &Self::_directionArrowRotator, &Self::_visibleArea, &Self::_focusedArea,
                  &Self::_tweenDuration, &Self::_distanceByArea>();
    record.Injects<&Self::_buildArea, &Self::_selectedBlock, &Self::_structureRootProvider, &Self::_flagCollection,
                   &Self::_hiddenBlockChecker, &Self::_cameraTranslator, &Self::_cameraOwnership>();
    record.Operations<&Self::OnClickArrow>();
}

namespace {
const RegisterComponent<UIBuildTutorialGuideDirection> registeredUIBuildTutorialGuideDirection;
}

}
