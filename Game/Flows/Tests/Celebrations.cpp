/*
 * Tests that the celebrations for a finished building and for a new home level clean up after
 * themselves, even when one of their steps fails. A single fake plays the camera, popup focus,
 * reward and effect services, writes each step into a journal and throws at the chosen one. The
 * fixtures bind it into the container, run the real flows frame by frame, and then ask Leftovers
 * what is still open, hidden or locked. The level-up tests add a fake server that counts requests.
 */
#include "Base/Records/VillageLayout.h"
#include "Base/Scenes/LayerHiding.h"
#include "Base/Types/KeySets.h"
#include "Data/Structures/StructureRepo.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Data/Tables/Quests/PlayerHomeLevelTable.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Tasks/Await.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/ISoundPlayer.h"
#include "Framework/Widgets/Tests/ShopOfTest.h"
#include "Game/Flows/Buildings/BuildCompleteFlow.h"
#include "Game/Flows/LevelUps/EarthRestoreCenterUnlockChecker.h"
#include "Game/Flows/LevelUps/LevelUpFlow.h"
#include "Game/Flows/Unlocks/UnlockBuildingDetailPopupOpener.h"
#include "Game/Gains/GainEffectSettings.h"
#include "Game/Gains/GainEffectTargets.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Gains/GainToasts.h"
#include "Game/Hud/ActiveStacks.h"
#include "Game/Hud/HudViews.h"
#include "Game/Hud/Profiles/UITopLeftThumb.h"
#include "Game/Hud/TabBar/UIGlobalTabBar.h"
#include "Game/Hud/TopGroups.h"
#include "Game/Interruptions/InterruptionEnvironmentState.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Openers/Buildings.h"
#include "Game/Quests/Features/ManagedFeatureUnlockService.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Blueprints/SegmentRoughHeightCalculator.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Transactions/Transactor.h"
#include "World/Camera/Handlers/CameraHandlerFactory.h"
#include "World/Camera/Installers/CameraArmInstaller.h"
#include "World/Camera/Mixing/CameraSystem.h"

