#include "World/Buildings/SegmentBehaviours.h"

#include "World/Buildings/SegmentSceneObject.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"
#include "World/Buildings/SegmentServices.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<SegmentOutlineTest> registeredSegmentOutlineTest;
}

SegmentHideBehaviour& SegmentHideBehaviour::Instantiate(SceneObject& object, Container& container, SegmentGuid guid) {
    auto& behaviour = object.AddComponent<SegmentHideBehaviour>();
    behaviour.SetEnabled(false);
    behaviour._getter = container.Resolve<SegmentSceneObjectGetter>();
    behaviour._guid = guid;
    behaviour.SetEnabled(true);
    return behaviour;
}

void SegmentHideBehaviour::OnEnable() {
    if (!_getter) return;
    if (!_segment) {
        const SceneObject* object = _getter->Get(_guid);
        _segment = object ? object->GetComponent<SegmentSceneObject>() : nullptr;
    }
    if (_segment) _segment->IncreaseHideCount();
}

void SegmentHideBehaviour::OnDisable() {
    if (!_getter) return;
    // It may have been built anew since, and then it is still hidden.
    const SceneObject* object = _getter->TryGet(_guid);
    _segment = object ? object->GetComponent<SegmentSceneObject>() : nullptr;
    if (_segment) _segment->DecreaseHideCount();
}

void SegmentOutlineBehaviour::Set(SegmentOutlineService& service, SegmentGuid guid) {
    const bool wasEnabled = IsEnabled();
    SetEnabled(false);
    _outlineService = service;
    _segmentGuid = guid;
    SetEnabled(wasEnabled);
}

void SegmentOutlineBehaviour::OnEnable() {
    if (_outlineService) _outlineService->Create(_segmentGuid);
}

void SegmentOutlineBehaviour::OnDisable() {
    if (_outlineService) _outlineService->Destroy(_segmentGuid);
}

void SegmentOutlineTest::CreateOutline() { _outlineService->Create(SegmentGuid(Guid::Parse(Segment))); }

void SegmentOutlineTest::DestroyOutline() { _outlineService->Destroy(SegmentGuid(Guid::Parse(Segment))); }

void SegmentOutlineTest::Describe(ComponentRecord<SegmentOutlineTest>& record) {
    record.Field<&SegmentOutlineTest::Segment>();
    record.Inject(&SegmentOutlineTest::_outlineService);
    record.Operation("CreateOutline", &SegmentOutlineTest::CreateOutline);
    record.Operation("DestroyOutline", &SegmentOutlineTest::DestroyOutline);
}

}
