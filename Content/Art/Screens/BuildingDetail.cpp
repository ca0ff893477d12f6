/*
 * Builds the detail panels for a happiness supplier, a special building and an attraction, and
 * registers them under their screen names. Small builders such as Fact, Value and Action return
 * ScreenPart trees by value; larger ones move these in, and Panel joins the finished card to its
 * presenter. Presenters find their parts by path strings: a path that starts with "@" counts from
 * the part that carries the component, the others from the root of the screen. The compiler can't
 * check these paths, so a part that is renamed or moved needs its paths changed in step.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ConstructRewards.h"
#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/DetailParts.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

using namespace DetailParts;

namespace {

constexpr std::string_view attraction = ".:UIAttractionDetailPanelPresenter";

ScreenPart HappinessPanel() {
    ScreenPart card = Card(300);
    card.Add(
        ScreenPart("Happiness")
            .At({0.5f, 0}, {0, side}, {rowWidth, 96})
            .With("UIImage", Plate(inner, 32, R"("RaycastTarget":false)"))
            .Add(ScreenPart("Icon")
                     .At({0, 0.5f}, {16, 0}, {68, 68})
                     .With("UIImage", Picture("Icon_Misc_HappinessPoint", white)))
            .Add(
                Says("Label", "BuildingDetail.Happiness", {muted, 30, "MiddleLeft"}).At({0, 0.5f}, {104, 0}, {460, 50}))
            .Add(ScreenPart("Amount")
                     .At({1, 0.5f}, {-28, 0}, {200, 60})
                     .With("UIText", Words("+0", text, 44, "MiddleRight"))));
    // The fields go to Panel without outer braces, unlike the JSON given to With. Their path
    // counts on the card standing at Safe/Card in the finished panel.
    return Panel("UIHappinessPointSupplyDetailPanelPresenter",
                 R"("_happinessPointAmountText":"Safe/Card/Happiness/Amount")", std::move(card));
}

ScreenPart SpecialBuildingPanel() {
    ScreenPart step("NextStep");
    // The bar is 56 narrower than the row and centred, which leaves 28 on both sides, in line with
    // the requirement on the left and the count on the right.
    step.At({0.5f, 0}, {0, side}, {rowWidth, 132})
        .With("UIImage", Plate(inner, 32, R"("RaycastTarget":false)"))
        .Add(ScreenPart("Requirement")
                 .At({0, 1}, {28, -16}, {620, 44})
                 .With("UIText", FittingWords(text, 28, "MiddleLeft")))
        .Add(ScreenPart("Count").At({1, 1}, {-28, -16}, {120, 44}).With("UIText", Words("", text, 32, "MiddleRight")))
        .Add(ScreenPart("Bar")
                 .At({0.5f, 0}, {0, 24}, {rowWidth - 56, 32})
                 .With("UIImage", Plate("#D5DEE4FF", 16, R"("RaycastTarget":false)"))
                 .Add(ScreenPart("Gauge").Fill().With(
                     "SlicedFilledImage", R"({"Color":"#F2A23AFF","CornerRadius":16,"RaycastTarget":false})")));
    ScreenPart card = Card(336);
    // The presenter sits on the card itself, so "@/NextStep" is looked for below the card, and the
    // panel can point to the presenter with Safe/Card alone.
    card.With("UISpecialBuildingBuffPresenter",
              R"({"_requirementText":"@/NextStep/Requirement","_countText":"@/NextStep/Count",
"_gauge":"@/NextStep/Bar/Gauge","_nextStep":"@/NextStep"})")
        .Add(std::move(step));
    return Panel("UISpecialBuildingDetailPanelPresenter", R"("_buffPresenter":"Safe/Card")", std::move(card));
}

// The name does double duty: presenters find the row by it, and it ends the text key, so "Size"
// reads BuildingDetail.Size. The position stays empty because the layout group in Facts places the
// rows.
ScreenPart Fact(std::string_view name, std::string_view sign) {
    return ScreenPart(std::string(name))
        .At({0.5f, 1}, {}, {rowWidth, 64})
        .With("UIImage", Plate(inner, 24))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {22, 0}, {34, 34})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), calm)))
        .Add(Says("Label", fmt::format("BuildingDetail.{}", name), {muted, 28, "MiddleLeft"})
                 .At({0, 0.5f}, {76, 0}, {300, 44}));
}

ScreenPart Value() {
    return ScreenPart("Value").At({1, 0.5f}, {-26, 0}, {340, 44}).With("UIText", FittingWords(text, 30, "MiddleRight"));
}

// Unfolds the row below it.
ScreenPart Opened() {
    // More starts hidden to agree with its first state, where Active is false. The presenter holds
    // the controller on this row as well as the row Changed, so one click here reaches both.
    ScreenPart opened = Fact("Opened", "Time"), more("More");
    more.At({0, 0.5f}, {262, 0}, {44, 44})
        .Hidden()
        .With("SimpleFSMSetActive", R"({"_target":"@","StateDefs":[{"Active":false},{"Active":true}]})")
        .Add(Glyph("Down", blue, 0));
    opened.With("SimpleFSMController", TwoStates({"@/More:SimpleFSMSetActive"}))
        .With(
            "UIAttractionEditTimeHistoryPresenter",
            R"({"_stateController":"@","_constructionDateText":"@/Value","_lastEditDateText":"Safe/Card/Facts/Changed/Value",
"_lastEditDate":"Safe/Card/Facts/Changed"})")
        .Add(Value())
        .Add(std::move(more));
    return std::move(CallsOnClick(opened, "@:UIAttractionEditTimeHistoryPresenter", "HandleOnClickToggle"));
}

ScreenPart Facts() {
    ScreenPart blocks = Fact("Blocks", "Block"), price = Fact("Worth", "Price"), facts("Facts");
    blocks.Add(BlockAmounts("Amounts").At({1, 0.5f}, {-8, 0}, {340, 60}));
    CallsOnClick(blocks, attraction, "HandleOnClickShowUsedBlockList");
    // Value is placed anew and cut to 120 wide to make room for the currency icon: it reaches 146
    // from the right edge, and the icon begins at 156.
    price.With("UIElementPrice", R"({"_currencyIcon":"@/Icon","_amountText":"@/Value","_controlColor":false})")
        .Add(ScreenPart("Icon")
                 .At({1, 0.5f}, {-156, 0}, {40, 40})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"))
        .Add(Value().At({1, 0.5f}, {-26, 0}, {120, 44}));
    // Six rows of 64 with five gaps of 10 take 434 of the 440. Rows stand in the order in which
    // they are added, so Changed has to come right after Opened, which unfolds it.
    return facts.At({0.5f, 1}, {0, -344}, {rowWidth, 440})
        .With("VerticalLayoutGroup",
              R"({"ChildAlignment":"UpperCenter","Spacing":10,"ControlWidth":false,"ControlHeight":false})")
        .With("UIAttractionFactsPresenter", R"({"_sizeText":"@/Size/Value","_blockAmount":"@/Blocks/Amounts",
"_price":"@/Worth","_editTimeHistory":"@/Opened","_mannequinAmount":"@/Residents",
"_mannequinAmountText":"@/Residents/Value"})")
        .Add(Fact("Size", "Tile").Add(Value()))
        .Add(std::move(blocks))
        .Add(std::move(price))
        .Add(Opened())
        .Add(Fact("Changed", "Edit").Add(Value()))
        .Add(Fact("Residents", "Pipo").Add(Value()));
}

ScreenPart Action(std::string_view name, std::string_view sign, std::string_view color, int index,
                  std::string_view operation) {
    // Three buttons and two gaps fill the row exactly: the one with index 2 ends at side + 3 *
    // width + 2 * gap, which is side + rowWidth. Another button would need a new divisor here.
    constexpr float gap = 16, width = (rowWidth - gap * 2) / 3;
    ScreenPart button = SignButton(name, sign, color, {width, 132});
    button.At({0, 0}, {side + static_cast<float>(index) * (width + gap), side}, {width, 132})
        .With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"Attraction{}"}})", name));
    return CallsOnClick(button, attraction, operation);
}

// What the last special block brings, and where it flies to.
ScreenPart Gains() {
    // Purse and Level are bare points without a picture. They stand beside the rewards and not
    // below them, so the reward presenter gets their full paths from the root.
    ScreenPart rewards = ConstructRewards("Rewards"), gains("Gains");
    rewards.At({0.5f, 0}, {0, 120}, {560, 76})
        .Hidden()
        .With("UIAttractionFillCompleteRewardPresenter",
              R"({"_greenEssencePresenter":"@/Essence","_veskMasterExpPresenter":"@/Exp",
"_purse":"Safe/Free/Gains/Purse","_level":"Safe/Free/Gains/Level"})");
    return gains.Fill()
        .Add(ScreenPart("Purse").At({0.5f, 1}, {210, -56}, {400, 70}))
        .Add(ScreenPart("Level").At({0, 1}, {margin, -90}, {10, 10}))
        .Add(std::move(rewards));
}

ScreenPart AttractionPanel() {
    ScreenPart share("Share");
    share.At({1, 1}, {-side - 96, -30}, {80, 80})
        .With("UIImage", Plate(inner, 40))
        .With("SceneObjectRegisterBehaviour", R"({"Id":"AttractionShare"})")
        .Add(Glyph("Share", blue, 32));
    CallsOnClick(share, attraction, "OnClickShareTimelapse");
    ScreenPart card = Card();
    // Landmark carries a controller of its own, which _signatureState refers to. The first of its
    // two colours is the blue that the button is made with, so the first state changes nothing.
    card.Add(std::move(share))
        .Add(AttractionMakers())
        .Add(Facts())
        .Add(Action("Landmark", "Rating", blue, 0, "HandleOnClickSetSignature")
                 .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
                 .With("SimpleFSMGraphicColor", TwoColors(blue, green)))
        .Add(Action("PlacePipos", "Pipo", blue, 1, "HandleOnClickPipoPlacementMode"))
        .Add(Action("Renovate", "Build", orange, 2, "HandleOnClickStartRenovation"));
    return Panel("UIAttractionDetailPanelPresenter", R"("_makers":"Safe/Card/Makers","_facts":"Safe/Card/Facts",
"_signatureState":"Safe/Card/Landmark","_fillCompleteReward":"Safe/Free/Gains/Rewards")",
                 std::move(card), Gains());
}

// The object stands at namespace scope, so it hands over the lambda during static initialisation.
// The panels are built when the lambda is called.
const RegisterScreens buildingDetail([](ScreenFolder& screens) {
    screens.Add("UIBuildingDetailPanel_HappinessPointSupply", HappinessPanel());
    screens.Add("UIBuildingDetailPanel_Special", SpecialBuildingPanel());
    screens.Add("UIBuildingDetailPanel_Attraction", AttractionPanel());
});

}

}
