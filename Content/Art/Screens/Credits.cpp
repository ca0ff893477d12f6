/*
 * Builds the credits as a grid of rows over an evening gradient. The panel keeps three hidden
 * rows, for a title, for names and for an empty line, which the grid names as its templates. The
 * presenter of the panel gets the grid and also answers the back key.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// Who has made the game, in the evening sky.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// All three templates have this size, and the grid takes its width from it.
constexpr Vector2 creditsRow{1400, 84};
constexpr int creditsColumns = 3;

ScreenPart CreditsTitle() {
    // Hidden, because it is a template and not a row to be seen.
    return ScreenPart("Title")
        .At({0, 1}, {}, creditsRow)
        .Hidden()
        .With("CreditsSubtitlePresenter", R"({"_subtitleText":"@/Text"})")
        .Add(Told("Text", {"#FFE29AFF", 52}).Fill({0, 8}));
}

// Names in one row share it evenly. What somebody did stands below the name.
ScreenPart CreditsNames() {
    ScreenPart row("Names");
    std::string names, parts;
    row.At({0, 1}, {}, creditsRow)
        .Hidden()
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":28,"ControlHeight":false})");
    // Name and part alternate as children, and the layout group sets them side by side in that
    // order. Both lists are filled in the same turn, so entry 1 of one belongs to entry 1 of the
    // other.
    for (int i = 0; i < creditsColumns; ++i) {
        const std::string name = fmt::format("Name{}", i), part = fmt::format("Part{}", i);
        names += fmt::format(R"({}"@/{}")", i ? "," : "", name);
        parts += fmt::format(R"({}"@/{}")", i ? "," : "", part);
        row.Add(ScreenPart(name).At({0, 0.5f}, {}, {300, 56}).With("UIText", Words("", white, 36, "MiddleCenter")))
            .Add(
                ScreenPart(part).At({0, 0.5f}, {}, {300, 56}).With("UIText", Words("", "#A9D8F3FF", 28, "MiddleLeft")));
    }
    return row.With("CreditsNamesPresenter", fmt::format(R"({{"_nameTexts":[{}],"_partTexts":[{}]}})", names, parts));
}

ScreenPart CreditsPanel() {
    ScreenPart rows("Rows"), view("View");
    view.Fill().With("RectangleMask", "{}").Add(ScreenPart("Content").At({0, 1}, {}, {100, 100}));
    // Both directions are off, so dragging does not scroll the rows. The templates are looked up
    // by name and must be called like the three parts added to the root below.
    rows.Share({0.5f, 0}, {0.5f, 1}, {creditsRow.x, 0})
        .With("ScrollRect", R"({"Content":"@/View/Content","Viewport":"@/View","Horizontal":false,"Vertical":false})")
        .With("GridView",
              R"({"ItemTemplates":[{"Original":"Title"},{"Original":"Names"},{"Original":"Nothing"}],"FixedCount":1})")
        .Add(std::move(view));
    return ScreenPart("")
        .Fill()
        .With("UIImage", Plate(white, 0))
        .With("GradientEffect", R"({"FirstColor":"#12304FFF","SecondColor":"#2F6C93FF"})")
        .With("UICreditsPanelPresenter", R"({"_scrollView":"Rows"})")
        .With("BackKeyTriggerBehaviour", Triggers(".:UICreditsPanelPresenter", "HandleBackKeyInvoke"))
        .Add(std::move(rows))
        .Add(CreditsTitle())
        .Add(CreditsNames())
        .Add(ScreenPart("Nothing").At({0, 1}, {}, creditsRow).Hidden());
}

const RegisterScreens credits([](ScreenFolder& screens) { screens.Add("UICreditsPanel", CreditsPanel()); });

}

}
