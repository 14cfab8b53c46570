// The library that is loaded with the first film: see VideoReader.cpp. It knows nothing of the rest of the
// engine.
#include <algorithm>
#include <cmath>

#include "engine/video/VideoReader.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswscale/swscale.h>
}

namespace eng {
namespace {

// Everything one film needs from the libraries. Input keeps this object's address for Read and
// Seek, so a Streams must stay where it was made; FilmDecoder therefore holds it by pointer. What
// Open hasn't reached stays null, and the destructor copes with that.
struct Streams {
    std::string Bytes;  // the file stays in memory while the film plays
    size_t At = 0;
    AVIOContext* Input = nullptr;
    AVFormatContext* File = nullptr;
    AVCodecContext* Codec = nullptr;
    AVFrame* Frame = av_frame_alloc();
    AVPacket* Packet = av_packet_alloc();
    SwsContext* Scaler = nullptr;
    std::vector<uint8_t> Scaled;
    int Index = -1;

    explicit Streams(std::string bytes) : Bytes(std::move(bytes)) {}
    ~Streams() {
        // File reads through Input, so it is closed first. The block is freed through
        // Input->buffer, since the library may have replaced the one that Open allocated, and
        // avio_context_free leaves it alone.
        sws_freeContext(Scaler);
        av_frame_free(&Frame);
        av_packet_free(&Packet);
        avcodec_free_context(&Codec);
        avformat_close_input(&File);
        if (Input) av_freep(&Input->buffer);
        avio_context_free(&Input);
    }

    static int Read(void* self, uint8_t* to, int size) {
        auto& own = *static_cast<Streams*>(self);
        // A short rest is given out as it is: with 1000 bytes left, a request for 32768 returns
        // 1000, and the next one reports the end.
        size = int(std::min(size_t(size), own.Bytes.size() - own.At));
        if (size <= 0) return AVERROR_EOF;
        std::copy_n(own.Bytes.data() + own.At, size, to);
        own.At += size_t(size);
        return size;
    }
    static int64_t Seek(void* self, int64_t to, int from) {
        auto& own = *static_cast<Streams*>(self);
        int64_t size = int64_t(own.Bytes.size());
        // A question about the size, not a move: At must stay as it is.
        if (from == AVSEEK_SIZE) return size;
        if (from == SEEK_CUR) to += int64_t(own.At);
        if (from == SEEK_END) to += size;
        // Keeps At within 0 and the size, or the subtraction in Read would wrap round to a huge
        // rest.
        own.At = size_t(std::clamp<int64_t>(to, 0, size));
        return int64_t(own.At);
    }

