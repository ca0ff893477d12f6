/*
 * Builds the small pieces that screens are put together from: texts, pictures, dots, gauges and
 * reward tiles. A function names a part, places it and hangs components on it as JSON text, and
 * larger pieces take smaller ones as children. In that text "@" is the part that holds the
 * component and "@/Icon" is its child, so a child can't be renamed without changing the fields
 * that point to it. A finished piece may be placed anew by its caller, as the cells of the season
 * board do with Gauge.
 */
#include "Content/Art/Screens/ScreenKit.h"

#include <fmt/format.h>

namespace Nimb::Content::ScreenKit {

// Takes the whole key, such as "Quest.Go", whereas Label puts "Hud." before the one it gets.
ScreenPart Says(std::string_view name, std::string_view key, const TextLook& look) {
    return Told(name, look).With("LocalizedText", Localized(key));
}

ScreenPart Told(std::string_view name, const TextLook& look) {
    return ScreenPart(std::string(name)).With("UIText", FittingWords(look.Color, look.Size, look.Alignment));
}

// A look of size 32 gives words that wrap, and that may shrink from 32 down to 16 until they fit.
// The doubled braces are how fmt writes a single one.
ScreenPart Lines(std::string_view name, const TextLook& look) {
    return ScreenPart(std::string(name))
        .With("UIText", fmt::format(R"({{"Color":"{}","RaycastTarget":false,"Style":{{"Alignment":"{}",
"BestFit":true,"BestFitMinSize":{},"BestFitMaxSize":{},"Horizontal":"Wrap"}}}})",
                                    look.Color, look.Alignment, look.Size / 2, look.Size));
}

// Fill takes its first pair off the whole size, so the -4 makes the touch area 4 higher than the
// text: 40 instead of 36.
ScreenPart Label(std::string_view key, float height) {
    return ScreenPart("Label")
        .At({0.5f, 0}, {0, height}, {132, 36})
        .With("UIText", FittingWords(white, 24, "MiddleCenter"))
        .With("OutlineEffect", fmt::format(R"({{"EffectColor":"{}"}})", shade))
        .With("LocalizedText", Translated(key))
        .Add(ScreenPart("Touch").Fill({0, -4}).With("TouchArea", "{}"));
}

std::string Translated(std::string_view key) { return Localized(fmt::format("Hud.{}", key)); }

ScreenPart Image(std::string_view name) {
    return ScreenPart(std::string(name))
        .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
        .With("UIElementImageAsync", R"({"_image":"@"})");
}

ScreenPart Glyph(std::string_view sign, std::string_view color, float less) {
    return ScreenPart("Glyph").Fill({less, less}).With("UIImage", Picture(fmt::format("Glyph_{}", sign), color));
}

// A radius of half the size makes the square plate round. The comma is written where more has
// something to add, since a trailing one would spoil the JSON of the plate.
ScreenPart Disc(std::string_view name, std::string_view color, float size, std::string_view more) {
    return ScreenPart(std::string(name))
        .At({0.5f, 0.5f}, {}, {size, size})
        .With("UIImage", Plate(color, size / 2, fmt::format("{}{}{}", unseen, more.empty() ? "" : ",", more)));
}

// Starts hidden, so some component has to name it in a field to show it, as PageTab does with _new
// and _greenDot.
ScreenPart Dot(const char* name, std::string_view color) {
    return ScreenPart(name).At({1, 1}, {4, 4}, {26, 26}).Hidden().With("UIImage", Plate(color, 13, Border(white, 3)));
}

ScreenPart NewMark(const char* name) {
    return ScreenPart(name)
        .At({1, 1}, {8, 8}, {82, 40})
        .Hidden()
        .With("UIImage", Plate(red, 20, fmt::format("{},{}", unseen, Border(white, 3))))
        .Add(ScreenPart("Text")
                 .Fill({12, 4})
                 .With("UIText", FittingWords(white, 24, "MiddleCenter"))
                 .With("LocalizedText", Localized("BuildingCatalog.New")));
}

ScreenPart GradeBadge(Vector2 corner, Vector2 position, float size) {
    return Image("Grade").At(corner, position, {size, size}).With("UIElementBlockGradeBadge", R"({"_imageAsync":"@"})");
}

