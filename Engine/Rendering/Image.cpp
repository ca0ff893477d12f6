#include "Engine/Rendering/Image.h"

#include <fmt/format.h>

#include <fstream>
#include <iterator>

#include "Engine/Core/Errors.h"
#include "Engine/Rendering/ImageCodecs.h"

namespace Nimb::Engine {

Image::Image(int width, int height, Color32 color)
    : Width(width), Height(height), Pixels(static_cast<std::size_t>(width) * static_cast<std::size_t>(height), color) {}

Image DecodeImage(std::span<const std::uint8_t> file) {
    if (file.size() >= 4 && file[0] == 0x89 && file[1] == 'P' && file[2] == 'N' && file[3] == 'G') {
        return DecodePng(file);
    }
    if (file.size() >= 2 && file[0] == 0xFF && file[1] == 0xD8) return DecodeJpeg(file);
    throw FormatException("The data is neither a PNG nor a JPEG image.");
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
    stream.close();
    if (!stream) throw IoException(fmt::format("The image \"{}\" cannot be written.", path.string()));
}

}
