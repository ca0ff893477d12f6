#pragma once

#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// A share in a texture that a repository keeps. Its end gives the share back.
class ManagedTexture {
public:
    virtual ~ManagedTexture() = default;
    virtual Engine::Texture* Texture() const = 0;
};

}
