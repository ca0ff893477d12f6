/*
 * Common ground for tests that buy blueprints from the magazine through its screens. SetUp enters
 * the village and notes how many pieces and blueprints the player has; the helpers then press
 * their way to a page, or open a list directly; ExpectPaidOnce compares with the noted numbers,
 * before and after a new login. Whatever else a test earns or spends in between would spoil that
 * comparison.
 */
#pragma once

#include "Base/Time/ClockUtils.h"
#include "Features/BlueprintCatalog/Lists/BlueprintListPanelServant.h"
#include "Features/BlueprintCatalog/Lists/UIBlueprintListPanelOpener.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Rules/Construction/BuildingUnlockConditionChecker.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Blueprints/CustomMagazineCategoryRecords.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

class ReadingTheMagazine : public WholeGameTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(EnterVillage());
        // Reserved interruptions are waited out, as they could otherwise cover the buttons that a
        // test wants to press.
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<InterruptionManager>().AnyReserved(); }));
        pieces = CountPieces();
        blueprints = CountBlueprints();
    }
    // Waits until the button is there and lets the screen settle before the tap. A failed
    // assertion leaves only this method, so a caller still goes on to its next button.
    static void Press(const char* button) {
        ASSERT_TRUE(StepUntil([=] { return Fingers::Find(button); })) << button;
        Rest();
        Fingers::Tap(button);
    }
    // Sixty frames of 0.02 seconds are 1.2 seconds of the game's time.
    static void Rest() {
        for (int i = 0; i < 60; ++i) FrameLoop::Run(0.02f);
    }
    static void OpenMagazine() {
        Press("Build");
        Press("Attractions");
        Press("Look for blueprints");
    }
    static void OpenWindmill() {
        OpenMagazine();
        Press("Academy");
        Press("A green town");
        Press("Windmill");
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Buy"); }));
    }
    template <class Duration>
    static void OpenListFor(Duration time) {
        OpenMagazine();
        const auto& categories = Services().Resolve<Model::CustomMagazineCategoryListRecord>();
        // The list can still be empty at first, and begin() must not be read before something is
        // in it.
        ASSERT_TRUE(StepUntil([&] { return categories.begin() != categories.end(); }));
        // A copy, so that the new dates do not change the record that the game holds. The list
        // runs from now until time has passed, whatever dates the category had.
        auto category = *categories.begin();
        category.StartDateMilliSec = Base::ClockUtils::Now(Services().Resolve<Base::IClock>());
        category.EndDateMilliSec = category.StartDateMilliSec + time;
        Services().Resolve<UIBlueprintListPanelOpener>().OpenAsync(category);
        ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("UIBlueprintListPanel"); }));
    }
    // One that everybody buys. Before the game sells what cannot be built yet, it asks.
    static std::shared_ptr<MagazineBlueprintRecord> FindNeighborsBlueprint() {
        const auto page = Services().Resolve<BlueprintListPanelServant>().GetBlueprintRankInfosAsync(
            BlueprintMagazineCategoryKey::Popular, 15, "");
        StepUntil([&] { return page.IsCompleted(); });
        auto blueprints = page.GetResult().Blueprints;
        const auto& plots = Services().Resolve<IBuildingUnlockConditionChecker>();
        std::erase_if(blueprints, [&](const auto& other) { return plots.Summarize(other->BuildingKey).IsLocked(); });
        // Throws if every blueprint on the page is locked, and gives null if the first one is of
        // another type.
        return std::dynamic_pointer_cast<MagazineBlueprintRecord>(blueprints.at(0));
    }
    static std::int64_t CountPieces() { return Services().Resolve<WalletRecord>().BlockPiece.Total().GetValue(); }
    static int CountBlueprints() { return Services().Resolve<BlueprintItemRecordSet>().Count(); }
    // After a new login, the server says what the player has.
    void ExpectPaidOnce(std::int64_t price) {
        // Waits only for more than before; that it is exactly one more is checked at the end,
        // after the login.
        ASSERT_TRUE(StepUntil([this] { return CountBlueprints() > blueprints; }));
        EXPECT_EQ(pieces - price, CountPieces());
        Services().Resolve<Framework::PopupStack>().CloseAll();
        Services().Resolve<Framework::PanelStack>().RemoveAllImmediateWithoutPersistentPanel();
        // The screens must be gone before the village is entered anew, or they would be mistaken
        // for something left over.
        StepUntil([] { return FindLeftovers(Services()).empty(); });
        EXPECT_EQ("", FindLeftovers(Services()));
        ASSERT_TRUE(EnterVillage());
        EXPECT_EQ(pieces - price, CountPieces());
        EXPECT_EQ(blueprints + 1, CountBlueprints());
    }

    std::int64_t pieces = 0;
    int blueprints = 0;
};

}
