/*
 * Walks new players from the title through the first building to their own village, and on through
 * the first tasks there. The tests share the helpers of FirstRoad, which answer by the words on
 * the screen and wait by stepping frames. Most steps rely on the mode the last one ended in, so
 * their order matters: Land ends in the building mode, Build and Leave end outside it. FirstQuests
 * adds the way from the first cottage and road to the first reward, where a finger on the screen
 * shows what comes next.
 */
#include "Base/Geometry/CoordTranslator.h"
#include "Base/Time/Clock.h"
#include "Engine/Core/Tests/HeardLog.h"
#include "Features/VillageEdit/Editing/Held/HeldSegment.h"
#include "Features/VillageEdit/Tiles/EditableTileChunks.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Game/Openers/Buildings.h"
#include "Game/Openers/Guides.h"
#include "Game/Openers/VillageEdit.h"
#include "Server/Tests/FirstRoadTest.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Server {

TEST_F(FirstRoad, LeadsHome) {
    Begin(1, "Mira", "Off I go!");
    // The program ends here. The next time he is asked again, before the looks that he has chosen already.
    Scenes::Load("Splash");
    ASSERT_TRUE(StepUntil([frame = 0]() mutable {
        // The title asks with OK, the scenes after it with the looks. Elsewhere an OK is left
        // alone, so that the check below can still find it.
        const char* button = Scenes::Active().Name == "Title" ? "OK" : "That is me!";
        // Taps on steps 2, 4, 6 and so on, which leaves a step between two taps for the screen to
        // change.
        if (++frame % 2 == 0 && Fingers::Find(button)) Fingers::Tap(button);
        return Fingers::Find("Off I go!");
    }));
    Rest();
    EXPECT_FALSE(Fingers::Find("OK")) << "Something went wrong.";
    Answer("Off I go!");
    Answer("Skip");
    ASSERT_TRUE(Land());

    // This time only the landing comes again.
    Scenes::Load("Splash");
    // The old building mode has to be gone first. Otherwise IsBuilding could still be true of it,
    // and the wait below would end before the restart had happened.
    ASSERT_TRUE(StepUntil([] { return !IsBuilding(); }));
    ASSERT_TRUE(ReadUntil([] {
        // Looked at in each round of the wait, so a film that shows for a short while is noticed
        // too.
        EXPECT_TRUE(IsBuilding() || !Fingers::Find("Skip")) << "The film has been seen.";
        return IsBuilding();
    }));
    EXPECT_EQ("Mira", Records().User.Name);
    EXPECT_TRUE(StepUntil([] { return !FindAll<Nimb::Game::UIDragGuidePresenter>().empty(); }))
        << "Shows how to build.";
    ASSERT_TRUE(Leave());
    ASSERT_TRUE(Land()) << "Whoever leaves is called back.";
    int steps = 0;
    // Read before Build, because the blueprint belongs to the activity, which goes with the mode.
    const std::size_t allSteps = Activity().Resolve<Base::BuildingBlueprint>().Steps.size();
    // Subscribed before the first block is put, and held in a local so that it lasts through
    // Build.
    const Subscription counting = Services().Resolve<Model::TransactionNotifier>().Subscribe(
        Model::TransactionType::BuildTutorialStepClear, [&](const auto&) {
            ++steps;
            EXPECT_FALSE(Records().VillageRecord.SegmentRecordSet.Home->IsRunning()) << steps;
        });
    ASSERT_TRUE(Build());
    // Those that are done while the server answers are told together.
    EXPECT_GT(steps, 0);
    EXPECT_GT(allSteps, static_cast<std::size_t>(steps)) << "The last one opens it.";
    ASSERT_TRUE(ReadUntil(&Nimb::Game::MainScene::IsInPlay));

    EXPECT_EQ(Base::Level::One, Records().VillageRecord.SegmentRecordSet.Home->Level);
    EXPECT_EQ(Base::Level::One, Records().User.Level);
    EXPECT_TRUE(Records().MypoRecord.PipoCostumeAppearance);
    // RestoreFirstSite waits for exactly 950 of these, so whoever changes this sum must change
    // that one as well.
    EXPECT_EQ(1000, Records().Wallet.GreenEssence.Total().GetValue());
    EXPECT_EQ(300, Records().Wallet.BlockPiece.Total().GetValue());
    EXPECT_EQ(50, Records().Wallet.Crystal.Total().GetValue());
    ExpectToGoOnPlaying("Mira");
}

