/*
 * Builds what a visitor uses in another player's village: the button to its attractions, the panel
 * that lists them, two detail panels and the cell for giving blocks. OriginMaker and
 * AttractionFacts are blocks shared between panels, and InfoFields writes the paths that lead to
 * them. These builders are told the path where their part will stand, since clicks and states are
 * written before the part is attached. The caller must then really put it there, under the same
 * name. The last object registers the finished screens, and lists find their cells by those names.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/DetailParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/StudioParts.h"

// What visitors see of another player's attractions, and what they can give.
namespace Nimb::Content {

namespace {

using namespace ScreenKit;
using DetailParts::rowWidth;

constexpr float side = DetailParts::side;

// Of the makers of the game, who have several names.
ScreenPart OfficialMaker(const std::string& path) {
    // The names all fill the same place and the states show one of them. Path is that of the
    // maker, so the states end up at, for example, Safe/Card/Maker/Official/Names.
    ScreenPart official("Official"), names("Names");
    names.At({0, 0.5f}, {136, 0}, {260, 50}).With("UIElementHjwIcon", R"({"_simpleFSMController":"@"})");
    // The empty entry gives the part Name and the key HJW.TooltipTitle, and Premium gives
    // NamePremium and HJW.PremiumTooltipTitle. A new entry also needs its part name in MakeStates
    // below.
    for (const std::string_view name : {"", "Premium", "VeskAcademy"}) {
        names.Add(Says(fmt::format("Name{}", name), fmt::format("HJW.{}TooltipTitle", name), {text, 30, "MiddleLeft"})
                      .Fill());
    }
    MakeStates(names, path + "/Official/Names", {"Name", "NamePremium", "NameVeskAcademy"});
    return official.Fill()
        .With("UIImage", Plate(inner, 28))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {36, 0}, {72, 72}).With("UIImage", Picture("Glyph_Special", orange)))
        .Add(std::move(names));
}

ScreenPart OriginMaker(const std::string& path) {
    // The licence is laid out at 560 by 220 and scaled by 420 / 560 = 0.75, which makes 420 by
    // 165, exactly the size of the maker. Keep the proportions equal if either changes.
    constexpr Vector2 size{420, 165}, license{560, 220};
    const std::string presenter = path + ":UISomeoneVillageAttractionOriginMakerPresenter";
    // Blueprint is a child of Player, so it goes away with it when the Official state shows. Its
    // Touch part is 32 larger than the button each way, 104 instead of 72.
    ScreenPart maker("Maker"), player("Player"), blueprint("Blueprint");
    blueprint.At({1, 0}, {-10, 10}, {72, 72})
        .With("UIImage", Plate(blue, 36))
        .Add(ScreenPart("Touch").Fill({-32, -32}).With("TouchArea", "{}"))
        .Add(Glyph("Blueprint", white, 30));
    player.Fill()
        .Add(CreatorLicense("License").At({0.5f, 0.5f}, {}, license).Scaled(size.x / license.x))
        .Add(std::move(CallsOnClick(blueprint, presenter, "HandleOnClickBlueprint")));
    maker.With("TouchArea", "{}")
        .With("UISomeoneVillageAttractionOriginMakerPresenter",
              R"({"_ownerFSMController":"@","_creatorLicense":"@/Player/License","_hjwIcon":"@/Official/Names",
"_blueprintButton":"@/Player/Blueprint"})")
        .Add(std::move(player))
        .Add(OfficialMaker(path));
    // The states and the click both use the path from the caller, which must end in /Maker, the
    // name given above. The place set here is a default that callers replace with their own At.
    MakeStates(maker, path, {"Player", "Official"});
    return std::move(CallsOnClick(maker, presenter, "HandleOnClickOriginMaker").At({0, 1}, {}, size));
}

ScreenPart Fact(std::string_view name, std::string_view sign, std::string_view key, float top) {
    // Share counts from the middle of the row, so half the height, 32, is added to top. With top
    // 74 the middle is at 106 and the row covers 74 to 138.
    return ScreenPart(std::string(name))
        .Share({0, 1}, {1, 1}, {0, 64}, {0, -top - 32})
        .With("UIImage", Plate(inner, 24))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {22, 0}, {34, 34})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), calm)))
        .Add(Says("Label", key, {muted, 28, "MiddleLeft"}).At({0, 0.5f}, {76, 0}, {220, 44}));
}

// Three facts, each 64 high, every 74.
ScreenPart AttractionFacts(const std::string& path) {
    // Value shows a date for OwnDesign and Edited, and Never shows a fixed text for Unchanged.
    // Both stand in the same spot, so each state must show only one of them.
    constexpr States states{"OwnDesign", "Edited", "Unchanged"};
    ScreenPart changed = Fact("Changed", "Edit", "BuildingDetail.Changed", 148);
    changed
        .With("UISomeoneVillageAttractionLastEditTimePresenter", R"({"_dateText":"@/Value","_stateFSMController":"@"})")
        .With("SimpleFSMController", states.Switch({"@/Value:SimpleFSMSetActive", "@/Never:SimpleFSMSetActive"}))
        .Add(states.Show(Told("Value", {text, 30, "MiddleRight"}).At({1, 0.5f}, {-26, 0}, {260, 44}),
                         {"OwnDesign", "Edited"}))
        .Add(states.Show(
            Says("Never", "Visit.NeverChanged", {text, 30, "MiddleRight"}).At({1, 0.5f}, {-26, 0}, {260, 44}),
            {"Unchanged"}));
    // Has to come before changed is moved into Facts below. The path already includes /Changed,
    // the name the row will have there.
    CallsOnClick(changed, path + "/Changed:UISomeoneVillageAttractionLastEditTimePresenter", "HandleOnClick");
    // The last row starts at 148 and is 64 high, so callers give this part a height of 212. In the
    // path @/Size/Size the first name is the row and the second the part inside it.
    return ScreenPart("Facts")
        .With("UIBlueprintSimpleInfoPresenter", R"({"_totalBlockCountText":"@/Blocks/Value","_size":"@/Size/Size"})")
        .Add(Fact("Blocks", "Block", "BuildingDetail.Blocks", 0)
                 .Add(Told("Value", {text, 30, "MiddleRight"}).At({1, 0.5f}, {-26, 0}, {260, 44})))
        .Add(Fact("Size", "Tile", "BuildingDetail.Size", 74)
                 .Add(BuildingSize("Size").At({1, 0.5f}, {-14, 0}, {150, 52})))
        .Add(std::move(changed));
}

std::string InfoFields(const std::string& path, std::string_view more = {}) {
    // Expects children called Facts and Maker under path, and Changed under Facts. More is pasted
    // right after the last field, so it must begin with a comma, as the one from ListPanel does;
    // empty, it adds nothing.
    return fmt::format(R"({{"_blueprintInfo":"{0}/Facts","_lastEditTime":"{0}/Facts/Changed",
"_originMaker":"{0}/Maker"{1}}})",
                       path, more);
}

ScreenPart DetailPanel() {
    const std::string path = "Safe/Card";
    // From here on card is the part and hides the colour of the same name that other builders pass
    // to Plate.
    ScreenPart card = DetailParts::Card(640);
    // The same path goes to the fields and to both builders, so that the presenter on the card and
    // the clicks inside it agree on where the children are.
    card.With("UISomeoneVillageAttractionInfoPresenter", InfoFields(path))
        .Add(OriginMaker(path + "/Maker").At({0, 1}, {side, -168}, {420, 165}))
        .Add(AttractionFacts(path + "/Facts").At({0.5f, 0}, {0, side + 10}, {rowWidth, 212}));
    return DetailParts::Panel("UISomeoneVillageAttractionDetailPanelPresenter", R"("_attractionInfo":"Safe/Card")",
                              std::move(card));
}

// What the player can do about a kind of blocks. The first state is not used.
ScreenPart GiftStates() {
    constexpr std::string_view presenter = ".:UISendSpecialBlockGiftCellPresenter";
    // PaysOnClick changes made in place and returns it for the Add, which is why made itself can
    // be returned afterwards. Give and Late share one method and one label and differ in colour,
    // and Late also gets a dot.
    const auto button = [&](const char* name, std::string_view color) {
        ScreenPart made(name);
        made.Fill().With("UIImage", Plate(color, 30));
        PaysOnClick(made, presenter, "HandleOnClickSend").Add(Says("Label", "Visit.Give", {white, 32}).Fill({28, 16}));
        return made;
    };
    ScreenPart states("State"), done("Done");
    done.Fill().Add(ScreenPart("Plate")
                        .At({0.5f, 0.5f}, {}, {76, 76})
                        .With("UIImage", Plate(green, 38, unseen))
                        .Add(Glyph("Check", white, 28)));
    // Nothing is an empty part that holds the first place, so that Done, Give and Late stay second
    // to fourth. Done has no button, only a check mark.
    states.At({1, 0.5f}, {-20, 0}, {190, 92})
        .Add(ScreenPart("Nothing"))
        .Add(std::move(done))
        .Add(button("Give", orange))
        .Add(button("Late", "#A9BAC6FF").Add(Dot("Dot", red)));
    return std::move(MakeStates(states, "State", {"Nothing", "Done", "Give", "Late"}));
}

ScreenPart GiftCell() {
    constexpr std::string_view presenter = ".:UISendSpecialBlockGiftCellPresenter";
    // Both bars fill the whole of Bar. Covered is added before Filled, so Filled is drawn over it;
    // the other way round, Covered could hide it.
    const auto bar = [](const char* name, std::string_view color) {
        return ScreenPart(name).Fill().With(
            "SlicedFilledImage", fmt::format(R"({{"Color":"{}","CornerRadius":14,"RaycastTarget":false}})", color));
    };
    // The block has a click of its own, HandleOnClickBlock, apart from the one for the rest of the
    // row, HandleOnClickCell. It must be set before block is moved into the row.
    ScreenPart block("Block"), gift = Row("", {rowWidth, 148});
    block.At({0, 0.5f}, {14, 0}, {120, 120}).With("UIImage", Plate(cell, 26)).Add(BlockView("Mesh"));
    CallsOnClick(block, presenter, "HandleOnClickBlock");
    // The block ends at 14 + 120 = 134, and Name and Bar both cover 156 to 486. Count and Owned
    // end together at 584, which is 490 + 94 and 504 + 80.
    gift.With("UIContentsLoaderItemInfo", R"({"_nameText":"Name","_blockIcon":"Block/Mesh"})")
        .With("UISendSpecialBlockGiftCellPresenter",
              R"({"_blockInfo":".","_selectionMark":"Selected","_redDot":"State/Late/Dot",
"_coveredProgressBar":"Bar/Covered","_filledProgressBar":"Bar/Filled","_progressText":"Count",
"_ownedAmountText":"Owned/Text","_stateController":"State"})")
        .Add(ScreenPart("Selected")
                 .Fill()
                 .With("UIImage", Plate("#00000000", 28, fmt::format("{},{}", unseen, Border(blue, 6)))))
        .Add(std::move(block))
        .Add(Told("Name", {text, 30, "MiddleLeft"}).At({0, 1}, {156, -22}, {330, 44}))
        .Add(Told("Count", {muted, 28, "MiddleRight"}).At({0, 1}, {490, -22}, {94, 44}))
        .Add(ScreenPart("Bar")
                 .At({0, 0}, {156, 34}, {330, 28})
                 .With("UIImage", Plate("#D5DEE4FF", 14, unseen))
                 .Add(bar("Covered", "#F7CE93FF"))
                 .Add(bar("Filled", orange)))
        .Add(ScreenPart("Owned")
                 .At({0, 0}, {504, 24}, {80, 48})
                 .With("UIImage", Plate(white, 24, unseen))
                 .Add(Told("Text", {calm, 28}).Fill({12, 4})))
        .Add(GiftStates());
    return std::move(CallsOnClick(gift, presenter, "HandleOnClickCell"));
}

ScreenPart GiftPanel() {
    const std::string path = "Safe/Card";
    ScreenPart card = DetailParts::Card(), purse("Gains");
    // The behaviour that moves the focus sits on the card, so _altBlockFocus in the panel's fields
    // is the card's own path.
    card.With("FillSpecialMeshCombineBehaviour", R"({"_containerTemplate":"SpecialBlockMeshes"})")
        .With("AttractionAltBlockFocusBehaviour", R"({"_fillView":"@","_focusArea":"Safe/Free/Focus",
"_distanceByArea":"CameraDistanceByArea","_distanceByHeight":"CameraDistanceByHeight"})")
        .Add(OriginMaker(path + "/Maker").At({0, 1}, {side, -168}, {420, 165}))
        .Add(Told("Progress", {text, 56, "MiddleRight"}).At({1, 1}, {-side - 8, -180}, {340, 76}))
        .Add(Told("DailyCount", {calm, 30, "MiddleRight"}).At({1, 1}, {-side - 8, -270}, {340, 48}))
        .Add(List("Blocks", "UISendSpecialBlockGiftCell", 14).At({0.5f, 0}, {0, side}, {rowWidth, 624}));
    // Purse is an empty part that only marks a place. Gains goes to the panel as its second part,
    // and the field _purse expects it under Safe/Free.
    purse.Fill().Add(ScreenPart("Purse").At({0.5f, 1}, {0, -56}, {400, 70}));
    return DetailParts::Panel("UISomeoneVillageAttractionSendGiftPanelPresenter",
                              R"("_listView":"Safe/Card/Blocks","_altBlockFocus":"Safe/Card",
"_dailyCountText":"Safe/Card/DailyCount","_progressText":"Safe/Card/Progress","_originMaker":"Safe/Card/Maker",
"_purse":"Safe/Free/Gains/Purse")",
                              std::move(card), std::move(purse));
}

ScreenPart Order(std::string_view name, int place) {
    // Each row is 68 high and the next starts 72 lower, a gap of 4. Places 0, 1 and 2 start at 8,
    // 80 and 152, and the last ends at 220, 12 above the end of the 232 high list.
    return ScreenPart(std::string(name))
        .At({0.5f, 1}, {0, -8 - static_cast<float>(place) * 72}, {288, 68})
        .With("UIImage", Plate(inner, 28))
        .Add(Says("Text", fmt::format("Visit.{}", name), {text, 30}).Fill({24, 12}));
}

ScreenPart Choice(std::string_view name, int value) {
    // Place 0 belongs to Newest, so value 0 stands at place 1. Data keeps the value itself,
    // without the shift.
    return Order(name, value + 1)
        .With("Toggle", R"({"TargetGraphic":"@"})")
        .With("UIDropdownItem", fmt::format(R"({{"Text":"@/Text","Data":{}}})", value));
}

ScreenPart SortOrder() {
    // The three captions fill the same place, and UIDropdown gets each with its Text by path. The
    // text starts at 30 and stops 74 from the right, 10 before the sign, which takes up 64.
    const auto caption = [](const char* name, std::string_view sign) {
        return ScreenPart(name)
            .Fill()
            .Add(Says("Text", "Visit.Newest", {text, 30}).Fill({104, 16}, {-22, 0}))
            .Add(ScreenPart("Sign")
                     .At({1, 0.5f}, {-24, 0}, {40, 40})
                     .With("UIImage", Picture(fmt::format("Glyph_{}", sign), calm)));
    };
    ScreenPart sort("Sort"), orders("Orders"), newest = Order("Newest", 0);
    // Newest is not a UIDropdownItem: choosing it clears the choice through OnClickDeselect. It is
    // a plain row that needs the full path to the dropdown, since the component is two levels
    // above it.
    CallsOnClick(newest, "Safe/Sort:UIDropdown", "OnClickDeselect");
    // The lower edge is 244 below the button and the list is 232 high, so it opens 12 under the
    // button. Another row needs 72 more in both numbers.
    orders.At({0.5f, 0}, {0, -244}, {304, 232})
        .With("UIImage", Plate(card, 32, shadow))
        .With("ToggleGroup", "{}")
        .Add(std::move(newest))
        .Add(Choice("Largest", 0))
        .Add(Choice("MostBlocks", 1));
    sort.At({1, 1}, {-32, -44}, {304, barHeight})
        .With("UIImage", Plate(paper, barHeight / 2, shadow))
        .With("UIDropdown",
              R"({"_captionDefault":"@/Usual","_captionTextDefault":"@/Usual/Text","_captionNormal":"@/Chosen",
"_captionTextNormal":"@/Chosen/Text","_captionPress":"@/Open","_captionTextPress":"@/Open/Text","_dropdownList":"@/Orders"})")
        .With("UISomeoneAttractionListSortRule", R"({"_dropdown":"@"})")
        .Add(caption("Usual", "Down"))
        .Add(caption("Chosen", "Down"))
        .Add(caption("Open", "Up"))
        .Add(std::move(orders));
    return std::move(CallsOnClick(sort, "@:UIDropdown", "OnClickCaption"));
}

ScreenPart AttractionCell() {
    ScreenPart attraction("");
    // Selected is added after the portrait so that its frame lies on top. Its plate is transparent
    // apart from the border, and it stays hidden until the presenter's _selectionMark is shown.
    attraction.At({0, 0.5f}, {}, {220, 220})
        .With("UIImage", Plate(card, 32, shadow))
        .With("UISomeoneVillageAttractionCellPresenter",
              R"({"_preview":"Picture/Building","_selectionMark":"Selected"})")
        .Add(StudioParts::Portrait("Picture", 26).Fill({20, 20}))
        .Add(ScreenPart("Selected")
                 .Fill()
                 .Hidden()
                 .With("UIImage", Plate("#00000000", 32, fmt::format("{},{}", unseen, Border(blue, 8)))));
    return std::move(CallsOnClick(attraction, ".:UISomeoneVillageAttractionCellPresenter", "HandleOnClick"));
}

// Below the village.
ScreenPart Attractions() {
    // The row is 252 high and placed by its middle, so 24 + 126 leaves 24 below it. Its width is
    // 64 less than the screen's, 32 on each side. Cells of 220 fit into the content's 240.
    return ScrollView("Attractions", "ListView",
                      R"({"ItemTemplates":[{"Original":"UISomeoneVillageAttractionCell","Padding":20}]})",
                      ScreenPart("Content").At({0, 0.5f}, {}, {100, 240}), ScrollWay::Across)
        .Share({0, 0}, {1, 0}, {-64, 252}, {0, 24 + 126});
}

ScreenPart ListPanel() {
    const std::string path = "Safe/Info";
    constexpr std::string_view presenter = ".:UISomeoneVillageAttractionListPresenter";
    ScreenPart safe("Safe"), leave("Leave"), info("Info"), close("Close");
    leave.At({0, 1}, {edge, -edge}, {104, 104}).With("UIImage", Plate(card, 32, shadow)).Add(Glyph("Back", blue, 44));
    close.At({1, 1}, {-20, -20}, {72, 72}).With("UIImage", Plate(inner, 36)).Add(Glyph("Close", text, 36));
    // The maker covers 108 to 273 from the top and the facts 320 to 532, which leaves 47 between
    // them and 28 below. The facts are 496 wide, 32 from each side of the 560.
    info.At({1, 1}, {-edge, -152}, {560, 560})
        .With("UIImage", Plate(card, 44, shadow))
        .With("UISomeoneVillageAttractionInfoPresenter", InfoFields(path, R"(,"_nameText":"Safe/Info/Name")"))
        .Add(Told("Name", {text, 42, "MiddleLeft"}).At({0, 1}, {32, -26}, {420, 60}))
        .Add(std::move(CallsOnClick(close, presenter, "HandleClickUnselect")))
        .Add(OriginMaker(path + "/Maker").At({0, 1}, {32, -108}, {420, 165}))
        .Add(AttractionFacts(path + "/Facts").At({0.5f, 0}, {0, 28}, {496, 212}));
    // Later children are drawn over earlier ones. SortOrder comes last because its open list
    // reaches down over Info, which would otherwise cover the choices. Focus stands 200 left of
    // the middle and 80 above it, away from Info and the row of attractions.
    safe.Fill()
        .With("SafeArea", safeArea)
        .Add(ScreenPart("Focus").At({0.5f, 0.5f}, {-200, 80}, {10, 10}))
        .Add(std::move(MakeButton(leave, "LeaveAttractions", "PanelExitActionBehaviour", "{}", "Execute")))
        .Add(Attractions())
        .Add(std::move(info))
        .Add(SortOrder());
    // The presenter sits on this outer part, which is why the close button and the tap handler
    // reach it with a path that starts with a dot.
    return ScreenPart("")
        .Fill()
        .With("PanelExitOnBackKeyBehaviour", "{}")
        .With("GlobalUIActiveBehaviour", "{}")
        .With("SegmentTapTriggerBehaviour",
              R"({"_priority":-1,"_handler":".:UISomeoneVillageAttractionListPresenter"})")
        .With("UISomeoneVillageAttractionListPresenter",
              R"({"_listView":"Safe/Attractions","_sortRule":"Safe/Sort","_infoPresenter":"Safe/Info",
"_focusArea":"Safe/Focus"})")
        .Add(std::move(safe));
}

ScreenPart AttractionsButton() {
    ScreenPart button("");
    // TwoStates needs a SimpleFSMGraphicColor on the same part, and _fsmController below points at
    // that part with @, so all three must stay on the button.
    button.Fill()
        .With("UIImage", Plate(paper, 30, shadow))
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors("#C9D3DAF2", paper))
        .Add(Glyph("Castle", blue, 44))
        .Add(Label("Attractions", -40));
    return std::move(MakeButton(button, "AttractionsButton", "ShowSomeoneVillageAttractionListBehaviour",
                                R"({"_fsmController":"@"})", "Execute"));
}

// UISomeoneVillageAttractionCell is also named in Attractions and UISendSpecialBlockGiftCell in
// GiftPanel. Those are plain strings that the compiler does not compare, so rename them together.
const RegisterScreens someoneVillage([](ScreenFolder& screens) {
    screens.Add("UIVisitAttractionsButton", AttractionsButton());
    screens.Add("UISomeoneVillageAttractionListPanel", ListPanel());
    screens.Add("UISomeoneVillageAttractionCell", AttractionCell());
    screens.Add("UISomeoneVillageBuildingDetailPanel_Attraction", DetailPanel());
    screens.Add("UISomeoneVillageBuildingDetailPanel_AttractionSendGift", GiftPanel());
    screens.Add("UISendSpecialBlockGiftCell", GiftCell());
});

}

}
