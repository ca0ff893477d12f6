#pragma once

#include <unordered_set>

#include "Features/CityTour/Finds/CityTourModeInputModel.h"

namespace Nimb::Model {
class SiteGroupUnlockRecord;
}

// Where in the village of a tour things stand and wait. There are never more of them than places.
namespace Nimb::Game {

// Measured from the corner of the village.
struct CityTourCandidates {
    using Points = std::unordered_set<CMeter2>;

    Points Box, Pipo, DroneTaxi;
    // On the landmark and before the space port, where nothing else may stand.
    Points FixedDroneTaxi;

    explicit CityTourCandidates(Points taxiPoints) : FixedDroneTaxi(std::move(taxiPoints)) {}
    void AddBoxCandidates(const Points& points) { AddTo(Box, points); }
    void AddPipoCandidates(const Points& points) { AddTo(Pipo, points); }
    void AddDroneTaxiCandidates(const Points& points) { DroneTaxi.insert(points.begin(), points.end()); }

private:
    void AddTo(Points& all, const Points& points) const;
};

namespace CityTourPlaces {

// Far from each other. The best boxes are among them wherever the village is small.
std::vector<CityTourBoxRewardModel> CreateCityTourBoxRewardModels(const Model::CityTourRecord& tour,
                                                                  const CityTourCandidates::Points& candidates);
// One who talks for each open part of the village, as long as there are any.
CityTourInteractionPipoModel CreateCityTourPipoModel(const Model::CityTourRecord& tour, const VillageLayout& layout,
                                                     const Model::SiteGroupUnlockRecord& unlocked,
                                                     const CityTourCandidates::Points& candidates,
                                                     std::vector<VillageInteractionObjectKey> talkOnlyPipos);

}

}
