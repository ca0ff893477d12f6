/*
 * Ties the focus on a building to the enabled state of two components. One gives the camera to a
 * handler that frames its building and, where an environment service is present, lets the world
 * fade back; the other does only the fading. What they work with comes by injection, as listed in
 * Describe, and must be there before OnEnable runs.
 */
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
    // The camera is given up before the link is cleared, as the ownership part points to the
    // handler that the link helps to keep alive.
    _link.Ownership.Unlink();
    _link = {};
    if (_environment) _environment->Deactivate();
}

void SegmentFocusBehaviour::Describe(ComponentRecord<SegmentFocusBehaviour>& record) {
    using Self = SegmentFocusBehaviour;
    record.Fields<&Self::_viewportOffset>();
    record.Injects<&Self::_cameras, &Self::_environment, &Self::_segment>();
}

void SegmentFocusEnvironmentBehaviour::OnEnable() { _environment->Activate(*_segment); }
void SegmentFocusEnvironmentBehaviour::OnDisable() { _environment->Deactivate(); }

void SegmentFocusEnvironmentBehaviour::Describe(ComponentRecord<SegmentFocusEnvironmentBehaviour>& record) {
    using Self = SegmentFocusEnvironmentBehaviour;
    record.Injects<&Self::_environment, &Self::_segment>();
}

namespace {

const RegisterComponent<SegmentFocusBehaviour> registeredSegmentFocus;
const RegisterComponent<SegmentFocusEnvironmentBehaviour> registeredSegmentFocusEnvironment;

}

}
