#pragma once

#include <memory>
#include <string>

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Texture.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Video/Fwd.h"

namespace Nimb::Engine {

// Plays a video into a texture, without its sound. One that is missing or damaged is logged and then behaves like a
// video that ends at once, so that nobody waits for it forever.
class VideoPlayer : public Component {
public:
    VideoPlayer();
    ~VideoPlayer() override;
    static void Describe(ComponentRecord<VideoPlayer>& record);

    // What to play: a clip, or else the path of a file. Another one needs a new preparation.
    Handle<VideoClip> Clip;
    std::string Url;
    Handle<RenderTexture> TargetTexture;
    // Begins by itself once there is something to play.
    bool PlaysOnAwake = false;
    bool IsLooping = false;

    Event<> Started;
    // Also at the end of each loop.
    Event<> Ended;
    // With the reason, when the video is missing or damaged.
    Event<const std::string&> Failed;

    // Begins to read the video. Does nothing while that one is prepared or being so.
    void Prepare();
    bool IsPrepared() const { return _reader != nullptr; }
    // Prepares it first when need be.
    void Play();
    void Pause() { _isPlaying = false; }
    // Forgets the video.
    void Stop();
    // Wanted, and prepared.
    bool IsPlaying() const { return _isPlaying && IsPrepared(); }
    // In seconds.
    double Time() const { return _time; }
    double Length() const;

    void OnUpdate() override;
    void OnDestroy() override { Stop(); }

private:
    // What worker threads read from; empty for a broken video.
    struct Source;

    bool IsSourceNew() const { return !(Clip == _clip) || Url != _url; }
    Task<> PrepareAsync();
    Task<> ShowAsync(std::shared_ptr<Source> source);
    void Show(Image picture);
    void End();
    void Report(const Exception& error);

    Handle<VideoClip> _clip;
    std::string _url;
    std::shared_ptr<Source> _reader;
    Owned<Texture2D> _picture;
    int _preparation = 0;
    bool _isPreparing = false;
    bool _isPlaying = false;
    bool _isReading = false;
    bool _hasStarted = false;
    bool _hasAwoken = false;
    double _time = 0;
};

}
