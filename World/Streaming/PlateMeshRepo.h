#pragma once

#include <array>
#include <unordered_map>

#include "Base/Geometry/CellDirection.h"
#include "Engine/Core/Object.h"
#include "Engine/Core/Vector.h"
#include "Engine/Injection/TypeKey.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// Hexagonal plates for cells. Where a cell goes on in its neighbour, the plate reaches the common side.
class PlateMeshRepo : public Object {
public:
    using Interfaces = Types<>;
    // Free corners of plates and borders lie at these parts of the way from the middle.
    PlateMeshRepo(float scale, float shrinkRatio, float expandRatio);
    ~PlateMeshRepo() override;

    Mesh& GetPlainMesh(CellDirectionArray connected);
    // Fades towards the middle, and towards connected sides, by the second texture coordinate.
    Mesh& GetBorderMesh(CellDirectionArray connected);

private:
    struct Vertex {
        Vector3 Position;
        Vector2 Uv;
    };
    using Meshes = std::unordered_map<int, Engine::Owned<Mesh>>;

    Vector3 Corner(int index) const { return _corners[static_cast<std::size_t>((index + 6) % 6)]; }
    Vertex CornerVertex(int corner, CellDirectionArray connected, float ratio) const;
    Vertex MidEdgeVertex(int edge, CellDirectionArray connected) const;
    Engine::Owned<Mesh> BuildPlain(CellDirectionArray connected) const;
    Engine::Owned<Mesh> BuildBorder(CellDirectionArray connected) const;

    const float _shrinkRatio;
    const float _expandRatio;
    std::array<Vector3, 6> _corners;
    Vector2 _midEdgeUv;
    Meshes _plainMeshes, _borderMeshes;
};

}
