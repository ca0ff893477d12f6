/*
 * Builds the panel on which players see their level and take its rewards, the popup for a new
 * level, and the animations for both the bubbles and the label of the gauge. Each page shows one
 * level, with a band that runs on from page to page, a gauge on it and templates for poles and
 * bubbles. A bubble gets its looks from an animator: the presenter sets parameters, the states
 * pick clips, and the clips switch and scale parts of its body. Names of parts, parameters and
 * controllers are therefore shared between the screens and the clips.
 */
#include <fmt/format.h>

#include <algorithm>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// The way of a master: a gauge for each level, with its rewards along it.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr std::string_view panel = ".:UIVeskMasterRewardPanelPresenter", track = "#D9E1E8FF";
// The band that goes through all pages, and the part of it that belongs to one level.
constexpr float height = 0.29f, bandHeight = 60, gaugeHeight = 40, gaugeLength = 1400;
// Bubbles stand on poles, a little sunk in.
constexpr float pole = 89, smallest = 120, takeable = 160;

ScreenPart Band(std::string_view name) {
    // Bound to the same share of the height everywhere, so the bands of pages and covers meet
    // without a step.
    return ScreenPart(std::string(name))
        .Share({0, height}, {1, height}, {0, bandHeight})
        .With("UIImage", Plate(white, 0, std::string(unseen) + "," + std::string(shadow)))
        .Add(ScreenPart("Track").Fill({0, bandHeight - gaugeHeight}).With("UIImage", Plate(track, 0, unseen)));
}

// From the edge of the page to the gauge, under whose round end it reaches.
ScreenPart SubGauge(std::string_view name, float side) {
    // On a page of 1920, half the band is 960 and loses 680, so 280 remain. Side 0 covers 0 to
    // 280, and the gauge begins at 260. The 20 in common are the radius of its round end, which
    // would otherwise show the track in its corners. Side 1 mirrors this, from 1640 to 1920.
    const float less = gaugeLength / 2 - gaugeHeight / 2;
    return ScreenPart(std::string(name))
        .Share({side / 2, 0}, {(side + 1) / 2, 1}, {-less, gaugeHeight - bandHeight}, {(side - 0.5f) * less, 0})
        .With("UIImage", Plate(orange, 0, unseen));
}

// Hangs below the place that the gauge has reached.
ScreenPart ExpBubble() {
    // Tip is a square on its corner. The plate is added after it and covers its lower part, which
    // leaves a small arrow that points up at the gauge.
    return ScreenPart("Exp")
        .At({0.5f, 0}, {0, -100}, {200, 70})
        .With("Animator", R"({"Controller":"MasterExpBubble"})")
        .Add(ScreenPart("Tip")
                 .At({0.5f, 1}, {0, 4}, {34, 34})
                 .Turned(45)
                 .With("UIImage", Plate(blue, 4, std::string(unseen) + "," + Border(white, 4))))
        .Add(ScreenPart("Plate").Fill().With(
            "UIImage", Plate(blue, 35, std::string(unseen) + "," + Border(white, 4) + "," + std::string(shadow))))
        .Add(Told("Text", {white, 38}).Fill({24, 8}));
}

ScreenPart Gauge() {
    // The slider shows progress and takes no touches. Its knob is the whole label, so the text
    // travels with the end of the filled part. The start disc is moved left by half its size,
    // which puts its middle on the beginning of the gauge.
    return ScreenPart("Gauge")
        .At({0.5f, 0.5f}, {}, {gaugeLength, gaugeHeight})
        .With("Slider", R"({"Interactable":false,"Fill":"@/Fill","Knob":"@/Exp"})")
        .Add(ScreenPart("Fill").Fill().With("UIImage", Plate(orange, gaugeHeight / 2, unseen)))
        .Add(Disc("Start", white, 72, shadow)
                 .At({0, 0.5f}, {-36, 0}, {72, 72})
                 .Add(Disc("Face", orange, 60).Add(Glyph("Check", white, 24))))
        .Add(ExpBubble());
}

ScreenPart Pole() {
    // A hidden template whose foot is the middle of the band. The knob is moved down by half its
    // size, so it is centered on that foot.
    return ScreenPart("Pole")
        .At({0.5f, 0}, {}, {5, pole})
        .Hidden()
        .Add(ScreenPart("Stick").At({0.5f, 0}, {0, 10}, {9, pole - 10}).With("UIImage", Plate(white, 0, unseen)))
        .Add(Disc("Knob", white, 34).At({0.5f, 0}, {0, -17}, {34, 34}).Add(Disc("Face", "#A9BCC8FF", 22)));
}

