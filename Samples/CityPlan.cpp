/*
 * Lays out the city in its six-sided cell: roads on a raster of chunks, street lights, and plots
 * with either a house or a small park. The constructor walks the chunks and passes each on to
 * AddRoad or AddPlot, which drop those outside the cell or on the town hall's square. Houses and
 * trees end up as boxes in AddBox, which sorts them by whether they cast shadows. Choices come
 * from Chaos, so the city is the same in each run.
 */
#include "Samples/CityPlan.h"

#include <algorithm>
#include <cmath>

namespace Nimb::Samples {

namespace {

// Streets run along every fifth chunk and leave room for four plots of two by two chunks.
constexpr int Raster = 5;
// In chunks to each side. The corners of this square that lie outside the cell are dropped later
// by IsInCell.
constexpr int Reach = 48;
constexpr float Block = 4;
constexpr float ShadowReach = 170;
// The square in the middle belongs to the town hall.
constexpr float SquareHalf = 48;

// Also right for negative chunks, as only a remainder of zero counts.
bool IsOnStreet(int chunk) { return chunk % Raster == 0; }

}

bool CityPlan::IsInCell(float x, float z, float margin) {
    // Half the width at this z: twice CellHalf in the middle, narrowing to CellHalf at the upper
    // and lower edge, which makes a hexagon.
    const float side = CellHalf * 2 - std::abs(z) * CellHalf / CellDepth;
    return std::abs(z) < CellDepth - margin && std::abs(x) < side - margin;
}

CityPlan::CityPlan() {
    for (int z = -Reach; z <= Reach; ++z) {
        for (int x = -Reach; x <= Reach; ++x) {
            if (IsOnStreet(x) || IsOnStreet(z)) AddRoad(x, z);
        }
    }
    // Below the lamps before the town hall.
    for (const float x : {-16.0f, 16.0f}) {
        StreetLights.push_back(Matrix4x4::TRS({x, 0.5f, -30}, Quaternion::Euler(90, 0, 0), {36, 36, 1}));
    }
    for (int z = -Reach; z < Reach; ++z) {
        for (int x = -Reach; x < Reach; ++x) {
            // The remainder of a negative number is negative in C++, so it is shifted up: -4 gives
            // -4, then 1.
            const int column = (x % Raster + Raster) % Raster;
            const int row = (z % Raster + Raster) % Raster;
            // Plots begin at 1 and 3 and cover two chunks each, so 1 to 4 are built on and 0 stays
            // street.
            if (column % 2 == 1 && row % 2 == 1) AddPlot(x, z);
        }
    }
}

void CityPlan::AddRoad(int x, int z) {
    const Vector3 center{static_cast<float>(x) * Chunk, 0.1f, static_cast<float>(z) * Chunk};
    const bool isSquare = std::abs(x) < Raster && std::abs(z) < Raster;
    if (isSquare || !IsInCell(center.x, center.z, 75)) return;
    const bool isCrossing = IsOnStreet(x) && IsOnStreet(z);
    // The road's picture runs along z, so streets along x are turned; crossings need no turn.
    const float turn = IsOnStreet(z) && !isCrossing ? 90 : 0;
    const Quaternion flat = Quaternion::Euler(0, turn, 0) * Quaternion::Euler(90, 0, 0);
    Roads.Add(Matrix4x4::TRS(center, flat, {Chunk, Chunk, 1}), {isCrossing ? 0.5f : 0, 0, 0.5f, 1});
    // Each crossing gets a light, plain road only on every second chunk.
    if (!isCrossing && (x + z) % 2 != 0) return;
    StreetLights.push_back(Matrix4x4::TRS(center, flat, {36, 36, 1}));
}

void CityPlan::AddPlot(int x, int z) {
    // Chunks are centred on their coordinates, so the corner of a plot lies half a chunk before
    // the first one.
    const Vector3 corner{(static_cast<float>(x) - 0.5f) * Chunk, 0, (static_cast<float>(z) - 0.5f) * Chunk};
    const Vector3 middle = corner + Vector3{Chunk, 0, Chunk};
    if (!IsInCell(middle.x, middle.z, 85)) return;
    // A plot reaches one chunk from its middle, so the sum keeps its edge off the square.
    if (std::abs(middle.x) < SquareHalf + Chunk && std::abs(middle.z) < SquareHalf + Chunk) return;
    // Dropping 8 bits leaves 24, so the seed is never negative and neither are the remainders
    // taken from it.
    const int seed = static_cast<int>(Chaos(x, z, 1) >> 8);
    if (seed % 9 == 0) {
        for (int i = 0; i < 7; ++i) {
            const auto place = [&](int salt) { return 3 + static_cast<float>(Chaos(seed, i, salt) % 180) / 10; };
            AddTree(corner + Vector3{place(2), 0, place(3)}, seed + i);
        }
        return;
    }
    // Towers stand in a ring, so that the town hall is seen over the old town around it.
    const bool isOldTown = middle.Length() < 185;
    const float closeness = std::clamp(1 - middle.Length() / 620, 0.0f, 1.0f);
    // Higher towards the middle: at a distance of 310 closeness is 0.5, so a seed of 290 gives 4 +
    // 2 + 5 = 11 floors. The old town has 2 or 3.
    const int floors = isOldTown ? 2 + seed / 9 % 2
                                 : 4 + seed / 9 % 3 + static_cast<int>(closeness * static_cast<float>(seed / 9 % 11));
    AddHouse(corner + Vector3{2, 0, 2}, seed, 4 + seed / 72 % 2, 4 + seed / 144 % 2, floors);
}

void CityPlan::AddHouse(Vector3 corner, int seed, int width, int depth, int floors) {
    // Relies on the order of Paint: the walls are its first eight values, and the five roofs
    // follow each other from RedRoof.
    const auto wall = static_cast<Paint>(seed / 7 % 8);
    const auto roof = static_cast<Paint>(static_cast<int>(Paint::RedRoof) + seed / 56 % 5);
    const auto at = [&](int x, int y, int z) {
        return corner + Vector3{static_cast<float>(x), static_cast<float>(y), static_cast<float>(z)} * Block +
               Vector3::One * (Block / 2);
    };
    for (int y = 0; y < floors; ++y) {
        for (int z = 0; z < depth; ++z) {
            for (int x = 0; x < width; ++x) {
                // Blocks that no one can see are left out: of the 20 in a floor of 5 by 4, 14
                // remain.
                const bool isInside = x > 0 && z > 0 && x < width - 1 && z < depth - 1;
                if (!isInside) AddBox(at(x, y, z), Vector3::One * Block, wall);
            }
        }
        // Leaves out the corners, and sets windows on both opposite walls at once.
        for (int x = 1; x < width - 1; ++x) AddWindow(at(x, y, 0), at(x, y, depth - 1), {1.7f, 2.1f, 0.2f});
        for (int z = 1; z < depth - 1; ++z) AddWindow(at(0, y, z), at(width - 1, y, z), {0.2f, 2.1f, 1.7f});
    }
    const Vector3 size{static_cast<float>(width), 0, static_cast<float>(depth)};
    const Vector3 top = corner + size * (Block / 2) + Vector3::Up * (static_cast<float>(floors) * Block);
    for (int step = 0; step < 3; ++step) {
        // Insets of -1, 3 and 7 make a stepped roof: on a house 16 wide the slabs are 17, 13 and
        // 9, and the lowest juts out.
        const float inset = static_cast<float>(step) * 4 - 1;
        const Vector3 slab = size * Block + Vector3{-inset, 1.4f, -inset};
        AddBox(top + Vector3::Up * (0.7f + static_cast<float>(step) * 1.4f), slab, roof);
    }
}

void CityPlan::AddWindow(Vector3 near, Vector3 far, Vector3 size) {
    // Points from one wall to the other, so that half a block leads from the middle of a block to
    // its outer face.
    const Vector3 out = (near - far).Normalized() * (Block / 2);
    AddBox(near + out, size, Paint::Window);
    AddBox(far - out, size, Paint::Window);
}

void CityPlan::AddTree(Vector3 place, int seed) {
    const float size = 1 + static_cast<float>(seed % 5) * 0.15f;
    AddBox(place + Vector3::Up * size, Vector3{0.8f, 2, 0.8f} * size, Paint::Trunk);
    // The crown starts at 1.9, just below the top of the trunk at 2, so no gap shows at any size.
    AddBox(place + Vector3::Up * (3.2f * size), Vector3{3.6f, 2.6f, 3.6f} * size,
           seed % 6 == 0 ? Paint::Blossom : Paint::Leaves);
    AddBox(place + Vector3::Up * (5.1f * size), Vector3{2.2f, 1.4f, 2.2f} * size,
           seed % 6 == 0 ? Paint::Blossom : Paint::Leaves);
}

void CityPlan::AddBox(Vector3 center, Vector3 size, Paint paint) {
    // The distance includes the height, so the top of a tall house can be far while its foot is
    // near.
    Instances& boxes = center.Length() < ShadowReach ? NearBoxes : FarBoxes;
    boxes.Add(Matrix4x4::TRS(center, Quaternion::Identity, size), UvOf(paint));
}

}
