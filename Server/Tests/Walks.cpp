#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Data/Structures/VillageFiles.h"
#include "Engine/Physics/CharacterMotor.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Controls/CharacterControllerInput.h"
#include "Features/PipoControl/Mode/PipoControlMode.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Model/Records/Village/SomeoneVillageVisitInfoProvider.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// The player walks through the finished village.
class WalksOfTheGame : public WholeGameTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Get<InterruptionManager>().AnyReserved(); }));
    }
    template <class T>
    static T& Get() {
        return Scenes::Active().GetContainer().Resolve<T>();
    }
    static bool IsIn(const GameModeKey& key) {
        auto& modes = Get<GameModeManager>();
        return modes.CurrentGameModeKey() == key && modes.HasActivity();
    }
    // Until he stands on his feet. Null when he does not.
    static PipoCharacterController* StartToWalk(const GameModeKey& mode = GameModeKeys::PipoControlMyVillage) {
        // Notices may lie over the button at first.
        StepUntil([&] {
            if (Fingers::Find("Walk")) Fingers::Tap("Walk");
            return Get<GameModeManager>().CurrentGameModeKey() == mode;
        });
        const auto find = [&]() -> PipoCharacterController* {
            if (!IsIn(mode)) return nullptr;
            const SceneObject& activity = *Get<GameModeManager>().CurrentGameModeEnvironment()->GetActivity();
            const SceneObject* pipo = activity.GetComponent<PipoControlMode>()->GetPipo();
            return pipo ? pipo->GetComponent<PipoCharacterController>() : nullptr;
        };
        const bool hasLanded = StepUntil([&] { return find() && find()->IsGrounded(); });
        return hasLanded ? find() : nullptr;
    }
    // Empty once the village is as it was.
    static std::string GoHome() {
        SyntheticInput::Strike(Key::Escape);
        Container& container = Scenes::Active().GetContainer();
        StepUntil([&] { return IsIn(GameModeKeys::MyVillage) && FindLeftovers(container).empty(); });
        return FindLeftovers(container);
    }
    static void Step(int frames) {
        while (frames-- > 0) FrameLoop::Run(0.02f);
    }
    // How far he is from the village's own land.
    static float DistanceFromLand(Vector3 position) {
        const auto& village = Get<Model::VillageRecord>();
        const FChunk2 cellMin = Get<ICoordTranslator>().ToFloating(village.CellCoord()).Min();
        float nearest = std::numeric_limits<float>::max();
        const auto& layout = Get<VillageLayoutRepo>()[village.LayoutName()];
        for (const CChunk2& chunk : village.SiteCleanRecordSet.GetOwnedChunks(layout)) {
            const Rect area = FChunkRect(cellMin + chunk.ToScalar(), UChunk2(1, 1)).ToUnit();
            nearest = std::min(nearest, SqrDistance(area, {position.x, position.z}));
        }
        return std::sqrt(nearest);
    }
};

TEST_F(WalksOfTheGame, LeadThroughTheStreetsAndHomeAgain) {
    for (int i = 0; i < 3; ++i) {
        PipoCharacterController* pipo = StartToWalk();
        ASSERT_TRUE(pipo);
        const Vector3 start = pipo->GetTransform().Position();
        EXPECT_EQ(0, DistanceFromLand(start));
        EXPECT_NEAR(0.15f, start.y, 0.1f) << "He stands on the ground, beside all buildings.";
        SyntheticInput::PressKey(Key::Down);
        Step(50);
        SyntheticInput::ReleaseKey(Key::Down);
        EXPECT_GT(Distance(start, pipo->GetTransform().Position()), 2);
        EXPECT_EQ("", GoHome());
        EXPECT_FALSE(Scenes::FindObject("SiteColliders"));
        EXPECT_FALSE(Scenes::FindObject("VehicleColliders"));
    }
}

TEST_F(WalksOfTheGame, EndAtTheEdgeOfTheLandHoweverHighHeJumps) {
    PipoCharacterController* pipo = StartToWalk();
    ASSERT_TRUE(pipo);
    constexpr float widestGap = 4;
    for (const Vector3 way : {Vector3::Left, Vector3::Right, Vector3::Forward, Vector3::Back}) {
        // From above all roofs.
        pipo->ForcePosition(pipo->GetTransform().Position() + Vector3::Up * 60, Quaternion::Identity);
        pipo->SetVelocity(way * 300, true);
        Step(200);
        EXPECT_LE(DistanceFromLand(pipo->GetTransform().Position()), widestGap) << ToString(way);
    }
}

TEST_F(WalksOfTheGame, LeadThroughTheVillageOfANeighbourAndBackToIt) {
    GCell2 next;
    for (const UCell2& step : {UCell2(0, 1), UCell2(1, 0), UCell2(-1, 0), UCell2(1, -1), UCell2(-1, -1)}) {
        next = Get<Model::VillageRecord>().CellCoord() + step;
        Get<IVillageRoamingStartService>().StartAsync_UnknownVillage(next, true);
        // Some cells lie in the sea.
        StepUntil([] { return IsIn(GameModeKeys::SomeoneVillage) || IsIn(GameModeKeys::EmptyCell); });
        if (IsIn(GameModeKeys::SomeoneVillage)) break;
    }
    ASSERT_TRUE(StartToWalk(GameModeKeys::PipoControlSomeoneVillage));
    EXPECT_TRUE(Get<Model::ISomeoneVillageVisitInfoProvider>().VillageRecord()) << "It is still a visit.";
    SyntheticInput::Strike(Key::Escape);
    EXPECT_TRUE(StepUntil([] { return IsIn(GameModeKeys::SomeoneVillage); }));
    EXPECT_EQ(next, Get<Model::ISomeoneVillageVisitInfoProvider>().VillageRecord()->CellCoord());
}

}
