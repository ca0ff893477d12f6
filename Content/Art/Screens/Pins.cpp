#include <fmt/format.h>

#include "Content/Art/Screens/HudParts.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

using namespace HudParts;

namespace {

struct PinLook {
    std::string Name;
    std::string_view Sign, Color;
};
const PinLook pins[] = {{"BlueprintBubble", "Blueprint", blue},
                        {"VillagerTalkPin", "Community", calm},
                        {"UISimpleInteractionPin", "Happiness", orange},
                        {"FootprintBubble", "Footprint", green},
                        {"LikeBubble", "Like", red},
                        {"CleanRobotPin", "Robot", blue},
                        {"SendSpecialBlockGiftAvailableBubble", "Gift", red}};

// What bursts out of a building that is liked.
ScreenPart Hearts() {
    return ScreenPart("")
        .At({0.5f, 0.5f}, {}, {10, 10})
        .With("ParticleSystem", R"({"duration":0.5,"isLooping":false,"emissionRate":0,
"startLifetime":{"min":0.5,"max":0.9},"startSpeed":{"min":80,"max":200},"startSize":{"min":18,"max":46},
"startColor":"#FF8A9AFF","bursts":[{"time":0,"count":14}],"shape":"Sphere","shapeRadius":10,
"sizeOverLifetime":[[0,1,0,0],[1,0,-2,0]]})")
        .With("UIParticle", R"({"Texture":"GlowTexture","RaycastTarget":false})");
}

// Those that several features show. All others stand among the screens of their own feature.
void WritePins(ScreenFolder& screens) {
    std::string members;
    for (const PinLook& look : pins) {
        screens.Add(look.Name, Bubble(look.Sign, look.Color));
        members += fmt::format(R"({}"{}":"{}")", members.empty() ? "" : ",", look.Name, look.Name);
    }
    screens.Art.AddSettings({"PinCatalog"}, "PinCatalog", "{" + members + "}");
    screens.Add("BlueprintSegmentLikeUIEffect", Hearts());
}

const RegisterScreens registeredPins(&WritePins);

}

}
