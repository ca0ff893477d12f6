/*
 * Shared ground for tests that work on a building site in build mode. SetUp only picks the site; a
 * test calls EnterBuildMode itself, and only then can it use Structure(), the placing helpers and
 * the ways to leave, since these resolve their services from Edit().
 */
#pragma once

#include "Base/Types/KeySets.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"
#include "Game/Openers/Buildings.h"
#include "Server/Tests/VillageEditTest.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

// On the building site of the sample village.
class BuildingTest : public VillageEditTest {
protected:
    static constexpr Base::BlockKey cube{1};

    void SetUp() override {
        VillageEditTest::SetUp();
        // Takes the first site under construction, so the sample village must have at least one.
        site = Buildings().SelectUnderConstruction().front();
    }
    void EnterBuildMode() const {
        Services().Resolve<Nimb::Game::IMyVillageBuildingRouter>().RouteAsync(site->Guid);
        ASSERT_TRUE(WaitFor(Base::GameModeKeys::BuildMode));
        // The screen asks for the building's name, and a sign takes all touches until it is there.
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<Framework::ILoadingFlag>().IsActive(); }));
    }

    static Nimb::Game::BuildModeModel& Structure() { return Edit().Resolve<Nimb::Game::BuildModeModel>(); }
    static int CountBlocks() { return Structure().Manager().GetBlockCount(); }
    static void Place(Base::BlockKey block, const Base::UMeter3& corner) {
        // The block keeps the default rotation and gets no id from the caller.
        Structure().AddBlock(block, Base::BlockTransform(corner, {}), Base::EditedBlockId::Undefined);
    }
    static void PlaceCube() {
        Place(cube, {6, 6, 0});
        Rest();
    }

    // Fires the same signal as the back button, without looking for a button on the screen.
    static void Leave() {
        using namespace Nimb::Game;
        Edit().Resolve<SignalBus>().Fire(ButtonClickedSignal{ButtonActionType::BackKey});
    }
    static void LeaveAndSave() {
        Leave();
        // A second tap does not ask again.
        Leave();
        // The question must be there before "Save" is pressed. It appears once, although the
        // signal was fired twice.
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Save your changes?"); }));
        Rest();
        Press("Save");
    }

    std::shared_ptr<Model::SegmentRecord> site;
};

}
