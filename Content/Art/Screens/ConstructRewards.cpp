/*
 * Builds the plate that shows what a building yields, together with the art its gains need.
 * ConstructRewards sets a label and two counters on the plate, and each counter carries a
 * presenter that refers by path to the Gain and Gains parts beneath it. The art consists of one
 * text animation and four tiers of particle bursts, listed in a catalog that the essence presenter
 * names. These links are plain strings, so a part or asset can only be renamed together with the
 * JSON that mentions it.
 */
#include "Content/Art/Screens/ConstructRewards.h"

#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// Icon and amount fill the counter exactly: the text starts at 68 and is 92 wide, which ends at
// 160. The position is the left edge within the plate, so counters at 212 and 382 leave a gap of
// 10 and end at 542 of 560. ConstructRewards points at "@/Amount", so that name has to stay.
ScreenPart Counter(const char* name, std::string_view icon, float position) {
    ScreenPart counter(name);
    return counter.At({0, 0.5f}, {position, 0}, {160, 56})
        .Add(ScreenPart("Icon").At({0, 0.5f}, {}, {56, 56}).With("UIImage", Picture(icon, white)))
        .Add(
            ScreenPart("Amount").At({0, 0.5f}, {68, 0}, {92, 50}).With("UIText", FittingWords(text, 30, "MiddleLeft")));
}

// Rises beside the count. Not where its copies are, since all texts there are taken away together.
ScreenPart Gain(std::string_view color) {
    // The delay equals the length of the Rise clip in WriteMovement, so a change to one should be
    // carried over to the other.
    ScreenPart gain("Gain");
    return gain.At({0.5f, 0.5f}, {}, {120, 50})
        .With("DelayAfterEnableTriggerBehaviour", R"({"Delay":0.9})")
        .With("Animator", R"({"Controller":"ConstructGain"})")
        .With("UIText", Words("", color, 34, "MiddleCenter"))
        .With("OutlineEffect", R"({"EffectColor":"#FFFFFFE0"})");
}

ScreenPart GainsPlace() { return ScreenPart("Gains").At({0, 0}, {10, -30}, {120, 50}); }

// The second argument is pasted right after the last field, so it must be empty or begin with a
// comma. Paths with "@" are counted from the part that carries the component, hence Gain and Gains
// must both be added to that same part.
std::string Fields(std::string_view amount, std::string_view more) {
    return fmt::format(R"({{"_amount":"{}","_originalGainTextEffect":"@/Gain","_parentEffectRoot":"@/Gains"{}}})",
                       amount, more);
}

// Leaves of light that burst out of the count, more and larger ones for more.
void WriteEffects(ScreenFolder& screens) {
    // Both lists are filled in the same pass, so the index of an entry in either one is its tier.
    std::string inWorld, inScreens;
    for (int tier = 0; tier < 4; ++tier) {
        const std::string world = fmt::format("GreenEssenceGain{}", tier),
                          screen = fmt::format("UIGreenEssenceGain{}", tier);
        // Tiers 0 to 3 give 5, 11, 17 and 23 leaves, the same number in the world and on the
        // screen.
        const int count = 5 + tier * 6;
        // The emission rate is 0, so the leaves come from the one burst at time 0. Top speed runs
        // from 6 to 12 over the tiers.
        screens.Art.AddTemplate({world},
                                fmt::format(R"({{"components":{{"KeepVfxInScreenBehaviour":{{"_vfxRoot":"Burst"}}}},
"children":{{"Burst":{{"rotation":[-90,0,0],"components":{{"ParticleSystem":{{
"isLooping":false,"duration":0.3,"simulationSpace":"World","emissionRate":0,"bursts":[{{"time":0,"count":{}}}],"shapeAngle":50,
"startSpeed":{{"min":3,"max":{}}},"startLifetime":{{"min":0.5,"max":1.1}},"startSize":{{"min":0.3,"max":{}}},
"startColor":"#9BE07AFF","gravity":0.6,"colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,1],[0.7,1],[1,0]]}}}},
"ParticleRenderer":{{"materials":["Puffs"]}}}}}}}}}})",
                                            count, 6 + tier * 2, 0.6f + 0.2f * static_cast<float>(tier)));
        // Sizes and speeds here are in units of the interface, hence the far larger numbers: top
        // speed runs from 160 to 340. These leaves shrink to nothing, while those in the world
        // fade through their alpha.
        screens.Add(screen,
                    ScreenPart("")
                        .At({0.5f, 0.5f}, {}, {10, 10})
                        .With("ParticleSystem", fmt::format(R"({{"duration":0.4,"isLooping":false,"emissionRate":0,
"startLifetime":{{"min":0.4,"max":0.9}},"startSpeed":{{"min":60,"max":{}}},"startSize":{{"min":12,"max":{}}},
"startColor":"#7FD06AFF","bursts":[{{"time":0,"count":{}}}],"shape":"Sphere","shapeRadius":16,
"sizeOverLifetime":[[0,1,0,0],[1,0,-2,0]]}})",
                                                            160 + tier * 60, 26 + tier * 8, count))
                        .With("UIParticle", R"({"Texture":"GlowTexture","RaycastTarget":false})"));
        inWorld += fmt::format(R"("{}",)", world);
        inScreens += fmt::format(R"("{}",)", screen);
    }
    // JSON allows no comma after the last entry. The loop has run four times by now, so neither
    // string is empty.
    inWorld.pop_back();
    inScreens.pop_back();
    screens.Art.AddSettings({"BuildModeBlockPlaceEffectCatalog"}, "BuildModeBlockPlaceEffectCatalog",
                            fmt::format(R"({{"_worldEffects":[{}],"_uiEffects":[{}]}})", inWorld, inScreens));
}

