/*
 * Builds the screens of a new player's first steps and registers them by name: the choice of a
 * look, the question whether to practise, a short thank-you, and a button for those who already
 * have an account. Each function returns a whole tree of parts, and its presenter reaches the
 * children by paths from the root, such as "Content/Pipo". The moves and the timeline are added to
 * the same folder's art, under the names by which the Animator and the Director ask for them.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// What new players are asked first: who they are.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr Vector2 middle{0.5f, 0.5f};
// Look has places for exactly four. With five, the last two would both stand at 690 on the right.
constexpr int looksCount = 4;

// The sky above the island, at dusk.
ScreenPart Sky() {
    // Goes a little past the edges of the screen. The image has no sprite and is there for the
    // gradient to colour.
    return ScreenPart("Sky")
        .Fill({-8, -8})
        .With("UIImage", "{}")
        .With("GradientEffect", R"({"FirstColor":"#1B3A63FF","SecondColor":"#7FB7D9FF"})");
}

// Takes no touches, so a tap on him reaches the cell that he stands in. The name matters, as the
// presenters here look for "Pipo".
ScreenPart Pipo(std::string_view fields = "{}") {
    return ScreenPart("Pipo")
        .With("RawImage", R"({"RaycastTarget":false})")
        .With("PipoPreviewImage", fields)
        .With("UIPipoFullImageRenderPresenter", "{}");
}

// As large as one of 640 x 760 without the room for what he throws.
ScreenPart JumpingPipo(Vector2 position) {
    // The picture is moved up by 57 along with the room around him, so {0, 10} puts its middle at
    // {0, 67}.
    return std::move(
        Pipo(R"({"_stageTemplate":"JumpingPipoStage"})").At(middle, position + Vector2{0, 57}, {1840, 1400}));
}

ScreenPart Look(int index) {
    // Two on each side of the one that is tried on.
    const float side = index < looksCount / 2 ? -1 : 1;
    // From index 0 to 3 the middles are at -690, -390, 390 and 690. With a width of 270 the inner
    // cells reach from 255 to 525 and the outer ones from 555 to 825, which leaves a gap of 30.
    const float place = index == 1 || index == 2 ? 390 : 690;
    // The path from the root of the panel, which holds only as long as LooksPanel adds the cells
    // to "Content".
    const std::string name = fmt::format("Look{}", index), path = "Content/" + name;
    ScreenPart look(name);
    look.At(middle, {side * place, 0}, {270, 440})
        .With("TouchArea", "{}")
        .With("UIMypoPresetCellPresenter", R"({"_pipo":"@/Pipo","_selectFSMController":"@"})")
        .Add(ScreenPart("Free").Fill().With("UIImage", Plate("#FFFFFF38", 40, unseen)))
        .Add(ScreenPart("Chosen").Fill().With("UIImage",
                                              Plate("#FFFFFF70", 40, fmt::format("{},{}", unseen, Border(white, 8)))));
    MakeStates(look, path, {"Free", "Chosen"});
    // Not among the two states above, so he stays visible whether the look is free or chosen.
    look.Add(Pipo().Fill({10, 20}));
    return std::move(CallsOnClick(look, "@:UIMypoPresetCellPresenter", "HandleOnClick"));
}

ScreenPart LooksPanel() {
    constexpr std::string_view presenter = ".:UISelectMypoPresetPanelPresenter";
    ScreenPart content("Content");
    content.Fill()
        .With("CanvasGroup", "{}")
        .Add(Says("Title", "FirstEntry.Looks", {white, 64}).At({0.5f, 1}, {0, -56}, {1200, 90}))
        .Add(CelebrationParts::Shine({0, 0}, 1100, "#FFFFFF50"))
        .Add(JumpingPipo({0, 10}))
        .Add(ActionButton("Select", "FirstEntry.Select", orange, presenter, "HandleOnClickSelect")
                 .At({0.5f, 0}, {0, 56}, {460, 124}));
    // Becomes "Content/Look0","Content/Look1" and so on. Cells and paths are added in the same
    // loop, so the place in the list is the index of the look.
    std::string cells;
    for (int i = 0; i < looksCount; ++i) {
        content.Add(Look(i));
        cells += fmt::format(R"({}"Content/Look{}")", i > 0 ? "," : "", i);
    }
    // The sky stands beside "Content" and not in it, so the moves that fade "Content" leave the
    // sky as it is.
    return ScreenPart("")
        .Fill()
        .With("Animator", R"({"Controller":"MypoPresetMoves"})")
        .With("UISelectMypoPresetPanelPresenter",
              fmt::format(R"({{"_presetCellList":[{}],"_pipo":"Content/Pipo","_animator":"."}})", cells))
        .Add(Sky())
        .Add(std::move(content));
}

ScreenPart SkipPopup() {
    constexpr std::string_view presenter = ".:UIFirstEntrySkipPopupPresenter";
    // The column of words and buttons. On paper 1240 wide it reaches from 668 to 1188, which
    // leaves 48 to the picture that ends at 620.
    constexpr float right = -52, width = 520;
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", R"({"InvokeBackKeyOnBGClick":false})")
        .With("UIFirstEntrySkipPopupPresenter", "{}")
        .Add(Paper({1240, 640})
                 .Add(ScreenPart("Village")
                          .At({0, 0.5f}, {40, 0}, {580, 560})
                          .With("UIImage", Plate("#BFE6F7FF", 32, unseen))
                          .Add(ScreenPart("Picture").Fill({20, 20}).With(
                              "UIImage", R"({"Sprite":"FirstVillage","PreserveAspect":true,"RaycastTarget":false})")))
                 .Add(Says("Title", "FirstEntry.Practise", {text, 52}).At({1, 1}, {right, -52}, {width, 80}))
                 .Add(Lines("Message", {text, 36})
                          .With("LocalizedText", Localized("FirstEntry.PractiseDesc"))
                          .At({1, 1}, {right, -148}, {width, 130}))
                 .Add(ActionButton("Continue", "FirstEntry.PractiseYes", orange, presenter, "OnClickContinueButton")
                          .At({1, 0}, {right, 188}, {width, 120}))
                 .Add(ActionButton("Skip", "FirstEntry.PractiseNo", blue, presenter, "OnClickSkipButton")
                          .At({1, 0}, {right, 44}, {width, 120})));
}

// Goes by itself.
ScreenPart GracePopup() {
    // The timeline is bound to the root and fades "Content" from there. Its alpha starts at 0 like
    // the first key of the curve, so nothing flashes up before the timeline runs.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", R"({"InvokeBackKeyOnBGClick":false})")
        .With("Director", R"({"Timeline":"GraceThanks","Bindings":[{"track":"Thanks","target":"."}]})")
        .With("UIFirstEntryGracePopupPresenter", R"({"_pipo":"Content/Pipo","_timelineDirector":"."})")
        .Add(ScreenPart("Content")
                 .Fill()
                 .With("CanvasGroup", R"({"Alpha":0})")
                 .Add(CelebrationParts::Shine({0, 40}, 1300))
                 .Add(CelebrationParts::Confetti({0, 220}, 0.3f))
                 .Add(JumpingPipo({0, 60}))
                 .Add(CelebrationParts::Ribbon("Ribbon", "$client.FirstEntry.Thanks", {0, -330}, 760)));
}

// Beside the button that leaves the village of the practice.
ScreenPart AccountButton() {
    constexpr std::string_view component = "FirstEntryModeLogoutButton";
    ScreenPart button("HasAccount");
    button.At({0, 1}, {160, -44}, {340, 80})
        .With("UIImage", Plate(paper, 32, shadow))
        .Add(Says("Label", "FirstEntryMode.LoginWithAlreadyExist", {blue, 32}).Fill({40, 12}));
    MakeButton(button, component, component, "{}", "HandleOnClickLogoutButton");
    // The root fills the screen and keeps to the safe area, so the offset of the button counts
    // from the corner of that area.
    return ScreenPart("").Fill().With("SafeArea", safeArea).Add(std::move(button));
}

const RegisterScreens firstEntry([](ScreenFolder& screens) {
    // "Disappear" takes the alpha from 1 to 0 in 0.4 seconds, "EmptyShow" holds it at 0, and
    // "Show" has no curve of its own.
    AddMoves(screens.Art, "MypoPresetMoves",
             {{"Show", 1, ""},
              {"Disappear", 0.4, Curve("Content", "CanvasGroup", "Alpha", "[0,1,0,0],[0.4,0,0,0]")},
              {"EmptyShow", 0.1, Curve("Content", "CanvasGroup", "Alpha", "[0,0,0,0],[0.1,0,0,0]")}});
    screens.Add("UISelectMypoPresetPanel", LooksPanel());
    screens.Add("FirstEntrySkipPopup", SkipPopup());
    // Fades in until 0.3, stays until 2.8 and is gone at 3.2, which is also the length of the
    // timeline. A change of the length needs new keys.
    AddTimeline(screens.Art, "GraceThanks", "Thanks", 3.2,
                Curve("Content", "CanvasGroup", "Alpha", "[0,0,0,0],[0.3,1,0,0],[2.8,1,0,0],[3.2,0,0,0]"));
    screens.Add("UIFirstEntryGracePopup", GracePopup());
    screens.Add("UIFirstEntryPanelCorner", AccountButton());
});

}

}
