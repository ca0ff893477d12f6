/*
 * Puts together what a walk begins with: the village, its owner, the starting pose and the stops
 * of the drone taxi. One way in takes a given pose and works out the stops, the other takes a play
 * map, starts in its middle and sets no stops. For the stops, fixed points and candidates are
 * first judged together for number and distance, then the candidates are thinned out by
 * clustering. The methods keep no state between calls.
 */
#include "Features/PipoControl/Start/PipoControlModeInputFactory.h"

#include <algorithm>

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Geometry/KMeans.h"
#include "Base/Types/Constants.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Model/Records/Blueprints/SegmentRoughHeightCalculator.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

PipoControlModeInputModel PipoControlModeInputFactory::CreateInputModel(
    std::shared_ptr<VillageRecord> village, UserInfoRecord owner, Vector3 startPosition, Quaternion startRotation,
    std::optional<PipoAppearance> appearance, const Points& fixedPoints, const Points& candidates) const {
    PipoControlModeInputModel inputs =
        CreateInputs(std::move(village), std::move(owner), startPosition, startRotation, std::move(appearance));
    inputs.DroneTaxiPoints = FindTaxiStops(fixedPoints, candidates);
    return inputs;
}

PipoControlModeInputModel PipoControlModeInputFactory::CreateInputs(std::shared_ptr<VillageRecord> village,
                                                                    UserInfoRecord owner, Vector3 startPosition,
                                                                    Quaternion startRotation,
                                                                    std::optional<PipoAppearance> appearance) {
    return {.VillageRecord = std::move(village),
            .UserInfoRecord = std::move(owner),
            .StartPosition = startPosition + Vector3::Up * Const::PipoControlStartPositionYOffset,
            .StartRotation = startRotation,
            .PipoAppearance = std::move(appearance)};
}

namespace {

CMeter2 CenterOf(const PlayMapPacked& playMap) {
    return CChunkRect::MinMax(CChunk2(playMap.MinChunk2), CChunk2(playMap.MaxChunk2)).Center();
}

}

Vector3 PipoControlModeInputFactory::MiddleOf(const PlayMapPacked& playMap, const FCell2& cell) {
    return (cell + CenterOf(playMap)).ToUnit3F();
}

PipoControlModeInputModel PipoControlModeInputFactory::CreateInputModelFromPlayMap(
    std::shared_ptr<VillageRecord> village, UserInfoRecord owner, const PlayMapPacked& playMap) const {
    // Relative to the cell, as the segments are. MiddleOf adds the cell for the position in the
    // scene, while the search below uses the center as it is.
    const CMeter2 center = CenterOf(playMap);
    Vector3 start = MiddleOf(playMap, _coordTranslator.ToFloating(village->CellCoord()));
    const auto below = std::ranges::find_if(village->SegmentRecordSet, [&](const auto& segment) {
        return segment->Rect.Contains(center.GetContainingChunk());
    });
    // With no segment under the center, the height from MiddleOf stays.
    if (below != village->SegmentRecordSet.end()) start.y = _heights.Calculate(**below);
    return {.VillageRecord = std::move(village),
            .UserInfoRecord = std::move(owner),
            .StartPosition = start,
            .StartRotation = Quaternion::Euler(0, 180, 0),
            .PlayMapPacked = playMap};
}

bool PipoControlModeInputFactory::CheckAvailableTaxi(const std::vector<Vector2Int>& points,
                                                     const DroneTaxiSettings& settings) {
    if (static_cast<int>(points.size()) <= settings.RequiredCandidateCount) return false;
    // Squares are compared, which needs no root: for a distance of 5 the way (3, 4) gives 9 + 16 =
    // 25 and is just enough. One such pair will do.
    const int required = settings.RequiredCandidateDistance * settings.RequiredCandidateDistance;
    return std::ranges::any_of(points, [&](Vector2Int from) {
        return std::ranges::any_of(points, [&](Vector2Int to) {
            const Vector2Int way = to - from;
            return way.x * way.x + way.y * way.y >= required;
        });
    });
}

std::vector<CMeter2> PipoControlModeInputFactory::FindTaxiStops(const Points& fixedPoints,
                                                                const Points& candidates) const {
    std::vector<Vector2Int> points;
    for (const CMeter2& point : candidates) points.push_back(point.Untype());
    for (const CMeter2& point : fixedPoints) points.push_back(point.Untype());
    // A village that fails the test gets no stops at all, not even the fixed ones.
    if (!CheckAvailableTaxi(points, _taxis)) return {};
    // The fixed points were needed only for the test. Left in, they would draw clusters to
    // themselves and could appear twice once they are appended below.
    std::erase_if(points, [&](Vector2Int point) { return fixedPoints.contains(CMeter2(point)); });
    std::vector<CMeter2> stops;
    if (!points.empty()) {
        // Rounded up: 21 points at a density of 10 give (21 + 9) / 10 = 3 clusters, and a single
        // point still gives one.
        const int count = (static_cast<int>(points.size()) + _taxis.DensityConstant - 1) / _taxis.DensityConstant;
        // The same stops each time, though sets have no order.
        std::ranges::sort(points);
        const KMeansClusterResult clusters = KMeansJob::ClusterByInitDistance(points, count, 100);
        for (const Vector2Int point : clusters.GetClosestPoints()) {
            // Clusters that lost all their points give the corner of the map.
            if (std::ranges::find(points, point) != points.end()) stops.emplace_back(point);
        }
    }
    // Outside the block above, so the fixed stops remain even when there are no other candidates.
    stops.insert(stops.end(), fixedPoints.begin(), fixedPoints.end());
    return stops;
}

}
