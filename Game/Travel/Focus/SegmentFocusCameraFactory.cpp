/*
 * Builds a camera handler that frames one building, and the link by which a caller gives it the
 * camera. The overload for a record works out centre and distance and passes them to the other
 * one, which changes a copy of the current camera state and wraps it in a handler. The link comes
 * back unlinked.
 */
#include "Game/Travel/Focus/SegmentFocusCameraFactory.h"

#include <algorithm>

#include "Base/Types/KeySets.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Model/Records/Blueprints/SegmentRoughHeightCalculator.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/Camera/Arm/CameraChange.h"
#include "World/Camera/Handlers/PreserveCameraHandler.h"
#include "World/Camera/Mixing/GlobalCameraGraph.h"
#include "World/Camera/Passes/DistancePasses.h"

namespace Nimb::Game {

SegmentFocusCameraFactory::SegmentFocusCameraFactory(const SegmentFocusDistances& distances,
                                                     const ICoordTranslator& coords, GlobalCameraGraph& cameraGraph,
                                                     CameraOwnership& ownership, SegmentRoughHeightCalculator& heights,
                                                     CameraConfigTable& cameraConfigs)
    : _distances(distances),
      _coords(coords),
      _cameraGraph(cameraGraph),
      _ownership(ownership),
      _heights(heights),
      _cameraConfig(cameraConfigs[CameraConfigKeys::SegmentFocus]) {}

FocusCameraLink SegmentFocusCameraFactory::Create(const SegmentRecord& segment, Vector2 viewportOffset,
                                                  float blendDuration) const {
    return Create(_coords.ToFloating(segment.Center()), CalcFinalDistance(segment), viewportOffset, blendDuration);
}

FocusCameraLink SegmentFocusCameraFactory::Create(const XZ& center, float distance, Vector2 viewportOffset,
                                                  float blendDuration) const {
    // Starts from the camera as it is now, so whatever is neither set here nor touched by the
    // passes carries over.
    CameraState state = _cameraGraph.Get();
    state.RootPosition = center;
    state.ElbowHeight = 0;
    state.CameraDistance = distance;
    // In this order the offset is applied to a state whose distance has already been constrained.
    CameraDistanceConstraintPass::TryApply(state, _cameraConfig);
    ViewportOffsetPass::TryApply(state, viewportOffset);
    std::shared_ptr<PreserveCameraHandler> handler =
        MakeOwned<PreserveCameraHandler>(state, _cameraGraph.Mixer, blendDuration, CameraStateFlag::RootPosition);
    // The ownership link gets a bare pointer, so the shared pointer has to travel with it to keep
    // the handler alive after the return.
    return {{&_ownership, handler.get()}, handler};
}

float SegmentFocusCameraFactory::GetDistanceByArea(const UChunk2& segmentSize) const {
    // A missing curve gives 0. The curve is asked with the number of chunks: 6 for a building of 2
    // by 3.
    return _distances.ByArea ? _distances.ByArea->Calculate(static_cast<float>(segmentSize.Area())) : 0;
}

float SegmentFocusCameraFactory::GetDistanceByHeight(const SegmentRecord& segment) const {
    return _distances.ByHeight ? _distances.ByHeight->Calculate(_heights.Calculate(segment)) : 0;
}

float SegmentFocusCameraFactory::CalcFinalDistance(const SegmentRecord& segment) const {
    // The larger demand wins: 30 by area and 45 by height give 45. Without a height curve that
    // side counts as 0, and the 30 stays.
    return std::max(GetDistanceByArea(segment.Size()), GetDistanceByHeight(segment));
}

}
