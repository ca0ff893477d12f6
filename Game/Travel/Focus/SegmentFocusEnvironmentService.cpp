/*
 * Makes one building stand out: Activate overrides the render mask, lets the world around turn
 * transparent and switches on the building's effect, and Deactivate takes this back. The effect
 * outlasts Deactivate by a short delay, during which its object waits in _segmentToEnd, while
 * _segmentToFocus and _segmentGuidToFocus stand for the focus in force. A respawn during the focus
 * moves it to the new object. Both ends are announced on the event bus.
 */
#include "Game/Travel/Focus/SegmentFocusEnvironmentService.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Await.h"
#include "Game/Travel/Focus/RoamingWorldTransparencyService.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/Buildings/SegmentSceneObject.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"
#include "World/Core/RenderMaskManager.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger focusLogger("SegmentFocusEnvironmentService");
// The world around it has become opaque by then.
constexpr float EffectEndDelay = 0.3f;

}

SegmentFocusEnvironmentService::SegmentFocusEnvironmentService(Named<RenderMaskManager, "WorldRoaming"> renderMasks,
                                                               const SegmentSceneObjectGetter& segments,
                                                               RoamingWorldTransparencyService& transparency,
                                                               GameEventBus& events)
    : _renderMasks(renderMasks), _segments(segments), _transparency(transparency), _events(events) {
    _respawns = events.OnRespawnedSegment.Subscribe(
        [this](const std::shared_ptr<SegmentRecord>& segment) { OnRespawned(*segment); });
}

SegmentSceneObject* SegmentFocusEnvironmentService::Find(SegmentGuid segment) const {
    SceneObject* const found = _segments.TryGet(segment);
    return found ? found->GetComponent<SegmentSceneObject>() : nullptr;
}

void SegmentFocusEnvironmentService::Activate(SegmentGuid segment, float alpha) {
    // Calls are not counted: a second Activate does nothing, not even send the event, and the
    // first Deactivate ends the focus.
    if (std::exchange(_activated, true)) return;
    // Or it would not fade with the others.
    EndEffect();
    _renderMasks.SetOverride(RenderMask::BelowDetailed, *this);
    _transparency.Activate(RoamingWorldTransparencyOption::AllButSegmentSkin, segment);
    _segmentToFocus = Find(segment);
    if (_segmentToFocus) {
        _segmentToFocus->EnableEffect();
        _segmentToFocus->SetStructureAlpha(alpha);
        _segmentGuidToFocus = segment;
    }
    _events.OnFocusSegment(segment);
}

void SegmentFocusEnvironmentService::Deactivate() {
    if (!std::exchange(_activated, false)) return;
    _segmentGuidToFocus.reset();
    if (const auto focused = std::exchange(_segmentToFocus, {})) {
        // Set before the call, as EndEffectAsync reads it to remember whose effect it has to end.
        _segmentToEnd = focused;
        EndEffectAsync();
    } else if (Scenes::IsLoaded()) {
        // Once the scene is unloaded a missing object is to be expected, so it counts as an error
        // only before that.
        focusLogger.Error("포커스된 게임오브젝트가 없습니다.");
    }
    _renderMasks.UnsetOverride(*this);
    _transparency.Deactivate();
    _events.OnUnfocusSegment();
}

Task<> SegmentFocusEnvironmentService::EndEffectAsync() {
    const Handle<SegmentSceneObject> segment = _segmentToEnd;
    co_await Delay(EffectEndDelay);
    // If A is left at 0 s and B focused at 0.1 s, Activate has already ended A's effect and
    // emptied _segmentToEnd, so at 0.3 s A no longer matches and nothing more happens.
    if (segment == _segmentToEnd) EndEffect();
}

void SegmentFocusEnvironmentService::EndEffect() {
    if (const auto segment = std::exchange(_segmentToEnd, {})) segment->DisableEffect();
}

void SegmentFocusEnvironmentService::OnRespawned(const SegmentRecord& segment) {
    // An empty optional equals no guid, so respawns outside a focus are ignored.
    if (_segmentGuidToFocus != segment.Guid) return;
    SegmentSceneObject* const respawned = Find(segment.Guid);
    if (!respawned) return;
    _segmentToFocus = respawned;
    respawned->EnableEffect();
    respawned->SetStructureAlpha(1);
}

}
