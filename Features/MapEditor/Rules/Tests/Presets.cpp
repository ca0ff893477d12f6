/*
 * Checks how the state of a preset's requirements follows the map. The fixture has three scenes
 * with a coin stock in the second, and each edit is followed by its signal on the bus, from which
 * the state learns of it. The counter of change signals shows when the state spoke up.
 */
#include "Features/MapEditor/Rules/Presets/PlayMapPresetRequirementState.h"

#include <gtest/gtest.h>

#include "Engine/Injection/SignalBus.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"

namespace Nimb::Game {

class Presets : public testing::Test {
protected:
    using Status = PlayMapPresetRequirementState::Status;
    static constexpr PlayStockKey Coin{4};

    Presets() {
        DeclareEditorSignals(bus);
        for (int i = 0; i < 3; ++i) map.Scenes.push_back(std::make_shared<PlaySceneEdited>());
        map.Scenes[1]->Stocks.push_back(std::make_shared<PlayStockPropEdited>());
        map.Scenes[1]->Stocks.front()->StockId = Coin;
        told = bus.Subscribe<AfterPlayMapPresetStateChangedSignal>([this](const auto&) { ++changes; });
    }
    void Place(int count) {
        // Replaces what was placed before: Place(1) twice leaves one coin, not two.
        map.Scenes[1]->Instances.clear();
        for (int i = 0; i < count; ++i) {
            map.Scenes[1]->Instances.push_back(std::make_shared<PlayPropInstancePacked>());
            map.Scenes[1]->Instances.back()->StockId = Coin;
        }
        bus.Fire<AfterUpdateInstanceSignal>();
    }

    SignalBus bus;
    PlayMapEdited map;
    const PlayMapPresetKey hunt{"Hunt"};
    const PlayMapPresetTable presets{{{.Key = hunt, .Name = TextKey("Coin hunt")}}};
    // Asks for two coins in the scene with index 1.
    const PlayMapPresetRequirementTable requirements{{{hunt, 1, Coin, 2}}};
    int changes = 0;
    // Declared after the bus and the counter, so it is destroyed before them.
    Subscription told;
};

TEST_F(Presets, TellWhatIsStillToBePlaced) {
    PlayMapPresetRequirementState state(map, presets, requirements, bus, PlayMapCreateSourceInfo::LoadPreset(hunt));
    // Fulfilled requirements come first, then all of them: 0 of 1.
    EXPECT_EQ((Status{0, 1}), state.GetStatus());
    Place(1);
    Place(1);
    // The second Place(1) left the count at one, so nothing was told again.
    EXPECT_EQ(1, changes);
    EXPECT_EQ(1, state.PlacedCount(0));
    Place(2);
    EXPECT_EQ((Status{1, 1}), state.GetStatus());

    // Takes the number that the scene has before it is erased; the scene with the coins then moves
    // from 1 to 0.
    state.HandleSceneDeleted(0);
    map.Scenes.erase(map.Scenes.begin());
    bus.Fire<AfterUpdateSceneSignal>();
    EXPECT_EQ((Status{1, 1}), state.GetStatus()) << "The scene has another number now.";

    // Without the stock nobody could place it, so the requirement goes too.
    map.Scenes[0]->Stocks.clear();
    bus.Fire<AfterUpdateStockSignal>();
    EXPECT_FALSE(state.RequirementExists());
    EXPECT_EQ(Status(), state.GetStatus());
}

TEST_F(Presets, AreNoMatterForOtherMaps) {
    const PlayMapPresetRequirementState state(map, presets, requirements, bus, PlayMapCreateSourceInfo::New());
    Place(2);
    EXPECT_FALSE(state.RequirementExists());
    EXPECT_EQ(0, changes);
}

}
