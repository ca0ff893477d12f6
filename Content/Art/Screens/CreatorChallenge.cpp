/*
 * Builds three popups as trees of ScreenParts and registers them by name: the introduction with
 * its steps, the choice of a theme, and the licence. Small helpers make the shared pieces, and
 * each popup carries on its root a presenter that is given its parts by path. A path with "@"
 * starts at the part that holds the component, the others at the root, as "Card/Views". The paths
 * are plain strings, so whoever renames or moves a part has to change them too.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// How players become creators: what it is about, the choice of a theme, and the licence.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// The picture lies from 48 to 568, and the words and buttons, 580 wide and 48 from the right,
// start at 1240 - 48 - 580 = 612. So 44 stay between them, and a change of one width has to be
// weighed against the others.
constexpr Vector2 cardSize{1240, 780}, picture{520, 560};
constexpr float button = 116;

std::string Key(std::string_view name) { return fmt::format("CreatorChallenge.{}", name); }

// Several lines beside the picture.
ScreenPart Paragraph() {
    ScreenPart words("Text");
    return words.At({1, 1}, {-48, -170}, {580, 250})
        .With("UIText", fmt::format(R"({{"Color":"{}","RaycastTarget":false,"Style":{{"FontSize":36,
"Alignment":"UpperLeft"}}}})",
                                    calm));
}

// The sprite is a piece of JSON and not a name. It lands right behind the opening brace, so it has
// to bring its own trailing comma, as "Sprite":"Magazine_Park", does.
ScreenPart Window(std::string_view sprite) {
    ScreenPart window("Window");
    return window.With("UIImage", Plate(white, 32, unseen))
        .With("GradientEffect", R"({"FirstColor":"#BFE2F7FF","SecondColor":"#EAF6E2FF"})")
        .Add(ScreenPart("Image").Fill({24, 24}).With(
            "UIImage", fmt::format(R"({{{}"PreserveAspect":true,"RaycastTarget":false}})", sprite)));
}

// The target is a path and a component with a colon between them, and the operation is the method
// to call there. The "." in the presenters' targets is the root of the popup.
ScreenPart Action(const char* name, std::string_view key, std::string_view color, std::string_view target,
                  std::string_view operation) {
    return ActionButton(name, Key(key), color, target, operation).At({1, 0}, {-48, 48}, {580, button});
}

// Counts from 1: step n lies (n - 1) * 152 below the top, so at 0, 152 and 304. The third ends at
// 304 + 132 = 436 of the 460 that Steps is high, and a fourth would not fit.
ScreenPart Step(int number, const char* key) {
    constexpr float height = 132;
    return ScreenPart(key)
        .At({0, 1}, {0, -static_cast<float>(number - 1) * (height + 20)}, {1144, height})
        .With("UIImage", Plate(inner, 32, unseen))
        .Add(Disc("Number", blue, 76)
                 .At({0, 0.5f}, {28, 0}, {76, 76})
                 .Add(ScreenPart("Text").Fill().With("UIText",
                                                     Words(std::to_string(number), white, 42, "MiddleCenter"))))
        .Add(Says("Text", Key(key), {text, 36, "MiddleLeft"}).At({0, 0.5f}, {136, 0}, {960, 60}));
}

ScreenPart InfoPopup() {
    constexpr std::string_view presenter = ".:UICreatorChallengePopupPresenter";
    ScreenPart overview("Overview"), info("Info"), steps("Steps"), views("Views"), card = Card(cardSize);
    overview.Fill()
        .Add(Window(R"("Sprite":"Magazine_Park",)").At({0, 1}, {48, -150}, picture))
        .Add(Paragraph().With("LocalizedText",
                              R"({"Text":"@","_overrideKey":true,"_key":"$client.CreatorChallenge.IntroDesc"})"))
        .Add(Action("More", "IntroMore", orange, presenter, "HandleOnClickShowChallengeInfo"));
    steps.At({0, 1}, {48, -150}, {1144, 460})
        .Add(Step(1, "StepPlot"))
        .Add(Step(2, "StepTheme"))
        .Add(Step(3, "StepBuild"));
    info.Fill().Add(std::move(steps)).Add(Action("Start", "Start", orange, presenter, "HandleOnClickMoveChallenge"));
    views.Fill().Add(std::move(overview)).Add(std::move(info));
    // The title hangs on the card and not in a view, so it stays when the state changes. The
    // states bear the names of the children of Views.
    card.Add(Says("Title", Key("IntroTitle"), {text, 48, "MiddleLeft"}).At({0, 1}, {48, -48}, {960, 70}))
        .Add(std::move(MakeStates(views, "Card/Views", {"Overview", "Info"})));
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UICreatorChallengePopupPresenter", R"({"_fsmController":"Card/Views"})")
        .Add(std::move(card));
}

// The cells start at 48, 436 and 824, and the last ends at 824 + 368 = 1192, which leaves 48 at
// the right as at the left. The card has no room for a fourth.
ScreenPart ThemeCell(int index) {
    constexpr Vector2 size{368, 540};
    constexpr std::string_view component = "UICreatorChallengeBuildThemeSelectInfoCell";
    ScreenPart cell(fmt::format("Theme{}", index));
    cell.At({0, 1}, {48 + static_cast<float>(index) * (size.x + 20), -170}, size)
        .With("UIImage", Plate(inner, 32))
        .With(component, R"({"_text":"@/Name","_image":"@/Window/Image"})")
        .Add(Window("").Fill({32, 130}, {0, 49}))
        .Add(ScreenPart("Name")
                 .At({0.5f, 0}, {0, 32}, {size.x - 40, 56})
                 .With("UIText", FittingWords(text, 36, "MiddleCenter")));
    // The click goes to the component on the cell itself, so cells built alike still answer for
    // themselves.
    return std::move(CallsOnClick(cell, fmt::format("@:{}", component), "HandleOnClickCell"));
}

// All blocks of a theme in one row.
ScreenPart Blocks() {
    constexpr float size = 104;
    ScreenPart block("Block"), view("View"), cells("Cells");
    // Hidden because it is the template that the list names as its Original. Five blocks take 5 *
    // 104 + 4 * 12 = 568 of the 580, and the rest is reached by scrolling sideways.
    block.At({0, 0.5f}, {}, {size, size}).Hidden().With("UIImage", Plate(cell, 24, unseen)).Add(BlockView("Mesh"));
    cells.At({0, 0.5f}, {}, {10, size}).Add(std::move(block));
    view.Fill().With("RectangleMask", "{}").Add(std::move(cells));
    return ScreenPart("Blocks")
        .At({1, 0}, {-48, 196}, {580, size})
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/Cells","Viewport":"@/View","Vertical":false})")
        .With("ListView", R"({"ItemTemplates":[{"Original":"@/View/Cells/Block","Padding":12}]})")
        .Add(std::move(view));
}

ScreenPart ThemePopup() {
    constexpr std::string_view presenter = ".:UICreatorChallengeBuildThemeSelectPopupPresenter";
    ScreenPart list("List"), detail("Detail"), back("Back"), views("Views"), card = Card(cardSize);
    list.Fill().Add(Says("Title", Key("ChooseTheme"), {text, 48, "MiddleLeft"}).At({0, 1}, {48, -48}, {960, 70}));
    // The index becomes the name, Theme0 to Theme2, and _cells lists these names again. Another
    // count has to change there and in _themeSprites as well.
    for (int i = 0; i < 3; ++i) list.Add(ThemeCell(i));
    back.At({0, 1}, {48, -40}, {84, 84}).With("UIImage", Plate(inner, 42)).Add(Glyph("Back", blue, 36));
    // Changes the part in place, so the result can be dropped, but it has to happen before the
    // part is moved into the detail view.
    CallsOnClick(back, presenter, "HandleOnClickBackThemeList");
    detail.Fill()
        .With("UICreatorChallengeBuildThemeDetailPresenter", R"({"_name":"@/Name","_desc":"@/Text",
"_representImage":"@/Window/Image","_blockLoopListView":"@/Blocks"})")
        .Add(std::move(back))
        .Add(ScreenPart("Name").At({0, 1}, {156, -48}, {860, 70}).With("UIText", FittingWords(text, 48, "MiddleLeft")))
        .Add(Window("").At({0, 1}, {48, -150}, picture))
        .Add(Paragraph())
        .Add(Blocks())
        .Add(Action("Take", "TakeTheme", orange, presenter, "HandleOnClickSelectThemeDetail"));
    views.Fill().Add(std::move(list)).Add(std::move(detail));
    card.Add(std::move(MakeStates(views, "Card/Views", {"List", "Detail"})));
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UICreatorChallengeBuildThemeSelectPopupPresenter", R"({"_cells":["Card/Views/List/Theme0",
"Card/Views/List/Theme1","Card/Views/List/Theme2"],"_themeSprites":["Magazine_Park","Magazine_Corner","Magazine_Tower"],
"_themeDetail":"Card/Views/Detail","_views":"Card/Views"})")
        .Add(std::move(card));
}

ScreenPart LicensePopup() {
    using namespace CelebrationParts;
    ScreenPart license = CreatorLicense("License");
    // At 1.7 the card measures 952 x 374, so its top lies at -20 + 187 = 167, well under the
    // ribbon at 330.
    license.At({0.5f, 0.5f}, {0, -20}, {560, 220}).Scaled(1.7f);
    return TapScreen("UIGetCreatorLicensePopupPresenter", "HandleOnClick")
        .With("PopupConfigBehaviour", R"({"BackgroundCoverMode":"Transparent"})")
        .With("UIGetCreatorLicensePopupPresenter", R"({"_creatorLicensePresenter":"License"})")
        .Add(Night())
        .Add(Shine({0, -20}, 1800))
        .Add(Confetti({0, 160}, 0.2f))
        .Add(Ribbon("Ribbon", "$client.CreatorChallenge.LicenseTitle", {0, 330}, 860))
        .Add(std::move(license))
        .Add(CelebrationParts::TapToGoOn());
}

const RegisterScreens creatorChallenge([](ScreenFolder& screens) {
    screens.Add("UIPopupCreatorChallengeInfo", InfoPopup());
    screens.Add("UICreatorChallengeBuildThemeSelectPopup", ThemePopup());
    screens.Add("UICreatorLicenseGet", LicensePopup());
});

}

}
