/*
 * Starts the village edit with a building that the player presses long enough. A press that
 * becomes possible starts a short wait, after which a ray finds the building under the finger and
 * a ring begins to fill over it. When the gesture is recognized, the edit starts with that
 * building. Any other change of state except to idle drops the search and hides the ring.
 */
#include "Features/VillageEdit/Editing/Mode/SegmentLongPressManager.h"

#include <algorithm>

#include "Base/Types/KeySets.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/VillageEdit/Editing/Buildings/SegmentProxyRaycaster.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Modes/ModeParts.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"
#include "World/Taps/GestureProvider.h"

namespace Nimb::Game {

namespace {

// Every tap would flash otherwise.
constexpr float detectionDelay = 0.28f;

}

void UIBuildingPullOutIndicator::OnUpdate() {
    _heldFor += Time::UnscaledDelta();
    // With a duration of 0.5 seconds, 0.2 held gives 0.4 of the ring. The limit keeps it full from
    // then on.
    _ring->FillAmount = std::min(_heldFor / _duration, 1.0f);
}

void UIBuildingPullOutIndicator::Describe(ComponentRecord<UIBuildingPullOutIndicator>& record) {
    using Self = UIBuildingPullOutIndicator;
    record.Fields<&Self::_ring, &Self::_duration>();
}

void SegmentLongPressManager::OnStart() {
    const auto* original = AssetCatalog::Instance().Find<SceneObject>("UIBuildingPullOutIndicator");
    _press = _gestures->LongPressGesture;
    // The gesture belongs to the provider, so its usual time is kept and given back in OnDestroy.
    _usualTimeToPress = _press->TimeToPress;
    // Without the asset there is no ring, and the gesture keeps its usual time.
    if (original) {
        SceneObject& indicator = Templates::Instantiate(*original, &_pins->GetTransform(), *_container);
        indicator.SetActive(false);
        _indicator = indicator.GetComponent<UIBuildingPullOutIndicator>();
        // The ring only starts after the delay, so both times are added to have it full when the
        // press is recognized. A ring of 0.5 seconds gives 0.78 in all.
        _press->TimeToPress = detectionDelay + _indicator->Duration();
    }
    _changes = _press->StateChanged.Subscribe([this](GestureState, GestureState state) { HandleStateChange(state); });
}

void SegmentLongPressManager::OnDestroy() {
    // Ends a running search first, since it would go on to use this object.
    Cancel();
    _changes.Dispose();
    if (_indicator) Destroy(&_indicator->Owner());
    if (_press) _press->TimeToPress = _usualTimeToPress;
}

void SegmentLongPressManager::HandleStateChange(GestureState state) {
    if (_featureLock->IsLocked(FeatureType::VillageEditMode)) return;
    // Copied before Cancel clears it, as the recognized case below still needs it.
    const auto held = _detecting;
    if (state == GestureState::Idle) return;
    Cancel();
    if (state == GestureState::Possible) {
        // Cancel disposed of the old source, so each press gets a new one with its own token.
        _detection = {};
        DetectAsync(_detection.Token());
    } else if (state == GestureState::Recognized && held) {
        // Only reached with a building found: a press recognized before the search is done starts
        // nothing.
        _starter->StartAsync(*held);
    }
}

void SegmentLongPressManager::Cancel() {
    _detection.CancelAndDispose();
    _detecting.reset();
    if (_indicator) _indicator->Owner().SetActive(false);
}

Task<> SegmentLongPressManager::DetectAsync(CancellationToken token) {
    // Unscaled, like the ring's own clock, so the two stay in step when game time is slowed or
    // stopped.
    co_await Delay(detectionDelay, DelayClock::Unscaled, token);
    // Read after the wait, so it is where the finger is now, not where it came down.
    const Vector2 finger = _press->ScreenPosition();
    const Ray ray = _worldCamera->ScreenPointToRay({finger.x, finger.y, 0});
    const auto pressed = RaycastSegment(*_raycaster3D, *_raycaster2D, ray);
    const auto segment = pressed ? _village->SegmentRecordSet.TryGet(*pressed) : nullptr;
    // Gives up the press when the ray hits nothing, or something that is not in the village's
    // records.
    if (!segment) co_return _press->Cancel();
    _detecting = pressed;
    if (_indicator) ShowIndicator(*segment);
}

void SegmentLongPressManager::ShowIndicator(const SegmentRecord& segment) {
    constexpr float height = 8;
    _indicator->GetTransform().SetLocalPosition(XZ(segment.LocalCenter()).XYZ(height));
    // Restarted before it is shown, so that the ring does not go on from the last press.
    _indicator->Restart();
    _indicator->Owner().SetActive(true);
}

void SegmentLongPressManager::Describe(ComponentRecord<SegmentLongPressManager>& record) {
    using Self = SegmentLongPressManager;
    record.Injects<&Self::_container, &Self::_featureLock, &Self::_gestures, &Self::_raycaster3D, &Self::_raycaster2D,
                   &Self::_worldCamera, &Self::_pins, &Self::_village, &Self::_starter>();
}

namespace {
const RegisterComponent<UIBuildingPullOutIndicator> registeredUIBuildingPullOutIndicator;
// Registered for the player's own village, the mode in which a press can lead to an edit.
const RegisterModePart<SegmentLongPressManager> registeredSegmentLongPressManager(GameModeKeys::MyVillage);
}

}
