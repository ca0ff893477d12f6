#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Base {
class WorldScreenShotService;
}
namespace Nimb::Engine {
class UIText;
}
namespace Nimb::Framework {
class GlobalEventBus;
class SimpleFSMController;
struct IPanelExit;
}

namespace Nimb::Game {

class CityTourTakingImageCameraController;
class UICityTourTakingImageResultPanelPresenter;

// Takes photos while the player walks. He turns the camera, which stays where it is, and chooses what is seen.
class UICityTourTakingImagePanelPresenter : public Component {
public:
    void HandleOnClickTakeScreenShot();
    void HandleOnClickUIToggle();
    void HandleOnActivated3edAnimationSelectionPresenter(bool val);

    void OnStart() override;
    static void Describe(ComponentRecord<UICityTourTakingImagePanelPresenter>& record);

private:
    Task<> TakeScreenShotAsync();

    // The camera, or the photo that it took.
    Handle<Framework::SimpleFSMController> _mainFSMController;
    // With the interface, or without.
    Handle<Framework::SimpleFSMController> _uiFSMController;
    Handle<UICityTourTakingImageResultPanelPresenter> _takingImageResultPanelPresenter;
    // Makes room for the poses.
    Handle<SceneObject> _controlPanel;
    Handle<Transform> _poseRoot;
    Handle<UIText> _title;
    const CityTourTakingImageCameraController* _camera = nullptr;
    const Base::WorldScreenShotService* _screenShots = nullptr;
    Framework::GlobalEventBus* _globalEventBus = nullptr;
    const ICurrentGameMode* _gameMode = nullptr;
    const TextRepo* _textRepo = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
    Container* _container = nullptr;
    OneFlow _flow;
    Subscription _poses;
};

}
