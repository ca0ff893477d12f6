/*
 * Sets up a container in which blocks can be edited without screens. The model, the recorder and
 * the selection are the real ones, while purchases and alerts are replaced by small structs. The
 * constructor does all the binding on top of StructureTest, and a test then fetches what it needs
 * with Get.
 */
#pragma once

#include "Data/Tables/Blocks/BlockCategoryTable.h"
#include "Data/Tables/Blueprints/BlueprintDifficultyTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildCommandRecorder.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Session/IBlockPurchaseContext.h"
#include "Features/BuildMode/Editing/Session/IBuildModeServices.h"
#include "Features/BuildMode/Steps/BlueprintTutorialCreator.h"
#include "Features/BuildMode/Structures/Tests/StructureTest.h"

namespace Nimb::Game {

// Editing without screens, and mostly without a bill.
class EditingTest : public StructureTest {
protected:
    // With Kept no purchase context is bound here, so the derived fixture has to bind one before
    // anything asks for it.
    enum class Bill { None, Kept };

    // Allows every block and lacks no pieces, but makes nothing: both ways to spawn return a
    // default Entity. Tests that use it have to add their blocks in another way, such as through
    // BuildModeModel.
    struct Free : Object, IBlockPurchaseContext {
        bool CanSpawnBlock(BlockKey) override { return true; }
        BlockPiece GetInsufficientBlockPieceToSpawn(BlockKey) const override { return {}; }
        Entity SpawnBlock(BlockKey) override { return {}; }
        bool TryConfirmSpawnedBlock() override { return false; }
        bool TryRemoveSpawnedBlock() override { return false; }
        Entity SpawnBlockImmediately(const BlockNode&) override { return {}; }
    };
    struct Alerts : Object, IBuildModeAlertProcessor {
        void InvalidBlockPlace() override { ++InvalidPlaces; }
        void DisabledCopyButton() override {}
        void AlertLockedCopyButton(const BuildModeLockCopyButtonReason&) override {}
        // Counts calls, so that a test can tell one alert from several.
        int InvalidPlaces = 0;
    };

    // The tables further down are members with initializers, so they are complete before this body
    // binds them.
    explicit EditingTest(Bill bill = Bill::None) {
        container.BindSingle(categories);
        container.BindSingle(difficulties);
        container.BindSingle(settings);
        container.BindSingle(*details);
        container.BindSingle<BlueprintTutorialCreator>();
        container.BindSingle<BuildModeModel>();
        container.BindInterfacesSingle<BuildCommandRecorder>();
        container.BindSingle<BlockSelection>();
        if (bill == Bill::None) container.BindSingle<IBlockPurchaseContext>(free);
        container.BindSingle<IBuildModeAlertProcessor>(alerts);
    }
    // Returns a vector of its own, so a test may add or remove blocks while it walks through the
    // list.
    std::vector<Entity> Blocks() {
        const auto blocks = EntityQuery(Get<EntityManager>(), With<const BlockComponent>()).ToEntities();
        return {blocks.begin(), blocks.end()};
    }

    Free free;
    Alerts alerts;

private:
    BlockCategoryTable categories{{}};
    BlueprintDifficultyTable difficulties{{{1, 0, 2}}};
    BuildModeSettings settings{.MaxGuideShown = 2, .MaxBlockPerSubstep = 10};
};

}
