/*
 * Builds the strip along the lower edge where the player picks road, ground or the eraser, the bar
 * that shows the picked tile, and the dust and sparks of laying roads. Tile and Eraser share
 * MakeTileCell, so both are chosen in the same way, while the tabs ask for another list. Parts
 * find one another by path: "@" begins at the part that holds the component, "." or a bare name at
 * the root of the screen. Whoever renames or moves a part has to change those texts too.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// What the player paints his village with.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// A cell is wider than its picture, so that no touch falls between two.
constexpr float height = 152, picture = 120, cell = picture + 22, tabWidth = 188;
constexpr std::string_view none = "#FFFFFF00";

// The size a part asks of the layout group around it; Palette adds up these widths.
std::string Wish(float width, float wishedHeight) {
    return fmt::format(R"({{"PreferredWidth":{},"PreferredHeight":{}}})", width, wishedHeight);
}

// The frame shows around the picture while the cell is chosen.
ScreenPart& MakeTileCell(ScreenPart& part, Vector2 frame, std::string_view ground, ScreenPart icon) {
    // The icon handed in has to be named "Icon", since the path here is fixed. Chosen is added
    // first and so lies beneath it. Neither takes touches, so that these reach the cell itself.
    part.With("UITileSelectionCell", R"({"_selectedBoundary":"@/Chosen","_imageAsync":"@/Icon"})")
        .Add(ScreenPart("Chosen")
                 .At({0.5f, 0.5f}, {}, frame)
                 .Hidden()
                 .With("UIImage", Plate(ground, 32, fmt::format("{},\"RaycastTarget\":false", Border(blue, 8)))))
        .Add(icon.With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"));
    return CallsOnClick(part, "@:UITileSelectionCell", "HandleOnClick");
}

// The pattern for the list's items, hidden so that it does not show as a tile itself. Its frame is
// 134 wide in a cell of 142, which leaves 4 free on either side and keeps the frames of neighbours
// apart.
ScreenPart Tile() {
    ScreenPart tile("Tile");
    tile.At({0, 0.5f}, {}, {cell, height}).Hidden().With("UIImage", Plate(none, 0));
    return MakeTileCell(tile, {picture + 14, picture + 14}, white,
                        ScreenPart("Icon").At({0.5f, 0.5f}, {}, {picture, picture}));
}

// Three cells are in view, 426 wide together, and the rest is reached by scrolling sideways.
// ScrollRect and ListView name the parts below by path, so View, Content and Tile must keep their
// names and nesting.
ScreenPart Tiles() {
    return ScreenPart("Tiles")
        .With("LayoutElement", Wish(cell * 3, height))
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/Content","Viewport":"@/View","Vertical":false})")
        .With("ListView", R"({"ItemTemplates":[{"Original":"@/View/Content/Tile"}]})")
        .With("SceneObjectRegisterBehaviour", R"({"Id":"EditRoads"})")
        .Add(ScreenPart("View").Fill().With("RectangleMask", "{}").Add(ScreenPart("Content").Fill().Add(Tile())));
}

// It stands beside the list, not in it, and so stays in reach while the tiles scroll. The frame is
// as large as the cell and has the same pale ground, so choosing it adds just the blue border.
ScreenPart Eraser() {
    constexpr std::string_view pale = "#FBE7E4FF";
    const Vector2 size{206, 126};
    ScreenPart eraser("Eraser");
    eraser.With("LayoutElement", Wish(size.x, size.y)).With("UIImage", Plate(pale, 24));
    return MakeTileCell(eraser, size, pale, ScreenPart("Icon").At({0.5f, 1}, {0, -14}, {64, 64}))
        .Add(ScreenPart("Label")
                 .At({0.5f, 0}, {0, 8}, {180, 36})
                 .With("UIText", FittingWords(red, 26, "MiddleCenter"))
                 .With("LocalizedText", Translated("Erase")));
}

// Colours of the two lists, of which the first shows roads.
ScreenPart Tab(const char* name, std::string_view type, float corner, const std::string& back,
               const std::string& words) {
    // The name is both the part's name, which Tabs repeats in its paths, and the key of the
    // translated label. Corner is 1 for the upper tab and 0 for the lower; at 60 each they fill
    // the height of 120 that Tabs asks for.
    ScreenPart tab(name);
    tab.At({0.5f, corner}, {}, {tabWidth, 60})
        .With("UIImage", Plate(none, 20))
        .With("SimpleFSMGraphicColor", back)
        .With("SelectTileListBehaviour", fmt::format(R"({{"_villageEditType":"{}"}})", type))
        .Add(ScreenPart("Label")
                 .Fill({16, 8})
                 .With("UIText", FittingWords(calm, 28, "MiddleCenter"))
                 .With("LocalizedText", Translated(name))
                 .With("SimpleFSMGraphicColor", words));
    return CallsOnClick(tab, "@:SelectTileListBehaviour", "SelectTileList");
}

// One controller switches four graphics together. The first colour of each pair belongs to the
// first state: there Roads is blue with white words and Ground has a clear back. In the second
// state they change places.
ScreenPart Tabs() {
    return ScreenPart("Tabs")
        .With("LayoutElement", Wish(tabWidth, 120))
        .With("UIImage", Plate(inner, 20))
        .With("SimpleFSMController",
              TwoStates({"@/Roads:SimpleFSMGraphicColor", "@/Roads/Label:SimpleFSMGraphicColor",
                         "@/Ground:SimpleFSMGraphicColor", "@/Ground/Label:SimpleFSMGraphicColor"}))
        .Add(Tab("Roads", "RoadTile", 1, TwoColors(blue, none), TwoColors(white, calm)))
        .Add(Tab("Ground", "SiteTile", 0, TwoColors(none, blue), TwoColors(calm, white)));
}

// The fitter replaces the width of 900 by what the row needs: 18 + 188 + 11 + 426 + 11 + 3 + 11 +
// 206 + 14 = 888, from padding, wishes and gaps. A wider part thus widens the panel by itself,
// while the height stays as given.
ScreenPart Palette() {
    return ScreenPart("Palette")
        .At({0.5f, 0}, {}, {900, height})
        .With("UIImage", Plate(paper, 36, shadow))
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":11,"Padding":{"Left":18,"Right":14}})")
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})")
        .Add(Tabs())
        .Add(Tiles())
        .Add(ScreenPart("Line").With("LayoutElement", Wish(3, 86)).With("UIImage", Plate("#CFDCE4FF", 1)))
        .Add(Eraser());
}

// The offset counts from the lower edge, so adding 16 to the palette's height leaves that much air
// between the two.
ScreenPart Brush() {
    ScreenPart done("Done");
    done.At({1, 0.5f}, {-14, 0}, {168, 76})
        .With("UIImage", Plate(green, 38))
        .With("SceneObjectRegisterBehaviour", R"({"Id":"EditTilesDone"})")
        .Add(ScreenPart("Label")
                 .Fill({24, 12})
                 .With("UIText", FittingWords(white, 32, "MiddleCenter"))
                 .With("LocalizedText", Translated("Done")));
    CallsOnClick(done, ".:UISelectedTile", "OnConfirm");
    return ScreenPart("Brush")
        .At({0.5f, 0}, {0, height + 16}, {290, 104})
        .Hidden()
        .With("UIImage", Plate(paper, 32, shadow))
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {18, 0}, {76, 76})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"))
        .Add(std::move(done));
}

// Dust along the way, and a few sparks at its end.
void WritePutDownEffect(ArtFolder& art) {
    // Speed and size are the lower bounds, and the upper ones are twice as much: dust of size 1.1
    // goes up to 2.2. With an emission rate of 0 nothing comes out by itself, so whoever plays the
    // effect has to emit. The turn by -90 degrees points the cone upwards.
    const auto burst = [](std::string_view color, float speed, float size) {
        return fmt::format(R"({{"rotation":[-90,0,0],"components":{{
"ParticleSystem":{{"simulationSpace":"World","emissionRate":0,"shape":"Cone","shapeAngle":70,"shapeRadius":4,"gravity":0.5,
"startColor":"{}","startSpeed":{{"min":{},"max":{}}},"startLifetime":{{"min":0.35,"max":0.7}},"startSize":{{"min":{},"max":{}}},
"colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,0.9],[1,0]]}}}},"ParticleRenderer":{{"materials":["Puffs"]}}}}}})",
                           color, speed, speed * 2, size, size * 2);
    };
    art.AddTemplate(
        {"RoadTilePutDownVfx"},
        fmt::format(
            R"({{"components":{{"RoadTilePutDownVfx":{{"_mainParticles":["Dust"],"_lastDragParticle":"Sparks"}}}},
"children":{{"Dust":{},"Sparks":{}}}}})",
            burst("#EFE3C4E0", 4, 1.1f), burst("#FFE9A8FF", 9, 0.6f)));
}

const RegisterScreens villageEditTiles([](ScreenFolder& screens) {
    WritePutDownEffect(screens.Art);
    screens.Art.AddSettings({"VillagePaintWorldEffectSettings"}, "WorldEffectSettings",
                            R"({"TransparencyFinalAlpha":0.4,"TransparencyMaxShadow":0.6,"ShadowFinalAlpha":0.6})");
    // This name has to equal tilePalette in VillageEditParts.h, for which the edit keeps a place.
    // The cell width comes from the constant that also sizes Tile, so that the two cannot drift
    // apart.
    screens.Add(
        "UITileSetSelection",
        ScreenPart("")
            .Fill()
            .With("UITileSetSelection", fmt::format(R"({{"_listView":"Palette/Tiles","_removeCell":"Palette/Eraser",
"_tabs":"Palette/Tabs","_listSize":"Palette/Tiles","_cellWidth":{}}})",
                                                    cell))
            .With("UISelectedTile", R"({"_panel":"Brush","_imageAsync":"Brush/Icon"})")
            .Add(Palette())
            .Add(Brush()));
});

}

}