    const char* Open() {
        constexpr int kBlock = 32768, kMostWide = 1920, kMostHigh = 1080;
        Input = avio_alloc_context(static_cast<uint8_t*>(av_malloc(kBlock)), kBlock, 0, this, Read, nullptr,
                                   Seek);
        File = avformat_alloc_context();
        File->pb = Input;
        // If opening fails, the library frees File and sets it to null, so the destructor doesn't
        // free it twice.
        if (avformat_open_input(&File, nullptr, nullptr, nullptr) < 0 ||
            avformat_find_stream_info(File, nullptr) < 0)
            return "it is no film";
        const AVCodec* codec = nullptr;
        Index = av_find_best_stream(File, AVMEDIA_TYPE_VIDEO, -1, -1, &codec, 0);
        if (Index < 0) return "it has no pictures";
        Codec = avcodec_alloc_context3(codec);
        avcodec_parameters_to_context(Codec, File->streams[Index]->codecpar);
        Codec->thread_count = 1;
        if (avcodec_open2(Codec, codec, nullptr) < 0 || Codec->width <= 0)
            return "its pictures can't be read";
        if (Codec->width > kMostWide || Codec->height > kMostHigh) return "its pictures are too large";
        if (av_q2d(File->streams[Index]->avg_frame_rate) <= 0) return "it doesn't say how fast it runs";
        return nullptr;
    }
};

class FilmDecoder final : public VideoReader {
public:
    explicit FilmDecoder(std::unique_ptr<Streams> streams) : _streams(std::move(streams)) {
        Rate = av_q2d(_streams->File->streams[_streams->Index]->avg_frame_rate);
        // Worked out from the running time, not counted: 10 seconds at 29.97 pictures a second
        // give 299.7, so 300.
        Count = std::llround(double(_streams->File->duration) / AV_TIME_BASE * Rate);
    }
    bool Next(Picture&) override;
    void Rewind() override {
        av_seek_frame(_streams->File, _streams->Index, 0, AVSEEK_FLAG_BACKWARD);
        // Drops pictures still held from the old place. It also revives a decoder that Next has
        // drained at the end of the film, which would otherwise go on reporting the end.
        avcodec_flush_buffers(_streams->Codec);
    }

private:
    std::unique_ptr<Streams> _streams;
};

// Asks the decoder for a picture first and feeds it only when it wants more, since one packet may
// yield no picture or several. The picture is then converted to RGBA at the codec's size.
bool FilmDecoder::Next(Picture& to) {
    Streams& own = *_streams;
    while (true) {
        int got = avcodec_receive_frame(own.Codec, own.Frame);
        if (got == 0) break;
        // EAGAIN only means that more packets are needed. The end of a drained film and a decoding
        // error both count as the end.
        if (got != AVERROR(EAGAIN)) return false;
        if (av_read_frame(own.File, own.Packet) < 0) {
            avcodec_send_packet(own.Codec, nullptr);  // makes the decoder give out its last pictures
            continue;
        }
        // Packets of other streams, such as sound, are dropped. Each packet read must be released,
        // used or not.
        if (own.Packet->stream_index == own.Index) avcodec_send_packet(own.Codec, own.Packet);
        av_packet_unref(own.Packet);
    }
    int width = own.Codec->width, height = own.Codec->height;
    // The scaler is kept from picture to picture and made anew only when the size or format of the
    // frames changes.
    own.Scaler = sws_getCachedContext(own.Scaler, own.Frame->width, own.Frame->height,
                                      AVPixelFormat(own.Frame->format), width, height, AV_PIX_FMT_RGBA,
                                      SWS_BILINEAR, nullptr, nullptr, nullptr);
    if (!own.Scaler) return false;
    // The scaler writes whole blocks, past a row's end too.
    constexpr int kBlock = 64;
    // Rounds a row up to whole blocks: 100 pixels are 400 bytes, so the stride is 448. The spare
    // block at the end of the buffer takes what is written past the last row.
    size_t row = size_t(width) * 4, stride = (row + kBlock - 1) / kBlock * kBlock;
    own.Scaled.resize(stride * size_t(height) + kBlock);
    uint8_t* planes[] = {own.Scaled.data()};
    int strides[] = {int(stride)};
    sws_scale(own.Scaler, own.Frame->data, own.Frame->linesize, 0, own.Frame->height, planes, strides);

    to.Width = width;
    to.Height = height;
    to.Pixels.resize(row * size_t(height));
    // Picture has no gaps between its rows, so the padding is left behind here.
    for (size_t y = 0; y < size_t(height); ++y)
        std::copy_n(&own.Scaled[y * stride], row, &to.Pixels[y * row]);
    return true;
}

}  // namespace

// Has a C name so that VideoReader::Open can find it with dlsym. The caller owns the result;
// `bytes` is moved from even on failure, and `error` is set only then.
extern "C" VideoReader* OpenFilm(std::string& bytes, std::string& error) {
    av_log_set_level(AV_LOG_QUIET);
    auto streams = std::make_unique<Streams>(std::move(bytes));
    if (const char* fault = streams->Open()) {
        error = fault;
        return nullptr;
    }
    return new FilmDecoder(std::move(streams));
}

}  // namespace eng
