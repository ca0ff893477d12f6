/*
 * Picks the points where boxes and Pipos go from the sets of candidates. Boxes are spread out by
 * clustering, with gaps filled by the farthest free point, and then dealt out by tier in shuffled
 * order. Pipos are drawn at random, one at most for each unlocked group of sites. When places run
 * short, fewer things are put up and nothing fails.
 */
#include "Features/CityTour/Ways/CityTourPlaces.h"

#include <algorithm>
#include <limits>

#include "Base/Collections/Shuffle.h"
#include "Base/Geometry/KMeans.h"
#include "Base/Geometry/Site.h"
#include "Data/Structures/VillageFiles.h"
#include "Engine/Core/Random.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Model/Records/Village/SiteRecords.h"

namespace Nimb::Game {

// The fixed points are struck out after the insertion, so it does not matter that the new points
// may contain them. DroneTaxi does not pass through here.
void CityTourCandidates::AddTo(Points& all, const Points& points) const {
    all.insert(points.begin(), points.end());
    for (const CMeter2& taxi : FixedDroneTaxi) all.erase(taxi);
}

namespace {

// Left squared, since it is only compared: a way of (3, 4) gives 25. The sum fits an int as long
// as neither difference exceeds 32767.
int SquareDistance(Vector2Int a, Vector2Int b) {
    const Vector2Int way = a - b;
    return way.x * way.x + way.y * way.y;
}

// With no others the result is the largest int, so every point then counts as equally far.
int SquareDistanceToNearest(Vector2Int point, const std::vector<Vector2Int>& others) {
    int nearest = std::numeric_limits<int>::max();
    for (const Vector2Int other : others) nearest = std::min(nearest, SquareDistance(point, other));
    return nearest;
}

std::vector<Vector2Int> SpreadOut(const CityTourCandidates::Points& candidates, int count) {
    std::vector<Vector2Int> points;
    for (const CMeter2& point : candidates) points.push_back(point.Untype());
    // Sets have no order.
    std::ranges::sort(points);
    // There cannot be more picks than points. The loop at the end relies on this: while picks are
    // missing, some point is still unused.
    count = std::min(count, static_cast<int>(points.size()));
    std::vector<Vector2Int> spread;
    if (count <= 0) return spread;
    for (const Vector2Int point : KMeansJob::ClusterByInitDistance(points, count, 100).GetClosestPoints()) {
        // Clusters that lost all their points give the corner of the village.
        const bool isPlace = std::ranges::find(points, point) != points.end();
        // Keeps only real candidates, each once. Both checks can leave fewer than count, which the
        // loop below makes up for.
        if (isPlace && std::ranges::find(spread, point) == spread.end()) spread.push_back(point);
    }
    // Each round adds the point whose nearest pick is farthest away. For points at 0, 4 and 10 on
    // a line with 0 picked, the squares are 0, 16 and 100, so 10 comes next, and then 4 with 16. A
    // point already picked has distance 0 and loses to any free one.
    while (std::ssize(spread) < count) {
        spread.push_back(
            *std::ranges::max_element(points, {}, [&](Vector2Int p) { return SquareDistanceToNearest(p, spread); }));
    }
    return spread;
}

// The list must not be empty, which the callers check beforehand. The item is copied out first
// because erasing makes the iterator invalid.
template <class T>
T TakeRandom(std::vector<T>& items) {
    const auto taken = items.begin() + Random::Range(0, static_cast<int>(items.size()));
    const T item = *taken;
    items.erase(taken);
    return item;
}

}

std::vector<CityTourBoxRewardModel> CityTourPlaces::CreateCityTourBoxRewardModels(
    const CityTourRecord& tour, const CityTourCandidates::Points& candidates) {
    std::vector<Vector2Int> places = SpreadOut(candidates, tour.TotalRemainRewardCount());
    // Without this the best tiers would go to the first points SpreadOut returns, and their places
    // could be foreseen.
    Base::Shuffle(places);
    std::vector<CityTourBoxRewardModel> boxes;
    // The highest tier is served first, so a shortage falls on the lower ones. With 3 places and 1
    // platinum, 1 gold and 4 silver to give, only one silver box is put up.
    for (const CityTourRewardTier tier :
         {CityTourRewardTier::Platinum, CityTourRewardTier::Gold, CityTourRewardTier::Silver}) {
        for (int i = 0; i < tour.GetReceivableRewardCount(tier) && boxes.size() < places.size(); ++i) {
            // The key is the index of the box, counted from 0 across all tiers, and also the index
            // of its place.
            const int key = static_cast<int>(boxes.size());
            boxes.push_back({CityTourBoxRewardGuid(key), CMeter2(places[boxes.size()]), tier});
        }
    }
    return boxes;
}

CityTourInteractionPipoModel CityTourPlaces::CreateCityTourPipoModel(
    const CityTourRecord& tour, const VillageLayout& layout, const SiteGroupUnlockRecord& unlocked,
    const CityTourCandidates::Points& candidates, std::vector<VillageInteractionObjectKey> talkOnlyPipos) {
    CityTourInteractionPipoModel model{.GettablePerkPipoKey = tour.PickUpPerkPipoKey};
    std::vector<CMeter2> points(candidates.begin(), candidates.end());
    // Drawn before the others and taken out of points, so no talking Pipo can be given the same
    // place.
    if (tour.PickUpPerkPipoKey && !points.empty()) model.PerkPipoPosition = TakeRandom(points);
    for (const SiteGroupLayout& group : layout.SiteGroups()) {
        if (unlocked.IsLocked(group.Index) || talkOnlyPipos.empty()) continue;
        std::vector<CMeter2> within;
        std::ranges::copy_if(points, std::back_inserter(within),
                             [&](const CMeter2& point) { return group.Rect.Contains(point.GetContainingChunk()); });
        if (within.empty()) continue;
        // Positions and TalkPipoKeys grow together, so the same index in both belongs to one Pipo.
        // The key is taken out of the list, and once the list is empty the remaining groups get
        // nobody.
        model.Positions.push_back(TakeRandom(within));
        model.TalkPipoKeys.push_back(TakeRandom(talkOnlyPipos));
    }
    return model;
}

}
