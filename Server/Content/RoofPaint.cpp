/*
 * Swaps the colours of roof blocks by a table that the constructor makes for one village. The
 * table leads from each roof block to the one that replaces it, and both Paint methods look up
 * every block just once. Blocks that are not in it, such as walls, keep their key. The rules are
 * held by reference and must outlive the object.
 */
#include "Server/Content/RoofPaint.h"

#include <array>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Entities/Village.pb.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Structures.h"

namespace Nimb::Server {

using namespace Base;

namespace {

// Red has no name of its own. The first stands for warm roofs, the second for cool ones.
constexpr std::array<std::array<const char*, 2>, 12> pairs{{{"Blue", "Orange"},
                                                            {"", "Green"},
                                                            {"Orange", "Slate"},
                                                            {"Green", "Blue"},
                                                            {"Slate", ""},
                                                            {"Orange", "Green"},
                                                            {"Blue", "Slate"},
                                                            {"", "Blue"},
                                                            {"Green", "Orange"},
                                                            {"Slate", "Blue"},
                                                            {"Orange", "Blue"},
                                                            {"Slate", "Green"}}};

}

// Village 0 gets Blue and Orange: RoofSlope and RoofSlopeOrange become RoofSlopeBlue, while the
// blue, green and slate slopes become RoofSlopeOrange. A roof block that the rules lack makes at
// throw.
RoofPaint::RoofPaint(const GameRules& rules, int villageNumber) : _rules(rules) {
    std::unordered_map<std::string, BlockKey> blocks;
    for (const Data::BlockDetailInfo& block : rules.Get<Data::BlockDetailTable>()) blocks[block.CodeName] = block.Key;
    // Numbers from 12 on begin again with the first pair, so village 13 looks like village 1.
    const auto& pair = pairs[static_cast<std::size_t>(villageNumber) % pairs.size()];
    for (const std::string shape : {"RoofSlope", "RoofRidge", "RoofCorner", "RoofPeak"}) {
        for (const char* warm : {"", "Orange"}) _painted[blocks.at(shape + warm)] = blocks.at(shape + pair[0]);
        for (const char* cool : {"Blue", "Green", "Slate"})
            _painted[blocks.at(shape + cool)] = blocks.at(shape + pair[1]);
    }
}

// Must run once only, since new colours are themselves keys of the table: in village 0, a red
// slope turns blue, and a second run would make it orange.
void RoofPaint::Paint(Protocol::ProtoVillageDetail& village) const {
    for (Protocol::ProtoSegment& segment : *village.mutable_segments()) {
        std::vector<BlockNode> blocks;
        for (const BlockNode& block : Structures::Standing(_rules, segment)) {
            const auto painted = _painted.find(block.BlockKey);
            blocks.emplace_back(painted == _painted.end() ? block.BlockKey : painted->second, block.Placement);
        }
        // Segments without standing blocks stay as they are.
        if (!blocks.empty()) Structures::Set(segment, StructureModel(std::move(blocks)));
    }
}

void RoofPaint::Paint(BuildingBlueprint& blueprint) const {
    // Every step is painted, in place, so that a house has its colours from the first step to the
    // last.
    for (BuildingBlueprint::Step& step : blueprint.Steps) {
        for (BlockNode& block : step.BlockNodes) {
            const auto painted = _painted.find(block.BlockKey);
            if (painted != _painted.end()) block.BlockKey = painted->second;
        }
    }
}

}
