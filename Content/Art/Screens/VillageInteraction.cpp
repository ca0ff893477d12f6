/*
 * Builds the round button a walking player uses to talk, use or open, and the bubbles that float
 * over people and things. The button changes its picture and colour through two state controllers.
 * The bubbles share one animator, which makes them large or small by a single flag. Settings then
 * name these bubbles and say from how far and at what angle interaction works.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/Bubbles.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// How those who walk through a village see whom they can talk to, and what they can use.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// The name is the part's name, the state that shows it and the key of its label, so all three
// change together.
ScreenPart Kind(const char* name, std::string_view sign) {
    return ScreenPart(name)
        .Fill()
        .Add(ScreenPart("Sign")
                 .At({0.5f, 0.5f}, {0, 16}, {70, 70})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), blue)))
        .Add(ScreenPart("Label")
                 .At({0.5f, 0}, {0, 20}, {134, 40})
                 .With("UIText", FittingWords(text, 28, "MiddleCenter"))
                 .With("LocalizedText", Translated(name)));
}

ScreenPart InteractionButton() {
    ScreenPart kinds("Kinds");
    kinds.Fill();
    // The path counts from the root, which is the button itself. The names listed as states must
    // be those of the parts added here.
    MakeStates(kinds, "Kinds", {"Talk", "Use", "Open"})
        .Add(Kind("Talk", "Community"))
        .Add(Kind("Use", "Finger"))
        .Add(Kind("Open", "Gift"));
    ScreenPart button("");
    // A corner of 84 on a side of 168 makes a circle. The controller on this part turns the two
    // colours of its plate; the one on Kinds picks the sign and label.
    button.At({1, 0}, {-58, 280}, {168, 168})
        .With("UIImage", Plate(paper, 84, fmt::format("{},{}", shadow, Border(white, 6))))
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors("#D3DEE4F2", paper))
        .With("VillageInteractionButton", R"({"_buttonFSMController":"@","_kindFSMController":"Kinds"})")
        .With("SceneObjectRegisterBehaviour", R"({"Id":"WalkInteractionButton"})")
        .Add(std::move(kinds));
    return std::move(CallsOnClick(button, "@:VillageInteractionButton", "HandleClickInteractionButton"));
}

// Small until the player means whoever it belongs to.
ScreenPart InteractionBubble(std::string_view sign, std::string_view color) {
    // Click and animator both point to the root, where UIVillageInteractionPinBubble sits.
    ScreenPart plate = BubblePlate(BubbleDisc(paper, 92, shadow));
    return BuildingBubble(std::move(plate.Add(Glyph(sign, color, 40))),
                          Call(".:UIVillageInteractionPinBubble", "HandleOnClickBubble"), bubbleScaleForWalkers)
        .With("Animator", R"({"Controller":"InteractionBubbleMoves"})")
        .With("UIVillageInteractionPinBubble", R"({"_animator":"."})");
}

// Scales Body in x and y alike over 0.15 seconds, and serves for shrinking too when from is larger
// than to.
std::string Grow(std::string_view name, float from, float to) {
    const auto curve = [&](char axis) {
        return fmt::format(
            R"({{"path":"Body","component":"RectTransform","field":"LocalScale.{}","values":[[0,{},0,0],[0.15,{},0,0]]}})",
            axis, from, to);
    };
    return fmt::format(R"({{"name":"{}","length":0.15,"curves":[{},{}]}})", name, curve('x'), curve('y'));
}

void WriteBubbles(ScreenFolder& screens) {
    constexpr float small = 0.6f;
    // Each state plays a clip that ends at its own size: Small goes from 1 to 0.6 and Large from
    // 0.6 to 1. When IsInteractable turns true, Small gives way to Large, and when it turns false,
    // back again. The clip names in the states must be those given to Grow.
    screens.Art.AddSettings({"InteractionBubbleMoves"}, "AnimatorController",
                            fmt::format(R"({{"machine":{{"parameters":[{{"name":"IsInteractable","kind":"Bool"}}],
"layers":[{{"name":"Base","states":[
{{"name":"Small","clip":"Shrink","transitions":[{{"to":"Large","conditions":[{{"parameter":"IsInteractable"}}]}}]}},
{{"name":"Large","clip":"Grow","transitions":[{{"to":"Small","conditions":[{{"parameter":"IsInteractable","test":"IsNotSet"}}]}}]}}]}}]}},
"clips":[{},{}]}})",
                                        Grow("Shrink", 1, small), Grow("Grow", small, 1)));
    screens.Add("InteractionBubble", InteractionBubble("Community", blue));
    screens.Add("InteractionBangBubble", InteractionBubble("Special", orange));
    screens.Add("InteractionGiftBubble", InteractionBubble("Gift", orange));
    // The first two names are screens added just above; renaming one there means renaming it here.
    screens.Art.AddSettings({"InteractionObjectBubbleCatalog"}, "InteractionObjectBubbleCatalog",
                            R"({"DefaultBubble":"InteractionBubble","BangBubble":"InteractionBangBubble",
"ChatBubble":"InteractionChatBubble"})");
}

const RegisterScreens villageInteraction([](ScreenFolder& screens) {
    // Streets are full of benches and lamps. Whoever bumps into somebody slides past him, and still means him, even
    // when he looks away by then.
    screens.Art.AddSettings({"VillageInteractionConfig"}, "VillageInteractionConfig",
                            R"({"DistanceForRecognition":14,"DistanceForInteraction":8,
"DistanceForOutsideOfCatchment":20,"AngleRangeForInteraction":360})");
    screens.Add("UIVillageInteractionButton", InteractionButton());
    WriteBubbles(screens);
});

}

}
