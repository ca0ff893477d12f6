/*
 * Runs gains through a container filled with program art and checks what a player would see: the
 * displayed amounts, the objects under the effect and toast layers, and what is logged. A typical
 * test starts a flow, keeps the task it returns, lets frames pass and looks at the state in
 * between and at the end. The wallet record and the display are separate values, so a test writes
 * the record itself and watches when the display catches up.
 */
#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Framework/Widgets/Tests/ShopOfTest.h"
#include "Game/Gains/EffectPools.h"
#include "Game/Gains/FakeItemGainFlow.h"
#include "Game/Gains/GainEffectPlayer.h"
#include "Game/Gains/GainEffectSettings.h"
#include "Game/Gains/GainEffectTargets.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Gains/GainToasts.h"
#include "Model/Committers/IActiveEventMissions.h"
#include "Model/Records/Events/EventRecordSet.h"
#include "Protocol/Entities/InGameEvent.pb.h"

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
        // Asks first, so that a bus bound before this constructor runs stays the one in use.
        if (!container.HasBinding<SignalBus>()) container.BindSingle<SignalBus>();
    }
};

TEST_F(GainsTest, AreShownWhenTheyArrive) {
    auto& flow = Get<GainFlow>();
    // The record already holds the total with the gain in it. Of these 10 crystals 7 are still on
    // their way, so the display is expected to start at 10 - 7 = 3.
    Get<WalletRecord>().Crystal = {10, 0};
    const Task<> run = flow.RunWithTrackingAsync(
        GainEffectSource::CleanResourceSite, RewardGroup({{ItemCurrencyType::FreeCrystal, 7}, {BlockKey(3), 1}}), {});
    Frames(2);
    EXPECT_EQ(CrystalAmount(3, 0), display.Crystal.Get());
    EXPECT_TRUE(flow.IsAlive(GainEffectSource::CleanResourceSite));
    // The record changes while the effect is still under way. The display has to end at the
    // record's 8; merely adding the gain to what was shown would give 3 + 7 = 10.
    Get<WalletRecord>().Crystal = {8, 0};
    Frames(20);
    EXPECT_EQ(CrystalAmount(8, 0), display.Crystal.Get()) << "Two were spent meanwhile.";
    EXPECT_TRUE(run.IsCompleted());
    EXPECT_FALSE(flow.IsAlive(GainEffectSource::CleanResourceSite));
    // A block flies nowhere.
    EXPECT_THAT(TakeLog(), testing::HasSubstr("no effect"));
}

TEST_F(GainsTest, FlyToTheNewestPlaceOfTheirKind) {
    auto& registry = Get<GainEffectTargetRegistry>();
    auto& hud = SceneObject::Create<RectTransform>("Hud");
    // The subscription stands for the registration and has to be kept in a variable. Once the one
    // of the list goes out of scope below, the registry finds the HUD again.
    const Subscription ofHud = registry.Register(GainEffectType::Crystal, hud);
    {
        auto& list = SceneObject::Create<RectTransform>("List");
        const Subscription ofList = registry.Register(GainEffectType::Crystal, list);
        EXPECT_EQ(&list, registry.Find(GainEffectType::Crystal));
    }
    EXPECT_EQ(&hud, registry.Find(GainEffectType::Crystal));
    // A kind for which no place was registered gives null, even though another kind has one.
    EXPECT_EQ(nullptr, registry.Find(GainEffectType::Like));
}

TEST_F(GainsTest, BringTheirOwnListWhereTheHudIsHidden) {
    auto& opener = Get<Framework::TopCurrencyListOpener>();
    auto& parent = SceneObject::Create<RectTransform>("Screen");
    const Task<> run = Get<GainFlow>().RunWithTopCurrencyListAsync(opener, UICurrencyType::Crystal, parent,
                                                                   RewardGroup(ItemCurrencyType::FreeCrystal, 7), {});
    // Checked before any frame passes: the call itself has to open the list under the screen and
    // register it, or the crystals would have no place to fly to.
    EXPECT_TRUE(Get<GainEffectTargetRegistry>().Find(GainEffectType::Crystal));
    EXPECT_EQ(1, parent.ChildCount());
    Frames(60);
    EXPECT_TRUE(run.IsCompleted());
    // The list and its registration both have to be gone once the run is over, so that later gains
    // do not aim at a place that no longer exists.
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
    // Nothing in this test removes the toast, so an empty layer shows that the flow made it leave
    // before completing.
    EXPECT_EQ(0, Get<Framework::UILayerManager>()[Framework::UILayerType::ItemToast].ChildCount());
    EXPECT_TRUE(toasts.SpawnBlueprintToast());
}