TEST_F(FirstRoad, BeginsWithALessonForThoseWhoWantOne) {
    HeardLog log;
    Begin(0, "Noa", "Show me");
    ASSERT_TRUE(Land()) << "Grace needs a cottage.";
    Rest();
    const SceneObject* cosmo = Scenes::FindObject("FirstTutorialBuildReaction");
    ASSERT_TRUE(cosmo);
    // The time of his animation before the step. PutStep rests for 40 frames of 0.02 s, which is
    // 0.8 s, and after it the time must be more than 0.5 further: from 2.0 it has to pass 2.5.
    const double calm = cosmo->GetComponent<Director>()->Time();
    PutStep();
    EXPECT_LT(calm + 0.5, cosmo->GetComponent<Director>()->Time()) << "He waves.";
    LearnToWalk();
    EXPECT_THAT(log.Take(), testing::Not(testing::HasSubstr("SimpleFSMController"))) << "The lesson's screen has gone.";
    EXPECT_FALSE(Scenes::FindObject("TouchGuide_Hint"));
    EXPECT_EQ(1, Activity().Resolve<Model::VillageRecord>().SegmentRecordSet.CountUnderConstruction())
        << "Grace's house stands where its site was, and the rocket comes next.";
    ExpectToFindCompany();
    // The talk is what brings the second building, so it has to come before Land.
    TalkTo("DoctorP");
    EXPECT_TRUE(Scenes::FindObject("TouchGuide_Hint"));
    ASSERT_TRUE(Land()) << "Cosmo needs a rocket.";
    ASSERT_TRUE(Build());
    ASSERT_TRUE(ReadUntil([] { return Fingers::Find("Skip"); }));
    Fingers::Tap("Skip");
    ASSERT_TRUE(Land());
    // The home is untouched although two buildings were finished on the way here.
    EXPECT_EQ(Base::Level::Zero, Records().VillageRecord.SegmentRecordSet.Home->Level);
    EXPECT_EQ(300, Records().Wallet.BlockPiece.Total().GetValue()) << "All of it was for practice.";
    EXPECT_TRUE(Records().TutorialFlagRecord[20] && Records().TutorialFlagRecord[21])
        << "Doctor P and Grace need not tell again who they are.";
}

TEST_F(FirstRoad, BeginsItsLessonOnceThePlayerHasSaidThatHeStays) {
    // At 0.02 s a frame these are 12 seconds.
    constexpr int framesUntilGraceSpeaks = 600;
    Begin(0, "Noa", "Show me");
    // Waits without touching the screen. Land would tap through whatever is said, and Grace's
    // first words are what this test looks for.
    ASSERT_TRUE(StepUntil([] { return Scenes::Active().Name == "Main" && Modes().HasActivity(); }));
    RequestExit();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Leave the practice?"); }));
    for (int i = 0; i < framesUntilGraceSpeaks; ++i) FrameLoop::Run(0.02f);
    EXPECT_FALSE(Fingers::Find("Grace")) << "She would stand before the question.";
    Touch("Cancel");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Grace"); }));
    const Camera& camera = Services().Resolve<Nimb::Game::CameraArm>().ExposeCamera();
    // Across the screen the viewport runs from 0 to 1, so she has to stand between 0.4 and 0.6,
    // near the middle.
    EXPECT_NEAR(0.5f, camera.WorldToViewportPoint(Find("Grace").GetTransform().Position()).x, 0.1f)
        << "The player sees whom he talks to.";
    ASSERT_TRUE(Land());
}

