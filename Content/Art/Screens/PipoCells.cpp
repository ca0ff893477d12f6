/*
 * Builds the parts that show a Pipo in lists: a cell with portrait, name and level dots, and a row
 * of icons for gained levels. A row consists of its parts, a list of paths to them and, for gained
 * levels, small state machines that switch the icons; all follow the same numbering from Level1,
 * which has to stay in step. The cell with its name on the portrait is also registered as a screen
 * of its own.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/PipoParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace PipoParts {

namespace {
// Parts, path lists and states are all counted by this. The rows grow with it, so their parents
// need the room.
constexpr int levelCount = 5;
}

ScreenPart LevelDots(Vector2 corner, Vector2 position) {
    constexpr float step = 24;
    ScreenPart levels("Levels");
    // Five dots of 20 with four gaps of 4 make 24 * 5 - 4 = 116, without a gap after the last.
    levels.At(corner, position, {step * levelCount - 4, step})
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":4,"ControlWidth":false,"ControlHeight":false})");
    for (int level = 0; level < levelCount; ++level) {
        levels.Add(ScreenPart(fmt::format("Level{}", level + 1))
                       .At({0, 0.5f}, {}, {20, 20})
                       .With("UIImage", Plate(orange, 10, Border(white, 3))));
    }
    return levels;
}

// Gives a JSON array such as ["@/Levels/Level1","@/Levels/Level2", and so on. The names must be
// those that LevelDots gives its children.
std::string LevelDotsOf(std::string_view dots) {
    std::string list = "[";
    for (int level = 1; level <= levelCount; ++level) {
        list += fmt::format(R"({}"{}/Level{}")", level > 1 ? "," : "", dots, level);
    }
    return list + "]";
}

// The path is that of the future parent, from the root of the screen; the row adds "/Levels"
// itself. A wrong path leaves the state machines without their targets.
ScreenPart GainedLevels(std::string_view path, Vector2 corner, Vector2 position, float size) {
    ScreenPart icons("Levels"), states("States");
    std::string list;
    std::vector<std::string> machines;
    for (int level = 1; level <= levelCount; ++level) {
        const std::string name = fmt::format("Level{}", level);
        // Icons stand a quarter of their size apart: with size 40 they begin at 0, 50, 100, 150
        // and 200.
        icons.Add(ScreenPart(name)
                      .At({0, 0.5f}, {static_cast<float>(level - 1) * size * 1.25f, 0}, {size, size})
                      .With("UIImage", Plate("#D3DCE3FF", size / 2, R"("RaycastTarget":false)"))
                      .Add(ScreenPart("Reached")
                               .Fill()
                               .With("UIImage", Plate(orange, size / 2, R"("RaycastTarget":false)"))
                               .With("CanvasGroup", "{}")
                               .With("Animator", R"({"Controller":"PipoLevelIcon"})")
                               .With("UIPipoLevelIconPresenter", R"({"_levelIconsAnimator":"@"})")));
        // State 0 shows no icon, and state n shows the first n. For level 3 the six entries are
        // false, false, false, true, true, true.
        std::string active = R"({"Active":false})";
        for (int state = 1; state <= levelCount; ++state) active += fmt::format(R"(,{{"Active":{}}})", state >= level);
        states.Add(ScreenPart(name).With(
            "SimpleFSMSetActive",
            fmt::format(R"({{"_target":"{}/Levels/{}/Reached","StateDefs":[{}]}})", path, name, active)));
        list += fmt::format(R"({}"@/{}/Reached")", level > 1 ? "," : "", name);
        machines.push_back(fmt::format("@/States/{}", name));
    }
    // One state more than there are levels, because of state 0. It must equal the number of
    // StateDefs written for each icon.
    return icons.At(corner, position, {size * 1.25f * levelCount, size})
        .With("SimpleFSMController", ManyStates(levelCount + 1, machines))
        .With("UIPipoLevelIconListPresenter",
              fmt::format(R"({{"_pipoLevelFSMController":"@","_levelIcons":[{}]}})", list))
        .Add(std::move(states));
}

// The text in moreFields is pasted behind the last field of the presenter, so it must be empty or
// begin with a comma.
ScreenPart Cell(std::string_view name, std::string_view moreFields, NamePlace namePlace) {
    const bool isOnPortrait = namePlace == NamePlace::OnPortrait;
    // The portrait's plate takes 174 from the top. At 180 the name at the bottom lies on it; at
    // 250 it stands below.
    const int height = isOnPortrait ? 180 : 250;
    ScreenPart cell{std::string(name)};
    cell.At({0.5f, 0.5f}, {}, {180, static_cast<float>(height)})
        .With("LayoutElement", fmt::format(R"({{"PreferredWidth":180,"PreferredHeight":{}}})", height))
        .With("TouchArea", "{}")
        .With("PipelineDefComponent",
              Pipes({Pipe("PerkPipoNamePlugDef", "", R"({"type":"SetTextActionDef","Text":"@/Name"})"),
                     Pipe("PipoPortraitPlugDef", "",
                          R"({"type":"SetRawImageAsyncActionDef","ImageAsync":"@/Plate/Portrait"})")}))
        .With("SceneObjectGroup", R"({"_members":["@/Selected"]})")
        .With("UIPipoCellPresenter",
              fmt::format(R"({{"_selectedEffect":"@","_pipelineDefComponent":"@","_newDot":"@/New",
"_levelIconsRoot":"@/Levels","_levelIcons":{},"_busyIcon":"@/Busy"{}}})",
                          LevelDotsOf("@/Levels"), moreFields))
        .Add(ScreenPart("Selected").At({0.5f, 1}, {0, 6}, {186, 186}).Hidden().With("UIImage", Plate(blue, 44)))
        .Add(ScreenPart("Plate")
                 .At({0.5f, 1}, {}, {174, 174})
                 .With("UIImage", Plate("#CDE9F5FF", 38))
                 .Add(ScreenPart("Portrait")
                          .Fill({10, 10})
                          .With("RawImage", R"({"RaycastTarget":false})")
                          .With("UIElementRawImageAsync", R"({"_image":"@"})")))
        .Add(LevelDots({0.5f, 0}, {0, 38}));
    // Added after the portrait and before the name, so that it lies between them and the white
    // letters stay readable.
    if (isOnPortrait) {
        cell.Add(ScreenPart("NamePlate")
                     .At({0.5f, 0}, {}, {180, 38})
                     .With("UIImage", Plate("#1F3140E8", 19, R"("RaycastTarget":false)")));
    }
    cell.Add(ScreenPart("Name")
                 .At({0.5f, 0}, {}, {180, 38})
                 .With("UIText", Words("", isOnPortrait ? white : text, 26, "MiddleCenter")))
        .Add(ScreenPart("Busy").At({1, 1}, {4, 4}, {48, 48}).Hidden().With("UIImage", Picture("Glyph_Time", calm)))
        .Add(ScreenPart("New")
                 .At({0, 1}, {2, -2}, {28, 28})
                 .Hidden()
                 .With("UIImage", Plate("#E8534FFF", 14, Border(white, 4))));
    // Added last to the cell itself. "@:" calls the presenter on the same part, so a copy of the
    // cell calls its own.
    return cell.With("Button", fmt::format(R"({{"TargetGraphic":"@/Plate","OnClick":{{"calls":[{}]}}}})",
                                           Call("@:UIPipoCellPresenter", "HandleOnClick")));
}

}

namespace {
const RegisterScreens pipoCells([](ScreenFolder& screens) {
    screens.Add("UIPipoCell", PipoParts::Cell("", {}, PipoParts::NamePlace::OnPortrait));
});
}

}
