/*
 * Checks how the scores of a room reach the overlay, the name tags and the leaderboard panel. The
 * fixture hosts a room and lets four guests join, so that there are five players with the host.
 * Tests write scores and leaderboard settings straight into the storages, then compare the texts
 * and visible parts of the opened screens. One plain test beforehand covers how a score is
 * shortened.
 */
#include "Engine/Interface/Button.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Rendering/Camera.h"
#include "Features/MultiPlay/Room/Leaderboard/ILeaderboardPanelOpener.h"
#include "Features/MultiPlay/Room/Leaderboard/PlayMapLeaderboardStorage.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"
#include "Features/MultiPlay/Screens/Players/UIMultiPlayMypoInfo.h"
#include "Features/MultiPlay/Screens/Players/UIMultiPlayMypoInfoController.h"
#include "Features/MultiPlay/Screens/Ranking/UIMultiPlayLeaderboardOverlayCellPresenter.h"
#include "Features/MultiPlay/Screens/Ranking/UIMultiPlayMinimapLeaderboardPresenter.h"
#include "Features/MultiPlay/Screens/Tests/PlayMapScreensTest.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Framework/Screens/Panels/PanelStack.h"

namespace Nimb::Game {

namespace {

TEST(Scores, GetShortOnceTheyAreLong) {
    // A million or more, in either direction, is written in millions with one decimal, while
    // 999'999 still stands in full.
    const std::pair<int, const char*> cases[] = {
        {1'234'567, "1.2M"}, {999'999, "999999"}, {-2'500'000, "-2.5M"}, {0, "0"}, {-5, "-5"}};
    for (const auto& [score, expected] : cases) {
        EXPECT_EQ(expected, UIMultiPlayLeaderboardOverlayCellPresenter::ToText(score));
    }
}

struct RankingsOfRoomTest : PlayMapScreensTest {
    RankingsOfRoomTest() {
        StartHosting();
        for (const char* mid : {"ann", "bob", "cho", "dan"}) Join(mid);
        // Four guests and the host. Tests look players up by Mid at once, so the constructor waits
        // until each has its Pipo.
        EXPECT_TRUE(StepUntil([&] { return Room().PlayerPipos().size() == 5; }));
    }

    // Those that are seen, with rank and score.
    std::string Lines(const SceneObject& overlay) {
        // A ranked line reads "3.Mira3 ": rank, name, score. Before the board has settings there
        // is neither rank nor score, which leaves "Mira ".
        std::string lines;
        for (const char* name : {"First", "Second", "Third", "Own"}) {
            const std::string line = std::string("Safe/Leaders/List/") + name;
            if (!IsSeen(overlay, line.c_str())) continue;
            const auto text = [&](const char* part) { return TextAt(overlay, (line + part).c_str()); };
            if (IsSeen(overlay, (line + "/Rank").c_str())) lines += text("/Rank/Number") + ".";
            lines += text("/Name") + text("/Score") + " ";
        }
        return lines;
    }
    SceneObject& OpenBoard() {
        const Task<> opening = container.Resolve<ILeaderboardPanelOpener>().OpenAsync(LeaderboardView::Everything);
        // Opening takes several frames, so they have to run before the result is asked for. The
        // panel is then the active one on the stack.
        Frames(5);
        opening.GetResult();
        return *container.Resolve<Framework::PanelStack>().GetActivePanel();
    }
    static ListView& ListAt(const SceneObject& screen, const std::string& path) {
        return *screen.GetTransform().Find(path)->Owner().GetComponent<ListView>();
    }
    // Scores go under key 1, so the settings of a test have to rank by that same key.
    void Score(const char* mid, int score) { scores.SetPlayerScore(Mid(mid), PlayerScoreKey(1), score); }

    // Both are resolved before the body of the constructor runs, and so before the game is hosted.
    PlayMapPlayerVariableStorage& scores = container.Resolve<PlayMapPlayerVariableStorage>();
    PlayMapLeaderboardStorage& board = container.Resolve<PlayMapLeaderboardStorage>();
};

TEST_F(RankingsOfRoomTest, TheLeadersStandOverTheGame) {
    SceneObject& overlay = Open("UIMultiPlayOverlay");
    auto& corner = *overlay.GetComponentInChildren<UIMultiPlayMinimapLeaderboardPresenter>();
    // Without settings the first three guests stand in the order they joined, followed by the own
    // line.
    EXPECT_EQ("Name of ann Name of bob Name of cho Mira ", Lines(overlay));
    corner.HandleOnClickSwitch();
    // The switch folds the list away. With nothing to rank yet, the own line goes too.
    EXPECT_EQ("", Lines(overlay));
    board.SetSettings(LeaderboardSettings::Individual(PlayerScoreKey(1)));
    Score("dan", 7);
    Score("Room", 3);
    Score("bob", 7);
    EXPECT_EQ("3.Mira3 ", Lines(overlay)) << "The own line stays beside the map.";
    corner.HandleOnClickSwitch();
    // Equal scores share a rank and use up the next: bob and dan are both 1 with 7 points, so Mira
    // with 3 is 3 and not 2. She appears twice, as the third of the leaders and on her own line.
    EXPECT_EQ("1.Name of bob7 1.Name of dan7 3.Mira3 3.Mira3 ", Lines(overlay));
}

TEST_F(RankingsOfRoomTest, EachPlayerHasANameTag) {
    SceneObject& overlay = Open("UIMultiPlayOverlay");
    auto& tags = *overlay.GetComponentInChildren<UIMultiPlayMypoInfoController>();
    const UIMultiPlayMypoInfo* bob = tags.FindMypoInfo(Mid("bob"));
    ASSERT_NE(nullptr, bob);
    EXPECT_EQ("Name of bob", TextAt(bob->Owner(), "Plate/Name"));
    // Sets the full gauge to 20, so that a score of 5 fills a quarter of it.
    scores.SetPlayerScoreUI(Mid("bob"), PlayerScoreKey(1), 20);
    Score("bob", 5);
    EXPECT_FLOAT_EQ(
        0.25f, bob->GetTransform().Find("Gauges/Score/Fill")->Owner().GetComponent<SlicedFilledImage>()->FillAmount);
    // The camera is put 20 units from bob along z, and one frame lets the tags take up its new
    // place before they are read.
    const Vector3 place = Room().FindMultiPlayPipoController(Mid("bob"))->GetTransform().Position();
    container.Resolve<Camera>("WorldCamera").GetTransform().SetPositionAndRotation(place - Vector3{0, 0, 20}, {});
    Frames();
    const SceneObject& own = tags.FindMypoInfo(Mid("Room"))->Owner();
    EXPECT_FALSE(IsSeen(bob->Owner(), "Gauges/Running"));
    EXPECT_TRUE(IsSeen(own, "Gauges/Running"));
    // The running part belongs to the own tag alone, and its gauge stays hidden until a stamina
    // ratio is reported.
    EXPECT_FALSE(IsSeen(own, "Gauges/Running/Gauge"));
    container.Resolve<PipoControlModeEventBus>().OnUpdateCurrentStaminaRatio(0.5f);
    EXPECT_TRUE(IsSeen(own, "Gauges/Running/Gauge"));
    Tell(CommunicationType::Chat, "Mine!", "bob");
    EXPECT_EQ("Mine!", TextAt(bob->Owner(), "Bubble/Text"));
    // The guests joined in the order ann, bob, cho, dan, so index 1 is bob. His tag has to go once
    // the room notices that he left.
    players.erase(players.begin() + 1);
    EXPECT_TRUE(StepUntil([&] { return !tags.FindMypoInfo(Mid("bob")); }));
}

TEST_F(RankingsOfRoomTest, EachTeamHasItsPlayers) {
    const std::pair<const char*, Team> teams[] = {
        {"Room", Team::Team2}, {"ann", Team::Team2}, {"bob", Team::Team3}, {"cho", Team::Team1}, {"dan", Team::Team3}};
    for (const auto& [mid, team] : teams) Room().FindMultiPlayPipoController(Mid(mid))->ChangeTeamType(team);
    board.SetSettings(LeaderboardSettings::Team());
    // Each team's score is the sum of its players' scores: Team3 gets 4 + 5 = 9 from bob and dan,
    // Team1 gets 6 from cho, and Team2 stays at 0.
    for (const Team team : {Team::Team1, Team::Team2, Team::Team3}) {
        board.SetPlayerScoreAsTeamScore(team, PlayerScoreKey(1));
    }
    Score("bob", 4);
    Score("dan", 5);
    Score("cho", 6);
    SceneObject& panel = OpenBoard();
    const std::string page = "Safe/Card/Ranking/";
    const Transform& buttons = *panel.GetTransform().Find(page + "Teams/Buttons");
    std::string shown;
    // The first child is passed over, as the buttons of the teams start at index 1.
    for (int i = 1; i < buttons.ChildCount(); ++i) {
        const SceneObject& button = buttons.GetChild(i).Owner();
        shown +=
            TextAt(button, "Score") + (IsSeen(button, "You") ? "you " : " ") + (IsSeen(button, "Winning") ? "! " : "");
    }
    // Own team first with 0, then Team3 leading with 9, then Team1 with 6. The mark "you" follows
    // the score directly, and "! " stands for the winning team.
    EXPECT_EQ("0you 9 ! 6 ", shown);
    EXPECT_EQ(2, ListAt(panel, page + "List").ItemCount()) << "Those of the own team first.";
    // Child 2 is the button of Team3. Its list puts dan with 5 points above bob with 4.
    buttons.GetChild(2).Owner().GetComponent<Button>()->Click();
    Frames(2);
    EXPECT_EQ("Name of dan", TextAt(ListAt(panel, page + "List").ShownItem(0).Owner(), "Name"));
    EXPECT_FALSE(IsSeen(panel, (page + "Own").c_str()));
}

TEST_F(RankingsOfRoomTest, RulesOpenAndCloseTheBoard) {
    board.SetSettings(LeaderboardSettings::Individual(PlayerScoreKey(1)));
    // A handle and not a reference, because the test goes on asking whether the panel exists after
    // it may have been destroyed.
    const Handle<SceneObject> panel = OpenBoard();
    EXPECT_TRUE(IsSeen(*panel, "Safe/Card/Ranking"));
    // Hiding the ranking leaves the board open: it falls back to the page of players, and the tab
    // for the ranking disappears.
    board.SetSettings(LeaderboardSettings::Hidden());
    Frames(2);
    EXPECT_TRUE(IsSeen(*panel, "Safe/Card/Players"));
    EXPECT_FALSE(IsSeen(*panel, "Safe/Card/Tabs/Ranking"));
    // The message goes through the room's network and names its targets. One for bob leaves the
    // own board open, one for "Room" closes it.
    const auto close = [&](const char* target) {
        auto message = std::make_shared<CloseLeaderboardMessage>();
        message->Targets = {target};
        Room().SendNetworkMessage(message);
        Frames(5);
    };
    close("bob");
    EXPECT_TRUE(panel);
    close("Room");
    EXPECT_FALSE(panel);
}

}

}