namespace Nimb::Game {

// What celebrations ask of the rest of the game. One step of them can fail.
struct CelebrationsOfTest : Object,
                            ISegmentFocusService,
                            ICameraHandler,
                            IRewardReceiveFlow,
                            IPinRootHider,
                            IEarthRestoreCenterDirector,
                            Framework::ISoundPlayer {
    // The step is written down before it can fail, so a run that fails at the popup still leaves
    // "camera popup " in the journal.
    void Reach(const std::string& step) {
        Journal += step + " ";
        if (step == FailingStep) throw Exception("No " + step + " today.");
    }
    SegmentFocusLink Focus(const std::string& step) {
        // Comes before the link is made, so a failing step hands out nothing that would have to be
        // released.
        Reach(step);
        // The link refers to the Ownership of this object, the same one whose count Leftovers
        // reads.
        return {{{&Ownership, this}, nullptr}, nullptr, SegmentGuid(Guid::New())};
    }
    // This overload and the one for a bare guid report "focus". The journal that the building test
    // expects has no such word, so a call to either would show up there.
    SegmentFocusLink FocusSegment(const SegmentRecord&, SegmentFocusFlag) override { return Focus("focus"); }
    SegmentFocusLink FocusSegment(const SegmentRecord&, Vector2, SegmentFocusFlag flag, float) override {
        // Two steps of the flow come through this one overload, and only the flag tells them
        // apart.
        return Focus(flag == SegmentFocusFlag::Camera ? "camera" : "environment");
    }
    SegmentFocusLink FocusSegment(const SegmentRecord&, const Transform&, SegmentFocusFlag) override {
        return Focus("popup");
    }
    SegmentFocusLink FocusSegment(SegmentGuid, const XZ&, float, const Transform&, SegmentFocusFlag, float) override {
        return Focus("focus");
    }
    Vector2 CalcViewportOffset(const Transform&) const override { return {}; }

    // Returns a reference, so the name has to be a member and not a temporary.
    const std::string& Id() const override { return Name; }
    void Start(ICameraHandler&) override {}
    void Restore(ICameraHandler&) override {}
    void OnDestroy(ICameraHandler*) override {}
    void OnDisable(ICameraHandler&) override {}
    void Update(float) override {}

    Task<> RunAsync(ItemUpdateCommitResult, std::vector<RewardPopupOptionalCell>) override { return {}; }
    Task<> OpenRewardPopupAsync(RewardGroup, std::vector<RewardPopupOptionalCell>) override { return {}; }
    Task<> RunBlockRewardAsync(BlockRewardsInputModel) override {
        // Since this is a coroutine, the exception ends up in its task and reaches the flow when
        // it awaits, while the focus calls throw straight at their caller.
        Reach("blocks");
        co_return;
    }
    // A count rather than a flag, so that one hide too many or one release too many both leave it
    // off zero.
    void SetAllHide(const FlagOwner&) override { ++HiddenPins; }
    void UnsetAllHide(const FlagOwner&) override { --HiddenPins; }
    std::string HiddenBy() const override { return {}; }
    Task<> LevelUpEffectAsync(std::function<void()> onChangeMesh) override {
        // The wait lets the effect fail while the flow is already suspended, not during the call
        // that starts it.
        co_await NextFrame();
        // A failure here comes before the callback, so the mesh is never changed in that case.
        Reach("effect");
        onChangeMesh();
    }
    void PlayOneShot(std::string_view) override {}
    void PlayOneShot(const Guid&) override {}

    std::string FailingStep;
    std::string Journal;
    std::string Name = "Test";
    CameraOwnership Ownership;
    int HiddenPins = 0;
};

// Raises the home's level as often as it is asked to.
struct LevelsOfTest : Object, Network::IUserApi {
    // For the calls that the level-up is not expected to make. The error travels in the task, so
    // it surfaces where the result is awaited.
    template <class Result>
    static Task<Result> Refuse() {
        return Task<Result>::FromError(std::make_exception_ptr(NotSupportedException("")));
    }
    Task<Network::LevelUpUserAbilityApiResult> LevelUpUserAbilityAsync(AbilityKey) override {
        return Refuse<Network::LevelUpUserAbilityApiResult>();
    }
    Task<Network::StartWorkPlayerHomeLevelUpApiResult> StartWorkPlayerHomeLevelUpAsync(SegmentGuid) override {
        return Refuse<Network::StartWorkPlayerHomeLevelUpApiResult>();
    }
    Task<Network::FinishWorkPlayerHomeLevelUpApiResult> FinishWorkPlayerHomeLevelUpAsync(
        Level, HomeLook, SegmentGuid, std::optional<StructureModel>) override {
        // Counted before the wait, so a second request would be seen even while the first is still
        // under way.
        ++Requests;
        co_await NextFrame();
        co_return {nullptr, Transaction(TransactionType::FinishWorkPlayerLevelUp, {})};
    }
    Task<Network::ReceiveVeskMasterLevelRewardApiResult> ReceiveVeskMasterLevelRewardAsync(int) override {
        return Refuse<Network::ReceiveVeskMasterLevelRewardApiResult>();
    }
    Task<Network::TriggerClientSideCheckConditionApiResult> TriggerClientSideCheckConditionAsync(
        std::vector<Network::ClientSideCheckTarget>) override {
        return Refuse<Network::TriggerClientSideCheckConditionApiResult>();
    }
    Task<Network::UnlockManagedFeatureApiResult> UnlockManagedFeatureAsync(std::vector<ManagedFeatureKey>) override {
        return Refuse<Network::UnlockManagedFeatureApiResult>();
    }
    Task<Network::GetAccountAchievementRewardReceiptsApiResult> GetAccountAchievementRewardReceiptsAsync() override {
        return Refuse<Network::GetAccountAchievementRewardReceiptsApiResult>();
    }
    Task<Network::ReceiveAccountAchievementRewardApiResult> ReceiveAccountAchievementRewardAsync(
        AccountAchievementMemberKey) override {
        return Refuse<Network::ReceiveAccountAchievementRewardApiResult>();
    }

    int Requests = 0;
};

// The common ground of both celebrations. Its game and state objects are bound as they are, so a
// test can set a failing step or read a flag directly while the flow uses the same objects.
class CelebrationsTest : public Framework::ShopTest {
protected:
    CelebrationsTest() {
        AddProgramArt();
        container.BindSingle<InterruptionEnvironmentState>(state);
        container.BindSingle<InterruptionLock>();
        // One object stands behind five interfaces, which puts the steps of all of them into one
        // journal in the order they happen.
        container.BindSingle<ISegmentFocusService>(game);
        container.BindSingle<IRewardReceiveFlow>(game);
        container.BindSingle<IPinRootHider>(game);
        container.BindSingle<IEarthRestoreCenterDirector>(game);
        container.BindSingle<Framework::ISoundPlayer>(game);
    }
    // What a celebration has left behind.
    std::string Leftovers() {
        // Adds one word for each thing still held, in a fixed order and with a space after each.
        // An open popup during a running flow gives "popup flow ", and an empty string means that
        // all is released.
        std::string left;
        if (Get<Framework::PopupStack>().Count() > 0) left += "popup ";
        if (state.OnGoingFlowFlag) left += "flow ";
        if (Get<Framework::BackKeyIgnoreFlag>()) left += "input ";
        // The count at rest is one, not zero, so both a camera that was not given back and one
        // released too often are reported.
        if (game.Ownership.Count() != 1) left += "camera ";
        if (game.HiddenPins != 0) left += "pins ";
        return left;
    }