// The component sits on the outer part and not on the cover, so it isn't hidden together with what
// it has to show. The cover takes no raycasts: touches go through it to what lies beneath.
ScreenPart LockedCover(std::string_view feature, float radius, float signSize) {
    return ScreenPart("Lock")
        .Fill()
        .With("FeatureChannelUnlockComponent",
              fmt::format(R"({{"_featureType":"{}","_showOnlyWhenLocked":"@/Cover"}})", feature))
        .Add(ScreenPart("Cover")
                 .Fill()
                 .Hidden()
                 .With("UIImage", Plate("#64788AF4", radius, R"("RaycastTarget":false)"))
                 .Add(ScreenPart("Sign")
                          .At({0.5f, 0.5f}, {}, {signSize, signSize})
                          .With("UIImage", Picture("Glyph_Lock", white))));
}

// The ends are round because the radius is half the height: 9 for a gauge of 178 by 18. MemberCell
// looks for the child by its name, as Gauge/Fill.
ScreenPart Gauge(std::string_view name, Vector2 size, std::string_view color) {
    return ScreenPart(std::string(name))
        .At({0.5f, 0.5f}, {}, size)
        .With("UIImage", Plate("#D5DEE6FF", size.y / 2, unseen))
        .Add(ScreenPart("Fill").Fill().With(
            "SlicedFilledImage",
            fmt::format(R"({{"Color":"{}","CornerRadius":{},"RaycastTarget":false}})", color, size.y / 2)));
}

// A ring made of three discs, of which the later ones lie over the earlier. With a size of 100 and
// a width of 10 the last disc measures 80 and leaves a ring of 10 all round. It is painted over
// the middle and doesn't cut a hole, so its colour has to suit what is behind the gauge.
ScreenPart RoundGauge(std::string_view name, std::string_view color, float size, float width, std::string_view inside) {
    return ScreenPart(std::string(name))
        .At({0.5f, 0.5f}, {}, {size, size})
        .Add(Disc("Track", "#D5DEE6FF", size))
        .Add(Disc("Fill", color, size, R"("Type":"Filled","Direction":"Clockwise")"))
        .Add(Disc("Inside", inside, size - 2 * width));
}

// The scale is written three times from one argument, so that the mesh keeps its proportions. The
// fields go to the component as they are and have to be a whole JSON object. A caller can replace
// the margin of 24 with another Fill, as BlockCell does.
ScreenPart MeshView(std::string_view name, std::string_view component, std::string_view fields, float scale,
                    float height) {
    return ScreenPart(std::string(name))
        .Fill({24, 24})
        .With("RawImage", R"({"RaycastTarget":false})")
        .With("UIMeshRender",
              fmt::format(R"({{"Scale":[{0},{0},{0}],"Position":[0,{1},0],"ViewAngle":[-20,0,0]}})", scale, height))
        .With("PreviewLight", "{}")
        .With(component, fields);
}

ScreenPart BlockView(std::string_view name, std::string_view fields) {
    return MeshView(name, "UIContentsLoaderBlockMesh", fields, 0.29f, -0.42f);
}

ScreenPart CostumeView(std::string_view name, std::string_view fields) {
    return MeshView(name, "UIContentsLoaderCostume", fields, 0.4f, -0.75f);
}

// All measures are shares of the size, so a tile of 200 has corners of 36, an icon of 148 and an
// amount plate 54 high with a radius of 27. Icon, block and costume share one place, and the item
// info gets all three. The padding is cut to a whole number: 0.08 of 104 is written as 8.
ScreenPart RewardTile(std::string_view name, float size) {
    return ScreenPart(std::string(name))
        .At({0.5f, 0.5f}, {}, {size, size})
        .With("UIImage", Plate(cell, size * 0.18f))
        .With("UIContentsLoaderItemInfo",
              R"({"_icon":"@/Icon","_blockIcon":"@/Block","_costumeIcon":"@/Costume","_amount":"@/AmountPlate"})")
        .Add(Image("Icon").Fill({size * 0.26f, size * 0.26f}))
        .Add(BlockView("Block"))
        .Add(CostumeView("Costume"))
        .Add(ScreenPart("AmountPlate")
                 .At({1, 0}, {4, -4}, {size * 0.62f, size * 0.27f})
                 .Hidden()
                 .With("UIImage", Plate("#1F3140E8", size * 0.135f, unseen))
                 .With("UIElementAmount", R"({"Text":"@/Amount","keepColor":true})")
                 // As wide as the number, so that most of the picture stays in sight.
                 .With("HorizontalLayoutGroup", fmt::format(R"({{"ChildAlignment":"MiddleCenter","ControlHeight":false,
"Padding":{{"Left":{0},"Right":{0}}}}})",
                                                            static_cast<int>(size * 0.08f)))
                 .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})")
                 .Add(ScreenPart("Amount").With("UIText", Words("", white, size * 0.18f, "MiddleCenter"))));
}

}
