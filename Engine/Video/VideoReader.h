#pragma once

#include <memory>
#include <optional>
#include <string>

#include "Engine/Rendering/Image.h"
#include "Engine/Video/Fwd.h"

namespace Nimb::Engine {

struct VideoPicture {
    // From the start of the video, in seconds.
    double Time = 0;
    Engine::Image Image;
};

// Takes the pictures out of a video file. Used by one thread at a time.
class VideoReader {
public:
    // Throws a FormatException for content that holds no video.
    explicit VideoReader(std::shared_ptr<const std::string> content);
    ~VideoReader();

    // In seconds; 0 when the file does not tell.
    double Length() const;
    // The one that is to be seen at that time, or the last. Empty when that was the one before, and at the end.
    std::optional<VideoPicture> ReadUntil(double time);
    // After a read that found no later picture.
    bool IsAtEnd() const;
    void Rewind();

private:
    struct State;
    std::unique_ptr<State> _state;
};

}
