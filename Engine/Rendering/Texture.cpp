/*
 * Keeps the pixels of a texture in memory until they are released to the graphics device. Changes
 * go through SetPixels or ReadPixels, which raise the version and make formats without alpha
 * opaque again. After ReleasePixels the size remains, but reading raises an error until SetPixels
 * brings new pixels.
 */
#include "Engine/Rendering/Texture.h"

#include <algorithm>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"
#include "Engine/Rendering/GraphicsDevice.h"

namespace Nimb::Engine {

Texture2D::Texture2D(int width, int height, TextureFormat format, Engine::Mipmaps mipmaps)
    : Texture2D(Image(width, height), mipmaps) {
    // Set in the body, because a delegating constructor cannot initialise members as well.
    _format = format;
    DropAlpha();
}

Texture2D::Texture2D(Image pixels, Engine::Mipmaps mipmaps)
    : Texture(pixels.Width, pixels.Height), _pixels(std::move(pixels)), _mipmaps(mipmaps) {}

void Texture2D::LoadImage(std::span<const std::uint8_t> file) { SetPixels(DecodeImage(file)); }

void Texture2D::SetPixels(Image pixels) {
    _width = pixels.Width;
    _height = pixels.Height;
    _pixels = std::move(pixels);
    _isReadable = true;
    ++_version;
    DropAlpha();
}

void Texture2D::DropAlpha() {
    if (_format == TextureFormat::Rgba32) return;
    for (Color32& pixel : _pixels.Pixels) pixel.a = 255;
}

const Image& Texture2D::Pixels() const {
    if (!_isReadable) throw InvalidOperationException("The pixels of the texture \"" + Name + "\" were released.");
    return _pixels;
}

void Texture2D::ReadPixels(const Rect& source, int x, int y) {
    // Called for its error when the pixels were released.
    Pixels();
    // Cuts off what would reach beyond the right or upper border: 100 pixels at x = 200 in a
    // texture 256 wide become 56. A negative x or y is not cut; the whole call then does nothing.
    const int width = std::min(static_cast<int>(source.width), _width - x);
    const int height = std::min(static_cast<int>(source.height), _height - y);
    if (x < 0 || y < 0 || width <= 0 || height <= 0) return;
    const Image read =
        GraphicsDevice::Current().ReadPixels(static_cast<int>(source.x), static_cast<int>(source.y), width, height);
    for (int row = 0; row < height; ++row) {
        std::copy_n(&read.Pixels[static_cast<std::size_t>(row) * width], width, &_pixels.At(x, y + row));
    }
    ++_version;
    DropAlpha();
}

void Texture2D::ReleasePixels() {
    // Has to come before the pixels are emptied, as Pixels raises an error from the next line on.
    GraphicsDevice::Current().Upload(*this);
    _isReadable = false;
    _pixels = {};
}

Texture2D& Texture2D::White() {
    static Texture2D texture(Image(1, 1, Color32(255, 255, 255)));
    return texture;
}

Texture2D& Texture2D::Black() {
    static Texture2D texture(Image(1, 1, Color32(0, 0, 0)));
    return texture;
}

Texture2D& Texture2D::Missing() {
    static const Owned<Texture2D> texture = [] {
        Image checks(2, 2, Color32(255, 0, 255));
        checks.At(0, 0) = checks.At(1, 1) = Color32(0, 0, 0);
        auto made = MakeOwned<Texture2D>(checks);
        made->Filter = FilterMode::Point;
        return made;
    }();
    return *texture;
}

Owned<Texture2D> LoadTexture(const std::filesystem::path& path, Mipmaps mipmaps) {
    try {
        return MakeOwned<Texture2D>(ReadImageFile(path), mipmaps);
    } catch (const Exception& error) {
        Log::Error(error.Message());
        // The caller owns this copy and may change it without touching the shared one. The filter
        // is not part of the pixels and is set again.
        auto texture = MakeOwned<Texture2D>(Texture2D::Missing().Pixels());
        texture->Filter = FilterMode::Point;
        return texture;
    }
}

}
