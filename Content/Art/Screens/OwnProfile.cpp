/*
 * Builds the popup of the player's own profile, with the small screens that belong to it: a
 * background cell, a badge and a popup with a code. Tabs at the side switch one state controller
 * between the profile page, the wardrobe and the page for sharing a card. Helpers make the
 * repeated pieces, and each page then gives its presenter the paths of the parts it fills or
 * listens to. Those paths are plain strings, so a renamed or moved part needs its path changed as
 * well. Most places are worked out by hand from the size of the card and the constants at the top.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CreatorLadderParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/VillagePictures.h"
#include "Content/Art/Screens/WardrobeParts.h"

// What the player shows of himself, and how he looks to others.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// A path from the root of the popup and a component on that part. Buttons made with these work
// where the pages lie at Card/Profile and Card/Share.
constexpr std::string_view ownProfile = "Card/Profile:UIUserProfileMyPresenter",
                           ownCard = "Card/Share:UIMyProfileSharePresenter";
constexpr Vector2 profileCard{1590, 920}, sideTab{172, 170};
// The columns across the card: tabs from 28 to 200, pictures from 224 to 1074, facts from 1106 to
// 1558. A change to one width moves the start of the next, and the 1106 is written out in Facts.
constexpr float side = 28, picturesLeft = 224, picturesWidth = 850, factsWidth = 452;

// The order is that of the tabs at the side, Profile, Looks and Share, with Mypo as the state of
// the Looks tab. Keep both lists in step.
constexpr States pageStates{"Profile", "Mypo", "Share"};
constexpr States pictureStates{"Taken", "Empty", "Offered"};

// Gives the tab its two pairs of colors but no controller to switch them. The callers add it,
// because a tab with a sign has one more part to color than the tab with the figure.
ScreenPart SideTab(std::string_view name, std::string_view key, float top, float height) {
    return ScreenPart(std::string(name))
        .At({0, 1}, {0, -top}, {sideTab.x, height})
        .With("UIImage", Plate(inner, 32))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("UIElementTabButton", TabFields())
        .With("SimpleFSMGraphicColor", TwoColors(inner, blue))
        .Add(Says("Text", key, {calm, 28})
                 .At({0.5f, 0}, {0, 20}, {sideTab.x - 16, 44})
                 .With("SimpleFSMGraphicColor", TwoColors(calm, white)));
}

ScreenPart SignTab(std::string_view name, std::string_view sign, std::string_view key, float top) {
    return SideTab(name, key, top, sideTab.y)
        .With("SimpleFSMController",
              TwoStates({"@:SimpleFSMGraphicColor", "@/Text:SimpleFSMGraphicColor", "@/Sign:SimpleFSMGraphicColor"}))
        .Add(ScreenPart("Sign")
                 .At({0.5f, 1}, {0, -34}, {64, 64})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), white))
                 .With("SimpleFSMGraphicColor", TwoColors(calm, white)));
}

// The room leaves 76 at the bottom for the label, which ends 20 + 44 = 64 above the edge. The
// figure is 20 lower than the room, so its head keeps clear of the upper edge.
ScreenPart LooksTab() {
    constexpr float height = 492;
    ScreenPart looks = SideTab("Looks", "MyProfile.Looks", 186, height), room("Room");
    room.At({0.5f, 1}, {}, {sideTab.x, height - 76})
        .With("UIImage", Plate(white, 32, unseen))
        .With("GradientEffect", R"({"FirstColor":"#BFE3F5FF","SecondColor":"#DDF1DFFF"})")
        .Add(ScreenPart("Pipo")
                 .At({0.5f, 0}, {}, {sideTab.x, height - 96})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("PipoPreviewImage", R"({"_rotatedByDrag":false})"));
    return looks.With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor", "@/Text:SimpleFSMGraphicColor"}))
        .With("UICostumeNewDotPresenter", R"({"_badge":"@/New"})")
        .Add(std::move(room))
        .Add(Dot("New", red));
}

ScreenPart SideTabs() {
    // The tabs fill the height of 920 - 56 = 864 with gaps of 16: the first ends at 170, Looks
    // goes from 186 to 678, and Share from 694 to 864. A new height for one needs new tops for
    // those below.
    return ScreenPart("Tabs")
        .At({0, 1}, {side, -side}, {sideTab.x, profileCard.y - 2 * side})
        .With("UIElementTabButtonGroup", R"({"_tabs":["@/Profile","@/Looks","@/Share"]})")
        .Add(SignTab("Profile", "Avatar", "MyProfile.Profile", 0))
        .Add(LooksTab())
        .Add(SignTab("Share", "Share", "MyProfile.Card", 694).Add(Dot("New", red)));
}

// A picture, or the offer to take one. The first place without a picture asks for it in orange.
ScreenPart Place(int slot, Vector2 place, float width) {
    const std::string name = fmt::format("Place{}", slot);
    // Three wide to two high. The large picture is 850 by about 567, so the small ones start 587
    // below its top and leave a gap of about 20.
    const Vector2 size{width, width * 2 / 3};
    // Both the offer and the camera on a taken picture call the same operation, and the slot goes
    // along as its argument to tell the three places apart. It returns the part it was given, so
    // the caller can move it on.
    const auto take = [&](ScreenPart& button) -> ScreenPart& {
        return button.With(
            "Button",
            fmt::format(
                R"({{"TargetGraphic":"@","OnClick":{{"calls":[{{"target":"{}","operation":"HandleClickResisterSlotImage","argument":{}}}]}}}})",
                ownProfile, slot));
    };
    ScreenPart again("Again"), empty("Empty"), offer("Offer");
    // The button looks 76 wide, but its touch area is larger by 28 in all, which makes 104. The
    // negative values of Fill reach beyond the parent.
    again.At({1, 0}, {-20, 20}, {76, 76})
        .With("UIImage", Plate(card, 38, shadow))
        .Add(ScreenPart("Touch").Fill({-28, -28}).With("TouchArea", "{}"))
        .Add(Glyph("Camera", blue, 36));
    // Blue in general and orange in the state Offered. The state changes nothing else, since Empty
    // and Offered show the same parts.
    offer.At({0.5f, 0.5f}, {}, {310, 112})
        .With("UIImage", Plate(blue, 34, shadow))
        .With("SimpleFSMGraphicColor", pictureStates.Colors(blue, {{"Offered", orange}}))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {30, 0}, {46, 46}).With("UIImage", Picture("Glyph_Camera", white)))
        .Add(Says("Label", "MyProfile.TakePicture", {white, 32}).Fill({112, 16}, {36, 0}));
    empty.Fill()
        .With("UIImage", Plate("#E8F1F9FF", 28, fmt::format("{},{}", unseen, Border("#9CC3E4FF", 5))))
        .Add(std::move(take(offer)));
    // Taken shows the picture and the small camera, the two other states show the empty frame with
    // the offer. What is wrapped in Show must also stand in the list given to Switch, or the
    // controller has no hold on it.
    return ScreenPart(name)
        .At({0, 1}, place, size)
        .With("SimpleFSMController",
              pictureStates.Switch({"@/Picture:SimpleFSMSetActive", "@/Again:SimpleFSMSetActive",
                                    "@/Empty:SimpleFSMSetActive", "@/Empty/Offer:SimpleFSMGraphicColor"}))
        .Add(pictureStates.Show(VillagePictures::VillagePicture("Picture", size, card), {"Taken"}))
        .Add(pictureStates.Show(std::move(take(again)), {"Taken"}))
        .Add(pictureStates.Show(std::move(empty), {"Empty", "Offered"}));
}

ScreenPart Number(std::string_view name, std::string_view key, Vector2 place) {
    // Two of these fit side by side in the facts: 218 + 16 + 218 = 452, so the second column
    // starts at 234.
    return ScreenPart(std::string(name))
        .At({0, 1}, place, {218, 92})
        .With("UIImage", Plate(inner, 26))
        .Add(Told("Number", {text, 36}).At({0.5f, 1}, {0, -8}, {194, 44}))
        .Add(Says("Label", key, {calm, 25}).At({0.5f, 0}, {0, 8}, {194, 34}));
}

// How far the player is on one of his ways.
ScreenPart Progress(std::string_view name, std::string_view key, float top, ScreenPart sign, std::string_view color) {
    // The sign comes from the caller, who also names it. The number or arrow at the right is added
    // by the caller too, so this part holds just what the ways share.
    ScreenPart way{std::string(name)}, gauge = Gauge("Gauge", {322, 14}, color);
    return way.At({0, 1}, {0, -top}, {factsWidth, 108})
        .With("UIImage", Plate(inner, 28))
        .Add(std::move(sign.At({0, 0.5f}, {18, 0}, {72, 72})))
        .Add(Says("Title", key, {text, 30, "MiddleLeft"}).At({0, 1}, {108, -16}, {230, 44}))
        .Add(std::move(gauge.At({0, 0}, {108, 22}, {322, 14})));
}

ScreenPart RoundSign(std::string_view sign, std::string_view color) {
    // The radius of 36 makes a circle at the size of 72 by 72 that the callers give it.
    return ScreenPart("Sign").With("UIImage", Plate(color, 36, unseen)).Add(Glyph(sign, white, 34));
}
ScreenPart More() {
    return ScreenPart("More").At({1, 1}, {-16, -20}, {36, 36}).With("UIImage", Picture("Glyph_Next", "#9DB0BCFF"));
}
// With 60 to the right, the text ends at 392 of 452, and the arrow from More begins at 400.
ScreenPart Level(float right) { return Told("Level", {text, 32, "MiddleRight"}).At({1, 1}, {-right, -16}, {90, 44}); }

// Two parts lie on one place: the way of a creator, and the invitation to become one. The
// presenter gets both as roots. The invitation is added last and fills the place, so it covers the
// other wherever both are active.
ScreenPart Creator() {
    ScreenPart creator("Creator"), challenge("Challenge"),
        studio = Progress("Studio", "Hud.Studio", 0, CreatorLadderParts::GradeIcon("Sign"), blue);
    CallsOnClick(studio, ownProfile, "HandleOnClickCreatorStudioButton").Add(More());
    challenge.Fill()
        .With("UIImage", Plate(inner, 28))
        .Add(std::move(RoundSign("Studio", blue).At({0, 0.5f}, {18, 0}, {72, 72})))
        .Add(Says("Title", "MyProfile.BecomeCreator", {text, 30, "MiddleLeft"}).At({0, 0.5f}, {108, 0}, {280, 60}))
        .Add(ScreenPart("More").At({1, 0.5f}, {-16, 0}, {36, 36}).With("UIImage", Picture("Glyph_Next", "#9DB0BCFF")));
    CallsOnClick(challenge, ownProfile, "HandleOnClickCreatorChallengeButton");
    return creator.At({0, 1}, {0, -660}, {factsWidth, 108}).Add(std::move(studio)).Add(std::move(challenge));
}

ScreenPart SmallButton(std::string_view name, std::string_view sign, std::string_view operation, float left) {
    ScreenPart button{std::string(name)};
    // The touch area is 62 + 14 = 76 wide and 56 + 48 = 104 high. The two buttons stand at 186 and
    // 262, also 76 apart, so their areas meet without overlapping. A wider area would take taps
    // from the neighbor.
    button.At({0, 1}, {left, -112}, {62, 56})
        .With("UIImage", Plate(inner, 28))
        .Add(ScreenPart("Touch").Fill({-14, -48}).With("TouchArea", "{}"))
        .Add(Glyph(sign, blue, 26));
    return std::move(CallsOnClick(button, ownProfile, operation));
}

ScreenPart Friends() {
    constexpr Vector2 size{factsWidth, 84};
    ScreenPart friends("Friends");
    friends.At({0, 0}, {}, size)
        .With("UIImage", Plate(blue, 34, shadow))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {116, 0}, {44, 44}).With("UIImage", Picture("Glyph_Social", white)))
        .Add(Says("Label", "Hud.Social", {white, 36, "MiddleLeft"}).At({0, 0.5f}, {180, 0}, {250, 60}));
    return std::move(CallsOnClick(friends, ownProfile, "HandleClickShowSocialLog"));
}

ScreenPart Facts() {
    ScreenPart home = Progress("Home", "MyProfile.Home", 540, RoundSign("Essence", green), green);
    CallsOnClick(home, ownProfile, "HandleOnClickEarthRestoreButton").Add(Level(60)).Add(More());
    ScreenPart master = Progress("Master", "MyProfile.Master", 420, RoundSign("Special", orange), orange);
    // Unlike the other ways, this one calls a component on itself, so that component has to be
    // added here along with the click.
    CallsOnClick(master, "@:OpenVeskMasterRewardPanelBehaviour", "Execute")
        .With("OpenVeskMasterRewardPanelBehaviour", "{}")
        .Add(Level(60))
        .Add(More());
    // Places come from the numbers, not from the order of the calls. The ways stand at 420, 540
    // and 660, each 108 high with a gap of 12, and the last ends at 768. The button for friends is
    // fixed to the bottom and starts at 864 - 84 = 780.
    return ScreenPart("Facts")
        .At({0, 1}, {1106, -side}, {factsWidth, profileCard.y - 2 * side})
        .Add(FramedAvatar({0, 1}, {}, 164))
        .Add(LevelBadge({0, 1}, {116, -112}, 56))
        .Add(Told("Name", {text, 42, "MiddleLeft"}).At({0, 1}, {186, -18}, {240, 54}))
        .Add(Told("Tag", {muted, 28, "MiddleLeft"}).At({0, 1}, {186, -70}, {240, 38}))
        .Add(SmallButton("Rename", "Edit", "HandleOnClickEditUserName", 186)
                 .With("SceneObjectRegisterBehaviour", R"({"Id":"ProfileRename"})"))
        .Add(SmallButton("Save", "Download", "HandleOnClickSaveProfile", 262))
        .Add(Number("Visitors", "Hud.Visitors", {0, -204}))
        .Add(Number("Likes", "Hud.Likes", {234, -204}))
        .Add(Number("Followers", "Hud.Followers", {0, -308}))
        .Add(Number("Following", "Hud.Following", {234, -308}))
        .Add(std::move(master))
        .Add(std::move(home))
        .Add(Creator())
        .Add(Friends());
}

ScreenPart ProfilePage() {
    constexpr float small = (picturesWidth - 20) / 2;
    // The name and the avatar are filled through the pipes, the other facts through the
    // presenter's own fields. Facts/Level is the badge at the avatar, while Master and Home have a
    // Level of their own. In the two lists of places the position must equal the slot that Place
    // was given, because its buttons send that number.
    return ScreenPart("Profile")
        .Fill()
        .With("PipelineDefComponent",
              Pipes({Pipe("UserNamePlugDef", "", R"({"type":"SetTextActionDef","Text":"@/Facts/Name"})"),
                     FillAvatar("@/Facts/Avatar")}))
        .With("UIUserProfileMyPresenter", R"({"_pipelineDefComponent":"@","_followCountText":"@/Facts/Following/Number",
"_followerCountText":"@/Facts/Followers/Number","_totalVisitorCountText":"@/Facts/Visitors/Number",
"_totalLikeCountText":"@/Facts/Likes/Number","_serialTagText":"@/Facts/Tag","_levelText":"@/Facts/Level/Text",
"_veskMasterText":"@/Facts/Master/Level",
"_veskMasterImage":"@/Facts/Master/Gauge/Fill","_earthRestoreCenterText":"@/Facts/Home/Level",
"_earthRestoreCenterImage":"@/Facts/Home/Gauge/Fill","_creatorGradeText":"@/Facts/Creator/Studio/Title",
"_creatorProgress":"@/Facts/Creator/Studio/Gauge/Fill","_creatorGradeIcon":"@/Facts/Creator/Studio/Sign",
"_creatorChallengeRoot":"@/Facts/Creator/Challenge","_creatorStudioRoot":"@/Facts/Creator/Studio",
"_profilePhotoBooth":"PipoPhotoBooth",
"_representativeImages":["@/Place0/Picture","@/Place1/Picture","@/Place2/Picture"],
"_representativeFSMController":["@/Place0","@/Place1","@/Place2"]})")
        .Add(Place(0, {picturesLeft, -side}, picturesWidth)
                 .With("SceneObjectRegisterBehaviour", R"({"Id":"ProfilePicture"})"))
        .Add(Place(1, {picturesLeft, -side - 587}, small))
        .Add(Place(2, {picturesLeft + small + 20, -side - 587}, small))
        .Add(Facts());
}

ScreenPart Pose(int index) {
    // Each pose is 100 wide and starts 112 after the one before, so five of them take 4 * 112 +
    // 100 = 548, the width set in Poses. The label counts from one, the name from zero.
    return ScreenPart(fmt::format("Pose{}", index))
        .At({0, 0.5f}, {static_cast<float>(index) * 112, 0}, {100, 88})
        .With("UIImage", Plate(inner, 28))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("UIElementTabButton", TabFields())
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor", "@/Number:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(inner, blue))
        .Add(ScreenPart("Number")
                 .Fill()
                 .With("UIText", Words(std::to_string(index + 1), text, 34, "MiddleCenter"))
                 .With("SimpleFSMGraphicColor", TwoColors(text, white)));
}

ScreenPart Poses() {
    ScreenPart poses("Poses");
    std::string list;
    for (int i = 0; i < 5; ++i) {
        poses.Add(Pose(i));
        // The comma goes before each entry but the first, which keeps the JSON valid:
        // "@/Pose0","@/Pose1" and so on. The tabs are listed in the order of their numbers.
        list += fmt::format(R"({}"@/Pose{}")", i > 0 ? "," : "", i);
    }
    return poses.At({0, 1}, {0, -56}, {548, 92})
        .With("UIElementTabButtonGroup", fmt::format(R"({{"_tabs":[{}]}})", list));
}

ScreenPart Backgrounds() {
    // The template is named as the cell is registered at the end. A cell is 160 high and fits into
    // the 180 of the view.
    return ScrollView("Backgrounds", "ListView",
                      R"({"ItemTemplates":[{"Original":"UIProfileCardBackground","Padding":16}]})",
                      ScreenPart("Content").At({0, 0.5f}, {}, {100, 160}), ScrollWay::Across)
        .At({0, 1}, {0, -226}, {560, 180});
}

ScreenPart BackgroundCell() {
    constexpr std::string_view cellPresenter = ".:UIProfileCardBackgroundIconPresenter";
    const auto calls = [&](std::string_view operation) {
        return fmt::format(R"({{"calls":[{}]}})", Call(cellPresenter, operation));
    };
    // One trigger reports the tap and both ends of a long press, so there is no Button here. The
    // frame has a clear fill and lies over the icon, and "01" shows it in the second state only.
    return ScreenPart("")
        .At({0, 0.5f}, {}, {160, 160})
        .With("UIImage", Plate(cell, 28))
        .With("SimpleFSMController", TwoStates({"Chosen:SimpleFSMSetActive"}))
        .With("UIProfileCardBackgroundIconPresenter",
              R"({"_selectedFSMController":".","_itemIcon":"Icon","_newDotGO":"New"})")
        .With("ObserverLongPointUpDownAndTouchTrigger",
              fmt::format(R"({{"_touchEvent":{},"_longPointDownEvent":{},"_longPointUpEvent":{}}})",
                          calls("HandleOnClick"), calls("HandleOnLongPointDown"), calls("HandleOnLongPointUp")))
        .Add(Image("Icon").Fill({28, 28}))
        .Add(SeenIn(ScreenPart("Chosen").Fill().With(
                        "UIImage", Plate("#00000000", 28, fmt::format("{},{}", unseen, Border(blue, 7)))),
                    "01"))
        .Add(Dot("New", red));
}

// Its corners are nearly square, since pictures have no other ones.
ScreenPart SharedCard() {
    // The code reaches into the photo, since chats make pictures smaller.
    constexpr float size = 640, codeSize = 300;
    // This part is what gets drawn into a texture, so whatever belongs on the shared picture has
    // to be inside it. The code is 300 high and starts 17 above the bottom, so it ends at 317 and
    // reaches 93 into the photo above the lower 224. It is added after the photo to lie on top.
    // The texts are 640 - 300 - 70 = 270 wide and end at 298, before the code begins at 323.
    return ScreenPart("Picture")
        .At({0, 1}, {picturesLeft, -side}, {size, size + 224})
        .With("UIImage", Plate(card, 6, shadow))
        .With("RenderUIIntoTextureBehaviour", "{}")
        .Add(ScreenPart("Photo").At({0.5f, 1}, {}, {size, size}).With("RawImage", R"({"RaycastTarget":false})"))
        .Add(Told("Name", {text, 46, "MiddleLeft"})
                 .At({0, 0}, {28, 110}, {size - codeSize - 70, 64})
                 .With("UIUserNameText", R"({"_nameText":"@"})"))
        .Add(Says("Scan", "Share.Scan", {muted, 30, "MiddleLeft"}).At({0, 0}, {28, 48}, {size - codeSize - 70, 48}))
        .Add(ScreenPart("Code")
                 .At({1, 0}, {-17, 17}, {codeSize, codeSize})
                 .With("UIImage", R"({"RaycastTarget":false})")
                 .With("QRCodeImage", R"({"_image":"@"})"));
}

ScreenPart SharePage() {
    // The place is counted from the lower left corner of the tools. The return type is a plain
    // auto, so the button leaves by value, and the move spares a copy of it.
    const auto button = [](const char* name, const char* key, std::string_view color, const char* operation, float x,
                           float y, float width) {
        return std::move(
            MainButton(name, key, color, ownCard, operation, {width, 104}).At({0, 0}, {x, y}, {width, 104}));
    };
    ScreenPart tools("Tools");
    // The rows of buttons stand at 8, 128 and 248, each 104 high with a gap of 16. Two halves make
    // a full row: 272 + 16 + 272 = 560.
    tools.At({0, 1}, {picturesLeft + 640 + 64, -side - 20}, {600, 844})
        .Add(Says("PoseTitle", "MyProfile.Pose", {text, 34, "MiddleLeft"}).At({0, 1}, {}, {560, 46}))
        .Add(Poses())
        .Add(Says("BackgroundTitle", "MyProfile.Background", {text, 34, "MiddleLeft"}).At({0, 1}, {0, -172}, {560, 46}))
        .Add(Backgrounds())
        .Add(button("CopyLink", "Share.CopyLink", blue, "OnClickCopyLink", 0, 248, 272))
        .Add(button("Code", "MyProfile.Code", blue, "OnClickOpenQrCode", 288, 248, 272))
        .Add(button("Save", "Share.Save", blue, "OnClickSave", 0, 128, 560))
        .Add(button("Send", "Share.Send", orange, "OnClickShare", 0, 8, 560));
    return ScreenPart("Share")
        .Fill()
        .Hidden()
        .With("UIMyProfileSharePresenter",
              R"({"_listView":"@/Tools/Backgrounds","_poseTabGroup":"@/Tools/Poses","_mypoImage":"@/Picture/Photo",
"_qrCodeImage":"@/Picture/Code","_nameText":"@/Picture/Name","_renderUIIntoTexture":"@/Picture",
"_poseSettings":"ProfileCardPoseSettings"})")
        .Add(SharedCard())
        .Add(std::move(tools));
}

ScreenPart OwnProfilePopup() {
    ScreenPart paper = Paper(profileCard), leave("Leave");
    // This button is made here, because it calls the presenter of this popup, but it is placed
    // inside the wardrobe. It must be finished before it is moved there, as the local part is
    // spent afterwards.
    leave.At({0, 1}, {32, -32}, {104, 104}).With("UIImage", Plate(card, 32, shadow)).Add(Glyph("Back", blue, 44));
    CallsOnClick(leave, ".:UIMyProfilePopupPresenter", "HandleOnClickLeaveMypo");
    paper.Add(SideTabs())
        .Add(pageStates.Show(ProfilePage(), {"Profile"}))
        .Add(pageStates.Show(SharePage(), {"Share"}))
        .Add(CloseButton());
    // The room and the wardrobe are children of the root and not of the card. They come after it
    // and so lie over it in the state Mypo. The share page, the room and the wardrobe start
    // hidden, which agrees with Profile as the first state.
    return Popup("UIMyProfilePopupPresenter",
                 R"({"_userProfileMyPresenter":"Card/Profile","_mypoCustomizePresenter":"Content",
"_changeContentsFSMController":".","_tabGroup":"Card/Tabs","_myProfileShareTabNewDotGO":"Card/Tabs/Share/New",
"_pipo":"Card/Tabs/Looks/Room/Pipo"})",
                 std::move(paper))
        .With("UserProfilePopupInstaller", "{}")
        .With("SimpleFSMController",
              pageStates.Switch({"Card/Profile:SimpleFSMSetActive", "Card/Share:SimpleFSMSetActive",
                                 "Room:SimpleFSMSetActive", "Content:SimpleFSMSetActive"}))
        .Add(pageStates.Show(WardrobeParts::Room().Hidden(), {"Mypo"}))
        .Add(pageStates.Show(WardrobeParts::Wardrobe(std::move(leave)).Hidden(), {"Mypo"}));
}

ScreenPart CodePopup() {
    ScreenPart paper = Card({720, 800}, "Share.Scan");
    // The code keeps 48 to both sides and to the bottom: 720 - 2 * 48 = 624. Above it 800 - 48 -
    // 624 = 128 remain for the title.
    paper.Add(ScreenPart("Code")
                  .At({0.5f, 0}, {0, 48}, {624, 624})
                  .With("UIImage", R"({"RaycastTarget":false})")
                  .With("QRCodeImage", R"({"_image":"@"})"));
    return ScreenPart("").Fill().With("PopupConfigBehaviour", "{}").Add(std::move(paper));
}

ScreenPart NewThings() {
    return ScreenPart("").Fill().With("UIUserProfileNewDotPresenter", R"({"_newDotGO":"New"})").Add(Dot("New", red));
}

const RegisterScreens ownProfileScreens([](ScreenFolder& screens) {
    screens.Add("UIMyProfilePopup", OwnProfilePopup());
    screens.Add("UIProfileCardBackground", BackgroundCell());
    screens.Add("UIHudBadge_Profile", NewThings());
    screens.Add("UIProfileQRCodePopup", CodePopup());
});

}

}
