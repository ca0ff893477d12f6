#pragma once

#include "Engine/Core/Rotation.h"
#include "Engine/Entities/ComponentType.h"
#include "World/Core/Fwd.h"

// What the shaders get for each single instance of a mesh. Where it stands is its LocalToWorld.
namespace Nimb::Game {

struct MaterialProperty {
    Vector4 Value;
};

// For one entity that stands for many instances. Where it has both buffers, they are equally long.
struct LocalToWorldBuffer {
    static constexpr auto StoredAs = ComponentKind::Buffer;
    Matrix4x4 Value;
};
struct MaterialPropertyBuffer {
    static constexpr auto StoredAs = ComponentKind::Buffer;
    Vector4 Value;
};

// Drawn into the light texture.
struct LightRendererTagComponent {};

}
