/*
 * Builds the panel of the gates, the cells of its lists and two popups, and hands them to a
 * ScreenFolder under fixed names. The functions put together trees of parts, whose components get
 * their fields as JSON that points to other parts by path. In those paths and in the targets of
 * clicks "." is the root of the screen and "@" the part that carries the component. Lists name
 * their cells by the names given at the registration at the end, so a part and its paths, or a
 * cell and its templates, have to be renamed together.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BlockMachineParts.h"
#include "Content/Art/Screens/ListParts.h"
#include "Content/Art/Screens/PipoParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// The gates that new Pipos come through, and who they may be.
namespace Nimb::Content {

using namespace BlockMachineParts;

namespace {

// GatePanel puts this presenter on the root of the panel, which is why buttons deep inside Display
// reach it through ".".
constexpr std::string_view display = ".:UIPerkPipoGachaDisplayPresenter";
// The first also sets the width of the banner column, 424 + 32 = 456, and where Display begins, so
// that wider banners move both. The second likewise sets the grid, the row and the popup of
// chances.
constexpr Vector2 bannerSize{424, 196}, chanceSize{492, 84};
// Crystals and the tickets for new Pipos.
constexpr int gateCurrencies = 1 << 1 | 1 << 2;

// A disc scaled by one value: the corner radius is half of it and the text 0.56 of it. Size 48
// gives a radius of 24 and text of about 27, size 72 gives 36 and about 40. Components look for
// the text at "Number/Text", so both names are fixed.
ScreenPart Number(Vector2 corner, Vector2 position, float size) {
    return ScreenPart("Number")
        .At(corner, position, {size, size})
        .With("UIImage", Plate(blue, size / 2, Border(white, 4)))
        .Add(Told("Text", {white, size * 0.56f}).Fill({size * 0.2f, 8}));
}

ScreenPart Banner() {
    ScreenPart banner("");
    // Chosen starts hidden and has a clear plate with only a border. It is added first, so it lies
    // behind the picture, the number and the texts when the cell shows it.
    banner.At({0.5f, 1}, {}, bannerSize)
        .With("UIImage", Plate(card, 40, shadow))
        .With("UIPerkPipoGachaBannerCell", R"({"_backgroundImage":"Window/Pipos","_timer":"Timer","_selected":"Chosen",
"_gateTitleText":"Name","_gateNumberText":"Number/Text"})")
        .Add(ScreenPart("Chosen").Fill().Hidden().With(
            "UIImage", Plate("#00000000", 40, fmt::format("{},{}", unseen, Border(blue, 8)))))
        .Add(ScreenPart("Window")
                 .At({0, 0.5f}, {16, 0}, {176, 164})
                 .With("UIImage", Plate(white, 30, unseen))
                 .With("GradientEffect", R"({"FirstColor":"#BFE2F7FF","SecondColor":"#E5F5D6FF"})")
                 .Add(Image("Pipos").Fill({8, 8})))
        .Add(Number({0, 1}, {8, -8}, 48))
        .Add(Lines("Name", {text, 34, "LowerLeft"}).At({1, 1}, {-16, -24}, {204, 92}))
        .Add(Told("Timer", {muted, 26, "UpperLeft"})
                 .At({1, 0}, {-16, 28}, {204, 44})
                 .With("UIElementTimer", R"({"_text":"@","_formatStyle":"WithUnitFixedCount2"})"));
    // CallsOnClick changes the part it is given and returns a reference to it. A reference is not
    // moved from by itself on return, so std::move keeps the whole tree from being copied.
    return std::move(CallsOnClick(banner, ".:UIPerkPipoGachaBannerCell", "OnClickBanner"));
}

// The same with the badge and the title of a season.
ScreenPart SeasonBanner() {
    ScreenPart banner("");
    // Title and Badge are pictures here, so the cell gets _seasonTitleImage and _seasonBadgeImage
    // in place of _gateTitleText. The badge takes 16 + 56 = 72 from the right edge, and the timer
    // therefore starts at 80. It is also narrower, so that its left end stays where it is in
    // Banner: 80 + 140 = 16 + 204 = 220.
    banner.At({0.5f, 1}, {}, bannerSize)
        .With("UIImage", Plate(card, 40, fmt::format("{},{}", shadow, Border(orange, 5))))
        .With("UIPerkPipoGachaBannerCell", R"({"_backgroundImage":"Window/Pipos","_timer":"Timer","_selected":"Chosen",
"_seasonTitleImage":"Title","_seasonBadgeImage":"Badge","_gateNumberText":"Number/Text"})")
        .Add(ScreenPart("Chosen").Fill().Hidden().With(
            "UIImage", Plate("#00000000", 40, fmt::format("{},{}", unseen, Border(blue, 8)))))
        .Add(ScreenPart("Window")
                 .At({0, 0.5f}, {16, 0}, {176, 164})
                 .With("UIImage", Plate("#FFE7C6FF", 30, unseen))
                 .Add(Image("Pipos").Fill({8, 8})))
        .Add(Number({0, 1}, {8, -8}, 48))
        .Add(Image("Title").At({1, 1}, {-16, -24}, {204, 92}))
        .Add(Image("Badge").At({1, 0}, {-16, 20}, {56, 56}))
        .Add(Told("Timer", {muted, 26, "UpperLeft"})
                 .At({1, 0}, {-80, 28}, {140, 44})
                 .With("UIElementTimer", R"({"_text":"@","_formatStyle":"WithUnitFixedCount2"})"));
    return std::move(CallsOnClick(banner, ".:UIPerkPipoGachaBannerCell", "OnClickBanner"));
}

ScreenPart Banners() {
    ScreenPart view("View"), banners("Banners");
    view.Fill().Add(ScreenPart("Content").At({0.5f, 1}, {}, {bannerSize.x, 10}));
    // Both templates are offered to one list and must bear the names under which Banner and
    // SeasonBanner are registered. The paths start with "@" because this part lies deep in the
    // panel and is not its root.
    banners.Column(0, {}, bannerSize.x + 32)
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/Content","Viewport":"@/View","Horizontal":false})")
        .With("ListView", R"({"ItemTemplates":[{"Original":"UIPerkPipoGachaBanner","Padding":28},
{"Original":"UIPerkPipoGachaSeasonBanner","Padding":28}]})");
    return banners.Add(std::move(view));
}

// Those who may come, before the open gate. A video takes the place of both.
ScreenPart Window() {
    ScreenPart window("Window");
    // The order of the parts is their order in depth. The video comes after the rays, the gate and
    // the Pipos and so covers them, but before the title, the number and the text, which stay
    // readable on it. The rays are 1500 wide and high, and the mask cuts off what reaches beyond
    // the window. Season starts hidden and takes up the corner of the title and text, its own
    // title in the upper half and its text in the lower.
    return window.Fill({40, 224}, {0, 92})
        .With("UIImage", Plate(white, 36, unseen))
        .With("GradientEffect", R"({"FirstColor":"#FFD9A0FF","SecondColor":"#FFF3D9FF"})")
        .With("RectangleMask", "{}")
        .Add(ScreenPart("Rays")
                 .At({0.72f, 0.5f}, {}, {1500, 1500})
                 .With("UIImage", Picture("Celebration_Rays", "#FFFFFF90")))
        .Add(ScreenPart("Gate").At({0.78f, 0}, {0, 50}, {620, 620}).With("UIImage", Picture("PipoGate_Open", white)))
        .Add(Image("Pipos").At({0.75f, 0}, {0, -20}, {400, 400}))
        .Add(ScreenPart("Video")
                 .Fill()
                 .Hidden()
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("VideoPlayer", R"({"IsLooping":true})"))
        .Add(Told("Title", {text, 60, "MiddleLeft"}).At({0, 1}, {130, -40}, {560, 84}))
        .Add(Number({0, 1}, {40, -46}, 72))
        .Add(Lines("Text", {calm, 36, "UpperLeft"}).At({0, 1}, {44, -146}, {600, 200}))
        .Add(ScreenPart("Season")
                 .At({0, 1}, {40, -40}, {640, 320})
                 .Hidden()
                 .Add(ScreenPart("Title").Share({0, 0.5f}, {1, 1}).With("UIImage", R"({"PreserveAspect":true})"))
                 .Add(ScreenPart("Text").Share({0, 0}, {1, 0.5f}).With("UIImage", R"({"PreserveAspect":true})")));
}

// The caller gives the left edge, and the width is fixed at 264. In Display the first button runs
// from 44 to 308, the second from 324 to 588 and the Rules button starts at 604, which leaves gaps
// of 16. A wider button needs new values there.
ScreenPart MoreButton(const char* name, std::string_view sign, std::string_view key, float left,
                      std::string_view target, std::string_view operation) {
    ScreenPart button(name);
    button.At({0, 0}, {left, 224}, {264, 104}).With("UIImage", Plate(card, 34, shadow));
    return std::move(CallsOnClick(button, target, operation))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {24, 0}, {46, 46})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), blue)))
        .Add(Says("Label", key, {text, 30, "MiddleLeft"}).At({0, 0.5f}, {84, 0}, {164, 60}));
}

ScreenPart Display() {
    ScreenPart shown("Display"), buttons("Buttons");
    // This one calls the presenter of the whole panel, while the other buttons here call that of
    // the display.
    ScreenPart rules =
        SignButton("Rules", "Info", ".:UIPerkPipoGachaMainPanelPresenter", "HandleOnMoveToGachaProbability");
    // The group only places the buttons and leaves their sizes alone, since ControlWidth and
    // ControlHeight are off. "One" and "Five" are looked up by these names in GatePanel.
    buttons.At({0.5f, 0}, {0, 36}, {1272, 120})
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":32,"ControlWidth":false,"ControlHeight":false})")
        .Add(DrawButton("One", "PipoGate.Call", display, "HandleOnClickOneGachaButton", blue))
        .Add(DrawButton("Five", "PipoGate.Call", display, "HandleOnClickFiveGachaButton"));
    // The second number is half of the first, 480 and 240, so the room left for the banners is all
    // on one side. Change them together.
    return shown.Fill({bannerSize.x + 56, 0}, {bannerSize.x / 2 + 28, 0})
        .With("UIImage", Plate(card, 48, shadow))
        .Add(Window())
        .Add(MoreButton("Pipos", "Pipo", "PipoGate.Pipos", 44, display, "HandleOnClickListButton"))
        .Add(MoreButton("Chances", "Rating", "BlockMachine.Chances", 324, display, "HandleOnClickChancesButton"))
        .Add(std::move(rules.At({0, 0}, {604, 224}, {104, 104})))
        .Add(std::move(buttons));
}

// Writes the animator that fades the body of the panel. While "Playing" is set it goes from Shown
// to Away with the clip Hide, and once it is not set it comes back with Show. GatePanel relies on
// both the name of these settings and that of the parameter.
void WritePanelMoves(ArtFolder& art) {
    // One clip of 0.2 with two keys for the Alpha of Body. fade("Show", 0, 1) gives the values
    // [0,0,0,0] and [0.2,1,0,0]. Braces of the JSON are doubled because fmt takes single ones for
    // its own; literals that do not pass through fmt keep them single.
    const auto fade = [](const char* name, int from, int to) {
        return fmt::format(R"({{"name":"{}","length":0.2,"curves":[{{"path":"Content/Body","component":"CanvasGroup",
"field":"Alpha","values":[[0,{},0,0],[0.2,{},0,0]]}}]}})",
                           name, from, to);
    };
    art.AddSettings({"PipoGatePanelMoves"}, "AnimatorController",
                    fmt::format(R"({{"machine":{{"parameters":[{{"name":"Playing","kind":"Bool"}}],
"layers":[{{"name":"Base","states":[
{{"name":"Shown","clip":"Show","transitions":[{{"to":"Away","conditions":[{{"parameter":"Playing"}}]}}]}},
{{"name":"Away","clip":"Hide","transitions":[{{"to":"Shown","conditions":[{{"parameter":"Playing","test":"IsNotSet"}}]}}]}}]}}]}},
"clips":[{},{}]}})",
                                fade("Show", 0, 1), fade("Hide", 1, 0)));
}

ScreenPart GatePanel() {
    ScreenPart body("Body");
    // The clips of WritePanelMoves change the Alpha of this CanvasGroup, at the path
    // "Content/Body", so the group and the name of the part must stay.
    body.With("CanvasGroup", "{}")
        .Add(Banners())
        .Add(Display())
        .Add(Purse("MiddleRight", gateCurrencies).At({1, 1}, {0, 112}, {900, 112}));
    // Panel puts the body under "Content", hence the beginning of the paths. They run through the
    // names given in Display and Window; whoever renames or moves a part there has to follow it
    // here, because a path is plain text that the compiler does not check.
    return Panel("UIPerkPipoGachaMainPanelPresenter",
                 R"({"_bannerList":"Content/Body/Banners","_displayPresenter":".","_panelAnimator":".",
"_parameter":"Playing"})",
                 "PipoGate.Title", std::move(body))
        .With("PerkPipoGachaInstaller", "{}")
        .With("Animator", R"({"Controller":"PipoGatePanelMoves"})")
        .With("UIPerkPipoGachaDisplayPresenter",
              R"({"_displayImage":"Content/Body/Display/Window/Pipos","_videoImage":"Content/Body/Display/Window/Video",
"_videoPlayer":"Content/Body/Display/Window/Video","_localizedGroup":"Content/Body/Display/Window/Season",
"_localizedTitle":"Content/Body/Display/Window/Season/Title","_localizedDesc":"Content/Body/Display/Window/Season/Text",
"_titleText":"Content/Body/Display/Window/Title","_displayText":"Content/Body/Display/Window/Text",
"_gateNumberText":"Content/Body/Display/Window/Number/Text","_purchase1Button":"Content/Body/Display/Buttons/One",
"_purchase5Button":"Content/Body/Display/Buttons/Five"})");
}

ScreenPart LineupPopup() {
    // 180 by 250 is the size of PipoParts::Cell with the name below the portrait, which LineupCell
    // is made from.
    constexpr ListParts::CategoryCells cells{{180, 250}, 5, 36};
    ScreenPart paper = Card({1260, 920}, "PipoGate.Pipos"), lists("Lists");
    ScreenPart category = ListParts::Category(
        "Category", "", cells, "PerkPipoGachaCategoryPresenter",
        R"("_backgroundImage":"@/Sign","_seasonTitle":"@/Season","_seasonBadge":"@/Badge","_fsmController":"@",
"_regularTitle":"@/Title","_cellTemplate":"UIPipoGateCell")");
    // Sign and Badge share one corner and one size, so they must not be seen together. Their
    // patterns are therefore opposite, "10" and "01", and Season goes with Badge. A part has to be
    // in the list for TwoStates as well as have its pattern.
    category
        .With("SimpleFSMController",
              TwoStates({"@/Sign:SimpleFSMSetActive", "@/Season:SimpleFSMSetActive", "@/Badge:SimpleFSMSetActive"}))
        .Add(SeenIn(Image("Sign").At({1, 1}, {0, 4}, {56, 56}), "10"))
        .Add(SeenIn(Image("Season").At({0, 1}, {}, {400, 56}), "01"))
        .Add(SeenIn(Image("Badge").At({1, 1}, {0, 4}, {56, 56}), "01"));
    // The popup finds both as "Card/Lists/List" and "Card/Lists/Category".
    lists.Fill({80, 180}, {0, -60}).Add(ListParts::CategoryList()).Add(std::move(category));
    paper.Add(std::move(lists));
    return Popup("UIPerkPipoGachaPipoGroupPresenter",
                 R"({"_categoryListPresenter":"Card/Lists/List","_categoryPresenter":"Card/Lists/Category"})",
                 std::move(paper));
}

// With a mark for those who live here already.
ScreenPart LineupCell() {
    // The extra fields begin with a comma because they are appended to those that the cell already
    // has.
    ScreenPart cell = PipoParts::Cell("", R"(,"_unlockFSMController":"Owned","_showLevelIconOnLoad":false)");
    ScreenPart mark("Mark");
    mark.Fill().With("UIImage", Plate(green, 22, unseen)).Add(Glyph("Check", white, 18));
    // The controller sits on Owned and switches the child Mark, so the part that carries the
    // controller is not the one that gets hidden.
    return cell.Add(ScreenPart("Owned")
                        .At({1, 1}, {0, 4}, {44, 44})
                        .With("SimpleFSMController", TwoStates({"@/Mark:SimpleFSMSetActive"}))
                        .Add(SeenIn(std::move(mark), "10")));
}

ScreenPart ChanceCell() {
    // The first colour below is for grades without one of their own, here Citizen; Expert and
    // Master are named with theirs.
    constexpr States grades{"Citizen", "Expert", "Master"};
    // In a width of 492 the name runs from 92 to 302 and the chance from 304 to 468. Only 2 lie
    // between them, so neither can be widened without taking from the other.
    return ScreenPart("Pipo")
        .At({0, 1}, {}, chanceSize)
        .With("UIImage", Plate(inner, 28, unseen))
        .With("SimpleFSMController", grades.Switch({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", grades.Colors("#E3F3F1FF", {{"Expert", "#E1EDF8FF"}, {"Master", "#EDE7F8FF"}}))
        .With("UIPerkPipoGachaProbabilityCellPresenter",
              R"({"_simpleFSMController":"@","_name":"@/Name","_probability":"@/Chance","_gradeIcon":"@/Grade",
"_perkPipoGradeIconCatalog":"PerkPipoGradeIconCatalog"})")
        .Add(ScreenPart("Grade").At({0, 0.5f}, {12, 0}, {64, 64}).With("UIImage", R"({"RaycastTarget":false})"))
        .Add(Told("Name", {text, 32, "MiddleLeft"}).At({0, 0.5f}, {92, 0}, {210, 52}))
        .Add(Told("Chance", {text, 32, "MiddleRight"}).At({1, 0.5f}, {-24, 0}, {164, 52}));
}

// A round icon for any place in a tree, because its fields start from "@". ChanceRow uses it at 64
// and ChancesPopup at 88, and the inset of the sign grows along, to about 27 and 37.
ScreenPart CategoryIcon(const char* name, float size) {
    return ScreenPart(name)
        .At({0, 1}, {}, {size, size})
        .With("UIImage", Plate(white, size / 2, unseen))
        .With("UIPerkCategoryIcon", R"({"_backgroundImage":"@","_iconImage":"@/Sign"})")
        .Add(ScreenPart("Sign")
                 .Fill({size * 0.42f, size * 0.42f})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"));
}

ScreenPart ChanceRow() {
    ScreenPart row(""), grid("Pipos");
    // Two cells and the gap fill the row exactly: 492 + 16 + 492 = 1000. The upper padding of 84
    // keeps the heading free. With one line of cells the height is 84 + 84 + 12 = 180, as the row
    // has it at first. The one cell in the grid is what the row's _original points to.
    grid.Fill()
        .With("GridLayoutGroup", fmt::format(R"({{"CellSize":[{},{}],"Spacing":[16,12],"Constraint":"FixedColumnCount",
"ConstraintCount":2,"Padding":{{"Top":84,"Bottom":12}}}})",
                                             chanceSize.x, chanceSize.y))
        .Add(ChanceCell());
    return row.At({0.5f, 1}, {}, {chanceSize.x * 2 + 16, 180})
        .With("UIPerkCategoryGachaProbabilityGroupCellPresenter",
              R"({"_categoryIcon":"Icon","_title":"Title","_original":"Pipos/Pipo","_probabilityLayoutGroup":"Pipos"})")
        .Add(CategoryIcon("Icon", 64))
        .Add(Told("Title", {text, 38, "MiddleLeft"}).At({0, 1}, {84, -4}, {700, 56}))
        .Add(std::move(grid));
}

ScreenPart ChancesPopup() {
    // The same width as that of ChanceRow, 1000. The card is 1140 wide, and the list in it is
    // inset by less than the 140 added, so that the rows fit.
    constexpr float width = chanceSize.x * 2 + 16;
    ScreenPart paper = Card({width + 140, 920}, "BlockMachine.Chances"), categories("Categories");
    ScreenPart category = CategoryIcon("Category", 88);
    // This button is the pattern named by _categoryButtonOriginal, not one to be seen, and so it
    // is hidden.
    category.Hidden()
        .With("Button", R"({"TargetGraphic":"@"})")
        .Add(ScreenPart("Touch").Fill().With("TouchArea", "{}"));
    categories.At({1, 1}, {-148, -30}, {460, 96})
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleRight","Spacing":16,"ControlWidth":false,"ControlHeight":false})")
        .Add(std::move(category));
    paper.Add(std::move(categories)).Add(List("List", "UIPerkPipoGachaProbabilityRow", 24).Fill({100, 190}, {0, -60}));
    return Popup("UIPerkPipoGachaProbabilityPopupPresenter",
                 R"({"_scrollView":"Card/List","_categoryButtonRoot":"Card/Categories",
"_categoryButtonOriginal":"Card/Categories/Category"})",
                 std::move(paper));
}

// The object exists only for its constructor, which receives the function that adds the screens.
// Banners looks for the two banner names, LineupPopup for "UIPipoGateCell" and ChancesPopup for
// "UIPerkPipoGachaProbabilityRow".
const RegisterScreens pipoGates([](ScreenFolder& screens) {
    WritePanelMoves(screens.Art);
    screens.Add("UIPerkPipoGachaPanel", GatePanel());
    screens.Add("UIPerkPipoGachaBanner", Banner());
    screens.Add("UIPerkPipoGachaSeasonBanner", SeasonBanner());
    screens.Add("UIPerkPipoGachaPipoGroupPopup", LineupPopup());
    screens.Add("UIPipoGateCell", LineupCell());
    screens.Add("UIPerkPipoGachaProbabilityPopup", ChancesPopup());
    screens.Add("UIPerkPipoGachaProbabilityRow", ChanceRow());
});

}

}
