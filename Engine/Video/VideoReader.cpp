/*
 * Decodes a video held in memory and hands out its pictures by time. The library pulls bytes
 * through the callbacks of VideoContent, State splits them into packets and decodes those of one
 * stream, and ReadUntil keeps the latest picture that is due and converts it to RGBA. One decoded
 * picture may stay back in State for a later call, and whether there is one also tells if the end
 * was reached. After the end, only Rewind brings pictures again.
 */
#include "Engine/Video/VideoReader.h"

#include <algorithm>
#include <cstring>

#include "Engine/Video/Ffmpeg.h"

namespace Nimb::Engine {

namespace {

// A file in memory, as the library reads it.
class VideoContent {
public:
    // The library keeps the address of this object for its callbacks, so the object must not move
    // while the context is in use.
    explicit VideoContent(std::shared_ptr<const std::string> content) : _content(std::move(content)) {
        constexpr int BufferSize = 32 * 1024;
        auto* buffer = static_cast<unsigned char*>(av_malloc(BufferSize));
        _io = avio_alloc_context(buffer, BufferSize, 0, this, &Read, nullptr, &Seek);
    }
    ~VideoContent() {
        // The library may have replaced the buffer since it was made, so the one that the context
        // holds now is freed, and before the context itself.
        av_freep(&_io->buffer);
        avio_context_free(&_io);
    }
    VideoContent(const VideoContent&) = delete;
    VideoContent& operator=(const VideoContent&) = delete;

    AVIOContext* Io() const { return _io; }

private:
    std::int64_t Size() const { return static_cast<std::int64_t>(_content->size()); }
    static int Read(void* self, std::uint8_t* buffer, int size) {
        auto& content = *static_cast<VideoContent*>(self);
        // Near the end fewer bytes come than were asked for: with 100 bytes and the place at 90, a
        // request for 32 gives 10, and the one after it reports the end.
        const std::int64_t count = std::min<std::int64_t>(size, content.Size() - content._place);
        if (count <= 0) return AVERROR_EOF;
        std::memcpy(buffer, content._content->data() + content._place, static_cast<std::size_t>(count));
        content._place += count;
        return static_cast<int>(count);
    }
    static std::int64_t Seek(void* self, std::int64_t offset, int origin) {
        auto& content = *static_cast<VideoContent*>(self);
        // Here the library only asks for the size, and the place stays as it is.
        if (origin == AVSEEK_SIZE) return content.Size();
        const std::int64_t start = origin == SEEK_CUR ? content._place : origin == SEEK_END ? content.Size() : 0;
        // The place right behind the last byte is allowed, and a read from there reports the end.
        if (start + offset < 0 || start + offset > content.Size()) return AVERROR(EINVAL);
        return content._place = start + offset;
    }

    std::shared_ptr<const std::string> _content;
    std::int64_t _place = 0;
    AVIOContext* _io;
};

}

struct VideoReader::State {
    explicit State(std::shared_ptr<const std::string> content) : content(std::move(content)) {
        Open();
        // Gives an index or a negative error, so it is checked before Stream() uses it.
        stream = av_find_best_stream(format.get(), AVMEDIA_TYPE_VIDEO, -1, -1, nullptr, 0);
        CheckVideo<FormatException>(stream, "find pictures in the video");
        const AVCodecParameters& parameters = *Stream().codecpar;
        const AVCodec* decoder = avcodec_find_decoder(parameters.codec_id);
        if (!decoder) throw FormatException("The video has an unknown encoding.");
        codec.reset(avcodec_alloc_context3(decoder));
        CheckVideo<FormatException>(avcodec_parameters_to_context(codec.get(), &parameters), "read the video");
        CheckVideo<FormatException>(avcodec_open2(codec.get(), decoder, nullptr), "decode the video");
    }

    void Open() {
        AVFormatContext* opened = avformat_alloc_context();
        // With its own source of bytes set, the library needs no path, and closing the format
        // later leaves that source to VideoContent.
        opened->pb = content.Io();
        // Frees the context when it fails.
        CheckVideo<FormatException>(avformat_open_input(&opened, nullptr, nullptr, nullptr), "read the video");
        // Owned only once it is open; otherwise a failure would free it twice.
        format.reset(opened);
        CheckVideo<FormatException>(avformat_find_stream_info(opened, nullptr), "read the video");
    }

    const AVStream& Stream() const { return *format->streams[stream]; }
    // Counts from the start of the stream, which need not be 0: with a time base of 1/90000 and a
    // start of 9000, the timestamp 99000 is 1 second.
    double TimeOf(const AVFrame& frame) const {
        const std::int64_t start = Stream().start_time == AV_NOPTS_VALUE ? 0 : Stream().start_time;
        return static_cast<double>(frame.best_effort_timestamp - start) * av_q2d(Stream().time_base);
    }