TEST_F(GainsTest, ArriveWithoutPictures) {
    // Fails for any item. LoadAsync is no coroutine and calls Load before it has a task to return,
    // so the exception leaves the call itself and is not stored in a task.
    struct NoIcons : Object, Framework::IItemIconRepo {
        Task<Sprite*> LoadAsync(const ItemKey& key) override { return Task<Sprite*>::FromResult(Load(key)); }
        Sprite* Load(const ItemKey& key) override { throw KeyNotFoundException(key.ToString()); }
    } icons;
    // The variable has the type of the interface, so Instantiate is handed an IItemIconRepo and
    // not the local type.
    Framework::IItemIconRepo& repo = icons;
    const auto flow = container.Instantiate<GainFlow>(repo);
    Get<WalletRecord>().Crystal = {10, 0};
    const Task<> run = flow->RunAsync(RewardGroup(ItemCurrencyType::FreeCrystal, 7), {});
    Frames(30);
    // The failure goes to the log and not into the task: the run succeeds, and the display still
    // reaches the record's 10.
    EXPECT_EQ(TaskStatus::Succeeded, run.Status());
    EXPECT_EQ(CrystalAmount(10, 0), display.Crystal.Get());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("KeyNotFound"));
}

TEST_F(GainsTest, FlyToPlacesThatComeRightAfterThem) {
    RectTransform& layer = Get<Framework::UILayerManager>()[Framework::UILayerType::Effect];
    // The effect starts before the list is registered. The move delay of 0.3 leaves time for that,
    // and the effect has to pick up the new place when it sets off.
    Get<GainEffectPlayer>().Play(GainEffectType::Crystal, nullptr, {}, 1, {.MoveDelay = 0.3f});
    auto& list = SceneObject::Create<RectTransform>("List");
    list.SetPosition({500, 0, 0});
    const Subscription ofList = Get<GainEffectTargetRegistry>().Register(GainEffectType::Crystal, list);
    // The effect played above is taken to be the last child of the layer, so nothing else may be
    // spawned there in between.
    const Transform& effect = layer.GetChild(layer.ChildCount() - 1);
    const auto isAmountShown = [&] { return effect.Find("Amount")->Owner().IsActiveSelf(); };
    EXPECT_FALSE(isAmountShown());
    Frames(8);
    EXPECT_TRUE(isAmountShown());
    // The list stands at x = 500. An x beyond 50 after eight frames shows that the picture is on
    // its way there, without fixing its exact path.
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

// Two missions that count talks. The harder one is shown.
TEST_F(GainsTest, ShowThatOneMoreTalkIsCounted) {
    // Ignores what it is asked for and reports both missions, which belong to the same event and
    // group, so that a single talk concerns the two of them.
    struct ActiveOfTest : Model::IActiveEventMissions {
        std::vector<Model::EventMissionTarget> Find(PlayEventType,
                                                    std::optional<AccumulatedPropertySubKey>) const override {
            const EventKey event("Fair");
            const EventGroupKey group("Talks");
            return {{event, group, EventMissionKey("Few")}, {event, group, EventMissionKey("Many")}};
        }
    } active;
    // Both conditions are the same but for the last value, 2 for Few and 5 for Many. The keys have
    // to match those given by Find above and those of the records below.
    const auto table = Data::TableLoadUtils::ParseTable<Data::EventMissionMemberTable>(
        R"([{"Key":"Few","CollectingCondition":["Event_InteractionNPC_ClientCheckOnly","PipoControlModeUserNPC",">=","2"]},
            {"Key":"Many","CollectingCondition":["Event_InteractionNPC_ClientCheckOnly","PipoControlModeUserNPC",">=","5"]}])");
    Model::ProtoList<Protocol::ProtoMissionEventInfo> infos;
    infos.Add()->set_key("Fair");
    auto& group = *infos.Mutable(0)->add_groups();
    group.set_key("Talks");
    // Few already has its 2 talks, while Many stands at 3 of 5. The display is expected to go from
    // 2 to 3, which is the count of Many just before and after the newest talk; the finished
    // mission must not be the one shown.
    for (const auto& [key, count] : {std::pair{"Few", 2}, {"Many", 3}}) {
        auto& member = *group.add_members();
        member.set_key(key);
        member.set_completecount(count);
    }
    Model::EventRecordSet records;
    records.UpdateMissionRecords(infos);
    FakeItemGainFlow::Missions missions{active, records, *table};
    const auto flow = container.Instantiate<FakeItemGainFlow>(missions);

    const Task<> run = flow->RunAsync();
    EXPECT_EQ(2, display.PlayConditionCurrent.Get()) << "Until the gain arrives.";
    Frames(80);
    EXPECT_TRUE(run.IsCompleted());
    EXPECT_EQ(3, display.PlayConditionCurrent.Get());
}

}
