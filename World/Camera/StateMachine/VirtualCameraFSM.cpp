/*
 * Runs one node at a time and mixes two cameras: ControlCamera, which carries the node's pass, and
 * BlendFromCamera, which holds the state a blend started from. An update moves the blend on,
 * mixes, looks for a due transition and last applies the post-process to the copy it hands out. A
 * transition starts from the mixed state, so one that cuts a blend short goes on from where the
 * view stood.
 */
#include "World/Camera/StateMachine/VirtualCameraFSM.h"

#include <algorithm>

namespace Nimb::Game {

namespace {

// Slots of the machine's own mixer.
constexpr int controlSlot = 0;
constexpr int blendFromSlot = 1;

}

// The first id has to name an existing node, as its pass is read at once. _currentNode points into
// _nodes, which is const and is built before it.
VirtualCameraFSM::VirtualCameraFSM(const CameraState& cameraState, int currentNodeId, Nodes nodes)
    : ControlCamera(std::make_shared<VirtualCamera>(cameraState)),
      BlendFromCamera(std::make_shared<VirtualCamera>(CameraState())),
      _nodes(std::move(nodes)),
      _currentNode(GetNode(currentNodeId)) {
    ControlCamera->Pass = _currentNode->Pass;
    _mixer.Add(ControlCamera);
    _mixer.Add(BlendFromCamera);
    _mixer.AdjustWeightTo1(controlSlot);
}

const VirtualCameraFSMNode* VirtualCameraFSM::GetNode(int nodeId) const {
    const auto& node = _nodes.at(static_cast<std::size_t>(nodeId));
    return node ? &*node : nullptr;
}

CameraState VirtualCameraFSM::Get() const {
    CameraState state = _mixer.Get();
    if (_postProcessPass) _postProcessPass->Apply(state, 0);
    return state;
}

CameraState VirtualCameraFSM::Update(float deltaTime) {
    if (_blendTimer.IsValid()) {
        const float weight = _blendEaseMethod(_blendTimer.Update(deltaTime));
        if (weight > 0) _mixer.IncreaseWeightTo(controlSlot, weight);
    }
    CameraState state = _mixer.Update(deltaTime);
    if (const VirtualCameraFSMTransition2* transition = FindDueTransition(state)) {
        TransitionTo(state, transition->TargetId);
        // Read anew, because the exit and entry may have changed the state. Get is used so that
        // time does not pass twice in one update.
        state = _mixer.Get();
    }
    if (_postProcessPass) _postProcessPass->Apply(state, deltaTime);
    return state;
}

const VirtualCameraFSMTransition2* VirtualCameraFSM::FindDueTransition(const CameraState& state) const {
    // One that leads nowhere must not keep the others from their turn.
    const auto found = std::ranges::find_if(_currentNode->Transitions, [&](const auto& transition) {
        return GetNode(transition.TargetId) && transition.Trigger->Check(state);
    });
    return found == _currentNode->Transitions.end() ? nullptr : &*found;
}

void VirtualCameraFSM::StartBlend(std::optional<float> duration, BlendEaseMethod easeMethod) {
    _blendTimer = BlendTimer::CreateActive(duration.value_or(0));
    _blendEaseMethod = std::move(easeMethod);
    // With a duration the old view starts at full weight and the control camera gains on it.
    // Without one the control camera is shown at once.
    _mixer.AdjustWeightTo1(duration ? blendFromSlot : controlSlot);
}

void VirtualCameraFSM::TransitionTo(const CameraState& fromCameraState, int toNodeId) {
    const VirtualCameraFSMNode* node = GetNode(toNodeId);
    if (!node) return;
    const VirtualCameraFSMNode& old = *std::exchange(_currentNode, node);
    // OnExit runs before OnEnter, which sees what it returned. Idle clears the velocity this way,
    // so a pan starts from rest.
    const CameraState from = old.OnExit ? old.OnExit(fromCameraState, toNodeId) : fromCameraState;
    ControlCamera->Pass = node->Pass;
    const auto blend = node->OnEnter ? node->OnEnter(from, old.Id) : std::nullopt;
    ControlCamera->State = blend ? blend->State : from;
    if (blend) BlendFromCamera->State = from;
    StartBlend(blend ? std::optional(blend->Duration) : std::nullopt,
               CameraArmTweenerUtils::ToMethod(CameraBlendingEaseType::EaseOutQuad));
}

void VirtualCameraFSM::Reset(int nodeId, const CameraState& cameraState, std::optional<float> blendDuration,
                             BlendEaseMethod blendEaseMethod) {
    // Taken before the control state is overwritten, or the new target would be mixed into the
    // start of the blend.
    if (blendDuration) BlendFromCamera->State = Get();
    ControlCamera->State = cameraState;
    _currentNode = GetNode(nodeId);
    // With the old node's pass, a finger that is still down would drag the target along.
    ControlCamera->Pass = _currentNode->Pass;
    StartBlend(blendDuration, std::move(blendEaseMethod));
}

VirtualCameraFSM* VirtualCameraUtils::ToFSM(IVirtualCamera* camera) {
    auto* machine = dynamic_cast<VirtualCameraFSM*>(camera);
    if (camera && !machine) throw InvalidCastException("The camera is no state machine.");
    return machine;
}

}
