#include "Server/Content/SampleVillage.h"

#include <set>

#include "Base/Geometry/TileMap.h"
#include "Data/Tables/Buildings/BuildingInfo.h"
#include "Engine/Core/Guid.h"
#include "Engine/Records/Json.h"
#include "Entities/Village.pb.h"
#include "Protocol/Codecs.h"
#include "Server/Content/GameRules.h"
#include "Server/Content/VillageLayoutFile.h"
#include "Server/Players/SiteFlags.h"

namespace Nimb::Server {

namespace {

constexpr int leftOutOf = 5;

Protocol::ProtoSegmentUseType UseOf(const std::string& key) {
    switch (key.front()) {
        case 'r': return Protocol::Residence;
        case 's': return Protocol::Shop;
        case 'a': return Protocol::Attraction;
        default: return Protocol::Special;
    }
}

}

VillageDrawing VillageDrawing::Read(std::string_view json) {
    auto drawing = Json::Read<VillageDrawing>(json);
    if (drawing.FirstChunk.size() != 2 || drawing.Map.empty()) throw FormatException("The village has no map.");
    return drawing;
}

void VillageDrawing::Describe(Record<VillageDrawing>& record) {
    record.Field<&VillageDrawing::FirstChunk>();
    record.Field<&VillageDrawing::Roads>();
    record.Field<&VillageDrawing::Tiles>();
    record.Field<&VillageDrawing::Buildings>();
    record.Field<&VillageDrawing::Attractions>();
    record.Field<&VillageDrawing::Map>();
}

std::string VillageDrawing::At(int x, int z) const {
    const int row = z - FirstChunk[1], column = Width() - 1 - (x - FirstChunk[0]);
    const bool isInside = row >= 0 && row < Length() && column >= 0 && column < Width();
    return isInside ? std::string(1, Map[static_cast<std::size_t>(row)].at(static_cast<std::size_t>(column))) : " ";
}

SampleVillage::SampleVillage(const std::filesystem::path& drawing, const GameRules& rules)
    : SampleVillage(
          VillageDrawing::Read(ReadFile(drawing)),
          [&](const std::string& key) { return rules.Building(key).Size().Untype(); },
          [&](const std::string& name) { return rules.Structure(name); }) {}

std::string SampleVillage::AttractionAt(int x, int z, int seed) const {
    const auto shapes = _drawing.Attractions.find(_drawing.At(x, z));
    if (shapes == _drawing.Attractions.end()) return "";
    return shapes->second.at(static_cast<std::size_t>(seed) % shapes->second.size());
}

void SampleVillage::Build(Protocol::ProtoVillageDetail& village, int seed) const {
    AddBuildings(village, seed);
    RestoreSites(village);
    village.set_roadbytes(EncodeRoads());
    village.set_sitetilebytes(EncodeTiles());
}

std::string SampleVillage::EncodeRoads() const {
    std::vector<RoadTileModel> tiles;
    for (int z = _drawing.FirstChunk[1]; z < _drawing.FirstChunk[1] + _drawing.Length(); ++z) {
        for (int x = _drawing.FirstChunk[0]; x < _drawing.FirstChunk[0] + _drawing.Width(); ++x) {
            const auto road = _drawing.Roads.find(_drawing.At(x, z));
            if (road == _drawing.Roads.end()) continue;
            const int sides = IsRoad(x, z + 1) * 8 | IsRoad(x + 1, z) * 4 | IsRoad(x, z - 1) * 2 | IsRoad(x - 1, z);
            // What is drawn as water and way at once.
            const bool isBridge = _drawing.Tiles.contains(_drawing.At(x, z));
            tiles.emplace_back(CChunk2(x, z), ConnectionDigitArray(sides), static_cast<std::uint8_t>(road->second),
                               std::uint8_t{0}, isBridge);
        }
    }
    return Protocol::RoadTileMapCodec::EncodeToLZ4(RoadTileMap(tiles));
}

// A tile is drawn at the corners of its chunks, each of which knows the four chunks around it.
std::string SampleVillage::EncodeTiles() const {
    std::vector<SiteTileModel> tiles;
    for (int z = _drawing.FirstChunk[1]; z <= _drawing.FirstChunk[1] + _drawing.Length(); ++z) {
        for (int x = _drawing.FirstChunk[0]; x <= _drawing.FirstChunk[0] + _drawing.Width(); ++x) {
            std::map<int, int> corners;
            const auto add = [&](int chunkX, int chunkZ, int corner) {
                const auto tile = _drawing.Tiles.find(_drawing.At(chunkX, chunkZ));
                if (tile != _drawing.Tiles.end()) corners[tile->second] |= corner;
            };
            add(x - 1, z, 8);
            add(x, z, 4);
            add(x, z - 1, 2);
            add(x - 1, z - 1, 1);
            for (const auto& [set, flags] : corners) {
                tiles.emplace_back(CChunk2(x, z), flags, static_cast<std::uint8_t>(set), std::uint8_t{0});
            }
        }
    }
    return Protocol::RoadTileMapCodec::EncodeToLZ4(SiteTileMap(tiles));
}

void SampleVillage::AddBuildings(Protocol::ProtoVillageDetail& village, int seed) const {
    std::set<std::pair<int, int>> taken;
    // Of each letter.
    std::map<std::string, int> counts;
    for (int z = _drawing.FirstChunk[1]; z < _drawing.FirstChunk[1] + _drawing.Length(); ++z) {
        for (int x = _drawing.FirstChunk[0]; x < _drawing.FirstChunk[0] + _drawing.Width(); ++x) {
            const auto kinds = _drawing.Buildings.find(_drawing.At(x, z));
            if (kinds == _drawing.Buildings.end() || taken.contains({x, z})) continue;
            const auto& keys = kinds->second;
            const int count = seed + counts[kinds->first]++;
            const std::string& key = keys[static_cast<std::size_t>(count) % keys.size()];
            const Vector2Int size = _findSize(key);
            for (int i = 0; i < size.x * size.y; ++i) taken.insert({x + i % size.x, z + i / size.x});
            const bool isLeftOut = seed != 0 && keys.size() > 1 && (count * 7 + seed) % leftOutOf == 0;
            if (!isLeftOut) AddBuilding(village, key, x, z, seed);
        }
    }
}

void SampleVillage::AddBuilding(Protocol::ProtoVillageDetail& village, const std::string& key, int x, int z,
                                int seed) const {
    const Vector2Int size = _findSize(key);
    Protocol::ProtoSegment& segment = *village.add_segments();
    segment.set_buildingkey(key);
    segment.mutable_chunkmin()->set_x(x);
    segment.mutable_chunkmin()->set_z(z);
    segment.mutable_chunksize()->set_width(size.x);
    segment.mutable_chunksize()->set_length(size.y);
    segment.set_rotationcw(TurnToWay(x, z, size));
    segment.set_state(Protocol::Running);
    segment.set_level(1);
    segment.set_usetype(UseOf(key));
    const Guid guid = Guid::New();
    segment.set_segmentguidbytes(std::string(guid.Bytes().begin(), guid.Bytes().end()));
    const std::string attraction = AttractionAt(x, z, seed);
    if (attraction.empty()) return;
    segment.set_blockmodified(true);
    segment.set_blockbytes(Protocol::StructureCodec::EncodeToLZ4(_findShape(attraction)));
}

void SampleVillage::RestoreSites(Protocol::ProtoVillageDetail& village) const {
    for (int z = _drawing.FirstChunk[1]; z < _drawing.FirstChunk[1] + _drawing.Length(); ++z) {
        for (int x = _drawing.FirstChunk[0]; x < _drawing.FirstChunk[0] + _drawing.Width(); ++x) {
            const std::string letter = _drawing.At(x, z);
            const bool isUsed = _drawing.Roads.contains(letter) || _drawing.Tiles.contains(letter) ||
                                _drawing.Buildings.contains(letter);
            const auto site = LayoutGrid::SiteAt(x, z);
            if (!site) continue;
            village.set_unlockedsitegroupflags(village.unlockedsitegroupflags() | LayoutGrid::GroupOf(*site).ToMask());
            if (isUsed) SiteFlags::SetCleaned(village, *site);
        }
    }
}

bool SampleVillage::IsWay(int x, int z) const {
    constexpr int paving = 2;
    const auto tile = _drawing.Tiles.find(_drawing.At(x, z));
    return IsRoad(x, z) || (tile != _drawing.Tiles.end() && tile->second == paving);
}

// Clockwise from +Z, where buildings have their front. Sides that the camera sees come first, and from further away.
int SampleVillage::TurnToWay(int x, int z, Vector2Int size) const {
    const int middleX = x + size.x / 2, middleZ = z + size.y / 2;
    for (int distance = 1; distance <= 3; ++distance) {
        if (IsWay(middleX, z + size.y - 1 + distance)) return 0;
        if (IsWay(x + size.x - 1 + distance, middleZ)) return 1;
    }
    for (int distance = 1; distance <= 2; ++distance) {
        if (IsWay(middleX, z - distance)) return 2;
        if (IsWay(x - distance, middleZ)) return 3;
    }
    return 0;
}

}
