#include "Engine/Video/VideoRecorder.h"

#include <optional>

#include "Engine/Core/DateTime.h"
#include "Engine/Core/Log.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Video/VideoWriter.h"

namespace Nimb::Engine {

namespace {

// Beyond it pictures are left out, so that a slow machine does not run out of memory.
constexpr std::size_t MostWaiting = 16;

Image ReadTexture(RenderTexture& texture) {
    RenderTexture* active = Graphics::ActiveTarget();
    Graphics::SetActiveTarget(&texture);
    Image image = GraphicsDevice::Current().ReadPixels(0, 0, texture.Width(), texture.Height());
    Graphics::SetActiveTarget(active);
    return image;
}

}

struct VideoRecorder::File {
    std::string Path;
    int PicturesPerSecond = 30;
    std::deque<Picture> Waiting;
    bool IsWriting = false;
    std::exception_ptr Error;
    std::optional<VideoWriter> Writer;

    void Write(const Picture& picture) {
        if (!Writer) Writer.emplace(Path, picture.Image.Width, picture.Image.Height, PicturesPerSecond);
        Writer->Add(picture.Image, picture.Number);
    }
};

VideoRecorder::VideoRecorder() = default;
VideoRecorder::~VideoRecorder() = default;

void VideoRecorder::Describe(ComponentRecord<VideoRecorder>& record) {
    record.Field<&VideoRecorder::Source>();
    record.Field<&VideoRecorder::FileNamePrefix>();
    record.Field<&VideoRecorder::PicturesPerSecond>();
}

void VideoRecorder::StartCapture() {
    if (!Source) throw InvalidOperationException("There is no texture to film.");
    if (_isCapturing) throw InvalidOperationException("It is filming already.");
    _file = std::make_shared<File>();
    _file->PicturesPerSecond = PicturesPerSecond;
    const std::string now = DateTime::UtcNow().ToString("yyyyMMdd-HHmmss-fff");
    _file->Path = Paths::TemporaryCache() / (FileNamePrefix + "_" + now + ".mp4");
    _start = Time::UnscaledNow();
    _lastNumber = -1;
    _isCapturing = true;
}

void VideoRecorder::OnLateUpdate() {
    if (!_isCapturing || !Source) return;
    const auto number = static_cast<std::int64_t>((Time::UnscaledNow() - _start) * PicturesPerSecond);
    if (number <= _lastNumber || _file->Waiting.size() >= MostWaiting) return;
    _lastNumber = number;
    _file->Waiting.push_back({ReadTexture(*Source), number});
    if (!_file->IsWriting) WriteAsync(_file);
}

Task<> VideoRecorder::WriteAsync(std::shared_ptr<File> file) {
    file->IsWriting = true;
    while (!file->Waiting.empty() && !file->Error) {
        auto picture = std::make_shared<Picture>(std::move(file->Waiting.front()));
        file->Waiting.pop_front();
        try {
            co_await RunOnWorker([file, picture] { file->Write(*picture); });
        } catch (const Exception&) {
            file->Error = std::current_exception();
        }
    }
    file->IsWriting = false;
}

void VideoRecorder::StopCapture() {
    if (std::exchange(_isCapturing, false)) FinishAsync(std::exchange(_file, nullptr));
}

Task<> VideoRecorder::FinishAsync(std::shared_ptr<File> file) {
    co_await WaitWhile([file] { return file->IsWriting; });
    try {
        if (file->Error) std::rethrow_exception(file->Error);
        if (!file->Writer) throw InvalidOperationException("Nothing was filmed.");
        co_await RunOnWorker([file] { file->Writer->Finish(); });
    } catch (const Exception&) {
        Log::Exception(std::current_exception());
        file->Error = std::current_exception();
    }
    file->Writer.reset();
    if (IsAlive() && !file->Error) co_return FileWritten(file->Path);
    // Nobody else knows of it.
    std::error_code ignored;
    std::filesystem::remove(file->Path, ignored);
}

}
