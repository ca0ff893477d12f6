#pragma once

#include <optional>

#include "Base/Types/BlockKeys.h"
#include "Engine/Rendering/Fwd.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

struct MeshAndMaterial {
    Engine::Mesh& Mesh;
    Engine::Material& Material;
};

struct IBlockTemplateLoader {
    virtual ~IBlockTemplateLoader() = default;
    // Nothing for blocks of several parts.
    virtual std::optional<MeshAndMaterial> TryLoadSimple(BlockKey key) = 0;
};

}