    CelebrationsOfTest game;
    InterruptionEnvironmentState state;
};

// Sets up the building celebration with its gains, its HUD stacks and a segment that holds a
// building.
class BuildCompleteTest : public CelebrationsTest {
protected:
    BuildCompleteTest() {
        tables.Settings = R"([{"BlockPiece":{"ExchangeRate":{"GreenEssence":1}}}])";
        // The row for block 3 serves the test whose structure is made of that block.
        tables.Rows["ItemTable_Block"] = R"([{"Key":3,"Grade":1,"BlockPiecePrice":7}])";
        // Only aTower has a row here. The default building of the segment, rCottage, has none, so
        // a test that wants one switches the key.
        tables.Rows["Attraction_Building"] = R"([{"BuildingKey":"aTower"}])";
        container.BindSingle<GainEffectTargetRegistry>();
        container.BindSingle<GainEffectSettings>();
        container.BindSingle<GainEffectPlayer>();
        container.BindSingle<ItemGainToastSpawner>();
        container.BindSingle<GainFlow>();
        // The base may have bound one already, and this avoids a second binding.
        if (!container.HasBinding<SignalBus>()) container.BindSingle<SignalBus>();
        // The reference wrapper passes on the container itself instead of a copy.
        container.BindSingle<UITopLeftThumbOpener>().WithArguments(std::ref(container));
        container.BindFactory<HudViews>(&HudViews::Make);
        container.BindSingle<TopLeftGroupActiveStack>();
        container.BindSingle<TopRightGroupActiveStack>();
        container.BindSingle<GlobalTabBarActiveStack>();
        container.BindSingle<GlobalUIActiveStackCollection>();
        container.BindSingle<BuildCompleteFlow>().WithArguments(std::ref(container));
        // The HUD has to be visible at the start, or IsHudShown could not tell a flow that hides
        // it from a HUD that was never there.
        Get<GlobalUIActiveStackCollection>().SetAll("Hud", true);
        segment->BuildingKey = BuildingKey("rCottage");
        Get<MypoRecord>().PipoCostumeAppearance.emplace();
        // These frames come before the log is taken, so that messages from the set-up do not count
        // against a test.
        Frames(2);
        TakeLog();  // The corner has no player to show.
    }
    Task<> Celebrate(RewardGroup rewards = {}) {
        // A special block goes along each time, so that every run which gets that far also reaches
        // the "blocks" step.
        const BlockRewardsInputModel blocks{.SpecialBlocks = {{BlockKey(1), 1}}};
        return Get<BuildCompleteFlow>().RunWithRewardAsync(segment, std::move(rewards), blocks, {}, 0.6f,
                                                           BuildCompletePopupOverrideOptions::IgnoreBackKey);
    }
    bool IsHudShown() { return Get<HudViews>().TabBar->Owner().IsActiveInHierarchy(); }

