#pragma once

#include <algorithm>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "Base/Records/KeyAndAmount.h"
#include "Base/Records/RewardItems.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

// A village as people draw it: each letter of the map is one chunk. The last letter of a row lies at the first chunk.
struct VillageDrawing {
    // Each tile set paints as many looks of a straight road, which follow each other from a crossing on.
    static constexpr int StraightLooks = 3;

    std::vector<int> FirstChunk;
    // The tile sets that letters stand for.
    std::map<std::string, int> Roads, Tiles;
    // The buildings that a letter stands for, in turn.
    std::map<std::string, std::vector<std::string>> Buildings;
    // What attractions look like, by their letters, in one village after the other.
    std::map<std::string, std::vector<std::string>> Attractions;
    // The letters of what the player of the first map still has to build, and the special blocks that are missing
    // there.
    std::vector<std::string> Unfinished;
    std::map<std::string, BlockKeyAndAmount> Missing;
    // What that player owns besides what every new player gets.
    RewardItems Belongings;
    std::vector<std::string> Map;
    // Further maps, by which neighbours have built.
    std::vector<std::vector<std::string>> Others;

    static VillageDrawing Read(std::string_view json);
    static void Describe(Record<VillageDrawing>& record);

    // A blank outside of the map.
    std::string At(int x, int z) const;
    bool IsRoad(int x, int z) const { return Roads.contains(At(x, z)); }
    bool IsUnfinished(int x, int z) const { return std::ranges::find(Unfinished, At(x, z)) != Unfinished.end(); }
    // Row by row, from the first chunk on.
    void VisitChunks(const std::function<void(int x, int z, const std::string& letter)>& visit) const;

    // As the game saves them.
    std::string EncodeRoads() const;
    std::string EncodeTiles() const;
};

}