TEST_F(FirstRoad, LeadsThoseWhoLeaveTheLessonStraightHome) {
    Begin(0, "Noa", "Show me");
    ASSERT_TRUE(Land());
    LearnToWalk();
    // Leave would not do while walking: it waits for the building mode to end, which is already
    // so, and it does not answer the question that follows.
    RequestExit();
    Touch("OK");
    ASSERT_TRUE(ReadUntil([] { return Fingers::Find("Skip"); }));
    EXPECT_FALSE(Scenes::FindObject("UIFirstEntryPanel")) << "Nothing of the lesson lies over what follows.";
    Fingers::Tap("Skip");
    ASSERT_TRUE(Land());
    ASSERT_TRUE(Build());
    ExpectToGoOnPlaying("Noa");
}

TEST_F(FirstRoad, LetsThoseWhoHaveAnAccountBackToTheTitle) {
    Begin(0, "Noa", "Show me");
    Answer("I have an account");
    Answer("Log out");
    ASSERT_TRUE(StepUntil([] { return Scenes::Active().Name != "Main"; }));
    EXPECT_FALSE(CorvishSDK::LoginData::IsLoggedIn());
}

TEST_F(FirstRoad, CanBeSeenAgainFromTheVillage) {
    // Takes the place of the empty beginning that the constructor of FirstRoad has set.
    BeginWith("village");
    ASSERT_TRUE(EnterVillage());
    // The lambdas capture nothing, so they fit a plain function pointer. A failed ASSERT in one of
    // them ends that lambda alone; the loop goes on to wait for the replay.
    const struct {
        const char* Name;
        void (*Leave)();
    } moments[] = {{"while building",
                    [] {
                        Rest();
                        PutStep();
                        SyntheticInput::Strike(Key::Escape);
                        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Leave the practice?"); }));
                        // Asked while the question is open: a step of the practice has been put,
                        // and nothing may claim to have kept it.
                        EXPECT_FALSE(Fingers::Find("Saved"));
                        Touch("Cancel");
                        Rest();
                        EXPECT_TRUE(IsBuilding());
                        SyntheticInput::Strike(Key::Escape);
                        Touch("OK");
                    }},
                   {"while walking",
                    [] {
                        LearnToWalk();
                        RequestExit();
                        Touch("OK");
                    }},
                   {"after the film at its end", [] {
                        LearnToWalk();
                        TalkTo("DoctorP");
                        ASSERT_TRUE(Land());
                        ASSERT_TRUE(Build());
                        ASSERT_TRUE(ReadUntil([] { return Fingers::Find("Skip"); }));
                        Fingers::Tap("Skip");
                    }}};
    // All three run in the same village one after the other, so each has to come back to it and to
    // rest before the next begins.
    for (const auto& [name, leave] : moments) {
        SCOPED_TRACE(name);
        // Not waited for here, since it completes only as StepUntil runs frames. The task is kept
        // to see when the practice is really over.
        const Task<> replay = Services().Resolve<Nimb::Game::IGuideReplay>().RunAsync();
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Practise again?"); }));
        ASSERT_TRUE(Land());
        leave();
        ASSERT_TRUE(StepUntil([&] { return replay.IsCompleted(); })) << "The player may leave at any time.";
        EXPECT_EQ(Base::GameModeKeys::MyVillage, Modes().CurrentGameModeKey());
        EXPECT_EQ("", WaitForRest());
    }
}

