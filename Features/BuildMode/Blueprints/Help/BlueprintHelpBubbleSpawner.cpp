/*
 * Shows a help bubble some seconds after the ray of a dragged block has first passed near the next
 * planned place. The start of a drag subscribes to its rays, the first near ray sets the spawn
 * time, and each late update compares that time with the clock to show or hide the bubble. A
 * change in the blocks to place, or a click on the bubble, clears the time, and another near ray
 * has to start the wait again.
 */
#include "Features/BuildMode/Blueprints/Help/BlueprintHelpBubbleSpawner.h"

#include "Base/Geometry/CameraTranslator.h"
#include "Base/Time/ClockUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetEventBus.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Framework/Widgets/WorldAnchored/PlaceOnCanvas.h"
#include "Game/Analytics/ContentsPlay/ContentsPlayPlugins.h"
#include "Game/Openers/Stories.h"

namespace Nimb::Game {

void BlueprintHelpBubbleSpawner::OnStart() {
    const auto follow = [this](const RayStream& rays) { HandleOnDragBegin(rays); };
    _subscriptions += _progress->OnStepProceed.Subscribe([this] { HandleOnStepProceed(); });
    _subscriptions += _eventBus->StartDragOut.Subscribe(follow);
    _subscriptions += _eventBus->StartMove.Subscribe(follow);
    _bubble->SetActive(false);
    _signHome = _sign->AnchoredPosition();
    ResetState(Answer::None);
}

void BlueprintHelpBubbleSpawner::ResetState(Answer answer) {
    _blocksToPlace = _progress->BlocksToPlace();
    _answer = answer;
    _helpSpawnTime.reset();
}

void BlueprintHelpBubbleSpawner::HandleOnStepProceed() {
    // A step can proceed while the wanted blocks stay the same. Then the running wait and an
    // earlier refusal are kept.
    if (_blocksToPlace != _progress->BlocksToPlace()) ResetState(Answer::None);
}

void BlueprintHelpBubbleSpawner::HandleOnDragBegin(const RayStream& rays) {
    // There is one subscription for both kinds of drag, so a new drag takes the place of the last
    // one.
    _drag = rays->Subscribe([this](const DragRays& now) { HandleBlockDrag(now.Block); });
}

void BlueprintHelpBubbleSpawner::HandleBlockDrag(const Ray& ray) {
    // Once the time is set, later rays do not push it back: the wait counts from the first near
    // one. The check for empty also guards the front() in Target().
    if (_helpSpawnTime || _blocksToPlace.empty()) return;
    const Vector3 way = Target() - ray.Origin;
    const Vector3 along = ray.Direction.Normalized();
    // Taking away the part of the way that runs along the ray leaves the distance at right angles
    // to it. With a way of (3, 4, 0) and a ray along x, (0, 4, 0) is left: 4 is below the default
    // tolerance of 6 and counts as near.
    if ((way - along * Dot(way, along)).Length() >= _distanceTolerance) return;
    const int delay = _answer == Answer::Refused ? _refuseRaiseDelay : _minRaiseDelay;
    _helpSpawnTime = ClockUtils::Now(*_clock).AddSeconds(delay);
}

Vector3 BlueprintHelpBubbleSpawner::Target() const {
    return _structureRootProvider->Get().TransformPoint(_blocksToPlace.front().Placement.Pos.ToUnit());
}

void BlueprintHelpBubbleSpawner::OnLateUpdate() {
    const bool isDue = _helpSpawnTime && ClockUtils::Now(*_clock) > *_helpSpawnTime;
    const bool isShown = isDue && !_flags->HideGuides && !_blocksToPlace.empty();
    // Has to come before SetActive, while the bubble still tells whether it was hidden. So the log
    // hears of each appearance once and not of each frame.
    if (isShown && !_bubble->IsActiveSelf() && _buildAttractionLogParameterApplier) {
        _buildAttractionLogParameterApplier->SetHelpBot();
    }
    // Hidden guides do not clear the time, so a bubble that is due comes back as soon as they are
    // shown again.
    _bubble->SetActive(isShown);
    if (isShown) PlaceBubble();
}

void BlueprintHelpBubbleSpawner::PlaceBubble() {
    PlaceOnCanvas(_bubble->GetTransform(), *_cameraTranslator, Target());
    // Undoes the move to the wheel from an earlier frame. Without it the sign would not return to
    // its home once the block is out of the player's hand.
    _sign->SetAnchoredPosition(_signHome);
    const bool isBlockInHand = _roomInWheel->Parent()->Owner().IsActiveInHierarchy();
    if (isBlockInHand) _sign->SetPosition(_roomInWheel->Position());
}

void BlueprintHelpBubbleSpawner::HandleOnClickBubble() {
    // Counts as refused before the story has an answer. The cleared time hides the bubble at the
    // next late update, and the next wait is the refusal's: 20 seconds instead of 40 by default.
    ResetState(Answer::Refused);
    // Whoever says yes there is helped.
    if (_storyPlayer) _storyPlayer->PlayAsync("BlueprintHelp", "UIDialoguePopup");
}

void BlueprintHelpBubbleSpawner::Describe(ComponentRecord<BlueprintHelpBubbleSpawner>& record) {
    using Self = BlueprintHelpBubbleSpawner;
    record.Fields<&Self::_bubble, &Self::_sign, &Self::_roomInWheel, &Self::_distanceTolerance, &Self::_minRaiseDelay,
                  &Self::_refuseRaiseDelay>();
    record.Injects<&Self::_structureRootProvider, &Self::_progress, &Self::_flags, &Self::_clock, &Self::_eventBus,
                   &Self::_cameraTranslator, &Self::_storyPlayer, &Self::_buildAttractionLogParameterApplier>();
    record.Operations<&Self::HandleOnClickBubble>();
}

namespace {
const RegisterComponent<BlueprintHelpBubbleSpawner> registeredBlueprintHelpBubbleSpawner;
}

}
