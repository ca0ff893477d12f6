#pragma once

#include <vector>

#include "Engine/Objects/Component.h"
#include "Engine/Objects/EngineObject.h"
#include "Framework/Assets/Fwd.h"

namespace Nimb::Framework {

// Owns what was made for its object while the program runs, such as a mesh.
class AutoDestroyAssetsBehaviour : public Component {
public:
    void Register(Owned<Asset> asset) { _assets.push_back(std::move(asset)); }
    void OnDestroy() override { _assets.clear(); }

private:
    std::vector<Owned<Asset>> _assets;
};

}
