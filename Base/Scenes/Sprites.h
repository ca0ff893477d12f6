/*
 * Small helpers for the corners of rectangles, for transparency and for making and measuring
 * sprites. The corners take y as growing upwards, so the top edge lies at the maximum. The colour
 * helpers return changed copies, and SetAlpha writes such a copy back to its renderer.
 */
#pragma once

#include <memory>
#include <string>

#include "Base/Scenes/Fwd.h"
#include "Engine/Core/Color.h"
#include "Engine/Core/Object.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Rendering/SpriteRenderer.h"

// Pictures, their colours and their rectangles.
namespace Nimb::Base {

constexpr Vector2 LB(const Rect& rect) { return rect.Min(); }
// For x 1, y 2, width 3 and height 4 this gives (1, 6).
constexpr Vector2 LT(const Rect& rect) { return {rect.x, rect.Max().y}; }
constexpr Vector2 RB(const Rect& rect) { return {rect.Max().x, rect.y}; }
constexpr Vector2 RT(const Rect& rect) { return rect.Max(); }
// Edges may touch.
constexpr bool Contains(const Rect& rect, const Rect& other) {
    // Equal edges pass, so a rectangle also contains itself.
    return other.x >= rect.x && other.y >= rect.y && other.Max().x <= rect.Max().x && other.Max().y <= rect.Max().y;
}

constexpr Color WithA(Color color, float alpha) { return color.WithAlpha(alpha); }
// The alpha is a byte here, from 0 to 255, not a fraction as above.
constexpr Color32 WithA(Color32 color, std::uint8_t alpha) { return {color.r, color.g, color.b, alpha}; }

inline bool IsMipMapEnabled(const Texture2D& texture) { return texture.Mipmaps() != Mipmaps::None; }
// Of the whole texture.
inline Owned<Sprite> CreateSprite(Texture& texture) { return MakeOwned<Sprite>(texture); }
inline float BoundWidth(const Sprite& sprite) { return sprite.Bounds().Size().x; }
SpriteRenderer& InstantiateGO(Sprite& sprite, std::string name);
inline void SetAlpha(SpriteRenderer& renderer, float alpha) { renderer.Color = WithA(renderer.Color, alpha); }

}
