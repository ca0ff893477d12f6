/*
 * Holds the content of a video file behind a shared pointer, so whoever copies the pointer keeps
 * it beyond the clip.
 */
#pragma once

#include <memory>
#include <string>

#include "Engine/Objects/EngineObject.h"

namespace Nimb::Engine {

// A video file among the assets.
class VideoClip : public Asset {
public:
    explicit VideoClip(std::string content) : _content(std::make_shared<const std::string>(std::move(content))) {}
    const std::shared_ptr<const std::string>& Content() const { return _content; }

private:
    std::shared_ptr<const std::string> _content;
};

}
