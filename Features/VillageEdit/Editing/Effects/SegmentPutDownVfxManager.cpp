/*
 * Plays the effect of a building being put down and keeps account of the effects by building. Play
 * puts the effect at the building's place, then either drops the copy from the hand or hangs it
 * into the effect's container, along with what hides the real building. Timers end the copy and
 * later the effect, while ForceDestroySegmentHandle and OnDestroy empty the container sooner.
 */
#include "Features/VillageEdit/Editing/Effects/SegmentPutDownVfxManager.h"

#include <algorithm>

#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "World/Buildings/SegmentBehaviours.h"

namespace Nimb::Game {

namespace {

// The copy's time runs out before the effect's, so the real building shows again while the effect
// still plays.
constexpr double handleSeconds = 1.6, effectSeconds = 5;
constexpr std::string_view containerName = "!SegmentContainer";

}

void SegmentPutDownVfxManager::Play(const SegmentProxy& segment, Transform& segmentHandle) {
    SceneObject& effect = Templates::Instantiate(*_effectTemplate, nullptr, *_container);
    effect.GetTransform().SetPositionAndRotation(XZ(segment.Center()).X0Z(),
                                                 RotationCW4Utils::GetQuaternionAroundUpAxis(segment.Rotation()));
    if (auto* dust = effect.GetComponentInChildren<ParticleSystem>(Inactive::Included)) {
        dust->ShapeRadius = 0.5f * static_cast<float>(segment.NaturalSize().Short().GetValue());
    }
    // For a closed one the copy goes at once and nothing is hidden, but the effect still plays.
    if (segment.Appearance.IsClosed) {
        Destroy(&segmentHandle.Owner());
    } else {
        HoldInEffect(segment, segmentHandle.Owner(), effect);
    }
    Destroy(&effect, effectSeconds);
    // Effects that ran out leave empty handles behind, which are swept here so that the list stays
    // short.
    std::erase_if(_effects, [](const auto& running) { return !running.second; });
    _effects.emplace_back(segment.Guid(), effect);
}

void SegmentPutDownVfxManager::HoldInEffect(const SegmentProxy& segment, SceneObject& segmentHandle,
                                            const SceneObject& effect) const {
    Transform& place = segmentHandle.GetTransform();
    place.SetParent(effect.GetTransform().Find(containerName));
    place.SetLocalPosition((-XZ(segment.NaturalCenter())).X0Z());
    place.SetLocalRotation(Quaternion::Identity);
    SegmentHideBehaviour::Instantiate(segmentHandle, *_container, segment.Guid());
    Destroy(&segmentHandle, handleSeconds);
}

// Does nothing for an effect that has ended. The loop counts on each child leaving at once; with a
// delayed Destroy the count would not fall and it would never end.
void SegmentPutDownVfxManager::Empty(const SceneObject* effect) {
    const Transform* container = effect ? effect->GetTransform().Find(containerName) : nullptr;
    // At once, since they hide a building that is about to be picked up again.
    while (container && container->ChildCount() > 0) DestroyImmediate(&container->GetChild(0).Owner());
}

// The effect plays on without the copy, until its own timer ends it.
void SegmentPutDownVfxManager::ForceDestroySegmentHandle(SegmentGuid segmentGuid) {
    for (const auto& [guid, effect] : _effects) {
        if (guid == segmentGuid) Empty(effect.Get());
    }
    std::erase_if(_effects, [&](const auto& running) { return running.first == segmentGuid; });
}

void SegmentPutDownVfxManager::OnDestroy() {
    for (const auto& [guid, effect] : _effects) Empty(effect.Get());
    _effects.clear();
}

void SegmentPutDownVfxManager::Describe(ComponentRecord<SegmentPutDownVfxManager>& record) {
    using Self = SegmentPutDownVfxManager;
    record.Fields<&Self::_effectTemplate>();
    record.Injects<&Self::_container>();
}

namespace {
const RegisterComponent<SegmentPutDownVfxManager> registeredSegmentPutDownVfxManager;
}

}
