/*
 * Declares a base for guides that wait for a movement, and two guides built on it, one for the
 * camera and one for walking. The base owns the task and the showing and hiding; a derived guide
 * only says where the movement starts and when it is enough.
 */
#pragma once

#include "Engine/Core/Vector.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Game {

// Shows a movement until the player has made it.
class MovementGuide : public Component {
public:
    // Cancelled when the guide goes before.
    Task<> WaitAsync();

    void OnUpdate() override;
    // Does nothing after success, when the task already has its result.
    void OnDisable() override { _done.TrySetCancelled(); }
    static void Describe(ComponentRecord<MovementGuide>&) {}

protected:
    // Called once per WaitAsync, while the guide may still be inactive.
    virtual void Begin() = 0;
    // Asked on every update, so it should be cheap and change nothing.
    virtual bool IsDone() const = 0;

private:
    // Replaced by each WaitAsync, so a guide can be used again.
    CompletionSource<> _done;
};

// He looks around.
class UICameraDragGuidePresenter : public MovementGuide {
public:
    static void Describe(ComponentRecord<UICameraDragGuidePresenter>& record);

private:
    void Begin() override;
    bool IsDone() const override;

    // In degrees.
    float _rootSpinThreshold = 25, _elbowTiltThreshold = 12;
    const CameraArm* _cameraArm = nullptr;
    float _initialCameraRootSpin = 0, _initialCameraElbowTilt = 0;
};

// He walks.
class UIJoyStickGuidePresenter : public MovementGuide {
public:
    static void Describe(ComponentRecord<UIJoyStickGuidePresenter>& record);

private:
    void Begin() override;
    bool IsDone() const override;

    // Straight distance from the starting point, so walking in a small circle is not enough.
    float _playerCharacterMovingThreshold = 3;
    const PipoCharacterProvider* _playerCharacter = nullptr;
    Vector3 _initialPosition;
};

}
