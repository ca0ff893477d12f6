/*
 * Builds the drawer from which blocks are picked, as a tree of ScreenPart values whose components
 * are described in JSON text. Inventory sets a column of tabs beside the rows of blocks and
 * connects both to the UIBlockInventoryPanelPresenter on the drawer itself. Components find one
 * another by path, so part names must agree with the strings that point to them: "@" is the part
 * that holds the component, other paths start at the screen's root. This is why the drawer's own
 * path is handed down through Tabs and Rows to the buttons inside. The cell for the rows is
 * registered as a screen of its own.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BlockPalette.h"
#include "Content/Art/Screens/BuildModeParts.h"
#include "Content/Art/Screens/ListParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// The drawer with all blocks.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace BuildModeParts;

namespace {

constexpr std::string_view cream = "#FFEBCFFF", brown = "#8A5A12FF";
constexpr Vector2 tabSize{100, 84};
// Members is a title of 56 units with 116 more below it for the palette, 172 together. Rows takes
// the same 172 from the height of the list, so a change here moves both.
constexpr float cellSize = 144, rowsWidth = 642, groupsHeight = 619, titleHeight = 56,
                membersHeight = titleHeight + 116;

// The bar's button shows whether the drawer is open.
std::string TurnsButton(int state) {
    // The number follows the order of the names given to MakeStates in InventoryButton: 0 is
    // Closed, 1 is Opened. The target is a fixed path, so the bar has to stand at
    // Ground/Content/Bar and its button has to be called Blocks.
    return fmt::format(R"({{"_actions":{{"calls":[{{"target":"Ground/Content/Bar/Blocks:SimpleFSMController",
"operation":"SetStateWithoutTransition","argument":{}}}]}}}})",
                       state);
}

// What a block does once it stands.
ScreenPart Trait(const char* name, std::string_view sign, std::string_view color, float side) {
    // The side is both the anchor and the choice of direction: 0 hangs the sign on the left edge
    // and moves it 8 units to the right, 1 hangs it on the right edge and moves it 8 units to the
    // left.
    return ScreenPart(name)
        .At({side, 0}, {side > 0 ? -8.f : 8.f, 46}, {30, 30})
        .With("UIImage", Picture(fmt::format("Glyph_{}", sign), color));
}

ScreenPart Cell() {
    ScreenPart badge("New"), favorite("Favorite"), cell("");
    favorite.At({0, 1}, {-8, 8}, {40, 40})
        .Hidden()
        .With("UIImage", Plate(blue, 20, fmt::format("{},{}", unseen, Border(white, 3))))
        .Add(Glyph("Check", white, 14));
    badge.At({1, 1}, {4, 4}, {26, 26}).With("UIImage", Plate(red, 13, fmt::format("{},{}", unseen, Border(white, 3))));
    // The extra fields for BlockPicture begin with a comma because they are put right behind its
    // last field. They refer to the marks added here by name, so a mark can't be renamed in one
    // place alone.
    cell.At({0, 1}, {}, {cellSize, cellSize})
        .With("UIImage", Plate(ScreenLooks::cell, 26))
        .Add(BlockPicture(
            R"(,"_goFavorite":"Favorite","_newBadge":"New","_blockGradeBadge":"Grade",
"_emissiveBadge":"Light","_soundBadge":"Sound")"))
        .Add(GradeBadge({0, 0}, {6, 76}, 36))
        .Add(Trait("Light", "Sunny", orange, 0))
        .Add(Trait("Sound", "Sound", blue, 1))
        .Add(std::move(favorite))
        .Add(std::move(badge));
    // Clicks go to the UIBlockItemCell on the inner part that BlockPicture makes. "Cell" is the
    // name of that part; the outer one has no name.
    return CallsOnClick(cell, "Cell:UIBlockItemCell", "HandleOnClick").With("UIBlockInventoryCellDrag", "{}");
}

// The controller has a second look for the time in which the tabs of the other group are shown.
ScreenPart GroupButton(const char* name, std::string_view sign, std::string_view path, std::string_view operation,
                       std::string_view controller = "@") {
    ScreenPart button(name);
    // Plate, sign and text change colour together: first white on blue, then the cream, orange and
    // brown that the button is built with. By default the tab component gets the button's own
    // controller and so these colours. The Blocks button gets the controller of Tabs/Normal
    // instead, which swaps whole parts.
    button.At({0.5f, 1}, {}, tabSize)
        .With("UIImage", Plate(cream, 22))
        .With("SimpleFSMGraphicColor", TwoColors(blue, cream))
        .With("SimpleFSMController",
              TwoStates({"@:SimpleFSMGraphicColor", "@/Sign:SimpleFSMGraphicColor", "@/Text:SimpleFSMGraphicColor"}))
        .With("UIBlockInventoryTabRepresentativeButton",
              fmt::format(R"({{"_simpleFSMController":"{}","_lockGO":"@/Lock"}})", controller))
        .Add(ScreenPart("Sign")
                 .At({0.5f, 1}, {0, -7}, {44, 44})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), orange))
                 .With("SimpleFSMGraphicColor", TwoColors(white, orange)))
        .Add(Says("Text", fmt::format("Hud.{}", name), {brown, 24})
                 .At({0.5f, 0}, {0, 3}, {tabSize.x - 6, 30})
                 .With("SimpleFSMGraphicColor", TwoColors(white, brown)))
        .Add(ScreenPart("Lock").At({1, 1}, {-8, -8}, {24, 24}).Hidden().With("UIImage", Picture("Glyph_Lock", brown)));
    return std::move(CallsOnClick(button, fmt::format("{}:UIBlockInventoryPanelPresenter", path), operation));
}

ScreenPart TabColumn(const char* name) {
    // The one Tab placed here is the template that the group names by path. The layout controls
    // neither width nor height, so a tab keeps its tabSize, and the column is 108 wide for tabs of
    // 100.
    return ScreenPart(name)
        .At({0.5f, 1}, {}, {tabSize.x + 8, groupsHeight})
        .With(
            "VerticalLayoutGroup",
            R"({"ChildAlignment":"UpperCenter","Spacing":4,"Padding":{"Top":4},"ControlWidth":false,"ControlHeight":false})")
        .With("UIElementTabButtonGroup", R"({"_tabTemplate":"@/Tab"})")
        .Add(ListParts::CategoryTab(tabSize));
}

// All tabs, and below them a button to those of members. There, a button on top leads back.
ScreenPart Tabs(std::string_view path) {
    // Used twice below: MakeStates sets up the controller for this path, and the Blocks button is
    // told to find it there. It has to match the place where Normal ends up, as a child of Tabs.
    const std::string upper = fmt::format("{}/Tabs/Normal", path);
    ScreenPart tabs("Tabs"), normal("Normal");
    normal.At({0.5f, 1}, {}, {tabSize.x + 8, groupsHeight})
        .With("RectangleMask", "{}")
        .Add(TabColumn("Groups"))
        .Add(GroupButton("Blocks", "Apps", path, "HandleOnClickNormalCategoryType", upper));
    MakeStates(normal, upper, {"Groups", "Blocks"});
    // The layout stacks the children in the order in which they are added: Normal with 619 units,
    // the Members button with 84, MemberGroups with 619 again. That makes 1322 without the
    // padding, and the mask cuts off what reaches beyond the column.
    return tabs.Column(0, {16, 16}, tabSize.x + 8, 32)
        .With("UIImage", Plate(inner, 28))
        .With("RectangleMask", "{}")
        .With("VerticalLayoutGroup", R"({"ChildAlignment":"UpperCenter","ControlWidth":false,"ControlHeight":false})")
        .With("UIBlockInventoryDoubleTabButtonGroup", R"({"_normalRootRT":"@/Normal",
"_normalTabRepresentativeButton":"@/Normal/Blocks","_membershipTabRepresentativeButton":"@/Members"})")
        .Add(std::move(normal))
        .Add(GroupButton("Members", "Member", path, "HandleOnClickMembershipCategoryType"))
        .Add(TabColumn("MemberGroups"));
}

ScreenPart Status(std::string_view path) {
    const auto words = [](const char* name) { return std::move(ScreenPart(name).Fill()); };
    ScreenPart status("Status");
    // Active has nothing in it: the state needs a child of its name, but there are no words to
    // show. Left gets its words from the timer, which writes into the text on the same part.
    status.At({1, 0.5f}, {-10, 0}, {260, 44})
        .Add(words("Active"))
        .Add(Says("Ended", "Hud.MembershipEnded", {red, 26, "MiddleRight"}).Fill())
        .Add(words("Left")
                 .With("UIText", FittingWords(calm, 26, "MiddleRight"))
                 .With("UIElementTimer", R"({"_text":"@","_formatStyle":"WithUnitFixedCount2"})"));
    return std::move(MakeStates(status, fmt::format("{}/Title/Status", path), {"Active", "Ended", "Left"}));
}

// Above the members' blocks: how long they can be used, and in which colour they are shown.
ScreenPart Members(std::string_view path) {
    // Others fill this title: Inventory names Title/Text as the place for the category's name, and
    // Rows names Title/Sign as the controller for the type of membership.
    ScreenPart title("Title"), palette = BlockPalette(fmt::format("{}/Palette", path));
    title.At({0, 1}, {}, {rowsWidth, titleHeight})
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {10, 0}, {40, 40})
                 .With("UIImage", Picture("Glyph_Member", orange))
                 .With("SimpleFSMGraphicColor", TwoColors(orange, blue))
                 .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"})))
        .Add(ScreenPart("Text").At({0, 0.5f}, {62, 0}, {300, 48}).With("UIText", FittingWords(text, 30, "MiddleLeft")))
        .Add(Status(path));
    // The palette hangs from the same top edge as the title and is moved down by 56, so it starts
    // where the title ends.
    return ScreenPart("Members")
        .At({0, 1}, {}, {rowsWidth, membersHeight})
        .Add(std::move(title))
        .Add(std::move(palette.At({0, 1}, {0, -titleHeight}, blockPaletteSize)));
}

ScreenPart MembersOnly(std::string_view rows) {
    ScreenPart join("Join"), notice("MembersOnly");
    join.At({0.5f, 0.5f}, {0, -130}, {380, 104})
        .With("UIImage", Plate(blue, 32, shadow))
        .Add(ScreenPart("Label")
                 .Fill({40, 20})
                 .With("UIText", FittingWords(white, 34, "MiddleCenter"))
                 .With("LocalizedText",
                       R"({"Text":"@","_overrideKey":true,"_key":"$client.Membership.GoToMembershipPackage"})"));
    // The presenter sits on Rows, so the path given is that of Rows and not of this part. The call
    // changes the button in place and must come before it is moved into the notice.
    CallsOnClick(join, fmt::format("{}:UIBlockInventoryMembershipPresenter", rows),
                 "HandleOnClickGotoPurchaseMembership");
    return notice.Fill()
        .Add(ScreenPart("Sign").At({0.5f, 0.5f}, {0, 110}, {130, 130}).With("UIImage", Picture("Glyph_Member", orange)))
        .Add(Says("Text", "Hud.MembersOnly", {text, 32}).At({0.5f, 0.5f}, {0, 0}, {580, 60}))
        .Add(std::move(join));
}

ScreenPart Rows(std::string_view path) {
    constexpr States contents{"Normal", "Membership", "NoMembership"};
    const std::string place = fmt::format("{}/Rows", path);
    ScreenPart list = ListParts::BlockRows("UIBlockInventoryCell", {cellSize, cellSize}, rowsWidth);
    // In the state Membership, SizeDelta goes from [642,0] to [642,-172], which makes the list
    // shorter by the height of Members.
    list.Column(0, {}, rowsWidth)
        .With("SimpleFSMRectTransform",
              contents.Looks(fmt::format(R"("SizeDelta":[{},0])", rowsWidth),
                             {{"Membership", fmt::format(R"("SizeDelta":[{},{}])", rowsWidth, -membersHeight)}}));
    // The controller lists four components on three parts, because the list is both shown or
    // hidden and resized. A part added with Show has to be listed here too, or it would not follow
    // the state.
    return ScreenPart("Rows")
        .Column(0, {130, 8}, rowsWidth, 16)
        .With("SimpleFSMController", R"({"_fsmListToControl":["@/List:SimpleFSMSetActive",
"@/List:SimpleFSMRectTransform","@/Members:SimpleFSMSetActive","@/MembersOnly:SimpleFSMSetActive"]})")
        .With("UIBlockInventoryMembershipPresenter", R"({"_membershipStatusTextController":"@/Members/Title/Status",
"_membershipTypeFsmController":"@/Members/Title/Sign","_membershipExpireTimer":"@/Members/Title/Status/Left"})")
        .Add(contents.Show(std::move(list), {"Normal", "Membership"}))
        .Add(contents.Show(Members(place + "/Members"), {"Membership"}))
        .Add(contents.Show(MembersOnly(place), {"NoMembership"}));
}

// The name has to be the one that Rows gives to BlockRows.
const RegisterScreens buildModeInventory([](ScreenFolder& screens) { screens.Add("UIBlockInventoryCell", Cell()); });

}

ScreenPart BuildModeParts::Inventory(std::string_view path) {
    // 20 + 152 + 21 = 193, so the drawer starts 21 units above the bar's upper edge.
    constexpr float aboveBar = barBottom + blockBarHeight + 21;
    // The enable and disable triggers keep the sign on the bar's button right, whatever opens or
    // closes the drawer. The back key calls the same operation as that button.
    return ScreenPart("Inventory")
        .Column(1, {-edge, aboveBar}, 792, aboveBar + edge + 104 + 16)
        .Hidden()
        .With("UIImage", Plate(card, 44, shadow))
        .With("OnEnableTriggerBehaviour", TurnsButton(1))
        .With("OnDisableTriggerBehaviour", TurnsButton(0))
        .With("BackKeyTriggerBehaviour",
              Triggers("Ground/Content/Bar:UIBlockFavoriteSlotGroup", "OnClickOpenInventory"))
        .With("UIBlockInventoryPanelPresenter", R"({"_normalCategoryTabButtonGroup":"@/Tabs/Normal/Groups",
"_membershipCategoryTabButtonGroup":"@/Tabs/MemberGroups","_doubleTabButtonGroup":"@/Tabs",
"_contentFSMController":"@/Rows","_blockCategoryTitle":"@/Rows/Members/Title/Text",
"_colorPalettePresenter":"@/Rows/Members/Palette","_scrollView":"@/Rows/List","_dragOut":"Ground/Content/DragOut"})")
        .Add(Tabs(path))
        .Add(Rows(path));
}

}
