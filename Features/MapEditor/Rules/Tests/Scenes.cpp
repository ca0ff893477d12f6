/*
 * Checks which calls of PlaySceneEditedModel tell its listeners, and how its index behaves when
 * scenes are erased from the map directly.
 */
#include <gtest/gtest.h>

#include "Engine/Core/Errors.h"
#include "Features/MapEditor/Rules/Scenes/PlaySceneEditedModel.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"

namespace Nimb::Game {

TEST(PlaySceneEditedModel, ShowsOneSceneAndTellsWhenItIsAnother) {
    PlayMapEdited map;
    PlaySceneEditedModel model(map);
    ASSERT_EQ(1, model.Count()) << "A map has a scene from the start.";
    int told = 0;
    const Subscription changes = model.CurrentScene().SubscribeChanges([&](const auto&) { ++told; });

    model.AddEmptyScene();
    model.SelectScene(0);
    // Adding a scene does not select it, and selecting the current one again tells nobody.
    EXPECT_EQ(0, told);
    model.ForceRefreshScene(0);
    EXPECT_EQ(1, told);
    // With two scenes the last index is 1; the refused call leaves the selection alone.
    EXPECT_THROW(model.SelectScene(2), ArgumentOutOfRangeException);
    EXPECT_EQ(0, model.CurrentSceneIndex());

    map.Scenes.erase(map.Scenes.begin());
    EXPECT_EQ(-1, model.CurrentSceneIndex()) << "Its scene has been deleted.";
    // The scene added above has moved to index 0.
    model.SelectScene(0);
    EXPECT_EQ(0, model.CurrentSceneIndex());
}

}
