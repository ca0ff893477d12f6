/*
 * Declares the layer that plays the videos of a dialogue and lets others wait for their end.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Video/VideoPlayer.h"
#include "Features/Dialogues/Pictures/UIOverlayLetterBox.h"
#include "Features/Dialogues/Player/DialoguePictures.h"

namespace Nimb::Game {

class UIVideoPlayerLayer : public Component, public IDialogueVideo {
public:
    void Play(const std::string& address) override;
    // Ask for this after Play, which replaces the signal; a task taken before belongs to the
    // earlier video.
    Task<> WaitForEnd() override { return _videoEnded.GetTask(); }
    void Clear() override;

    void OnAwake() override;
    void OnDestroy() override { Clear(); }
    static void Describe(ComponentRecord<UIVideoPlayerLayer>& record);

private:
    Task<> PlayAsync(std::string address);
    void Show(bool isShown);
    void End() { _videoEnded.TrySetResult(); }

    Handle<RawImage> _rawImage;
    Handle<VideoPlayer> _videoPlayer;
    Handle<UIOverlayLetterBox> _letterBox;
    // As large as the image was when it played first.
    Owned<RenderTexture> _renderTexture;
    CompletionSource<> _videoEnded;
    // Raised by each Play and Clear, so that a load can tell whether it is still wanted.
    int _version = 0;
    // The listeners capture this without a check, so they must not outlive the layer.
    Subscriptions _heard;
};

}
