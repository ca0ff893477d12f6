/*
 * Builds the popup in which players read their logs, see whom they follow and search for others,
 * together with the cells its lists repeat and the badge that counts new entries. Small builders
 * return a ScreenPart with its children inside, and SocialPopup joins the tabs and pages into one
 * card. Components find each other by text paths, so a part's name must match in each path that
 * mentions it. Paths with @ start at the part that holds them, while those with Card start at the
 * popup. The last object registers the finished screens under the names that the list templates
 * use.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Engine/DefaultScreens/IconCatalog.h"

// What players do for each other, and how they find each other.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// A row is as wide as a page: pages start at 232 and 1172 more reaches 1404, which leaves 36 on
// the right of the 1440 card.
constexpr Vector2 socialCard{1440, 900}, socialRow{1172, 104}, followButton{232, 76};
// Tabs start at 28 and are 168 wide, so they end at 196, 36 before the pages at 232.
constexpr float socialTab = 168, besideTabs = 232, face = 80;
constexpr std::string_view cream = "#FFF1DCFF";

// Says how much is new, in the upper right corner.
ScreenPart NumberBadge() {
    // Hangs 14 outside the corner of the part that holds it, and starts hidden. Presenters reach
    // it as Badge and Badge/Count, so both names are fixed.
    return ScreenPart("Badge")
        .At({1, 1}, {14, 14}, {52, 52})
        .Hidden()
        .With("UIImage", Plate(red, 26, fmt::format("{},{}", unseen, Border(white, 4))))
        .Add(Told("Count", {white, 28}).Fill({14, 6}));
}

// The plate, Text and Sign each carry their own pair of colours, and TwoStates switches the three
// together. The pairs must keep one order, inner with calm and blue with white, or the words would
// take the colour meant for the other plate.
ScreenPart SocialTab(std::string_view name, std::string_view sign, std::string_view key) {
    return ScreenPart(std::string(name))
        .At({0, 1}, {}, {socialTab, socialTab})
        .With("UIImage", Plate(inner, 32))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("UIElementTabButton", TabFields())
        .With("SimpleFSMController",
              TwoStates({"@:SimpleFSMGraphicColor", "@/Text:SimpleFSMGraphicColor", "@/Sign:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(inner, blue))
        .Add(ScreenPart("Sign")
                 .At({0.5f, 1}, {0, -30}, {68, 68})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), white))
                 .With("SimpleFSMGraphicColor", TwoColors(calm, white)))
        .Add(Says("Text", key, {calm, 28})
                 .At({0.5f, 0}, {0, 22}, {socialTab - 16, 44})
                 .With("SimpleFSMGraphicColor", TwoColors(calm, white)));
}

ScreenPart LogTab(std::string_view name, std::string_view sign, std::string_view key, int log) {
    // The flag is 1 for News and 2 for Gifts; SocialBadge passes 3, both bits together. Doubled
    // braces are needed because fmt turns each pair into the single brace of the JSON.
    return SocialTab(name, sign, key)
        .With(
            "NewSocialLogNumberDotPresenter",
            fmt::format(
                R"({{"_badge":"@/Badge","_countText":"@/Badge/Count","_logTypeFlag":{},"_isManualUpdate":true}})", log))
        .Add(NumberBadge());
}

ScreenPart SocialTabs() {
    // Four tabs of 168 and three gaps of 20 make 672 + 60 = 732, the height given here. The order
    // in _tabs is also the order of the page states in SocialPopup, so change both together.
    return ScreenPart("Tabs")
        .At({0, 1}, {28, -128}, {socialTab, 732})
        .With("VerticalLayoutGroup",
              R"({"ChildAlignment":"UpperLeft","Spacing":20,"ControlWidth":false,"ControlHeight":false})")
        .With("UIElementTabButtonGroup", R"({"_tabs":["@/News","@/Gifts","@/Follows","@/Search"]})")
        .Add(LogTab("News", "Bell", "Friends.News", 1))
        .Add(LogTab("Gifts", "Gift", "Friends.Gifts", 2))
        .Add(SocialTab("Follows", "Social", "Friends.Follows"))
        .Add(SocialTab("Search", "Search", "Friends.Search"));
}

// Fills the card beside the tabs, below this height.
ScreenPart SocialPage(std::string_view name) {
    // The top is 112 below that of the card and the height is 900 - 112 - 20 = 768, so the page
    // ends 20 above the card's lower edge. It starts hidden, and the states of the card show one
    // page at a time.
    return ScreenPart(std::string(name))
        .At({0, 1}, {besideTabs, -112}, {socialRow.x, socialCard.y - 112 - 20})
        .Hidden();
}

ScreenPart NothingYet(std::string_view name, std::string_view key) {
    // The first pair in Fill is taken off the whole size, so 240 means 120 on each side.
    return Lines(name, {muted, 36}).Fill({240, 200}).With("LocalizedText", Localized(key));
}

// The name has three uses: it names the page, completes the path of its states and finds the tab
// with the badge. News gives Card/News and Card/Tabs/News, so page and tab must be called the
// same.
ScreenPart LogPage(const std::string& name, std::string_view component, std::string_view cell, std::string_view empty) {
    ScreenPart page = SocialPage(name);
    // The list mixes titles, lines and the cell passed in, and all three must be registered names.
    // Fill takes 16 off the list's height and moves it down by 8, so the whole gap is at the top.
    page.With(component,
              fmt::format(R"({{"_listView":"@/List","_entryFSMController":"@","_numberDot":"Card/Tabs/{}"}})", name))
        .Add(NothingYet("Empty", empty))
        .Add(ScrollView("List", "ListView",
                        fmt::format(R"({{"ItemTemplates":[{{"Original":"UISocialLogTitle","Padding":6}},
{{"Original":"UISocialLogLine","Padding":10}},{{"Original":"{}","Padding":10}}]}})",
                                    cell))
                 .Fill({0, 16}, {0, -8}));
    // MakeStates changes page in place, and std::move hands that page on without a copy.
    return std::move(MakeStates(page, "Card/" + name, {"Empty", "List"}));
}

ScreenPart LogTitle() {
    return ScreenPart("")
        .At({0, 1}, {}, {socialRow.x, 40})
        .Add(Says("Text", "Friends.New", {red, 30, "MiddleLeft"}).Fill({12, 0}));
}
ScreenPart LogLine() {
    return ScreenPart("")
        .At({0, 1}, {}, {socialRow.x, 16})
        .Add(ScreenPart("Line").At({0.5f, 0.5f}, {}, {socialRow.x, 4}).With("UIImage", Plate("#D5DEE6FF", 2)));
}

// New ones are bright.
ScreenPart LogCell(std::string_view component, std::string_view fields, ScreenPart what) {
    // The fields are pasted into the JSON as they are, so they must be complete pairs without
    // outer braces or a comma at the end. They also have to name the part passed as what, which
    // both callers call Icon.
    ScreenPart log = Row("", socialRow);
    // The face ends at 14 + 80 = 94 and the text starts at 116. It is 1172 - 116 - 180 = 876 wide
    // and ends at 992, 22 before the icon, which covers 1014 to 1078.
    log.With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(cream, inner))
        .With(component, fmt::format(R"({{"_userProfilePresenter":"Avatar","_messageText":"Text",
"_newFSMController":".","_nameColor":"{}","_nameFontSize":32,{}}})",
                                     blue, fields))
        .Add(Avatar({0, 0.5f}, {14, 0}, face))
        .Add(Told("Text", {text, 32, "MiddleLeft"}).At({0, 0.5f}, {116, 0}, {socialRow.x - 116 - 180, 60}))
        .Add(std::move(what.At({1, 0.5f}, {-94, 0}, {64, 64})))
        .Add(ScreenPart("More").At({1, 0.5f}, {-32, 0}, {36, 36}).With("UIImage", Picture("Glyph_Next", "#9DB0BCFF")));
    return std::move(CallsOnClick(log, fmt::format(".:{}", component), "HandleOnClick"));
}

ScreenPart SocialLogCell() {
    return LogCell("UISocialLogListCellPresenter", R"("_iconImageAsync":"Icon")", Image("Icon"));
}
ScreenPart GiftLogCell() {
    ScreenPart block = RewardTile("Icon", 84);
    return LogCell("UISocialGiftLogListCellPresenter", R"("_blockItemInfo":"Icon")", std::move(block));
}

// With the number of those behind it.
ScreenPart FollowTab(std::string_view name, std::string_view key) {
    // Two tabs of 372 with 5 at each end fill the 754 of the Kinds plate. Following starts at 5
    // and any other name at 5 + 372 = 377, so a third tab would land on the second.
    constexpr Vector2 size{372, 84};
    ScreenPart words("Words");
    words.Fill()
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":14,"ControlHeight":false})")
        .Add(ScreenPart("Text")
                 .At({0, 0.5f}, {}, {200, 48})
                 .With("UIText", Words("", text, 30, "MiddleCenter"))
                 .With("LocalizedText", Translated(key))
                 .With("SimpleFSMGraphicColor", TwoColors(muted, text)))
        .Add(ScreenPart("Count")
                 .At({0, 0.5f}, {}, {60, 48})
                 .With("UIText", Words("0", blue, 30, "MiddleCenter"))
                 .With("SimpleFSMGraphicColor", TwoColors(muted, blue)));
    return ScreenPart(std::string(name))
        .At({0, 0.5f}, {name == "Following" ? 5.0f : 5 + size.x, 0}, size)
        .With("UIImage", Plate(white, 30))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("UIElementTabButton", TabFields())
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor", "@/Words/Text:SimpleFSMGraphicColor",
                                                "@/Words/Count:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors("#FFFFFF01", white))
        .With("UISocialFollowCountPresenter", R"({"_countText":"@/Words/Count"})")
        .Add(std::move(words));
}

ScreenPart FollowPage() {
    ScreenPart page = SocialPage("Follows"), rows("Rows"), tabs("Kinds");
    tabs.At({0, 1}, {0, -16}, {754, 94})
        .With("UIImage", Plate(inner, 34))
        .With("UIElementTabButtonGroup", R"({"_tabs":["@/Following","@/Followers"]})")
        .Add(FollowTab("Following", "Following"))
        .Add(FollowTab("Followers", "Followers"));
    // Kinds ends at 16 + 94 = 110, and Rows starts at 134. Taking 134 off the height and moving
    // down by half of it, 67, puts the whole gap at the top and none at the bottom.
    rows.Fill({0, 134}, {0, -67})
        .Add(NothingYet("NoFollowing", "Friends.NoFollowing"))
        .Add(NothingYet("NoFollowers", "Friends.NoFollowers"))
        .Add(List("List", "UISocialFollowCell").Fill());
    // Shows the list or one of the two texts for an empty one. It has to run before rows is moved
    // into the page, and it already uses the path that rows will have there.
    MakeStates(rows, "Card/Follows/Rows", {"NoFollowing", "NoFollowers", "List"});
    return page
        .With("UISocialFollowListPresenter",
              R"({"_listView":"@/Rows/List","_tabGroup":"@/Kinds","_existFollowFSMController":"@/Rows",
"_followingCount":"@/Kinds/Following","_followerCount":"@/Kinds/Followers"})")
        .Add(std::move(tabs))
        .Add(std::move(rows));
}

ScreenPart UserCell(std::string_view component, std::string_view fields) {
    // The profile presenter is on the cell itself, hence the path ".", while in LogCell it is the
    // Avatar. Name covers 12 to 58 from the top and Tag 12 to 46 from the bottom: 58 + 46 = 104,
    // the whole row, so a higher text box would overlap the other.
    ScreenPart user = Row("", socialRow);
    user.With("UIMypoProfileImageWithNamePresenter", R"({"_imagePresenter":"Avatar","_nameText":"Name"})")
        .With(component, fmt::format(R"({{"_userProfilePresenter":".","_serialTagText":"Tag",{}}})", fields))
        .Add(Avatar({0, 0.5f}, {14, 0}, face))
        .Add(Told("Name", {text, 32, "MiddleLeft"}).At({0, 1}, {116, -12}, {740, 46}))
        .Add(Told("Tag", {muted, 25, "MiddleLeft"}).At({0, 0}, {116, 12}, {740, 34}));
    return std::move(CallsOnClick(user, fmt::format(".:{}", component), "HandleOnClick"));
}

ScreenPart UserButton(std::string_view name, std::string_view sign, std::string_view key, std::string_view color,
                      std::string_view words, std::string_view call) {
    ScreenPart button{std::string(name)};
    // The negative inset makes Touch 28 higher than the button: 76 + 28 = 104, the full height of
    // a row, while the visible plate stays at 76.
    button.At({1, 0.5f}, {-16, 0}, followButton)
        .With("UIImage", Plate(color, followButton.y / 2))
        .Add(ScreenPart("Touch").Fill({0, -28}).With("TouchArea", "{}"))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {26, 0}, {36, 36})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), words)))
        .Add(Says("Label", key, {words, 30}).Fill({86, 12}, {26, 0}));
    // Cuts "UISocialFollowCellPresenter.HandleOnClickFollow" at its first dot into a component of
    // the cell and a method. Without a dot, find gives npos, npos + 1 wraps to 0, and both halves
    // are the whole string.
    const std::size_t operation = call.find('.');
    return std::move(CallsOnClick(button, fmt::format(".:{}", call.substr(0, operation)), call.substr(operation + 1)));
}

ScreenPart FollowCell() {
    // Both buttons have the same place, and the states show one of them. The names Followed and
    // Follow must match the list in MakeStates.
    ScreenPart user = UserCell("UISocialFollowCellPresenter", R"("_followFSMController":".")");
    user.Add(UserButton("Followed", "Check", "Hud.Following", white, calm,
                        "UISocialFollowCellPresenter.HandleOnClickUnFollow"))
        .Add(UserButton("Follow", "Follow", "Hud.Follow", blue, white,
                        "UISocialFollowCellPresenter.HandleOnClickFollow"));
    return std::move(MakeStates(user, ".", {"Followed", "Follow"}));
}

ScreenPart SearchCell() {
    return UserCell("UISocialUserSearchCellPresenter", R"("_homeButton":"Visit")")
        .Add(
            UserButton("Visit", "Home", "Hud.Visit", blue, white, "UISocialUserSearchCellPresenter.HandleOnClickHome"));
}

ScreenPart PlayerSearchField(std::string_view search) {
    // The width is 1172 - 216 = 956, which leaves room for the Go button of SearchPage: 200 and a
    // gap of 16.
    ScreenPart field("Field"), clear("Clear");
    clear.At({1, 0.5f}, {-14, 0}, {68, 68}).With("UIImage", Plate(white, 34)).Add(Glyph("Close", calm, 30));
    field.At({0, 1}, {0, -16}, {socialRow.x - 216, 94}).With("UIImage", Plate(inner, 34));
    // Submitting the text calls OnSearch, just as the Go button does. The text starts at 90, past
    // the sign that ends at 72, and stops 110 from the right, where Clear takes up 82.
    return MakeInput(field, fmt::format(R"("OnValueChanged":{{"calls":[{}]}},"OnSubmit":{{"calls":[{}]}})",
                                        Call(search, "OnValueChanged"), Call(search, "OnSearch")))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {26, 0}, {46, 46}).With("UIImage", Picture("Glyph_Search", calm)))
        .Add(InputText("Friends.SearchHint", 32).Fill({200, 0}, {-10, 0}))
        .Add(std::move(CallsOnClick(clear, search, "HandleOnClickClear")));
}

ScreenPart SearchPage() {
    // The field, Clear and Go all call through this path, so it must follow the page's name, its
    // place in the card and the component added below.
    constexpr std::string_view search = "Card/Search:UISocialUserSearchPresenter";
    ScreenPart page = SocialPage("Search"), results("Results"), nobody("Nobody");
    // The second Fill moves one text 60 up and the other 60 down; with the one from NothingYet
    // they would lie on each other. The name How appears again in Results, but under another
    // parent, so the paths differ.
    nobody.Fill()
        .Add(NothingYet("Text", "Friends.NotFound").Fill({240, 300}, {0, 60}))
        .Add(NothingYet("How", "Friends.SearchHow").Fill({240, 300}, {0, -60}));
    results.Fill({0, 134}, {0, -67})
        .Add(NothingYet("How", "Friends.SearchHow"))
        .Add(List("List", "UISocialSearchCell").Fill())
        .Add(std::move(nobody));
    MakeStates(results, "Card/Search/Results", {"How", "List", "Nobody"});
    return page
        .With("UISocialUserSearchPresenter",
              R"({"_listView":"@/Results/List","_searchFSMController":"@/Results","_inputField":"@/Field",
"_clearButton":"@/Field/Clear"})")
        .Add(PlayerSearchField(search))
        .Add(MainButton("Go", "Friends.Search", blue, search, "OnSearch", {200, 94}).At({1, 1}, {0, -16}, {200, 94}))
        .Add(std::move(results));
}

ScreenPart SocialPopup() {
    ScreenPart paper = Card(socialCard, "Hud.Social");
    paper.Add(SocialTabs())
        .Add(LogPage("News", "UISocialLogListPresenter", "UISocialLogCell", "Friends.NoNews"))
        .Add(LogPage("Gifts", "UISocialGiftLogListPresenter", "UISocialGiftLogCell", "Friends.NoGifts"))
        .Add(FollowPage())
        .Add(SearchPage());
    // The states stand in the order of the tabs, and the four list fields point at the pages of
    // the same names.
    return Popup("UISocialPopupPresenter", R"({"_tabGroup":"Card/Tabs","_contentsFSMController":"Card",
"_socialLogList":"Card/News","_giftLogList":"Card/Gifts","_followList":"Card/Follows","_userSearch":"Card/Search"})",
                 std::move(MakeStates(paper, "Card", {"News", "Gifts", "Follows", "Search"})));
}

ScreenPart SocialBadge() {
    // Flag 3 joins News and Gifts, so one badge covers both logs.
    return ScreenPart("")
        .Fill()
        .With("NewSocialLogNumberDotPresenter", R"({"_badge":"Badge","_countText":"Badge/Count","_logTypeFlag":3})")
        .Add(NumberBadge());
}

void DrawLogIcons(ArtFolder& art) {
    // Deed completes the sprite's name, so VisitMyCity becomes Icon_Social_VisitMyCity. Sign is
    // the glyph on the disc, and two deeds may share it, as the two likes do.
    const struct {
        const char *Deed, *Sign;
        Color32 Disc;
    } icons[] = {{"VisitMyCity", "Footprint", {0x4C, 0xAF, 0x6A}},
                 {"LikeMyCity", "Like", {0xE8, 0x62, 0x5A}},
                 {"FollowMe", "Follow", {0x2F, 0x80, 0xC9}},
                 {"LikeMyBlueprint", "Like", {0xE8, 0x62, 0x5A}},
                 {"BuyMyBlueprint", "Blueprint", {0xF2, 0xA2, 0x3A}},
                 {"TopCitySelectedInCityRating", "Rating", {0xF2, 0xA2, 0x3A}}};
    for (const auto& [deed, sign, disc] : icons) {
        art.AddSprite({fmt::format("Icon_Social_{}", deed)}, DrawSignOnDisc(sign, disc));
    }
}

// The builders are local to this namespace, so this object is the way their screens get out. When
// a cell is renamed here, the template that asks for it must change too: UISocialFollowCell, for
// example, is named in FollowPage.
const RegisterScreens social([](ScreenFolder& screens) {
    DrawLogIcons(screens.Art);
    screens.Add("UISocialPopup", SocialPopup());
    screens.Add("UISocialLogTitle", LogTitle());
    screens.Add("UISocialLogLine", LogLine());
    screens.Add("UISocialLogCell", SocialLogCell());
    screens.Add("UISocialGiftLogCell", GiftLogCell());
    screens.Add("UISocialFollowCell", FollowCell());
    screens.Add("UISocialSearchCell", SearchCell());
    screens.Add("UIHudBadge_Social", SocialBadge());
});

}

}
