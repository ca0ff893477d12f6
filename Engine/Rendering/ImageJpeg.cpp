/*
 * Converts between JPEG data and images through libjpeg, with one short-lived object per call that
 * owns the library's state. Decoding reads the header, checks the size, and only then allocates
 * the image and fills its rows. Any error of the library jumps back into the step that called it,
 * which returns false, and the public method turns that into an exception with the kept text. JPEG
 * rows run from the top, image rows from the bottom, so both directions flip them.
 */
#include <fmt/format.h>

#include <csetjmp>
#include <cstdio>
#include <cstdlib>
#include <string>

// These two need <cstdio> before them.
#include <jpeglib.h>
//
#include <jerror.h>

#include "Engine/Core/Errors.h"
#include "Engine/Rendering/ImageCodecs.h"

namespace Nimb::Engine {

namespace {

// libjpeg leaves an error only by a long jump, over which nothing may be that has a destructor. So the functions that
// set the jump hold only plain values.
struct JpegErrors : jpeg_error_mgr {
    // jpeg_std_error fills in all handlers, so the two of our own have to be set after it.
    JpegErrors() {
        jpeg_std_error(this);
        error_exit = Leave;
        emit_message = Judge;
    }
    static void Leave(j_common_ptr jpeg) {
        auto& errors = *static_cast<JpegErrors*>(jpeg->err);
        errors.format_message(jpeg, errors.text);
        std::longjmp(errors.jump, 1);
    }
    // The library would fill the missing part of a truncated file with grey.
    static void Judge(j_common_ptr jpeg, int level) {
        // Warnings have a negative level. Other warnings and trace messages are dropped here, so
        // decoding goes on after them.
        if (level < 0 && jpeg->err->msg_code == JWRN_JPEG_EOF) Leave(jpeg);
    }
    std::jmp_buf jump;
    char text[JMSG_LENGTH_MAX] = "";
};

class JpegReader {
public:
    explicit JpegReader(std::span<const std::uint8_t> file) : _file(file) { _jpeg.err = &_errors; }
    ~JpegReader() { jpeg_destroy_decompress(&_jpeg); }
    JpegReader(const JpegReader&) = delete;
    JpegReader& operator=(const JpegReader&) = delete;

    Image Decode() {
        if (!ReadHeader()) Fail();
        if (_jpeg.image_width > LargestImageSide || _jpeg.image_height > LargestImageSide) {
            throw FormatException("The JPEG is larger than any picture of the game.");
        }
        Image image(static_cast<int>(_jpeg.image_width), static_cast<int>(_jpeg.image_height));
        if (!ReadRows(image)) Fail();
        return image;
    }

private:
    bool ReadHeader() {
        // Each step sets the jump anew, because a jump into a function that has already returned
        // is undefined.
        if (setjmp(_errors.jump)) return false;
        jpeg_create_decompress(&_jpeg);
        jpeg_mem_src(&_jpeg, _file.data(), static_cast<unsigned long>(_file.size()));
        jpeg_read_header(&_jpeg, TRUE);
        // jpeg_read_header chooses a default colour space, so this has to follow it. Four bytes
        // per pixel let the rows go straight into the image, with alpha at 255.
        _jpeg.out_color_space = JCS_EXT_RGBA;
        return true;
    }
    bool ReadRows(Image& image) {
        if (setjmp(_errors.jump)) return false;
        jpeg_start_decompress(&_jpeg);
        while (_jpeg.output_scanline < _jpeg.output_height) {
            // In an image of height 4, scanline 0 goes to row 3 and scanline 3 to row 0. The
            // library advances output_scanline itself.
            auto* row =
                reinterpret_cast<JSAMPROW>(&image.At(0, image.Height - 1 - static_cast<int>(_jpeg.output_scanline)));
            jpeg_read_scanlines(&_jpeg, &row, 1);
        }
        jpeg_finish_decompress(&_jpeg);
        return true;
    }
    [[noreturn]] void Fail() const { throw FormatException(fmt::format("The JPEG is damaged ({}).", _errors.text)); }

    std::span<const std::uint8_t> _file;
    JpegErrors _errors;
    // Zeroed, so that the destructor finds nothing to release if creating the decompressor failed.
    jpeg_decompress_struct _jpeg{};
};

class JpegWriter {
public:
    JpegWriter() { _jpeg.err = &_errors; }
    ~JpegWriter() {
        jpeg_destroy_compress(&_jpeg);
        std::free(_data);
    }
    JpegWriter(const JpegWriter&) = delete;
    JpegWriter& operator=(const JpegWriter&) = delete;

    std::vector<std::uint8_t> Encode(Image image, int quality) {
        if (!WriteAll(image, quality)) {
            throw ArgumentException(fmt::format("The image cannot be stored as JPEG ({}).", _errors.text));
        }
        return {_data, _data + _size};
    }

private:
    bool WriteAll(Image& image, int quality) {
        if (setjmp(_errors.jump)) return false;
        jpeg_create_compress(&_jpeg);
        // As _data is null, the library allocates the buffer with malloc, which is why the
        // destructor calls free. Data and size are complete only after jpeg_finish_compress.
        jpeg_mem_dest(&_jpeg, &_data, &_size);
        _jpeg.image_width = static_cast<JDIMENSION>(image.Width);
        _jpeg.image_height = static_cast<JDIMENSION>(image.Height);
        _jpeg.input_components = 4;
        _jpeg.in_color_space = JCS_EXT_RGBA;
        // The defaults depend on the input colour space set above, and the quality then replaces
        // the default tables, so this order matters.
        jpeg_set_defaults(&_jpeg);
        jpeg_set_quality(&_jpeg, quality, TRUE);
        jpeg_start_compress(&_jpeg, TRUE);
        for (int y = image.Height - 1; y >= 0; --y) {
            auto* row = reinterpret_cast<JSAMPROW>(&image.At(0, y));
            jpeg_write_scanlines(&_jpeg, &row, 1);
        }
        jpeg_finish_compress(&_jpeg);
        return true;
    }

    JpegErrors _errors;
    jpeg_compress_struct _jpeg{};
    unsigned char* _data = nullptr;
    unsigned long _size = 0;
};

}

Image DecodeJpeg(std::span<const std::uint8_t> file) { return JpegReader(file).Decode(); }

std::vector<std::uint8_t> EncodeJpeg(const Image& image, int quality) { return JpegWriter().Encode(image, quality); }

}