void WriteMovement(ArtFolder& art) {
    // Over 0.9 the text moves from y 0 to -64. Its scale starts at 0.4, overshoots to 1.15 at
    // 0.18, rests at 1 from 0.3 to 0.75 and ends at 0. The curves for x and y are equal, which
    // keeps the letters in proportion.
    art.AddSettings({"ConstructGain"}, "AnimatorController", R"({"machine":{"layers":[{"name":"Base","states":[
{"name":"Rise","clip":"Rise"}]}]},"clips":[{"name":"Rise","length":0.9,"curves":[
{"path":"","component":"RectTransform","field":"AnchoredPosition.y","values":[[0,0,-160,-160],[0.9,-64,0,0]]},
{"path":"","component":"RectTransform","field":"LocalScale.x","values":[[0,0.4,0,0],[0.18,1.15,0,0],[0.3,1,0,0],[0.75,1,0,0],[0.9,0,0,0]]},
{"path":"","component":"RectTransform","field":"LocalScale.y","values":[[0,0.4,0,0],[0.18,1.15,0,0],[0.3,1,0,0],[0.75,1,0,0],[0.9,0,0,0]]}]}]})");
}

void WriteConstructRewards(ScreenFolder& screens) {
    WriteMovement(screens.Art);
    WriteEffects(screens);
    screens.Add("UIConstructRewards", ConstructRewards("").At({0.5f, 1}, {0, -24}, {560, 76}));
}

// Constructing this constant during static initialisation hands the writer over, which is why
// nothing here calls it directly.
const RegisterScreens constructRewards(&WriteConstructRewards);

}

// The label spans 30 to 200, just short of the first counter at 212, so a wider label needs the
// counters moved as well.
ScreenPart ConstructRewards(const char* name) {
    ScreenPart essence = Counter("Essence", "Icon_Currency_GreenEssence", 212);
    // The presenter's "_amount" is the counter itself, because the price element sits there and
    // passes the number on to the Amount text.
    essence.Add(GainsPlace())
        .Add(Gain(green))
        .With("UIElementPrice", R"({"_amountText":"@/Amount"})")
        .With("UIConstructRewardGainGreenEssencePresenter",
              Fields("@", R"(,"_effectCatalog":"BuildModeBlockPlaceEffectCatalog")"));
    // Unlike essence, this counter can vanish as a whole: its controller has two states, the first
    // of which keeps the part active and the second turns it off.
    ScreenPart exp = Counter("Exp", "Icon_Misc_VeskMasterExp", 382);
    exp.Add(GainsPlace())
        .Add(Gain(orange))
        .With("UIElementAmount", R"({"Text":"@/Amount"})")
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMSetActive"}))
        .With("SimpleFSMSetActive", R"({"_target":"@","StateDefs":[{"Active":true},{"Active":false}]})")
        .With("UIConstructRewardGainVeskMasterExpPresenter", Fields("@", R"(,"_simpleFSMController":"@")"));
    ScreenPart plate(name);
    return plate.With("UIImage", Plate(paper, 38, fmt::format(R"("RaycastTarget":false,{})", shadow)))
        .Add(ScreenPart("Label")
                 .At({0, 0.5f}, {30, 0}, {170, 44})
                 .With("UIText", FittingWords(muted, 28, "MiddleLeft"))
                 .With("LocalizedText", R"({"Text":"@","_overrideKey":true,"_key":"$client.BuildMode.YouWillGet"})"))
        .Add(std::move(essence))
        .Add(std::move(exp));
}

}
