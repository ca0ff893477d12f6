/*
 * Films a texture by reading it back once per frame on the game's side and encoding it on a
 * worker. Capture puts pictures into a queue, and WriteAsync empties it one picture at a time, so
 * their order holds. Stopping or cancelling first detaches the file from the component, and the
 * shared File lives on until the last task is done with it. Whatever is not marked complete by
 * then is deleted by its destructor.
 */
#include "Engine/Video/VideoRecorder.h"

#include <deque>
#include <optional>

#include "Engine/Core/DateTime.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FramePace.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Video/VideoWriter.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<VideoRecorder> registeredVideoRecorder;

// So that a slow machine does not run out of memory.
constexpr std::size_t MostWaiting = 16;

// The texture is the active target only during the read; the earlier target is put back so that
// later drawing still goes there.
Image ReadTexture(RenderTexture& texture) {
    RenderTexture* active = Graphics::ActiveTarget();
    Graphics::SetActiveTarget(&texture);
    Image image = GraphicsDevice::Current().ReadPixels(0, 0, texture.Width(), texture.Height());
    Graphics::SetActiveTarget(active);
    return image;
}

}

// Write runs on a worker and is the one that uses Written. FinishAsync touches Writer only once
// IsWriting is false, so the two do not meet.
struct VideoRecorder::File {
    std::string Path;
    int PicturesPerSecond = 30;
    std::deque<Image> Waiting;
    std::int64_t Written = 0;
    bool IsWriting = false, IsCancelled = false, IsComplete = false;
    std::exception_ptr Error;
    std::optional<VideoWriter> Writer;

    // Nobody else knows of a file that was given up.
    ~File() {
        // Closes the file before it is removed, since some systems refuse to delete an open one.
        Writer.reset();
        std::error_code ignored;
        if (!IsComplete) std::filesystem::remove(Path, ignored);
    }
    // The writer is made with the first picture, because the size is taken from it. The number is
    // the picture's place in time: at 30 per second, number 45 is seen at 1.5 seconds.
    void Write(const Image& picture) {
        if (!Writer) Writer.emplace(Path, picture.Width, picture.Height, PicturesPerSecond);
        Writer->Add(picture, Written++);
    }
};

VideoRecorder::VideoRecorder() = default;
VideoRecorder::~VideoRecorder() = default;

void VideoRecorder::Describe(ComponentRecord<VideoRecorder>& record) {
    using Self = VideoRecorder;
    record.Fields<&Self::Source, &Self::FileNamePrefix, &Self::PicturesPerSecond>();
}

void VideoRecorder::StartCapture() {
    if (!Source) throw InvalidOperationException("There is no texture to film.");
    if (IsCapturing()) throw InvalidOperationException("It is filming already.");
    _file = std::make_shared<File>();
    _file->PicturesPerSecond = PicturesPerSecond;
    const std::string now = DateTime::UtcNow().ToString("yyyyMMdd-HHmmss-fff");
    _file->Path = Paths::TemporaryCache() / (FileNamePrefix + "_" + now + ".mp4");
    // At 30 pictures per second a frame lasts 1/30 second. With 16 waiting it lasts 0, which makes
    // Capture skip the picture, so the queue can shrink.
    _pace = Time::SetPace([file = _file] {
        return file->Waiting.size() < MostWaiting ? 1.0f / static_cast<float>(file->PicturesPerSecond) : 0;
    });
    _isNew = true;
    _frames = FrameLoop::On(FrameLoop::Step::Input).Subscribe([this] { Capture(); });
}

// What the last frame has drawn. Nothing moves in frames that take no time.
void VideoRecorder::Capture() {
    // The exchange yields whether the previous frame took time and stores the same for this one.
    // It stands first so that it also happens without a source.
    if (!std::exchange(_isNew, Time::UnscaledDelta() > 0) || !Source) return;
    _file->Waiting.push_back(ReadTexture(*Source));
    if (!_file->IsWriting) WriteAsync(_file);
}

// Static and with its own share of the file, so it can go on after the component is gone.
Task<> VideoRecorder::WriteAsync(std::shared_ptr<File> file) {
    file->IsWriting = true;
    // After an error, a further Capture starts this again, but then it only empties the queue.
    while (!file->Waiting.empty() && !file->Error && !file->IsCancelled) {
        const auto picture = std::make_shared<const Image>(std::move(file->Waiting.front()));
        file->Waiting.pop_front();
        try {
            co_await RunOnWorker([file, picture] { file->Write(*picture); });
        } catch (const Exception&) {
            file->Error = std::current_exception();
        }
    }
    // A failed film must not hold up the game.
    file->Waiting.clear();
    file->IsWriting = false;
}

std::shared_ptr<VideoRecorder::File> VideoRecorder::Release() {
    _pace.Dispose();
    _frames.Dispose();
    return std::exchange(_file, nullptr);
}

Task<std::string> VideoRecorder::StopCaptureAsync() {
    if (!IsCapturing()) throw InvalidOperationException("It is not filming.");
    const std::shared_ptr<File> file = Release();
    // A weak reference lets CancelCapture reach the file while it is being finished, without
    // keeping it alive.
    _finishing = file;
    return FinishAsync(file);
}

void VideoRecorder::CancelCapture() {
    for (const auto& file : {Release(), _finishing.lock()}) {
        if (file) file->IsCancelled = true;
    }
}

Task<std::string> VideoRecorder::FinishAsync(std::shared_ptr<File> file) {
    co_await WaitWhile([file] { return file->IsWriting; });
    if (file->Error) std::rethrow_exception(file->Error);
    if (!file->Writer && !file->IsCancelled) throw InvalidOperationException("Nothing was filmed.");
    if (!file->IsCancelled) co_await RunOnWorker([file] { file->Writer->Finish(); });
    // Asked again, because a cancel may have come while the worker finished the file. Each
    // exception here leaves IsComplete false, and so the file is deleted.
    if (file->IsCancelled) throw OperationCancelledException();
    if (!std::filesystem::exists(file->Path)) throw IoException("The video was removed while it was written.");
    file->IsComplete = true;
    co_return file->Path;
}

}