// Sleeps until the gauge has passed it, and is framed while it can be taken.
ScreenPart Bubble(std::string_view name, float size) {
    // Most measures are shares of the size, so that three sizes need one function. The button has
    // a radius of half its height, 0.165 of 0.33, which makes its ends round. It sticks out below
    // the body by a fifth of the size.
    ScreenPart body("Body"), take("Take");
    take.At({0.5f, 0}, {0, -size * 0.2f}, {size * 1.06f, size * 0.33f})
        .With("UIImage", Plate(green, size * 0.165f, Border(white, 4)))
        .Add(Says("Words", "VeskMasterReward.Take", {white, size * 0.19f}).Fill({size * 0.1f, 4}));
    // The body stands on the middle of its lower edge, so it grows upwards when a clip scales it
    // and doesn't leave its pole. Shade covers the picture and the amount. Take and Done come
    // after it and stay bright. The clips look for Due, Shade, Take and Done by name.
    body.At({0.5f, 0}, {}, {size, size})
        .With("UIImage", Plate(card, size * 0.22f, shadow))
        .Add(ScreenPart("Due").Fill({-2, -2}).Hidden().With(
            "UIImage", Plate("#00000000", size * 0.22f, std::string(unseen) + "," + Border(green, 7))))
        .Add(Image("Icon").Fill({size * 0.42f, size * 0.42f}, {0, size * 0.12f}))
        .Add(BlockView("Block"))
        .Add(CostumeView("Costume"))
        .Add(Told("Amount", {text, size * 0.21f})
                 .At({0.5f, 0}, {0, size * 0.12f}, {size * 0.86f, size * 0.25f})
                 .With("UIElementAmount", R"({"Text":"@","keepColor":true})"))
        .Add(ScreenPart("Shade").Fill().With("UIImage", Plate("#E4EBEF98", size * 0.22f, unseen)))
        .Add(std::move(take.Hidden()))
        .Add(Disc("Done", green, size * 0.5f, Border(white, 4)).Hidden().Add(Glyph("Check", white, size * 0.2f)));
    // The name picks the controller: "Small" leads to "MasterRewardSmall", which WriteBubbleMoves
    // has to write under the same name. The presenter knows the triggers and parameters by the
    // strings given here, and they are those of that machine. Root and body are apart, so a clip
    // scales the body while the root keeps its place.
    return ScreenPart(std::string(name))
        .At({0.5f, 0}, {}, {size, size})
        .Hidden()
        .With("Button", fmt::format(R"({{"TargetGraphic":"@/Body","OnClick":{{"calls":[{}]}}}})",
                                    Call("@:UIVeskMasterRewardBubblePresenter", "HandleOnClick")))
        .With("Animator", fmt::format(R"({{"Controller":"MasterReward{}"}})", name))
        .With("UIContentsLoaderItemInfo",
              R"({"_icon":"@/Body/Icon","_blockIcon":"@/Body/Block","_costumeIcon":"@/Body/Costume",
"_amount":"@/Body/Amount"})")
        .With("UIVeskMasterRewardBubblePresenter",
              R"({"_gainEffectStartPosition":"@/Body/Icon","_itemInfo":"@","_animator":"@","_receivedTrigger":"Receive",
"_unlockedTrigger":"Unlock","_stateParameter":"State","_hasSeenParameter":"Seen"})")
        .Add(std::move(body));
}

