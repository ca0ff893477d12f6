/*
 * Writes sky boxes as templates, each with a camera of its own and ten clouds. Cloud materials
 * come from a small set of pictures that the clouds take in turn. AddSkyBox adds a colour material
 * and a template that refers to it by name. Camera and clouds are tied together by one layer.
 */
#include <fmt/format.h>

#include "Content/Art/Scenery/Scenery.h"
#include "Engine/Core/Vector.h"
#include "Engine/Objects/Layers.h"

namespace Nimb::Content {

namespace {

// The colours are written as text into the material, and Name is used for the template and, with
// Colors behind it, for that material.
struct SkyLook {
    std::string_view Name, Top, Horizon, Ground;
};
// The catalog at the end repeats these names by hand, so a new look has to be added there as well.
constexpr SkyLook looks[] = {{"ClearSky", "#6DB9F0FF", "#DDF2FAFF", "#9FD4E8FF"},
                             {"SpringSky", "#58B4E6FF", "#FFF1D6FF", "#A8DCD9FF"}};

// How far to the side and up it stands, in degrees, and its size, of which the sky is ten high.
struct SkyCloud {
    Vector2 Place, Size;
};
constexpr SkyCloud clouds[] = {{{-165, 10}, {4.6f, 1.9f}}, {{-128, 17}, {3.6f, 1.5f}}, {{-96, 8}, {3, 1.1f}},
                               {{-62, 13}, {4.8f, 2}},     {{-24, 9}, {3.4f, 1.3f}},   {{8, 16}, {4.2f, 1.8f}},
                               {{41, 11}, {4.8f, 1.8f}},   {{77, 18}, {3.8f, 1.6f}},   {{104, 8}, {3.2f, 1.2f}},
                               {{142, 14}, {4.4f, 1.9f}}};
// Textures SkyCloudTexture0 up to this number less one are asked for by name.
constexpr int cloudPictures = 4;

std::string DescribeClouds() {
    std::string all;
    for (const SkyCloud& cloud : clouds) {
        // The index comes from the address within the array, so the loop has to go by reference; a
        // copy would give a meaningless number. It makes the key unique and picks the picture:
        // cloud 5 takes 5 % 4 = 1.
        const auto number = &cloud - clouds;
        all += fmt::format(R"({}"Cloud{}":{{"layer":{},"position":[{},{},0],"scale":[{},{},1],"components":{{
"MeshFilter":{{"mesh":"Quad"}},"MeshRenderer":{{"materials":["SkyCloud{}"],"shadowCasting":"Off"}}}}}})",
                           number == 0 ? "" : ",", number, static_cast<int>(HiddenLayer), cloud.Place.x, cloud.Place.y,
                           cloud.Size.x, cloud.Size.y, number % cloudPictures);
    }
    return all;
}

// Its camera comes before all others, and sees nothing but the sky.
void AddSkyBox(ArtFolder& art, std::string_view name, std::string_view colors) {
    // The colours come as a whole JSON object. With an empty one, as for StreetSky, the material
    // sets none of its own.
    art.AddMaterial({fmt::format("{}Colors", name)}, "Nimb/Sky", colors);
    // The mask is the single bit of HiddenLayer, the layer on which DescribeClouds puts the
    // clouds. If one of them changed alone, this camera would no longer see them. The paths Camera
    // and Camera/Clouds have to match the names of the children.
    art.AddTemplate({std::string(name)}, fmt::format(R"({{"components":{{"SkyboxRenderer":{{
"_camera":"Camera","_skyboxDirection":".","_skybox":"{}Colors","_hasGlowingLights":true}},
"SkyboxDecorationInitializer":{{"_skyboxRenderer":".","_decorationRoots":["Camera/Clouds"]}}}},
"children":{{"Camera":{{"components":{{"Camera":{{
"depth":-10,"cullingMask":{},"clearFlags":"Nothing","isOrthographic":true}}}},
"children":{{"Clouds":{{"children":{{{}}}}}}}}}}}}})",
                                                     name, 1 << HiddenLayer, DescribeClouds()));
}

}

void WriteSkyBoxes(ArtFolder& art) {
    for (int picture = 0; picture < cloudPictures; ++picture) {
        art.AddMaterial({fmt::format("SkyCloud{}", picture)}, "Nimb/CloudTransparent",
                        fmt::format(R"({{"_MainTex":"SkyCloudTexture{}"}})", picture));
    }
    for (const SkyLook& look : looks) {
        AddSkyBox(art, look.Name,
                  fmt::format(R"({{"_TopColor":"{}","_HorizonColor":"{}","_GroundColor":"{}"}})", look.Top,
                              look.Horizon, look.Ground));
    }
    // In the colours of the hour.
    AddSkyBox(art, "StreetSky", "{}");
    art.AddSettings({"SkyBoxCatalog"}, "SkyBoxCatalog", R"({"SkyBoxes":["ClearSky","SpringSky"]})");
}

}
