#pragma once

#include <vector>

#include "Engine/Core/Rotation.h"
#include "Samples/CityColors.h"

namespace Nimb::Samples {

using namespace Engine;

// A batch of things that look alike but for their place and one vector.
struct Instances {
    std::vector<Matrix4x4> Matrices;
    std::vector<Vector4> Uvs;

    void Add(const Matrix4x4& matrix, Vector4 uv) {
        Matrices.push_back(matrix);
        Uvs.push_back(uv);
    }
};

// A city that fills one cell with more than 100,000 boxes. In metres, around the middle of the cell.
struct CityPlan {
    static constexpr float Chunk = 12;
    // Half the length of the upper side, and half the depth, of a cell.
    static constexpr float CellHalf = 288;
    static constexpr float CellDepth = 576;

    // Boxes near the middle throw shadows, the rest is too far away to show them.
    Instances NearBoxes;
    Instances FarBoxes;
    Instances Roads;
    std::vector<Matrix4x4> StreetLights;

    CityPlan();

    // At least so far from the border.
    static bool IsInCell(float x, float z, float margin);

private:
    void AddRoad(int x, int z);
    void AddPlot(int x, int z);
    void AddHouse(Vector3 corner, int seed, int width, int depth, int floors);
    // In the outer faces of two walls that stand opposite each other.
    void AddWindow(Vector3 near, Vector3 far, Vector3 size);
    void AddTree(Vector3 place, int seed);
    void AddBox(Vector3 center, Vector3 size, Paint paint);
};

}
