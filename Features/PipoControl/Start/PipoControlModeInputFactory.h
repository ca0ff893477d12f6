#pragma once

#include <unordered_set>

#include "Engine/Core/Object.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Features/PipoControl/Mode/PipoControlOption.h"

namespace Nimb::Game {

// Prepares what a walk needs to know.
class PipoControlModeInputFactory : public Object {
public:
    using Points = std::unordered_set<CMeter2>;

    PipoControlModeInputFactory(const IVillageBuffValueCalculator& buffs, const DroneTaxiSettings& taxis,
                                const ICoordTranslator& coordTranslator, const SegmentRoughHeightCalculator& heights)
        : _buffs(buffs), _taxis(taxis), _coordTranslator(coordTranslator), _heights(heights) {}

    // He drops onto the place. The taxi stops at all fixed points, and at some of the candidates that lie well spread.
    PipoControlModeInputModel CreateInputModel(std::shared_ptr<VillageRecord> village, UserInfoRecord owner,
                                               Vector3 startPosition, Quaternion startRotation,
                                               std::optional<PipoAppearance> appearance, const Points& fixedPoints,
                                               const Points& candidates) const;
    // Without a taxi.
    static PipoControlModeInputModel CreateInputs(std::shared_ptr<VillageRecord> village, UserInfoRecord owner,
                                                  Vector3 startPosition, Quaternion startRotation,
                                                  std::optional<PipoAppearance> appearance);
    // In the middle of the map, on whatever stands there.
    PipoControlModeInputModel CreateInputModelFromPlayMap(std::shared_ptr<VillageRecord> village, UserInfoRecord owner,
                                                          const PlayMapPacked& playMap) const;

    // The same place on the ground, whatever stands there.
    static Vector3 MiddleOf(const PlayMapPacked& playMap, const FCell2& cell);

    PipoControlOption CreateOption() const { return PipoControlOption::CreateFromVillageBuff(_buffs); }
    // Whether the village is large enough for one.
    static bool CheckAvailableTaxi(const std::vector<Vector2Int>& points, const DroneTaxiSettings& settings);

private:
    std::vector<CMeter2> FindTaxiStops(const Points& fixedPoints, const Points& candidates) const;

    const IVillageBuffValueCalculator& _buffs;
    const DroneTaxiSettings& _taxis;
    const ICoordTranslator& _coordTranslator;
    const SegmentRoughHeightCalculator& _heights;
};

}