// What people ask for first, without anything but the finger to go by.
class FirstQuests : public FirstRoad {
protected:
    static bool WaitForMode(const Base::GameModeKey& mode) {
        const bool isThere = StepUntil([&] { return Modes().CurrentGameModeKey() == mode && Modes().HasActivity(); });
        Rest();
        return isThere;
    }
    // Whether the pin at that task of the home leads somewhere.
    static bool HasWay(Base::PlayEventType task) {
        // The lock is asked first; while it is closed, nobody asks the service for a way.
        return Services().Resolve<Framework::IFeatureLock>().IsUnlocked(Base::FeatureType::ForceUIMove) &&
               Services().Resolve<Nimb::Game::IForceUIMoveService>().CanMove(Base::PlayCondition(task));
    }
    // Goes into the catalog twice: led by the finger, then, after leaving it, by the plain
    // buttons. Both ways must end at the same offer.
    static void BuildCottage() {
        FollowFinger("All buildings are in here.");
        FollowFinger("Homes for new people.");
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("You will get"); }));
        LeaveCatalog();
        Touch("Build");
        Touch("Residences");
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("You will get"); }));
        Touch("Build");
        PlaceCottage();
        FinishCottage();
    }
    static void PlaceCottage() {
        ASSERT_TRUE(WaitForMode(Base::GameModeKeys::PlaceNewBuilding));
        // Confirms without moving it, so the cottage stays on the place where it is first held.
        Scenes::FindObject("Held")->GetComponent<Nimb::Game::HeldSegment>()->HandleConfirm();
        ASSERT_TRUE(WaitForMode(Base::GameModeKeys::MyVillage));
    }
    static void FinishCottage() {
        FollowFinger("Now build it, block by block!");
        ASSERT_TRUE(WaitForMode(Base::GameModeKeys::BuildTutorialMode));
        ASSERT_TRUE(Build());
    }
    static Vector2 OnScreen(const Base::CChunk2& chunk) {
        // Chunks count from the corner of the village, so the corner's place in the world is added
        // before the camera projects the point. The depth is dropped.
        const Vector3 place = Activity().Resolve<Base::FCell2>().Min().ToUnit3F() + chunk.Center().ToUnit3F();
        const Vector3 point = Services().Resolve<Camera>("WorldCamera").WorldToScreenPoint(place);
        return {point.x, point.y};
    }
    static void LayRoad() {
        FollowFinger("Change your village here.");
        FollowFinger("Pick a road and draw six tiles.");
        WaitForAnswers();
        // Beside the home, where all of the land is free.
        const Model::VillageRecord& village = Records().VillageRecord;
        // Relative to the village, as OnScreen expects. With the village at (10, 10) and the home
        // at (14, 12) this is (4, 2); the road then runs from (3, 1) to (9, 1).
        const Base::CChunk2 home(village.SegmentRecordSet.Home->ChunkMin() - village.ChunkMin());
        const auto& land = Activity().Resolve<Nimb::Game::EditableTileChunks>();
        const Base::CChunk2 first = home.Translate(-1, -1), last = first.Translate(6, 0);
        ASSERT_TRUE(land.IsVacant(first) && land.IsVacant(last));
        SyntheticInput::Press(OnScreen(first));
        // One frame for each chunk from 0 to 6, so that the finger passes over them all and does
        // not jump from one end to the other.
        for (int i = 0; i <= 6; ++i) {
            SyntheticInput::MoveTo(OnScreen(first.Translate(i, 0)));
            FrameLoop::Run(0.02f);
        }
        SyntheticInput::Release(OnScreen(last));
        EXPECT_TRUE(StepUntil([] { return Fingers::Find("6/6"); }));
        for (const char* words : {"That is long enough. Press Done!", "Save, and the road stays."}) {
            // FollowFinger would tap the screen while it waits, and here that would be in the
            // middle of drawing.
            ASSERT_TRUE(StepUntil([=] { return Fingers::Find(words); })) << words;
            TapWhereAFingerPoints();
        }
    }
    static void WalkDown() {
        FollowFinger("Go down and have a look around your village!");
        ASSERT_TRUE(WaitForMode(Base::GameModeKeys::PipoControlMyVillage));
        // Strikes Escape again in each round until the village is back, since one stroke may go to
        // something that lies on top.
        ASSERT_TRUE(StepUntil([] {
            SyntheticInput::Strike(Key::Escape);
            Rest();
            return Modes().CurrentGameModeKey() == Base::GameModeKeys::MyVillage;
        }));
    }
    // Gives null while the widget is missing or hidden, so it serves as a condition for StepUntil.
    // Wait for it before clicking.
    static Button* FindQuest() {
        SceneObject* widget = Services().Resolve<Framework::SceneObjectRegistry>().TryGet("QuestWidget");
        return widget && widget->IsActiveInHierarchy() ? widget->GetComponent<Button>() : nullptr;
    }
    void RaiseHome() {
        FollowFinger("This is what people ask of you.");
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Room for more"); }));
        Rest();
        SyntheticInput::Strike(Key::Escape);
        FollowFinger("Your home can grow.");
        Touch("What comes next");
        Touch("Level up");
        // The robot's work must be on record before time moves on, or the ten seconds would pass
        // before it has begun.
        ASSERT_TRUE(StepUntil([] { return Records().CleanRobotRecordSet.TryGetCleanRobotWorkInLevelUp(); }));
        Wait(Base::Seconds(10));
        // The same ten seconds in milliseconds, added to the clock's offset.
        Services().Resolve<Base::IClockAdjustable>().AdjustOffsetMs += 10'000;
        Services().Resolve<Nimb::Game::IMyVillageBuildingRouter>().RouteHomeAsync();
        ASSERT_TRUE(ReadUntil([] { return Fingers::Find("Done!") && Nimb::Game::MainScene::IsInPlay(); }));
    }
};

