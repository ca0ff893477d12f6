/*
 * Turns a string into letter quads in three steps: shaping, laying out in the rectangle, and
 * drawing from the glyph atlas. The first two keep their results, with version numbers that tell
 * the next step when they are out of date. Measuring shares the shaping of the whole text but
 * needs no rectangle.
 */
#include "Engine/Interface/UIText.h"

#include <cmath>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/GlyphAtlas.h"
#include "Engine/Interface/LayoutStamp.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Material.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<UIText> registeredUIText;

// How far letters lean to the right for each unit of their height.
constexpr float Slant = 0.2f;

void AddGlyph(VertexList& vertices, const TextGlyph& glyph, float pixels, Color color) {
    // A font size of 14 at 1.5 pixels a unit is drawn with 21 pixels.
    const int pixelSize = std::max(1, static_cast<int>(std::lround(glyph.FontSize * pixels)));
    const AtlasGlyph& picture = GlyphAtlas::Find(*glyph.Face, glyph.Glyph, pixelSize);
    if (!picture.Page) return;
    // Letters are sharp only when their pixels meet those of the screen.
    const bool isExact = pixels == vertices.Pixels.PixelsPerUnit;
    const Vector2 pen = isExact ? vertices.Pixels.Snap(glyph.Position) : glyph.Position;
    const Rect place{pen.x + picture.Place.x / pixels, pen.y + picture.Place.y / pixels, picture.Place.width / pixels,
                     picture.Place.height / pixels};
    vertices.AddQuad(place, picture.Uv, Color32(color), picture.Page);
    if (!glyph.IsItalic) return;
    // The last four vertices are the quad just added. They lean around the pen's height: a corner
    // 10 above it moves 2 to the right, one 5 below it moves 1 to the left.
    for (std::size_t i = vertices.Vertices.size() - 4; i < vertices.Vertices.size(); ++i) {
        Vector3& position = vertices.Vertices[i].Position;
        position.x += (position.y - pen.y) * Slant;
    }
}

}

const ShapedText& UIText::Shaping::Get(const std::string& text, const TextStyle& style) {
    // Other changes of the style keep the letters and the version; they matter only to layout and
    // measuring, which compare the whole style.
    const bool isSame = _shaped && text == _text && style.Font == _style.Font && style.IsBold == _style.IsBold &&
                        style.RichText == _style.RichText;
    if (!isSame) {
        _text = text;
        _style = style;
        _shaped = std::make_unique<ShapedText>(text, style);
        ++_version;
    }
    return *_shaped;
}

const TextLayout& UIText::Layout() {
    const std::string shown = ShownText();
    // A shortened text has a shaping of its own. In a shared one, it and the whole text that
    // Measure needs would keep replacing each other.
    Shaping& source = shown == Text ? _whole : _shortened;
    const ShapedText& shaped = source.Get(shown, Style);
    // The source is part of the key because both shapings count their versions separately and can
    // reach the same number.
    const Place place{&source, source.Version(), Style, Rectangle().GetRect()};
    if (_place != place) {
        _layout = TextLayout(shaped, Style, place.Rectangle);
        _place = place;
        // Another text may later lie at the same place in memory.
        static int lastVersion = 0;
        _layoutVersion = ++lastVersion;
    }
    return _layout;
}

Vector2 UIText::Measure(float width) const {
    const ShapedText& shaped = _whole.Get(Text, Style);
    // Unlimited and limited widths have a slot each, so asking for width and height in turn does
    // not drop either result.
    auto& measured = _measured[width == TextLayout::Unlimited ? 0 : 1];
    const bool isKnown =
        measured && measured->Version == _whole.Version() && measured->Width == width && measured->Style == Style;
    if (!isKnown) measured = Measured{_whole.Version(), Style, width, TextLayout::Measure(shaped, Style, width)};
    return measured->Size;
}

float UIText::PreferredHeight(float width) const { return Measure(width).y; }

float UIText::PreferredSize(Axis axis) const {
    // The height depends on the present width, so the width has to be set before this is asked.
    return axis == Axis::Horizontal ? Measure(TextLayout::Unlimited).x : PreferredHeight(Rectangle().Size().x);
}

void UIText::Populate(VertexList& vertices) {
    // Letters of every size between would fill the atlas while a text grows, so it gets its own once it stands still.
    const PixelGrid& grid = vertices.Pixels;
    // Compares with the scale of the last call and stores the new one. Scales of 2, 2.2 and 2.2
    // make only the third call still; the first call compares with zero.
    const bool isStill = std::exchange(_lastPixelsPerUnit, grid.PixelsPerUnit) == grid.PixelsPerUnit;
    const float pixels = isStill ? grid.PixelsPerUnit : grid.CanvasPixelsPerUnit;
    for (const TextGlyph& glyph : Layout().Glyphs()) {
        // A tag chooses the colour, and the text as a whole may still fade.
        const Engine::Color color = glyph.Color ? glyph.Color->WithAlpha(glyph.Color->a * Color.a) : Color;
        // Letters that TextTyper still hides are fully clear and so add no vertices.
        if (color.a > 0) AddGlyph(vertices, glyph, pixels, color);
    }
}

std::optional<std::size_t> UIText::LookStamp() {
    // Brings the layout version up to date before it goes into the stamp.
    Layout();
    return Stamp(_layoutVersion, GlyphAtlas::Version(), _lastPixelsPerUnit, Color);
}

void UIText::OnEnable() { LayoutRebuilder::Watch(*this); }
void UIText::OnDisable() { LayoutRebuilder::Unwatch(*this); }

void UIText::Describe(ComponentRecord<UIText>& record) {
    using Self = UIText;
    record.Extends<Graphic>();
    record.Fields<&Self::Text, &Self::Style>();
}

}
