/*
 * Tests how long the light walls stand around a home: for a few seconds after each return to the
 * player's own village, and until a footprint is left in another's. The fixture binds a village
 * with one home into the active scene's container. The walls appear as children of root, so the
 * tests read its ChildCount. Time moves through Pass alone, as the scheduler runs on a fixed
 * clock.
 */
#include "Base/Records/VillageLayout.h"
#include "Base/Scenes/EngineApp.h"
#include "Base/Time/Clock.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/Frame/Tests/FrameTest.h"
#include "Engine/Objects/Scene.h"
#include "Framework/Assets/GlobalAssetCatalogs.h"
#include "Game/Travel/Focus/SignatureBlingEffects.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

class LightWalls : public FrameTest {
protected:
    LightWalls() {
        AddProgramArt();
        templates.RectBlingEffect = AssetCatalog::Instance().Load<SceneObject>("RectBlingEffect");
        home->Rect.Size = {2, 3};
        village->SegmentRecordSet.Home = home;
        // The owner decides whose footprint ends the walls in the test of others' villages.
        village->Simple.Owner = Mid("bo");
        container.BindSingle(root).WithId("SignatureBlingEffectRoot");
        container.BindSingle(templates);
        container.BindInterfacesSingle(scheduler);
        container.BindSingle(events);
        container.BindSingle(village->SegmentRecordSet);
        container.BindValue(CoordTranslator({}));
        // Returns the translator bound by value above, so that both types resolve to one object.
        container.BindResolveSingle<ICoordTranslator, CoordTranslator>([](auto& found) -> auto& { return found; });
        container.BindSingle<RectLightWallBlingEffectFactory>();
    }
    void TearDown() override {
        FrameTest::TearDown();
        // The flag is static and would otherwise carry over into the next test.
        ApplicationState::SetIsQuitting(false);
        EXPECT_EQ("", TakeLog());
    }
    void Pass(int tenths) {
        for (; tenths > 0; --tenths) {
            // Goes in steps of 0.1 seconds with a frame after each, so that waits and animations
            // see time grow rather than jump. Pass(20) is two seconds.
            clock.Time = clock.Time + Milliseconds(100);
            Frames();
        }
    }

    Container& container = Scenes::Active().GetContainer();
    Transform& root = SceneObject::Create("Root").GetTransform();
    Framework::GlobalEtcAssetCatalog templates;
    // Declared before the scheduler, which is built from it.
    FixedClock clock{UtcTime(0)};
    Scheduler scheduler{clock};
    GameEventBus events;
    std::shared_ptr<SegmentRecord> home = std::make_shared<SegmentRecord>();
    std::shared_ptr<VillageRecord> village = std::make_shared<VillageRecord>();
};

TEST_F(LightWalls, StandAroundTheHomeForSomeSecondsAfterEachReturn) {
    auto& decorator = InstantiateComponent2<MySignatureBlingEffectDecorator>(container, SceneObject::Create("Village"));
    decorator.Decorate();
    events.AfterEnterExploreToRoaming();
    ASSERT_EQ(1, root.ChildCount());
    // A chunk is 12 metres wide, so a home of 2 by 3 chunks gives walls of 24 by 36.
    EXPECT_EQ(24, root.GetChild(0).Find("Rise/Walls")->LocalScale().x);
    EXPECT_EQ(36, root.GetChild(0).Find("Rise/Walls")->LocalScale().z);
    Pass(20);
    // The second return comes after 2 seconds and starts the time anew. The walls still stand 2.9
    // seconds later, which is 4.9 after the first return, and are gone at 3.7.
    events.AfterGoToSignatureBuilding();
    Pass(29);
    EXPECT_EQ(1, root.ChildCount());
    Pass(8);
    EXPECT_EQ(0, root.ChildCount());
    events.AfterGoToSignatureBuilding();
    // Undecorating takes the walls away at once, without a Pass for them to fade.
    decorator.Undecorate();
    EXPECT_EQ(0, root.ChildCount());
}

TEST_F(LightWalls, StandInOthersVillagesUntilAFootprintIsLeftThere) {
    SomeoneSignatureBlingEffectDecorator decorator(container.Resolve<RectLightWallBlingEffectFactory>(), events);
    using Map = VillageLayoutSerde::IndexMap;
    const VillageLayout land(VillageLayoutSerde{.Sites = std::vector<SiteLayout>(),
                                                .SiteGroups = std::vector<SiteGroupLayout>(),
                                                .OwnedSites = {},
                                                .AdjacentSiteIndexMap = Map(),
                                                .AdjacentSiteGroupIndexMap = Map(),
                                                .SiteGroupIncludeSiteIndexMap = Map(),
                                                .AdjacentSiteBySiteGroupIndexMap = Map()});
    decorator.Decorate({container, village, land, {}});
    // A footprint left with another player does not count: the walls still stand 3 seconds later.
    // The owner's own ends them within 0.7 seconds.
    events.OnFootprintComplete(Mid("ada"));
    Pass(30);
    EXPECT_EQ(1, root.ChildCount());
    events.OnFootprintComplete(Mid("bo"));
    Pass(7);
    EXPECT_EQ(0, root.ChildCount());
}

TEST_F(LightWalls, AreNotTakenAwayByThoseBefore) {
    const auto light = MakeOwned<SegmentLightWall>(container.Resolve<RectLightWallBlingEffectFactory>());
    light->Show(*home);
    light->HideAfterAppearingAsync();
    Pass(10);
    // The first hide is still waiting here, one second in. It must not take away the walls of this
    // second Show, which have no hide of their own and so still stand 3 seconds later.
    light->Show(*home);
    Pass(30);
    EXPECT_EQ(1, root.ChildCount());
}

}
