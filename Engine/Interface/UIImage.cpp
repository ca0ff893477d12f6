/*
 * Builds the vertices of images: a plain shape without a sprite, nine parts for a sliced sprite,
 * or else a single quad. Populate first lays out the picture at full size and then cuts away what
 * lies beyond the fill amount. What is added later lies above what came before, so shadow, border
 * and fill have a fixed order. LookStamp gathers the values that this picture is made from.
 */
#include "Engine/Interface/UIImage.h"

#include <algorithm>
#include <cmath>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/LayoutStamp.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Material.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<UIImage> registeredUIImage;
const RegisterComponent<SlicedFilledImage> registeredSlicedFilledImage;
const RegisterComponent<RawImage> registeredRawImage;

// Three columns or rows, whose outer ones keep their size as long as there is room.
std::array<float, 4> Divide(float begin, float length, float first, float last) {
    // Outer parts of 10 and 30 in a length of 20 are halved to 5 and 15, which leaves nothing for
    // the middle. The tiny lower bound avoids a division by zero when there is no border.
    const float scale = std::min(1.0f, length / std::max(first + last, 1e-6f));
    return {begin, begin + first * scale, begin + length - last * scale, begin + length};
}

void AddSliced(VertexList& vertices, const Rect& place, const Sprite& sprite, Color32 color) {
    const SpriteBorder& border = sprite.Border();
    const Rect& pixels = sprite.Rect();
    const Rect uv = sprite.Uv();
    // Sprites of a hundred pixels a unit show one pixel as one unit of the canvas.
    const float unit = 100 / sprite.PixelsPerUnit();
    // A border of 10 pixels takes 20 units of the canvas in a sprite of 50 pixels a unit.
    const auto x = Divide(place.x, place.width, border.Left * unit, border.Right * unit);
    const auto y = Divide(place.y, place.height, border.Bottom * unit, border.Top * unit);
    // The same division on the texture, where the unit plays no part. A border of 16 in a sprite
    // 64 pixels wide takes a quarter of its uv width.
    const auto u =
        Divide(uv.x, uv.width, border.Left / pixels.width * uv.width, border.Right / pixels.width * uv.width);
    const auto v =
        Divide(uv.y, uv.height, border.Bottom / pixels.height * uv.height, border.Top / pixels.height * uv.height);
    for (std::size_t row = 0; row < 3; ++row) {
        for (std::size_t column = 0; column < 3; ++column) {
            // Skips parts without area: those of a missing border, or the middle once the outer
            // parts fill the length.
            if (x[column + 1] <= x[column] || y[row + 1] <= y[row]) continue;
            vertices.AddQuad(Rect::FromCorners({x[column], y[row]}, {x[column + 1], y[row + 1]}),
                             Rect::FromCorners({u[column], v[row]}, {u[column + 1], v[row + 1]}), color,
                             sprite.Texture());
        }
    }
}

// A negative distance makes the rectangle larger, which AddFrame uses for its outermost ring.
Rect Inset(const Rect& rect, float by) {
    return {rect.x + by, rect.y + by, std::max(0.0f, rect.width - 2 * by), std::max(0.0f, rect.height - 2 * by)};
}

void AddShape(VertexList& vertices, const Rect& place, float radius, Color color) {
    // AddPlain takes the border's width off the radius, so it can arrive here below zero.
    if (radius <= 0) return vertices.AddQuad(place, {0, 0, 1, 1}, Color32(color), nullptr);
    vertices.AddRoundedRectangle(place, radius, Color32(color));
}

// On the edge of a rounded rectangle, from its right side around to the left.
Vector2 PointOnEdge(const Rect& place, float radius, float way) {
    const float angle = way * 2 * Pi, reach = std::clamp(radius, 0.0f, std::min(place.width, place.height) / 2);
    const Vector2 direction{std::cos(angle), std::sin(angle)};
    // The middle of a corner's arc, seen from the centre. For 100 by 40 with radius 10 it is (40,
    // 10), and the signs of the direction choose the corner. Straight sides arise between the last
    // point of one arc and the first of the next.
    const Vector2 corner = place.Size() / 2 - Vector2{reach, reach};
    return place.Center() + Vector2{std::copysign(corner.x, direction.x), std::copysign(corner.y, direction.y)} +
           direction * reach;
}

