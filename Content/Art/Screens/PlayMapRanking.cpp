/*
 * Builds the panel with the players and the ranking of a room, and the two kinds of row its lists
 * are made of. A card in the middle holds two pages on the same spot, with the profile on its
 * right and the player's own figure behind that. PlayerRow is the common ground of both rows;
 * RankingRow adds place and score, ListedRow the buttons to mute and follow. The panel's presenter
 * gets the pages, tabs and profile by path, and the lists find their rows by the names under which
 * they are registered at the end.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/PlayMapParts.h"
#include "Content/Art/Screens/Screens.h"

// Who plays in a room, who leads, and what they look like.
namespace Nimb::Content {

using namespace PlayMapParts;

namespace {

// The row is 56 narrower than the card, so Page leaves 28 free on each side of it. The header is
// the height kept at the top for tabs or title.
constexpr float cardLeft = 664, cardWidth = 736, header = 116;
constexpr Vector2 row{680, 124};
// Counted from the root of the panel. They have to follow the names given in ListCard and Profile
// and the part called Safe around them.
constexpr std::string_view ranking = "Safe/Card/Ranking", players = "Safe/Card/Players", profile = "Safe/Profile";

// The fields both kinds of row share. What is passed in comes last, after a comma, so it must hold
// at least one field and end without a comma, or the JSON is broken.
std::string RowFields(std::string_view more) {
    return fmt::format(R"({{"_isMeSimpleFSMController":"@","_selected":"@/Selected","_nameText":"@/Name",
"_profileImagePresenter":"@/Avatar","_teamColorPresenter":"@/Team",{}}})",
                       more);
}

// The left side moves avatar and name together, the name 116 further in: 92 for the avatar and a
// gap of 24. The click goes to "@", the row itself, so it works both for a row in a list and for
// the own row deep inside the panel.
ScreenPart PlayerRow(std::string_view name, float left, std::string_view fields) {
    // Even rows have no colour of their own and take that of the plate. The frame for the selected
    // row is a plate without filling, so the row beneath it stays visible.
    constexpr States rows{"Own", "Even", "Odd"};
    ScreenPart part{std::string(name)};
    part.At({0, 1}, {}, row)
        .With("UIImage", Plate(inner, 28))
        .With("SimpleFSMGraphicColor", rows.Colors(inner, {{"Own", "#FDF0DDFF"}, {"Odd", "#F5F7F9FF"}}))
        .With("SimpleFSMController", rows.Switch({"@:SimpleFSMGraphicColor"}))
        .With("UILeaderboardPlayerListCellPresenter", RowFields(fields))
        .Add(ScreenPart("Team")
                 .At({0, 0.5f}, {12, 0}, {12, row.y - 48})
                 .Hidden()
                 .With("UIImage", Plate(white, 6, unseen))
                 .With("UILeaderboardTeamColorPresenter", R"({"_image":"@"})"))
        .Add(Avatar({0, 0.5f}, {left, 0}, 92))
        .Add(Told("Name", {text, 38, "MiddleLeft"}).At({0, 0.5f}, {left + 116, 0}, {270, 56}))
        .Add(ScreenPart("Selected")
                 .Fill()
                 .Hidden()
                 .With("UIImage",
                       fmt::format(R"({{"Color":"#FFFFFF00","CornerRadius":28,{},{}}})", unseen, Border(blue, 6))));
    return std::move(CallsOnClick(part, "@:UILeaderboardPlayerListCellPresenter", "HandleOnClickPlayer"));
}

// The avatar begins at 126, since the disc reaches from 36 to 104 and 22 stay free. The disc
// serves twice, as the controller of the colours and as the root that can be hidden. The same
// function makes the rows of the list and the player's own one below it, so the two stay alike.
ScreenPart RankingRow(std::string_view name) {
    ScreenPart rank = RankDisc("Rank", 68);
    rank.At({0, 0.5f}, {36, 0}, {68, 68});
    return PlayerRow(name, 126, R"("_rankSimpleFSMController":"@/Rank","_rankRootGO":"@/Rank",
"_rankText":"@/Rank/Number","_scoreText":"@/Score")")
        .Add(std::move(rank))
        .Add(Told("Score", {text, 48, "MiddleRight"}).At({1, 0.5f}, {-32, 0}, {170, 64}));
}

// Pale until the player has done it.
ScreenPart RowButton(std::string_view name, std::string_view sign, float right, std::string_view done,
                     std::string_view operation) {
    // One controller changes plate and glyph together, so a white glyph never stands on a white
    // plate. The click goes to ".", the root of the screen, which is the row only because
    // ListedRow is registered as a screen by itself. Inside another screen this path would miss
    // it.
    ScreenPart button{std::string(name)};
    button.At({1, 0.5f}, {-right, 0}, {84, 84})
        .With("UIImage", Plate(card, 42))
        .With("SimpleFSMGraphicColor", TwoColors(card, done))
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor", "@/Glyph:SimpleFSMGraphicColor"}))
        .Add(ScreenPart("Touch").Fill({-20, -20}).With("TouchArea", "{}"))
        .Add(Glyph(sign, calm, 38).With("SimpleFSMGraphicColor", TwoColors(calm, white)));
    return std::move(CallsOnClick(button, ".:UILeaderboardPlayerListCellPresenter", operation));
}

// Without a disc the avatar moves out to 36. From the right edge Follow takes 24 to 108 and Mute
// 128 to 212, which leaves 20 between them. The fields are plain paths from the root, which is the
// row here.
ScreenPart ListedRow() {
    return PlayerRow("", 36, R"("_muteButtonFSMController":"Mute","_followButtonFSMController":"Follow")")
        .Add(RowButton("Mute", "MutePlayer", 128, red, "HandleOnClickMute"))
        .Add(RowButton("Follow", "Follow", 24, blue, "HandleOnClickFollow"));
}

// Hidden, as the presenter of the ranking gets it as the one button from which the teams are
// shown. The marks for the own and the winning team stick out over the upper corners, which is why
// their offsets point outwards.
ScreenPart TeamButton() {
    ScreenPart button("Button");
    button.At({0, 1}, {}, {216, 84})
        .Hidden()
        .With("UIImage", Plate(blue, 24))
        .With("UILeaderboardTeamColorPresenter", R"({"_image":"@"})")
        .With("UILeaderboardTeamButtonPresenter",
              R"({"_teamColorPresenter":"@","_nameText":"@/Name","_scoreText":"@/Score",
"_markYouGO":"@/You","_winning":"@/Winning","_selected":"@/Selected"})")
        .Add(Told("Name", {white, 28, "MiddleLeft"}).At({0, 0.5f}, {20, 0}, {112, 40}))
        .Add(Told("Score", {white, 38, "MiddleRight"}).At({1, 0.5f}, {-18, 0}, {76, 52}))
        .Add(ScreenPart("Selected")
                 .Fill()
                 .Hidden()
                 .With("UIImage",
                       fmt::format(R"({{"Color":"#FFFFFF00","CornerRadius":24,{},{}}})", unseen, Border(text, 5))))
        .Add(ScreenPart("You")
                 .At({0, 1}, {10, 10}, {62, 30})
                 .With("UIImage", Plate(card, 15, unseen))
                 .Add(Says("Text", "Leaderboard.You", {text, 20}).Fill({8, 2})))
        .Add(ScreenPart("Winning")
                 .At({1, 1}, {8, 12}, {40, 40})
                 .With("UIImage", Plate(orange, 20, unseen))
                 .Add(Glyph("Member", white, 14)));
    return std::move(CallsOnClick(button, "@:UILeaderboardTeamButtonPresenter", "HandleOnClick"));
}

// The height of 150 is only a beginning. One row of buttons gives 84, 10 of spacing, 40 of title
// and 12 below, 146 in all; a second row adds 100. Three buttons of 216 and two gaps of 16 are
// just the 680 of a row. The title needs its own preferred height because the layout sets the
// heights.
ScreenPart Teams() {
    return ScreenPart("Teams")
        .At({0, 1}, {}, {row.x, 150})
        .With("VerticalLayoutGroup",
              R"({"Spacing":10,"Padding":{"Bottom":12},"ControlWidth":true,"ControlHeight":true})")
        .With("ContentSizeFitter", R"({"VerticalFit":"PreferredSize"})")
        .Add(ScreenPart("Buttons")
                 .At({0, 1}, {}, {row.x, 84})
                 .With("GridLayoutGroup", R"({"CellSize":[216,84],"Spacing":[16,16],"Constraint":"FixedColumnCount",
"ConstraintCount":3})")
                 .Add(TeamButton()))
        .Add(Told("Title", {muted, 28, "MiddleLeft"})
                 .At({0, 1}, {}, {row.x, 40})
                 .With("LayoutElement", R"({"PreferredHeight":40})"));
}

// Fill takes what is to be left free on both sides together, then a shift. Here 144 are left free
// in height and the page moves down by 44, so 116 stay free at the top for the header and 28 at
// the bottom.
ScreenPart Page(std::string_view name) {
    ScreenPart page{std::string(name)};
    return std::move(page.Fill({cardWidth - row.x, header + 28}, {0, -(header - 28) / 2}));
}

// The own row is pinned to the lower edge and comes after the list, so it lies over the list's end
// and stays in sight while the list scrolls. The words for an empty room start hidden.
ScreenPart RankingPage() {
    return Page("Ranking")
        .With("UILeaderboardPresenter",
              R"({"_listView":"@/List","_teams":"@/Teams","_teamTitleText":"@/Teams/Title",
"_leaderboardTeamButtonPresenter":"@/Teams/Buttons/Button","_bottomMyCellPresenter":"@/Own","_emptyPlayerRootGO":"@/Empty"})")
        .Add(List("List", "UIPlayMapRankingRow", 14).Fill())
        .Add(Teams())
        .Add(Says("Empty", "Leaderboard.Empty", {muted, 32}).At({0.5f, 0.5f}, {}, {row.x, 60}).Hidden())
        .Add(RankingRow("Own").At({0.5f, 0}, {}, row));
}

// Starts hidden, as it lies on the same spot as the ranking. Its list names the row registered as
// UIPlayMapPlayerRow.
ScreenPart PlayersPage() {
    return Page("Players")
        .Hidden()
        .With("UILeaderboardPlayerListPresenter", R"({"_listView":"@/List"})")
        .Add(List("List", "UIPlayMapPlayerRow", 14).Fill());
}

// Whatever the screen has beside the list.
ScreenPart OwnPipo() {
    // The card ends at 664 + 736 = 1400. Leaving 1400 free and moving right by half of it makes
    // the part reach from there to the right edge. The poses are placed from its left side:
    // without the 273 their right edge would touch the card at 664, with it they reach to 937.
    return ScreenPart("Mypo")
        .Fill({cardLeft + cardWidth, 0}, {(cardLeft + cardWidth) / 2, 0})
        .Hidden()
        .With("UILeaderboardMypoPresenter", R"({"_pipo":"@/Pipo","_poses":"@/Poses"})")
        .Add(ScreenPart("Pipo")
                 .At({0.5f, 0}, {0, 0}, {820, 960})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("PipoPreviewImage", R"({"_rotatedByDrag":false})")
                 .With("UIPipoFullImageRenderPresenter", "{}"))
        // On the other side of the card, or the open list would lie over him. The button stands 273 farther out there
        // than where one walks.
        .Add(ScreenPart("Poses").At({0, 0}, {273 - cardWidth - 640, -193}, {640, 640}));
}

// The slots are 94 wide and 104 apart. Four of them take 406, which leaves 29 on each side of the
// 464; two rows take 198, which leaves 26 above and below in the 250.
ScreenPart CostumeSlot(std::string_view name, Vector2 place) {
    const std::string path = fmt::format("{}/Costumes/{}", profile, name);
    ScreenPart slot{std::string(name)};
    slot.At({0, 1}, {29 + place.x * 104, -26 - place.y * 104}, {94, 94})
        .With("UIImage", Plate(cell, 22))
        .With("UILeaderboardCostumeSlotPresenter",
              R"({"_contentsLoaderCostume":"@/Costume","_simpleFSMController":"@"})")
        .Add(ScreenPart("Empty").Fill().Add(Glyph("Costume", "#B8CAD4FF", 50)))
        .Add(MeshView("Costume", "UIContentsLoaderCostume",
                      R"({"_costumeMeshRenderPresetSettingCatalog":"CostumePictures"})", 0.4f, -0.75f));
    // The states bear the names of the two children, so the slot shows either the sign or the
    // costume. The path has to be the full one from the root of the panel, which is why it is put
    // together above.
    MakeStates(slot, path, {"Empty", "Costume"});
    return std::move(CallsOnClick(slot, "@:UILeaderboardCostumeSlotPresenter", "HandleOnClick"));
}

// Below the card, as long as they are wanted. A coat takes the place of the top.
ScreenPart Costumes() {
    // As wide as the profile, to which it belongs, and a gap below it. The coat has the same place
    // as the top and is added last, so it lies over it when both are shown.
    ScreenPart costumes("Costumes");
    return costumes.At({0.5f, 0}, {0, -gap - 250}, {464, 250})
        .Hidden()
        .With("UIImage", Plate(card, 44, shadow))
        .Add(CostumeSlot("Hair", {0, 0}))
        .Add(CostumeSlot("Top", {1, 0}))
        .Add(CostumeSlot("Bottom", {2, 0}))
        .Add(CostumeSlot("Face", {3, 0}))
        .Add(CostumeSlot("Breast", {0, 1}))
        .Add(CostumeSlot("Waist", {1, 1}))
        .Add(CostumeSlot("Coat", {1, 0}));
}

ScreenPart Profile() {
    // The button lies in the lower right corner of the photo, 8 inside its edges, and has to be
    // added after the photo to be seen. Plate and glyph swap white and blue while the costumes are
    // open.
    ScreenPart looks("Looks");
    looks.At({1, 1}, {-36, -340}, {88, 88})
        .With("UIImage", Plate(card, 44, shadow))
        .With("SimpleFSMGraphicColor", TwoColors(card, blue))
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor", "@/Glyph:SimpleFSMGraphicColor"}))
        .Add(ScreenPart("Touch").Fill({-16, -16}).With("TouchArea", "{}"))
        .Add(Glyph("Costume", blue, 40).With("SimpleFSMGraphicColor", TwoColors(blue, white)));
    CallsOnClick(looks, "Safe/Profile:UILeaderboardProfilePresenter", "HandleOnClickShowCostume");
    // Hidden until there is someone to show. The slots are listed in the order in which Costumes
    // adds them; a new slot has to be entered in both places. The photo of 408 leaves 28 free on
    // each side of the card.
    return ScreenPart("Profile")
        .At({1, 0.5f}, {-edge, 70}, {464, 536})
        .Hidden()
        .With("UIImage", Plate(card, 44, shadow))
        .With("UILeaderboardProfilePresenter", R"({"_mypoImage":"@/Photo","_nameText":"@/Name",
"_costumeGroupGO":"@/Costumes","_costumeSlotPresenters":["@/Costumes/Hair","@/Costumes/Top","@/Costumes/Bottom",
"@/Costumes/Face","@/Costumes/Breast","@/Costumes/Waist","@/Costumes/Coat"],
"_showCustomButtonSimpleFSMController":"@/Looks","_profileCardPoseSettings":"ProfileCardPoseSettings"})")
        .Add(ScreenPart("Photo").At({0.5f, 1}, {0, -28}, {408, 408}).With("RawImage", R"({"RaycastTarget":false})"))
        .Add(Told("Name", {text, 36}).At({0.5f, 1}, {0, -452}, {420, 60}))
        .Add(std::move(looks))
        .Add(Costumes());
}

// Title and tabs share the upper left corner, and the title starts hidden so that they do not
// cover each other. Of the pages, the ranking is the one shown at first.
ScreenPart ListCard() {
    ScreenPart paper("Card"), title("Title");
    title.At({0, 1}, {28, -26}, {420, 72})
        .Hidden()
        .Add(ScreenPart("Sign").At({0, 0.5f}, {8, 0}, {52, 52}).With("UIImage", Picture("Glyph_Achievement", orange)))
        .Add(Says("Text", "Leaderboard.Ranking", {text, 46, "MiddleLeft"}).At({0, 0.5f}, {80, 0}, {340, 64}));
    return paper.Column(0, {cardLeft, edge}, cardWidth, edge * 2)
        .With("UIImage", Plate(card, 44, shadow))
        .Add(Tabs("Tabs",
                  {{"Players", "Friend", "Leaderboard.Players"}, {"Ranking", "Achievement", "Leaderboard.Ranking"}})
                 .At({0, 1}, {28, -22}, {508, 80}))
        .Add(std::move(title))
        .Add(PlayersPage())
        .Add(RankingPage());
}

ScreenPart RankingPanel() {
    ScreenPart safe("Safe"), leave("Leave"),
        chat = SignButton("Chat", "Community", "@:UIOpenChatButton", "HandleOnClick");
    // The plate is only a look at this point; the way out is attached at the end, when the part
    // goes into the tree.
    leave.At({1, 1}, {-edge, -edge}, {104, 104})
        .With("UIImage", Plate(paper, 32, shadow))
        .Add(Glyph("Close", blue, 44));
    // As in the game, where the way out stands above it.
    chat.At({0, 1}, {edge, -edge - 124}, {104, 104}).With("UIOpenChatButton", "{}");
    // The order is also the order of drawing: the player's figure comes first and lies under the
    // card and the profile, the way out comes last and lies over both.
    safe.Fill()
        .With("SafeArea", safeArea)
        .Add(OwnPipo())
        .Add(std::move(chat))
        .Add(ListCard())
        .Add(Profile())
        .Add(std::move(MakeButton(leave, "LeaveRanking", "PanelExitActionBehaviour", "{}", "Execute")));
    // The root carries what holds for the whole panel while it is open: the back key leaves it,
    // and the character does not walk. The dark plate is half transparent, so the game is still
    // seen behind it.
    return ScreenPart("")
        .Fill()
        .With("GlobalUIActiveBehaviour", "{}")
        .With("PanelExitOnBackKeyBehaviour", "{}")
        .With("CharacterControllerLockBehaviour", "{}")
        .With("UIImage", Plate("#15242F80", 0))
        .With("UILeaderboardPanelPresenter",
              fmt::format(R"({{"_tabs":"Safe/Card/Tabs","_rankingTitle":"Safe/Card/Title","_playerListPresenter":"{}",
"_leaderboardPresenter":"{}","_profilePresenter":"{}","_mypoRootGO":"Safe/Mypo"}})",
                          players, ranking, profile))
        .Add(std::move(safe));
}

const RegisterScreens playMapRanking([](ScreenFolder& screens) {
    // Profile asks for these settings by name, so the name here and the one in its fields have to
    // match.
    screens.Art.AddSettings({"ProfileCardPoseSettings"}, "ProfileCardPoseSettings",
                            R"({"Poses":[{"Pose":"IdleA01"},{"Pose":"Wave","Frame":36},{"Pose":"Cheer","Frame":24},
{"Pose":"SayHiL01","Frame":40},{"Pose":"SayHiR","Frame":40}]})");
    screens.Add("UIMultiPlayLeaderboardPanel", RankingPanel());
    // The rows are registered without a name of their own, and the two lists look for them by
    // exactly these names.
    screens.Add("UIPlayMapRankingRow", RankingRow(""));
    screens.Add("UIPlayMapPlayerRow", ListedRow());
});

}

}
