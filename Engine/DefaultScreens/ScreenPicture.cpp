/*
 * Draws pictures that may have nothing to show yet, either by giving up their room or by filling
 * it with a plain ground.
 */
#include "Engine/DefaultScreens/ScreenPicture.h"

#include "Engine/Interface/Theme.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<ScreenPicture> registeredScreenPicture;
const RegisterComponent<ScreenView> registeredScreenView;
}

// The axis makes no difference, so Height is asked for as the width too.
float ScreenPicture::PreferredSize(Axis) const { return KeepsRoom || ShownSprite() ? Height : 0; }

void ScreenPicture::Populate(VertexList& vertices) {
    if (!ShownSprite() && !KeepsRoom) return;
    // The plate comes first, so that the sprite lies over it.
    if (Plate.a > 0) vertices.AddRoundedRectangle(Rectangle().GetRect(), CornerRadius, Color32(Plate));
    if (ShownSprite()) UIImage::Populate(vertices);
}

void ScreenPicture::Describe(ComponentRecord<ScreenPicture>& record) {
    using Self = ScreenPicture;
    record.Extends<UIImage>();
    record.Fields<&Self::Height, &Self::Plate, &Self::KeepsRoom>();
}

void ScreenView::Populate(VertexList& vertices) {
    if (Texture) return RawImage::Populate(vertices);
    const Theme& theme = Theme::Current();
    // Multiplying by its own colour keeps tint and transparency working without a texture.
    vertices.AddRoundedRectangle(Rectangle().GetRect(), theme.ControlRadius, Color32(theme.Background * Color));
}

}
