/*
 * Copies the scale of its own object to a target in each frame, and tints the target if it is a
 * building. The target is looked up by guid, or is the own object without one, and stays cached
 * until it goes or the cache is cleared. The effect flag belongs to the cached target: a new
 * lookup resets it, and the next update switches the effect on again.
 */
#include "World/Buildings/SyncWorldSceneObjectBehaviour.h"

#include "Engine/Records/ValueForms.h"
#include "World/Buildings/ConstructionBoxFactory.h"
#include "World/Buildings/SegmentSceneObject.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<SyncWorldSceneObjectBehaviour> registeredSyncWorldSceneObjectBehaviour;
}

void SyncWorldSceneObjectBehaviour::Construct(SegmentSceneObjectGetter& getter, Optional<SyncTarget> target) {
    _segmentSceneObjectGetter = &getter;
    if (target) _syncTargetGuid = target->Guid;
    if (!_useInitDestroyChildren) return;
    for (int i = 0; i < GetTransform().ChildCount(); ++i) Destroy(&GetTransform().GetChild(i).Owner());
}

void SyncWorldSceneObjectBehaviour::ChangeSyncTarget(SegmentGuid guid) {
    _syncTargetGuid = guid;
    // Has to come before the lookup, which would return the cached old target. It also takes tint
    // and effect from the old building.
    ClearCache();
    TryResolveSyncTarget();
}

Transform* SyncWorldSceneObjectBehaviour::TryResolveSyncTarget() {
    if (_cachedSyncTarget) return _cachedSyncTarget.Get();
    // An effect went with the building that had it, and one that is built anew has none yet.
    _enableEffect = false;
    // Looked for in every frame until it is there.
    SceneObject* target = _syncTargetGuid ? _segmentSceneObjectGetter->TryGet(*_syncTargetGuid) : &Owner();
    // A building without children has nothing to show yet, so it is not cached and is looked for
    // again. The own object counts as ready even without children.
    const bool isReady = target && (!_syncTargetGuid || target->GetTransform().ChildCount() > 0);
    _cachedSyncTarget = isReady ? &target->GetTransform() : nullptr;
    // Stays null for a target that is no building. Its scale still follows, and tinting is left
    // out.
    _cachedSyncSegment = isReady ? target->GetComponent<SegmentSceneObject>() : nullptr;
    return _cachedSyncTarget.Get();
}

void SyncWorldSceneObjectBehaviour::OnUpdate() {
    // When an animation switches the tint off, this frame just removes the effect. The scale
    // follows again from the next one.
    if (_enableEffect && !_useColorTint) return DisableEffect();
    Transform* target = TryResolveSyncTarget();
    if (!target) return;
    if (_useColorTint && !_enableEffect) EnableEffect();
    target->SetLocalScale(GetTransform().LocalScale());
    if (_useColorTint && _cachedSyncSegment) _cachedSyncSegment->SetStructureTint(_color);
}

void SyncWorldSceneObjectBehaviour::EnableEffect() {
    // Set even without a building, so that OnUpdate does not try again in each frame.
    _enableEffect = true;
    if (_cachedSyncSegment) _cachedSyncSegment->EnableEffect();
}

void SyncWorldSceneObjectBehaviour::DisableEffect() {
    _enableEffect = false;
    if (!_cachedSyncSegment) return;
    _cachedSyncSegment->SetStructureTint(Color::Clear);
    _cachedSyncSegment->DisableEffect();
}

void SyncWorldSceneObjectBehaviour::ClearCache() {
    if (_enableEffect) DisableEffect();
    _cachedSyncTarget = nullptr;
    _cachedSyncSegment = nullptr;
}

void SyncWorldSceneObjectBehaviour::OnDisable() {
    // Needs the cached target, so it comes before ClearCache. Otherwise the building would keep
    // the last size of the animation.
    if (_cachedSyncTarget) _cachedSyncTarget->SetLocalScale(Vector3::One);
    ClearCache();
}

void SyncWorldSceneObjectBehaviour::Describe(ComponentRecord<SyncWorldSceneObjectBehaviour>& record) {
    using Self = SyncWorldSceneObjectBehaviour;
    record.Fields<&Self::_useColorTint, &Self::_color, &Self::_useInitDestroyChildren>();
    record.Construct(&Self::Construct);
}

}
