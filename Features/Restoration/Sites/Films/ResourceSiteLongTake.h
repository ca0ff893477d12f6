#pragma once

#include <vector>

#include "Base/Geometry/Ground.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Game {

// The film over a site where a robot has done its work. It plays once and is gone then. Its timelines call the
// handlers, and end the waits by that; a film that is cut off cancels them.
class ResourceSiteLongTake : public Component {
public:
    // What stood there hangs below, from the corner of the site on.
    Handle<Transform> ResourcePropRoot;
    Handle<MeshRenderer> ResourcePropEffectRenderer;
    // The tracks of the last collection that are there for its parts.
    int PropEffectStartIndex = 0, PropEffectEndIndex = 0;

    Material* PropEffectMaterial() const;
    void RegisterResourceProp(const SceneObject& resourcePropRoot) const;

    Task<> PlayCleanAsync(UChunk2 size) { return PlayAsync(*_cleanTimeline, size); }
    Task<> PlayCollectAsync(UChunk2 size) { return PlayAsync(*_collectTimeline, size); }
    Task<> PlayCollectCompleteAsync(UChunk2 size) { return PlayAsync(*_collectCompleteTimeline, size); }
    Task<> WaitResourcePropUpdateAsync() const { return _resourcePropUpdate.GetTask(); }
    Task<> WaitPlayGainFlowAsync() const { return _playGainFlow.GetTask(); }

    void HandleResourcePropUpdate() { _resourcePropUpdate.TrySetResult(); }
    void HandlePlayGainFlowAsync() { _playGainFlow.TrySetResult(); }

    void OnDisable() override;
    static void Describe(ComponentRecord<ResourceSiteLongTake>& record);

private:
    Task<> PlayAsync(Director& timeline, UChunk2 size);

    Handle<Director> _cleanTimeline, _collectTimeline, _collectCompleteTimeline;
    std::vector<Handle<Component>> _resizableComponents;
    CompletionSource<> _resourcePropUpdate, _playGainFlow;
};

}
