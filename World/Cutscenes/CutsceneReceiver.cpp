#include "World/Cutscenes/CutsceneReceiver.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Timelines/Timeline.h"

namespace Nimb::Game {

namespace {

const DebugLogger cutsceneLogger("CutsceneReceiver");

// Empty parts count.
std::vector<std::string> Split(const std::string& argument) {
    std::vector<std::string> parts{""};
    for (const char letter : argument) letter == '_' ? parts.emplace_back() : parts.back() += letter;
    return parts;
}

const LabelMarkerAsset& LabelOf(const std::shared_ptr<LabelMarkerAsset>& label) {
    if (!label) throw KeyNotFoundException("The marker leads to no label.");
    return *label;
}

template <class Signal>
const Signal* SignalOf(const Notification& notification) {
    const auto* marker = dynamic_cast<const SignalMarker*>(&notification);
    return marker ? dynamic_cast<const Signal*>(marker->Signal.get()) : nullptr;
}

}

void CutsceneReceiver::OnAwake() { _director = GetComponent<Director>(); }

double CutsceneReceiver::GetLabeledTime(const LabelMarkerAsset& label) const {
    const auto& markers = _director->Timeline()->MarkerTrack;
    if (!markers) cutsceneLogger.Error("Director " + Name() + "에 아무 마커도 존재하지 않습니다.");
    for (const auto& marker : markers ? markers->Markers : std::vector<std::shared_ptr<Marker>>()) {
        const auto* labeled = dynamic_cast<const LabelMarker*>(marker.get());
        if (labeled && labeled->Label && labeled->Label->IsSameAs(label)) return labeled->Time;
    }
    throw KeyNotFoundException("The timeline has no label " + label.Name);
}

void CutsceneReceiver::PauseAt(double time) const {
    _director->SetTime(time);
    _director->Evaluate();
    _director->Pause();
}

void CutsceneReceiver::Jump(const LabelMarkerAsset& label) {
    if (!_director || !_director->Timeline())
        return cutsceneLogger.Error("Director " + Name() + "에 아무 라벨도 존재하지 않습니다.");
    const double time = GetLabeledTime(label);
    _director->Pause();
    PauseAt(time);
    _director->Resume();
}

bool CutsceneReceiver::Holds(const std::string& argument) const { return _conditionPredicate(Split(argument)); }

void CutsceneReceiver::OnNotify(const Notification& notification) {
    if (dynamic_cast<const PauseMarker*>(&notification)) {
        PauseAt(notification.Time);
    } else if (const auto* jump = dynamic_cast<const JumpMarker*>(&notification)) {
        Jump(LabelOf(jump->Label));
    } else if (const auto* conditional = dynamic_cast<const ConditionJumpMarker*>(&notification)) {
        Handle(*conditional);
    } else if (const auto* stop = dynamic_cast<const ConditionStopMarker*>(&notification)) {
        if (_conditionPredicate && Holds(stop->Arg)) _director->Stop();
    } else if (const auto* signal = SignalOf<SignalAsset>(notification)) {
        Handle(*signal);
    }
}

void CutsceneReceiver::Handle(const ConditionJumpMarker& marker) {
    if (!_conditionPredicate) return cutsceneLogger.Error("ConditionJump를 계산할 함수가 등록되지 않았습니다.");
    for (const auto& [label, argument] : marker.Conditions) {
        if (Holds(argument)) return Jump(LabelOf(label));
    }
}

void CutsceneReceiver::Handle(const SignalAsset& signal) const {
    if (const auto* phase = dynamic_cast<const PhaseSignalAsset*>(&signal)) OnPhaseMarker(phase->Phase);
    if (const auto* state = dynamic_cast<const StateSignalAsset*>(&signal)) OnStateMarker(state->State);
}

CompletionSource<>& PhaseModel::operator[](PhaseType phase) {
    switch (phase) {
        case PhaseType::HideBackground: return HideBackground;
        case PhaseType::LoadNext: return LoadNext;
        case PhaseType::Close: return Close;
    }
    throw ArgumentOutOfRangeException("phase");
}

void PhaseSignalReceiver::OnNotify(const Notification& notification) {
    const auto* signal = _phaseModel ? SignalOf<PhaseSignalAsset>(notification) : nullptr;
    if (signal) (*_phaseModel)[signal->Phase].TrySetResult();
}
void PhaseSignalReceiver::Describe(ComponentRecord<PhaseSignalReceiver>& record) {
    record.Injects<&PhaseSignalReceiver::_phaseModel>();
}

void NotificationReceiver::OnNotify(const Notification& notification) {
    if (dynamic_cast<const NotificationMarker*>(&notification)) Callback(notification.Name, notification.Time);
}

namespace {
const RegisterComponent<CutsceneReceiver> registeredCutsceneReceiver;
const RegisterComponent<PhaseSignalReceiver> registeredPhaseSignalReceiver;
const RegisterComponent<NotificationReceiver> registeredNotificationReceiver;
}

}
