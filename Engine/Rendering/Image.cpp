/*
 * Tells image files apart by their first bytes, hands them to the matching decoder, and moves
 * whole files between disk and memory. The size can also be read from the head alone, with each
 * access checked against the end of the data. Format errors from the decoders pass through
 * ReadImageFile, which adds the path.
 */
#include "Engine/Rendering/Image.h"

#include <fmt/format.h>

#include <algorithm>
#include <fstream>
#include <iterator>
#include <limits>

#include "Engine/Core/Errors.h"
#include "Engine/Rendering/ImageCodecs.h"

namespace Nimb::Engine {

Image::Image(int width, int height, Color32 color)
    : Width(width), Height(height), Pixels(static_cast<std::size_t>(width) * static_cast<std::size_t>(height), color) {}

namespace {

constexpr const char* unknownFormat = "The data is neither a PNG nor a JPEG image.";

// The 24 bytes reach to the end of the width at 16 and the height at 20, which ReadImageSize takes
// from there.
bool IsPng(std::span<const std::uint8_t> file) {
    return file.size() >= 24 && file[0] == 0x89 && file[1] == 'P' && file[2] == 'N' && file[3] == 'G';
}
bool IsJpeg(std::span<const std::uint8_t> file) { return file.size() >= 2 && file[0] == 0xFF && file[1] == 0xD8; }

// Both formats store the highest byte first: 0x02 0x80 gives 640. Four bytes may exceed an int, so
// larger numbers become the largest int instead of turning negative.
int ReadNumber(std::span<const std::uint8_t> file, std::size_t place, int bytes) {
    if (place + static_cast<std::size_t>(bytes) > file.size()) throw FormatException("The image ends in its head.");
    std::uint32_t number = 0;
    for (int i = 0; i < bytes; ++i) number = number << 8 | file[place + static_cast<std::size_t>(i)];
    return static_cast<int>(std::min<std::uint32_t>(number, std::numeric_limits<int>::max()));
}

// The size stands in the first segment that begins a frame.
std::pair<int, int> ReadJpegSize(std::span<const std::uint8_t> file) {
    // A segment is 0xFF, its marker, then a length that counts its own two bytes but not the
    // marker's: from place 2, a length of 16 leads to 20. Without a frame the walk ends by the
    // exception of ReadNumber.
    for (std::size_t place = 2;; place += 2 + static_cast<std::size_t>(ReadNumber(file, place + 2, 2))) {
        while (ReadNumber(file, place, 2) == 0xFFFF) ++place;
        const int marker = ReadNumber(file, place + 1, 1);
        // These three lie in the range of the frame markers but begin no frame.
        const bool isTable = marker == 0xC4 || marker == 0xC8 || marker == 0xCC;
        if (marker < 0xC0 || marker > 0xCF || isTable) continue;
        return {ReadNumber(file, place + 7, 2), ReadNumber(file, place + 5, 2)};
    }
}

}

Image DecodeImage(std::span<const std::uint8_t> file) {
    if (IsPng(file)) return DecodePng(file);
    if (IsJpeg(file)) return DecodeJpeg(file);
    throw FormatException(unknownFormat);
}

std::pair<int, int> ReadImageSize(std::span<const std::uint8_t> file) {
    if (IsPng(file)) return {ReadNumber(file, 16, 4), ReadNumber(file, 20, 4)};
    if (IsJpeg(file)) return ReadJpegSize(file);
    throw FormatException(unknownFormat);
}

Image ReadImageFile(const std::filesystem::path& path) {
    std::ifstream stream(path, std::ios::binary);
    if (!stream) throw FileNotFoundException(fmt::format("The image \"{}\" cannot be opened.", path.string()));
    const std::vector<std::uint8_t> file{std::istreambuf_iterator(stream), {}};
    try {
        return DecodeImage(file);
    } catch (const FormatException& error) {
        throw FormatException(fmt::format("The image \"{}\" cannot be read: {}", path.string(), error.Message()));
    }
}

void WritePngFile(const Image& image, const std::filesystem::path& path, PngAlpha alpha) {
    const std::vector<std::uint8_t> file = EncodePng(image, alpha);
    std::ofstream stream(path, std::ios::binary);
    stream.write(reinterpret_cast<const char*>(file.data()), static_cast<std::streamsize>(file.size()));
    // Closing writes out what is still buffered, so a full disk shows up in the check below.
    stream.close();
    if (!stream) throw IoException(fmt::format("The image \"{}\" cannot be written.", path.string()));
}

}
