#include "World/Buildings/ConstructionBoxAnimator.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Engine/Timelines/Director.h"
#include "Engine/Timelines/Timeline.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"
#include "World/Land/Resizable/ResizableSegment.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger constructionBoxAnimatorLogger{"ConstructionBoxAnimator"};
const RegisterComponent<ConstructionBoxAnimator> registeredConstructionBoxAnimator;
const RegisterComponent<ConstructionBoxHideBehaviour> registeredConstructionBoxHideBehaviour;

}

void ConstructionBoxAnimator::OnAwake() { _director = GetComponent<Director>(); }

void ConstructionBoxAnimator::OnEnable() {
    if (_isActivated) return Owner().SetActive(false);
    JumpTo(_isCompleted ? _completeMarker : _startMarker);
    if (_size != UChunk2()) ApplySize();
}

void ConstructionBoxAnimator::SetSize(const UChunk2& size) {
    _size = size;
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
    if (!_isActivated && _director) _director->Pause();
}

void ConstructionBoxAnimator::JumpTo(const std::string& marker) {
    const Timeline* timeline = _director ? _director->Timeline() : nullptr;
    const auto* track = timeline ? timeline->MarkerTrack.get() : nullptr;
    const std::vector<std::shared_ptr<Marker>> markers =
        track ? track->Markers : std::vector<std::shared_ptr<Marker>>();
    const auto found = std::ranges::find(markers, marker, [](const auto& candidate) { return candidate->Name; });
    if (found == markers.end()) {
        return constructionBoxAnimatorLogger.Error(&Owner(),
                                                   "Director " + Name() + "에 아무 라벨도 존재하지 않습니다.");
    }
    _director->Pause();
    _director->SetTime((*found)->Time);
    _director->Evaluate();
    _director->Resume();
}

void ConstructionBoxAnimator::Describe(ComponentRecord<ConstructionBoxAnimator>& record) {
    record.Field<&ConstructionBoxAnimator::_startMarker>();
    record.Field<&ConstructionBoxAnimator::_completeMarker>();
    record.Field<&ConstructionBoxAnimator::_activateMarker>();
    record.Operation("OnCompleteClipEnd", &ConstructionBoxAnimator::OnCompleteClipEnd);
}

void ConstructionBoxHideBehaviour::Construct(const SegmentRecordSet& segments, SegmentSceneObjectGetter& getter) {
    for (const auto& segment : segments.SelectUnderConstruction()) {
        const SceneObject* object = getter.Get(segment->Guid);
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
