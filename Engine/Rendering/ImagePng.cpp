/*
 * Converts between PNG data and images through libpng, with a reader and a writer that each serve
 * one call. The library reaches the data through callbacks: Read takes bytes off the front of a
 * span, Write appends them to a vector. An error stores its text and jumps back into the running
 * step, which returns false so that the caller can throw. The row pointers are built outside those
 * steps and lead straight into the pixels, so the image must keep its storage until the step is
 * over.
 */
#include <fmt/format.h>
#include <png.h>

#include <cstring>
#include <memory>
#include <string>

#include "Engine/Core/Errors.h"
#include "Engine/Rendering/ImageCodecs.h"

namespace Nimb::Engine {

namespace {

// libpng reports errors by a long jump, over which nothing may be that has a destructor. So the functions that set the
// jump hold only plain values, and all else lives in these two classes.
void KeepError(png_structp png, png_const_charp message) {
    *static_cast<std::string*>(png_get_error_ptr(png)) = message;
    // libpng does not allow an error handler to return, so the text has to be stored before this
    // jump.
    png_longjmp(png, 1);
}
void IgnoreWarning(png_structp, png_const_charp) {}

// PNG stores the top row first, so the first pointer leads to the last row of the image: with
// height 3 the order is 2, 1, 0.
std::vector<png_bytep> RowsFromTop(Image& image) {
    std::vector<png_bytep> rows;
    for (int y = image.Height - 1; y >= 0; --y) rows.push_back(reinterpret_cast<png_bytep>(&image.At(0, y)));
    return rows;
}

class PngReader {
public:
    // The library keeps pointers to this object and its error text, so the reader must stay where
    // it is; copying is therefore deleted.
    explicit PngReader(std::span<const std::uint8_t> file) : _rest(file) {
        _png = png_create_read_struct(PNG_LIBPNG_VER_STRING, &_error, KeepError, IgnoreWarning);
        _info = png_create_info_struct(_png);
        png_set_read_fn(_png, this, Read);
        // A header that claims more fails in png_read_info, before Decode allocates the pixels.
        png_set_user_limits(_png, LargestImageSide, LargestImageSide);
    }
    ~PngReader() { png_destroy_read_struct(&_png, &_info, nullptr); }
    PngReader(const PngReader&) = delete;
    PngReader& operator=(const PngReader&) = delete;

    Image Decode() {
        if (!ReadHeader()) Fail();
        Image image(static_cast<int>(png_get_image_width(_png, _info)),
                    static_cast<int>(png_get_image_height(_png, _info)));
        std::vector<png_bytep> rows = RowsFromTop(image);
        if (!ReadRows(rows.data())) Fail();
        return image;
    }

private:
    static void Read(png_structp png, png_bytep target, std::size_t size) {
        auto& reader = *static_cast<PngReader*>(png_get_io_ptr(png));
        // png_error does not return, so the copy below runs only when enough bytes are left.
        if (size > reader._rest.size()) png_error(png, "the file is truncated");
        std::memcpy(target, reader._rest.data(), size);
        reader._rest = reader._rest.subspan(size);
    }
    bool ReadHeader() {
        if (setjmp(png_jmpbuf(_png))) return false;
        png_read_info(_png, _info);
        // These settings bring palettes, grey, 16-bit channels and missing alpha to four bytes per
        // pixel, the layout of the rows in the image. A 16-bit grey of 0xFFFF without alpha
        // becomes 255, 255, 255, 255. They have to stand before png_read_update_info, which puts
        // them into effect.
        png_set_expand(_png);
        png_set_scale_16(_png);
        png_set_gray_to_rgb(_png);
        png_set_add_alpha(_png, 255, PNG_FILLER_AFTER);
        png_set_interlace_handling(_png);
        png_read_update_info(_png, _info);
        return true;
    }
    bool ReadRows(png_bytepp rows) {
        if (setjmp(png_jmpbuf(_png))) return false;
        png_read_image(_png, rows);
        // Reads on to the closing chunk, so a file that is cut off after its pixels fails as well.
        png_read_end(_png, nullptr);
        return true;
    }
    [[noreturn]] void Fail() const { throw FormatException(fmt::format("The PNG is damaged ({}).", _error)); }

    std::span<const std::uint8_t> _rest;
    std::string _error;
    png_structp _png;
    png_infop _info;
};

class PngWriter {
public:
    PngWriter() {
        _png = png_create_write_struct(PNG_LIBPNG_VER_STRING, &_error, KeepError, IgnoreWarning);
        _info = png_create_info_struct(_png);
        png_set_write_fn(_png, &_file, Write, nullptr);
    }
    ~PngWriter() { png_destroy_write_struct(&_png, &_info); }
    PngWriter(const PngWriter&) = delete;
    PngWriter& operator=(const PngWriter&) = delete;

    std::vector<std::uint8_t> Encode(Image image, PngAlpha alpha) {
        std::vector<png_bytep> rows = RowsFromTop(image);
        if (!WriteAll(image.Width, image.Height, rows.data(), alpha)) {
            throw ArgumentException(fmt::format("The image cannot be stored as PNG ({}).", _error));
        }
        // Returning a member would copy it; the move is possible because the writer serves only
        // one call.
        return std::move(_file);
    }

private:
    static void Write(png_structp png, png_bytep data, std::size_t size) {
        auto& file = *static_cast<std::vector<std::uint8_t>*>(png_get_io_ptr(png));
        file.insert(file.end(), data, data + size);
    }
    bool WriteAll(int width, int height, png_bytepp rows, PngAlpha alpha) {
        if (setjmp(png_jmpbuf(_png))) return false;
        const int colors = alpha == PngAlpha::Keep ? PNG_COLOR_TYPE_RGBA : PNG_COLOR_TYPE_RGB;
        // An image without pixels ends here with an error, as PNG allows no side of zero.
        png_set_IHDR(_png, _info, static_cast<png_uint_32>(width), static_cast<png_uint_32>(height), 8, colors,
                     PNG_INTERLACE_NONE, PNG_COMPRESSION_TYPE_DEFAULT, PNG_FILTER_TYPE_DEFAULT);
        png_write_info(_png, _info);
        // The rows in memory keep four bytes per pixel while the file takes three, so the library
        // has to skip each fourth byte: 400 bytes of a row of 100 pixels become 300. It looks at
        // the colour type, which is known to it only after png_write_info.
        if (alpha == PngAlpha::Drop) png_set_filler(_png, 0, PNG_FILLER_AFTER);
        png_write_image(_png, rows);
        png_write_end(_png, nullptr);
        return true;
    }

    std::vector<std::uint8_t> _file;
    std::string _error;
    png_structp _png;
    png_infop _info;
};

}

Image DecodePng(std::span<const std::uint8_t> file) { return PngReader(file).Decode(); }

std::vector<std::uint8_t> EncodePng(const Image& image, PngAlpha alpha) { return PngWriter().Encode(image, alpha); }

}
