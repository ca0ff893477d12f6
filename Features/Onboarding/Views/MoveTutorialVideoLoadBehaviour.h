/*
 * Starts the video sequence together with the component and owns the texture that links the player
 * to the image.
 */
#pragma once

#include <string>

#include "Engine/Interface/Fwd.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Engine/Tasks/Task.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Engine {
class VideoPlayer;
}
namespace Nimb::Framework {
struct ILoadingFlag;
}

namespace Nimb::Game {

// Shows a short video in an image. The player waits until it plays.
class MoveTutorialVideoLoadBehaviour : public Component {
public:
    // The task is not awaited, so the sequence goes on after OnStart has returned.
    void OnStart() override { PlayAsync(); }
    static void Describe(ComponentRecord<MoveTutorialVideoLoadBehaviour>& record);

private:
    Task<> PlayAsync();

    std::string _videoClipResourcesPath;
    Handle<VideoPlayer> _videoPlayer;
    Handle<RawImage> _displayImage;
    Framework::ILoadingFlag* _loadingFlag = nullptr;
    // The image and the player get plain pointers to it, so it must live as long as they use it.
    Owned<RenderTexture> _renderTexture;
};

}
