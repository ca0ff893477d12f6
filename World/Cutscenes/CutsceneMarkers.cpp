#include "World/Cutscenes/CutsceneMarkers.h"

#include "Engine/Records/Record.h"

namespace Nimb::Game {

namespace {

const RegisterKind<LabelMarkerAsset, LabelMarkerAsset> registeredLabelMarkerAsset;
const RegisterKind<Marker, LabelMarker> registeredLabelMarker;
const RegisterKind<Marker, JumpMarker> registeredJumpMarker;
const RegisterKind<Marker, ConditionJumpMarker> registeredConditionJumpMarker;
const RegisterKind<Marker, ConditionStopMarker> registeredConditionStopMarker;
const RegisterKind<Marker, PauseMarker> registeredPauseMarker;
const RegisterKind<Marker, NotificationMarker> registeredNotificationMarker;
const RegisterKind<SignalAsset, PhaseSignalAsset> registeredPhaseSignalAsset;
const RegisterKind<SignalAsset, StateSignalAsset> registeredStateSignalAsset;

}

void LabelMarker::Describe(Record<LabelMarker>& record) {
    record.Extends<Marker>();
    record.Field("label", &LabelMarker::Label);
}
void JumpMarker::Describe(Record<JumpMarker>& record) {
    record.Extends<Notification>();
    record.Field("label", &JumpMarker::Label);
}
void ConditionJumpMarker::Condition::Describe(Record<Condition>& record) {
    using Self = Condition;
    record.Field("label", &Self::Label);
    record.Field("arg", &Self::Arg);
}
void ConditionJumpMarker::Describe(Record<ConditionJumpMarker>& record) {
    record.Extends<Notification>();
    record.Field("conditions", &ConditionJumpMarker::Conditions);
}
void ConditionStopMarker::Describe(Record<ConditionStopMarker>& record) {
    record.Extends<Notification>();
    record.Field("arg", &ConditionStopMarker::Arg);
}
void PhaseSignalAsset::Describe(Record<PhaseSignalAsset>& record) {
    record.Extends<SignalAsset>();
    record.Field("phase", &PhaseSignalAsset::Phase);
}
void StateSignalAsset::Describe(Record<StateSignalAsset>& record) {
    record.Extends<SignalAsset>();
    record.Field("state", &StateSignalAsset::State);
}

}
