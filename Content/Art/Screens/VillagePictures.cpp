#include "Content/Art/Screens/VillagePictures.h"

#include "Content/Art/Screens/ScreenKit.h"

namespace Nimb::Content {

using namespace ScreenKit;

ScreenPart VillagePictures::Loading(float size) {
    return ScreenPart("Loading")
        .At({0.5f, 0.5f}, {}, {size, size})
        .Hidden()
        .With("UIImage", Picture("Glyph_Rotate", calm))
        .With(
            "TweenAnimation",
            R"({"Kind":"LocalRotate","Vector":[0,0,-360],"IsRelative":true,"Duration":1.2,"Ease":"Linear","Loops":-1})");
}

ScreenPart VillagePictures::VillagePicture(std::string_view name, Vector2 size, std::string_view ground) {
    // The rim is as wide as a square corner reaches beyond a round one.
    constexpr float radius = 28, rim = 12;
    return ScreenPart(std::string(name))
        .At({0.5f, 0.5f}, {}, size)
        .With("UIImage", Plate(cell, radius, unseen))
        .With("UIRepresentativeImage", R"({"_image":"@/View/Picture","_loadingIndicator":"@/Loading"})")
        .Add(Glyph("Camera", "#B4C6D3FF", size.y * 0.7f))
        .Add(ScreenPart("View")
                 .Fill()
                 .With("RectangleMask", "{}")
                 .Add(ScreenPart("Picture").At({0.5f, 0.5f}, {}, size).With("RawImage", R"({"RaycastTarget":false})")))
        .Add(Loading(size.y * 0.2f))
        .Add(ScreenPart("Corners")
                 .Fill({-2 * rim, -2 * rim})
                 .With("UIImage", Plate("#00000000", radius + rim, std::string(unseen) + "," + Border(ground, rim))));
}

}
