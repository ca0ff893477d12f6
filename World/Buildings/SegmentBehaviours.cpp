/*
 * Binds hiding and outlining of a building to the enabling of components, and offers the outline
 * as two operations for testing.
 */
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
    // Adding a component may enable it at once, before it knows its building. Switching it off and
    // on around the assignments makes OnEnable run with both fields filled.
    behaviour.SetEnabled(false);
    behaviour._getter = container.Resolve<SegmentSceneObjectGetter>();
    behaviour._guid = guid;
    behaviour.SetEnabled(true);
    return behaviour;
}

void SegmentHideBehaviour::OnEnable() {
    // Asked first, since it logs a building that is missing.
    if (_getter && _getter->Get(_guid)) _hidden = _getter->Hide(_guid);
}

void SegmentOutlineBehaviour::Set(SegmentOutlineService& service, SegmentGuid guid) {
    const bool wasEnabled = IsEnabled();
    // Disabling comes before the new values, so that OnDisable still removes the outline of the
    // old building through the old service. A component that was disabled stays so and draws
    // nothing yet.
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

// The text is parsed on each call, so the outline goes to whichever building it names at that
// moment.
void SegmentOutlineTest::CreateOutline() { _outlineService->Create(SegmentGuid(Guid::Parse(Segment))); }

void SegmentOutlineTest::DestroyOutline() { _outlineService->Destroy(SegmentGuid(Guid::Parse(Segment))); }

void SegmentOutlineTest::Describe(ComponentRecord<SegmentOutlineTest>& record) {
    using Self = SegmentOutlineTest;
    record.Fields<&Self::Segment>();
    record.Injects<&Self::_outlineService>();
    record.Operations<&Self::CreateOutline, &Self::DestroyOutline>();
}

}
