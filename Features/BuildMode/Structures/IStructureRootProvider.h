#pragma once

#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

// The object below which the blocks hang. Places of blocks are its own.
struct IStructureRootProvider {
    virtual ~IStructureRootProvider() = default;
    virtual Transform& Get() const = 0;
};

}
