#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Objects/RectTransform.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Framework/Widgets/Cameras/IGameModeCameraPostprocess.h"

namespace Nimb::Game {

// While the list of blocks covers the right part of the screen, the building is seen in the middle of the rest.
class CameraBesideInventory : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<CameraBesideInventory>& record);

private:
    CameraState Shift(CameraState state, float deltaTime);
    void MoveTowards(float offset, float deltaTime);
    // Of the screen's width.
    float FindOffset() const;

    Handle<RectTransform> _inventory;
    float _offset = 0;
    bool _isDragging = false;
    Framework::IGameModeCameraPostprocess* _postprocess = nullptr;
    SignalBus* _signalBus = nullptr;
    Subscription _dragBegins, _drag;
    // Gone already when the whole mode ends at once.
    Handle<Framework::IGameModeCameraPostprocess> _shifts;
    ActionPass _actionPass{[this](const CameraState& state, float deltaTime) { return Shift(state, deltaTime); }};
};

}
