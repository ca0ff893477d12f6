#pragma once

#include <string>

#include "Base/Scenes/SceneObjectPool.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

// A short effect that is shown again and again. Its template says after how long it is over.
class BlockVfxPool {
public:
    // By the address of the template.
    explicit BlockVfxPool(const std::string& address);
    // In the structure.
    void Play(const IStructureRootProvider& root, Vector3 position) const;

private:
    SceneObjectPool<SceneObject> _pool;
};

}
