/*
 * Moves the camera towards the target height by one step per pass and drops the tween at its end.
 * The result goes through SlideToHeight, so the looked-at point stays in the line of sight as far
 * as the plot allows.
 */
#include "Features/BuildMode/Editing/Camera/CameraHeightTweener.h"

#include <algorithm>

#include "Features/BuildMode/Editing/Camera/CameraAreaPasses.h"

namespace Nimb::Game {

CameraHeightTweener::CameraHeightTweener(Framework::IGameModeCameraPostprocess& postprocess,
                                         const IStructureRootProvider& structureRoot, const IBuildArea& buildArea)
    : _postprocess(postprocess), _structureRoot(structureRoot), _buildArea(buildArea) {
    _postprocess.InsertAdditionalPass(_additionalPass);
}

void CameraHeightTweener::Dispose() { _postprocess.RemoveAdditionalPass(_additionalPass); }

// In even steps to the end, whatever else moves the camera meanwhile.
CameraState CameraHeightTweener::Glide(const CameraState& state, float deltaTime) {
    // Behind the edge, so that the camera is not held back there.
    constexpr Vector3 edge{0.1f, 0.1f, 0.1f};
    if (!_currentTween) return state;
    const float left = std::max(_currentTween->Left - deltaTime, 0.0f);
    const float rest = _currentTween->Left > 0 ? left / _currentTween->Left : 0;
    // Only the share of the remaining time counts, so no start height is needed. From 0 to 6 in
    // 0.3 seconds, with frames of 0.1, the shares 2/3, 1/2 and 0 give 2, 4 and 6. A duration of 0
    // jumps at once.
    const float height = Lerp(_currentTween->FinalValue, state.ElbowHeight, rest);
    _currentTween->Left = left;
    if (left == 0) _currentTween.reset();
    const Bounds area = CameraAreaPasses::BoundsOf(_buildArea, _structureRoot);
    return CameraAreaPasses::SlideToHeight(state, height, {area.Center, area.Extents - edge});
}

}
