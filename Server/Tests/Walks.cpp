#include "Engine/Physics/Collider.h"
#include "Game/Hud/TabBar/UIBlueprintMarketButton.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Server/Tests/WalkTest.h"

namespace Nimb::Server {

class WalksOfTheGame : public WalkTest {
protected:
    static std::size_t CountColliders() {
        std::size_t count = 0;
        for (const SceneObject* root : Scenes::Active().RootObjects()) {
            count += root->GetComponentsInChildren<Collider>(Inactive::Included).size();
        }
        return count;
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
        EXPECT_TRUE(StepUntil([] { return CountColliders() == 0; })) << "Nobody needs them any more.";
    }
}

TEST_F(WalksOfTheGame, BeginOnOwnLandWhereverThePlayerLooks) {
    const auto& village = Get<Model::VillageRecord>();
    const Vector2 corner = Get<ICoordTranslator>().ToFloating(village.CellCoord()).Min().ToUnit2F();
    const auto middleOf = [&](const Model::SegmentRecord& building) { return building.Rect.ToUnit().Center(); };
    const auto home = village.SegmentRecordSet.Signature();
    Vector2 edge = middleOf(*home);
    for (const CChunk2& chunk :
         village.SiteCleanRecordSet.GetOwnedChunks(Get<VillageLayoutRepo>()[village.LayoutName()])) {
        const Vector2 place = CChunkRect(chunk, UChunk2(1, 1)).ToUnit().Center();
        if (place.y < edge.y) edge = place;
    }
    struct View {
        const char* What;
        Vector2 Place;
    };
    for (const auto& [what, place] : {View{"wild land", edge - Vector2(0, 50)}, View{"roof", middleOf(*home)},
                                      View{"square", middleOf(*home) - Vector2(0, 60)}}) {
        SCOPED_TRACE(what);
        Get<RoamingModeCameraHandlerProvider>().SetRootPosition(XZ(corner + place));
        Step(10);
        const Vector3 ahead = Quaternion::Euler(0, Get<CameraArm>().RootSpin(), 0) * Vector3::Forward;
        const PipoCharacterController* pipo = StartToWalk();
        ASSERT_TRUE(pipo);
        const Vector3 start = pipo->GetTransform().Position();
        EXPECT_EQ(0, DistanceFromLand(start));
        EXPECT_GT(Dot(ahead, pipo->GetTransform().Forward()), 0.99f);
        for (const auto& building : village.SegmentRecordSet) {
            EXPECT_FALSE(building->Rect.ToUnit().Contains(Vector2{start.x, start.z} - corner));
        }
        EXPECT_EQ("", GoHome());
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
    EXPECT_TRUE(Get<Model::ISomeoneVillageVisitInfoProvider>().User()->Mypo) << "His market shows his face.";
    // What the neighbour sells can be bought on the way.
    const auto find = [] {
        return Scenes::FindObject("UIWalkPanel")->GetComponentInChildren<UIBlueprintMarketButton>();
    };
    ASSERT_TRUE(StepUntil(find));
    find()->HandleOnClick();
    ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("UIBlueprintMarketPanel"); }));
    Step(40);
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(StepUntil([] { return !Scenes::FindObject("UIBlueprintMarketPanel"); }));
    Step(40);
    EXPECT_TRUE(IsIn(GameModeKeys::PipoControlSomeoneVillage));
    SyntheticInput::Strike(Key::Escape);
    EXPECT_TRUE(StepUntil([] { return IsIn(GameModeKeys::SomeoneVillage); }));
    EXPECT_EQ(next, Get<Model::ISomeoneVillageVisitInfoProvider>().VillageRecord()->CellCoord());
}

}
