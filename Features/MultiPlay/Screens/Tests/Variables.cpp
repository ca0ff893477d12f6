/*
 * Checks that the popup of variables shows the values of a room and keeps up with them. The
 * fixture puts variables of several types into the map, hosts it and lets bob join. The test
 * changes values in the storages before and after the popup opens, and reads the cells back as
 * text.
 */
#include "Engine/Interface/ListView.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"
#include "Features/MultiPlay/Screens/Tests/PlayMapScreensTest.h"

namespace Nimb::Game {

namespace {

struct VariablesOfRoomTest : PlayMapScreensTest {
    VariablesOfRoomTest() {
        // Filled in before StartHosting, which hands the map over. "Later" has a type the popup
        // doesn't know and gets no row, so "Lives" is at index 2 and not 3.
        map.GlobalVariables = {{GlobalVariableKey(1), "Coins", "Int"},
                               {GlobalVariableKey(2), "Night", "Bool"},
                               {GlobalVariableKey(3), "Later", "Colour"}};
        map.PlayerScores = {{PlayerScoreKey(1), "Lives", "Int"}};
        StartHosting();
        Join("bob");
        EXPECT_TRUE(StepUntil([&] { return Room().PlayerPipos().size() == 2; }));
    }

    // The values of a row, with the names of those who have them.
    std::string Values(const SceneObject& popup, int index) {
        const auto& list = *popup.GetTransform().Find("Card/List")->Owner().GetComponent<ListView>();
        const SceneObject& cell = list.FindShownItem(index)->Owner();
        std::string text = TextAt(cell, "Name") + ":";
        const Transform& values = *cell.GetTransform().Find("Values");
        for (int i = 0; i < values.ChildCount(); ++i) {
            const SceneObject& value = values.GetChild(i).Owner();
            // A cell hides the rows it doesn't need, so inactive ones are not values.
            if (!value.IsActiveSelf()) continue;
            if (IsSeen(value, "Nickname")) text += " " + TextAt(value, "Nickname");
            text += " " + TextAt(value, "Number");
        }
        return text;
    }
};

TEST_F(VariablesOfRoomTest, FollowTheGame) {
    auto& globals = container.Resolve<PlayMapGlobalVariableStorage>();
    // Set before the popup opens, so the first check proves that a cell reads the present value
    // and doesn't wait for a change.
    globals.SetVariable(GlobalVariableKey(1), 5);
    SceneObject& popup = Open("UIPlayMapVariablePopup");
    EXPECT_EQ("Coins: 5", Values(popup, 0));
    EXPECT_EQ("Night: False", Values(popup, 1));
    EXPECT_EQ("Lives: Mira 0 Name of bob 0", Values(popup, 2)) << "What nobody knows is left out.";
    // No frame runs between these changes and the checks, so the cells have to rewrite their text
    // within the change events.
    globals.SetVariable(GlobalVariableKey(1), 6);
    globals.SetSwitch(GlobalVariableKey(2), SwitchAction::Set);
    container.Resolve<PlayMapPlayerVariableStorage>().SetPlayerScore(Mid("bob"), PlayerScoreKey(1), 3);
    EXPECT_EQ("Coins: 6", Values(popup, 0));
    EXPECT_EQ("Night: True", Values(popup, 1));
    EXPECT_EQ("Lives: Mira 0 Name of bob 3", Values(popup, 2));
}

}

}
