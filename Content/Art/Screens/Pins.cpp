#include <fmt/format.h>

#include "Content/Art/Screens/HudParts.h"
#include "Content/Art/Screens/Screens.h"
#include "Engine/Objects/Layers.h"

namespace Nimb::Content {

using namespace HudParts;

namespace {

struct PinLook {
    std::string_view Name, Sign, Color;
};
constexpr PinLook pins[] = {{"BlueprintBubble", "Blueprint", blue},
                            {"VillagerTalkPin", "Community", calm},
                            {"UISimpleInteractionPin", "Happiness", orange},
                            {"FootprintBubble", "Footprint", green},
                            {"LikeBubble", "Like", red},
                            {"CleanRobotPin", "Robot", blue},
                            {"SendSpecialBlockGiftAvailableBubble", "Gift", red}};

// A sign on a plate, whose tip shows the place.
ScreenPart Bubble(const PinLook& look) {
    constexpr float metresPerPixel = 0.18f;
    return ScreenPart("")
        .At({0.5f, 0}, {}, {96, 112})
        .Scaled(metresPerPixel)
        .OnLayer(PinLayer)
        .With("Canvas", R"({"RenderMode":"WorldSpace"})")
        .With("GraphicRaycaster", "{}")
        .Add(ScreenPart("Tip").At({0.5f, 0}, {0, 10}, {28, 28}).Turned(45).With("UIImage", Plate(paper, 5)))
        .Add(ScreenPart("Plate")
                 .At({0.5f, 1}, {}, {92, 92})
                 .With("UIImage", Plate(paper, 46, shadow))
                 .Add(Glyph(look.Sign, look.Color, 40)));
}

}

void WritePins(const std::filesystem::path& folder) {
    for (const PinLook& look : pins) Bubble(look).WriteTo(folder / fmt::format("{}.json", look.Name));
    ScreenPart("")
        .At({0.5f, 0.5f}, {}, {10, 10})
        .With("ParticleSystem", R"({"duration":0.5,"isLooping":false,"emissionRate":0,
"startLifetime":{"min":0.5,"max":0.9},"startSpeed":{"min":80,"max":200},"startSize":{"min":18,"max":46},
"startColor":"#FF8A9AFF","bursts":[{"time":0,"count":14}],"shape":"Sphere","shapeRadius":10,
"sizeOverLifetime":[[0,1,0,0],[1,0,-2,0]]})")
        .With("UIParticle", R"({"Texture":"GlowTexture","RaycastTarget":false})")
        .WriteTo(folder / "BlueprintSegmentLikeUIEffect.json");
}

void WritePinCatalog(ArtFolder& art) {
    std::string members;
    for (const PinLook& look : pins)
        members += fmt::format(R"({}"{}":"{}")", members.empty() ? "" : ",", look.Name, look.Name);
    art.AddSettings({"PinCatalog"}, "PinCatalog", "{" + members + "}");
}

}
