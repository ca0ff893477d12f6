/*
 * Builds two bubbles that stand in the world: a card for a single site, with what the work needs
 * and a button to send a robot, and a lock for a group of sites. The card has two switches that
 * work apart from each other. A state machine picks the label, the price and the needed item by
 * mode, while two object groups choose between the free and the busy face of the button. Both act
 * on parts by their paths, so names matter as much as layout. The bubbles are registered at the
 * end together with the card's movements.
 */
#include <fmt/format.h>

#include <array>

#include "Content/Art/Screens/Bubbles.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// The height is the sum of its rows: 16 + 64 for the work, 16 between, 84 for the button and 16
// below, which makes 196.
constexpr Vector2 cardSize{340, 196};
// Has to follow the names given in Body, as the view, the modes and the groups all build their
// paths on it.
constexpr std::string_view card = "Body/Card";

constexpr States modes{"HarvestResource", "Clean", "Restrict"};

// A part of the card, and in which modes it is there.
struct ModePart {
    // Starts below the card, whose path is put in front later.
    std::string_view Path;
    std::vector<std::string_view> Modes;
};
// Adds a child Modes with one small machine for each part, and a controller on root that drives
// them. Root must be the root of the screen, as the machines are listed by paths such as
// Modes/Part0.
void ShowByMode(ScreenPart& root, const std::vector<ModePart>& parts) {
    ScreenPart looks("Modes");
    std::vector<std::string> machines;
    for (const ModePart& part : parts) {
        // The list has not grown yet at this point, so its size is the index of the part, starting
        // at 0.
        const std::string name = fmt::format("Part{}", machines.size());
        looks.Add(
            ScreenPart(name).With("SimpleFSMSetActive", modes.Seen(fmt::format("{}/{}", card, part.Path), part.Modes)));
        machines.push_back(fmt::format("Modes/{}", name));
    }
    root.With("SimpleFSMController", modes.Switch(machines)).Add(std::move(looks));
}

// At the end of the button, as whatever stands above it could be taken for the gain.
ScreenPart Price() {
    // In the button of 340 - 32 = 308 this takes the stretch from 172 to 296. The label of a
    // priced word ends at 22 + 134 = 156, so 16 stay free between them.
    return ScreenPart("Price")
        .At({1, 0.5f}, {-12, 0}, {124, 60})
        .With("UIImage", Plate("#15242F50", 30, unseen))
        .Add(ScreenPart("Coin")
                 .At({0, 0.5f}, {8, 0}, {44, 44})
                 .With("UIImage", BubbleDisc(green, 44))
                 .Add(Glyph("Essence", white, 14)))
        .Add(ScreenPart("Amount")
                 .At({0, 0.5f}, {58, 0}, {56, 48})
                 .With("UIText", FittingWords(white, 36, "MiddleCenter"))
                 .With("UIElementEnoughText", fmt::format(R"({{"_text":"@","_enoughColor":"{}",
"_overrideNotEnoughColor":true,"_notEnoughColor":"#FFB3ACFF"}})",
                                                          white)));
}

ScreenPart Item() {
    // Own ends at 92 and is set to the right, Need begins at 106 and is set to the left, so both
    // numbers keep close to the slash between them. Own turns red when there is not enough.
    return ScreenPart("Item")
        .At({0, 1}, {}, {136, 64})
        .With("UIElementIconOwnNeedPresenter",
              R"({"_icon":"@/Icon","_ownAmountText":"@/Own","_needAmountText":"@/Need"})")
        .Add(ScreenPart("Icon").At({0, 0.5f}, {0, 0}, {60, 60}).With("UIImage", R"({"RaycastTarget":false})"))
        .Add(ScreenPart("Own")
                 .At({0, 0.5f}, {68, 0}, {24, 48})
                 .With("UIText", Words("0", text, 36, "MiddleRight"))
                 .With("UIElementEnoughText", fmt::format(R"({{"_text":"@","_enoughColor":"{}",
"_overrideNotEnoughColor":true,"_notEnoughColor":"{}"}})",
                                                          text, red)))
        .Add(ScreenPart("Slash").At({0, 0.5f}, {92, 0}, {14, 48}).With("UIText", Words("/", calm, 36, "MiddleCenter")))
        .Add(ScreenPart("Need").At({0, 0.5f}, {106, 0}, {24, 48}).With("UIText", Words("1", text, 36, "MiddleLeft")));
}

ScreenPart Time() {
    return ScreenPart("Time")
        .At({0, 1}, {}, {144, 64})
        .Add(ScreenPart("Clock").At({0, 0.5f}, {0, 0}, {44, 44}).With("UIImage", Picture("Glyph_Time", calm)))
        .Add(ScreenPart("Text")
                 .At({0, 0.5f}, {52, 0}, {92, 48})
                 .With("UIText", FittingWords(text, 34, "MiddleLeft"))
                 .With("UIElementTimeSpan", R"({"_text":"@"})"));
}

