/*
 * Builds the cells for the grids of the placement screen, and the popup that lists the mannequins
 * together with its row. Each is a screen of its own, so its fields and clicks are paths from its
 * own root. Smaller pieces, the face and the frame of the selected cell, are shared between them.
 * The grids find the cells by the names registered at the end.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BuildModeParts.h"
#include "Content/Art/Screens/PipoParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// Mannequins, Pipos and poses in the lists of the screen that puts Pipos into attractions.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr std::string_view sky = "#CDE9F5FF";
constexpr float placedSize = 128;

// A Pipo's face alone.
ScreenPart Face(const char* name, float size) {
    // The presenter uses the pipeline on the same part, whose action puts the portrait into the
    // child "Portrait". The picture takes no touches, which leaves them to the cell around it.
    return ScreenPart(name)
        .At({0.5f, 0.5f}, {}, {size, size})
        .With("PipelineDefComponent",
              Pipes({Pipe("PipoPortraitPlugDef", "",
                          R"({"type":"SetRawImageAsyncActionDef","ImageAsync":"@/Portrait"})")}))
        .With("UIPipoCellPresenter", R"({"_pipelineDefComponent":"@"})")
        .Add(ScreenPart("Portrait")
                 .Fill({8, 8})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("UIElementRawImageAsync", R"({"_image":"@"})"));
}

ScreenPart Frame(float radius) {
    // Reaches a little beyond the cell, so callers pass a radius 2 larger than that of their own
    // plate: 28 for 26, 40 for 38. It is added before the picture and so lies behind it.
    return ScreenPart("Selected")
        .Fill({-4, -4})
        .Hidden()
        .With("UIImage", Plate(cell, radius, fmt::format("{},{}", unseen, Border(blue, 6))));
}

ScreenPart PlacedCell(std::string_view color, std::string_view field, ScreenPart picture) {
    // The local cell hides the colour of the same name, which is why the colour comes in as a
    // parameter.
    ScreenPart cell("");
    // The field decides which kind of cell this is: "_pipoCell" gives
    // {"_pipoCell":"@/Cell","_selected":"@/Selected"}, and "_blockCell" the same for a mannequin.
    // The picture must therefore be called "Cell", as the face is in the registration below.
    cell.At({0, 1}, {}, {placedSize, placedSize})
        .With("UIImage", Plate(color, 26))
        .With("UIPlacedPipoCell", fmt::format(R"({{"{}":"@/Cell","_selected":"@/Selected"}})", field))
        .Add(Frame(28))
        .Add(std::move(picture));
    return std::move(CallsOnClick(cell, ".:UIPlacedPipoCell", "HandleOnClick"));
}

ScreenPart PipoChoice() {
    ScreenPart placed("Placed"), cell("");
    placed.At({1, 1}, {0, -2}, {52, 52})
        .Hidden()
        .With("UIImage", Plate(blue, 26, fmt::format("{},{}", unseen, Border(white, 4))))
        .Add(Glyph("Locate", white, 20));
    // The outer part has the size of PipoParts::Cell, 180 by 250, and adds the mark for Pipos
    // already placed. That is added last, to lie over the portrait.
    return cell.At({0, 1}, {}, {180, 250})
        .With("UISelectPipoCell", R"({"_pipoCell":"Pipo","_placed":"Placed"})")
        .Add(PipoParts::Cell("Pipo"))
        .Add(std::move(placed));
}

ScreenPart PoseChoice() {
    ScreenPart cell("");
    // ScreenLooks:: is needed to reach the colour, since the local part is also called cell.
    cell.At({0, 1}, {}, {180, 180})
        .With("UIImage", Plate(ScreenLooks::cell, 38))
        .With("UISelectPoseCell", R"({"_image":"Pose","_selected":"Selected"})")
        .Add(Frame(40))
        .Add(ScreenPart("Pose")
                 .Fill({36, 36})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"));
    return std::move(CallsOnClick(cell, ".:UISelectPoseCell", "HandleOnClick"));
}

ScreenPart MannequinRow() {
    constexpr float height = 140;
    ScreenPart picture("Picture"), way("Way"), row("");
    picture.At({0, 0.5f}, {14, 0}, {112, 112}).With("UIImage", Plate(sky, 26, unseen)).Add(Face("Pipo", 112));
    // Two of the states show the same arrow. Nowhere is an empty part, so in that state no arrow
    // is seen.
    way.At({1, 0.5f}, {-26, 0}, {44, 44})
        .Add(ScreenPart("ToPipo").Fill().With("UIImage", Picture("Glyph_Next", blue)))
        .Add(ScreenPart("ToMannequin").Fill().With("UIImage", Picture("Glyph_Next", blue)))
        .Add(ScreenPart("Nowhere"));
    // The path is just "Way" because the row is the root of its screen. The states are made before
    // way is moved into the row.
    MakeStates(way, "Way", {"ToPipo", "ToMannequin", "Nowhere"});
    // The picture ends at 14 + 112 = 126, and the texts begin at 150. It holds a face and a block
    // in the same place, and the row's component has a field for each.
    row.At({0, 1}, {}, {900, height})
        .With("UIImage", Plate(inner, 30))
        .With("UIPipoMannequinManagementCell", R"({"_nameText":"Name","_placeText":"Place","_pipoCell":"Picture/Pipo",
"_blockCell":"Picture/Cell","_fsmController":"Way"})")
        .Add(std::move(picture.Add(BuildModeParts::BlockPicture())))
        .Add(ScreenPart("Name").At({0, 1}, {150, -22}, {640, 52}).With("UIText", FittingWords(text, 36, "MiddleLeft")))
        .Add(ScreenPart("Place").At({0, 0}, {150, 20}, {640, 44}).With("UIText", FittingWords(calm, 28, "MiddleLeft")))
        .Add(std::move(way));
    return std::move(CallsOnClick(row, ".:UIPipoMannequinManagementCell", "HandleOnClick"));
}

ScreenPart ManagementPopup() {
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UIPipoMannequinManagementPresenter", R"({"_grid":"Card/Grid"})")
        .Add(Paper({1000, 860})
                 .Add(Says("Title", "Hud.Mannequins", {text, 48, "MiddleLeft"}).At({0, 1}, {50, -34}, {600, 66}))
                 .Add(ScrollView("Grid", "GridView", R"({"ItemTemplates":[{"Original":"UIPipoMannequinManagementCell"}],
"FixedCount":1,"Padding":{"Left":10,"Bottom":16},"ItemPadding":[0,14]})",
                                 ScreenPart("Content").At({0, 1}, {}, {920, 10}))
                          .At({0.5f, 0}, {0, 30}, {920, 710}))
                 .Add(CloseButton()));
}

// The first four are named by the grids of the placement screen, the fifth by ManagementPopup. A
// name changed here alone would leave its grid without a template.
const RegisterScreens pipoPlacementCells([](ScreenFolder& screens) {
    screens.Add("UIPlacedPipoCell", PlacedCell(sky, "_pipoCell", Face("Cell", placedSize)));
    screens.Add("UIPlacedMannequinCell", PlacedCell(cell, "_blockCell", BuildModeParts::BlockPicture()));
    screens.Add("UISelectPipoCell", PipoChoice());
    screens.Add("UISelectPoseCell", PoseChoice());
    screens.Add("UIPipoMannequinManagementCell", MannequinRow());
    screens.Add("UIPipoMannequinManagementPopup", ManagementPopup());
});

}

}
