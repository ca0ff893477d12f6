/*
 * Encodes RGBA pictures and stores them as an MP4 file. The constructor opens the encoder and the
 * file and writes the header, Add converts and encodes one picture, and Finish drains the encoder
 * and writes the trailer. Encoder and file count time in units of their own, so each packet is
 * converted between them on its way.
 */
#include "Engine/Video/VideoWriter.h"

#include "Engine/Video/Ffmpeg.h"

namespace Nimb::Engine {

namespace {

void Check(int result, const std::string& doing) { CheckVideo<IoException>(result, doing); }

const AVCodec& FindEncoder() {
    // Every phone plays the first; the second is always there.
    const AVCodec* encoder = avcodec_find_encoder_by_name("libx264");
    if (!encoder) encoder = avcodec_find_encoder(AV_CODEC_ID_MPEG4);
    if (!encoder) throw NotSupportedException("This machine cannot write videos.");
    return *encoder;
}

}

struct VideoWriter::State {
    State(const std::filesystem::path& path, int width, int height, int picturesPerSecond) {
        AVFormatContext* made = nullptr;
        Check(avformat_alloc_output_context2(&made, nullptr, "mp4", path.c_str()), "begin a video");
        format.reset(made);
        // Rounded down to even numbers, 641 to 640, because this pixel format stores one colour
        // sample for each two by two pixels.
        OpenCodec(width & ~1, height & ~1, picturesPerSecond);
        stream = avformat_new_stream(made, nullptr);
        // Only a wish: writing the header may choose another unit, which is why Encode converts
        // the times.
        stream->time_base = codec->time_base;
        Check(avcodec_parameters_from_context(stream->codecpar, codec.get()), "begin a video");
        Check(avio_open(&made->pb, path.c_str(), AVIO_FLAG_WRITE), "write the video " + path.string());
        Check(avformat_write_header(made, nullptr), "write the video " + path.string());
    }

    void OpenCodec(int width, int height, int picturesPerSecond) {
        const AVCodec& encoder = FindEncoder();
        codec.reset(avcodec_alloc_context3(&encoder));
        codec->width = width;
        codec->height = height;
        // One unit is one picture, so the number of a picture serves as its time.
        codec->time_base = {1, picturesPerSecond};
        codec->pix_fmt = AV_PIX_FMT_YUV420P;
        // Six bits per pixel and second: 1920 by 1080 gives 12,441,600 bits per second. Multiplied
        // in 64 bits so that large sizes do not overflow.
        codec->bit_rate = std::int64_t{width} * height * 6;
        codec->gop_size = picturesPerSecond;
        // MP4 keeps the encoder's headers once for the whole file instead of within the stream.
        codec->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
        // An encoder that does not know this option refuses it and keeps its defaults, so the
        // result is not checked.
        if (codec->priv_data) av_opt_set(codec->priv_data, "preset", "veryfast", 0);
        Check(avcodec_open2(codec.get(), &encoder, nullptr), "encode a video");
    }

    // Null ends the video.
    void Encode(const AVFrame* picture) {
        Check(avcodec_send_frame(codec.get(), picture), "encode a picture");
        // The encoder may hold pictures back, so one picture can yield no packet or several.
        while (avcodec_receive_packet(codec.get(), packet.get()) == 0) {
            // With units of 1/30 and 1/15360 second, time 3 becomes 1536.
            av_packet_rescale_ts(packet.get(), codec->time_base, stream->time_base);
            packet->stream_index = stream->index;
            Check(av_interleaved_write_frame(format.get(), packet.get()), "write the video");
        }
    }

    void Convert(const Image& picture, AVFrame& frame) {
        // The source has the encoder's size and not the picture's, so an odd row or column is cut
        // off instead of being squeezed in.
        scaler.reset(sws_getCachedContext(scaler.release(), codec->width, codec->height, AV_PIX_FMT_RGBA, codec->width,
                                          codec->height, codec->pix_fmt, SWS_BILINEAR, nullptr, nullptr, nullptr));
        // Images begin with their bottom row.
        const auto* top = reinterpret_cast<const std::uint8_t*>(
            &picture.Pixels[static_cast<std::size_t>(picture.Height - 1) * static_cast<std::size_t>(picture.Width)]);
        const std::uint8_t* const rows[] = {top, nullptr, nullptr, nullptr};
        // The negative stride walks from the top row, the last in memory, downwards. Of 5 rows, 4
        // to 1 are used and the bottom one is lost.
        const int strides[] = {-picture.Width * static_cast<int>(sizeof(Color32)), 0, 0, 0};
        sws_scale(scaler.get(), rows, strides, 0, codec->height, frame.data, frame.linesize);
    }

    struct Close {
        void operator()(AVFormatContext* made) const {
            // The context holds the pointer to the open file, so the file is closed before the
            // context is freed.
            avio_closep(&made->pb);
            avformat_free_context(made);
        }
    };
    std::unique_ptr<AVFormatContext, Close> format;
    AVStream* stream = nullptr;
    VideoCodec codec;
    VideoPacket packet{av_packet_alloc()};
    VideoScaler scaler;
};

VideoWriter::VideoWriter(const std::filesystem::path& path, int width, int height, int picturesPerSecond) {
    // It tells of every file that it writes.
    av_log_set_level(AV_LOG_ERROR);
    // A width or height of 1 would be rounded down to 0.
    if (width < 2 || height < 2) throw ArgumentException("A video needs at least two rows and columns.");
    _state = std::make_unique<State>(path, width, height, picturesPerSecond);
}
VideoWriter::~VideoWriter() = default;

void VideoWriter::Add(const Image& picture, std::int64_t number) {
    const AVCodecContext& codec = *_state->codec;
    if ((picture.Width & ~1) != codec.width || (picture.Height & ~1) != codec.height) {
        throw ArgumentException("All pictures of a video have the same size.");
    }
    // A new frame for each picture, as the encoder may still hold on to the ones before.
    const VideoFrame frame = MakeVideoFrame(codec.pix_fmt, codec.width, codec.height);
    frame->pts = number;
    _state->Convert(picture, *frame);
    _state->Encode(frame.get());
}

void VideoWriter::Finish() {
    // The pictures held back must be in the file before the trailer, which closes its index. The
    // encoder takes no more pictures afterwards.
    _state->Encode(nullptr);
    Check(av_write_trailer(_state->format.get()), "finish the video");
}

}
