#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "Base/Records/StructureModel.h"
#include "Engine/Core/Vector.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

// A village as people draw it: each letter of the map is one chunk. The last letter of a row lies at the first chunk.
struct VillageDrawing {
    std::vector<int> FirstChunk;
    // The tile sets that letters stand for.
    std::map<std::string, int> Roads, Tiles;
    // The buildings that a letter stands for, in turn.
    std::map<std::string, std::vector<std::string>> Buildings;
    // What attractions look like, by their letters, in one village after the other.
    std::map<std::string, std::vector<std::string>> Attractions;
    std::vector<std::string> Map;

    static VillageDrawing Read(std::string_view json);
    static void Describe(Record<VillageDrawing>& record);

    // A blank outside of the map.
    std::string At(int x, int z) const;
    int Width() const { return static_cast<int>(Map.front().size()); }
    int Length() const { return static_cast<int>(Map.size()); }
};

// How many chunks a building takes, and the blocks of a shape.
using FindBuildingSize = std::function<Vector2Int(const std::string& buildingKey)>;
using FindShape = std::function<StructureModel(const std::string& name)>;

// Makes villages of the drawing. Each seed gives other houses to the same streets, and leaves some out; seed 0 builds
// them all.
class SampleVillage {
public:
    SampleVillage(VillageDrawing drawing, FindBuildingSize findSize, FindShape findShape)
        : _drawing(std::move(drawing)), _findSize(std::move(findSize)), _findShape(std::move(findShape)) {}
    // The rules must outlive it.
    SampleVillage(const std::filesystem::path& drawing, const GameRules& rules);

    // Names the attraction that begins at a chunk, as blueprints of the game do. Empty for other buildings.
    std::string AttractionAt(int x, int z, int seed) const;
    // Adds buildings, roads and tiles, and restores the sites below them.
    void Build(Protocol::ProtoVillageDetail& village, int seed) const;

private:
    bool IsRoad(int x, int z) const { return _drawing.Roads.contains(_drawing.At(x, z)); }
    std::string EncodeRoads() const;
    std::string EncodeTiles() const;
    void AddBuildings(Protocol::ProtoVillageDetail& village, int seed) const;
    void AddBuilding(Protocol::ProtoVillageDetail& village, const std::string& key, int x, int z, int seed) const;
    void RestoreSites(Protocol::ProtoVillageDetail& village) const;
    // Where people walk or drive.
    bool IsWay(int x, int z) const;
    int TurnToWay(int x, int z, Vector2Int size) const;

    VillageDrawing _drawing;
    FindBuildingSize _findSize;
    FindShape _findShape;
};

}
