#pragma once

#include <filesystem>
#include <memory>

#include "Engine/Rendering/Image.h"
#include "Engine/Video/Fwd.h"

namespace Nimb::Engine {

// Writes pictures into an MP4 file. Used by one thread at a time.
class VideoWriter {
public:
    // An odd last row or column is lost. Throws an IoException when the file cannot be written.
    VideoWriter(const std::filesystem::path& path, int width, int height, int picturesPerSecond);
    ~VideoWriter();

    // The numbers rise; one that is left out makes the picture before it last longer.
    void Add(const Image& picture, std::int64_t number);
    // The file is complete only after this.
    void Finish();

private:
    struct State;
    std::unique_ptr<State> _state;
};

}
