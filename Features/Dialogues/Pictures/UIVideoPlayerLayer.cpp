/*
 * Loads a video clip and plays it into a texture that the raw image shows. Play opens a new end
 * signal and starts the load, and the layer appears when the player reports its start. The signal
 * completes when the video ends, the clip cannot be loaded, Clear is called or another Play
 * begins. The last picture stays visible after the end until Clear hides it.
 */
#include "Features/Dialogues/Pictures/UIVideoPlayerLayer.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Video/VideoClip.h"

namespace Nimb::Game {

namespace {

constexpr Base::DebugLogger videoPlayerLayerLogger("UIVideoPlayerLayer");
const RegisterComponent<UIVideoPlayerLayer> registeredUIVideoPlayerLayer;

}

void UIVideoPlayerLayer::OnAwake() {
    Show(false);
    // With no video asked for yet, WaitForEnd completes at once.
    End();
    _heard += _videoPlayer->Ended.Subscribe([this] { End(); });
    _heard += _videoPlayer->Started.Subscribe([this] { Show(true); });
}

void UIVideoPlayerLayer::Play(const std::string& address) {
    // Releases those who wait for the video before; once the signal is replaced, nothing here
    // could reach them.
    End();
    _videoEnded = {};
    if (!_renderTexture) {
        const Vector2 size = _rawImage->Rectangle().Size();
        _renderTexture = MakeOwned<RenderTexture>(
            RenderTextureDescription{.Width = static_cast<int>(size.x), .Height = static_cast<int>(size.y)});
        _rawImage->Texture = _renderTexture.get();
        _videoPlayer->TargetTexture = _renderTexture.get();
    }
    PlayAsync(address);
}

Task<> UIVideoPlayerLayer::PlayAsync(std::string address) {
    const int version = ++_version;
    VideoClip* clip = nullptr;
    try {
        clip = co_await IfAlive(*this, AssetCatalog::Instance().LoadAsync<VideoClip>(address));
    } catch (const OperationCancelledException&) {
        throw;
    } catch (...) {
        videoPlayerLayerLogger.Exception(std::current_exception());
    }
    // A newer Play or Clear has the signal now, so an outdated load must not end it, even when it
    // failed.
    if (version != _version) co_return;
    if (!clip) {
        videoPlayerLayerLogger.Error("영상 재생에 실패했습니다. 클립: " + address);
        co_return End();
    }
    _videoPlayer->Clip = clip;
    _videoPlayer->Play();
}

void UIVideoPlayerLayer::Clear() {
    ++_version;
    End();
    // OnDestroy comes through here too, when the player and the images may already be gone.
    if (_videoPlayer) _videoPlayer->Stop();
    Show(false);
}

void UIVideoPlayerLayer::Show(bool isShown) {
    if (_rawImage) _rawImage->SetEnabled(isShown);
    if (_letterBox) _letterBox->SetEnabled(isShown);
}

void UIVideoPlayerLayer::Describe(ComponentRecord<UIVideoPlayerLayer>& record) {
    using Self = UIVideoPlayerLayer;
    record.Fields<&Self::_rawImage, &Self::_videoPlayer, &Self::_letterBox>();
}

}
