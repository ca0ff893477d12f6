#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "Server/Content/VillageDrawing.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

// Makes villages of the drawing. Each seed gives other houses to one of its maps, and leaves some out; seed 0 builds
// the whole first map, except for what its player still has to finish.
class SampleVillage {
public:
    // The rules must outlive it.
    SampleVillage(const std::filesystem::path& drawing, const GameRules& rules);

    // What the player of the first map owns besides what every new player gets.
    const RewardItems& Belongings() const { return _plans.front().Belongings; }
    // Names the attraction that begins at a chunk, as blueprints of the game do. Empty for other buildings.
    std::string AttractionAt(int x, int z, int seed) const;
    // Adds buildings, roads and tiles, and restores the sites below them.
    void Build(Protocol::ProtoVillageDetail& village, int seed) const;
    // Only the place for the home, and a little land around it.
    void Begin(Protocol::ProtoVillageDetail& village) const;

private:
    struct Place {
        std::string BuildingKey;
        int X, Z;
    };

    const VillageDrawing& PlanOf(int seed) const { return _plans[static_cast<std::size_t>(seed) % _plans.size()]; }
    std::vector<Place> ChoosePlaces(int seed) const;
    Protocol::ProtoSegment& AddSite(Protocol::ProtoVillageDetail& village, const Place& place, int seed) const;
    void Finish(Protocol::ProtoSegment& segment, const Place& place, int seed) const;
    StructureModel ShapeOf(const Place& place, int seed) const;

    // One for each map.
    std::vector<VillageDrawing> _plans;
    const GameRules& _rules;
};

}
