/*
 * Builds the magazine's main panel and the panel with the themes of one group. In the main panel a
 * row of categories rolls sideways, and its presenter gets three hidden cards as templates for
 * them. Typing in the search field calls the presenter on Found, whose state controller then shows
 * the categories, the results or a note that nothing was found. The themes stand in a grid of one
 * row, with a hidden cell as its template. Parts and components find each other by paths in JSON
 * text, so names in the tree and in the text have to change together.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BlueprintCards.h"
#include "Content/Art/Screens/BuildingCatalogParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// The magazine: its categories side by side, the themes of one of them, and what has been found.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace BuildingCatalogParts;
using namespace BlueprintCards;

namespace {

// Shared by the cards of both panels. The row of categories is 40 higher than this, and the grid
// of themes leaves 70 above and below.
constexpr float cardHeight = 760;

// Tells the level at which it opens, and fades away once that is reached.
ScreenPart Lock() {
    // The fade runs to 0 in 0.7 seconds and waits to be started, as AutoPlay is off; with AutoKill
    // off the tween is kept after its end. It works on the CanvasGroup, so the sign and the level
    // fade along with the plate. The group lets touches through, so a locked card still gets its
    // click and its presenter decides what follows.
    return ScreenPart("Lock")
        .Fill()
        .Hidden()
        .With("UIImage", Plate("#1F3140A0", 40, unseen))
        .With("CanvasGroup", R"({"BlocksRaycasts":false})")
        .With("TweenAnimation", R"({"Kind":"Fade","Number":0,"Duration":0.7,"AutoPlay":false,"AutoKill":false})")
        .With("GroupTweenerBehaviour", R"({"Tweens":["@"]})")
        .With("UIBlueprintMagazineBridgeCellLock", R"({"_uiElementRequireHomeLevel":"@/Level","_unlockTweener":"@"})")
        .Add(ScreenPart("Sign").At({0.5f, 0.5f}, {0, 40}, {110, 110}).With("UIImage", Picture("Glyph_Lock", white)))
        .Add(ScreenPart("Level")
                 .At({0.5f, 0.5f}, {0, -60}, {220, 56})
                 .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":9})")
                 .With("UIElementRequireHomeLevel", R"({"_levelText":"@/Number"})")
                 .Add(ScreenPart("Label")
                          .With("UIText", Words("", white, 32, "MiddleCenter"))
                          .With("LocalizedText", Said("HomeLevel")))
                 .Add(ScreenPart("Number").With("UIText", Words("", white, 32, "MiddleCenter"))));
}

// From here on the bare name Picture means this function and hides the one of ScreenKit, which is
// why later code writes ScreenKit::Picture. Lock stands above and still gets the other one, so it
// can't simply be moved down.
ScreenPart Picture(float less) {
    ScreenPart window = Sky("Window", 28);
    // Leaves 16 at the sides and at the top, and the rest of less below. With 150 the middle moves
    // up by 150 / 2 - 16 = 59, so 75 - 59 = 16 stay free above and 75 + 59 = 134 below, where the
    // title goes. With 220 there are 204 below.
    return window.Fill({32, less}, {0, less / 2 - 16})
        .Add(ScreenPart("Image")
                 .Fill({16, 16})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"));
}

// The click goes to a component on the card that is not added here: the caller has to add it under
// the same name, with the fields that suit it.
ScreenPart Card(const char* name, Vector2 size, std::string_view component) {
    ScreenPart card(name);
    // The size is given twice. At sets it for the part itself, and the LayoutElement tells it to a
    // layout group, which asks for the preferred size when it lines up the cards.
    card.At({0.5f, 0.5f}, {}, size)
        .With("UIImage", Plate("#FFFDF7FF", 40, shadow))
        .With("LayoutElement", fmt::format(R"({{"PreferredWidth":{},"PreferredHeight":{}}})", size.x, size.y));
    return std::move(CallsOnClick(card, fmt::format("@:{}", component), "HandleOnClick"));
}

// Bare fields without braces, so that each of the two kinds of card can put them into its own
// object, alone or before more fields. A card that uses them needs Window/Image, Title, New and
// Lock.
constexpr std::string_view sharedFields =
    R"("_image":"@/Window/Image","_name":"@/Title","_newDot":"@/New","_bridgeCellLock":"@/Lock")";

// Brings the first two of the parts that the shared fields name: the picture and the title. New
// and Lock are left to the caller, since they have to come after whatever else the card holds.
ScreenPart Named(ScreenPart card) {
    return card.Add(Picture(150))
        .Add(ScreenPart("Title")
                 .Share({0, 0}, {1, 0}, {-60, 64}, {0, 68})
                 .With("UIText", FittingWords(text, 44, "MiddleCenter")));
}

// Makes the wide and the small category, which differ in nothing but name and width. The time
// takes 80 less than the card, so 400 of 480 or 260 of 340.
ScreenPart CategoryButton(const char* name, float width) {
    constexpr std::string_view component = "UIBlueprintMagazineBridgeCellPresenter_Normal";
    // Three braces in a row are a doubled one, which stays as a single brace, and the start of the
    // place for the shared fields.
    return Named(Card(name, {width, cardHeight}, component).Hidden())
        .With(component, fmt::format(R"({{{},"_timerGroup":"@/Time","_timer":"@/Time/Text","_loading":"@/Loading",
"_seasonBadgeImageAsync":"@/Season"}})",
                                     sharedFields))
        .Add(ScreenPart("Loading")
                 .At({0.5f, 0.5f}, {0, 60}, {80, 80})
                 .With("UIImage", ScreenKit::Picture("Glyph_Time", white)))
        .Add(ScreenPart("Time")
                 .At({0.5f, 1}, {0, -32}, {width - 80, 50})
                 .With("UIImage", Plate("#1F3140B0", 25, unseen))
                 .Add(ScreenPart("Text")
                          .Fill({20, 6})
                          .With("UIText", FittingWords(white, 26, "MiddleCenter"))
                          .With("UIElementTimer", "{}")))
        .Add(ScreenPart("Season")
                 .At({0, 1}, {20, -20}, {96, 96})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"))
        .Add(Lock())
        .Add(NewMark("New"));
}

// Leads to a group of themes and not to one list, so it has its own presenter and does without
// time, season and loading sign. The shared fields are the whole of its data, and the format
// merely puts braces around them.
ScreenPart ThemesButton() {
    constexpr std::string_view component = "UIBlueprintMagazineBridgeCellPresenter_ThemeGroup";
    return Named(Card("Themes", {560, cardHeight}, component).Hidden())
        .With(component, fmt::format("{{{}}}", sharedFields))
        .Add(Lock())
        .Add(NewMark("New"));
}

// For players who only buy so far.
ScreenPart ChallengeSuggestion() {
    // Does not use Card, because the click calls Execute on an action and there is no picture to
    // load or lock to open. It stays hidden until the panel's presenter, which has its path, shows
    // it.
    constexpr std::string_view component = "StartCreatorChallengeFlowActionBehaviour";
    ScreenPart card("Challenge");
    // The preferred size repeats the size above it, as in Card, because this part stands in the
    // same row. Its width is written out in both places and has to be changed in both.
    card.At({0, 0.5f}, {}, {480, cardHeight})
        .Hidden()
        .With("UIImage", Plate("#FFF1DAFF", 40, shadow))
        .With("LayoutElement", fmt::format(R"({{"PreferredWidth":480,"PreferredHeight":{}}})", cardHeight))
        .With(component, "{}")
        .Add(ScreenPart("Image").Fill({72, 210}, {0, 70}).With("UIImage", ScreenKit::Picture("Magazine_Park", white)))
        .Add(ScreenPart("Title")
                 .Share({0, 0}, {1, 0}, {-60, 64}, {0, 68})
                 .With("UIText", FittingWords(text, 44, "MiddleCenter"))
                 .With("LocalizedText",
                       R"({"Text":"@","_overrideKey":true,"_key":"$client.CreatorChallenge.IntroTitle"})"));
    return std::move(CallsOnClick(card, fmt::format("@:{}", component), "Execute"));
}

ScreenPart Categories() {
    ScreenPart view("View"), content("Row");
    // The width of 10 is a mere start: the ContentSizeFitter sets it to what the layout group asks
    // for. With two cards of 480 and 340 that is 32 + 480 + 32 + 340 + 32 = 916. Hidden cards are
    // passed over, so the suggestion takes no room until it is shown.
    content.At({0, 0.5f}, {}, {10, cardHeight + 40})
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleLeft","Spacing":32,"Padding":{"Left":32,"Right":32}})")
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})")
        .Add(ChallengeSuggestion());
    view.Fill().Add(std::move(content));
    // On a screen 1080 high this is a strip of 900, 150 below the upper edge and 30 above the
    // lower one, which keeps the cards clear of the title and the search field.
    return ScreenPart("Categories")
        .Fill({0, 180}, {0, -60})
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/Row","Viewport":"@/View","Vertical":false})")
        .Add(std::move(view));
}

// The three exclude each other: each state shows exactly one of the parts that Found switches.
constexpr States contentStates{"Categories", "Results", "NoResults"};

// What has been found takes the place of the categories.
ScreenPart Found() {
    // Found itself is never switched, since it carries the controller and the search presenter and
    // has to live on while the categories are seen. It fills the panel but has no graphic, so
    // touches still reach the categories below. They lie outside of it, like the search field, and
    // therefore have paths from the root.
    ScreenPart found("Found");
    found.Fill()
        .With("SimpleFSMController",
              contentStates.Switch({"Content/Categories:SimpleFSMSetActive", "@/List:SimpleFSMSetActive",
                                    "@/Nothing:SimpleFSMSetActive"}))
        .With("UIBlueprintMagazineBridgeSearchPresenter",
              R"({"_searchInputField":"Content/Search","_clearButton":"Content/Search/Clear",
"_contentsSimpleFSMController":"@","_searchListLoopListView":"@/List"})")
        .Add(contentStates.Show(SaleList("List").Fill({2 * edge, 184}, {0, -60}), {"Results"}))
        .Add(contentStates.Show(ScreenPart("Nothing")
                                    .At({0.5f, 0.5f}, {}, {760, 110})
                                    .With("UIImage", Plate(paper, 55, shadow))
                                    .Add(ScreenPart("Text")
                                             .Fill({60, 20})
                                             .With("UIText", FittingWords(text, 36, "MiddleCenter"))
                                             .With("LocalizedText", Phrase("NothingFound"))),
                                {"NoResults"}));
    return found;
}

// Covers the whole panel and is itself the button, so a click anywhere on it closes it. It comes
// last in the content and so lies over the title and the search field too.
ScreenPart SeasonNotice() {
    ScreenPart notice("Season");
    notice.Fill().Hidden().With("UIImage", Plate("#15242FB0", 0));
    return std::move(CallsOnClick(notice, "@:UIBlueprintMagazineSeasonNotice", "HandleOnClickClose")
                         .With("UIBlueprintMagazineSeasonNotice", R"({"_badge":"@/Badge"})")
                         .Add(ScreenPart("Badge")
                                  .At({0.5f, 0.5f}, {0, 40}, {420, 420})
                                  .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                                  .With("UIElementImageAsync", R"({"_image":"@"})"))
                         .Add(ScreenPart("Text")
                                  .At({0.5f, 0.5f}, {0, -240}, {900, 80})
                                  .With("UIText", FittingWords(white, 54, "MiddleCenter"))
                                  .With("LocalizedText", Phrase("NewSeason"))));
}

// The title of the magazine is a fixed phrase in a part of its own. The panel of themes instead
// lets UICommonTitlePresenter fill the title's Text, because its words change with the group.
ScreenPart TitleWith(std::string_view key) {
    return SignedTitle(420)
        .Add(ScreenPart("Words")
                 .At({0, 0.5f}, {86, 0}, {304, 52})
                 .With("UIText", FittingWords(text, 34, "MiddleLeft"))
                 .With("LocalizedText", Phrase(key)))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {28, 0}, {46, 46})
                 .With("UIImage", ScreenKit::Picture("Glyph_Blueprint", orange)));
}

ScreenPart MagazinePanel() {
    ScreenPart content("Content");
    // The order is the order of drawing, from the categories up to the notice. Originals is hidden
    // as a whole and stands outside the row, so its cards take no room among the categories. The
    // search field gets the presenter on Found and the methods it calls there for typing, sending
    // and cancelling.
    content.Add(contentStates.Show(Categories(), {"Categories"}))
        .Add(Found())
        .Add(TitleWith("Title"))
        .Add(SearchField("Search", "BlueprintMagazine.SearchHint",
                         {"Content/Found:UIBlueprintMagazineBridgeSearchPresenter", "HandleOnValueChange",
                          "HandleOnSubmit", "HandleOnClickCancelSearch"})
                 .At({1, 1}, {-edge, -44}, {560, barHeight}))
        .Add(ScreenPart("Originals")
                 .Hidden()
                 .Add(CategoryButton("Category", 480))
                 .Add(CategoryButton("SmallCategory", 340))
                 .Add(ThemesButton()))
        .Add(SeasonNotice());
    // The templates are listed in the order normal, small, themes, by paths into Originals. The
    // suggestion is found inside the row, so a change to Categories can break this text as well.
    return MeadowPanel("UIBlueprintMagazineBridgePanelPresenter",
                       R"({"_scrollRect":"Content/Categories","_seasonNotice":"Content/Season",
"_creatorChallengeSuggestion":"Content/Categories/View/Row/Challenge",
"_categoryTemplates":["Content/Originals/Category","Content/Originals/SmallCategory","Content/Originals/Themes"]})",
                       std::move(content))
        .With("SceneObjectResolverRegisterBehaviour",
              R"({"Id":"도면매거진","_resolverComponent":".:UIBlueprintMagazineBridgePanelPresenter"})");
}

// What a theme holds, or the level at which it opens.
ScreenPart ThemePill(const char* name, float width, std::string_view color, std::string_view sign) {
    // Has the sign but no number, which the caller adds behind it. The layout group centres
    // whatever is in the pill, so the width of 200 or 400 need not fit the words exactly.
    return ScreenPart(name)
        .At({0.5f, 0}, {0, 30}, {width, 56})
        .With("UIImage", Plate(color, 28, unseen))
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":12})")
        .Add(ScreenPart("Sign")
                 .With("UIImage", ScreenKit::Picture(fmt::format("Glyph_{}", sign), white))
                 .With("LayoutElement", R"({"PreferredWidth":36,"PreferredHeight":36})"));
}

// Must be called Text, because the cell's presenter looks for Count/Text and Level/Text.
ScreenPart ThemeNumber() { return ScreenPart("Text").With("UIText", Words("", white, 34, "MiddleCenter")); }

ScreenPart ThemeCell() {
    // Both pills have the same place at the foot of the card; the states below see to it that just
    // one is seen.
    ScreenPart count = ThemePill("Count", 200, blue, "Blueprint"), level = ThemePill("Level", 400, locked, "Lock");
    count.Add(ThemeNumber());
    level
        .Add(ScreenPart("Label")
                 .With("UIText", Words("", white, 34, "MiddleCenter"))
                 .With("LocalizedText", Said("HomeLevel")))
        .Add(ThemeNumber());
    ScreenPart cell = Card("Theme", {560, cardHeight}, "UIBlueprintThemeCellPresenter").Hidden();
    // The first state is the open theme with its count. The second shows the level needed and a
    // shade of half-clear white over the picture. Shade is added to what Picture returns, so its
    // path goes through Window, and the larger margin of 220 leaves room for the title and a pill
    // below.
    return cell
        .With("SimpleFSMController", TwoStates({"@/Count:SimpleFSMSetActive", "@/Level:SimpleFSMSetActive",
                                                "@/Window/Shade:SimpleFSMSetActive"}))
        .With("UIBlueprintThemeCellPresenter",
              R"({"_titleText":"@/Title","_blueprintCount":"@/Count/Text","_requireLevelText":"@/Level/Text",
"_image":"@/Window/Image","_simpleFSMController":"@","_newDot":"@/New"})")
        .Add(Picture(220).Add(SeenIn(ScreenPart("Shade").Fill().With("UIImage", Plate("#FFFFFF90", 28, unseen)), "01")))
        .Add(ScreenPart("Title")
                 .At({0.5f, 0}, {0, 100}, {500, 64})
                 .With("UIText", FittingWords(text, 44, "MiddleCenter")))
        .Add(SeenIn(std::move(count), "10"))
        .Add(SeenIn(std::move(level), "01"))
        .Add(NewMark("New"));
}

ScreenPart ThemesPanel() {
    ScreenPart content("Content"), view("View");
    // The cell sits inside the content of the grid and is hidden, as GridView takes it for its
    // template.
    view.Fill().Add(ScreenPart("Cells").At({0, 1}, {}, {10, 10}).Add(ThemeCell()));
    // With one fixed row the grid grows sideways, which suits a ScrollRect without vertical
    // movement. The strip is 900 high: 70 above and 760 for the card leave 70 below, so the cards
    // stand in its middle.
    content
        .Add(ScreenPart("Grid")
                 .Share({0, 0.5f}, {1, 0.5f}, {0, 900}, {0, -60})
                 .With("TouchArea", "{}")
                 .With("ScrollRect", R"({"Content":"@/View/Cells","Viewport":"@/View","Vertical":false})")
                 .With("GridView", R"({"ItemTemplates":[{"Original":"@/View/Cells/Theme"}],"FixedKind":"RowCount",
"FixedCount":1,"ItemPadding":[32,32],"Padding":{"Left":48,"Right":48,"Top":70}})")
                 .Add(std::move(view)))
        .Add(SignedTitle(480)
                 .With("UICommonTitlePresenter", R"({"_titleText":"@/Text"})")
                 .Add(ScreenPart("Sign")
                          .At({0, 0.5f}, {28, 0}, {46, 46})
                          .With("UIImage", ScreenKit::Picture("Glyph_Blueprint", orange))));
    // Both paths start at the root and go through Content, the name given to the part that
    // MeadowPanel takes over.
    return MeadowPanel("UIBlueprintThemeGroupPanelPresenter",
                       R"({"_title":"Content/Title","_loopGridView":"Content/Grid"})", std::move(content));
}

// The two panels share the card, the picture and the new mark, so a change to these helpers shows
// in both screens.
const RegisterScreens blueprintMagazine([](ScreenFolder& screens) {
    screens.Add("UIBlueprintMagazineBridgePanel", MagazinePanel());
    screens.Add("UIBlueprintThemeGroupPanel", ThemesPanel());
});

}

}