ScreenPart Page() {
    // A flat strip as long as the gauge. It is 10 high and lies 5 above the middle of the band, so
    // its lower edge is that middle, on which poles and bubbles stand.
    const auto along = [](const char* name) { return ScreenPart(name).At({0.5f, 0.5f}, {0, 5}, {gaugeLength, 10}); };
    ScreenPart band = Band("Band"), page("Page");
    // The order is that of drawing: the gauge covers the ends of the sub gauges, poles stand
    // before the gauge, and bubbles before the poles.
    band.Add(SubGauge("Before", 0))
        .Add(SubGauge("Behind", 1))
        .Add(Gauge())
        .Add(along("Poles").Add(Pole()))
        .Add(along("Bubbles").Add(Bubble("Small", smallest)).Add(Bubble("Medium", takeable)).Add(Bubble("Large", 220)));
    // A hidden template in the size of the full screen. Its paths start with "@", because it lies
    // inside the list and not at the root of the panel.
    return page.At({0, 1}, {}, {1920, 1080})
        .Hidden()
        .With("UIVeskMasterRewardPagePresenter", R"({"_levelText":"@/Medal/Level",
"_lineTemplate":"@/Band/Poles/Pole","_lineRoot":"@/Band/Poles","_bubbleRoot":"@/Band/Bubbles","_progressBar":"@/Band/Gauge",
"_leftSubGauge":"@/Band/Before","_rightSubGauge":"@/Band/Behind","_expBubble":"@/Band/Gauge/Exp",
"_expBubbleAnimator":"@/Band/Gauge/Exp","_expBubbleText":"@/Band/Gauge/Exp/Text","_arrivedTrigger":"Arrived",
"_smallBubble":"@/Band/Bubbles/Small","_mediumBubble":"@/Band/Bubbles/Medium","_largeBubble":"@/Band/Bubbles/Large"})")
        .Add(CelebrationParts::Medal(220).At({0.5f, 1}, {0, -28}, {220, 220}))
        .Add(std::move(band));
}

ScreenPart Pages() {
    ScreenPart view("View"), pages("Pages");
    // The width of 10 is a mere beginning for the strip that scrolls. The detector sits on this
    // strip, since it is the part that moves.
    pages.At({0, 1}, {}, {10, 1080}).With("MovingDetectBehaviour", "{}").Add(Page());
    view.Fill().Add(std::move(pages));
    return ScreenPart("List")
        .Fill()
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/Pages","Viewport":"@/View","Vertical":false})")
        .With("ListView", R"({"ItemTemplates":[{"Original":"@/View/Pages/Page"}]})")
        .With("ScrollRectCustomSnapBehaviour", R"({"_smoothDampRate":0.15})")
        .Add(std::move(view));
}

// Where the way to the first level begins, and where the last one leads.
ScreenPart Cover(const char* name, std::string_view color) {
    // Shaped like the band of a page, with one plain color over the track: orange for a way
    // already gone, and the color of the track for one still ahead.
    ScreenPart band = Band("Band");
    band.Add(ScreenPart("Way").Fill({0, bandHeight - gaugeHeight}).With("UIImage", Plate(color, 0, unseen)));
    return ScreenPart(name).At({0, 1}, {}, {1920, 1080}).Hidden().Add(std::move(band));
}

ScreenPart GoButton(const char* name, std::string_view sign, float side) {
    ScreenPart button(name);
    // Stands 150 above the line of the band, and its distance from the side turns its sign, so it
    // stays inside at both ends.
    button.At({side, height}, {side > 0 ? -edge : edge, 150}, {104, 104})
        .Hidden()
        .With("UIImage", Plate(blue, 52, shadow))
        .Add(Glyph(sign, white, 44));
    // Left and right call the same method and pass nothing that would tell them apart here.
    return std::move(CallsOnClick(button, panel, "HandleOnClickGotoRewardButton"));
}

ScreenPart Title() {
    return ScreenPart("Title")
        .At({0, 1}, {156, -44}, {330, barHeight})
        .With("UIImage", Plate(paper, barHeight / 2, shadow))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {26, 0}, {44, 44}).With("UIImage", Picture("Glyph_Perk", orange)))
        .Add(Says("Words", "VeskMasterReward.Title", {text, 34, "MiddleLeft"}).At({0, 0.5f}, {86, 0}, {220, 52}));
}

// Stands behind the band, and stays while the pages turn.
ScreenPart Figure() {
    // Centered 210 from the left with a width of 560, so 70 of it lie outside the screen. Its
    // lower edge is 46 below the middle of the band, which is drawn over it.
    return ScreenPart("Figure")
        .Share({0, height}, {0, height}, {560, 560}, {210, 234})
        .With("UIMasterFigurePresenter",
              R"({"_image":"@/Picture","_photoBooth":"MasterFigure","_pose":"Wave","_frame":30})")
        .Add(ScreenPart("Picture").Fill().Hidden().With("RawImage", R"({"RaycastTarget":false})"));
}

