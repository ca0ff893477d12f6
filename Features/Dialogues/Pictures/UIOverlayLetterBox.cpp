/*
 * Draws four bands of one colour around an open window inside the rectangle of the graphic. The
 * edges are measured inwards from the sides of the rectangle, and the bands are built from the two
 * corners of the window.
 */
#include "Features/Dialogues/Pictures/UIOverlayLetterBox.h"

#include <algorithm>

namespace Nimb::Game {

namespace {
const RegisterComponent<UIOverlayLetterBox> registeredUIOverlayLetterBox;
}

void UIOverlayLetterBox::Populate(VertexList& vertices) {
    const Rect all = Rectangle().GetRect();
    const Vector2 min = all.Min(), max = all.Max();
    const Vector2 from{std::min(min.x + static_cast<float>(Size.Left), max.x),
                       std::min(min.y + static_cast<float>(Size.Bottom), max.y)};
    // Edges that are too wide leave a window of no size, not a negative one: with a width of 100,
    // Left 80 and Right 50, both corners lie at 80.
    const Vector2 to = from + Vector2{std::max(all.width - static_cast<float>(Size.Left + Size.Right), 0.0f),
                                      std::max(all.height - static_cast<float>(Size.Top + Size.Bottom), 0.0f)};
    // The bands at the sides are as high as all of it.
    const Rect bands[] = {Rect::FromCorners(min, {from.x, max.y}), Rect::FromCorners({to.x, min.y}, max),
                          Rect::FromCorners({from.x, min.y}, {to.x, from.y}),
                          Rect::FromCorners({from.x, to.y}, {to.x, max.y})};
    // The bands touch but do not overlap, so a translucent colour looks the same at the corners.
    for (const Rect& band : bands) vertices.AddQuad(band, {0, 0, 1, 1}, Color32(Color), nullptr);
}

void UIOverlayLetterBox::Edges::Describe(Record<Edges>& record) {
    using Self = Edges;
    record.Fields<&Self::Left, &Self::Right, &Self::Top, &Self::Bottom>();
}

void UIOverlayLetterBox::Describe(ComponentRecord<UIOverlayLetterBox>& record) {
    record.Extends<Graphic>();
    record.Fields<&UIOverlayLetterBox::Size>();
}

}
