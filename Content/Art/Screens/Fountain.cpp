/*
 * Builds the panel of the coin fountain, the list of all steps of happiness, and the celebration
 * when the fountain pays more, and registers the three by name. In the panel, the supply card
 * tells what is paid and the happiness card what is needed for more; the presenter on the
 * happiness card is given both and also takes the taps on the button for homes. One kind of cell,
 * UICoinFountainSupplyDetailCell, shows a payment in all three screens, each time with the text
 * fields that the place has. Paths either start at the root of the screen or, with "@", at the
 * part itself.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/Bubbles.h"
#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/DetailParts.h"
#include "Content/Art/Screens/Screens.h"

// The coin fountain: what it pays, and for how happy a village.
namespace Nimb::Content {

using namespace DetailParts;

namespace {

// The component sits on the part that Happiness() returns. Its tap and the button of BuildHomes()
// are both sent here, so moving or renaming that card breaks both.
constexpr std::string_view supplyPresenter = "Safe/Card/Happiness:UICoinFountainSupplyPresenter";

ScreenPart Bar(std::string_view name, float width) {
    // The radius of 16 is half the height, which makes the ends round. The gauge is built full and
    // orange; its users address it as "Bar/Gauge" to set how far it is filled, and Happiness()
    // also its colour.
    return ScreenPart(std::string(name))
        .At({0.5f, 0}, {0, 28}, {width, 32})
        .With("UIImage", Plate("#D5DEE4FF", 16, R"("RaycastTarget":false)"))
        .Add(ScreenPart("Gauge").Fill().With(
            "SlicedFilledImage", fmt::format(R"({{"Color":"{}","CornerRadius":16,"RaycastTarget":false}})", orange)));
}

ScreenPart CoinSign(float size) {
    ScreenPart coin("Coin");
    return coin.At({0, 1}, {20, -20}, {size, size})
        .With("UIImage", Plate(orange, size / 2, Border(white, 5)))
        .Add(Glyph("BlockPiece", white, size * 0.4f));
}

// What the fountain pays, and how far it is with the next payment.
ScreenPart Supply() {
    // The pipe names its target from the root of the panel, unlike the cell below, which uses "@".
    // The path therefore has to follow when this part moves. The pipe fills the gauge with the
    // time of the supply, without the cell.
    constexpr std::string_view path = "Safe/Card/Supply";
    return ScreenPart("Supply")
        .At({0.5f, 1}, {0, -168}, {rowWidth, 168})
        .With("UIImage", Plate(inner, 32, R"("RaycastTarget":false)"))
        .With("PipelineDefComponent",
              Pipes({Pipe("BlockPieceSupplyTimePlugDef", "",
                          fmt::format(R"({{"type":"SetImageFillAmountActionDef","Target":"{}/Bar/Gauge"}})", path))}))
        .With("UICoinFountainSupplyDetailCell", R"({"_descriptionText":"@/Payment","_newDot":"@/Coin/New"})")
        .Add(CoinSign(64).Add(Dot("New", red)))
        .Add(ScreenPart("Payment")
                 .At({0, 1}, {104, -20}, {rowWidth - 130, 64})
                 .With("UIText", FittingWords(text, 36, "MiddleLeft")))
        .Add(Bar("Bar", rowWidth - 44));
}

// How happy the village is, and how happy it has to be for more. A tap shows all steps.
ScreenPart Happiness() {
    // Blue is the colour for every state that has none of its own, here the empty one and
    // "Growing". Only "Complete" turns the gauge green.
    constexpr States states{"", "Growing", "Complete"};
    ScreenPart happiness("Happiness");
    // Begins 16 below the supply card, which ends at 168 + 168 = 336. Its plate still takes
    // touches, unlike the one of Supply(), because the whole card is a button. The popup is given
    // by the name under which it is registered at the end.
    happiness.At({0.5f, 1}, {0, -352}, {rowWidth, 168})
        .With("UIImage", Plate(inner, 32))
        .With("SimpleFSMController", states.Switch({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", states.Colors(blue, {{"Complete", green}}, "@/Bar/Gauge"))
        .With("UICoinFountainSupplyPresenter",
              R"({"_mainFSMController":"@","_detailCellPresenter":"Safe/Card/Supply","_requirementText":"@/Requirement",
"_countText":"@/Count","_requirementGauge":"@/Bar/Gauge","_happinessLevelDetailPopup":"UICoinFountainSupplyDetailPopup"})")
        .Add(ScreenPart("Icon")
                 .At({0, 1}, {20, -20}, {64, 64})
                 .With("UIImage", Picture("Icon_Misc_HappinessPoint", white)))
        .Add(ScreenPart("Requirement")
                 .At({0, 1}, {104, -20}, {430, 64})
                 .With("UIText", FittingWords(text, 30, "MiddleLeft")))
        .Add(ScreenPart("Count")
                 .At({1, 1}, {-70, -20}, {180, 64})
                 .With("UIText", FittingWords(muted, 30, "MiddleRight")))
        .Add(ScreenPart("Sign").At({1, 1}, {-18, -32}, {40, 40}).With("UIImage", Picture("Glyph_Next", calm)))
        .Add(Bar("Bar", rowWidth - 44));
    return CallsOnClick(happiness, supplyPresenter, "HandleOnClickSupplyDetailButton");
}

ScreenPart BuildHomes() {
    ScreenPart button("BuildHomes"), words("Words");
    // The layout group centres sign and words together, so the sign stays 18 beside the words
    // however long a translation is. The LayoutElement keeps the sign at 48 x 48.
    words.Fill()
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":18})")
        .Add(ScreenPart("Sign")
                 .With("UIImage", Picture("Glyph_Home", white))
                 .With("LayoutElement", R"({"PreferredWidth":48,"PreferredHeight":48})"))
        .Add(Says("Label", "BuildingDetail.BuildHomes", {white, 38, "MiddleLeft"}));
    button.At({0.5f, 0}, {0, side}, {rowWidth, 120}).With("UIImage", Plate(blue, 36, shadow)).Add(std::move(words));
    return CallsOnClick(button, supplyPresenter, "HandleOnClickBuildResidenceButton");
}

// Floats over the fountain.
ScreenPart Coin() {
    constexpr float size = 150;
    ScreenPart plate("Plate"), coin("Coin");
    plate.At({0.5f, 0.5f}, {}, {size, size})
        .With("UIImage", Plate(orange, size / 2, fmt::format("{},{}", shadow, Border(white, 11))))
        .Add(Glyph("BlockPiece", white, size * 0.42f));
    // Has to come before the plate is moved into the coin below, since the local one is no longer
    // of use after that.
    CallsOnClick(plate, ".:UICoinFountainDetailPanelPresenter", "HandleOnClickBubble");
    // Hidden at first; the panel's presenter knows it as "_bubble". The tip is added before the
    // plate and is white like its border, so the two look like one outline.
    coin.At({0.5f, 0.5f}, {0, 210}, {size, size})
        .Hidden()
        .Add(ScreenPart("Body")
                 .Fill()
                 .Add(ScreenPart("Tip").At({0.5f, 0}, {0, -14}, {44, 44}).Turned(45).With("UIImage", Plate(white, 10)))
                 .Add(std::move(plate)));
    return std::move(MakeCoin(coin, "Plate"));
}

ScreenPart FountainPanel() {
    // The card holds what is read and tapped in the panel, while "Free" is for what stands outside
    // it: the coin and the balance. The names of both are part of the paths given to the presenter
    // below.
    ScreenPart card = Card(692), free("Free");
    card.Add(Supply()).Add(Happiness()).Add(BuildHomes());
    free.Add(Coin()).Add(
        ScreenPart("Balance")
            .At({1, 1}, {4, -20}, {360, 128})
            .With("ShowTopCurrencyListBehaviour",
                  R"({"_container":"@","_currencyFlags":"BlockPiece","_childAlignment":"MiddleRight"})"));
    return PanelOfOne(
        "UICoinFountainDetailPanelPresenter",
        R"("_supplyPresenter":"Safe/Card/Happiness","_pipelineDef":"Safe/Card/Supply","_bubble":"Safe/Free/Coin",
"_balance":"Safe/Free/Balance")",
        std::move(card), std::move(free));
}

// A step of happiness: the one of the village, one that is still to come, or one that lies behind.
ScreenPart Step(std::string_view name, std::string_view plate, std::string_view words, std::string_view sign) {
    // A template for the list, therefore hidden and without an offset. The three kinds differ only
    // in colours and sign, and keep the same names inside, so that the same cell fields fit each
    // of them.
    return ScreenPart(std::string(name))
        .At({0.5f, 1}, {}, {820, 92})
        .Hidden()
        .With("UIImage", Plate(plate, 28, R"("RaycastTarget":false)"))
        .With("UICoinFountainSupplyDetailCell", R"({"_requiredPointText":"@/Points","_descriptionText":"@/Payment"})")
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {18, 0}, {56, 56})
                 .With("UIImage", Picture("Icon_Misc_HappinessPoint", white)))
        .Add(ScreenPart("Points")
                 .At({0, 0.5f}, {90, 0}, {110, 56})
                 .With("UIText", FittingWords(words, 34, "MiddleLeft")))
        .Add(ScreenPart("Payment")
                 .At({1, 0.5f}, {-78, 0}, {520, 56})
                 .With("UIText", FittingWords(words, 30, "MiddleRight")))
        .Add(ScreenPart("Sign")
                 .At({1, 0.5f}, {-22, 0}, {36, 36})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), words)));
}

ScreenPart StepsPopup() {
    ScreenPart card("Card"), list("Steps"), content("Content"), popup("");
    // The content starts with a height of 0, as the number of rows is not known here.
    content.At({0.5f, 1}, {}, {820, 0})
        .Add(Step("Reached", blue, white, "Check"))
        .Add(Step("Above", inner, text, "Lock"))
        .Add(Step("Below", inner, muted, "Check"));
    // The templates are found by the names given to Step() above. A row of 92 with its padding of
    // 12 takes 104, so about six fit into the height of 640.
    list.At({0.5f, 0}, {0, 40}, {820, 640})
        .With("TouchArea", "{}")
        .With("RectangleMask", "{}")
        .With("ScrollRect", R"({"Content":"@/Content","Horizontal":false})")
        .With("ListView", R"({"ItemTemplates":[{"Original":"@/Content/Reached","Padding":12},
{"Original":"@/Content/Above","Padding":12},{"Original":"@/Content/Below","Padding":12}]})")
        .Add(std::move(content));
    // The local part called card hides the colour of the same name, so the colour needs its
    // namespace here.
    card.At({0.5f, 0.5f}, {}, {900, 800})
        .With("UIImage", Plate(ScreenLooks::card, 44, shadow))
        .Add(Says("Title", "BuildingDetail.HappinessSteps", {text, 42, "MiddleLeft"}).At({0, 1}, {44, -34}, {720, 60}))
        .Add(std::move(list))
        .Add(CloseButton());
    // The offset of 208 equals two rows with their padding, 2 x (92 + 12). It should be looked at
    // again when the height of a step changes.
    return popup.Fill()
        .With("UICoinFountainSupplyDetailPopupBehaviour", R"({"_listView":"Card/Steps","_focusOffset":208})")
        .Add(std::move(card));
}

ScreenPart UpgradePopup() {
    using namespace CelebrationParts;
    // The whole screen waits for a tap. The plate of the payment takes no touches, so a tap on it
    // still counts as one on the screen.
    ScreenPart popup = TapScreen("UICoinFountainUpgradePresenter", "HandleOnTap"), payment("Payment");
    payment.At({0.5f, 0}, {0, 150}, {860, 180})
        .With("UIImage", Plate(card, 44, fmt::format(R"("RaycastTarget":false,{})", shadow)))
        .With("UICoinFountainSupplyDetailCell", R"({"_requiredPointText":"@/Points","_descriptionText":"@/Text"})")
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {36, 0}, {96, 96})
                 .With("UIImage", Picture("Icon_Misc_HappinessPoint", white)))
        .Add(ScreenPart("Points")
                 .At({0, 0.5f}, {150, 0}, {150, 90})
                 .With("UIText", FittingWords(text, 60, "MiddleLeft")))
        .Add(ScreenPart("Text")
                 .At({1, 0.5f}, {-40, 0}, {500, 90})
                 .With("UIText", FittingWords(text, 38, "MiddleRight")));
    // The entrance calls the presenter at two moments, through the methods listed here. The
    // presenter looks for the receiver and the director's state on the root, which is the part
    // handed to MakeEntrance. The usual popup sound is turned off because the jingle plays as soon
    // as the screen is enabled. The parts are added from back to front, from the night to the
    // hint.
    return MakeEntrance(popup, "FountainUpgradeEntrance",
                        {{"HandleOnPlayBuff", ".:UICoinFountainUpgradePresenter", "HandleOnPlayBuff"},
                         {"HandleOnCheckNextBuff", ".:UICoinFountainUpgradePresenter", "HandleOnCheckNextBuff"}})
        .With("UICoinFountainUpgradePresenter",
              R"({"_supplyDetailCell":"Payment","_buildingPreview":"Building","_cutsceneReceiver":".",
"_playBuffMarker":{"type":"LabelMarkerAsset","name":"PlayBuff"},"_directorStateBehaviour":"."})")
        .With("PopupConfigBehaviour", R"({"UseDefaultPopupSound":false})")
        .With("SoundPlayOneShotBehaviour", R"({"_triggerType":"Enabled","_event":"event:/se/jingle/level_up"})")
        .Add(Night())
        .Add(Shine({0, 80}, 1700))
        .Add(ScreenPart("Building")
                 .At({0.5f, 0.5f}, {0, 70}, {1700, 1160})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("PreviewSelfRotateBehaviour", "{}")
                 .With("BuildingPreviewImage", "{}"))
        .Add(Confetti({0, 220}, 0.8f))
        .Add(Ribbon("Ribbon", "$client.Celebration.Happier", {0, 400}, 820))
        .Add(std::move(payment))
        .Add(Hint());
}

const RegisterScreens fountain([](ScreenFolder& screens) {
    screens.Add("UICoinFountainPanel", FountainPanel());
    // The happiness card opens the popup by this name, so the two have to stay the same.
    screens.Add("UICoinFountainSupplyDetailPopup", StepsPopup());
    screens.Add("UICoinFountainUpgradePopup", UpgradePopup());
});

}

}
