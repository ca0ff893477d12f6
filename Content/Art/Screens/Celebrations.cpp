/*
 * Builds two celebration popups as trees of ScreenPart, one for rewards and one for a gained
 * level. Both start from a screen that reacts to a tap, get an entrance whose events call
 * operations on named components, and keep a hidden cell under Originals that the presenter or
 * view takes as its template. Components refer to children by path in JSON, so a renamed child
 * needs the same change in those strings. The object at the end hands the writer over while
 * statics are initialized.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

using namespace ScreenKit;
using namespace CelebrationParts;

namespace {

// Originals of cells, out of sight and out of every layout.
ScreenPart Originals(ScreenPart cell) {
    ScreenPart originals("Originals");
    return originals.At({0.5f, 0.5f}, {}, {10, 10}).Hidden().Add(std::move(cell));
}

}

// The component name is used for the tap target and for the fields, so a presenter passed in has
// to offer HandleOnTap and these five fields.
ScreenPart CelebrationParts::RewardPopup(std::string_view component) {
    ScreenPart screen = TapScreen(component, "HandleOnTap");
    return MakeEntrance(screen, "RewardEntrance",
                        {{"StartSpawnCells", "Cells:UIRewardAppearEffector", "StartSpawnCells"}})
        .With(component,
              R"({"_scrollRect":"Cells","_contentRoot":"Cells/Content","_cellTemplate":"Originals/Cell",
"_rewardEffector":"Cells","_directorStateBehaviour":"."})")
        .Add(Night())
        .Add(Shine({0, 90}, 1700))
        .Add(Confetti({0, 220}, 0.25f))
        .Add(Ribbon("Ribbon", "$client.Celebration.Rewards", {0, 330}, 640))
        .Add(CellRows({0, -40}, {1760, 480}, R"({"ChildAlignment":"MiddleCenter","Padding":{"Left":30,"Right":30}})"))
        .Add(Hint())
        .Add(Originals(ItemTile("Cell", 190)));
}

namespace {

// The entrance also calls HandleSetLevel on the root's presenter. The view looks for its text at
// Medal/Level, so the medal must keep that child. The default popup sound is off because the
// jingle plays on enabling.
ScreenPart LevelUpPopup() {
    ScreenPart screen = TapScreen("UILevelUpPopupPresenter", "HandleClickClose");
    return MakeEntrance(screen, "LevelUpEntrance",
                        {{"StartSpawnCells", "Cells:UIRewardAppearEffector", "StartSpawnCells"},
                         {"HandleSetLevel", ".:UILevelUpPopupPresenter", "HandleSetLevel"}})
        .With("UILevelUpPopupPresenter", R"({"_view":"."})")
        .With("UILevelUpPopupView",
              R"({"LevelText":"Medal/Level","LevelUpLongTake":".","DirectorStateBehaviour":".","ExistReward":true,
"UnlockCell":"Originals/Cell","ScrollRect":"Cells","Contents":"Cells/Content","RewardAppearEffector":"Cells"})")
        .With("PopupConfigBehaviour", R"({"UseDefaultPopupSound":false})")
        .With("SoundPlayOneShotBehaviour", R"({"_triggerType":"Enabled","_event":"event:/se/jingle/level_up"})")
        .Add(Night())
        .Add(Shine({0, 190}, 1800))
        .Add(Confetti({0, 220}, 0.95f))
        .Add(Medal(330).At({0.5f, 0.5f}, {0, 190}, {330, 330}))
        .Add(Ribbon("Ribbon", "$client.Celebration.LevelUp", {0, -10}, 620))
        .Add(CellRows({0, -270}, {1760, 260},
                      R"({"CellSize":[200,224],"ChildAlignment":"MiddleCenter","LongestSingleRow":100})"))
        .Add(Hint())
        .Add(Originals(UnlockTile("Cell", 180)));
}

void WriteCelebrations(ScreenFolder& screens) {
    screens.Add("UIRewardPopup", RewardPopup("UIRewardPopupPresenter"));
    screens.Add("UILevelUpPopup", LevelUpPopup());
}

const RegisterScreens celebrations(&WriteCelebrations);

}

}
