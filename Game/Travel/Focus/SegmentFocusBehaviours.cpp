#include "Game/Travel/Focus/SegmentFocusBehaviours.h"

#include "Engine/Records/ValueForms.h"
#include "Game/Travel/Focus/SegmentFocusEnvironmentService.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

void SegmentFocusBehaviour::OnEnable() {
    _link = _cameras->Create(*_segment, _viewportOffset);
    _link.Ownership.Link();
    if (_environment) _environment->Activate(_segment->Guid);
}

void SegmentFocusBehaviour::OnDisable() {
    _link.Ownership.Unlink();
    _link = {};
    if (_environment) _environment->Deactivate();
}

void SegmentFocusBehaviour::Describe(ComponentRecord<SegmentFocusBehaviour>& record) {
    record.Field<&SegmentFocusBehaviour::_viewportOffset>();
    record.Inject(&SegmentFocusBehaviour::_cameras);
    record.Inject(&SegmentFocusBehaviour::_environment);
    record.Inject(&SegmentFocusBehaviour::_segment);
}

void SegmentFocusEnvironmentBehaviour::OnEnable() { _environment->Activate(*_segment); }
void SegmentFocusEnvironmentBehaviour::OnDisable() { _environment->Deactivate(); }

void SegmentFocusEnvironmentBehaviour::Describe(ComponentRecord<SegmentFocusEnvironmentBehaviour>& record) {
    record.Inject(&SegmentFocusEnvironmentBehaviour::_environment);
    record.Inject(&SegmentFocusEnvironmentBehaviour::_segment);
}

namespace {

const RegisterComponent<SegmentFocusBehaviour> registeredSegmentFocus;
const RegisterComponent<SegmentFocusEnvironmentBehaviour> registeredSegmentFocusEnvironment;

}

}