// The border alone. Behind a fill that can be seen through there must be nothing else.
void AddFrame(VertexList& vertices, const Rect& place, float radius, const ShapeBorder& border) {
    constexpr std::uint32_t points = 48;
    const float feather = 0.5f / vertices.Pixels.PixelsPerUnit;
    const auto first = static_cast<std::uint32_t>(vertices.Vertices.size());
    // Four rings from outside to inside; the alpha between them gives soft edges. With 2 pixels a
    // unit and a width of 3 they lie at -0.25, 0.25, 2.75 and 3.
    for (const auto& [inwards, alpha] : {std::pair(-feather, 0.0f), std::pair(feather, 1.0f),
                                         std::pair(border.Width - feather, 1.0f), std::pair(border.Width, 0.0f)}) {
        const Color32 color(border.Color.WithAlpha(border.Color.a * alpha));
        for (std::uint32_t i = 0; i < points; ++i) {
            // Never on an axis, where two corners meet.
            const float way = (static_cast<float>(i) + 0.5f) / points;
            // The radius shrinks as far as the rectangle does, so the rings stay at an even
            // distance around the corners.
            const Vector2 point = PointOnEdge(Inset(place, inwards), radius - inwards, way);
            vertices.AddVertex({{point.x, point.y, 0}, {}, color});
        }
    }
    // Three bands join the four rings, each starting at its outer ring. The remainder leads from
    // the last point back to the first and closes the band.
    for (std::uint32_t ring = first; ring < first + 3 * points; ring += points) {
        for (std::uint32_t i = 0; i < points; ++i) {
            const std::uint32_t here = ring + i, next = ring + (i + 1) % points;
            vertices.AddTriangle(here, here + points, next + points);
            vertices.AddTriangle(here, next + points, next);
        }
    }
}

void AddPlain(VertexList& vertices, const UIImage& image) {
    const Rect place = image.Rectangle().GetRect();
    const ShapeShadow& shadow = image.Shadow;
    // The shadow goes in first so that the shape covers it.
    if (shadow.Color.a > 0) {
        const Rect moved{place.x + shadow.Offset.x, place.y + shadow.Offset.y, place.width, place.height};
        vertices.AddRoundedRectangle(moved, image.CornerRadius, Color32(shadow.Color), shadow.Softness);
    }
    const float width = image.Border.Width;
    if (width > 0 && image.Color.a < 1) {
        AddFrame(vertices, place, image.CornerRadius, image.Border);
    } else if (width > 0) {
        // The opaque fill that follows covers all but the rim, so a whole shape will do here.
        AddShape(vertices, place, image.CornerRadius, image.Border.Color);
    }
    AddShape(vertices, Inset(place, width), image.CornerRadius - width, image.Color);
}

// Keeps a wedge that begins at the top.
void CutWedge(VertexList& vertices, Vector2 center, float amount, float turn) {
    const float angle = amount * 2 * Pi;
    const Vector2 startNormal{turn, 0};
    // Both normals point to the side that is kept. Clockwise at a quarter they are right and up,
    // which leaves the upper right; turn mirrors this for the other direction.
    const Vector2 endNormal{-turn * std::cos(angle), std::sin(angle)};
    // Up to a half, the wedge is where both sides overlap. A larger one is a full half and a
    // second wedge in the other half: 0.75 is the right half and the lower left quarter.
    if (amount <= 0.5f) {
        vertices.CutByLine(center, startNormal);
        return vertices.CutByLine(center, endNormal);
    }
    // Copied before the first cut, which throws away the half that is needed here.
    VertexList second = vertices;
    vertices.CutByLine(center, startNormal);
    second.CutByLine(center, -startNormal);
    second.CutByLine(center, endNormal);
    vertices.Append(second);
}

void CutToFill(VertexList& vertices, const Rect& place, FillDirection direction, float fillAmount) {
    const float amount = Clamp01(fillAmount);
    if (amount >= 1) return;
    if (amount <= 0) return vertices.Clear();
    // With x from 10 to 210 and an amount of 0.25, reach lies at 60 and rest at 160. Fills from
    // the left or bottom end at reach, those from the right or top at rest.
    const Vector2 reach = place.Min() + place.Size() * amount;
    const Vector2 rest = place.Max() - place.Size() * amount;
    switch (direction) {
        case FillDirection::LeftToRight: return vertices.CutByLine(reach, Vector2::Left);
        case FillDirection::RightToLeft: return vertices.CutByLine(rest, Vector2::Right);
        case FillDirection::BottomToTop: return vertices.CutByLine(reach, Vector2::Down);
        case FillDirection::TopToBottom: return vertices.CutByLine(rest, Vector2::Up);
        case FillDirection::Clockwise: return CutWedge(vertices, place.Center(), amount, 1);
        case FillDirection::CounterClockwise: return CutWedge(vertices, place.Center(), amount, -1);
    }
}

