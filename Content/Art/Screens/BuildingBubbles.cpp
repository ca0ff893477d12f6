/*
 * Registers the bubbles that stand over buildings. Plain ones need just a sign and a color, while
 * coins, building sites and buffs get a plate of their own, which BuildingBubble takes in. Where a
 * plate has states, the component gets paths that start at the root of the bubble, so they hold
 * only while the plate is found at "Body/Plate".
 */
#include <fmt/format.h>

#include "Content/Art/Screens/Bubbles.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {

ScreenPart CoinBubble() {
    const std::string rim = fmt::format("{},{}", shadow, Border(white, 7));
    ScreenPart bubble = BuildingBubble(BubblePlate(BubbleDisc(orange, 92, rim)).Add(Glyph("BlockPiece", white, 40)));
    return std::move(MakeCoin(bubble, "Touch"));
}

void WriteCoinMoves(ArtFolder& art) {
    const auto scale = [](std::string_view keys) { return ScaleCurves("Body", "RectTransform", "xy", keys); };
    constexpr double coinsLeave = 0.12;
    // Press stops at a scale of 1.12 and End starts there, so the bubble does not jump between
    // them. Vanish starts at 1, where Appear settles after swelling to 1.18. End is largest at
    // 0.12, the same moment as coinsLeave, so that key and the constant belong together.
    AddMoves(art, "CoinBubbleMoves",
             {{"Shown", 1, ""},
              {"Appear", 0.4, scale("[0,0,0,0],[0.22,1.18,0,0],[0.4,1,0,0]"), "Shown"},
              {"Press", 0.25, scale("[0,1,0,0],[0.08,0.8,0,0],[0.25,1.12,0,0]")},
              {"Vanish", 0.3, scale("[0,1,0,0],[0.1,1.2,0,0],[0.3,0,0,0]")},
              {"End", 0.4, scale("[0,1.12,0,0],[0.12,1.35,0,0],[0.4,0,0,0]"), "", coinsLeave}});
}

ScreenPart Round(const char* name, std::string_view color, float size, std::string_view more = {}) {
    return ScreenPart(name).At({0.5f, 0.5f}, {}, {size, size}).With("UIImage", BubbleDisc(color, size, more));
}

// A ring around the sign of what is done there, until a check takes the place of both.
ScreenPart SiteBubble() {
    constexpr std::string_view progress = "Body/Plate/Progress", kind = "Body/Plate/Progress/Kind";
    ScreenPart kinds = Round("Kind", paper, 62);
    // Build and Tutorial share a sign, yet each has a child of its own, because the states below
    // go by the names of the children.
    for (const auto& [name, sign] : {std::pair{"Build", "Build"}, {"Tutorial", "Build"}, {"Renovation", "Studio"}}) {
        kinds.Add(ScreenPart(name).Fill().Add(Glyph(sign, blue, 18)));
    }
    MakeStates(kinds, kind, {"Build", "Tutorial", "Renovation"});
    ScreenPart parts("Progress");
    // Kind is not among the states of Progress, so it stays until Complete, which is larger and
    // added after it, covers it. Gauge at 82 under Kind at 62 looks like a ring 10 wide. Nothing
    // is an empty part, so its state leaves the bare track.
    parts.Fill()
        .Add(ScreenPart("Nothing"))
        .Add(Round("Gauge", blue, 82, R"("Type":"Filled","Direction":"Clockwise")"))
        .Add(std::move(kinds))
        .Add(Round("Complete", green, 82).Add(Glyph("Check", white, 26)));
    MakeStates(parts, progress, {"Nothing", "Gauge", "Complete"});
    ScreenPart plate = BubblePlate(BubbleDisc(paper, 92, shadow));
    // The track has the size of the gauge and lies under it, so it shows wherever the ring is not
    // filled yet.
    plate.Add(Round("Track", "#D5DEE6FF", 82)).Add(std::move(parts));
    return BuildingBubble(std::move(plate))
        .With("UIConstructionProgressBubble",
              fmt::format(
                  R"({{"_fsmController":"{0}","_progressBar":"{0}/Gauge","_constructionTypeFSMController":"{1}"}})",
                  progress, kind));
}

// The first buff of a building, and those that make it stronger.
ScreenPart BuffBubble() {
    constexpr std::string_view plate = "Body/Plate";
    ScreenPart look = BubblePlate(BubbleDisc(blue, 92, fmt::format("{},{}", shadow, Border(white, 7))));
    look.Add(ScreenPart("New").Fill().Add(Glyph("Buff", white, 40)))
        .Add(ScreenPart("More").Fill().Add(Glyph("Rise", white, 40)));
    MakeStates(look, plate, {"New", "More"});
    return BuildingBubble(std::move(look), Call(".:UINewBuffBubble", "HandleOnClick"))
        .With("UINewBuffBubble", fmt::format(R"({{"_fsmController":"{}"}})", plate));
}

const RegisterScreens buildingBubbles([](ScreenFolder& screens) {
    screens.Add("CoinBubble", CoinBubble());
    WriteCoinMoves(screens.Art);
    screens.Add("PlaceablePipoBubble", BuildingBubble("Hire", blue));
    screens.Add("UpgradeBubble", BuildingBubble("Rise", green));
    screens.Add("NotWorkingBubble", BuildingBubble("Sleep", calm));
    screens.Add("ConstructionProgressBubble", SiteBubble());
    screens.Add("NewBuffBubble", BuffBubble());
    screens.Add("ReceiveSpecialBlockGiftAvailableBubble", BuildingBubble("Gift", red));
});

}

}
