/*
 * Builds the row that tells who built an attraction and whose design it follows. AttractionMakers
 * sets two tiles of equal size side by side, and each holds its variants on top of one another: a
 * licence or a plain card for the builder, and one of three states for the design.
 * UIAttractionMakersPresenter gets paths to the variants and receives the clicks. The row is bound
 * to one place, Safe/Card/Makers, and a panel that uses it must put it there.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/DetailParts.h"

// Who has built an attraction, and after whose design.
namespace Nimb::Content::DetailParts {

namespace {

constexpr Vector2 makerSize{396, 156};

ScreenPart License(const char* name) {
    // The licence keeps its own layout of 560 by 220 and is scaled as a whole. 396 / 560 is about
    // 0.707, which makes it 155.6 high and so fits the 156 of the tile.
    constexpr Vector2 original{560, 220};
    return CreatorLicense(name).At({0.5f, 0.5f}, {}, original).Scaled(makerSize.x / original.x);
}

// For players who are no creators.
ScreenPart UnrankedMaker() {
    // The name and the picture are filled through the pipes. The shaking of the name does not
    // start by itself, and it is kept after it has run, so it can be played again.
    return ScreenPart("Unranked")
        .Fill()
        .With("UIImage", Plate(inner, 28))
        .With("PipelineDefComponent",
              Pipes({Pipe("UserNamePlugDef", "", R"({"type":"SetTextActionDef","Text":"@/Name"})"),
                     Pipe("MypoCostumeAppearancePlugDef", "",
                          R"({"type":"SetMypoProfileImageActionDef","MypoProfileImagePresenter":"@/Avatar"})")}))
        .With("GroupTweenerBehaviour", R"({"Tweens":["@/Name"]})")
        .Add(Avatar({0, 0.5f}, {20, 0}, 112))
        .Add(
            ScreenPart("Name")
                .At({0, 0.5f}, {152, 18}, {228, 44})
                .With("UIText", FittingWords(text, 32, "MiddleLeft"))
                .With("TweenAnimation",
                      R"({"Kind":"ShakePosition","Vector":[14,0,0],"Duration":0.4,"AutoPlay":false,"AutoKill":false})"))
        .Add(Says("Role", "BuildingDetail.Builder", {muted, 24, "MiddleLeft"}).At({0, 0.5f}, {152, -24}, {228, 34}));
}

ScreenPart OwnDesign() {
    return ScreenPart("Own")
        .Fill()
        .With("UIImage", Plate(inner, 28))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {36, 0}, {72, 72}).With("UIImage", Picture("Glyph_Blueprint", blue)))
        .Add(Says("Label", "BuildingDetail.OwnDesign", {text, 30, "MiddleLeft"}).At({0, 0.5f}, {136, 0}, {244, 50}));
}

ScreenPart PlayersDesign() {
    ScreenPart blueprint("Blueprint");
    blueprint.At({1, 0}, {-10, 10}, {64, 64}).With("UIImage", Plate(blue, 32)).Add(Glyph("Blueprint", white, 24));
    // The button lies on the licence within the Design tile, whose click opens something else, so
    // it needs its own operation.
    CallsOnClick(blueprint, "Safe/Card/Makers:UIAttractionMakersPresenter", "HandleOnClickShowBlueprintInfo");
    return ScreenPart("Player").Fill().Add(License("License")).Add(std::move(blueprint));
}

// Of the makers of the game, who have several names.
ScreenPart OfficialDesign(std::string_view path) {
    ScreenPart names("Names");
    names.At({0, 0.5f}, {136, 0}, {244, 50}).With("UIElementHjwIcon", R"({"_simpleFSMController":"@"})");
    // The word goes into both the part and the translation key: Premium gives NamePremium and
    // $client.HJW.PremiumTooltipTitle. A new word also needs its state in the MakeStates call
    // below.
    for (const std::string_view name : {"", "Premium", "VeskAcademy"}) {
        names.Add(
            ScreenPart(fmt::format("Name{}", name))
                .Fill()
                .With("UIText", FittingWords(text, 30, "MiddleLeft"))
                .With("LocalizedText",
                      fmt::format(R"({{"Text":"@","_overrideKey":true,"_key":"$client.HJW.{}TooltipTitle"}})", name)));
    }
    MakeStates(names, fmt::format("{}/Names", path), {"Name", "NamePremium", "NameVeskAcademy"});
    return ScreenPart("Official")
        .Fill()
        .With("UIImage", Plate(inner, 28))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {36, 0}, {72, 72}).With("UIImage", Picture("Glyph_Special", orange)))
        .Add(std::move(names));
}

}

ScreenPart AttractionMakers() {
    constexpr std::string_view path = "Safe/Card/Makers", presenter = "Safe/Card/Makers:UIAttractionMakersPresenter";
    ScreenPart maker("Maker"), design("Design"), makers("Makers");
    // The tiles have no image of their own, so TouchArea gives them a surface for taps.
    maker.At({0, 0.5f}, {}, makerSize).With("TouchArea", "{}").Add(License("License")).Add(UnrankedMaker());
    CallsOnClick(maker, presenter, "HandleOnClickMakerProfile");
    design.At({1, 0.5f}, {}, makerSize)
        .With("TouchArea", "{}")
        .Add(OwnDesign())
        .Add(PlayersDesign())
        .Add(OfficialDesign(fmt::format("{}/Design/Official", path)));
    CallsOnClick(design, presenter, "HandleOnClickOriginMakerProfile");
    MakeStates(design, fmt::format("{}/Design", path), {"Own", "Player", "Official"});
    // Starts at 168 and ends at 324 below the top of the card. Unranked is handed over twice, as
    // the plain card and as _unrankedYouMark.
    return makers.At({0.5f, 1}, {0, -168}, {rowWidth, makerSize.y})
        .With("UIAttractionMakersPresenter", R"({"_makerLicense":"@/Maker/License","_unrankedMaker":"@/Maker/Unranked",
"_unrankedYouMark":"@/Maker/Unranked","_designState":"@/Design","_originMakerLicense":"@/Design/Player/License",
"_blueprintButton":"@/Design/Player/Blueprint","_hjwIcon":"@/Design/Official/Names"})")
        .Add(std::move(maker))
        .Add(std::move(design));
}

}
