/*
 * Plays a video into a render texture and leaves the reading to workers. Prepare opens a reader
 * and shows its first picture; while it plays, OnUpdate adds up the time and starts one read at a
 * time for the picture that is due. Stop or a new source can come while a worker is busy, so each
 * coroutine checks after waiting whether its result is still wanted.
 */
#include "Engine/Video/VideoPlayer.h"

#include <fstream>
#include <iterator>
#include <optional>

#include "Engine/Assets/AssetKind.h"
#include "Engine/Core/Log.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Video/VideoClip.h"
#include "Engine/Video/VideoReader.h"

namespace Nimb::Engine {

namespace {

std::shared_ptr<const std::string> ReadFile(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw FileNotFoundException("There is no video " + path + ".");
    return std::make_shared<const std::string>(std::istreambuf_iterator(file), std::istreambuf_iterator<char>());
}

MakeAsset ReadClip(std::string content) {
    return
        [content = std::move(content)](const FindAsset&) { return LoadedAsset(new VideoClip(content), Retirement()); };
}

const RegisterAssetKind clips({"VideoClip", {&typeid(VideoClip)}, &ReadClip});
const RegisterComponent<VideoPlayer> registeredVideoPlayer;

}

// Shared with the worker, so a read can finish after Stop has let go of it. Once prepared, an
// empty Reader means that the video could not be opened or read.
struct VideoPlayer::Source {
    std::optional<VideoReader> Reader;
};

VideoPlayer::VideoPlayer() = default;
VideoPlayer::~VideoPlayer() = default;

void VideoPlayer::Describe(ComponentRecord<VideoPlayer>& record) {
    using Self = VideoPlayer;
    record.Fields<&Self::Clip, &Self::Url, &Self::TargetTexture, &Self::PlaysOnAwake, &Self::IsLooping>();
}

double VideoPlayer::Length() const { return _reader && _reader->Reader ? _reader->Reader->Length() : 0; }

void VideoPlayer::Prepare() {
    if (!IsSourceNew() && (_isPreparing || IsPrepared())) return;
    Stop();
    _clip = Clip;
    _url = Url;
    PrepareAsync();
}

void VideoPlayer::Play() {
    Prepare();
    // Set after Prepare, whose Stop would clear it.
    _isPlaying = true;
}

void VideoPlayer::Stop() {
    // Tells a PrepareAsync that is still waiting that its result is outdated.
    ++_preparation;
    _reader.reset();
    _isPreparing = _isPlaying = _isReading = _hasStarted = false;
    _time = 0;
}

Task<> VideoPlayer::PrepareAsync() {
    const int preparation = ++_preparation;
    _isPreparing = true;
    const auto content = Clip ? Clip->Content() : nullptr;
    auto source = std::make_shared<Source>();
    try {
        co_await RunOnWorker(
            [source, content, url = Url] { source->Reader.emplace(content ? content : ReadFile(url)); });
    } catch (const Exception& error) {
        if (IsAlive() && preparation == _preparation) Report(error);
    }
    if (!IsAlive() || preparation != _preparation) co_return;
    _isPreparing = false;
    // Done after a failure too: ShowAsync then finds no Reader and ends a playing video at once.
    _reader = source;
    ShowAsync(source);
}

// Has to be called from a catch block, since it logs the current exception.
void VideoPlayer::Report(const Exception& error) {
    Log::Exception(std::current_exception(), this);
    Failed(error.Message());
}

void VideoPlayer::OnUpdate() {
    if (PlaysOnAwake && !_hasAwoken && IsSourceNew()) {
        _hasAwoken = true;
        Play();
    }
    if (!IsPlaying()) return;
    if (!std::exchange(_hasStarted, true)) {
        Started();
    } else {
        _time += Engine::Time::UnscaledDelta();
    }
    // Asked again, because a handler of Started may have stopped it.
    if (IsPlaying() && !_isReading) ShowAsync(_reader);
}

// Reads on a worker while the game goes on; a slow machine leaves out pictures, not time.
Task<> VideoPlayer::ShowAsync(std::shared_ptr<Source> source) {
    std::optional<VideoPicture> picture;
    _isReading = true;
    try {
        if (source->Reader)
            picture = co_await RunOnWorker([source, time = _time] { return source->Reader->ReadUntil(time); });
    } catch (const Exception& error) {
        source->Reader.reset();
        if (IsAlive() && source == _reader) Report(error);
    }
    // After Stop or a new source _isReading may belong to a later read, so it is left alone.
    if (!IsAlive() || source != _reader) co_return;
    _isReading = false;
    // A reader at its end is not enough: the last picture stays until the time has reached the
    // length.
    const bool isOver = !source->Reader || (source->Reader->IsAtEnd() && _time >= Length());
    if (picture) Show(std::move(picture->Image));
    if (_isPlaying && isOver) End();
}

void VideoPlayer::Show(Image picture) {
    if (!TargetTexture) return;
    if (!_picture || _picture->Width() != picture.Width || _picture->Height() != picture.Height) {
        _picture = MakeOwned<Texture2D>(std::move(picture));
    } else {
        _picture->SetPixels(std::move(picture));
    }
    Graphics::Blit(_picture.get(), TargetTexture.Get());
}

void VideoPlayer::End() {
    _isPlaying = IsLooping && _reader->Reader;
    // A loop goes on without another Started; after a real end the next Play announces it again.
    _hasStarted = _isPlaying;
    _time = 0;
    if (_reader->Reader) _reader->Reader->Rewind();
    // Comes last, so a handler that calls Play or Stop finds the state settled.
    Ended();
}

}
