/*
 * Moves a scaffold through its timeline by jumping to labels, and hides scaffolds from outside.
 * Two flags hold how far the story has come, so that enabling the object again can pick the
 * matching label. The hiding component collects its flags once, when it is constructed, and then
 * sets or unsets them as it is itself enabled or disabled.
 */
#include "World/Buildings/ConstructionBoxAnimator.h"

#include "Engine/Timelines/Director.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"
#include "World/Cutscenes/CutsceneReceiver.h"
#include "World/Land/Resizable/ResizableSegment.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<ConstructionBoxAnimator> registeredConstructionBoxAnimator;
const RegisterComponent<ConstructionBoxHideBehaviour> registeredConstructionBoxHideBehaviour;

}

void ConstructionBoxAnimator::OnAwake() {
    _cutsceneReceiver = GetComponent<CutsceneReceiver>();
    _director = GetComponent<Director>();
}

void ConstructionBoxAnimator::OnEnable() {
    // An activated scaffold switches its own object off again, so enabling the parent later does
    // not bring it back.
    if (_isActivated) return Owner().SetActive(false);
    JumpTo(_isCompleted ? _completeMarker : _startMarker);
    // A size equal to the default counts as not yet given, and the object then keeps the size it
    // has.
    if (_size != UChunk2()) ApplySize();
}

void ConstructionBoxAnimator::SetSize(const UChunk2& size) {
    _size = size;
    // While the object is inactive the size is only stored, and OnEnable applies it later.
    if (Owner().IsActiveInHierarchy()) ApplySize();
}

void ConstructionBoxAnimator::ApplySize() { ResizableSegment::ApplySegmentSize(Owner(), _size); }

void ConstructionBoxAnimator::PlayComplete() {
    _isCompleted = true;
    JumpTo(_completeMarker);
}

void ConstructionBoxAnimator::PlayActivate() {
    _isCompleted = _isActivated = true;
    JumpTo(_activateMarker);
}

void ConstructionBoxAnimator::OnCompleteClipEnd() {
    // Holds the finished, still wrapped building until PlayActivate. Once activated, the timeline
    // has to run on through the uncovering, so it is not paused.
    if (!_isActivated && _director) _director->Pause();
}

void ConstructionBoxAnimator::JumpTo(const std::shared_ptr<LabelMarkerAsset>& label) {
    if (_cutsceneReceiver && label) _cutsceneReceiver->Jump(*label);
}

void ConstructionBoxAnimator::Describe(ComponentRecord<ConstructionBoxAnimator>& record) {
    using Self = ConstructionBoxAnimator;
    record.Fields<&Self::_startMarker, &Self::_completeMarker, &Self::_activateMarker>();
    record.Operations<&Self::OnCompleteClipEnd>();
}

void ConstructionBoxHideBehaviour::Construct(const SegmentRecordSet& segments, SegmentSceneObjectGetter& getter) {
    for (const auto& segment : segments.SelectUnderConstruction()) {
        // What lies out of sight has none.
        const SceneObject* object = getter.TryGet(segment->Guid);
        auto* box = object ? object->GetComponentInChildren<ConstructionBoxAnimator>() : nullptr;
        if (box) _hideFlags.emplace_back(box->Owner());
    }
    // The container comes after the first enabling.
    if (IsActiveAndEnabled()) OnEnable();
}

void ConstructionBoxHideBehaviour::OnEnable() {
    for (HideFlag& flag : _hideFlags) flag.Set(this);
}

void ConstructionBoxHideBehaviour::OnDisable() {
    for (HideFlag& flag : _hideFlags) flag.Unset(this);
}

void ConstructionBoxHideBehaviour::Describe(ComponentRecord<ConstructionBoxHideBehaviour>& record) {
    record.Construct(&ConstructionBoxHideBehaviour::Construct);
}

}
