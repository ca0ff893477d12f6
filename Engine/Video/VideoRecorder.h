#pragma once

#include <memory>
#include <string>

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Video/Fwd.h"

namespace Nimb::Engine {

// Films a texture into an MP4 file in the folder for temporary files. Meanwhile each frame of the game is one picture,
// and lasts as long as one. While too many of them wait to be written, the game stands still, so that nothing is
// missing on slow machines.
class VideoRecorder : public Component {
public:
    VideoRecorder();
    ~VideoRecorder() override;
    static void Describe(ComponentRecord<VideoRecorder>& record);

    Handle<RenderTexture> Source;
    std::string FileNamePrefix = "Video";
    int PicturesPerSecond = 30;

    // Throws an InvalidOperationException without a source and while it captures.
    void StartCapture();
    // The path, once all that was filmed is written. Fails with what went wrong, and then there is no file.
    Task<std::string> StopCaptureAsync();
    // Leaves no file, even if it has stopped and the last pictures are still being written.
    void CancelCapture();
    bool IsCapturing() const { return _file != nullptr; }

    void OnDisable() override { CancelCapture(); }

private:
    // What the worker writes to, and what waits for it.
    struct File;

    void Capture();
    std::shared_ptr<File> Release();
    static Task<> WriteAsync(std::shared_ptr<File> file);
    static Task<std::string> FinishAsync(std::shared_ptr<File> file);

    std::shared_ptr<File> _file;
    std::weak_ptr<File> _finishing;
    bool _isNew = false;
    Subscription _pace, _frames;
};

}
