#include "Content/Art/Screens/ListParts.h"

#include <fmt/format.h>

#include "Content/Art/Screens/ScreenLooks.h"

namespace Nimb::Content {

using namespace ScreenLooks;

namespace ListParts {

namespace {
constexpr int titleHeight = 60;
}

ScreenPart CategoryList() {
    ScreenPart grounds("Grounds");
    grounds.At({0.5f, 1}, {}, {})
        .With(
            "VerticalLayoutGroup",
            R"({"ChildAlignment":"UpperCenter","Spacing":28,"Padding":{"Bottom":40},"ControlWidth":false,"ControlHeight":false})");
    ScreenPart view("View");
    view.Fill().With("RectangleMask", "{}").Add(ScreenPart("Content").Fill().Add(std::move(grounds)));
    return ScreenPart("List")
        .Fill()
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/Content","Viewport":"@/View","Horizontal":false})")
        .With("ListView", "{}")
        .With("UICategoryListPresenter", R"({"_listView":"@","_contentVerticalLayoutGroup":"@/View/Content/Grounds"})")
        .Add(std::move(view));
}

ScreenPart Category(std::string_view name, std::string_view title, const CategoryCells& cells,
                    std::string_view component, std::string_view fields) {
    ScreenPart words("Title");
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
    return Category(name, title, blockCells, "UIBlockKeyAndAmountCategoryPresenter",
                    R"("_simpleFSMController":"@","_cellTemplate":"UIBlockListCell","_emptyTemplate":"@/Empty")")
        .With("SimpleFSMController", "{}")
        .Add(ScreenPart("Empty").Hidden());
}

ScreenPart BlockList(std::string_view name) {
    return ScreenPart(std::string(name))
        .With(
            "UIBlockListPresenter",
            R"({"_categoryListPresenter":"@/List","_specialBlockCategoryPresenter":"@/Special","_normalBlockCategoryPresenter":"@/Normal"})")
        .Add(CategoryList())
        .Add(BlockCategory("Special", "$client.BlueprintDetailPopup.SpecialBlockCategory"))
        .Add(BlockCategory("Normal", "$client.BlueprintDetailPopup.NormalBlockCategory"));
}

}

}
