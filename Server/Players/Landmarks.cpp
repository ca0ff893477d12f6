/*
 * Picks the building that stands for a village from afar and packs its blocks. Choose finds a
 * segment by the drawing and the seed, while BlocksOf looks up the one that the village's base
 * names as its signature and encodes what stands there, shifted as if it stood on a home's plot.
 */
#include "Server/Players/Landmarks.h"

#include <algorithm>
#include <array>

#include "Base/Records/StructureModel.h"
#include "Data/Tables/Buildings/BuildingInfo.h"
#include "Entities/Village.pb.h"
#include "Protocol/Codecs.h"
#include "Server/Content/GameRules.h"
#include "Server/Content/SampleVillage.h"
#include "Server/Players/Structures.h"

namespace Nimb::Server::Landmarks {

using namespace Protocol;

namespace {

constexpr const char* home = "Home";

// Clients place all of them as they place a home.
StructureModel MoveToMiddle(const GameRules& rules, const std::string& building, const StructureModel& structure) {
    const UMeter2 place = rules.Building(home).Size().ToMeter(), plot = rules.Building(building).Size().ToMeter();
    // In half metres, half of what is left on both sides.
    const int besideX = place.X.GetValue() - plot.X.GetValue(), besideZ = place.Z.GetValue() - plot.Z.GetValue();
    std::vector<BlockNode> blocks(structure.begin(), structure.end());
    for (BlockNode& block : blocks) {
        const auto [x, z, height] = block.Placement.Pos.Untype();
        block.Placement.Pos = BlockCoord3(x + besideX, z + besideZ, height);
    }
    return StructureModel(std::move(blocks));
}

}

std::string BlocksOf(const GameRules& rules, const ProtoVillageDetail& village) {
    const auto& segments = village.segments();
    const auto chosen =
        std::ranges::find(segments, village.base().signaturesegmentguidbytes(), &ProtoSegment::segmentguidbytes);
    if (chosen == segments.end()) return "";
    const StructureModel structure = Structures::Standing(rules, *chosen);
    if (structure.IsEmpty()) return "";
    return StructureCodec::EncodeToLZ4(MoveToMiddle(rules, chosen->buildingkey(), structure));
}

const ProtoSegment& Choose(const ProtoVillageDetail& village, int seed, const SampleVillage& drawing) {
    constexpr std::array landmarks{home, "Carousel", "FountainSquare"};
    // Seed 0 gets the home; otherwise the remainder chooses, so 4 gives the Carousel and 5 the
    // FountainSquare.
    const std::string landmark = seed == 0 ? home : landmarks[static_cast<std::size_t>(seed) % landmarks.size()];
    const auto& segments = village.segments();
    const auto found = std::ranges::find_if(segments, [&](const ProtoSegment& segment) {
        return drawing.AttractionAt(segment.chunkmin().x(), segment.chunkmin().z(), seed) == landmark;
    });
    // If no segment lies where the drawing has that landmark, the home takes its place, so the
    // village must contain a Home segment.
    return found != segments.end() ? *found : *std::ranges::find(segments, home, &ProtoSegment::buildingkey);
}

}
