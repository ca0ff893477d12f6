/*
 * Keeps at most one tween and a camera pass that advances it. The pass is inserted by the
 * constructor and stays until Dispose, doing nothing while no tween is set.
 */
#pragma once

#include <optional>

#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Framework/Widgets/Cameras/IGameModeCameraPostprocess.h"

namespace Nimb::Game {

// Lets the camera glide up and down to what is edited.
class CameraHeightTweener : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    CameraHeightTweener(Framework::IGameModeCameraPostprocess& postprocess, const IStructureRootProvider& structureRoot,
                        const IBuildArea& buildArea);

    // Replaces a running tween, and the new one goes on from the height reached so far.
    void StartTween(float targetHeight, float duration) { _currentTween = Tween{duration, targetHeight}; }
    void StopTween() { _currentTween.reset(); }
    void Dispose() override;

private:
    struct Tween {
        // In seconds.
        float Left = 0;
        float FinalValue = 0;
    };

    CameraState Glide(const CameraState& state, float deltaTime);

    Framework::IGameModeCameraPostprocess& _postprocess;
    const IStructureRootProvider& _structureRoot;
    const IBuildArea& _buildArea;
    std::optional<Tween> _currentTween;
    // Holds this, so Dispose must take it out before the object goes, and while the postprocess
    // still exists.
    ActionPass _additionalPass{[this](const CameraState& state, float deltaTime) { return Glide(state, deltaTime); }};
};

}