    // False at the end.
    bool DecodeNext() {
        for (;;) {
            const int result = avcodec_receive_frame(codec.get(), next.get());
            if (result == 0) return true;
            // The decoder asks for more input with EAGAIN; every other failure counts as the end.
            if (result != AVERROR(EAGAIN)) return false;
            SendNext();
        }
    }
    void SendNext() {
        while (av_read_frame(format.get(), packet.get()) >= 0) {
            const bool isPicture = packet->stream_index == stream;
            // A damaged packet costs its own picture only.
            if (isPicture) avcodec_send_packet(codec.get(), packet.get());
            av_packet_unref(packet.get());
            if (isPicture) return;
        }
        // Nothing is left to read, and the null packet makes the decoder give out the pictures
        // that it still holds back.
        avcodec_send_packet(codec.get(), nullptr);
    }

    Image Convert(const AVFrame& decoded) {
        // The library reuses the old scaler or frees it, so the pointer has to let go of it first.
        scaler.reset(sws_getCachedContext(scaler.release(), decoded.width, decoded.height,
                                          static_cast<AVPixelFormat>(decoded.format), decoded.width, decoded.height,
                                          AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr));
        if (!scaler) throw FormatException("The video has unknown colours.");
        const VideoFrame scaled = MakeVideoFrame(AV_PIX_FMT_RGBA, decoded.width, decoded.height);
        sws_scale(scaler.get(), decoded.data, decoded.linesize, 0, decoded.height, scaled->data, scaled->linesize);
        Image image(decoded.width, decoded.height);
        // Images begin with their bottom row.
        for (int y = 0; y < image.Height; ++y) {
            // Copied row by row, as the library may pad its rows. Of 4 rows, row 0 goes to row 3.
            std::memcpy(&image.At(0, image.Height - 1 - y), scaled->data[0] + y * scaled->linesize[0],
                        static_cast<std::size_t>(image.Width) * sizeof(Color32));
        }
        return image;
    }

    struct Close {
        void operator()(AVFormatContext* opened) const { avformat_close_input(&opened); }
    };
    // Declared before the format, so that it is destroyed after it: the format reads through it
    // until it is closed.
    VideoContent content;
    std::unique_ptr<AVFormatContext, Close> format;
    int stream = -1;
    VideoCodec codec;
    VideoPacket packet{av_packet_alloc()};
    // The last one that was decoded; not to be seen yet while it is the next.
    VideoFrame next{av_frame_alloc()};
    bool hasNext = false;
    VideoScaler scaler;
};

VideoReader::VideoReader(std::shared_ptr<const std::string> content)
    : _state(std::make_unique<State>(std::move(content))) {}
VideoReader::~VideoReader() = default;

double VideoReader::Length() const {
    const std::int64_t length = _state->format->duration;
    return length == AV_NOPTS_VALUE ? 0 : static_cast<double>(length) / AV_TIME_BASE;
}

// With pictures at 0, 0.04 and 0.08 seconds, a call for 0.05 passes over the first, returns the
// second and keeps the third. A call for 0.06 then returns nothing. Only the returned picture is
// converted, so skipped ones cost just their decoding.
std::optional<VideoPicture> VideoReader::ReadUntil(double time) {
    VideoFrame shown(av_frame_alloc());
    bool isFound = false;
    while (_state->hasNext || (_state->hasNext = _state->DecodeNext())) {
        if (_state->TimeOf(*_state->next) > time) break;
        // Moving a frame overwrites its target without freeing it, so the picture held before must
        // be let go first.
        av_frame_unref(shown.get());
        av_frame_move_ref(shown.get(), _state->next.get());
        _state->hasNext = false;
        isFound = true;
    }
    if (!isFound) return {};
    return VideoPicture{_state->TimeOf(*shown), _state->Convert(*shown)};
}

// The loop in ReadUntil stops either at a later picture or when decoding ends. Before the first
// read this is true as well.
bool VideoReader::IsAtEnd() const { return !_state->hasNext; }

void VideoReader::Rewind() {
    // A decoder that has reached its end takes no packets until it is flushed. The flush also
    // drops pictures from before the jump, as the lines below do for the one kept back.
    avcodec_flush_buffers(_state->codec.get());
    av_frame_unref(_state->next.get());
    _state->hasNext = false;
    const std::int64_t start = _state->Stream().start_time == AV_NOPTS_VALUE ? 0 : _state->Stream().start_time;
    av_seek_frame(_state->format.get(), _state->stream, start, AVSEEK_FLAG_BACKWARD);
}

}
