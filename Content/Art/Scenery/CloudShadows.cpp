/*
 * Paints a repeating picture of cloud shadows and lays it over the land as one large flat square.
 */
#include <algorithm>

#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Painting.h"

namespace Nimb::Content {

namespace {

// Goes on without a seam: a few large clouds with clear sky between them.
Image PaintCloudShadows() {
    constexpr int size = 512;
    Image image(size, size);
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            const Vector2 place = Vector2{static_cast<float>(x), static_cast<float>(y)} / size;
            // Each layer repeats after as many cells as it has across the picture, which is what
            // lets the edges meet: change both numbers together. The weights add up to 1.
            const float clouds = SoftNoise(place * 13, 13, 1) * 0.6f + SoftNoise(place * 29, 29, 2) * 0.28f +
                                 SoftNoise(place * 61, 61, 3) * 0.12f;
            // Clear up to 0.52 and full from 0.6, with a narrow soft edge: 0.56 gives a half, an
            // alpha of 127.
            const float shade = std::clamp((clouds - 0.52f) / 0.08f, 0.0f, 1.0f);
            image.At(x, y) = Color32(0, 0, 0, static_cast<std::uint8_t>(shade * 255));
        }
    }
    return image;
}

}

void WriteCloudShadows(ArtFolder& art) {
    art.AddTexture({"CloudShadowTexture"}, PaintCloudShadows());
    art.AddMaterial({"CloudShadow"}, "Nimb/FlatTransparent", R"({"_MainTex":"CloudShadowTexture"})");
    // As large as the distance after which the clouds repeat.
    art.AddTemplate({"CloudShadow"}, R"({"children":{"Clouds":{
"rotation":[90,0,0],"scale":[3000,3000,1],
"components":{"MeshFilter":{"mesh":"Quad"},"MeshRenderer":{"materials":["CloudShadow"],"shadowCasting":"Off"}}}}})");
}

}
