/*
 * Plays one of three timelines over a site and destroys its object afterwards. The timelines call
 * handlers on the way, which settle the two waits that the cues hang on; OnDisable cancels a wait
 * that is still open. Before the film of the last collection, RegisterResourceProp ties the prop's
 * meshes to tracks of the timeline.
 */
#include "Features/Restoration/Sites/Films/ResourceSiteLongTake.h"

#include "Base/Scenes/Directors.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Timelines/Director.h"
#include "Engine/Timelines/Timeline.h"
#include "World/Land/Resizable/ResizableObject.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger resourceSiteLongTakeLogger("ResourceSiteLongTake");
const RegisterComponent<ResourceSiteLongTake> registeredResourceSiteLongTake;

}

Material* ResourceSiteLongTake::PropEffectMaterial() const { return ResourcePropEffectRenderer->SharedMaterial(); }

void ResourceSiteLongTake::RegisterResourceProp(const SceneObject& resourcePropRoot) const {
    const std::vector<Track*> tracks = _collectCompleteTimeline->Timeline()->OutputTracks();
    int index = PropEffectStartIndex;
    for (const MeshRenderer* part : resourcePropRoot.GetComponentsInChildren<MeshRenderer>()) {
        // Both ends belong to the range: with 4 and 6, three parts take the tracks 4, 5 and 6, and
        // a fourth logs the error and stays unbound, as do those after it.
        if (index > PropEffectEndIndex) {
            return resourceSiteLongTakeLogger.Error(this,
                                                    "타임라인 에셋에 사용할 수 있는 트랙이 없습니다. 추가해주세요.");
        }
        _collectCompleteTimeline->SetBinding(*tracks.at(static_cast<std::size_t>(index++)), &part->Owner());
    }
}

Task<> ResourceSiteLongTake::PlayAsync(Director& timeline, UChunk2 size) {
    for (const Handle<Component>& component : _resizableComponents) {
        // Each listed component has to be an IResizableObject; the cast by reference throws
        // otherwise.
        dynamic_cast<IResizableObject&>(*component).Resize(size);
    }
    co_await Base::PlayAsync(timeline);
    // The object may have been destroyed while the timeline ran.
    if (IsAlive()) Destroy(&Owner());
}

void ResourceSiteLongTake::OnDisable() {
    _resourcePropUpdate.TrySetCancelled();
    _playGainFlow.TrySetCancelled();
}

void ResourceSiteLongTake::Describe(ComponentRecord<ResourceSiteLongTake>& record) {
    using Self = ResourceSiteLongTake;
    record.Fields<&Self::ResourcePropRoot, &Self::ResourcePropEffectRenderer, &Self::PropEffectStartIndex,
                  &Self::PropEffectEndIndex, &Self::_cleanTimeline, &Self::_collectTimeline,
                  &Self::_collectCompleteTimeline, &Self::_resizableComponents>();
    record.Operations<&Self::HandleResourcePropUpdate, &Self::HandlePlayGainFlowAsync>();
}

}
