#pragma once

#include "World/Camera/Mixing/BlendTimer.h"
#include "World/Camera/Mixing/VirtualCameraMixer.h"
#include "World/Camera/StateMachine/Triggers.h"

namespace Nimb::Game {

namespace CameraFSMNodeId {

enum : int { Identity = 0, Idle = 1, GesturePan = 2, GestureTwoPoint = 3, RightClick = 5 };

}

struct VirtualCameraFSMTransition2 {
    int TargetId = 0;
    TriggerPointer Trigger;
};

struct VirtualCameraFSMNode {
    struct Blend {
        CameraState State;
        float Duration = 0;
    };
    using OnEnterDelegate = std::function<std::optional<Blend>(const CameraState& state, int fromNodeId)>;
    using OnExitDelegate = std::function<CameraState(const CameraState& state, int toNodeId)>;

    int Id = 0;
    // Runs while the node is the current one.
    std::shared_ptr<ICameraPass2> Pass = IdentityPass::Instance;
    // The first one that is due is taken.
    std::vector<VirtualCameraFSMTransition2> Transitions;
    // May answer with a state to blend to. Both may be none.
    OnEnterDelegate OnEnter;
    OnExitDelegate OnExit;
};

// A camera that does one thing at a time, such as following one finger or two.
class VirtualCameraFSM : public IVirtualCamera, public std::enable_shared_from_this<VirtualCameraFSM> {
public:
    // The nodes stand at their ids. Those that are missing cannot be reached.
    using Nodes = std::vector<std::optional<VirtualCameraFSMNode>>;

    VirtualCameraFSM(const CameraState& cameraState, int currentNodeId, Nodes nodes);

    CameraState Get() const override;
    CameraState Update(float deltaTime) override;
    void TransitionTo(const CameraState& fromCameraState, int toNodeId);
    // Jumps, or blends from what is to be seen now. No node is told of it.
    void Reset(int nodeId, const CameraState& cameraState, std::optional<float> blendDuration,
               BlendEaseMethod blendEaseMethod);

    int CurrentNodeId() const { return _currentNode->Id; }
    bool IsBlending() const { return _blendTimer.Running(); }
    // Null when it is missing. Throws a std::out_of_range for what was never an id.
    const VirtualCameraFSMNode* GetNode(int nodeId) const;

    void SetPostProcess(std::shared_ptr<ICameraPass2> pass) { _postProcessPass = std::move(pass); }
    void SetAdditionalProcess(std::shared_ptr<ICameraPass2> pass) { ControlCamera->AdditionalPass = std::move(pass); }

    // What the player moves, and where a blend started.
    const std::shared_ptr<VirtualCamera> ControlCamera;
    const std::shared_ptr<VirtualCamera> BlendFromCamera;

private:
    const VirtualCameraFSMTransition2* FindDueTransition(const CameraState& state) const;
    void StartBlend(std::optional<float> duration, BlendEaseMethod easeMethod);

    const Nodes _nodes;
    const VirtualCameraFSMNode* _currentNode;
    VirtualCameraMixer _mixer;
    BlendTimer _blendTimer;
    BlendEaseMethod _blendEaseMethod;
    std::shared_ptr<ICameraPass2> _postProcessPass;
};

namespace VirtualCameraUtils {

// Null stays null. Throws an InvalidCastException for another kind.
VirtualCameraFSM* ToFSM(IVirtualCamera* camera);

}

}
