/*
 * Builds the panel in which empty plots for attractions are looked through, and the stage on which
 * they are shown in 3D. PlotsPanel combines the preview, a title, an amount, the detail and the
 * row of buildings, and hands their paths to the presenter. WritePlots writes the stage with its
 * two selection plates, the loop that moves them, and then the panel. The parts are found by name,
 * so the paths must follow any change in the tree.
 */
#include <fmt/format.h>

#include "Content/Art/Land/GroundLayers.h"
#include "Content/Art/Screens/BuildingCatalogParts.h"
#include "Content/Art/Screens/BuildingRequirement.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// Plots for attractions without a blueprint.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace BuildingCatalogParts;

namespace {

// Of the view: plots lie on the meadow, not in the sky.
constexpr float plotHeight = 0.26f;
// Width kept free at the right for the card; Plots subtracts it from the preview.
constexpr float cardWidth = 792;

// The corner is 0 for the left edge and 1 for the right, and the 24 points inwards from either.
// The operation is the presenter's method to call on a click.
ScreenPart Arrow(const char* name, const char* sign, float corner, const char* operation) {
    ScreenPart arrow(name);
    arrow.At({corner, plotHeight}, {corner > 0 ? -24.0f : 24.0f, 0}, {104, 104})
        .With("UIImage", Plate(paper, 52, shadow))
        .Add(Glyph(sign, blue, 44));
    return std::move(CallsOnClick(arrow, ".:UIEmptyAttractionCatalogPanelPresenter", operation));
}

// Hangs over each plot that is locked.
ScreenPart Lock() {
    // An original without place or size, hidden because the presenter gets it as "_lockOriginal"
    // and not as a lock of some plot.
    return ScreenPart("Lock")
        .At({}, {}, {})
        .Hidden()
        .With("EmptyAttractionListLockBubblePresenter", R"({"_requirement":"@/Wants"})")
        .Add(Requirement("Wants", "#1F3140E0").Scaled(1.3f));
}

ScreenPart Dots() {
    // A radius of 10 on a plate of 20 by 20 makes a circle.
    const auto dot = [](std::string_view color) { return Plate(color, 10, R"("RaycastTarget":false)"); };
    // One dot is enough here, as the presenter takes it through "_dot". It names its toggle group
    // by the path from the panel's root, so that path must change if the preview is moved or
    // renamed.
    return ScreenPart("Dots")
        .At({0.5f, 0}, {0, 8}, {400, 24})
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":16})")
        .With("ToggleGroup", "{}")
        .Add(ScreenPart("Dot")
                 .With("LayoutElement", R"({"PreferredWidth":20,"PreferredHeight":20})")
                 .With("UIImage", dot("#FFFFFF90"))
                 .With("Toggle", R"({"Mark":"@/Chosen","Group":"Content/Preview/Dots"})")
                 .Add(ScreenPart("Chosen").Fill().With("UIImage", dot(blue))));
}

// Fills what the row and the card leave free.
ScreenPart Plots() {
    // Takes 792 off the width and moves left by 396, so the right edge alone gives way. In height,
    // 430 moved up by 65 leaves 280 free below and 150 above. The plots inside have a negative
    // margin, which makes them 60 wider than the preview at either side.
    return ScreenPart("Preview")
        .Fill({cardWidth, 430}, {-cardWidth / 2, 65})
        // What is next comes from behind the edge of the card.
        .Add(ScreenPart("Plots")
                 .Fill({-120, 0})
                 .With("RawImage", "{}")
                 .With("EmptyAttractionListPreviewImage", R"({"_dragFactor":0.25})")
                 .Add(Lock()))
        .Add(Dots())
        .Add(Arrow("Left", "Back", 0, "OnClickLeft"))
        .Add(Arrow("Right", "Next", 1, "OnClickRight"));
}

