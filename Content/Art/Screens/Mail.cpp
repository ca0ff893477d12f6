/*
 * Builds the mailbox popup, the mail cell, four kinds of reward cells and the badge for unread
 * mail, and registers them as separate screens. The popup's list makes its rows from UIMailCell,
 * and the reward list in a row picks from the four reward screens, so these parts meet only
 * through the registered names. A mail cell has one state controller, and mailStates decides which
 * timer and which button or sign belongs to a state. Clicks go to a component given as a path and
 * a type, where "." is the root of the screen.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// The player's mailbox.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// The row leaves 28 free on both sides of the card: (1440 - 1384) / 2.
constexpr Vector2 mailCard{1440, 920}, mailRow{1384, 150}, mailReward{104, 114};
// The target of both buttons in a mail cell. It holds only while UIMailCell sits on the root of
// that screen.
constexpr std::string_view mailCell = ".:UIMailCell";

// Beneath what it shows.
ScreenPart RewardAmount() {
    return ScreenPart("Amount")
        .At({0.5f, 0}, {0, 5}, {mailReward.x - 8, 34})
        .With("UIText", FittingWords(text, 26, "MiddleCenter"))
        .With("UIElementAmount", R"({"Text":"@","keepColor":true})");
}

// The name is empty because the plate becomes the root of a screen. That is why the rewards name
// their children plainly, as in "Icon" or "Amount".
ScreenPart RewardPlate() { return ScreenPart("").At({0, 1}, {}, mailReward).With("UIImage", Plate(white, 24)); }

ScreenPart ItemReward() {
    return RewardPlate()
        .With("UIContentsLoaderItemInfo", R"({"_icon":"Icon","_amount":"Amount"})")
        .Add(Image("Icon").At({0.5f, 1}, {0, -12}, {62, 62}))
        .Add(RewardAmount());
}

ScreenPart PipoReward() {
    ScreenPart pipo = RewardPlate();
    // The picture takes two steps: the pipe hands it to Portrait's UIElementRawImageAsync, and
    // that component puts it into the RawImage on the same part.
    pipo.With(
            "PipelineDefComponent",
            Pipes({Pipe("PipoPortraitPlugDef", "", R"({"type":"SetRawImageAsyncActionDef","ImageAsync":"Portrait"})")}))
        .With("UIPipoCellPresenter", R"({"_pipelineDefComponent":"."})")
        .Add(ScreenPart("Portrait")
                 .At({0.5f, 0.5f}, {}, {92, 92})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("UIElementRawImageAsync", R"({"_image":"@"})"));
    // CallsOnClick changes the part it is given, so the cell is a named local that is moved out at
    // the end. The presenter it targets has to be on the same root.
    return std::move(CallsOnClick(pipo, ".:UIPipoCellPresenter", "HandleOnClick"));
}

ScreenPart BlockReward() {
    ScreenPart block = RewardPlate();
    // Two components share this root: UIBlockItemCell fills in the block and its amount, while the
    // click goes to BlockListCellClickActionBehaviour.
    block.With("BlockListCellClickActionBehaviour", "{}")
        .With("UIBlockItemCell", R"({"_meshRenderer":"Block","_amount":"Amount","_alignCenter":true})")
        .Add(ScreenPart("Block")
                 .At({0.5f, 1}, {0, -6}, {76, 76})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("UIMeshRender", R"({"Scale":[0.3,0.3,0.3],"Position":[0,-0.5,0],"ViewAngle":[-20,0,0]})")
                 .With("PreviewLight", "{}"))
        .Add(RewardAmount());
    return std::move(CallsOnClick(block, ".:BlockListCellClickActionBehaviour", "HandleOnClick"));
}

ScreenPart CostumeReward() {
    ScreenPart costume = RewardPlate();
    costume.With("UICostumeCellPresenter", R"({"_contentsLoaderCostume":"Costume"})")
        .Add(CostumeView("Costume", R"({"_costumeMeshRenderPresetSettingCatalog":"CostumePictures"})").Fill({12, 12}));
    return std::move(CallsOnClick(costume, ".:UICostumeCellPresenter", "HandleOnClick"));
}

ScreenPart RewardList() {
    // The view is 348 wide, room for three rewards with their padding: 3 * (104 + 12). It ends 224
    // from the right edge, 8 short of the button, which takes up 20 + 196. Four or more rewards
    // have to be scrolled across.
    return ScrollView("Rewards", "ListView",
                      R"({"ItemTemplates":[{"Original":"UIMailItemReward","Padding":12},
{"Original":"UIMailPipoReward","Padding":12},{"Original":"UIMailBlockReward","Padding":12},
{"Original":"UIMailCostumeReward","Padding":12}]})",
                      ScreenPart("Content").At({0, 0.5f}, {}, mailReward), ScrollWay::Across)
        .At({1, 0.5f}, {-224, 0}, {348, mailReward.y});
}

// What a mail cell shows in a state: Reward has Left and Take, Advertise has AdvertisementLeft and
// Watch, Pass has AdvertisementLeft and Take, Expired has Expired and Late, Received has Received
// and Taken. A new state needs a timer and a button or sign of its own, or the right side of the
// row stays bare.
constexpr States mailStates{"Reward", "Advertise", "Expired", "Received", "Pass"};

// Stands behind the name of the sender. Little time is left when it is red.
ScreenPart MailTimer(std::string_view name, const std::vector<std::string_view>& states, bool isWarning) {
    ScreenPart timer{std::string(name)};
    timer.With("UIText", Words("", muted, 25, "MiddleLeft"));
    // Only a timer that counts towards a loss gets the warning, which sets in with 24 hours left.
    // The animation does not play by itself; the timer refers to it on this same part and has to
    // start it.
    if (isWarning) {
        timer
            // Stays red until it is stopped.
            .With("TweenAnimation",
                  fmt::format(R"({{"Kind":"Color","Color":"{}","EaseCurve":[[0,1,0,0],[1,1,0,0]],"Loops":-1,
"AutoPlay":false,"AutoKill":false}})",
                              red))
            .With("UIElementTimer", R"({"_text":"@","_formatStyle":"WithUnitFixedCount1","_showNotMuchTimeLeft":true,
"_notMuchTimeLeftHours":24,"_tweenAnimation":"@"})");
    } else {
        timer.With("UIElementTimer", R"({"_text":"@","_formatStyle":"WithUnitFixedCount1"})");
    }
    // The states given here are those in which the timer is seen.
    return mailStates.Show(std::move(timer), states);
}

ScreenPart MailHead() {
    // The four timers follow the clock in one row. Their lists of states do not overlap, so no
    // state shows two of them. The head starts at 156, which is 24 past the avatar (20 + 112).
    return ScreenPart("Head")
        .At({0, 1}, {156, -24}, {640, 46})
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleLeft","Spacing":18,"ControlHeight":false})")
        .Add(ScreenPart("Sender").At({0, 0.5f}, {}, {300, 46}).With("UIText", Words("", text, 31, "MiddleLeft")))
        .Add(ScreenPart("Clock")
                 .At({0, 0.5f}, {}, {28, 28})
                 .With("LayoutElement", R"({"PreferredWidth":28})")
                 .With("UIImage", Picture("Glyph_Time", muted)))
        .Add(MailTimer("Left", {"Reward"}, true))
        .Add(MailTimer("AdvertisementLeft", {"Advertise", "Pass"}, true))
        .Add(MailTimer("Expired", {"Expired"}, false))
        .Add(MailTimer("Received", {"Received"}, false));
}

ScreenPart TakeButton(std::string_view name, std::string_view color, const std::vector<std::string_view>& states) {
    // Take and Watch both call OnClick of the mail cell with nothing to tell them apart, so the
    // cell must go by its own state.
    ScreenPart button{std::string(name)};
    button.At({1, 0.5f}, {-20, 0}, {196, 96}).With("UIImage", Plate(color, 32));
    return mailStates.Show(std::move(CallsOnClick(button, mailCell, "OnClick")), states);
}

// In place of the button.
ScreenPart EndSign(std::string_view name, std::string_view sign, std::string_view color, std::string_view state) {
    // Centred where the button would be: 90 + 56 / 2 = 118 from the right edge, the same as 20 +
    // 196 / 2 for the button.
    return mailStates.Show(ScreenPart(std::string(name))
                               .At({1, 0.5f}, {-90, 0}, {56, 56})
                               .With("UIImage", Picture(fmt::format("Glyph_{}", sign), color)),
                           {state});
}

ScreenPart MailCell() {
    // Made ahead of the chain because it needs a sign as well as a label. The label is moved 34 to
    // the right to leave room for that sign.
    ScreenPart film = TakeButton("Watch", blue, {"Advertise"});
    film.Add(ScreenPart("Sign").At({0, 0.5f}, {26, 0}, {48, 48}).With("UIImage", Picture("Glyph_PlayCircle", white)))
        .Add(Says("Label", "Mail.Take", {white, 32}).Fill({104, 16}, {34, 0}));
    // The controller must list all parts that went through mailStates.Show, here the four timers,
    // two buttons and two signs. One left out would not follow the state. The paths also fix the
    // names used in MailHead, TakeButton and EndSign.
    return Row("", mailRow)
        .With("PipelineDefComponent", Pipes({FillAvatar("Avatar")}))
        .With("UIUserProfilePresenter", R"({"_pipeline":"."})")
        .With("SimpleFSMController",
              mailStates.Switch({"Head/Left:SimpleFSMSetActive", "Head/AdvertisementLeft:SimpleFSMSetActive",
                                 "Head/Expired:SimpleFSMSetActive", "Head/Received:SimpleFSMSetActive",
                                 "Take:SimpleFSMSetActive", "Watch:SimpleFSMSetActive", "Taken:SimpleFSMSetActive",
                                 "Late:SimpleFSMSetActive"}))
        .With("UIMailCell",
              R"({"_senderPortrait":".","_senderText":"Head/Sender","_mailText":"Text","_rewardListView":"Rewards",
"_rewardTimer":"Head/Left","_advertisementTimer":"Head/AdvertisementLeft","_expiredTimer":"Head/Expired",
"_receivedTimer":"Head/Received","_stateController":"."})")
        .Add(FramedAvatar({0, 0.5f}, {20, 0}, 112))
        .Add(MailHead())
        .Add(Lines("Text", {calm, 28, "UpperLeft"}).At({0, 0}, {156, 12}, {640, 68}))
        .Add(RewardList())
        .Add(TakeButton("Take", green, {"Reward", "Pass"}).Add(Says("Label", "Mail.Take", {white, 32}).Fill({32, 16})))
        .Add(std::move(film))
        .Add(EndSign("Taken", "Check", green, "Received"))
        .Add(EndSign("Late", "Time", muted, "Expired"));
}

ScreenPart NoMail() {
    // Hidden at first; the popup's presenter gets it as _emptyNotice. The notice takes both its
    // picture and its animation from the one part Pipo.
    return ScreenPart("Empty")
        .At({0.5f, 0.5f}, {0, 10}, {600, 600})
        .Hidden()
        .With("UIMailBoxEmptyNotice", R"({"_pipo":"@/Pipo","_animation":"@/Pipo"})")
        .Add(ScreenPart("Pipo")
                 .At({0.5f, 1}, {}, {600, 530})
                 .With("RawImage", "{}")
                 .With("PipoPreviewImage", R"({"_rotatedByDrag":false})")
                 .With("UIPipoFullImageRenderPresenter", "{}")
                 .With("UIPipoPlayAnimationBehaviour", R"({"_targetState":"LookAroundR"})"))
        .Add(Says("Text", "Mail.Empty", {muted, 36}).At({0.5f, 0}, {}, {600, 60}));
}

ScreenPart MailBox() {
    ScreenPart paper = Card(mailCard, "Mail.Title"), all("All");
    all.At({0.5f, 0}, {0, 28}, {mailRow.x, 96}).With("UIImage", Plate(orange, 34, shadow));
    // The click goes to the presenter on the popup's root, which also gets this label as
    // _receiveAllText and so can set its words.
    CallsOnClick(all, ".:UIMailBoxPresenter", "ReceiveAllMailReward").Add(Told("Label", {white, 40}).Fill({48, 16}));
    // From the top of the card, the tabs end at 35 + 80 = 115 and the list runs from 128 to 778.
    // The button for all mail starts at 920 - 28 - 96 = 796, so 18 stay free between them.
    paper
        .Add(Tabs("Tabs", {{"New", "Mail", "Mail.New"}, {"Past", "Archive", "Mail.Past"}})
                 .At({0, 1}, {250, -35}, {508, 80}))
        .Add(List("List", "UIMailCell").At({0.5f, 1}, {0, -128}, {mailRow.x, 650}))
        .Add(NoMail())
        .Add(std::move(all));
    return Popup("UIMailBoxPresenter",
                 R"({"_emptyNotice":"Card/Empty","_listView":"Card/List","_receiveAllButton":"Card/All",
"_receiveAllText":"Card/All/Label","_stateController":".","_tabButtonGroup":"Card/Tabs"})",
                 std::move(paper))
        .With("MailBoxPopupInstaller", "{}")
        .With("SimpleFSMController", "{}");
}

ScreenPart MailBadge() {
    // The presenter gets the two dots apart, red for rewards and blue for advertisements.
    return ScreenPart("")
        .Fill()
        .With("UnreadMailRedDotPresenter", R"({"_rewardBadge":"Reward","_advertisementBadge":"Advertisement"})")
        .Add(Dot("Reward", red))
        .Add(Dot("Advertisement", blue));
}

// These names are the addresses used above: UIMailCell by the list in MailBox, and the four reward
// names by the templates in RewardList. Rename them in both places.
const RegisterScreens mail([](ScreenFolder& screens) {
    screens.Add("UIMailBoxPopup", MailBox());
    screens.Add("UIMailCell", MailCell());
    screens.Add("UIMailItemReward", ItemReward());
    screens.Add("UIMailPipoReward", PipoReward());
    screens.Add("UIMailBlockReward", BlockReward());
    screens.Add("UIMailCostumeReward", CostumeReward());
    screens.Add("UIHudBadge_Mail", MailBadge());
});

}

}
