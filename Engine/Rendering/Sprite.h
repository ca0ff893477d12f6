#pragma once

#include "Engine/Rendering/Texture.h"

namespace Nimb::Engine {

// The widths, in pixels, of the parts of a sprite that keep their size when it is stretched.
struct SpriteBorder {
    float Left = 0, Bottom = 0, Right = 0, Top = 0;

    bool IsEmpty() const { return Left == 0 && Bottom == 0 && Right == 0 && Top == 0; }
    bool operator==(const SpriteBorder&) const = default;
};

// A rectangle of a texture, as pictures in the world and in the interface show it.
class Sprite final : public Asset {
public:
    // The rectangle is in pixels from the lower left corner of the texture, the pivot in fractions of it.
    Sprite(Engine::Texture& texture, const Rect& rect, Vector2 pivot = {0.5f, 0.5f}, float pixelsPerUnit = 100,
           SpriteBorder border = {})
        : _texture(texture), _rect(rect), _pivot(pivot), _pixelsPerUnit(pixelsPerUnit), _border(border) {}
    explicit Sprite(Engine::Texture& texture)
        : Sprite(texture, {0, 0, static_cast<float>(texture.Width()), static_cast<float>(texture.Height())}) {}

    // Null once it is destroyed.
    Engine::Texture* Texture() const { return _texture.Get(); }
    const Engine::Rect& Rect() const { return _rect; }
    Vector2 Pivot() const { return _pivot; }
    float PixelsPerUnit() const { return _pixelsPerUnit; }
    const SpriteBorder& Border() const { return _border; }

    // In metres around the pivot.
    Engine::Bounds Bounds() const {
        const Vector2 size = _rect.Size() / _pixelsPerUnit;
        const Vector2 center = size * (Vector2{0.5f, 0.5f} - _pivot);
        return {{center.x, center.y, 0}, {size.x / 2, size.y / 2, 0}};
    }
    // In texture coordinates.
    Engine::Rect Uv() const {
        const Engine::Texture* texture = Texture();
        if (!texture) return {0, 0, 1, 1};
        const float width = static_cast<float>(texture->Width());
        const float height = static_cast<float>(texture->Height());
        return {_rect.x / width, _rect.y / height, _rect.width / width, _rect.height / height};
    }

private:
    Handle<Engine::Texture> _texture;
    Engine::Rect _rect;
    Vector2 _pivot;
    float _pixelsPerUnit;
    SpriteBorder _border;
};

}
