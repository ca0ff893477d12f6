/*
 * Loads a clip by its path, has the video player draw it into a texture that the display image
 * shows, and starts it once it is prepared, all in one coroutine under a loading flag.
 */
#include "Features/Onboarding/Views/MoveTutorialVideoLoadBehaviour.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Video/VideoClip.h"
#include "Engine/Video/VideoPlayer.h"
#include "Framework/System/Gates/LoadingFlag.h"

namespace Nimb::Game {

Task<> MoveTutorialVideoLoadBehaviour::PlayAsync() {
    // Lives as long as the coroutine, so the flag is also released when the clip fails to load.
    const Framework::LoadingFlagScope waiting(*_loadingFlag);
    auto* clip = AssetCatalog::Instance().Load<VideoClip>(_videoClipResourcesPath);
    if (!clip) co_return _videoPlayer->Failed(_videoClipResourcesPath);
    // The size is read once and its fractions are cut off: 320.7 by 180.2 gives a texture of 320
    // by 180.
    const Vector2 size = _displayImage->Rectangle().Size();
    _renderTexture = MakeOwned<RenderTexture>(
        RenderTextureDescription{.Width = static_cast<int>(size.x), .Height = static_cast<int>(size.y)});
    _displayImage->Texture = _renderTexture.get();
    _videoPlayer->TargetTexture = _renderTexture.get();
    _videoPlayer->Clip = clip;
    _videoPlayer->Prepare();
    co_await IfAlive(*this, WaitWhile([player = _videoPlayer] { return player && !player->IsPrepared(); }));
    _videoPlayer->Play();
    // Keeps the loading flag for one more frame after playback has been started.
    co_await NextFrame();
}

void MoveTutorialVideoLoadBehaviour::Describe(ComponentRecord<MoveTutorialVideoLoadBehaviour>& record) {
    using Self = MoveTutorialVideoLoadBehaviour;
    record.Fields<&Self::_videoClipResourcesPath, &Self::_videoPlayer, &Self::_displayImage>();
    record.Injects<&Self::_loadingFlag>();
}

namespace {
const RegisterComponent<MoveTutorialVideoLoadBehaviour> registeredMoveTutorialVideoLoadBehaviour;
}

}
