#include <fmt/format.h>

#include "Content/Art/Scenery/Scenery.h"

namespace Nimb::Content {

namespace {

struct SkyLook {
    std::string_view Name, Top, Horizon, Ground;
};
constexpr SkyLook looks[] = {{"ClearSky", "#6DB9F0FF", "#DDF2FAFF", "#9FD4E8FF"},
                             {"SpringSky", "#58B4E6FF", "#FFF1D6FF", "#A8DCD9FF"}};

// Its camera comes before all others, and sees nothing but the sky.
void AddSkyBox(ArtFolder& art, const SkyLook& look) {
    art.AddMaterial({fmt::format("{}Colors", look.Name)}, "Nimb/Sky",
                    fmt::format(R"({{"_TopColor":"{}","_HorizonColor":"{}","_GroundColor":"{}"}})", look.Top,
                                look.Horizon, look.Ground));
    art.AddTemplate({std::string(look.Name)}, fmt::format(R"({{"components":{{"SkyboxRenderer":{{
"_camera":"Camera","_skyboxDirection":".","_skybox":"{}Colors","_hasGlowingLights":true}}}},
"children":{{"Camera":{{"components":{{"Camera":{{
"depth":-10,"cullingMask":0,"clearFlags":"Nothing","isOrthographic":true}}}}}}}}}})",
                                                          look.Name));
}

}

void WriteSkyBoxes(ArtFolder& art) {
    for (const SkyLook& look : looks) AddSkyBox(art, look);
    art.AddSettings({"SkyBoxCatalog"}, "SkyBoxCatalog", R"({"SkyBoxes":["ClearSky","SpringSky"]})");
}

}
