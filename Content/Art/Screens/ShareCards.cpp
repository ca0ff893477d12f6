/*
 * Builds four popups for sharing and registers them as templates. Three of them fill a postcard of
 * fixed size, with a QR code in its lower right corner, and pass it to SharePopup, which sets the
 * buttons around it. The card is what gets rendered into a texture, so whatever lies inside it
 * ends up in the shared picture. The fourth, for attractions, has no postcard and only offers two
 * buttons. Presenters find their parts by the paths in the JSON, which have to follow the names of
 * the parts.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/PlayMapCards.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// What players send to each other: cards with a code that leads into the game.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// So large that phones can read the code even from a picture of a small screen.
constexpr float codeSize = 480, side = 28;
// Sizes on the card are reckoned from this one, in its own units.
constexpr Vector2 postcard{1480, 800};
// What is left of the code: 1480 - 480 - 3 * 28 = 916 wide, for the two outer margins and the gap
// between, and 800 - 2 * 28 = 744 high.
constexpr Vector2 besideCode{postcard.x - codeSize - side * 3, postcard.y - side * 2};

// The component draws into the image on the same part; what it encodes is set by the presenter
// that gets the path Card/Code.
ScreenPart Code() {
    return ScreenPart("Code")
        .At({1, 0}, {-side, side}, {codeSize, codeSize})
        .With("UIImage", R"({"RaycastTarget":false})")
        .With("QRCodeImage", R"({"_image":"@"})");
}

// Its corners are nearly square, since pictures have no other ones.
ScreenPart Postcard() {
    return ScreenPart("Card")
        .At({0.5f, 0.5f}, {0, 70}, postcard)
        .With("UIImage", Plate(card, 6, shadow))
        .With("RenderUIIntoTextureBehaviour", "{}");
}

// Whether players keep pictures of the card, too.
enum class Saving { Yes, No };
// Below and beside the card, so that pictures of it are without them.
ScreenPart SharePopup(std::string_view component, std::string_view fields, ScreenPart postcardPart,
                      Saving saving = Saving::Yes) {
    // The buttons call the component that the popup itself carries. It needs OnClickCopyLink and
    // OnClickShare, and OnClickSave too unless saving is off.
    const std::string target = fmt::format(".:{}", component);
    ScreenPart close = SignButton("Close", "Close", "@:PopupCloseActionBehaviour", "Execute", 92);
    // Reckoned from the middle of the screen, while the card sits 70 above it. The centre at 740 +
    // 76 = 816 leaves 30 between the card's edge and the button, and 424 + 46 = 470 brings its top
    // level with the card's.
    close.At({0.5f, 0.5f}, {postcard.x / 2 + 76, postcard.y / 2 + 24}, {92, 92})
        .With("PopupCloseActionBehaviour", "{}");
    const auto button = [&](const char* name, const char* key, std::string_view color, const char* operation, float x) {
        ScreenPart made = MainButton(name, key, color, target, operation);
        return std::move(made.At({0.5f, 0.5f}, {x, -412}, {440, mainButtonHeight}));
    };
    ScreenPart popup = Popup(component, fields, std::move(postcardPart));
    if (saving == Saving::Yes) popup.Add(button("Save", "Share.Save", blue, "OnClickSave", 0));
    // Buttons are 440 wide, so centres 480 apart leave gaps of 40. Three stand at -480, 0 and 480;
    // without Save the two left move to -240 and 240, which keeps the same gap.
    const float place = saving == Saving::Yes ? 480 : 240;
    return popup.Add(std::move(close))
        .Add(button("CopyLink", "Share.CopyLink", blue, "OnClickCopyLink", -place))
        .Add(button("Share", "Share.Send", orange, "OnClickShare", place));
}

// The name is what the presenter's path looks for, and the sign only picks the picture, so the two
// may differ, as they do for Experience. At 230 wide, positions 24 and 270 leave 16 between two of
// them.
ScreenPart Gain(std::string_view name, std::string_view sign, std::string_view color, float position) {
    return ScreenPart(std::string(name))
        .At({0, 0}, {position, 24}, {230, 64})
        .With("UIImage", Plate(card, 32, unseen))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {20, 0}, {40, 40})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), color)))
        .Add(Told("Amount", {text, 32, "MiddleLeft"}).At({0, 0.5f}, {76, 0}, {140, 48}));
}

// The 110 left above are the 90 of the card's name and a gap of 20.
ScreenPart SharedBuilding() {
    ScreenPart building("Building");
    return building.At({0, 0}, {side, side}, {besideCode.x, besideCode.y - 110})
        .With("UIImage", Plate(white, 24, unseen))
        .With("GradientEffect", R"({"FirstColor":"#CDE9F5FF","SecondColor":"#EEF8FDFF"})")
        .Add(ScreenPart("Preview")
                 .Fill({20, 20}, {0, 20})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("BuildingPreviewImage",
                       R"({"_settingsOverride":"BuildingPictureSettings","_option":{"ActiveSegmentSkin":true}})"))
        .Add(Gain("Essence", "Essence", green, 24))
        .Add(Gain("Experience", "Perk", orange, 270))
        .Add(BuildingSize("Size").At({1, 0}, {-24, 30}, {150, 52}));
}

ScreenPart Maker() {
    constexpr Vector2 license{560, 220};
    // Scaled down to the width of the code below it: 480 / 560 is about 0.857, which makes the
    // height of 220 about 189. The Game line in BlueprintCard counts on that, starting 198 below
    // the licence's top.
    return std::move(CreatorLicense("Maker").At({1, 1}, {-side, -side}, license).Scaled(codeSize / license.x));
}

ScreenPart BlueprintCard() {
    ScreenPart paper = Postcard();
    paper.Add(Told("Name", {text, 56, "MiddleLeft"}).At({0, 1}, {side + 16, -side}, {besideCode.x - 32, 90}))
        .Add(SharedBuilding())
        .Add(Maker())
        .Add(Code())
        .Add(SeenIn(Says("Game", "Share.Game", {muted, 26, "MiddleRight"})
                        .At({1, 1}, {-side, -side - 198}, {codeSize, 36})
                        .Hidden(),
                    "01"));
    // The look is the popup itself, as that is where the controller added below sits. Its state
    // decides whether the Game line, hidden at first, is seen on the card.
    return SharePopup("ShareBlueprintPopupPresenter",
                      R"({"_creatorLicensePresenter":"Card/Maker","_blueprintNameText":"Card/Name",
"_veskMasterExpText":"Card/Building/Experience/Amount","_greenEssenceText":"Card/Building/Essence/Amount",
"_buildingPreviewImage":"Card/Building/Preview","_buildingSizePresenter":"Card/Building/Size","_qrCodeImage":"Card/Code",
"_cardLook":".","_renderUIIntoTexture":"Card"})",
                      std::move(paper))
        .With("SimpleFSMController", TwoStates({"Card/Game:SimpleFSMSetActive"}));
}

// Five of these and four gaps of 14 are 5 * 172 + 4 * 14 = 916, exactly the width beside the code.
// Another width or gap changes how many fit in a line.
constexpr Vector2 neededBlock{172, 150};

// A hidden pattern for the presenter's block cells. It lies beside the Blocks grid and not in it,
// so it takes up no place there.
ScreenPart NeededBlock() {
    return ScreenPart("Block")
        .At({0, 1}, {}, neededBlock)
        .Hidden()
        .With("UIImage", Plate(cell, 22, unseen))
        .With("ShareHelpSpecialBlockCell", R"({"_codeText":"@/Name","_blockIcon":"@/Picture","_amount":"@/Amount"})")
        .Add(ScreenPart("Picture")
                 .At({0.5f, 1}, {0, -4}, {108, 108})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("UIMeshRender", R"({"Scale":[0.29,0.29,0.29],"Position":[0,-0.42,0],"ViewAngle":[-20,0,0]})")
                 .With("PreviewLight", "{}")
                 .With("UIContentsLoaderBlockMesh", "{}"))
        .Add(Told("Name", {calm, 24}).At({0.5f, 0}, {0, 6}, {neededBlock.x - 16, 34}))
        .Add(ScreenPart("Plate").At({1, 1}, {-8, -8}, {56, 40}).With("UIImage", Plate(white, 20, unseen)))
        .Add(Told("Amount", {text, 26})
                 .At({1, 1}, {-8, -8}, {56, 40})
                 .With("UIElementAmount", R"({"Text":"@","keepColor":true})"));
}

// The 334 taken from the height are the two lines of blocks below, 2 * 150 + 14 = 314, and a gap
// of 20. It is a plain number, so it has to change along with the height of neededBlock.
ScreenPart Asking() {
    return ScreenPart("Asking")
        .At({0, 1}, {side, -side}, {besideCode.x, besideCode.y - 334})
        .With("UIImage", Plate(white, 24, unseen))
        .With("GradientEffect", R"({"FirstColor":"#CDE9F5FF","SecondColor":"#EEF8FDFF"})")
        .Add(ScreenPart("Pipo")
                 .At({0, 0}, {0, 0}, {380, besideCode.y - 334})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("PipoPreviewImage", R"({"_rotatedByDrag":false})"))
        .Add(Told("Name", {text, 44, "MiddleLeft"})
                 .At({0, 1}, {380, -64}, {480, 64})
                 .With("UIUserNameText", R"({"_nameText":"@"})"))
        .Add(Lines("Text", {calm, 36, "UpperLeft"})
                 .At({0, 1}, {380, -144}, {480, 180})
                 .With("LocalizedText", R"({"Text":"@","_overrideKey":true,"_key":"$client.Share.Help"})"));
}

ScreenPart HelpCard() {
    ScreenPart paper = Postcard(), blocks("Blocks");
    blocks.At({0, 0}, {side, side}, {besideCode.x, neededBlock.y * 2 + 14})
        .With("GridLayoutGroup",
              fmt::format(R"({{"CellSize":[{},{}],"Spacing":[14,14]}})", neededBlock.x, neededBlock.y));
    // Has the size of a block, so that it fits the grid as one more cell, and is a hidden pattern
    // as well.
    ScreenPart more("More");
    more.At({0, 1}, {}, neededBlock).Hidden().With("UIImage", Plate(cell, 22, unseen)).Add(Glyph("Plus", calm, 84));
    paper.Add(Asking())
        .Add(std::move(blocks))
        .Add(NeededBlock())
        .Add(std::move(more))
        .Add(Says("Scan", "Share.Scan", {text, 44}).At({1, 1}, {-side, -side - 40}, {codeSize, 150}))
        .Add(Code());
    return SharePopup("ShareHelpSpecialBlockPopupPresenter",
                      R"({"_blockCell":"Card/Block","_moreCell":"Card/More","_userName":"Card/Asking/Name",
"_contentRoot":"Card/Blocks","_pipo":"Card/Asking/Pipo","_qrCodeImage":"Card/Code","_renderUIIntoTexture":"Card",
"_pose":"SayHiR","_frame":40})",
                      std::move(paper));
}

ScreenPart SharedMap() {
    using namespace PlayMapCards;
    constexpr Vector2 window{besideCode.x, 424};
    ScreenPart map("Map"), picture = MapPicture("Window", window, 24);
    // The presenter uses the pipeline on this same part, which fills the picture, the texts and
    // the facts. The facts named here are the ones the loop below adds; a new one belongs in both
    // places.
    map.At({0, 0}, {side, side}, besideCode)
        .With("PipelineDefComponent", Pipes({ShowsPicture("@/Window"), ShowsText("PlayMapNamePlugDef", "@/Name"),
                                             ShowsText("PlayMapDescPlugDef", "@/Text"), ShowsFact(MapFact::Plays, "@"),
                                             ShowsFact(MapFact::Players, "@"), ShowsFact(MapFact::Size, "@")}))
        .With("UIPlayMapCellBasePresenter", R"({"_pipelineDefComponent":"@"})")
        .Add(Told("Name", {text, 56, "MiddleLeft"}).At({0, 1}, {16, 0}, {besideCode.x - 32, 90}))
        .Add(std::move(picture.At({0, 1}, {0, -106}, window)))
        .Add(Lines("Text", {calm, 32, "UpperLeft"}).At({0, 0}, {16, 76}, {besideCode.x - 32, 124}));
    // Facts are 170 wide and 190 apart, so they start at 16, 206 and 396 with gaps of 20. The
    // order of the list is their order on the card, from left to right.
    float left = 16;
    for (const MapFact fact : {MapFact::Players, MapFact::Size, MapFact::Plays}) {
        map.Add(std::move(Fact(fact, 32).At({0, 0}, {left, 8}, {170, 52})));
        left += 190;
    }
    return map;
}

ScreenPart PlayMapCard() {
    ScreenPart paper = Postcard();
    paper.Add(SharedMap()).Add(Maker()).Add(Code());
    // Without saving, the presenter is never asked for OnClickSave.
    return SharePopup("SharePlayMapPopupPresenter",
                      R"({"_mapCellPresenter":"Card/Map","_creatorLicensePresenter":"Card/Maker",
"_qrCodeImage":"Card/Code","_renderUIIntoTexture":"Card"})",
                      std::move(paper), Saving::No);
}

// The layout leaves the buttons their own size and centres them as a group. The presenter is given
// only the path of the Timelapse button, while CopyLink just calls it.
ScreenPart AttractionPopup() {
    constexpr std::string_view target = ".:ShareAttractionPopupPresenter";
    ScreenPart ways("Ways"), paper = Card({760, 440}, "Share.Title");
    ways.At({0.5f, 0}, {0, 44}, {640, 256})
        .With("VerticalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":24,"ControlWidth":false,"ControlHeight":false})")
        .Add(MainButton("Timelapse", "Share.Timelapse", orange, target, "OnClickOpenTimelapsePanel",
                        {640, mainButtonHeight}))
        .Add(MainButton("CopyLink", "Share.CopyLink", blue, target, "OnClickCopyDeepLink", {640, mainButtonHeight}));
    return Popup("ShareAttractionPopupPresenter", R"({"_timelapseButton":"Card/Ways/Timelapse"})",
                 std::move(paper.Add(std::move(ways))));
}

// The names given here are those the templates are known by; the functions above are called from
// nowhere else.
const RegisterScreens shareCards([](ScreenFolder& screens) {
    screens.Add("UIShareAttractionPopup", AttractionPopup());
    screens.Add("UIShareBlueprintPopup", BlueprintCard());
    screens.Add("UIShareHelpSpecialBlockPopup", HelpCard());
    screens.Add("UISharePlayMapPopup", PlayMapCard());
});

}

}
