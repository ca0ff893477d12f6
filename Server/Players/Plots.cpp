/*
 * Tests a building against the game's tables and the player's village, and throws a Refusal where
 * it does not fit; nothing is changed. The three checks are independent of each other. CheckNumber
 * has to run before a new building joins the village, since it counts those that are already
 * there.
 */
#include "Server/Players/Plots.h"

#include <algorithm>
#include <array>

#include "Base/Geometry/Cell.h"
#include "Base/Geometry/FixedRotation.h"
#include "Base/Geometry/RotationCW4.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Buildings/BuildingInfo.h"
#include "Data/Tables/Buildings/BuildingUnlockFlagTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Content/VillageLayoutFile.h"
#include "Server/Players/SiteFlags.h"

namespace Nimb::Server::Plots {

using namespace Protocol;

namespace {

// The rotation is cast as it is, so CheckPlace tests its range before a new building gets here.
CChunkRect RectOf(const ProtoSegment& building) {
    const UChunk2 size(building.chunksize().width(), building.chunksize().length());
    return {CChunk2(building.chunkmin().x(), building.chunkmin().z()),
            RotationCW4Utils::Transpose(size, static_cast<RotationCW4>(building.rotationcw()))};
}

// A chunk that belongs to no site counts as not owned.
bool IsOwned(const ProtoVillageDetail& village, const CChunk2& chunk) {
    const auto site = LayoutGrid::SiteAt(chunk.X.GetValue(), chunk.Z.GetValue());
    return site && SiteFlags::IsCleaned(village, *site);
}

}

void CheckNumber(const Caller& caller, const BuildingKey& building) {
    const auto& segments = caller.Village().segments();
    const int limit = caller.Rules.Get<Data::GeneralSettings>().ConcurrentConstructionAmount;
    // Reaching the limit is already too much, as the new building would be one more: with a limit
    // of 2, two running constructions refuse a third.
    if (std::ranges::count(segments, Constructing, &ProtoSegment::state) >= limit) throw Refusal();

    const Level level(caller.Player.world().simpleuserinfo().homelevel());
    const auto most = caller.Rules.Get<Data::BuildingUnlockFlagTable>().CurrentMax(building, level);
    const auto count = std::ranges::count(segments, building.Text(), &ProtoSegment::buildingkey);
    // Without a value for this building and level there is no limit. With a most of 3, the third
    // is allowed and the fourth refused.
    if (most && count >= *most) throw Refusal();
}

void CheckPlace(const Caller& caller, const ProtoSegment& building) {
    const CChunk2 min(building.chunkmin().x(), building.chunkmin().z());
    const bool isTurned = building.rotationcw() >= 0 && building.rotationcw() < 4;
    if (!isTurned || !CellShape::CellRect.Contains(min)) throw Refusal();

    const CChunkRect rect = RectOf(building);
    // The address tells the building from the others. For one that already stands in the village,
    // pass the village's own segment: a copy would be in its own way.
    const auto isInTheWay = [&](const ProtoSegment& other) {
        return &other != &building && RectOf(other).Overlaps(rect);
    };
    const auto isOwned = [&](const CChunk2& chunk) { return IsOwned(caller.Village(), chunk); };
    if (!std::ranges::all_of(rect, isOwned) || std::ranges::any_of(caller.Village().segments(), isInTheWay)) {
        throw Refusal();
    }
}

void CheckBlocks(const GameRules& rules, const ProtoSegment& building, const StructureModel& blocks) {
    const Data::BuildingInfo& info = rules.Building(building.buildingkey());
    const UMeter2 plot = info.Size().ToMeter();
    // In half metres, as blocks are placed by the middle of their bottom.
    const std::array ends{2 * plot.X.GetValue(), 2 * plot.Z.GetValue(), 2 * info.HeightLimit};
    // Both ends count as inside: on a plot 8 metres wide, positions run from 0 to 16.
    const auto isInside = [&](const BlockNode& block) {
        return std::ranges::equal(block.Placement.Pos.Untype(), ends,
                                  [](int place, int end) { return 0 <= place && place <= end; });
    };
    const auto isBlock = [&](const BlockNode& block) {
        const int direction = static_cast<int>(Unpack(block.Placement.Rot).Axis);
        return rules.Get<Data::BlockDetailTable>().Contains(block.BlockKey) && 0 <= direction &&
               direction <= static_cast<int>(Dir3::Down);
    };
    // Comes before the vertices are added up, since that looks up each key in the table.
    if (!std::ranges::all_of(blocks, isBlock)) throw Refusal();
    // Twice what the editor allows. Whoever comes by has to draw them all, and some cost nothing.
    std::int64_t vertices = 0;
    for (const BlockNode& block : blocks) vertices += rules.Get<Data::BlockDetailTable>()[block.BlockKey].Verts;
    // Exactly twice the maximum still passes: with a maximum of 1000, 2000 is allowed and 2001
    // refused. Sum and limit are reckoned in 64 bits.
    if (vertices > 2LL * info.BlockVertexMax) throw Refusal();
    if (!std::ranges::all_of(blocks, isInside)) throw Refusal("SVR_ERROR_52501_INVALID_BLOCK_POSITION");
}

}
