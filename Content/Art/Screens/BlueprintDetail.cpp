/*
 * Builds the blueprint popup as a tree of ScreenParts and registers it as UIBlueprintDetailPopup.
 * Views on the left and Side on the right hang under Card, and the presenter on the root is joined
 * to them by paths written into JSON text, so a renamed or moved part needs its paths changed as
 * well. Most clicks go back to that presenter by method name. What is seen depends on state
 * controllers, among them one on the root for the maker, one on Views, one on Buy and one on Like.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BlueprintCards.h"
#include "Content/Art/Screens/BuildingCatalogParts.h"
#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/ListParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// All that there is to know of a blueprint. On the left stands the building, its blocks, or who has bought it.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace BuildingCatalogParts;
using namespace BlueprintCards;

namespace {

// The dot is the root of the popup, and the name after the colon is a component on it. The click
// helpers take this together with a method name, so it has to agree with the component that
// DetailPopup adds to the root.
constexpr std::string_view popup = ".:UIBlueprintDetailPopupPresenter";
// Views stands 28 from the left edge of the card, and (896 - 840) / 2 = 28 is left above and below
// it too. It ends at 28 + 1050 = 1078, while Side begins at 1760 - 40 - 600 = 1120, so 42 lie
// between them.
constexpr Vector2 cardSize{1760, 896}, viewSize{1050, 840};
// Buy and Blocks share the width of Side: 600 - 384 - 16 = 200 is left for Blocks. The 88 are the
// 72 of Head and a gap of 16 below it.
constexpr float width = 600, buyWidth = 384, headHeight = 88;
// Show takes these names to tell in which states a part is seen, and Switch lists the components
// that change with the state. A part needs both: its states from Show and its path in the Switch
// of the same constant.
constexpr States viewStates{"Building", "Blocks", "Buyers"};
// Who has made it, and what the two buttons offer.
constexpr States makerStates{"Player", "OtherPlayer", "Game"};
constexpr States buyStates{"Own", "Buyable", "NotForSale"};
constexpr States likeStates{"Hidden", "CanLike", "Done"};

// Views switches this part by the name Building, and the popup finds the picture at
// Building/Preview, so neither name can change alone.
ScreenPart Building() {
    return Sky("Building", 32)
        .Fill()
        .Add(ScreenPart("Preview")
                 .Fill()
                 .With("RawImage", "{}")
                 .With("PreviewSelfRotateBehaviour", "{}")
                 .With("BuildingPreviewImage", R"({"_settingsOverride":"BuildingPictureSettings",
"_option":{"ActiveSegmentSkin":true},"_enableZoom":true})"));
}

// A hidden row which the list in Buyers names as its Original. Its pipeline fills Name and Avatar,
// and UIUserProfilePresenter finds that pipeline on the row itself.
ScreenPart Buyer() {
    ScreenPart buyer("Buyer"), follow("Follow");
    const auto word = [](const char* name, const char* key) {
        return ScreenPart(name)
            .Fill({30, 12})
            .With("UIText", FittingWords(white, 30, "MiddleCenter"))
            .With("LocalizedText", Translated(key));
    };
    // The handler sits on the row and not on Follow, so "@" would point to the wrong part and the
    // path is spelled out from the root of the popup. It has to keep up with the names of all
    // parts from Card down to Buyer. The result can be dropped because CallsOnClick changes the
    // part that it is given.
    CallsOnClick(follow.At({1, 0.5f}, {-24, 0}, {230, 84}).With("UIImage", Plate(blue, 42)),
                 "Card/Views/Buyers/List/View/Content/Buyer:UIBlueprintInteractionUserListCellPresenter",
                 "HandleOnClickFollow");
    // The digits stand for the two states in their order: "10" is seen in the first and "01" in
    // the second. So the first state shows Following, the second Follow, and never both words at
    // once.
    follow.With("SimpleFSMController", TwoStates({"@/Following:SimpleFSMSetActive", "@/Follow:SimpleFSMSetActive"}))
        .Add(SeenIn(word("Following", "Following"), "10"))
        .Add(SeenIn(word("Follow", "Follow"), "01"));
    // The row is 1050 - 40 = 1010 wide and centred, which leaves 20 on either side of it.
    buyer.At({0.5f, 1}, {}, {viewSize.x - 40, 128}).Hidden().With("UIImage", Plate(inner, 32));
    return std::move(CallsOnClick(buyer, "@:UIBlueprintInteractionUserListCellPresenter", "HandleOnClickProfile")
                         .With("PipelineDefComponent",
                               Pipes({Pipe("UserNamePlugDef", "", R"({"type":"SetTextActionDef","Text":"@/Name"})"),
                                      FillAvatar("@/Avatar")}))
                         .With("UIUserProfilePresenter", R"({"_pipeline":"@"})")
                         .With("UIBlueprintInteractionUserListCellPresenter",
                               R"({"_userProfile":"@","_followingFSMController":"@/Follow"})")
                         .Add(FramedAvatar({0, 0.5f}, {20, 0}, 96))
                         .Add(ScreenPart("Name")
                                  .At({0, 0.5f}, {144, 0}, {500, 60})
                                  .With("UIText", FittingWords(text, 38, "MiddleLeft")))
                         .Add(std::move(follow)));
}

// The list and the words for an empty one lie in the same area. The presenter gets both, the words
// as its _emptyCover, so it can put one in the place of the other.
ScreenPart Buyers() {
    return ScreenPart("Buyers")
        .With("UIBlueprintInteractionUserListPresenter", R"({"_listView":"@/List","_emptyCover":"@/Nobody"})")
        .Add(ScrollView("List", "ListView", R"({"ItemTemplates":[{"Original":"@/View/Content/Buyer","Padding":16}]})",
                        ScreenPart("Content").At({0, 1}, {}, {viewSize.x, 10}).Add(Buyer()))
                 .Fill())
        .Add(ScreenPart("Nobody")
                 .Fill({80, 200})
                 .With("UIText", FittingWords(muted, 38, "MiddleCenter"))
                 .With("LocalizedText", Phrase("NoBuyers")));
}

// Leads back to the building. The blocks have titles of their own.
ScreenPart Head() {
    // Sends the popup back to its first view through the presenter on the root. It is the way out
    // of both Blocks and Buyers, since Head is shown in these two.
    ScreenPart back("Back");
    CallsOnClick(back.At({0, 0.5f}, {}, {72, 72}).With("UIImage", Plate(inner, 36)).Add(Glyph("Back", blue, 34)), popup,
                 "HandleOnClickGoToBuildingPreview");
    return ScreenPart("Head")
        .At({0.5f, 1}, {}, {viewSize.x, 72})
        .Add(std::move(back))
        .Add(viewStates.Show(ScreenPart("Title")
                                 .At({0, 0.5f}, {96, 0}, {600, 60})
                                 .With("UIText", FittingWords(text, 38, "MiddleLeft"))
                                 .With("LocalizedText", Phrase("Buyers")),
                             {"Buyers"}));
}

ScreenPart Views() {
    // Makes room for Head. The list loses 88 of its height and its middle moves down by half of
    // that, 44, so the lower edge stays where it was and the upper one comes down by the whole 88.
    const auto below = [](ScreenPart list) { return list.Fill({0, headHeight}, {0, -headHeight / 2}); };
    // Head and its Title are separate targets: in Building neither is seen, in Blocks Head without
    // the title, and in Buyers both. The paths start at Views itself, so the names of the parts
    // added below have to match them.
    return ScreenPart("Views")
        .At({0, 0.5f}, {28, 0}, viewSize)
        .With("SimpleFSMController", viewStates.Switch({"@/Building:SimpleFSMSetActive", "@/Blocks:SimpleFSMSetActive",
                                                        "@/Buyers:SimpleFSMSetActive", "@/Head:SimpleFSMSetActive",
                                                        "@/Head/Title:SimpleFSMSetActive"}))
        .Add(viewStates.Show(Building(), {"Building"}))
        .Add(viewStates.Show(below(ListParts::BlockList("Blocks")), {"Blocks"}))
        .Add(viewStates.Show(below(Buyers()), {"Buyers"}))
        .Add(viewStates.Show(Head(), {"Blocks", "Buyers"}));
}

// Sets no place or size of its own, as the HorizontalLayoutGroup of Gains lays it out. The name
// becomes part of a path: Summary looks for the number at Gains/Essence/Text and
// Gains/Master/Text. The text stays without words here because the summary's presenter holds it.
ScreenPart Gain(const char* name, std::string_view icon) {
    return ScreenPart(name)
        .With("UIImage", Plate(inner, 24, unseen))
        .Add(ScreenPart("Icon").At({0, 0.5f}, {12, 0}, {56, 56}).With("UIImage", Picture(icon, white)))
        .Add(ScreenPart("Text").At({0, 0.5f}, {82, 0}, {100, 46}).With("UIText", FittingWords(text, 30, "MiddleLeft")));
}

// Its blocks, and what they yield.
ScreenPart Summary() {
    // The button All is laid over the right end of the block amounts, and leads to the view with
    // the full list of blocks.
    ScreenPart summary("Summary"), blocks = BlockAmounts("Blocks"), all("All");
    // The plate has an alpha of 01, so it is as good as invisible. It is there to be hit: a button
    // in Unity needs a graphic that takes the touch, and without the plate the space between the
    // label and the arrow would not react.
    all.At({1, 0.5f}, {}, {220, 92}).With("UIImage", Plate("#FFFFFF01", 24));
    CallsOnClick(all, popup, "HandleOnClickBlockList")
        .Add(ScreenPart("Label")
                 .At({1, 0.5f}, {-58, 0}, {140, 44})
                 .With("UIText", FittingWords(calm, 28, "MiddleRight"))
                 .With("LocalizedText", Said("Blocks")))
        .Add(ScreenPart("Next").At({1, 0.5f}, {-14, 0}, {44, 44}).With("UIImage", Picture("Glyph_Next", calm)));
    // The height of 192 holds the gains with 80 at the top, the blocks with 92 at the bottom and
    // 20 between them. Paths with "@" lead to parts of the summary, while the price of building
    // and the size stand beside it in Side and need the whole path from the root.
    summary.At({0.5f, 1}, {0, -154}, {width, 192})
        .With("UIBlueprintDetailSummeryPresenter",
              R"({"_veskMasterExpText":"@/Gains/Master/Text","_greenEssenceText":"@/Gains/Essence/Text",
"_constructionPrice":"Card/Side/Blocks","_buildingSize":"Card/Side/Size","_blockAmounts":"@/Blocks"})")
        .Add(ScreenPart("Gains")
                 .At({0.5f, 1}, {}, {width, 80})
                 .With("HorizontalLayoutGroup", R"({"Spacing":12,"ExpandWidth":true,"ExpandHeight":true})")
                 .Add(Gain("Essence", "Icon_Currency_GreenEssence"))
                 .Add(Gain("Master", "Icon_Misc_VeskMasterExp")))
        .Add(blocks.At({0.5f, 0}, {}, {width, 92}).Add(std::move(all)));
    return summary;
}

// Who has made it: a player, or the makers of the game.
ScreenPart Maker() {
    // License and Official take the same place, one for each state, and a click on either calls
    // the same method of the popup. Both are 560 wide and fit into the frame of 600 by 224.
    ScreenPart maker("Maker"), license = CreatorLicense("License"), official("Official");
    CallsOnClick(license.At({0.5f, 0.5f}, {}, {560, 220}), popup, "HandleOnClickOriginMaker");
    // UIElementHjwIcon wants a state controller, so this one gives it four states without any
    // targets. Changing between them alters nothing that is seen.
    official.At({0.5f, 0.5f}, {}, {560, 130})
        .With("UIImage", Plate(inner, 32))
        .With("SimpleFSMController", R"({"_transitions":[{"State":0},{"State":1},{"State":2},{"State":3}]})")
        .With("UIElementHjwIcon", R"({"_simpleFSMController":"@"})")
        .Add(ScreenPart("Sign").At({0, 0.5f}, {36, 0}, {72, 72}).With("UIImage", Picture("Glyph_Member", blue)))
        .Add(ScreenPart("Text")
                 .At({0, 0.5f}, {134, 0}, {380, 60})
                 .With("UIText", FittingWords(text, 36, "MiddleLeft"))
                 .With("LocalizedText", Phrase("Official")));
    CallsOnClick(official, popup, "HandleOnClickOriginMaker");
    maker.At({0.5f, 1}, {0, -358}, {width, 224});
    // MakeStates gets the path of Maker from the root of the popup and the names of the two parts,
    // so the names have to be the ones given to them above.
    return std::move(
        MakeStates(maker, "Card/Side/Maker", {"License", "Official"}).Add(std::move(license)).Add(std::move(official)));
}

// Three of these stand in one row at 0, 205 and 410. Each is 190 wide, which leaves 15 between
// them, and the last ends at 410 + 190 = 600, the full width of Side. They stand 166 above its
// lower edge, 12 over the top of Buy at 48 + 106 = 154.
ScreenPart SideButton(const char* name, const char* sign, std::string_view color, float position) {
    ScreenPart button(name);
    return button.At({0, 0}, {position, 166}, {190, 84})
        .With("UIImage", Plate(inner, 44))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {28, 0}, {44, 44})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), color)));
}

// Pale once the player likes it.
ScreenPart Like() {
    // The name and the glyph happen to be the same word, but they serve different ends: the first
    // is part of the paths in DetailPopup, the second picks the picture Glyph_Like.
    ScreenPart like = SideButton("Like", "Like", red, 0);
    CallsOnClick(like, popup, "HandleOnClickLike");
    // Colors and Looks take what holds in general and then the exceptions. The plate is pale in
    // Done alone, and the Button is enabled in CanLike alone, so a blueprint that is already liked
    // takes no second click. The Button comes from CallsOnClick, as nothing else here adds one.
    return like.With("SimpleFSMGraphicColor", likeStates.Colors(inner, {{"Done", "#FBE0DDFF"}}))
        .With("SimpleFSMComponentEnabled",
              likeStates.Looks(R"("Enabled":false)", {{"CanLike", R"("Enabled":true)"}}, "@:Button"))
        .With("SimpleFSMController", likeStates.Switch({"@:SimpleFSMGraphicColor", "@:SimpleFSMComponentEnabled"}))
        .With("UIBlueprintInteractionCountPresenter", R"({"_likeCountText":"@/Text","_formatWithSIUnit":true})")
        .Add(ScreenPart("Text").At({0, 0.5f}, {86, 0}, {90, 50}).With("UIText", FittingWords(text, 34, "MiddleLeft")))
        .Add(std::move(LikeSparks().At({0, 0.5f}, {50, 0}, {10, 10})));
}

// The words may belong to a temporary string of the caller, as with Phrase("Share") in Side. That
// lives only until the end of the caller's statement, so they are copied into the part here. At 80
// the text starts just after the sign, which ends at 28 + 44 = 72.
ScreenPart WordButton(const char* name, const char* sign, float position, std::string_view words,
                      std::string_view operation) {
    ScreenPart button = SideButton(name, sign, blue, position);
    return std::move(CallsOnClick(button, popup, operation)
                         .Add(ScreenPart("Text")
                                  .At({0, 0.5f}, {80, 0}, {100, 50})
                                  .With("UIText", FittingWords(text, 28, "MiddleLeft"))
                                  .With("LocalizedText", std::string(words))));
}

// Only what others have made costs anything.
ScreenPart Buy() {
    // The key is also the name of the part. That is why the controller below finds "@/Get",
    // "@/Buy" and "@/NotForSale"; another key needs another path there.
    const auto words = [](const char* key) {
        return ScreenPart(key).With("UIText", Words("", white, 44, "MiddleCenter")).With("LocalizedText", Phrase(key));
    };
    ScreenPart buy("Buy");
    // One controller rules the whole button. Own shows Get; Buyable shows Buy and Price side by
    // side, centred by the layout group, which passes over inactive parts; NotForSale turns the
    // plate to the locked colour and disables the Button. It also switches ForOne, which lies
    // outside the button in Side and so has a full path.
    buy.At({0, 0}, {0, 48}, {buyWidth, 106})
        .With("UIImage", Plate(orange, 36, shadow))
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":28})")
        .With("SimpleFSMGraphicColor", buyStates.Colors(orange, {{"NotForSale", locked}}))
        .With("SimpleFSMComponentEnabled",
              buyStates.Looks(R"("Enabled":true)", {{"NotForSale", R"("Enabled":false)"}}, "@:Button"))
        .With("SimpleFSMController",
              buyStates.Switch({"@:SimpleFSMGraphicColor", "@:SimpleFSMComponentEnabled", "@/Get:SimpleFSMSetActive",
                                "@/Buy:SimpleFSMSetActive", "@/Price:SimpleFSMSetActive",
                                "@/NotForSale:SimpleFSMSetActive", "Card/Side/ForOne:SimpleFSMSetActive"}))
        .With("SceneObjectRegisterBehaviour", R"({"Id":"BuyBlueprint"})");
    ScreenPart price("Price");
    // The doubled braces become single ones in fmt::format, which would otherwise take them for
    // places to fill. DetailPopup hands this part to the presenter as Card/Side/Buy/Price.
    price.With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":10})")
        .With("UIElementPrice", fmt::format(R"({{"_amountText":"@/Amount","_enoughColor":"{}",
"_overrideNotEnoughColor":true,"_notEnoughColor":"#FFE0DCFF"}})",
                                            white))
        .Add(ScreenPart("Icon")
                 .With("UIImage", Picture("Glyph_Block", white))
                 .With("LayoutElement", R"({"PreferredWidth":48,"PreferredHeight":48})"))
        .Add(ScreenPart("Amount").With("UIText", Words("", white, 44, "MiddleLeft")));
    // PaysOnClick also brings the Button that the states above enable and disable. The four parts
    // are moved in last, under the names that the controller lists.
    return std::move(PaysOnClick(buy, popup, "HandleOnClickBuyBlueprint")
                         .Add(buyStates.Show(words("Get"), {"Own"}))
                         .Add(buyStates.Show(words("Buy"), {"Buyable"}))
                         .Add(buyStates.Show(std::move(price), {"Buyable"}))
                         .Add(buyStates.Show(words("NotForSale"), {"NotForSale"})));
}

// What it costs to build it, after the plan.
ScreenPart Blocks() {
    // Three parts are called Blocks and differ by their parents: this price at Card/Side/Blocks,
    // the amounts in Summary and the list in Views. Its width is 600 - 384 - 16 = 200. Summary's
    // presenter holds it as _constructionPrice, so no field of the popup names it.
    return ScreenPart("Blocks")
        .At({1, 0}, {0, 48}, {width - buyWidth - 16, 106})
        .With("UIImage", Plate(inner, 36, unseen))
        .With(
            "UIElementPrice",
            fmt::format(
                R"({{"_amountText":"@/Amount","_enoughColor":"{}","_overrideNotEnoughColor":true,"_notEnoughColor":"{}"}})",
                text, red))
        .Add(ScreenPart("Label")
                 .At({0.5f, 1}, {0, -10}, {176, 34})
                 .With("UIText", FittingWords(calm, 26, "MiddleCenter"))
                 .With("LocalizedText", Phrase("Blocks")))
        .Add(ScreenPart("Icon").At({0, 0}, {36, 12}, {44, 44}).With("UIImage", Picture("Glyph_Block", orange)))
        .Add(ScreenPart("Amount").At({0, 0}, {90, 8}, {100, 52}).With("UIText", FittingWords(text, 44, "MiddleLeft")));
}

// Places everything by hand in a column of 600 by 840. From the top, Summary takes 154 to 346 and
// Maker 358 to 582. From the bottom, ForOne takes 4 to 44, Buy and Blocks 48 to 154 and the three
// buttons 166 to 250, which is 590 from the top. Only 8 are left below Maker, so whatever grows
// pushes into its neighbour.
ScreenPart Side() {
    ScreenPart side("Side"), rename("Rename");
    CallsOnClick(rename.At({1, 1}, {-70, 0}, {72, 72}).With("UIImage", Plate(inner, 36)).Add(Glyph("Edit", blue, 34)),
                 popup, "HandleOnClickNameChange");
    // BuyersOf and ForOne get their states here, but their controllers sit elsewhere: on the root
    // of the popup and on Buy. In the state Game the button for the buyers is gone, and the other
    // two keep their places.
    return side.At({1, 0.5f}, {-40, 0}, {width, cardSize.y - 56})
        .Add(ScreenPart("Name").At({0, 1}, {}, {450, 70}).With("UIText", FittingWords(text, 50, "MiddleLeft")))
        .Add(std::move(rename))
        .Add(BlueprintGrade("Stars", 40).At({0, 1}, {0, -86}, {200, 40}))
        .Add(ScreenPart("Date").At({0, 1}, {224, -84}, {190, 44}).With("UIText", FittingWords(muted, 28, "MiddleLeft")))
        .Add(Summary())
        // Its tooltip lies over the summary.
        .Add(BuildingSize("Size").At({1, 1}, {0, -80}, {150, 52}))
        .Add(Maker())
        .Add(Like())
        .Add(makerStates.Show(WordButton("BuyersOf", "Member", 205, Phrase("Buyers"), "HandleOnClickBuyerList"),
                              {"Player", "OtherPlayer"}))
        .Add(WordButton("Share", "Share", 410, Phrase("Share"), "HandleOnClickShare"))
        .Add(Buy())
        .Add(Blocks())
        .Add(buyStates.Show(ScreenPart("ForOne")
                                .At({0, 0}, {0, 4}, {buyWidth, 40})
                                .With("UIText", FittingWords(muted, 28, "MiddleCenter"))
                                .With("LocalizedText", Phrase("ForOneBuilding")),
                            {"Own", "Buyable"}));
}

// The root has no name, so paths begin with Card or Currencies, and "." is the root itself.
// _blueprintType points there because the controller with the makerStates sits on it. The close
// button comes last in the card and is therefore drawn over Views and Side.
ScreenPart DetailPopup() {
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", R"({"RestoreIfPanelReactivated":true})")
        .With("SimpleFSMController", makerStates.Switch({"Card/Side/BuyersOf:SimpleFSMSetActive"}))
        .With(
            "UIBlueprintDetailPopupPresenter",
            R"({"_views":"Card/Views","_blueprintType":".","_purchaseButton":"Card/Side/Buy","_likeButton":"Card/Side/Like",
"_ownerProfile":"Card/Side/Maker","_creatorLicense":"Card/Side/Maker/License","_hjwIcon":"Card/Side/Maker/Official",
"_blueprintNameText":"Card/Side/Name","_blueprintCreateTimeText":"Card/Side/Date","_blueprintGrade":"Card/Side/Stars",
"_buildingPreview":"Card/Views/Building/Preview","_blockPiecePrice":"Card/Side/Buy/Price","_blockList":"Card/Views/Blocks",
"_interactionUserList":"Card/Views/Buyers","_detailSummery":"Card/Side/Summary","_likeCountPresenter":"Card/Side/Like",
"_shareButton":"Card/Side/Share","_nameChangeButton":"Card/Side/Rename","_topCurrencyList":"Currencies",
"_likeEffect":"Card/Side/Like/Sparks"})")
        .Add(ScreenPart("Currencies")
                 // Over the purse of the list.
                 .Fill({}, {-35, -21})
                 .With("ShowTopCurrencyListBehaviour", R"({"_container":"@","_currencyFlags":"BlockPiece"})"))
        .Add(ScreenPart("Card")
                 .At({0.5f, 0.5f}, {0, -56}, cardSize)
                 .With("UIImage", Plate(card, 44, shadow))
                 .Add(Views())
                 .Add(Side())
                 .Add(CloseButton()));
}

// Nothing calls this by name. The constructor of the object takes the function while static
// objects are set up, and the screen is built when the function runs with a folder to fill.
const RegisterScreens blueprintDetail([](ScreenFolder& screens) {
    screens.Add("UIBlueprintDetailPopup", DetailPopup());
});

}

}
