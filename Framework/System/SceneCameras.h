#pragma once

#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// What a scene is seen through, the farthest first. Each leaves what the others show.
struct SceneCameras {
    // Null in a scene without a world.
    Camera* World = nullptr;
    // Stands where that of the world stands, and shows what is pinned to its places in front of everything there.
    Camera* Pins = nullptr;
    Camera& Interface;

    static SceneCameras AddForInterface();
    static SceneCameras AddForWorld();
    // As "WorldCamera", "PinCamera" and "UICamera".
    void Bind(Container& container) const;
};

}
