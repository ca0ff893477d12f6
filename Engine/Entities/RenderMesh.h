#pragma once

#include <cstdint>

#include "Engine/Entities/ComponentType.h"

namespace Nimb::Engine {

class Material;
class Mesh;
enum class ShadowCastingMode;

// What an entity looks like. Those that look alike stand together, so that one draw shows many of them.
struct RenderMesh {
    static constexpr auto StoredAs = ComponentKind::Shared;

    Handle<Engine::Mesh> Mesh;
    Handle<Engine::Material> Material;
    int SubMesh = 0;
    int Layer = 0;
    ShadowCastingMode ShadowCasting{};
    bool ReceiveShadows = false;
    bool HasMotionVectors = false;
    std::uint32_t LayerMask = 0;

    bool operator==(const RenderMesh&) const = default;
};

}
