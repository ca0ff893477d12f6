/*
 * Copies effect objects into the Effect layer and remembers each copy by handle, so that Dispose
 * can destroy those that are still there.
 */
#pragma once

#include <vector>

#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/Templates.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Gains/Fwd.h"

namespace Nimb::Game {

// Effects over the whole screen. They end with the scene at the latest.
class ScreenEffectVfxSpawner : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    explicit ScreenEffectVfxSpawner(const Framework::UILayerManager& layerManager)
        : _root(layerManager[Framework::UILayerType::Effect]) {}

    SceneObject& SpawnVfx(const SceneObject& original) {
        // Copies that have been destroyed since leave empty handles behind. Dropping them here
        // keeps the list from growing with each effect played.
        std::erase_if(_spawned, [](const Handle<SceneObject>& object) { return !object; });
        return *_spawned.emplace_back(Templates::Instantiate(original, &_root));
    }
    void Dispose() override {
        // The exchange empties the member before anything is destroyed, so a second Dispose finds
        // nothing to do.
        for (const auto& object : std::exchange(_spawned, {})) {
            if (object) Destroy(object.Get());
        }
    }

private:
    RectTransform& _root;
    std::vector<Handle<SceneObject>> _spawned;
};

}