// What a robot needs for its work.
ScreenPart Work() {
    // Item and Time side by side take 136 + 16 + 144 = 296 of the 308. Item is there in one mode
    // only; in the others the group centers Time alone. As the group does not control sizes, both
    // must bring their own.
    return ScreenPart("Work")
        .At({0.5f, 1}, {0, -16}, {cardSize.x - 32, 64})
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":16,"ControlWidth":false,"ControlHeight":false})")
        .Add(Item())
        .Add(Time());
}

ScreenPart Word(const char* key, float left, float width) {
    return ScreenPart("Label")
        .At({0, 0.5f}, {left, 0}, {width, 48})
        .With("UIText", FittingWords(white, 36, "MiddleLeft"))
        .With("LocalizedText", Translated(key));
}
// The key of the text is also the name of the part, so changing a key means changing the paths in
// SiteBubble.
ScreenPart PricedWord(const char* key) { return ScreenPart(key).Fill().Add(Word(key, 22, 134)); }
// The label runs to 82 + 214 = 296, over the place of the price. That works because RepairSite is
// shown in Restrict, where the price is hidden, and Busy has no price at all.
ScreenPart RobotWord(const char* key) {
    return ScreenPart(key)
        .Fill()
        .Add(ScreenPart("Sign").At({0, 0.5f}, {22, 0}, {44, 44}).With("UIImage", Picture("Glyph_Robot", white)))
        .Add(Word(key, 82, 214));
}

// Green while a robot is free.
ScreenPart SendButton() {
    ScreenPart free("Free"), busy("Busy");
    // The three words lie on one another, and the modes leave one of them visible. The plate takes
    // no touches, since the button around it has a touch area for that.
    free.Fill()
        .With("UIImage", Plate(green, 40, R"("RaycastTarget":false)"))
        .Add(PricedWord("CollectSite"))
        .Add(PricedWord("CleanSite"))
        .Add(RobotWord("RepairSite"))
        .Add(Price());
    // Hidden at first, so that the two faces do not overlap before a group switches them.
    busy.Fill()
        .Hidden()
        .With("UIImage", Plate("#9AA9B5FF", 40, R"("RaycastTarget":false)"))
        .Add(RobotWord("RobotsBusy"));
    // Placed by its middle: 84 high and centered 58 above the card's lower edge, it reaches from
    // 16 to 100. The same call is made from both faces and in all modes.
    ScreenPart button("Send");
    // Fingers point at its middle.
    return button.Share({0.5f, 0}, {0.5f, 0}, {cardSize.x - 32, 84}, {0, 58})
        .Silent()
        .With("TouchArea", "{}")
        .With("Button", fmt::format(R"({{"TargetGraphic":"@","OnClick":{{"calls":[{}]}}}})",
                                    Call(".:UIResourceSiteBubblePresenter", "HandleOnClickClean")))
        .With("HastyTapFilter", "{}")
        .With("SceneObjectRegisterBehaviour", R"({"Id":"SiteCleanButton"})")
        .Add(std::move(free))
        .Add(std::move(busy));
}

ScreenPart Body() {
    ScreenPart plate("Card");
    plate.At({0.5f, 1}, {}, cardSize)
        .With("UIImage", Plate(ScreenLooks::card, 44, shadow))
        .Add(Work())
        .Add(SendButton());
    // The card hangs from the top and leaves 22 below it for the tip. The tip is added first, so
    // the card hides its upper part.
    return ScreenPart("Body")
        .At({0.5f, 0}, {}, {cardSize.x, cardSize.y + 22})
        .Add(ScreenPart("Tip")
                 .At({0.5f, 0}, {0, 10}, {34, 34})
                 .Turned(45)
                 .With("UIImage", BubbleDisc(ScreenLooks::card, 12)))
        .Add(std::move(plate));
}

// Some things are there while a robot is free, others while none is.
std::string Group(std::string_view member) { return fmt::format(R"({{"_members":["{}/Send/{}"]}})", card, member); }

