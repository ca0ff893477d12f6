/*
 * Hands out a block's mesh and material in one call, or nullopt when it has none to give.
 */
#pragma once

#include <optional>

#include "Base/Scenes/MeshCombining.h"
#include "Base/Types/BlockKeys.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

struct IBlockTemplateLoader {
    virtual ~IBlockTemplateLoader() = default;
    // Nothing for blocks of several parts.
    virtual std::optional<MeshAndMaterial> TryLoadSimple(BlockKey key) = 0;
};

}