ScreenPart RewardPanel() {
    ScreenPart content("Content"),
        build = MainButton("Build", "VeskMasterReward.Build", orange, panel, "HandleOnClickGoToCatalogBridgeButton");
    build.At({1, 0}, {-edge, edge}, {400, mainButtonHeight})
        .Add(ScreenPart("Sign").At({0, 0.5f}, {56, 0}, {56, 56}).With("UIImage", Picture("Glyph_Build", white)));
    // These parts keep inside the safe area, while pages and covers go to the very edge of the
    // screen.
    content.Fill()
        .With("SafeArea", safeArea)
        .Add(Title())
        .Add(GoButton("Left", "Back", 0))
        .Add(GoButton("Right", "Next", 1))
        .Add(std::move(build));
    // Parts added later lie above earlier ones. The figure has to come before the pages to stand
    // behind their band, the covers after the pages to hide them, and the buttons after the list,
    // whose touch area fills the screen.
    return ScreenPart("")
        .Fill()
        .With("GlobalUIActiveBehaviour", "{}")
        .With("ShowFullScreenWorldScreenShotBehaviour", "{}")
        .With("VeskMasterRewardPanelInstaller", "{}")
        .With("PanelExitWithUITransition", R"({"_panel":".","_transitionAssetRef":"UITransition_VeskMasterReward"})")
        .With("UIVeskMasterRewardPanelPresenter", R"({"_pageListView":"List","_movingDetector":"List/View/Pages",
"_leftGotoRewardButton":"Content/Left","_rightGotoRewardButton":"Content/Right","_panelExit":".",
"_firstLevelCover":"FirstCover","_lastLevelCover":"LastCover","_snapBehaviour":"List"})")
        .Add(Figure())
        .Add(Pages())
        .Add(Cover("FirstCover", orange))
        .Add(Cover("LastCover", track))
        .Add(std::move(content))
        .Add(LeaveButton("PanelExitActionBehaviour"));
}

ScreenPart LevelUpPopup() {
    using namespace CelebrationParts;
    ScreenPart screen = TapScreen("UILevelUpPopupPresenter", "HandleClickClose");
    // The entrance calls HandleSetLevel on the presenter, so the number on the medal can change in
    // the course of it. The level text is a child that Medal brings along. The default sound is
    // off because a jingle plays as soon as the popup is enabled, and both would sound together.
    return MakeEntrance(screen, "LevelUpEntrance", {{"HandleSetLevel", ".:UILevelUpPopupPresenter", "HandleSetLevel"}})
        .With("UILevelUpPopupPresenter", R"({"_view":"."})")
        .With("UILevelUpPopupView", R"({"LevelText":"Medal/Level","LevelUpLongTake":".","DirectorStateBehaviour":"."})")
        .With("PopupConfigBehaviour", R"({"UseDefaultPopupSound":false})")
        .With("SoundPlayOneShotBehaviour", R"({"_triggerType":"Enabled","_event":"event:/se/jingle/level_up"})")
        .Add(Night())
        .Add(Shine({0, 100}, 1800))
        .Add(Confetti({0, 130}, 0.95f))
        .Add(Medal(330).At({0.5f, 0.5f}, {0, 100}, {330, 330}))
        .Add(Ribbon("Ribbon", "$client.VeskMasterReward.LevelUp", {0, -110}, 720))
        .Add(Hint());
}

// What one clip shows. The flags are false by default, so a caller names just those that differ.
struct Look {
    std::string_view Name;
    bool IsDue = false, IsDone = false, IsAsleep = false;
    // [time, value, slope, slope]
    std::string Sizes;
};

std::string Clip(const Look& look, double length) {
    // A single key at time 0, with 1 for shown and 0 for hidden, holds through the whole clip.
    const auto shown = [](std::string_view part, bool isShown) {
        return Curve(fmt::format("Body/{}", part), "", "Active", isShown ? "[0,1,0,0]" : "[0,0,0,0]");
    };
    // Each clip sets the same four parts and the scale, even where nothing changes. If one were
    // left out, it could keep what the clip before had set. Done is shaded as well as ticked,
    // whereas Due has neither.
    std::string curves = shown("Due", look.IsDue) + shown("Take", look.IsDue) + shown("Done", look.IsDone) +
                         shown("Shade", look.IsAsleep || look.IsDone) +
                         ScaleCurves("Body", "RectTransform", "xy", look.Sizes);
    // The curves end in a comma, and the last one would spoil the JSON array. The string can't be
    // empty here, as four curves are written in any case.
    curves.pop_back();
    return fmt::format(R"({{"name":"{}","length":{},"curves":[{}]}})", look.Name, length, curves);
}

