/*
 * Builds the panel on which a player puts special blocks into an attraction, and registers it
 * along with the mesh template it uses. FillPanel assembles the card from a header, a progress
 * text, a scrolling list and two hidden covers; a hidden original of a list row lies beside them
 * and is handed to the presenter as its cell template. Parts find each other through path strings
 * such as Safe/Card/Originals/Cell, so whoever renames or moves a part must change the strings
 * that lead to it.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ConstructRewards.h"
#include "Content/Art/Screens/DetailParts.h"
#include "Content/Art/Screens/Screens.h"

// Special blocks that an attraction still lacks.
namespace Nimb::Content {

using namespace DetailParts;

namespace {

constexpr std::string_view fill = ".:UIAttractionFillSpecialBlockPanelPresenter";
// The block is 120 high and stands 14 from the left, so a row of 148 leaves the same 14 above and
// below it.
constexpr float cellHeight = 148;

// What the player can do about a kind of missing blocks.
ScreenPart FillStates(std::string_view path) {
    constexpr Vector2 size{190, 92};
    // The path leads from the root of the screen to the cell, because the button sits deeper than
    // the presenter that takes its click.
    const auto button = [=](const char* name, std::string_view color) {
        ScreenPart made(name);
        made.Fill().With("UIImage", Plate(color, 30, shadow));
        return std::move(
            CallsOnClick(made, fmt::format("{}:UIFillSpecialBlockCellPresenter", path), "HandleOnClickFillButton"));
    };
    ScreenPart states("State"), done("Done");
    // The plate is no raycast target, so it does not keep taps from the cell behind it.
    done.Fill().Add(ScreenPart("Plate")
                        .At({0.5f, 0.5f}, {}, {76, 76})
                        .With("UIImage", Plate(green, 38, R"("RaycastTarget":false)"))
                        .Add(Glyph("Check", white, 28)));
    states.At({1, 0.5f}, {-20, 0}, size)
        .Add(button("Fill", orange)
                 .Add(Says("Label", "BuildingDetail.Fill", {white, 30, "MiddleLeft"}).At({0, 0.5f}, {24, 0}, {88, 50}))
                 .Add(ScreenPart("Owned")
                          .At({1, 0.5f}, {-14, 0}, {62, 46})
                          .With("UIImage", Plate("#FFFFFF4D", 23, R"("RaycastTarget":false)"))
                          .Add(ScreenPart("Text").Fill().With("UIText", FittingWords(white, 26, "MiddleCenter")))))
        .Add(button("Get", blue)
                 .Add(Says("Label", "BuildingDetail.Get", {white, 30}).Fill({30, 20}))
                 .Add(ScreenPart("Dot").At({1, 1}, {6, 6}, {28, 28}).With("UIImage", Plate(red, 14, Border(white, 3)))))
        .Add(std::move(done));
    // These names are the names of the three children added above. A child renamed on one side
    // only could no longer be found as a state.
    return std::move(MakeStates(states, fmt::format("{}/State", path), {"Fill", "Get", "Done"}));
}

ScreenPart Fill(const char* name, std::string_view color) {
    // The doubled braces come out of fmt as single ones. The radius of 14 is half the bar's height
    // of 28, which makes the ends round.
    return ScreenPart(name).Fill().With(
        "SlicedFilledImage", fmt::format(R"({{"Color":"{}","CornerRadius":14,"RaycastTarget":false}})", color));
}

ScreenPart FillCell() {
    // Must agree with where FillPanel puts the original and with its _cellTemplate. Paths with "@"
    // start at the part itself instead.
    constexpr std::string_view path = "Safe/Card/Originals/Cell", presenter = "@:UIFillSpecialBlockCellPresenter";
    ScreenPart block("Block"), cell("Cell");
    block.At({0, 0.5f}, {14, 0}, {120, 120}).With("UIImage", Plate("#E1EDF4FF", 26)).Add(BlockView("Mesh"));
    // The block has its own click, so a tap on it and a tap on the rest of the row reach different
    // operations.
    CallsOnClick(block, fmt::format("{}:UIFillSpecialBlockCellPresenter", path), "HandleOnClickBlock");
    // The name and the bar start at 156, 22 past the block's end at 134; the count (490 + 94) and
    // the bar (156 + 428) both end at 584. Later children are drawn over earlier ones: Selected
    // lies beneath the rest, and Gauge covers Gifts, so green shows only where Gifts reaches
    // further than the orange.
    cell.At({0.5f, 1}, {}, {rowWidth, cellHeight})
        .With("UIImage", Plate(inner, 32))
        .With("UIContentsLoaderItemInfo", R"({"_nameText":"@/Name","_blockIcon":"@/Block/Mesh"})")
        .With(
            "UIFillSpecialBlockCellPresenter",
            R"({"_blockInfo":"@","_selectionMark":"@/Selected","_progressBar":"@/Bar/Gauge","_progressBarWithHelp":"@/Bar/Gifts","_progressText":"@/Count",
"_ownedAmountText":"@/State/Fill/Owned/Text","_stateController":"@/State"})")
        .Add(ScreenPart("Selected")
                 .Fill()
                 .With("UIImage", Plate(inner, 32, fmt::format(R"("RaycastTarget":false,{})", Border(blue, 6)))))
        .Add(std::move(block))
        .Add(ScreenPart("Name").At({0, 1}, {156, -22}, {330, 44}).With("UIText", FittingWords(text, 30, "MiddleLeft")))
        .Add(
            ScreenPart("Count").At({0, 1}, {490, -22}, {94, 44}).With("UIText", FittingWords(muted, 28, "MiddleRight")))
        .Add(ScreenPart("Bar")
                 .At({0, 0}, {156, 34}, {428, 28})
                 .With("UIImage", Plate("#D5DEE4FF", 14, R"("RaycastTarget":false)"))
                 .Add(Fill("Gifts", green))
                 .Add(Fill("Gauge", orange)))
        .Add(FillStates(path));
    return std::move(CallsOnClick(cell, presenter, "HandleOnClickCell"));
}

ScreenPart FillCells() {
    // The content's height of 10 is just a start, since ContentSizeFitter sets it from the rows.
    // The layout group places the rows without resizing them. A view of 520 shows three whole rows
    // (3 * 148 + 2 * 14 = 472) and, after another gap, 34 of the fourth.
    return Scroll(
               "Cells",
               ScreenPart("Content")
                   .At({0.5f, 1}, {}, {rowWidth, 10})
                   .With("VerticalLayoutGroup",
                         R"({"ChildAlignment":"UpperCenter","Spacing":14,"ControlWidth":false,"ControlHeight":false})")
                   .With("ContentSizeFitter", R"({"VerticalFit":"PreferredSize"})"))
        .At({0.5f, 0}, {0, side}, {rowWidth, 520});
}

// Over the lower end of the card, where the list goes on below.
ScreenPart Cover(std::string_view name, std::string_view sign, std::string_view operation) {
    // The name serves twice, as the part's name and in the translation key: Complete looks up
    // BuildingDetail.Complete. Both covers share one place.
    ScreenPart cover{std::string(name)};
    cover.At({0.5f, 0}, {0, side}, {rowWidth, 152})
        .Hidden()
        .With("UIImage", Plate(orange, 36, shadow))
        .Add(ScreenPart("Sign")
                 .At({0.5f, 0.5f}, {-150, 0}, {60, 60})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), white)))
        .Add(Says("Label", fmt::format("BuildingDetail.{}", name), {white, 40, "MiddleLeft"})
                 .At({0.5f, 0.5f}, {90, 0}, {380, 60}));
    return std::move(CallsOnClick(cover, fill, operation));
}

ScreenPart FillPanel() {
    ScreenPart help("Help"), card = Card();
    help.At({1, 1}, {-side - 96, -30}, {80, 80}).With("UIImage", Plate(inner, 40)).Add(Glyph("Friend", blue, 32));
    CallsOnClick(help, fill, "HandleOnClickShareHelpSpecialBlock");
    ScreenPart rewards = ConstructRewards("Rewards");
    rewards.At({0, 1}, {side, -346}, {560, 76})
        .With("UIAttractionFillCompleteRewardPresenter",
              R"({"_greenEssencePresenter":"@/Essence","_veskMasterExpPresenter":"@/Exp"})");
    // The covers are added after the list because later children are drawn on top; placed before
    // it, they would vanish behind the rows.
    card.With("FillSpecialMeshCombineBehaviour", R"({"_containerTemplate":"SpecialBlockMeshes"})")
        .With("AttractionAltBlockFocusBehaviour", R"({"_fillView":"@","_focusArea":"Safe/Free/Focus",
"_distanceByArea":"CameraDistanceByArea","_distanceByHeight":"CameraDistanceByHeight"})")
        .Add(std::move(help))
        .Add(AttractionMakers())
        .Add(std::move(rewards))
        .Add(ScreenPart("Progress")
                 .At({1, 1}, {-side - 8, -346}, {210, 76})
                 .With("UIText", Words("", text, 44, "MiddleRight")))
        .Add(FillCells())
        .Add(Cover("ReceiveGifts", "Gift", "HandleOnClickReceiveGift"))
        .Add(Cover("Complete", "Check", "HandleOnClickFillComplete"))
        .Add(ScreenPart("Originals").Hidden().Add(FillCell()));
    return Panel("UIAttractionFillSpecialBlockPanelPresenter",
                 R"("_progressText":"Safe/Card/Progress","_cellTemplate":"Safe/Card/Originals/Cell",
"_cellRoot":"Safe/Card/Cells/View/Content","_makers":"Safe/Card/Makers","_altBlockFocus":"Safe/Card",
"_rewards":"Safe/Card/Rewards","_receiveGiftCover":"Safe/Card/ReceiveGifts","_completeFillCover":"Safe/Card/Complete",
"_effectCatalog":"BuildModeBlockPlaceEffectCatalog")",
                 std::move(card));
}

const RegisterScreens attractionFilling([](ScreenFolder& screens) {
    screens.Add("UIBuildingDetailPanel_AttractionAltBlock", FillPanel());
    // The name must stay the one that FillPanel gives as _containerTemplate.
    screens.Art.AddTemplate({"SpecialBlockMeshes"}, R"({"components":{"MeshFilter":{},"MeshRenderer":{},
"SSOutlineFeed":{"Renderers":["."],"Color":"#FFD467FF"},
"MeshContainerBehaviour":{"_filter":".","_renderer":".","_outlineFeed":"."}}})");
});

}

}
