#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Framework/Widgets/Tests/ShopOfTest.h"
#include "Game/Gains/EffectPools.h"
#include "Game/Gains/GainEffectPlayer.h"
#include "Game/Gains/GainEffectSettings.h"
#include "Game/Gains/GainEffectTargets.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Gains/GainToasts.h"

namespace Nimb::Game {

class GainsTest : public Framework::ShopTest {
protected:
    GainsTest() {
        AddProgramArt();
        container.BindSingle<GainEffectSettings>();
        container.BindSingle<GainEffectTargetRegistry>();
        container.BindSingle<GainEffectPlayer>();
        container.BindSingle<ItemGainToastSpawner>();
        container.BindSingle<GainFlow>();
        if (!container.HasBinding<SignalBus>()) container.BindSingle<SignalBus>();
    }
};

TEST_F(GainsTest, AreShownWhenTheyArrive) {
    auto& flow = Get<GainFlow>();
    Get<WalletRecord>().Crystal = {10, 0};
    const Task<> run = flow.RunWithTrackingAsync(
        GainEffectSource::CleanResourceSite, RewardGroup({{ItemCurrencyType::FreeCrystal, 7}, {BlockKey(3), 1}}), {});
    Frames(2);
    EXPECT_EQ(CrystalAmount(3, 0), display.Crystal.Get());
    EXPECT_TRUE(flow.IsAlive(GainEffectSource::CleanResourceSite));
    Frames(20);
    EXPECT_EQ(CrystalAmount(10, 0), display.Crystal.Get());
    EXPECT_TRUE(run.IsCompleted());
    EXPECT_FALSE(flow.IsAlive(GainEffectSource::CleanResourceSite));
    // A block flies nowhere.
    EXPECT_THAT(TakeLog(), testing::HasSubstr("no effect"));
}

TEST_F(GainsTest, FlyToTheNewestPlaceOfTheirKind) {
    auto& registry = Get<GainEffectTargetRegistry>();
    auto& hud = SceneObject::Create<RectTransform>("Hud");
    const Subscription ofHud = registry.Register(GainEffectType::Crystal, hud);
    {
        auto& list = SceneObject::Create<RectTransform>("List");
        const Subscription ofList = registry.Register(GainEffectType::Crystal, list);
        EXPECT_EQ(&list, registry.Find(GainEffectType::Crystal));
    }
    EXPECT_EQ(&hud, registry.Find(GainEffectType::Crystal));
    EXPECT_EQ(nullptr, registry.Find(GainEffectType::Like));
}

TEST_F(GainsTest, BringTheirOwnListWhereTheHudIsHidden) {
    auto& opener = Get<Framework::TopCurrencyListOpener>();
    auto& parent = SceneObject::Create<RectTransform>("Screen");
    const Task<> run = Get<GainFlow>().RunWithTopCurrencyListAsync(opener, UICurrencyType::Crystal, parent,
                                                                   RewardGroup(ItemCurrencyType::FreeCrystal, 7), {});
    EXPECT_TRUE(Get<GainEffectTargetRegistry>().Find(GainEffectType::Crystal));
    EXPECT_EQ(1, parent.ChildCount());
    Frames(60);
    EXPECT_TRUE(run.IsCompleted());
    EXPECT_EQ(0, parent.ChildCount());
    EXPECT_FALSE(Get<GainEffectTargetRegistry>().Find(GainEffectType::Crystal));
}

TEST_F(GainsTest, ShowWhereNewBlueprintsAreBuilt) {
    auto& toasts = Get<ItemGainToastSpawner>();
    Frames(2);
    const Task<> run = Get<GainFlow>().RunBlueprintAsync({});
    Frames(2);
    EXPECT_EQ(1, Get<Framework::UILayerManager>()[Framework::UILayerType::ItemToast].ChildCount());
    Frames(60);
    EXPECT_TRUE(run.IsCompleted());
    EXPECT_EQ(0, Get<Framework::UILayerManager>()[Framework::UILayerType::ItemToast].ChildCount());
    EXPECT_TRUE(toasts.SpawnBlueprintToast());
}

TEST_F(GainsTest, ArriveWithoutPictures) {
    struct NoIcons : Object, Framework::IItemIconRepo {
        Task<Sprite*> LoadAsync(const ItemKey& key) override { return Task<Sprite*>::FromResult(Load(key)); }
        Sprite* Load(const ItemKey& key) override { throw KeyNotFoundException(key.ToString()); }
    } icons;
    Framework::IItemIconRepo& repo = icons;
    const auto flow = container.Instantiate<GainFlow>(repo);
    Get<WalletRecord>().Crystal = {10, 0};
    const Task<> run = flow->RunAsync(RewardGroup(ItemCurrencyType::FreeCrystal, 7), {});
    Frames(30);
    EXPECT_EQ(TaskStatus::Succeeded, run.Status());
    EXPECT_EQ(CrystalAmount(10, 0), display.Crystal.Get());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("KeyNotFound"));
}

TEST_F(GainsTest, FlyToPlacesThatComeRightAfterThem) {
    RectTransform& layer = Get<Framework::UILayerManager>()[Framework::UILayerType::Effect];
    Get<GainEffectPlayer>().Play(GainEffectType::Crystal, nullptr, {}, 1, {.MoveDelay = 0.3f});
    auto& list = SceneObject::Create<RectTransform>("List");
    list.SetPosition({500, 0, 0});
    const Subscription ofList = Get<GainEffectTargetRegistry>().Register(GainEffectType::Crystal, list);
    const Transform& effect = layer.GetChild(layer.ChildCount() - 1);
    const auto isAmountShown = [&] { return effect.Find("Amount")->Owner().IsActiveSelf(); };
    EXPECT_FALSE(isAmountShown());
    Frames(8);
    EXPECT_TRUE(isAmountShown());
    EXPECT_GT(effect.Find("Gain")->Position().x, 50);
    Frames(10);
}

TEST_F(GainsTest, HavePicturesWhereNoItemStandsForThem) {
    AddIcons(AssetCatalog::Instance());
    const auto& blueprint = Get<GainEffectPlayer>().Play(GainEffectType::PublishedBlueprint, {}, 1, 1);
    EXPECT_TRUE(blueprint.GetTransform().Find("Gain")->Owner().IsActiveSelf());
    Frames(20);
}

TEST_F(GainsTest, LeaveEffectsForFeaturesToLend) {
    const GlobalEffectPoolCollection effects(
        container, *AssetCatalog::Instance().Load<Framework::GlobalEffectAssetCatalog>("GlobalEffectAssetCatalog"));
    EXPECT_GT(effects.TourFootprintCompleteWorldEffectPool.Borrow(nullptr).Delay, 0);
}

}
