#include "Base/Types/KeySets.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ObjectContext.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/Buildings.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

// On the building site of the sample village.
class BuildingAnAttraction : public WholeGameTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<Nimb::Game::InterruptionManager>().AnyReserved(); }));
        site = Services().Resolve<Model::VillageRecord>().SegmentRecordSet.SelectUnderConstruction().front();
    }
    static const Nimb::Game::GameModeManager& Modes() { return Services().Resolve<Nimb::Game::GameModeManager>(); }
    static bool WaitFor(const Base::GameModeKey& mode) {
        const bool isThere = StepUntil([&] { return Modes().CurrentGameModeKey() == mode && Modes().HasActivity(); });
        Rest();
        return isThere;
    }
    static void Rest() {
        for (int i = 0; i < 40; ++i) FrameLoop::Run(0.02f);
    }
    void EnterBuildMode() const {
        Services().Resolve<Nimb::Game::IMyVillageBuildingRouter>().RouteAsync(site->Guid);
        ASSERT_TRUE(WaitFor(Base::GameModeKeys::BuildMode));
    }
    static Container& Editor() {
        return Modes().CurrentGameModeEnvironment()->GetActivity()->GetComponent<ObjectContext>()->GetContainer();
    }
    static void PlaceCube() {
        constexpr Base::BlockKey cube{1};
        Editor().Resolve<Nimb::Game::BuildModeModel>().AddBlock(cube, Base::BlockTransform({6, 6, 0}, {}),
                                                                Base::EditedBlockId::Undefined);
        Rest();
    }
    static void Answer(const char* button) {
        ASSERT_TRUE(StepUntil([=] { return Fingers::Find(button); })) << button;
        Rest();
        Fingers::Tap(button);
    }
    static void Leave() {
        Editor().Resolve<SignalBus>().Fire(Nimb::Game::ButtonClickedSignal{Nimb::Game::ButtonActionType::BackKey});
    }

    std::shared_ptr<Model::SegmentRecord> site;
};

TEST_F(BuildingAnAttraction, OpensItUnderAName) {
    EnterBuildMode();
    PlaceCube();
    Answer("Save");
    Answer("Open");
    Answer("Confirm");
    EXPECT_TRUE(StepUntil([&] { return site->IsRunning(); }));
    ASSERT_TRUE(site->Structure);
    EXPECT_EQ(1, site->Structure->Count());
    EXPECT_TRUE(WaitFor(Base::GameModeKeys::MyVillage));
    Answer("Done");
}

TEST_F(BuildingAnAttraction, KeepsItForLater) {
    EnterBuildMode();
    PlaceCube();
    Leave();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Save your changes?"); }));
    Answer("Save");
    ASSERT_TRUE(WaitFor(Base::GameModeKeys::MyVillage));
    EXPECT_FALSE(site->IsRunning());
    ASSERT_TRUE(site->Structure);
    EXPECT_EQ(1, site->Structure->Count());
    EnterBuildMode();
    Leave();
    EXPECT_TRUE(WaitFor(Base::GameModeKeys::MyVillage)) << "Nothing has changed since, so nobody asks.";
}

}
