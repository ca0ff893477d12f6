#pragma once

#include "Engine/Interface/Graphic.h"
#include "Engine/Rendering/Sprite.h"

namespace Nimb::Engine {

enum class ImageType {
    Simple,
    // The sprite's border keeps its size.
    Sliced,
    // Shown up to the fill amount.
    Filled,
};
enum class FillDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom, Clockwise, CounterClockwise };

// A soft copy behind a plain shape, by which it seems to lie above its ground.
struct ShapeShadow {
    Engine::Color Color = Color::Clear;
    float Softness = 0;
    Vector2 Offset;

    static void Describe(Record<ShapeShadow>& record);
};

// A line along the edge of a plain shape.
struct ShapeBorder {
    Engine::Color Color = Color::Clear;
    float Width = 0;

    static void Describe(Record<ShapeBorder>& record);
};

// Shows a sprite. Without one it is a plain shape.
class UIImage : public Graphic {
public:
    Handle<Engine::Sprite> Sprite;
    // Shown in place of the other one while it is set.
    Handle<Engine::Sprite> OverrideSprite;
    ImageType Type = ImageType::Simple;
    FillDirection Direction = FillDirection::LeftToRight;
    float FillAmount = 1;
    // Leaves room at two sides rather than distorting the sprite.
    bool PreserveAspect = false;
    // Of the plain shape.
    float CornerRadius = 0;
    ShapeBorder Border;
    ShapeShadow Shadow;

    const Engine::Sprite* ShownSprite() const;
    void Populate(VertexList& vertices) override;
    std::optional<std::size_t> LookStamp() override;
    static void Describe(ComponentRecord<UIImage>& record);
};

// A sliced sprite, or a plain shape, that is cut off at a fraction of its length: progress bars.
class SlicedFilledImage : public Graphic {
public:
    Handle<Engine::Sprite> Sprite;
    // Shown in place of the other one while it is set.
    Handle<Engine::Sprite> OverrideSprite;
    FillDirection Direction = FillDirection::LeftToRight;
    float FillAmount = 1;
    float CornerRadius = 0;

    void Populate(VertexList& vertices) override;
    static void Describe(ComponentRecord<SlicedFilledImage>& record);
};

// Shows a texture, such as what a camera draws into.
class RawImage : public Graphic {
public:
    Handle<Engine::Texture> Texture;
    // The part of the texture that fills the rectangle.
    Rect UvRect{0, 0, 1, 1};

    void Populate(VertexList& vertices) override;
    static void Describe(ComponentRecord<RawImage>& record);
};

}