    std::shared_ptr<SegmentRecord> segment = std::make_shared<SegmentRecord>();
};

// Runs the same flow five times in one container, once without a failure and once for each step.
// Anything left by one round would also disturb the next.
TEST_F(BuildCompleteTest, LeavesNothingBehindWhateverFails) {
    for (const char* failing : {"", "camera", "popup", "environment", "blocks"}) {
        game.FailingStep = failing;
        const Task<> run = Celebrate();
        Frames(20);
        // A run that fails early may have no popup by now, so the popup is closed only if it is
        // there.
        if (auto* popup = Fingers::Find("Residence")) {
            EXPECT_FALSE(IsHudShown());
            // Calls the handler directly, because the run was started with the option to ignore
            // the back key.
            popup->GetComponentInParent<UIBuildCompletePopupPresenter>()->HandleBackKeyBehaviour();
        }
        Frames(20);
        // The empty name is the round without a failure: its first character is the terminator,
        // which counts as false, so success is expected.
        EXPECT_EQ(*failing ? TaskStatus::Faulted : TaskStatus::Succeeded, run.Status()) << failing;
        EXPECT_EQ("", Leftovers()) << failing;
        EXPECT_TRUE(IsHudShown()) << failing;
    }
    // The five rounds in a row: a full one, then those that stop at camera, popup, environment and
    // blocks. Each ends with its failing step, which shows that nothing later was begun.
    EXPECT_EQ(
        "camera popup environment blocks camera camera popup camera popup environment "
        "camera popup environment blocks ",
        game.Journal);
    TakeLog();
}

// Leaves the popup while its gains are still in flight and then celebrates again, to show that the
// flight neither blocks the exit nor spoils the next run.
TEST_F(BuildCompleteTest, MayBeLeftWhileItsGainsFly) {
    const Task<> run = Celebrate(RewardGroup(
        {{ItemCurrencyType::GreenEssence, 120}, {MiscItemType::HappinessPoint, 5}, {MiscItemType::VeskMasterExp, 7}}));
    Frames(10);
    auto& popup = *Fingers::Find("Residence")->GetComponentInParent<UIBuildCompletePopupPresenter>();
    popup.HandleStartGainEffect();
    // Only two frames, so that the targets are registered while the gains are still on their way.
    Frames(2);
    const RectTransform* level = Get<GainEffectTargetRegistry>().Find(GainEffectType::VeskMasterExp);
    // The null check comes first, so a missing target fails the expectation instead of crashing
    // the test.
    EXPECT_TRUE(level && level->GetComponentInParent<UITopLeftThumb>()) << "Experience flies to the player in view.";
    popup.HandleBackKeyBehaviour();
    // Time for the flight and the exit to end before the status is read.
    Frames(60);
    EXPECT_EQ(TaskStatus::Succeeded, run.Status());
    EXPECT_EQ("", Leftovers());
    // The next one takes its lists and pictures from where the last one has left them.
    display.SetGreenEssence({500, 0});
    const Task<> next = Celebrate(RewardGroup(ItemCurrencyType::GreenEssence, 30));
    Frames(100);
    Fingers::Find("Residence")->GetComponentInParent<UIBuildCompletePopupPresenter>()->HandleBackKeyBehaviour();
    Frames(20);
    EXPECT_EQ("", Leftovers());
}

TEST_F(BuildCompleteTest, ColorsTheGreenEssenceWhileSpecialBlocksRaiseIt) {
    segment->BuildingKey = BuildingKey("aTower");
    // Parentheses make this two equal nodes; braces could be read as a list of elements.
    segment->Structure = StructureModel(std::vector<BlockNode>(2, BlockNode(BlockKey(3), {})));
    // The outcome of the run is not read here; the test watches the text alone.
    Celebrate(RewardGroup({{ItemCurrencyType::GreenEssence, 1200}, {MiscItemType::HappinessPoint, 5}}));
    Frames(10);
    const Transform& rewards = Scenes::FindObject("Rewards")->GetTransform();
    // A reference, so the loop below sees the live text, while the colour is copied next to keep
    // its value from before the change.
    const auto& essence = *rewards.Find("Row/Essence/Text")->GetComponent<UIText>();
    const Color color = essence.Color;
    // Counts frames over a long stretch, since the test does not depend on when the colour changes
    // or for how long.
    int coloredFrames = 0;
    for (int i = 0; i < 200; ++i) {
        Frames(1);
        coloredFrames += essence.Color != color;
    }
    // It must have changed at least once and be back at the end. The text then shows the whole
    // reward of 1200, with a separator for the thousands.
    EXPECT_GT(coloredFrames, 0);
    EXPECT_EQ(color, essence.Color);
    EXPECT_EQ("1,200", essence.Text);
}

// Sets up a home at level 1 with cameras, a fake server and a fake mailbox for the level-up flow.
class LevelUpTest : public CelebrationsTest {
protected:
    LevelUpTest() {
        // The test raises the level twice, so starting from 1 it needs rows up to 3.
        tables.Rows["Player_HomeLevel"] = R"([{"Level":1,"BuildingTemplate":"Home"},{"Level":2},{"Level":3}])";
        // The unlock levels are 1 and 4, so neither of the two rises lands on one.
        tables.Rows["Village_SiteGroupData"] = R"([{"Layout":"Island","UnlockLevel":[1,4]}])";
        Get<VillageRecord>().Simple.LayoutName = VillageLayoutName("Island");
        Get<UserRecord>().Level = Level(1);
        Get<SegmentRecordSet>().Home = std::make_shared<SegmentRecord>();
        container.BindSingle(layout);
        container.BindSingle<Network::IUserApi>(levels);
        container.BindSingle<IUnreadMailStatusUpdater>(mails);
        container.BindSingle(structures);
        container.BindSingle<SegmentRoughHeightCalculator>();
        container.BindSingle<GameEventBus>();
        container.BindSingle<EarthRestoreCenterUnlockChecker>();
        container.BindSingle<UnlockBuildingDetailPopupOpener>();
        container.BindSingle<ManagedFeatureUnlockService>();
        Inject(CameraArmInstaller::InstallBindings(container).Owner(), container);
        // Built here and not with the members, because it needs the factory from the container.
        // The binding below dereferences it and so has to follow.
        cameras.emplace(cameraTable, Get<CameraHandlerFactory>(), coordTranslator);
        container.BindSingle(*cameras);
        container.BindSingle<LevelUpFlow>().WithArguments(std::ref(container));
    }

