/*
 * Turns drawn maps into the segments, roads, tiles and restored sites of a village. A seed picks
 * the map, and ChoosePlaces then decides which building begins at which chunk. Build adds a
 * segment for each place with AddSite, and Finish sets it running and gives attractions their
 * blocks. Begin takes only the home from the same choice and leaves it under construction. Apart
 * from the new segment ids, the same seed gives the same village.
 */
#include "Server/Content/SampleVillage.h"

#include <set>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Buildings/BuildingInfo.h"
#include "Engine/Core/Guid.h"
#include "Entities/Village.pb.h"
#include "Server/Content/GameRules.h"
#include "Server/Content/VillageLayoutFile.h"
#include "Server/Players/SiteFlags.h"
#include "Server/Players/Structures.h"

namespace Nimb::Server {

namespace {

// About one in so many buildings is left out.
constexpr int leftOutOf = 5;

// Goes by the first letter of the key, which must not be empty. Capitals match no case, so "Home"
// is Special.
Protocol::ProtoSegmentUseType UseOf(const std::string& key) {
    switch (key.front()) {
        case 'r': return Protocol::Residence;
        case 's': return Protocol::Shop;
        case 'a': return Protocol::Attraction;
        default: return Protocol::Special;
    }
}

void Restore(Protocol::ProtoVillageDetail& village, VillageSiteIndex site) {
    village.set_unlockedsitegroupflags(village.unlockedsitegroupflags() | LayoutGrid::GroupOf(site).ToMask());
    SiteFlags::SetCleaned(village, site);
}

// Goes by the drawing and not by the chosen places, so the land of a building that was left out is
// restored as well.
void RestoreSites(Protocol::ProtoVillageDetail& village, const VillageDrawing& plan) {
    plan.VisitChunks([&](int x, int z, const std::string& letter) {
        const bool isUsed =
            plan.Roads.contains(letter) || plan.Tiles.contains(letter) || plan.Buildings.contains(letter);
        if (const auto site = LayoutGrid::SiteAt(x, z); site && isUsed) Restore(village, *site);
    });
}

// Where people walk or drive.
bool IsWay(const VillageDrawing& plan, int x, int z) {
    constexpr int paving = 2;
    const auto tile = plan.Tiles.find(plan.At(x, z));
    return plan.IsRoad(x, z) || (tile != plan.Tiles.end() && tile->second == paving);
}

// Clockwise from +Z, where buildings have their front. Sides that the camera sees come first, and from further away.
int TurnToWay(const VillageDrawing& plan, int x, int z, Vector2Int size) {
    const int middleX = x + size.x / 2, middleZ = z + size.y / 2;
    for (int distance = 1; distance <= 3; ++distance) {
        // For a size of 2 by 2 at (4, 6) the middle is (5, 7), and the first chunks tried are (5,
        // 8) in front and (6, 7) beside it. A way three chunks in front wins over one right
        // behind.
        if (IsWay(plan, middleX, z + size.y - 1 + distance)) return 0;
        if (IsWay(plan, x + size.x - 1 + distance, middleZ)) return 1;
    }
    for (int distance = 1; distance <= 2; ++distance) {
        if (IsWay(plan, middleX, z - distance)) return 2;
        if (IsWay(plan, x - distance, middleZ)) return 3;
    }
    return 0;
}

}

SampleVillage::SampleVillage(const std::filesystem::path& drawing, const GameRules& rules) : _rules(rules) {
    _plans.push_back(VillageDrawing::Read(ReadFile(drawing)));
    // Loops over a copy, because push_back may move the plans and with them the list of maps. Each
    // further plan shares all but the map with the first.
    for (const std::vector<std::string>& map : std::vector(_plans.front().Others)) {
        _plans.push_back(_plans.front());
        _plans.back().Map = map;
    }
}

std::string SampleVillage::AttractionAt(int x, int z, int seed) const {
    const VillageDrawing& plan = PlanOf(seed);
    const auto shapes = plan.Attractions.find(plan.At(x, z));
    if (shapes == plan.Attractions.end()) return "";
    // The list of a letter must not be empty, or this divides by zero.
    return shapes->second.at(static_cast<std::size_t>(seed) % shapes->second.size());
}

void SampleVillage::Build(Protocol::ProtoVillageDetail& village, int seed) const {
    const VillageDrawing& plan = PlanOf(seed);
    for (const Place& place : ChoosePlaces(seed)) {
        Protocol::ProtoSegment& segment = AddSite(village, place, seed);
        // Unfinished buildings exist only in the village of seed 0.
        const bool isFinished = seed != 0 || !plan.IsUnfinished(place.X, place.Z);
        if (isFinished) Finish(segment, place, seed);
    }
    RestoreSites(village, plan);
    village.set_roadbytes(plan.EncodeRoads());
    village.set_sitetilebytes(plan.EncodeTiles());
}

void SampleVillage::Begin(Protocol::ProtoVillageDetail& village) const {
    for (const Place& place : ChoosePlaces(0)) {
        if (place.BuildingKey == "Home") AddSite(village, place, 0);
    }
    for (const VillageSiteIndex site : MakeVillageLayout().OwnedSites) Restore(village, site);
}

std::vector<SampleVillage::Place> SampleVillage::ChoosePlaces(int seed) const {
    const VillageDrawing& plan = PlanOf(seed);
    std::vector<Place> places;
    std::set<std::pair<int, int>> taken;
    // Of each letter.
    std::map<std::string, int> counts;
    plan.VisitChunks([&](int x, int z, const std::string& letter) {
        const auto kinds = plan.Buildings.find(letter);
        if (kinds == plan.Buildings.end() || taken.contains({x, z})) return;
        const auto& keys = kinds->second;
        // Counts only chunks where a building begins, separately for each letter. With three keys
        // and seed 2, the buildings of a letter take keys 2, 0, 1 and so on.
        const int count = seed + counts[letter]++;
        const std::string& key = keys[static_cast<std::size_t>(count) % keys.size()];
        const Vector2Int size = _rules.Building(key).Size().Untype();
        // Chunks come by rising z and x, so the first one seen is the building's lowest corner.
        // Its whole area is taken, even if it is left out below; otherwise the next chunk would
        // begin another building there.
        for (int i = 0; i < size.x * size.y; ++i) taken.insert({x + i % size.x, z + i / size.x});
        // With seed 1, count 1 gives 8 % 5 = 3 and stays, while count 2 gives 15 % 5 = 0 and goes.
        // Then every fifth follows. Letters with a single key are never left out.
        const bool isLeftOut = seed != 0 && keys.size() > 1 && (count * 7 + seed) % leftOutOf == 0;
        if (!isLeftOut) places.push_back({key, x, z});
    });
    return places;
}

Protocol::ProtoSegment& SampleVillage::AddSite(Protocol::ProtoVillageDetail& village, const Place& place,
                                               int seed) const {
    const Vector2Int size = _rules.Building(place.BuildingKey).Size().Untype();
    Protocol::ProtoSegment& segment = *village.add_segments();
    segment.set_buildingkey(place.BuildingKey);
    segment.mutable_chunkmin()->set_x(place.X);
    segment.mutable_chunkmin()->set_z(place.Z);
    segment.mutable_chunksize()->set_width(size.x);
    segment.mutable_chunksize()->set_length(size.y);
    segment.set_rotationcw(TurnToWay(PlanOf(seed), place.X, place.Z, size));
    segment.set_state(Protocol::Constructing);
    segment.set_usetype(UseOf(place.BuildingKey));
    // New on each call, so villages of the same seed do not share segment ids.
    const Guid guid = Guid::New();
    segment.set_segmentguidbytes(std::string(guid.Bytes().begin(), guid.Bytes().end()));
    return segment;
}

void SampleVillage::Finish(Protocol::ProtoSegment& segment, const Place& place, int seed) const {
    segment.set_state(Protocol::Running);
    segment.set_level(1);
    // Other buildings get no blocks of their own here.
    if (!AttractionAt(place.X, place.Z, seed).empty()) Structures::Set(segment, ShapeOf(place, seed));
}

StructureModel SampleVillage::ShapeOf(const Place& place, int seed) const {
    const VillageDrawing& plan = PlanOf(seed);
    StructureModel shape = _rules.Structure(AttractionAt(place.X, place.Z, seed));
    const auto missing = plan.Missing.find(plan.At(place.X, place.Z));
    // Every other village lacks nothing.
    if (seed % 2 != 0 || missing == plan.Missing.end()) return shape;
    std::vector<BlockNode> blocks(shape.begin(), shape.end());
    int left = missing->second.Amount;
    for (BlockNode& block : blocks) {
        // The count falls only at blocks with the missing key, as the first test skips the others.
        // With an Amount of 2, the first two such blocks are replaced by their alternative, in the
        // same placement, and the rest stay.
        if (block.BlockKey != missing->second.Key || left-- <= 0) continue;
        block = {_rules.Get<Data::BlockDetailTable>()[block.BlockKey].AltBlockKey, block.Placement};
    }
    return StructureModel(std::move(blocks));
}

}
