#pragma once

#include <memory>
#include <string>

#include "Engine/Core/Errors.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/imgutils.h>
#include <libavutil/opt.h>
#include <libswscale/swscale.h>
}

// Owners of what the video library hands out.
namespace Nimb::Engine {

template <auto Free>
struct FreeByAddress {
    template <class T>
    void operator()(T* value) const {
        Free(&value);
    }
};
using VideoCodec = std::unique_ptr<AVCodecContext, FreeByAddress<avcodec_free_context>>;
using VideoFrame = std::unique_ptr<AVFrame, FreeByAddress<av_frame_free>>;
using VideoPacket = std::unique_ptr<AVPacket, FreeByAddress<av_packet_free>>;

struct FreeScaler {
    void operator()(SwsContext* scaler) const { sws_freeContext(scaler); }
};
using VideoScaler = std::unique_ptr<SwsContext, FreeScaler>;

// Throws with the library's own words.
template <class Error>
void CheckVideo(int result, const std::string& doing) {
    if (result >= 0) return;
    char text[AV_ERROR_MAX_STRING_SIZE] = {};
    av_strerror(result, text, sizeof text);
    throw Error("Could not " + doing + ": " + text + ".");
}

// The scaler writes whole blocks of pixels, past the end of rows and pictures that were not made for it.
inline VideoFrame MakeVideoFrame(AVPixelFormat format, int width, int height) {
    VideoFrame frame(av_frame_alloc());
    frame->format = format;
    frame->width = width;
    frame->height = height;
    CheckVideo<InvalidOperationException>(av_frame_get_buffer(frame.get(), 0), "make room for a picture");
    return frame;
}

}