    struct : ICameraDistanceLimits {
        // Null for every name, so no camera gets a limit from here.
        CameraDistanceLimitConfig* Load(const std::string&) override { return nullptr; }
    } distanceLimits;
    CameraConfigRawTable rawCameraTable{{CameraConfigRawTable::CreateErrorInfo(CameraConfigKeys::MyVillage)}};
    // Keeps to the order of declaration: the raw table and the limits are handed over here and
    // must already exist. The same holds for paths and structures below.
    CameraConfigTable cameraTable{rawCameraTable, distanceLimits};
    CoordTranslator coordTranslator{GZone2(0, 0)};
    std::optional<RoamingModeCameraHandlerProvider> cameras;
    VillageLayout layout = VillageLayoutSerde{{{}}, {{}}, {}, {{}}, {{}}, {{}}, {{}}}.Bake();
    PathTranslator paths{""};
    StructureRepo structures{paths};
    LevelsOfTest levels;
    struct : Object, IUnreadMailStatusUpdater {
        void Refresh() override { ++Refreshes; }
        void ForceSetReward() override {}
        int Refreshes = 0;
    } mails;
};

// Lets the effect fail after the server has agreed, then runs the flow again with nothing failing.
// The level, the commit and the mail must survive the first run, and the second must not be
// hindered by it.
TEST_F(LevelUpTest, KeepsWhatTheServerHasDoneWhenTheEffectFails) {
    int commits = 0;
    // The callback holds a reference to the counter, which is declared first and so outlives the
    // subscription.
    const Subscription committed = Get<Transactor>().Notifier.Subscribe([&](const Transaction&) { ++commits; });
    auto& flow = Get<LevelUpFlow>();
    game.FailingStep = "effect";
    const Task<> failed = flow.RunAsync();
    // A second tap.
    flow.RunAsync();
    // No frame has passed yet, so the flow must raise its flag before its first wait. That is how
    // the second call can know to do nothing.
    EXPECT_TRUE(state.OnGoingFlowFlag);
    // Enough for the one frame that the request waits and the one that the effect waits.
    Frames(6);
    // Reading the result throws again what the task has caught.
    EXPECT_THROW(failed.GetResult(), Exception);
    // Two calls but one request, so the second tap was turned away.
    EXPECT_EQ(1, levels.Requests);
    EXPECT_EQ(1, commits);
    // The level stays raised although the effect failed, since the commit came before it.
    EXPECT_EQ(Level(2), display.Level.Get());
    EXPECT_EQ(1, mails.Refreshes) << "The reward comes by mail.";
    EXPECT_EQ("", Leftovers());

    game.FailingStep = "";
    const Task<> run = flow.RunAsync();
    Frames(12);
    // Counts both runs together, one commit for each.
    EXPECT_EQ(2, commits);
    // The flow now waits on its open popup. The word "input" is absent, so the taps below can get
    // through.
    EXPECT_EQ("popup flow ", Leftovers());
    // Taps until the flow ends, since more than one may be needed. The limit of four keeps a flow
    // that hangs from looping forever, and the status check then fails.
    for (int taps = 0; taps < 4 && !run.IsCompleted(); ++taps) {
        Frames(40);
        SyntheticInput::Tap({640, 360});
        Frames(20);
    }
    EXPECT_EQ(TaskStatus::Succeeded, run.Status());
    EXPECT_EQ("", Leftovers());
    TakeLog();
}

}
