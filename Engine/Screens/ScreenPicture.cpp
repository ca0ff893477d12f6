/*
 * Asks for its set height and draws only while there is a sprite to show; KeepsRoom holds the
 * height without one, but still draws nothing.
 */
#include "Engine/Screens/ScreenPicture.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<ScreenPicture> registered;
}

float ScreenPicture::PreferredSize(Axis) const { return KeepsRoom || ShownSprite() ? Height : 0; }

void ScreenPicture::Populate(VertexList& vertices) {
    if (ShownSprite()) UIImage::Populate(vertices);
}

void ScreenPicture::Describe(ComponentRecord<ScreenPicture>& record) {
    record.Extends<UIImage>();
    record.Field("Height", &ScreenPicture::Height);
    record.Field("KeepsRoom", &ScreenPicture::KeepsRoom);
}

}