TEST_F(FirstQuests, LeadToTheFirstReward) {
    Begin(1, "Mira", "Off I go!");
    Answer("Skip");
    ASSERT_TRUE(Land());
    ASSERT_TRUE(Build());
    bool isIntroduced = false;
    EXPECT_TRUE(ReadUntil([&] {
        return isIntroduced |= Fingers::Find("I am Doctor P. Ask me about soil, seeds and broken roofs!") != nullptr;
    })) << "They have not met.";
    RestoreFirstSite();
    EXPECT_TRUE(HasWay(Base::PlayEventType::ResidenceCount));
    EXPECT_FALSE(HasWay(Base::PlayEventType::BuiltRoad)) << "A home comes first.";
    BuildCottage();
    EXPECT_TRUE(StepUntil([] { return HasWay(Base::PlayEventType::BuiltRoad); }));
    LayRoad();
    WalkDown();
    RaiseHome();
    // Read before the reward is taken. The wait below ends at exactly 500 more, so a reward given
    // twice would not pass.
    const std::int64_t before = Records().Wallet.GreenEssence.GetTotalValue();
    ASSERT_TRUE(StepUntil([&] {
        for (const char* button : {"Done!", "Get reward"}) {
            if (Fingers::Find(button)) Fingers::Tap(button);
            Rest();
        }
        return Records().Wallet.GreenEssence.GetTotalValue() == before + 500;
    }));

    // From now on he may go where he likes.
    ASSERT_TRUE(StepUntil([] { return FindQuest(); }));
    Rest();
    FindQuest()->Click();
    ASSERT_TRUE(ReadUntil([] { return Fingers::Find("A good plan"); }));
    ASSERT_TRUE(StepUntil([] {
        Rest();
        // Escape is for popups only. With none open it would reach whatever lies beneath.
        if (Services().Resolve<Framework::PopupStack>().Count() > 0) SyntheticInput::Strike(Key::Escape);
        return Fingers::Find("All buildings are in here.");
    }));
    Rest();
    SyntheticInput::Tap({400, 100});
    // Three rests are 2.4 seconds, time enough for a guide to show itself before the check.
    for (int i = 0; i < 3; ++i) Rest();
    EXPECT_EQ("", WaitForRest()) << "No guide waits for what he has not opened.";
}

// The program ends before he has followed the finger, but his site is there already.
TEST_F(FirstQuests, SendNobodyBackToTheCatalog) {
    Begin(1, "Mira", "Off I go!");
    Answer("Skip");
    ASSERT_TRUE(Land());
    ASSERT_TRUE(Build());
    RestoreFirstSite();
    // Starts the placing directly and not through the catalog, so the flag checked below is still
    // unset when the game ends.
    Services().Resolve<Nimb::Game::IBuildingCatalogServant>().StartPlaceNewBuildingAsync(Base::BuildingKey("rCottage"),
                                                                                         nullptr);
    PlaceCottage();
    ASSERT_FALSE(Records().TutorialFlagRecord[4]);
    KillGame();
    ASSERT_TRUE(ReadUntil([] {
        EXPECT_FALSE(Fingers::Find("All buildings are in here."));
        // A failure ends the wait at once; otherwise it would go on although the test is lost
        // already.
        return Fingers::Find("Now build it, block by block!") || HasFailure();
    }));
    FinishCottage();
    LayRoad();
}

}
