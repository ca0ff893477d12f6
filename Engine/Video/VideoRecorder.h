#pragma once

#include <deque>
#include <memory>
#include <string>

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Image.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Video/Fwd.h"

namespace Nimb::Engine {

// Films a texture into an MP4 file in the folder for temporary files.
class VideoRecorder : public Component {
public:
    VideoRecorder();
    ~VideoRecorder() override;
    static void Describe(ComponentRecord<VideoRecorder>& record);

    Handle<RenderTexture> Source;
    std::string FileNamePrefix = "Video";
    int PicturesPerSecond = 30;

    // With the path, once all that was filmed is written. Not raised when that fails, which is logged.
    Event<const std::string&> FileWritten;

    // Throws an InvalidOperationException without a source and while it captures.
    void StartCapture();
    void StopCapture();
    bool IsCapturing() const { return _isCapturing; }

    void OnLateUpdate() override;
    void OnDisable() override { StopCapture(); }

private:
    struct Picture {
        Image Image;
        std::int64_t Number = 0;
    };
    // What the worker writes to, and what waits for it.
    struct File;

    static Task<> WriteAsync(std::shared_ptr<File> file);
    Task<> FinishAsync(std::shared_ptr<File> file);

    std::shared_ptr<File> _file;
    bool _isCapturing = false;
    double _start = 0;
    std::int64_t _lastNumber = -1;
};

}
