#pragma once

#include <memory>

#include "Engine/Interface/UIImage.h"
#include "Engine/Rendering/Image.h"
#include "Engine/Tasks/Task.h"
#include "Features/MapEditor/Editing/Fwd.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Base {
class WorldScreenShotService;
}
namespace Nimb::Data {
struct MultiPlaySettings;
}
namespace Nimb::Framework {
struct IPanelExit;
}

namespace Nimb::Game {

// Takes the picture by which others know the map.
class PlayMapImageCapturePanelPresenter : public Component {
public:
    // Cancelled when the player leaves without one.
    Task<std::shared_ptr<Texture2D>> WaitForResult() const { return _result.GetTask(); }

    void HandleClickTakeScreenShot();
    void HandleClickExitConfirm();
    void HandleClickRegisterButton();

    // The middle of it.
    static Image CropTexture(const Image& source);
    // Each pixel is the mean of what it covers.
    static Image ScaleTexture(const Image& source, int targetWidth, int targetHeight);

    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<PlayMapImageCapturePanelPresenter>& record);

private:
    // Areas and the border of the map, which no player sees.
    void HideMarks(bool isHidden) const;

    Handle<RawImage> _screenShotImage;
    // The player chooses the view, or looks at what he has taken.
    Handle<Framework::SimpleFSMController> _fsmController;
    const Base::WorldScreenShotService* _screenShots = nullptr;
    const Data::MultiPlaySettings* _multiPlaySettings = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
    PlayMapInstanceCollection* _instances = nullptr;
    PlaySceneEditedModel* _scenes = nullptr;
    PlayMapBorder* _border = nullptr;
    // The panel may go together with the editor.
    Handle<PlayMapInstanceCollection> _things;
    Owned<Texture2D> _screenShot;
    CompletionSource<std::shared_ptr<Texture2D>> _result;
};

}
