/*
 * Runs an EditHistory on steps that are single letters, with handlers that write down what they
 * are told to replay. An undone A leaves -A in Replayed and a repeated one +A, so one string shows
 * both which steps ran and in what order. The last test needs no history and fills a group
 * directly.
 */
#include <gmock/gmock.h>

#include "Features/VillageEdit/History/EditHistory.h"

namespace Nimb::Game {

using testing::ElementsAre;
using testing::IsEmpty;

class EditHistoryTest : public testing::Test {
protected:
    struct Step : IEditCommand {
        explicit Step(char name) : Name(name) {}
        char Name;
    };

    EditHistoryTest() {
        History.RegisterUndo<Step>([this](const Step& step) { Replayed += {'-', step.Name}; });
        History.RegisterRedo<Step>([this](const Step& step) { Replayed += {'+', step.Name}; });
    }
    void Add(std::string_view steps) {
        for (const char step : steps) History.Add(Step(step));
    }
    // Empties the log as well, so that the next check sees only what came after.
    std::string Take() { return std::exchange(Replayed, {}); }

    EditHistory History;
    std::string Replayed;
};

TEST_F(EditHistoryTest, ForgetsWhatWasUndoneWithTheNextStep) {
    Add("ABC");
    History.Undo();
    History.Undo();
    EXPECT_TRUE(History.CanMoveNext());
    // B and C are undone at this point and drop out, which leaves A and D.
    Add("D");
    EXPECT_FALSE(History.CanMoveNext());
    History.Undo();
    History.Undo();
    History.Undo();
    EXPECT_EQ("-C-B-D-A", Take());
    EXPECT_FALSE(History.CanMovePrev());
}

TEST_F(EditHistoryTest, UndoesAGroupFromItsEnd) {
    History.StartGroupCommand();
    Add("AB");
    // Steps in an open group do not count until it ends.
    EXPECT_FALSE(History.CanMovePrev());
    History.EndGroupCommand();
    History.StartGroupCommand();
    History.EndGroupCommand();
    EXPECT_EQ(1u, History.EditHistories().size());
    History.Undo();
    History.Redo();
    EXPECT_EQ("-B-A+A+B", Take());
}

// As when a building in the hand goes back and leaves a step of its own.
TEST_F(EditHistoryTest, RedoesNothingOnceSomethingHasCome) {
    Add("AB");
    History.Undo();
    // C pushes out the undone B before Redo looks a second time, and nothing is left to repeat.
    const Subscription putDown = History.BeforeUndoRedo.Subscribe([this] { Add("C"); });
    History.Redo();
    EXPECT_EQ("-B", Take());
    EXPECT_FALSE(History.CanMoveNext());
}

TEST_F(EditHistoryTest, GoesBackToWhereThePlayerChoseATile) {
    Add("AB");
    History.SetReturnPointer();
    Add("CD");
    History.UndoToReturnPointer();
    EXPECT_EQ("-D-C", Take());
    History.SetReturnPointer();
    History.Undo();
    // One step is in force here, so the return point falls from 2 to 1 and E goes too.
    Add("E");
    History.UndoToReturnPointer();
    EXPECT_EQ("-B-E", Take());
}

TEST_F(EditHistoryTest, JoinsTheTilesOfAStroke) {
    const auto road = [](int x) {
        RoadTileEditGroupCommand command;
        command.Add({x, 0}, 0, 1);
        return command;
    };
    EditGroupCommand stroke;
    stroke.Add(std::make_shared<RoadTileEditGroupCommand>(road(1)));
    stroke.Add(std::make_shared<RoadTileEditGroupCommand>(road(2)));
    stroke.Add(std::make_shared<SiteTileEditGroupCommand>());
    // The site step in between keeps this one from joining the first two.
    stroke.Add(std::make_shared<RoadTileEditGroupCommand>(road(3)));
    ASSERT_EQ(3u, stroke.Commands.size());
    EXPECT_EQ(2u, dynamic_cast<RoadTileEditGroupCommand&>(*stroke.Commands[0]).Commands.size());
}

}
