#pragma once

#include <span>

#include "Engine/Core/Shapes.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Rendering/GpuResource.h"
#include "Engine/Rendering/Image.h"

namespace Nimb::Engine {

enum class FilterMode { Point, Bilinear };
enum class WrapMode { Repeat, Clamp };
enum class Mipmaps { None, Generate };
// Without alpha every pixel is opaque, whatever was read into it.
enum class TextureFormat { Rgba32, Rgb24 };

// What shaders can read from. The first row is the bottom one, at v = 0.
class Texture : public Asset {
public:
    FilterMode Filter = FilterMode::Bilinear;
    WrapMode Wrap = WrapMode::Repeat;

    int Width() const { return _width; }
    int Height() const { return _height; }

    // For the graphics device only.
    mutable GpuSlot Gpu;

protected:
    Texture(int width, int height) : _width(width), _height(height) {}

    int _width;
    int _height;
};

// A texture whose pixels come from memory.
class Texture2D final : public Texture {
public:
    Texture2D(int width, int height, TextureFormat format = TextureFormat::Rgba32, Mipmaps mipmaps = Mipmaps::None);
    explicit Texture2D(Image pixels, Mipmaps mipmaps = Mipmaps::None);

    // Takes over the size of the PNG or JPEG. A damaged one raises a format error and changes nothing.
    void LoadImage(std::span<const std::uint8_t> file);
    // Reads a rectangle of the active render target into the place that begins at (x, y).
    void ReadPixels(const Rect& source, int x, int y);

    // Raises an error once the pixels were released.
    const Image& Pixels() const;
    void SetPixels(Image pixels);
    bool IsReadable() const { return _isReadable; }
    // Hands the pixels over to the graphics card and frees the memory.
    void ReleasePixels();

    Engine::Mipmaps Mipmaps() const { return _mipmaps; }
    int Version() const { return _version; }

    static Texture2D& White();
    static Texture2D& Black();
    // Stands in for what is missing or cannot be read, and is hard to overlook.
    static Texture2D& Missing();

private:
    void DropAlpha();

    Image _pixels;
    Engine::Mipmaps _mipmaps;
    TextureFormat _format = TextureFormat::Rgba32;
    bool _isReadable = true;
    int _version = 1;
};

// Logs an unreadable file and gives a copy of the stand-in, so that the scene goes on.
Owned<Texture2D> LoadTexture(const std::filesystem::path& path, Mipmaps mipmaps = Mipmaps::Generate);

}