Rect FitInto(const Rect& place, Vector2 size) {
    // The smaller scale keeps both sides inside. A square sprite in 200 by 100 becomes 100 by 100,
    // with 50 free on either side.
    const float scale = std::min(place.width / size.x, place.height / size.y);
    const Vector2 fitted = size * scale;
    const Vector2 corner = place.Center() - fitted / 2;
    return {corner.x, corner.y, fitted.x, fitted.y};
}

}

void ShapeShadow::Describe(Record<ShapeShadow>& record) {
    using Self = ShapeShadow;
    record.Fields<&Self::Color, &Self::Softness, &Self::Offset>();
}

void ShapeBorder::Describe(Record<ShapeBorder>& record) {
    using Self = ShapeBorder;
    record.Fields<&Self::Color, &Self::Width>();
}

const Sprite* UIImage::ShownSprite() const { return OverrideSprite ? OverrideSprite.Get() : Sprite.Get(); }

void UIImage::Populate(VertexList& vertices) {
    const Engine::Sprite* sprite = ShownSprite();
    Rect place = Rectangle().GetRect();
    if (!sprite) {
        AddPlain(vertices, *this);
    } else if (Type == ImageType::Sliced) {
        AddSliced(vertices, place, *sprite, Color32(Color));
    } else {
        // Changes place itself, so that the cut below measures the fill on the fitted sprite and
        // not on the whole rectangle.
        if (PreserveAspect) place = FitInto(place, sprite->Rect().Size());
        vertices.AddQuad(place, sprite->Uv(), Color32(Color), sprite->Texture());
    }
    // Applies to a plain shape as well, whose shadow and border are cut along with it.
    if (Type == ImageType::Filled) CutToFill(vertices, place, Direction, FillAmount);
}

std::optional<std::size_t> UIImage::LookStamp() {
    const Engine::Sprite* sprite = ShownSprite();
    // The sprite's texture and rectangle count beside its address, since they may change while the
    // sprite stays the same object. A new field that alters the picture belongs here too.
    return Stamp(sprite, sprite ? sprite->Texture() : nullptr, sprite ? sprite->Rect() : Rect(), Color, Type, Direction,
                 FillAmount, PreserveAspect, CornerRadius, Border, Shadow);
}

void UIImage::Describe(ComponentRecord<UIImage>& record) {
    using Self = UIImage;
    record.Extends<Graphic>();
    record.Fields<&Self::Sprite, &Self::OverrideSprite, &Self::Type, &Self::Direction, &Self::FillAmount,
                  &Self::PreserveAspect, &Self::CornerRadius, &Self::Border, &Self::Shadow>();
}

void SlicedFilledImage::Populate(VertexList& vertices) {
    const Rect place = Rectangle().GetRect();
    if (const Engine::Sprite* sprite = OverrideSprite ? OverrideSprite.Get() : Sprite.Get()) {
        AddSliced(vertices, place, *sprite, Color32(Color));
    } else {
        AddShape(vertices, place, CornerRadius, Color);
    }
    // Cutting the finished picture leaves the border at its size. A narrower rectangle would
    // squeeze it instead.
    CutToFill(vertices, place, Direction, FillAmount);
}

void SlicedFilledImage::Describe(ComponentRecord<SlicedFilledImage>& record) {
    using Self = SlicedFilledImage;
    record.Extends<Graphic>();
    record.Fields<&Self::Sprite, &Self::Direction, &Self::FillAmount, &Self::CornerRadius>();
}

void RawImage::Populate(VertexList& vertices) {
    vertices.AddQuad(Rectangle().GetRect(), UvRect, Color32(Color), Texture.Get());
}

void RawImage::Describe(ComponentRecord<RawImage>& record) {
    using Self = RawImage;
    record.Extends<Graphic>();
    record.Fields<&Self::Texture, &Self::UvRect>();
}

}
