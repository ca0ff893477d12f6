#include <fmt/format.h>

#include "Content/Art/Screens/Bubbles.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {

struct Pin {
    std::string Name;
    ScreenPart Look;
};

std::vector<Pin> SharedPins() {
    ScreenPart footprint = BuildingBubble("Footprint", green, Call(".:UIFootprintBubble", "HandleClickLike"));
    return {{"BlueprintBubble", BuildingBubble("Blueprint", blue)},
            {"FootprintBubble", std::move(footprint.With("UIFootprintBubble", "{}"))},
            {"LikeBubble", Bubble("Like", red)},
            {"SendSpecialBlockGiftAvailableBubble", BuildingBubble("Gift", red)}};
}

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
    // Those of the robots and of people in the streets stand among their own screens.
    std::string members = R"("CleanRobotPin":"CleanRobotPin","VillagerTalkPin":"VillagerTalkPin",
"UISimpleInteractionPin":"UISimpleInteractionPin")";
    for (const auto& [name, look] : SharedPins()) {
        screens.Add(name, look);
        members += fmt::format(R"(,"{0}":"{0}")", name);
    }
    screens.Art.AddSettings({"PinCatalog"}, "PinCatalog", "{" + members + "}");
    screens.Add("BlueprintSegmentLikeUIEffect", Hearts());
}

const RegisterScreens registeredPins(&WritePins);

}

}
