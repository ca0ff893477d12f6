/*
 * Builds the pieces that celebration screens share: backdrops, turning rays, confetti, a ribbon, a
 * medal, and tiles that pop up. The functions only describe parts and their components; the
 * movement comes from the tweens, particles and timelines named in the JSON. The tiles start at
 * scale 0 and the hint at alpha 0, so they stay unseen until a timeline brings them in. Where
 * parts overlap, the order in which they are added matters, since later ones cover earlier ones.
 */
#include "Content/Art/Screens/CelebrationParts.h"

#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace CelebrationParts {

ScreenPart TapScreen(std::string_view component, std::string_view operation, std::string_view argument) {
    // The argument goes in as raw JSON, so a number is passed as 1 but a string needs its own
    // quotes. An empty one leaves the field out. The call goes to the root, so the component has
    // to sit on this same part.
    const std::string given = argument.empty() ? "" : fmt::format(R"(,"argument":{})", argument);
    ScreenPart screen("");
    screen.Fill()
        .With("TouchArea", "{}")
        .With("Button",
              fmt::format(R"({{"TargetGraphic":".","OnClick":{{"calls":[{{"target":".:{}","operation":"{}"{}}}]}}}})",
                          component, operation, given));
    return screen;
}

ScreenPart Night() {
    return ScreenPart("Night")
        .Fill()
        .With("UIImage", R"({"RaycastTarget":false})")
        .With("GradientEffect", R"({"FirstColor":"#12304FD8","SecondColor":"#1F5F8FB8"})");
}

ScreenPart Shine(Vector2 position, float size, std::string_view color) {
    // The outer part keeps place and size while only Rays turns. A full turn in 60 seconds ends
    // where it began, so the endless loop shows no jump, and the linear ease keeps an even pace
    // from one turn to the next.
    return ScreenPart("Shine")
        .At({0.5f, 0.5f}, position, {size, size})
        .Add(
            ScreenPart("Rays")
                .Fill()
                .With("UIImage", Picture("Celebration_Rays", color))
                .With(
                    "TweenAnimation",
                    R"({"Kind":"LocalRotate","Vector":[0,0,-360],"IsRelative":true,"Duration":60,"Ease":"Linear","Loops":-1})"));
}

ScreenPart Confetti(Vector2 position, float delay) {
    constexpr std::string_view colors[] = {"#F2A23AFF", "#3FA7F0FF", "#4CAF6AFF", "#E8625AFF", "#FFE29AFF"};
    ScreenPart confetti("Confetti");
    confetti.At({0.5f, 0.5f}, position, {10, 10}).With("UIParticle", R"({"RaycastTarget":false})");
    // The loop has to go by reference: the index is the distance of the element's address from the
    // start of the array, which gives Paper0 to Paper4. A copy would lie outside the array.
    for (const std::string_view& color : colors) {
        // Five systems, one for each colour, throw 26 pieces in a single burst, 130 in all. The
        // duration is 0.2 longer than the delay so that the burst falls within it: a delay of 0.5
        // gives 0.7.
        confetti.Add(ScreenPart(fmt::format("Paper{}", &color - colors))
                         .At({0.5f, 0.5f}, {}, {10, 10})
                         .With("ParticleSystem", fmt::format(
                                                     R"({{"isLooping":false,"duration":{1},"emissionRate":0,
"bursts":[{{"time":{0},"count":26}}],"shape":"Sphere","shapeRadius":90,"startSpeed":{{"min":500,"max":1500}},
"startLifetime":{{"min":1.3,"max":2.6}},"startSize":{{"min":18,"max":36}},"startScale":[1,0.55],
"startRotation":{{"min":0,"max":360}},"gravity":130,"startColor":"{2}",
"colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,1],[0.75,1],[1,0]]}}}})",
                                                     delay, delay + 0.2f, color)));
    }
    return confetti;
}

ScreenPart Translated(std::string_view name, std::string_view key, std::string_view color, float size) {
    return ScreenPart(std::string(name))
        .With("UIText", Words("", color, size, "MiddleCenter"))
        .With("LocalizedText", fmt::format(R"({{"Text":"@","_overrideKey":true,"_key":"{}"}})", key));
}

ScreenPart Ribbon(std::string_view name, std::string_view key, Vector2 position, float width) {
    constexpr float height = 116, tail = 130;
    constexpr std::string_view dark = "#C97A1FFF", fold = "#8F5312FF";
    // Braces, because with round brackets this line would declare a function that takes a string.
    ScreenPart ribbon{std::string(name)};
    ribbon.At({0.5f, 0.5f}, position, {width, height});
    for (const float side : {0.0f, 1.0f}) {
        // Turns side 0 into -1 and side 1 into 1, so both ends share the same sums. A tail stands
        // out by 130 * 0.62 = 80.6, and the other 49.4 lie behind the band, just the width of the
        // fold. The band is added after them to cover their inner ends.
        const float out = side * 2 - 1;
        const std::string_view end = side > 0 ? "Right" : "Left";
        ribbon.Add(ScreenPart(fmt::format("{}Tail", end))
                       .At({side, 0.5f}, {out * tail * 0.62f, -26}, {tail, height * 0.8f})
                       .With("UIImage", Plate(dark, 10, R"("RaycastTarget":false)")));
        ribbon.Add(ScreenPart(fmt::format("{}Fold", end))
                       .At({side, 0}, {0, -14}, {tail * 0.38f, 40})
                       .With("UIImage", Plate(fold, 4, R"("RaycastTarget":false)")));
    }
    const std::string border = fmt::format(R"("RaycastTarget":false,{},{})", shadow, Border("#FFD58AFF", 5));
    return ribbon.Add(ScreenPart("Band").Fill().With("UIImage", Plate(orange, 18, border)))
        .Add((key.empty() ? Told("Words", {white, 60}) : Translated("Words", key, white, 60))
                 .Fill({48, 0})
                 .With("OutlineEffect", R"({"EffectColor":"#9A5A12A0"})"));
}

ScreenPart Medal(float size) {
    const auto disc = [](const char* name, std::string_view color, float width, std::string_view rim, float rimWidth) {
        return ScreenPart(name).With(
            "UIImage",
            Plate(color, width / 2, fmt::format(R"("RaycastTarget":false,{},{})", shadow, Border(rim, rimWidth))));
    };
    // Fill takes its size off the whole width, half on each side: a size of 100 gives a face of
    // 83, with 8.5 of the ring all round. The caller places the medal and has to make it size by
    // size, since the corners and rims are reckoned from that.
    const float face = size * 0.83f;
    return ScreenPart("Medal")
        .Add(disc("Ring", "#F2A23AFF", size, "#FFE29AFF", size * 0.036f).Fill())
        .Add(disc("Face", blue, face, white, size * 0.024f).Fill({size - face, size - face}))
        .Add(ScreenPart("Level")
                 .Fill()
                 .With("UIText", Words("1", white, size * 0.45f, "MiddleCenter"))
                 .With("OutlineEffect", R"({"EffectColor":"#1B4F80B0"})"));
}

ScreenPart TapToGoOn(float size) {
    return std::move(Translated("Hint", "$client.Celebration.TapToGoOn", white, size)
                         .At({0.5f, 0}, {0, 64}, {900, 50})
                         .With("OutlineEffect", R"({"EffectColor":"#12304FD0"})"));
}

// The group also lets taps through, so the unseen text is not in the way of what lies below it.
ScreenPart Hint() { return std::move(TapToGoOn().With("CanvasGroup", R"({"Alpha":0,"BlocksRaycasts":false})")); }

ScreenPart ItemTile(std::string_view name, float size, std::optional<ScreenPart> mark) {
    // The cell keeps its full size while the tile inside is at scale 0, so it can be laid out
    // before anything shows.
    ScreenPart tile("Tile");
    // Until it appears.
    tile.Fill()
        .Scaled(0)
        .With("UIImage", Plate(card, size * 0.18f, fmt::format("{},{}", shadow, Border("#FFE29AFF", 6))))
        .Add(ScreenPart("Icon")
                 .Fill({size * 0.26f, size * 0.26f})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"))
        .Add(BlockView("Block"))
        .Add(CostumeView("Costume", R"({"_isRotate":true})"))
        .Add(ScreenPart("AmountPlate")
                 .At({1, 0}, {10, -12}, {size * 0.62f, size * 0.25f})
                 .Hidden()
                 .With("UIImage", Plate("#1F3140E8", size * 0.125f, R"("RaycastTarget":false)"))
                 .With("UIElementAmount", R"({"Text":"@/Amount","keepColor":true})")
                 .Add(ScreenPart("Amount").Fill().With("UIText", Words("", white, size * 0.16f, "MiddleCenter"))));
    if (mark) tile.Add(std::move(*mark));
    ScreenPart cell{std::string(name)};
    // The director sits on the cell, not on the tile it brings in. Holding at the end keeps the
    // tile shown once the timeline is over.
    cell.At({0.5f, 0.5f}, {}, {size, size})
        .With("Director", R"({"Timeline":"CelebrationTile","AtEnd":"Hold","Bindings":[{"track":"Tile","target":"@"}]})")
        .With("UIContentsLoaderItemInfo",
              R"({"_icon":"@/Tile/Icon","_blockIcon":"@/Tile/Block","_costumeIcon":"@/Tile/Costume",
"_amount":"@/Tile/AmountPlate"})")
        .Add(std::move(tile));
    return cell;
}

namespace {

ScreenPart AsyncImage(const char* name, float less) {
    return ScreenPart(name)
        .Fill({less, less})
        .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
        .With("UIElementImageAsync", R"({"_image":"@"})");
}
ScreenPart Sign(const char* name, std::string_view sign, float less) {
    return ScreenPart(name).Fill({less, less}).With("UIImage", Picture(fmt::format("Glyph_{}", sign), "#4CAF6AFF"));
}
// On a disc, as the pictures of other buildings.
ScreenPart NewHome(float size) {
    // Fill leaves 0.8 of the size, and a radius of 0.4 makes that a disc: 100 gives 80 and 40. The
    // building is 1.1 of the size, so it reaches beyond the disc.
    return ScreenPart("Home")
        .Fill({size * 0.2f, size * 0.2f})
        .With("UIImage", Plate("#CFE4F4FF", size * 0.4f, R"("RaycastTarget":false)"))
        .Add(ScreenPart("Building")
                 .At({0.5f, 0.5f}, {}, {size * 1.1f, size * 1.1f})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("BuildingPreviewImage", R"({"_option":{"ActiveSegmentSkin":true,"IsSnapshot":true}})"));
}

}

ScreenPart UnlockPicture(std::string_view path, float size) {
    ScreenPart pictures("Picture");
    // The four children bear the names of the states, so one shows at a time. The path has to lead
    // to this very part, as the states are set up with it.
    pictures.At({0.5f, 1}, {}, {size, size})
        .With("UIImage", Plate(card, size * 0.18f, fmt::format("{},{}", shadow, Border("#FFE29AFF", 6))))
        .Add(Sign("Site", "Tree", size * 0.4f))
        .Add(AsyncImage("Building", size * 0.2f))
        .Add(AsyncImage("Contents", size * 0.3f))
        .Add(NewHome(size));
    return std::move(MakeStates(pictures, path, {"Site", "Building", "Contents", "Home"}));
}

ScreenPart UnlockTile(std::string_view name, float size) {
    // The picture's path is fixed below, so the finished tile has to lie in a part called
    // Originals at the screen's root, under the name given here.
    ScreenPart tile("Tile");
    // Takes no taps until it appears.
    tile.Fill()
        .Scaled(0)
        .With("TouchArea", "{}")
        .Add(UnlockPicture(fmt::format("Originals/{}/Tile/Picture", name), size))
        .Add(ScreenPart("Name")
                 .At({0.5f, 0}, {0, 2}, {size * 1.1f, 34})
                 .With("UIText", fmt::format(R"({{"Color":"{}","RaycastTarget":false,"Style":{{"IsBold":true,
"Alignment":"MiddleCenter","BestFit":true,"BestFitMinSize":16,"BestFitMaxSize":26,"Horizontal":"Wrap"}}}})",
                                             white))
                 .With("OutlineEffect", R"({"EffectColor":"#15242FA0"})"));
    ScreenPart cell{std::string(name)};
    // The extra 44 below the picture hold the name: it ends at 2 + 34 = 36, which leaves 8 free
    // between them.
    cell.At({0.5f, 0.5f}, {}, {size, size + 44})
        .With("Director", R"({"Timeline":"CelebrationTile","AtEnd":"Hold","Bindings":[{"track":"Tile","target":"@"}]})")
        .With(
            "Button",
            R"({"TargetGraphic":"@/Tile/Picture:UIImage","OnClick":{"calls":[{"target":"@:UIEarthRestoreCenterLevelUpUnlockCellPresenter","operation":"HandleOnClickCell"}]}})")
        .With(
            "UIEarthRestoreCenterLevelUpUnlockCellPresenter",
            R"({"_simpleFSMController":"@/Tile/Picture","_nameText":"@/Tile/Name","_buildingPreview":"@/Tile/Picture/Home/Building",
"_buildingIconImage":"@/Tile/Picture/Building","_itemIconImage":"@/Tile/Picture/Contents","_tooltipTarget":"@"})")
        .Add(std::move(tile));
    return cell;
}

ScreenPart CellRows(Vector2 position, Vector2 size, std::string_view layout) {
    ScreenPart rows("Cells");
    // Moves sideways only. The fitter sizes Content to its cells, so a long row grows past the
    // view and can be scrolled. The layout is raw JSON for the rows.
    return rows.At({0.5f, 0.5f}, position, size)
        .With("ScrollRect", R"({"Content":"@/Content","Vertical":false})")
        .With("UIRewardAppearEffector", R"({"_cellAppearanceDelay":0.22,"_delayAcceleration":1.08})")
        .Add(ScreenPart("Content")
                 .At({0.5f, 0.5f}, {}, size)
                 .With("RewardRows", layout)
                 .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize","VerticalFit":"PreferredSize"})"));
}

ScreenPart& MakeEntrance(ScreenPart& screen, std::string_view timeline, std::initializer_list<Reaction> reactions) {
    std::string list;
    for (const auto& [signal, target, operation] : reactions) {
        list += fmt::format(R"({{"signal":"{}","reaction":{{"calls":[{{"target":"{}","operation":"{}"}}]}}}},)", signal,
                            target, operation);
    }
    // Cuts off the comma after the last entry. Without reactions there is none to cut, and
    // pop_back on an empty string is undefined; the list is then written as [].
    if (!list.empty()) list.pop_back();
    // The dots stand for the root, so the part passed in has to be the root of its screen. It is
    // changed in place and returned by reference, not copied.
    return screen
        .With(
            "Director",
            fmt::format(
                R"({{"Timeline":"{}","PlaysOnAwake":true,"AtEnd":"Hold","Bindings":[{{"track":"Screen","target":"."}}]}})",
                timeline))
        .With("SignalReceiver", fmt::format(R"({{"Reactions":[{}]}})", list))
        .With("CutsceneReceiver", "{}")
        .With("SkippableTimelineDirectorStateBehaviour", R"({"_cutsceneReceiver":"."})");
}

}

}
