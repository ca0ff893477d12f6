/*
 * Builds the lists that show several kinds of things under titles. A category is a hidden part: a
 * title, a component, and a grid that only carries measures. BlockList puts a special and a normal
 * category beside a CategoryList and hands the three to one presenter by path. BlockRows takes
 * another way, with one scroll view whose rows and titles come from hidden templates inside its
 * own content. Components find parts by name through paths that start with "@", so a part and the
 * path that names it must change together.
 */
#include "Content/Art/Screens/ListParts.h"

#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace ListParts {

namespace {

// Serves Category twice, as the height of the title and as the top padding of the grid, so the
// cells start below the words.
constexpr int titleHeight = 60;

// The key goes into the JSON as it is, so it must hold no quotes or backslashes. The part stays
// hidden, because callers use it as a template or as a notice for an empty list.
ScreenPart Says(std::string_view name, std::string_view key, std::string_view look) {
    return ScreenPart(std::string(name))
        .Hidden()
        .With("UIText", look)
        .With("LocalizedText", fmt::format(R"({{"Text":"@","_overrideKey":true,"_key":"{}"}})", key));
}

}

ScreenPart CategoryList() {
    ScreenPart grounds("Grounds");
    grounds.At({0.5f, 1}, {}, {})
        .With(
            "VerticalLayoutGroup",
            R"({"ChildAlignment":"UpperCenter","Spacing":28,"Padding":{"Bottom":40},"ControlWidth":false,"ControlHeight":false})");
    // The presenter reaches the layout group as View/Content/Grounds, so Grounds has to stay a
    // direct child of Content.
    return ScrollView("List", "ListView", "{}", ScreenPart("Content").Fill().Add(std::move(grounds)))
        .Fill()
        .With("UICategoryListPresenter", R"({"_listView":"@","_contentVerticalLayoutGroup":"@/View/Content/Grounds"})");
}

// The fields are pasted in after a comma, just before the closing brace. They must therefore be at
// least one JSON member, without braces of their own; an empty string would leave a trailing comma
// and break the JSON.
ScreenPart Category(std::string_view name, std::string_view title, const CategoryCells& cells,
                    std::string_view component, std::string_view fields) {
    ScreenPart words("Title");
    // For blockCells the width is 5 * (186 + 20) - 20 = 1010, as the last column has no gap after
    // it. The words are then 1010 by 44.
    words.At({0, 1}, {}, {cells.Width(), titleHeight - 16})
        .With("UIText", Words("", text, 32, "MiddleLeft"))
        .With("LocalizedText", fmt::format(R"({{"Text":"@","_overrideKey":true,"_key":"{}"}})", title));
    ScreenPart measures("Cells");
    measures.Hidden().With(
        "GridLayoutGroup",
        fmt::format(R"({{"Padding":{{"Top":{}}},"CellSize":[{},{}],"Spacing":[{},{}],"ConstraintCount":{}}})",
                    titleHeight, cells.Size.x, cells.Size.y, cells.Spacing, cells.Spacing, cells.Columns));
    return ScreenPart(std::string(name))
        .At({0.5f, 1}, {}, {cells.Width(), titleHeight})
        .Hidden()
        .With(component, fmt::format(R"({{"_gridLayoutGroup":"@/Cells","_alignCenter":false,{}}})", fields))
        .Add(std::move(words))
        .Add(std::move(measures));
}

ScreenPart BlockCategory(std::string_view name, std::string_view title) {
    // The fields name this part's own controller and its child Empty, which is why both are added
    // right here.
    return Category(name, title, blockCells, "UIBlockKeyAndAmountCategoryPresenter",
                    R"("_simpleFSMController":"@","_cellTemplate":"UIBlockListCell","_emptyTemplate":"@/Empty")")
        .With("SimpleFSMController", "{}")
        .Add(ScreenPart("Empty").Hidden());
}

ScreenPart BlockList(std::string_view name) {
    // List, Special and Normal are the names that the presenter's paths expect.
    return ScreenPart(std::string(name))
        .With(
            "UIBlockListPresenter",
            R"({"_categoryListPresenter":"@/List","_specialBlockCategoryPresenter":"@/Special","_normalBlockCategoryPresenter":"@/Normal"})")
        .Add(CategoryList())
        .Add(BlockCategory("Special", "$client.BlueprintDetailPopup.SpecialBlockCategory"))
        .Add(BlockCategory("Normal", "$client.BlueprintDetailPopup.NormalBlockCategory"));
}

ScreenPart CategoryTab(Vector2 size) {
    // The 40 is what the rest needs: 7 above the icon, 30 for the text and 3 below it. A tab 120
    // high gets an icon of 80.
    const float icon = size.y - 40;
    return ScreenPart("Tab")
        .Hidden()
        .At({0, 1}, {}, size)
        .With("UIImage", Plate("#FFFFFF01", 22))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("UIElementTabButton", TabFields(R"("_text":"@/Text","_icon":"@/Icon","_new":"@/New")"))
        .With("SimpleFSMController",
              TwoStates({"@:SimpleFSMGraphicColor", "@/Text:SimpleFSMGraphicColor", "@/Icon:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors("#FFFFFF01", blue))
        .Add(ScreenPart("Icon")
                 .At({0.5f, 1}, {0, -7}, {icon, icon})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("SimpleFSMGraphicColor", TwoColors(calm, white)))
        .Add(ScreenPart("Text")
                 .At({0.5f, 0}, {0, 3}, {size.x - 6, 30})
                 .With("UIText", FittingWords(calm, 24, "MiddleCenter"))
                 .With("SimpleFSMGraphicColor", TwoColors(calm, white)))
        .Add(Dot("New", red));
}

ScreenPart BlockRows(std::string_view cellAddress, Vector2 cellSize, float width) {
    constexpr float left = 10;
    // The same gap goes between rows, as the padding of Row, and between cells, as _itemPadding.
    // Cells 180 wide are 15 apart.
    const float spacing = cellSize.x / 12;
    const auto title = [&](const char* name, std::string_view key) {
        return std::move(
            Says(name, key, Words("", text, 30, "MiddleLeft")).At({0, 1}, {left, 0}, {width - 2 * left, 56}));
    };
    ScreenPart content("Content");
    content.At({0, 1}, {}, {width, 10})
        .Add(ScreenPart("Row").Hidden().At({0, 1}, {left, 0}, {width - 2 * left, cellSize.y}))
        .Add(title("SpecialTitle", "$client.BlueprintDetailPopup.SpecialBlockCategory"))
        .Add(title("NormalTitle", "$client.BlueprintDetailPopup.NormalBlockCategory"));
    // The templates are looked up below View/Content, so their names must match the three parts
    // added to content above.
    return ScrollView("List", "ListView",
                      fmt::format(R"({{"ItemTemplates":[{{"Original":"@/View/Content/Row","Padding":{0}}},
{{"Original":"@/View/Content/SpecialTitle","Padding":6}},{{"Original":"@/View/Content/NormalTitle","Padding":6}}]}})",
                                  spacing),
                      std::move(content))
        .With("BlockInventoryScrollView", fmt::format(R"({{"_listView":"@","_cellTemplate":"{}",
"_activeOnEmpty":"@/None","_itemWidthSize":{},"_itemPadding":{}}})",
                                                      cellAddress, cellSize.x, spacing))
        .Add(Says("None", "$client.Collections.NothingFound", FittingWords(calm, 32, "MiddleCenter"))
                 .Share({0, 0.5f}, {1, 0.5f}, {-4 * left, 60}));
}

}

}