ScreenPart SiteBubble() {
    ScreenPart bubble = WorldBubble({cardSize.x, cardSize.y + 22});
    // The zoom presenter scales the root, while the movements scale and turn Body. Kept apart like
    // this, neither overwrites the other. The view finds Possible and Impossible by name; these
    // two are empty parts that merely list Free and Busy as members.
    bubble.With("Animator", R"({"Controller":"SiteBubbleMoves"})")
        .With("UIZoomScalePresenter", R"({"_target":".","_scaleCurve":[[0,0.01,0.45,0.45],[1,0.46,0.45,0.45]]})")
        .With("StayBelowHudBehaviour", R"({"_body":"Body"})")
        .With("UIResourceSiteBubblePresenter", "{}")
        .With("BackKeyTriggerBehaviour", Triggers(".:UIResourceSiteBubblePresenter", "Purge"))
        .With("UIResourceSiteBubbleAnimController", R"({"_animator":"."})")
        .With("UIResourceSiteBubbleView",
              fmt::format(R"({{"_simpleFSMController":".","GreenEssencePriceText":"{0}/Send/Free/Price/Amount",
"CleanRobotNeedTimeText":"{0}/Work/Time/Text","PossibleGroup":"Possible","ImpossibleGroup":"Impossible",
"_animController":".","_corePropRequireItem":"{0}/Work/Item"}})",
                          card))
        .Add(ScreenPart("Possible").With("SceneObjectGroup", Group("Free")))
        .Add(ScreenPart("Impossible").With("SceneObjectGroup", Group("Busy")))
        .Add(Body());
    // HarvestResource shows the price and CollectSite, Clean the price and CleanSite, Restrict the
    // item and RepairSite. Every mode needs exactly one of the three words, or the button would be
    // blank or show two at once.
    ShowByMode(bubble, {{"Send/Free/Price", {"HarvestResource", "Clean"}},
                        {"Work/Item", {"Restrict"}},
                        {"Send/Free/CollectSite", {"HarvestResource"}},
                        {"Send/Free/CleanSite", {"Clean"}},
                        {"Send/Free/RepairSite", {"Restrict"}}});
    return bubble;
}

void WriteSiteBubbleMoves(ArtFolder& art) {
    const auto scale = [](std::string_view keys) { return ScaleCurves("Body", "RectTransform", "xy", keys); };
    // The last key of each curve sits at the length of its move and holds the resting value, scale
    // 1 or angle 0, so going over to Rest makes no jump. Disable shakes the body by up to 4
    // degrees to either side.
    AddMoves(art, "SiteBubbleMoves",
             {{"Rest", 1, ""},
              {"Show", 0.28, scale("[0,0.3,0,0],[0.18,1.08,0,0],[0.28,1,0,0]"), "Rest"},
              {"ShowCollectToClean", 0.36, scale("[0,0.8,0,0],[0.2,1.14,0,0],[0.36,1,0,0]"), "Rest"},
              {"Disable", 0.4,
               Curve("Body", "RectTransform", "LocalEulerAngles.z",
                     "[0,0,0,0],[0.08,-4,0,0],[0.18,4,0,0],[0.28,-2,0,0],[0.4,0,0,0]"),
               "Rest"}});
}

// A lock, until the home is large enough for the land below. Then, while that is out of view, a small one stays at the
// edge of the screen and points at it.
ScreenPart GroupBubble() {
    constexpr std::string_view plate = "Body/Plate";
    constexpr int belowOthers = -1;
    ScreenPart look = BubblePlate(BubbleDisc(paper, 92, shadow));
    // Unused has no content but is still needed, as each state must have a part by its name; in it
    // the disc is bare.
    look.Add(ScreenPart("Lock").Fill().Add(Glyph("Lock", calm, 40)))
        .Add(ScreenPart("Unused"))
        .Add(ScreenPart("Unlockable").Fill().Add(Glyph("Rise", green, 36)));
    MakeStates(look, plate, {"Lock", "Unused", "Unlockable"});
    // Turns about the middle of the plate.
    ScreenPart tail("Tail"), body("Body"), bubble = WorldBubble(bubbleSize, bubbleScale, belowOthers);
    // The tail is as large as the disc, 92, and its middle lies 46 below the top. The tip sits at
    // its lower edge, so turning the tail carries the tip around the disc.
    tail.Share({0.5f, 1}, {0.5f, 1}, {92, 92}, {0, -46})
        .Add(ScreenPart("Tip")
                 .Share({0.5f, 0}, {0.5f, 0}, {30, 30}, {0, 2})
                 .Turned(45)
                 .With("UIImage", BubbleDisc(paper, 10)));
    // The tail goes in before the plate, which then covers the inner part of the tip. The touch
    // part comes last and lies over both.
    body.At({0.5f, 0}, {}, bubbleSize)
        .With("KeepInPinCameraViewportBehaviour", R"({"_rt":".","_tailObj":"Body/Tail","_edgeScale":0.5,
"_leftOffset":0.01,"_rightOffset":0.88,"_bottomOffset":0.16,"_topOffset":0.88})")
        .Add(std::move(tail))
        .Add(std::move(look))
        .Add(BubbleTouch(Call(".:SiteGroupBubble", "HandleOnClick")));
    // The state machine is looked for on the plate, the very path given to MakeStates, and the
    // viewport behaviour on Body.
    return bubble.Add(std::move(body))
        .With("SiteGroupBubble", fmt::format(R"({{"_simpleFSMController":"{}",
"_keepInPinCameraViewportBehaviour":"Body"}})",
                                             plate));
}

// Works by being constructed and is not used by name. GroupBubble has no Animator here, so only
// the card's movements are written.
const RegisterScreens siteBubbles([](ScreenFolder& screens) {
    screens.Add("ResourceSiteBubble", SiteBubble());
    screens.Add("SiteGroupBubble", GroupBubble());
    WriteSiteBubbleMoves(screens.Art);
});

}

}
