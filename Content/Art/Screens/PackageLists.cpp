/*
 * Builds a popup that lists the contents of a package by category, the cells for its items and
 * costumes, and a popup that shows one costume in large. The categories name their cells by the
 * names registered at the end, and the presenters reach their parts by path, so neither kind of
 * name can change alone. Cell sizes and the width of the list come from one shared grid, and both
 * popups work out their cards from the width of what they hold.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CollectionParts.h"
#include "Content/Art/Screens/ListParts.h"
#include "Content/Art/Screens/Screens.h"

// What packages give, and costumes in large.
namespace Nimb::Content {

using namespace CollectionParts;

namespace {

constexpr std::string_view costumePopup = ".:UICostumeDetailPopupPresenter";
// Taken from the grid the categories use, so that a cell made here fills its place there exactly.
constexpr float tile = ListParts::blockCells.Size.x;

ScreenPart CostumeView(std::string_view name) {
    // Used for the small cell and the large window alike. Both hand the part to their presenter as
    // the loader of the costume.
    return MeshView(name, "UIContentsLoaderCostume",
                    R"({"_isRotate":true,"_costumeMeshRenderPresetSettingCatalog":"CostumePictures"})", 0.4f, -0.75f);
}

ScreenPart ItemCell() {
    // The icon is 60 smaller than the cell and sits 10 above the middle, which makes room for the
    // amount at the lower edge. The amount is fitted to its plate, so a long number shrinks
    // instead of running out.
    return ScreenPart("")
        .At({0, 1}, {}, {tile, tile})
        .With("UIImage", Plate(cell, 26))
        .With("UIContentsLoaderItemInfo", R"({"_icon":"Icon","_amount":"Amount/Text"})")
        .Add(Image("Icon").Fill({60, 60}, {0, 10}))
        .Add(ScreenPart("Amount")
                 .At({0.5f, 0}, {0, 4}, {110, 38})
                 .With("UIImage", Plate(white, 19, unseen))
                 .Add(ScreenPart("Text")
                          .Fill({12, 2})
                          .With("UIText", FittingWords(text, 24, "MiddleCenter"))
                          .With("UIElementAmount", R"({"Text":"@","keepColor":true})")));
}

ScreenPart CostumeCell() {
    ScreenPart costume("");
    costume.At({0, 1}, {}, {tile, tile})
        .With("UIImage", Plate(cell, 26))
        .With("UICostumeCellPresenter", R"({"_contentsLoaderCostume":"Costume"})")
        .Add(CostumeView("Costume"));
    // The whole cell is the button. The call returns a reference to the local part, so the move is
    // what lets it leave without a copy.
    return std::move(CallsOnClick(costume, ".:UICostumeCellPresenter", "HandleOnClick"));
}

ScreenPart ItemCategory(std::string_view name, std::string_view title) {
    // Items and costumes use the same kind of category with the same templates and differ in name
    // and title. The fields come without outer braces, as a piece of a larger object.
    return ListParts::Category(
        name, title, ListParts::blockCells, "UIItemCategoryPresenter",
        R"("_pipoCellTemplate":"UIPipoCell","_itemCellTemplate":"UIPackageItemCell","_costumeCellTemplate":"UIPackageCostumeCell")");
}

ScreenPart PackagePopup() {
    constexpr float side = 44, height = 640;
    const float width = ListParts::blockCells.Width();
    // The list is 640 - 44 = 596 high and stands on the bottom edge, so the margin of 44 is at the
    // top and at both sides.
    ScreenPart rewards("Rewards"), paper("Card");
    // Down to the edge of the card, which shows that there is more.
    rewards.At({0.5f, 0}, {}, {width, height - side})
        .Add(ListParts::CategoryList())
        .Add(ItemCategory("Items", "$client.CashShop.CategoryItems"))
        .Add(ItemCategory("Costumes", "$client.CashShop.CategoryCostumes"))
        .Add(ListParts::BlockCategory("Special", "$client.BlueprintDetailPopup.SpecialBlockCategory"))
        .Add(ListParts::Category("Normal", "$client.BlueprintDetailPopup.NormalBlockCategory", ListParts::blockCells,
                                 "UIBlockKeyCategoryPresenter",
                                 R"("_simpleFSMController":"@","_cellTemplate":"UIBlockListCell")")
                 .With("SimpleFSMController", "{}"));
    paper.At({0.5f, 0.5f}, {}, {width + side * 2, height})
        .With("UIImage", Plate(card, side, shadow))
        .Add(std::move(rewards))
        .Add(CloseButton());
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UIPackageRewardListPopupPresenter",
              R"({"_categoryListPresenter":"Card/Rewards/List","_itemCategoryPresenter":"Card/Rewards/Items",
"_costumeCategoryPresenter":"Card/Rewards/Costumes","_specialBlockCategoryPresenter":"Card/Rewards/Special",
"_normalBlockCategoryPresenter":"Card/Rewards/Normal"})")
        .Add(std::move(paper));
}

ScreenPart Line(const char* name, float position, float size, std::string_view color) {
    // The position is measured downwards from the top of the card, hence the minus. The box is 1.4
    // times the size of the letters, so 30 gives a height of 42.
    return ScreenPart(name)
        .At({0.5f, 1}, {0, -position}, {detailWidth, size * 1.4f})
        .With("UIText", FittingWords(color, size, "MiddleLeft"));
}

ScreenPart CostumePopup() {
    constexpr float side = 28, window = 480;
    ScreenPart sky("Window"), paper("Card");
    sky.At({0.5f, 1}, {0, -side}, {detailWidth, window})
        .With("UIImage", Plate(white, 28, unseen))
        .With("GradientEffect", R"({"FirstColor":"#CDE9F5FF","SecondColor":"#EEF8FDFF"})")
        .Add(CostumeView("Costume"));
    // The lines follow the window, which ends at 28 + 480 = 508. The name starts at 532 and ends
    // near 596, the part follows at 600, the description at 652, and the last line goes from 704
    // to 746 of 820. A larger text needs the lines below it moved. The empty controller is there
    // because the presenter is given the card as its part controller.
    paper.At({0.5f, 0.5f}, {}, {detailWidth + side * 2, 820})
        .With("UIImage", Plate(card, 40, shadow))
        .With("SimpleFSMController", "{}")
        .Add(std::move(sky))
        .Add(Line("Name", side + window + 24, 46, text))
        .Add(Line("Part", side + window + 92, 28, muted))
        .Add(Line("Description", side + window + 144, 30, calm))
        .Add(Line("HowToGet", side + window + 196, 30, calm))
        .Add(PageButton("Previous", 0, costumePopup, "OnClickPrevious").At({0, 0.5f}, {-128, 0}, {104, 104}))
        .Add(PageButton("Next", 1, costumePopup, "OnClickNext").At({1, 0.5f}, {128, 0}, {104, 104}))
        .Add(CloseButton());
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UICostumeDetailPopupPresenter",
              R"({"_contentsLoaderCostume":"Card/Window/Costume","_partController":"Card","_nameText":"Card/Name",
"_descText":"Card/Description","_howToGetText":"Card/HowToGet","_partTypeText":"Card/Part",
"_previousButtonGo":"Card/Previous","_nextButtonGo":"Card/Next"})")
        .Add(std::move(paper));
}

const RegisterScreens packageLists([](ScreenFolder& screens) {
    // The first two names are the templates that ItemCategory asks for.
    screens.Add("UIPackageItemCell", ItemCell());
    screens.Add("UIPackageCostumeCell", CostumeCell());
    screens.Add("UIPackageRewardListPopup", PackagePopup());
    screens.Add("UICostumeDetailPopup", CostumePopup());
});

}

}
