#pragma once

#include <array>
#include <optional>
#include <vector>

#include "Engine/Core/Vector.h"
#include "Engine/Entities/RenderMesh.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Engine/Rendering/Fwd.h"
#include "World/Catalogs/TileVertexFlag.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

struct TileGridElement {
    TileVertexFlag Flags{};
    // The picture's part of the texture: its lower left corner and size.
    Vector4 Uv4;
    RotationCW4 Rotation{};

    static void Describe(Record<TileGridElement>& record);
};

// The pictures that outline marked chunks. Each is turned to wherever it fits and none was made for.
class TileGridCatalog : public Asset {
public:
    Handle<Mesh> CommonMesh;
    Handle<Material> CommonMaterial;

    // Null when there is no picture.
    const TileGridElement* Get(TileVertexFlag flags) const;
    RenderMesh GetRenderMesh() const { return {.Mesh = CommonMesh, .Material = CommonMaterial}; }
    static TileVertexFlag Rotate(TileVertexFlag flags, int amount);

    static void Describe(Record<TileGridCatalog>& record);

private:
    void Prepare();

    std::vector<TileGridElement> _elements;
    std::array<std::optional<TileGridElement>, 16> _byFlags;
};

}
