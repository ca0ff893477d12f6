#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/RestorationParts.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// What new players are asked first: who they are.
namespace Nimb::Content {

using namespace RestorationParts;

namespace {

constexpr Vector2 middle{0.5f, 0.5f};
constexpr int looksCount = 4;

// The sky above the island, at dusk.
ScreenPart Sky() {
    return ScreenPart("Sky")
        .Fill({-8, -8})
        .With("UIImage", "{}")
        .With("GradientEffect", R"({"FirstColor":"#1B3A63FF","SecondColor":"#7FB7D9FF"})");
}

ScreenPart Pipo() {
    return ScreenPart("Pipo")
        .With("RawImage", R"({"RaycastTarget":false})")
        .With("PipoPreviewImage", "{}")
        .With("UIPipoFullImageRenderPresenter", "{}");
}

ScreenPart Look(int index) {
    // Two on each side of the one that is tried on.
    const float side = index < looksCount / 2 ? -1 : 1;
    const float place = index == 1 || index == 2 ? 390 : 690;
    const std::string name = fmt::format("Look{}", index), path = "Content/" + name;
    ScreenPart look(name);
    look.At(middle, {side * place, 0}, {270, 440})
        .With("TouchArea", "{}")
        .With("UIMypoPresetCellPresenter", R"({"_pipo":"@/Pipo","_selectFSMController":"@"})")
        .Add(ScreenPart("Free").Fill().With("UIImage", Plate("#FFFFFF38", 40, quietTouch)))
        .Add(ScreenPart("Chosen").Fill().With(
            "UIImage", Plate("#FFFFFF70", 40, fmt::format("{},{}", quietTouch, Border(white, 8)))));
    MakeStates(look, path, {"Free", "Chosen"});
    look.Add(Pipo().Fill({10, 20}));
    return std::move(CallsOnClick(look, "@:UIMypoPresetCellPresenter", "HandleOnClick"));
}

ScreenPart LooksPanel() {
    constexpr std::string_view presenter = ".:UISelectMypoPresetPanelPresenter";
    ScreenPart content("Content");
    content.Fill()
        .With("CanvasGroup", "{}")
        .Add(Says("Title", "FirstEntry.Looks", white, 64, "MiddleCenter").At({0.5f, 1}, {0, -56}, {1200, 90}))
        .Add(CelebrationParts::Shine({0, 0}, 1100, "#FFFFFF50"))
        .Add(Pipo().At(middle, {0, 10}, {640, 760}))
        .Add(ActionButton("Select", "FirstEntry.Select", orange, presenter, "HandleOnClickSelect")
                 .At({0.5f, 0}, {0, 56}, {460, 124}));
    std::string cells;
    for (int i = 0; i < looksCount; ++i) {
        content.Add(Look(i));
        cells += fmt::format(R"({}"Content/Look{}")", i > 0 ? "," : "", i);
    }
    return ScreenPart("")
        .Fill()
        .With("Animator", R"({"Controller":"MypoPresetMoves"})")
        .With("UISelectMypoPresetPanelPresenter",
              fmt::format(R"({{"_presetCellList":[{}],"_pipo":"Content/Pipo","_animator":"."}})", cells))
        .Add(Sky())
        .Add(std::move(content));
}

const RegisterScreens firstEntry([](ScreenFolder& screens) {
    AddMoves(screens.Art, "MypoPresetMoves",
             {{"Show", 1, ""},
              {"Disappear", 0.4, Curve("Content", "CanvasGroup", "Alpha", "[0,1,0,0],[0.4,0,0,0]")},
              {"EmptyShow", 0.1, Curve("Content", "CanvasGroup", "Alpha", "[0,0,0,0],[0.1,0,0,0]")}});
    screens.Add("UISelectMypoPresetPanel", LooksPanel());
});

}

}
