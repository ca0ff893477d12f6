/*
 * Builds four popups that present a new block, blueprint, building or creator grade. Each function
 * fills a part named "Card" with a window, lines of text and badges, and passes it to Cards, which
 * adds the backdrop, ribbon, page count and the tap that goes on. The presenter sits on the root
 * and receives its parts as paths from there, such as "Card/Name", so a renamed or moved part
 * needs its path changed too. Texts are mostly left empty here and are filled through those paths.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// Cards that present something new, one after the other.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace CelebrationParts;

namespace {

// The widths of lines, descriptions and windows are taken from this one, so they follow when it
// changes. The heights are fixed numbers down from the top edge and do not.
constexpr Vector2 cardSize{720, 820};
// A member without braces, to be set into the JSON of a plate.
constexpr std::string_view softShadow = R"("Shadow":{"Color":"#10202C70","Softness":36,"Offset":[0,-14]})";

// The height is the distance from the card's top edge and so negative. The box is 1.4 times the
// font size: 44 gives 61.6, which has to fit before the next part begins.
ScreenPart Line(const char* name, float height, float size, std::string_view color) {
    return ScreenPart(name)
        .At({0.5f, 1}, {0, height}, {cardSize.x - 90, size * 1.4f})
        .With("UIText", Words("", color, size, "MiddleCenter"));
}

// A few words in several lines.
ScreenPart Description(const char* name, float height) {
    // Aligned to the top, so a short text stays close below the name instead of sinking to the
    // middle of the box.
    return ScreenPart(name)
        .At({0.5f, 1}, {0, height}, {cardSize.x - 110, 90})
        .With(
            "UIText",
            fmt::format(R"({{"Color":"{}","RaycastTarget":false,"Style":{{"FontSize":26,"Alignment":"UpperCenter"}}}})",
                        calm));
}

// What it shows goes over the sky.
ScreenPart Window(ScreenPart preview) {
    // Reaches from 40 to 470 below the card's top. The first line of text must start below that,
    // as Code does at 478.
    return ScreenPart("Window")
        .At({0.5f, 1}, {0, -40}, {cardSize.x - 80, 430})
        .With("UIImage", Plate(white, 28, R"("RaycastTarget":false)"))
        .With("GradientEffect", R"({"FirstColor":"#AEDCF7FF","SecondColor":"#EEF8FDFF"})")
        .Add(std::move(preview));
}

// The caller names the component that draws the picture, for a block or a building. The part is
// "Preview" in either case, which gives the path "Card/Window/Preview".
ScreenPart Preview(std::string_view component) {
    return ScreenPart("Preview")
        .Fill({20, 20})
        .With("RawImage", R"({"RaycastTarget":false})")
        .With("PreviewSelfRotateBehaviour", "{}")
        .With(component, "{}");
}

// Its bottom is at 404 + 62 = 466, just inside the window's lower edge at 470. The presenters get
// both this part and its text, so "x2" is only what stands there until they write.
ScreenPart Amount() {
    return ScreenPart("Amount")
        .At({1, 1}, {-64, -404}, {130, 62})
        .With("UIImage", Plate("#1F3140E8", 31, R"("RaycastTarget":false)"))
        .Add(ScreenPart("Text").Fill().With("UIText", Words("x2", white, 34, "MiddleCenter")));
}

// The position is the distance from the left edge. Two badges in a row stand 72 apart, which is 60
// for the badge and 12 for the gap. Add them after the window, or it covers them.
ScreenPart Badge(const char* name, std::string_view sign, float position) {
    return ScreenPart(name)
        .At({0, 1}, {position, -404}, {60, 60})
        .With("UIImage", Plate(orange, 30, R"("RaycastTarget":false)"))
        .Add(ScreenPart("Glyph").Fill({26, 26}).With("UIImage", Picture(fmt::format("Glyph_{}", sign), white)));
}

// The call goes to a component on the root of the screen, so the name given has to be the
// presenter that Cards puts there. The place is left to the caller. The radius of 38 fits the
// height of 76 that both callers use.
ScreenPart RoundButton(const char* name, std::string_view key, std::string_view component, std::string_view operation,
                       std::string_view color) {
    ScreenPart button(name);
    return button.With("UIImage", Plate(color, 38, shadow))
        .With("Button",
              fmt::format(R"({{"TargetGraphic":"@","OnClick":{{"calls":[{{"target":".:{}","operation":"{}"}}]}}}})",
                          component, operation))
        .Add(Translated("Label", key, white, 30).Fill());
}

// The frame of all these cards. A tap anywhere goes on.
ScreenPart Cards(std::string_view component, std::string fields, std::string_view title, ScreenPart card) {
    // Place and size are set here, so callers only fill the card. Its top edge comes to -20 + 410
    // = 390, and the ribbon at 420 lies across it. The scale given is where the animation starts;
    // it ends at the card's own.
    card.At({0.5f, 0.5f}, {0, -20}, cardSize)
        .With("UIImage", Plate("#FFFDF7FF", 44, fmt::format(R"("RaycastTarget":false,{})", softShadow)))
        .With("TweenAnimation",
              R"({"Kind":"Scale","Vector":[0.6,0.6,1],"IsFrom":true,"Duration":0.3,"Ease":"OutBack"})");
    // The fields are bare JSON members, without braces and without a comma at the end. They may
    // not be empty, since a comma is set before them.
    const std::string all = fmt::format(R"({{"_paginationText":"Pages",{}}})", fields);
    // The tap calls HandleClickClose on the same component that is added to the root next. Later
    // parts are drawn over earlier ones, so the order is night, shine, card, ribbon and then the
    // words at the bottom.
    return TapScreen(component, "HandleClickClose", "false")
        .With(component, all)
        .Add(Night())
        .Add(Shine({0, 60}, 1600))
        .Add(std::move(card))
        .Add(Ribbon("Ribbon", title, {0, 420}, 600))
        .Add(ScreenPart("Pages").At({0.5f, 0}, {0, 58}, {300, 44}).With("UIText", Words("", white, 32, "MiddleCenter")))
        .Add(std::move(TapToGoOn(28).At({0.5f, 0}, {0, 16}, {900, 44})));
}

// The only one of these cards with a line for the code, so its name and description start 12 and
// 10 units lower than on the others.
ScreenPart BlockPopup() {
    ScreenPart card("Card");
    // From the top, the window ends at 470, the code runs from 478 to about 509, the name from 512
    // to about 574, and the description from 590 to 680. A larger font in one line means moving
    // those below it.
    card.Add(Window(Preview("BlockPreviewImage")))
        .Add(Line("Code", -478, 22, calm))
        .Add(Line("Name", -512, 44, text))
        .Add(Description("Description", -590))
        .Add(ScreenPart("Grade")
                 .At({0, 1}, {64, -70}, {84, 84})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})")
                 .With("UIElementBlockGradeBadge", R"({"_imageAsync":"@"})"))
        .Add(Badge("Sound", "Sound", 64))
        .Add(Badge("Light", "Crystal", 136))
        .Add(Amount());
    // Its handler is on the popup's own presenter, the same one that takes the tap on the screen.
    ScreenPart skip =
        RoundButton("Skip", "$client.Celebration.Skip", "UIUnlockBlockDetailPopupPresenter", "HandleClickSkip", calm);
    // Skip is added to the root after the card and everything else, so its path has no "Card/" and
    // it lies on top, in the corner of the screen.
    return Cards("UIUnlockBlockDetailPopupPresenter",
                 R"("_skipButton":"Skip","_blockCodeText":"Card/Code","_blockNameText":"Card/Name",
"_blockDescriptionText":"Card/Description","_gradeBadge":"Card/Grade","_blockPreviewImage":"Card/Window/Preview",
"_amountText":"Card/Amount/Text","_amountGO":"Card/Amount","_hasSound":"Card/Sound","_hasEmissive":"Card/Light")",
                 "$client.Celebration.NewBlock", std::move(card))
        .Add(skip.At({1, 1}, {-60, -60}, {180, 76}));
}

// The kind controller sits on the card itself and has a single state.
ScreenPart BlueprintPopup() {
    ScreenPart card("Card");
    card.Add(Window(Preview("BuildingPreviewImage")))
        .Add(Line("Name", -500, 44, text))
        .Add(Description("Description", -580))
        .Add(Amount())
        .With("SimpleFSMController", R"({"_transitions":[{"State":0}]})");
    // Title and description go to the lines Name and Description; the field names on the presenter
    // differ from the names of the parts.
    return Cards(
        "UIBlueprintRewardDetailPopupPresenter",
        R"("_titleText":"Card/Name","_descText":"Card/Description","_buildingPreviewImage":"Card/Window/Preview",
"_amountText":"Card/Amount/Text","_amountGO":"Card/Amount","_unlockTypeSimpleFSMController":"Card")",
        "$client.BlueprintReward.NewBlueprintAcquired", std::move(card));
}

// Name, description and preview are filled by pipes on the card here, while the other popups hand
// these parts to their presenter.
ScreenPart BuildingPopup() {
    const auto pipe = [](std::string_view plug, std::string_view action, std::string_view member,
                         std::string_view target) {
        // With "BuildingName", "SetText", "Text" and "Name" this gives the plug
        // "BuildingNamePlugDef" and the action "SetTextActionDef" whose Text is "Card/Name".
        // Targets are therefore given from the card down.
        return fmt::format(
            R"({{"Plug":{{"type":"{}PlugDef"}},"Processors":[],"Action":{{"type":"{}ActionDef","{}":"Card/{}"}}}})",
            plug, action, member, target);
    };
    ScreenPart card("Card");
    card.Add(Window(Preview("BuildingPreviewImage")))
        .Add(Line("Name", -500, 44, text))
        .Add(Description("Description", -580))
        .Add(Badge("New", "Reward", 64))
        .With("PipelineDefComponent",
              fmt::format(R"({{"_pipelineDefs":[{},{},{}]}})", pipe("BuildingName", "SetText", "Text", "Name"),
                          pipe("BuildingDesc", "SetText", "Text", "Description"),
                          pipe("BuildingLevelKey", "SetBuildingPreview", "PreviewImage", "Window/Preview")));
    // An empty part for the second state, so that there is something to name beside the badge New.
    card.Add(ScreenPart("Known"));
    // Both parts have to be in the card under these names. The second argument is the card's path
    // from the root of the screen.
    MakeStates(card, "Card", {"New", "Known"});
    ScreenPart build =
        RoundButton("Build", "$client.Hud.Build", "UIUnlockBuildingDetailPresenter", "ClickBuildButton", blue);
    // Build and NotYet share the same place at the bottom of the card. The presenter gets both,
    // and they would cover each other if shown together.
    build.At({0.5f, 0}, {0, 36}, {300, 76});
    card.Add(std::move(build))
        .Add(ScreenPart("NotYet")
                 .At({0.5f, 0}, {0, 36}, {520, 76})
                 .With("UIText", FittingWords(calm, 30, "MiddleCenter"))
                 .With("LocalizedText", Localized("Tutorial.AlertFeatureLocked")));
    // Two controllers are told apart by their place: the one for the badge is on the card, the one
    // for the kind on an extra part "Kinds" below the root, which shows nothing itself.
    return Cards(
               "UIUnlockBuildingDetailPresenter",
               R"("_pipelineDefComponent":"Card","_badgeFSMController":"Card","_unlockTypeSimpleFSMController":"Kinds",
"_buildButton":"Card/Build","_notYet":"Card/NotYet")",
               "$client.Celebration.NewBuilding", std::move(card))
        .Add(ScreenPart("Kinds").With("SimpleFSMController", R"({"_transitions":[{"State":0},{"State":1}]})"));
}

// The window holds two alternatives here, a creator's license and a plain picture, instead of a
// turning preview.
ScreenPart BenefitPopup() {
    ScreenPart kinds("Kinds");
    kinds.Fill({20, 20})
        .Add(CreatorLicense("License").At({0.5f, 0.5f}, {}, {560, 220}))
        .Add(ScreenPart("Picture")
                 .Fill()
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"));
    // The path is the one these parts will have in the finished screen, although they are not in a
    // card yet. It has to match where Window and Cards put them.
    MakeStates(kinds, "Card/Window/Kinds", {"License", "Picture"});
    ScreenPart card("Card");
    card.Add(Window(std::move(kinds))).Add(Line("Name", -500, 44, text)).Add(Description("Description", -580));
    return Cards("UIUnlockCreatorGradeBenefitPopupPresenter",
                 R"("_titleText":"Card/Name","_descText":"Card/Description","_benefitImage":"Card/Window/Kinds/Picture",
"_unlockTypeSimpleFSMController":"Card/Window/Kinds","_creatorLicensePresenter":"Card/Window/Kinds/License")",
                 "$client.Celebration.NewGrade", std::move(card));
}

// These names are those of the screens, and two of them differ from the names of their presenters,
// so neither can be derived from the other.
void WriteUnlocks(ScreenFolder& screens) {
    screens.Add("UIUnlockBlockDetailPopup", BlockPopup());
    screens.Add("UIBlueprintRewardDetailPopup", BlueprintPopup());
    screens.Add("UIUnlockBuildingDetailPopup", BuildingPopup());
    screens.Add("UIUnlockCreatorGradeBenefitPopup", BenefitPopup());
}

const RegisterScreens unlocks(&WriteUnlocks);

}

}
