#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Rendering/Mesh.h"
#include "Framework/Assets/Fwd.h"

namespace Nimb::Framework {

// Blocks of one shape differ in where their mesh looks into the palette.
class BlockColorVariantFactory {
public:
    // The first sub-mesh of the prototype, all in the one colour.
    Owned<Mesh> Create(const Mesh& prototypeMesh, BlockColorKey colorKey) const;
};

}