// What can be taken is never small, and breathes.
void WriteBubbleMoves(ArtFolder& art, const std::string& name, float size) {
    // Small gets 160 / 120 = 1.33 and so appears 160 wide. Medium gets 1. Large would get 0.73 and
    // is kept at 1, so that it doesn't shrink.
    const float due = std::max(1.0f, takeable / size);
    const std::string still = "[0,1,0,0]";
    // State 0 means that the reward can be taken, and 1 that it has been. From Asleep, Unlock
    // plays Waking, while Seen skips it. The clips meet in their sizes: Waking starts at the 0.86
    // of Asleep and ends at the 1 of Awake, and Taking starts at the size of Due and ends at the 1
    // of Done. Due is a loop whose first and last keys are equal, so it repeats without a jump.
    // Nothing leads out of Done.
    art.AddSettings({"MasterReward" + name}, "AnimatorController",
                    fmt::format(
                        R"({{"machine":{{"parameters":[{{"name":"State","kind":"Int"}},{{"name":"Seen","kind":"Bool"}},
{{"name":"Unlock","kind":"Trigger"}},{{"name":"Receive","kind":"Trigger"}}],"layers":[{{"name":"Base","states":[
{{"name":"Asleep","clip":"Asleep","transitions":[{{"to":"Waking","conditions":[{{"parameter":"Unlock"}}]}},
{{"to":"Done","conditions":[{{"parameter":"State","test":"Equals","value":1}}]}},
{{"to":"Due","conditions":[{{"parameter":"Seen"}},{{"parameter":"State","test":"Equals","value":0}}]}},
{{"to":"Awake","conditions":[{{"parameter":"Seen"}}]}}]}},
{{"name":"Waking","clip":"Waking","transitions":[{{"to":"Awake","exitTime":1}}]}},
{{"name":"Awake","clip":"Awake","transitions":[{{"to":"Due","conditions":[{{"parameter":"State","test":"Equals","value":0}}]}},
{{"to":"Done","conditions":[{{"parameter":"State","test":"Equals","value":1}}]}}]}},
{{"name":"Due","clip":"Due","loops":true,"transitions":[{{"to":"Taking","conditions":[{{"parameter":"Receive"}}]}},
{{"to":"Done","conditions":[{{"parameter":"State","test":"Equals","value":1}}]}}]}},
{{"name":"Taking","clip":"Taking","transitions":[{{"to":"Done","exitTime":1}}]}},
{{"name":"Done","clip":"Done"}}]}}]}},"clips":[{},{},{},{},{},{}]}})",
                        Clip({.Name = "Asleep", .IsAsleep = true, .Sizes = "[0,0.86,0,0]"}, 1),
                        Clip({.Name = "Waking", .Sizes = "[0,0.86,0,0],[0.14,1.16,0,0],[0.28,1,0,0]"}, 0.28),
                        Clip({.Name = "Awake", .Sizes = still}, 1),
                        Clip({.Name = "Due",
                              .IsDue = true,
                              .Sizes = fmt::format("[0,{0},0,0],[0.7,{1},0,0],[1.4,{0},0,0]", due, due * 1.04f)},
                             1.4),
                        Clip({.Name = "Taking",
                              .IsDone = true,
                              .Sizes = fmt::format("[0,{0},0,0],[0.12,{1},0,0],[0.3,1,0,0]", due, due * 1.12f)},
                             0.3),
                        Clip({.Name = "Done", .IsDone = true, .Sizes = still}, 1)));
}

const RegisterScreens masterLevel([](ScreenFolder& screens) {
    screens.Add("UIVeskMasterRewardPanel", RewardPanel());
    screens.Add("UIVeskMasterLevelUpPopup", LevelUpPopup());
    // Names and sizes have to be those that Page gives its bubbles. With another size, the growth
    // worked out for Due would no longer reach 160.
    WriteBubbleMoves(screens.Art, "Small", smallest);
    WriteBubbleMoves(screens.Art, "Medium", takeable);
    WriteBubbleMoves(screens.Art, "Large", 220);
    // Arrived swells the label to 1.2 and back to 1 within 0.4 seconds, so it ends at the size of
    // Rest. Its name is the trigger that the page presenter is given.
    AddMoves(
        screens.Art, "MasterExpBubble",
        {{"Rest", 1, ScaleCurves("", "RectTransform", "xy", "[0,1,0,0]")},
         {"Arrived", 0.4, ScaleCurves("", "RectTransform", "xy", "[0,1,0,0],[0.15,1.2,0,0],[0.4,1,0,0]"), "Rest"}});
});

}

}
