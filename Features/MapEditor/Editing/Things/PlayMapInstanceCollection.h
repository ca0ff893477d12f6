#pragma once

#include <optional>
#include <vector>

#include "Base/Scenes/SceneObjectPool.h"
#include "Base/Types/PlayMapKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Base {
struct PlayPropInstancePacked;
}
namespace Nimb::Data {
struct MultiPlaySettings;
}
namespace Nimb::Framework {
struct IAlert;
}

namespace Nimb::Game {

// All things of the present scene: for each record one object.
class PlayMapInstanceCollection : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    PlayMapInstanceCollection(Container& container, PlaySceneEditedModel& scenes, const PlayMapEditorRootProvider& root,
                              SignalBus& signalBus, const MultiPlaySettings& settings, Framework::IAlert& alert);

    const std::vector<PlayMapInstanceEdited*>& Instances() const { return _instances; }
    // Null when there is none.
    PlayMapInstanceEdited* GetInstanceEdited(PlayInstanceKey instanceId) const;

    // At the corner of the cell. Null when the scene is full, and then the player is told.
    PlayMapInstanceEdited* CreateInstance(const IPlayStockEdited& stock);
    void DestroyInstance(PlayMapInstanceEdited& instance);
    // Rules that speak of them forget them, since their ids go to others.
    void DestroyAllInstances(PlayStockKey stock);
    void Dispose() override;

private:
    PlayMapInstanceEdited& Show(const IPlayStockEdited& stock, const std::shared_ptr<PlayPropInstancePacked>& instance);
    void ShowScene(const PlaySceneEdited& scene);
    void Hide(PlayMapInstanceEdited& instance);

    PlaySceneEditedModel& _scenes;
    const PlayMapEditorRootProvider& _root;
    SignalBus& _signalBus;
    const MultiPlaySettings& _settings;
    Framework::IAlert& _alert;
    SceneObjectPool<PlayMapInstanceEdited> _pool;
    std::vector<PlayMapInstanceEdited*> _instances;
    Subscription _shownScene;
};

}