ScreenPart PlotsPanel() {
    // The name begins each path given to the panel below, as in "Content/Preview/Dots/Dot".
    ScreenPart content("Content");
    content.Add(Plots())
        .Add(
            SignedTitle(460)
                .Add(ScreenPart("Words")
                         .At({0, 0.5f}, {86, 0}, {344, 52})
                         .With("UIText", FittingWords(text, 34, "MiddleLeft"))
                         .With("LocalizedText", Said("PlotsTitle")))
                .Add(
                    ScreenPart("Sign").At({0, 0.5f}, {28, 0}, {46, 46}).With("UIImage", Picture("Glyph_Edit", orange))))
        .Add(Amount("BlockPiece", "Block", orange, {-edge - 12, -55}))
        .Add(Detail(""))
        .Add(BuildingRow("Plots"));
    // The pipe has the same name as the amount added above, which is how the two belong together.
    return ConnectPipes(
               MeadowPanel("UIEmptyAttractionCatalogPanelPresenter", R"({"_previewImage":"Content/Preview/Plots",
"_thumbnailList":"Content/Plots","_detail":"Content/Detail","_leftButtonGo":"Content/Preview/Left",
"_rightButtonGo":"Content/Preview/Right","_dot":"Content/Preview/Dots/Dot","_lockOriginal":"Content/Preview/Plots/Lock"})",
                           std::move(content)),
               {AmountPipe("BlockPiece")})
        .With("BuildingCatalogPanelInstaller", "{}");
}

// A plate that breathes under the plot, of which only the edge is seen.
std::string Selection(ArtFolder& art, const std::string& name, std::string_view color) {
    // The one name serves for the material, for the child and for the stage's field that refers to
    // it. The child starts inactive, and its quad is turned by 90 degrees to lie flat. The text
    // ends with a comma, so another child has to follow it.
    art.AddTintedGroundMaterial({name}, color, GroundLayer::Edge);
    return fmt::format(R"("{0}":{{"active":false,"components":{{"Animator":{{"Controller":"PlotSelectionMoves"}}}},
"children":{{"Plate":{{"rotation":[90,0,0],"components":{{{1}}}}}}}}},)",
                       name, DescribeMesh("Quad", name));
}

void WritePlots(ScreenFolder& screens) {
    // Grows by 3 percent in 0.8 seconds and shrinks back by 1.6. The first and last values are
    // equal, so the loop has no jump. The curves move "Plate", the child that Selection makes.
    AddLoop(screens.Art, "PlotSelectionMoves", 1.6,
            ScaleCurves("Plate", "Transform", "xy", "[0,1,0,0],[0.8,1.03,0,0],[1.6,1,0,0]"));
    const std::string selections =
        Selection(screens.Art, "SelectedPlot", orange) + Selection(screens.Art, "SelectedLockedPlot", white);
    // Both selections go in front of "Plots", which takes up their last comma. Mask 131072 is 1 <<
    // 17, the layer of "Plots", so the camera leaves out the rest of the world. The stage lies at
    // -10000, apart from the one for dialogue portraits at -9000.
    screens.Art.AddTemplate({"EmptyAttractionListPreviewStage"}, R"({"position":[0,-10000,0],"components":{
"EmptyAttractionListPreviewStage":{"_unlockedBuildingSelectedFx":"SelectedPlot",
"_lockedBuildingSelectedFx":"SelectedLockedPlot","_camera":"Pivot/Camera","_cameraTransform":"Pivot","_buildingRoot":"Plots",
"_dayNightModelProvider":"DayNightModelProvider","_segmentAngle":35,"_segmentInterval":85}},"children":{)" +
                                                                     selections +
                                                                     R"("Plots":{"layer":17},
"Pivot":{"rotation":[32,0,0],"components":{"SimpleCameraTransform":{"_cameraTransform":"Pivot/Camera"}},"children":{
"Camera":{"components":{"Camera":{"cullingMask":131072,"clearFlags":"SolidColor","backgroundColor":"#00000000",
"fieldOfView":16,"nearClipPlane":20,"farClipPlane":1500}}}}}}})");
    screens.Add("UIEmptyAttractionCatalogPanel", PlotsPanel());
}

const RegisterScreens plots(&WritePlots);

}

}
