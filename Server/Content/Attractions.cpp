/*
 * Builds attractions by putting named blocks on a BlockStack, one function for each, and lists
 * them with their sizes in AttractionShapes. Two scales are in use: Put counts whole blocks as x,
 * floor, z, while PutAt takes half metres as x, z, height. A block is 8 half metres wide and high,
 * and Put's block n has its middle at 8n, so block 4 lies at 32. Larger z is towards the front.
 */
#include <array>
#include <span>

#include "Server/Content/NamedShapes.h"

namespace Nimb::Server {

using namespace Base;

namespace {

// A tower that rises out of a low house, and turns into the wind with its red cap.
void AddWindmill(BlockStack& blocks) {
    // Floor 0 belongs to the house. The tower fills floors 1 to 4 above it, on blocks 2 and 3 in
    // both directions, and its roof begins at floor 5.
    constexpr int top = 5;
    const HousePlan house{1, 1, 4, 4, 1}, tower{2, 2, 2, 2, top};
    AddWalls(blocks, house, {"Brick", "Red"});
    AddHipRing(blocks, house, {"Brick", "Red"});
    for (int floor = 1; floor < top; ++floor) {
        for (const int z : {2, 3}) {
            blocks.Put(floor == 3 ? "Window" : "CubeCream", 3, floor, z, Side::Right);
            blocks.Put("CubeCream", 2, floor, z, Side::Left);
        }
    }
    AddHipRoof(blocks, tower, {});
    // In half metres: x 20 is midway between blocks 2 and 3 (16 and 24), z 28 is the front face of
    // block 3 (24 + 4), and 36 is half way up floor 4, which spans 32 to 40.
    blocks.Hang("Sails", BlockCoord3(20, 28, 36));
    // x % 4 is 1 for 1 and 5, which get the flower beds, while 2 and 4 get a fence. Block 3 stays
    // free as the way in.
    for (const int x : {1, 2, 4, 5}) blocks.Put(x % 4 == 1 ? "FlowerBed" : "Fence", x, 0, 5);
    blocks.Put("Crate", 5, 0, 4);
    blocks.Put("Barrel", 5, 0, 3);
    blocks.Put("TreeRound", 5, 0, 1);
}

// Rows of what grows on a field, behind a fence.
void AddFarm(BlockStack& blocks) {
    for (int x = 1; x < 6; ++x) {
        for (const int z : {1, 2}) blocks.Put("Wheat", x, 0, z);
        blocks.Put(x % 2 == 0 ? "FlowerBed" : "Cabbages", x, 0, 3);
        // The gap at 3 is the entrance. The things at z 4 leave the same column free, so one can
        // walk through to the field.
        if (x != 3) blocks.Put("Fence", x, 0, 5);
    }
    blocks.Put("Barrel", 1, 0, 4);
    blocks.Put("Crate", 2, 0, 4);
    blocks.Put("Signpost", 4, 0, 4);
    blocks.Put("TreeRound", 5, 0, 4);
}

// A basin of three blocks in each direction around what springs up in its middle, which is in half metres.
void AddBasin(BlockStack& blocks, int middle) {
    // The outer water blocks have their middles 8 away and reach 4 further, so the water ends at
    // 12, and 13 puts the beams just outside. With a middle of 36 they lie at 23 and 49.
    const int rim = middle + 13, back = middle - 13;
    for (const int along : {middle - 8, middle, middle + 8}) {
        for (const int z : {middle - 8, middle, middle + 8}) blocks.PutAt("Water", BlockCoord3(along, z, 0));
        blocks.PutAt("BeamWhite", BlockCoord3(along, rim, 0));
        blocks.PutAt("BeamWhite", BlockCoord3(along, back, 0));
        // Here the loop's value serves as z, and the beams are turned to run along the other two
        // edges.
        blocks.PutAt("BeamWhite", BlockCoord3(rim, along, 0), Side::Right);
        blocks.PutAt("BeamWhite", BlockCoord3(back, along, 0), Side::Right);
    }
    blocks.PutAt("Fountain", BlockCoord3(middle, middle, 2));
}

// Where people meet: a fountain, with places to sit around it.
void AddFountainSquare(BlockStack& blocks) {
    // In half metres, as all distances here.
    constexpr int middle = 36, seat = 23, bed = 20, edge = 28;
    // Takes distances from the middle. An edge of 28 gives 8 and 64, which are the middles of
    // blocks 1 and 8.
    const auto put = [&](std::string_view block, int x, int z, Side side = Side::Front) {
        blocks.PutAt(block, BlockCoord3(middle + x, middle + z, 0), side);
    };
    AddBasin(blocks, middle);
    for (const int side : {-1, 1}) {
        // Each bench faces the fountain: the one on the right looks left, and the one in front
        // looks back.
        put("Bench", seat * side, 0, side > 0 ? Side::Left : Side::Right);
        put("Bench", 0, seat * side, side > 0 ? Side::Back : Side::Front);
        for (const int other : {-1, 1}) {
            put("FlowerBed", bed * side, bed * other);
            // Equal signs mean the corners (-1, -1) and (1, 1), so each diagonal has its own kind
            // of tree.
            put(side == other ? "TreeRound" : "TreeBlossom", edge * side, edge * other);
            // The tables at (±28, ±12) and the lamps at (±12, ±28) mirror each other and leave the
            // axes open towards the benches.
            put("ParasolTable", edge * side, 12 * other);
            put("Lamp", 12 * side, edge * other);
        }
    }
}

struct GroveTree {
    const char* Block;
    // Of its middle, in half metres.
    int X, Z;
};

// Three to five of a kind, never in a row.
void AddTrees(BlockStack& blocks, std::span<const GroveTree> trees) {
    for (const GroveTree& tree : trees) blocks.PutAt(tree.Block, BlockCoord3(tree.X, tree.Z, 0));
}

void AddGrove(BlockStack& blocks) {
    // Blocks 1 and 2 together span 4 to 20 half metres, so all middles must lie well within that.
    // The uneven distances keep the trees out of line.
    constexpr GroveTree trees[] = {
        {"TreeRound", 6, 8}, {"TreeRound", 14, 6}, {"TreeRound", 12, 16}, {"Bush", 7, 15}, {"TreeRound", 18, 14}};
    AddTrees(blocks, trees);
}

// Where two can meet.
void AddMeeting(BlockStack& blocks) {
    blocks.PutAt("ParasolTable", BlockCoord3(12, 12, 0));
    blocks.PutAt("Bush", BlockCoord3(7, 7, 0));
    blocks.PutAt("Bench", BlockCoord3(13, 19, 0), Side::Back);
    blocks.PutAt("Lamp", BlockCoord3(19, 5, 0));
}

void AddBlossoms(BlockStack& blocks) {
    constexpr GroveTree trees[] = {
        {"TreeBlossom", 6, 6}, {"TreeBlossom", 16, 8}, {"TreeBlossom", 14, 18}, {"FlowerBed", 8, 16}};
    AddTrees(blocks, trees);
}

void AddPines(BlockStack& blocks) {
    constexpr GroveTree trees[] = {
        {"TreePine", 6, 6}, {"TreePine", 14, 8}, {"TreePine", 8, 14}, {"TreePine", 18, 14}, {"Rock", 13, 17}};
    AddTrees(blocks, trees);
}

// Ready to start, on four fins.
void AddRocketAt(BlockStack& blocks, int x, int z) {
    // The body is four floors high, and the fins stand on the ground with their slopes facing
    // outwards. It needs one free block on each side, so x and z must be at least 1.
    blocks.Put("CylinderWhite", x, 0, z);
    blocks.Put("CylinderWhite", x, 1, z);
    blocks.Put("CylinderOrange", x, 2, z);
    blocks.Put("ConeRed", x, 3, z);
    blocks.Put("SlopeRed", x, 0, z + 1, Side::Front);
    blocks.Put("SlopeRed", x + 1, 0, z, Side::Right);
    blocks.Put("SlopeRed", x, 0, z - 1, Side::Back);
    blocks.Put("SlopeRed", x - 1, 0, z, Side::Left);
}
void AddRocket(BlockStack& blocks) { AddRocketAt(blocks, 3, 3); }

// Guests arrive in front of the rocket, where the ground stays flat and empty.
void AddSpacePort(BlockStack& blocks) {
    constexpr int side = 3, middle = 4;
    for (int x = side - 2; x <= side + 2; ++x) {
        for (int z = middle - 2; z <= middle + 2; ++z) {
            // These are the five blocks that AddRocketAt fills on floor 0, the body and four fins.
            // Block (4, 4) is one step from (3, 4) and is left out, while (4, 5) is two steps away
            // and gets a plate. A change to the fins must be made here too.
            const bool isUnderRocket = std::abs(x - side) + std::abs(z - middle) <= 1;
            if (!isUnderRocket) blocks.Put("PlateSand", x, 0, z);
        }
    }
    AddRocketAt(blocks, side, middle);
    const HousePlan tower{6, 3, 2, 2, 2};
    AddWalls(blocks, tower, {"Cream", "Orange"});
    AddFlatRoof(blocks, tower);
    // Floor 2 is the first one above the tower's two floors, and (7, 3) is one of its four blocks.
    blocks.PutOnRoof("Flag", 7, 2, 3);
    blocks.Put("Crate", 8, 0, 5);
    blocks.Put("Barrel", 8, 0, 6);
    for (const int end : {1, 8}) blocks.Put("Lamp", end, 0, 7);
}

// Seats go round a tent on a wide floor.
void AddCarousel(BlockStack& blocks) {
    // In half metres.
    constexpr int middle = 32, way = 16;
    const HousePlan tent{3, 3, 3, 3, 2};
    constexpr std::array seats{"SmallBlue", "SmallOrange", "SmallRed", "SmallGreen"};
    // Steps from the middle, in order around the ring, so that neighbours in the list are
    // neighbours on the ride. A step of 16 is two blocks, which puts the seats on blocks 2, 4 and
    // 6.
    constexpr std::array<std::pair<int, int>, 8> ring{
        {{-1, -1}, {0, -1}, {1, -1}, {1, 0}, {1, 1}, {0, 1}, {-1, 1}, {-1, 0}}};
    for (std::size_t i = 0; i < ring.size(); ++i) {
        const auto [x, z] = ring[i];
        // Odd places are the middles of the sides and even ones the corners, so high and low seats
        // take turns all the way round.
        const bool isHigh = i % 2 == 1;
        blocks.PutAt(isHigh ? "QuarterWhite" : "SmallWhite", BlockCoord3(middle + x * way, middle + z * way, 2));
        // The seat rests on its post: from 2 up to 6 on a small block, and up to 10 on the higher
        // one. With four colours for eight places, i and i + 4 match, so seats of one colour face
        // each other.
        blocks.PutAt(seats[i % seats.size()], BlockCoord3(middle + x * way, middle + z * way, isHigh ? 10 : 6));
    }
    for (int x = 2; x < 7; ++x) {
        for (int z = 2; z < 7; ++z) {
            // The middle is left out for the pole, whose two floors carry the roof. The tent has
            // no walls.
            if (x != 4 || z != 4) blocks.Put("PlateSand", x, 0, z);
        }
    }
    for (const int floor : {0, 1}) blocks.Put("CylinderPeach", 4, floor, 4);
    AddHipRoof(blocks, tent, {"Cream", "Orange"});
    blocks.PutAt("Flag", BlockCoord3(middle, middle, 30));
    for (const int x : {1, 7}) {
        for (const int z : {1, 7}) blocks.Put("TreeBlossom", x, 0, z);
        for (const int z : {2, 4, 6}) {
            // The bench in the middle of each side faces inwards, with a flower bed to its left
            // and right.
            blocks.Put(z == 4 ? "Bench" : "FlowerBed", x, 0, z, x > 1 ? Side::Left : Side::Right);
        }
        blocks.Put("Lamp", x == 1 ? 2 : 6, 0, 7);
    }
}

// Fills the blocks from x to x + 1 and z to z + 1, so callers pass the lower corner.
void AddCastleTower(BlockStack& blocks, int x, int z) {
    for (int floor = 0; floor < 5; ++floor) {
        for (const int dx : {0, 1}) {
            for (const int dz : {0, 1}) blocks.Put("CylinderStone", x + dx, floor, z + dz);
        }
    }
    AddHipRoof(blocks, {x, z, 2, 2, 5}, {"Cream", "Blue"});
}

void AddCastle(BlockStack& blocks) {
    constexpr int first = 1, last = 11, gate = 6;
    for (int floor = 0; floor < 3; ++floor) {
        // Runs from 3 to 9, since the corner towers take blocks 1 and 2 as well as 10 and 11.
        for (int i = first + 2; i < last - 1; ++i) {
            // The gate is open on floors 0 and 1. Floor 2 closes the wall above it.
            if (i != gate || floor == 2) blocks.Put("CubeStone", i, floor, last);
            blocks.Put("CubeStone", i, floor, first, Side::Back);
            blocks.Put("CubeStone", first, floor, i, Side::Left);
            blocks.Put("CubeStone", last, floor, i, Side::Right);
        }
    }
    // Battlements stand on the walls at 3, 5, 7 and 9, with a gap after each.
    for (int i = first + 2; i < last - 1; i += 2) {
        for (const int edge : {first, last}) blocks.Put("SmallStone", i, 3, edge), blocks.Put("SmallStone", edge, 3, i);
    }
    // A tower is two blocks wide, so the far ones start at 10 to end flush with the wall at 11.
    for (const int x : {first, last - 1}) {
        for (const int z : {first, last - 1}) AddCastleTower(blocks, x, z);
    }
    const HousePlan keep{4, 3, 5, 4, 4};
    const HouseStyle style{"Sand", "Blue", "TallWindow", "TallWindow"};
    AddWalls(blocks, keep, style);
    AddHipRoof(blocks, keep, style);
    // Blocks 4 and 8 are gaps between the battlements, so the flags do not collide with them.
    for (const int x : {gate - 2, gate + 2}) blocks.Put("Flag", x, 3, last);
    // Both stand beside the way from the gate at 6 to the keep, whose front is at z 6.
    for (const int x : {4, 8}) blocks.Put("TreeRound", x, 0, 9), blocks.Put("FlowerBed", x, 0, 8);
}

// A train, and what those who wait for it can climb and ride.
void AddTrain(BlockStack& blocks) {
    // In half metres, on top of the tracks.
    constexpr int cell = 8, head = 12 * cell, track = 4 * cell, top = 2;
    blocks.PutAt("Locomotive", BlockCoord3(head, track, top), Side::Right);
    for (const int behind : {cell, 2 * cell})
        blocks.PutAt("Wagon", BlockCoord3(head - behind, track, top), Side::Right);
    for (const int floor : {0, 1}) {
        blocks.Put("CylinderStone", 4, floor, 2);
        // The column's front face is at 20, so 21 puts the ladder just before it, one piece for
        // each floor.
        blocks.PutAt("Ladder", BlockCoord3(4 * cell, 2 * cell + 5, floor * cell));
    }
    blocks.Put("Lift", 11, 0, 2);
    blocks.Put("Spring", 13, 0, 3);
}

void AddTrainLoop(BlockStack& blocks) {
    constexpr int right = 16, front = 4;
    // The same curve is turned four ways, one for each corner. The straight pieces fill 2 to 15
    // between them, turned to run along x.
    blocks.Put("TrackCurve", 1, 0, 1, Side::Left), blocks.Put("TrackCurve", right, 0, 1, Side::Back);
    blocks.Put("TrackCurve", right, 0, front, Side::Right), blocks.Put("TrackCurve", 1, 0, front);
    for (int x = 2; x < right; ++x) {
        for (const int z : {1, front}) blocks.Put("TrackStraight", x, 0, z, Side::Right);
    }
    for (const int x : {1, right}) {
        for (const int z : {2, 3}) blocks.Put("TrackStraight", x, 0, z);
    }
    // Fills z 2 and 3, the whole depth inside the loop, so it must not grow without moving the
    // tracks.
    const HousePlan station{7, 2, 4, 2, 1};
    const HouseStyle style{"Brick", "Green", "ShopFront"};
    AddWalls(blocks, station, style);
    AddHipRoof(blocks, station, style);
    // Odd x gives round trees at 3 and 5, and even x gives pines at 12 and 14. Multiples of three
    // (3 and 12) stand in the back row and the others in the front one.
    for (const int x : {3, 5, 12, 14}) blocks.Put(x % 2 == 1 ? "TreeRound" : "TreePine", x, 0, x % 3 == 0 ? 2 : 3);
    for (const int x : {1, 6, 11, 16}) blocks.Put("Lamp", x, 0, 5);
    for (const int x : {2, 4, 13, 15}) blocks.Put("FlowerBed", x, 0, 5);
    AddTrain(blocks);
}

}

// The pair is the size in x and z. A shape of size n keeps its blocks within 1 to 3n - 1: the
// castle of size 4 ends at block 11, and the train loop of 6 by 2 stays within 17 by 5. A shape
// that grows beyond that needs a larger size here.
std::vector<NamedShape> AttractionShapes() {
    return {{"Grove", {1, 1}, &AddGrove},       {"Blossoms", {1, 1}, &AddBlossoms},
            {"Pines", {1, 1}, &AddPines},       {"Meeting", {1, 1}, &AddMeeting},
            {"Farm", {2, 2}, &AddFarm},         {"Windmill", {2, 2}, &AddWindmill},
            {"Carousel", {3, 3}, &AddCarousel}, {"FountainSquare", {3, 3}, &AddFountainSquare},
            {"Castle", {4, 4}, &AddCastle},     {"TrainLoop", {6, 2}, &AddTrainLoop},
            {"Rocket", {2, 2}, &AddRocket},     {"SpacePort", {3, 3}, &AddSpacePort}};
}

}
