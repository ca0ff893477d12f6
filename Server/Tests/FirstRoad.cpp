#include "Server/Tests/FirstRoadTest.h"

namespace Nimb::Server {

TEST_F(FirstRoad, LeadsHome) {
    Begin(1, "Mira", "Off I go!");
    Answer("Skip");
    ASSERT_TRUE(Land());

    // The program ends here. The next time only the landing comes again.
    Scenes::Load("Splash");
    ASSERT_TRUE(StepUntil([] { return !IsBuilding(); }));
    ASSERT_TRUE(Land());
    EXPECT_EQ("Mira", Records().User.Name);
    EXPECT_TRUE(StepUntil([] { return !FindAll<Nimb::Game::UIDragGuidePresenter>().empty(); }))
        << "Shows how to build.";
    ASSERT_TRUE(Leave());
    ASSERT_TRUE(Land()) << "Whoever leaves is called back.";
    int steps = 0;
    const std::size_t allSteps = Activity().Resolve<Base::BuildingBlueprint>().Steps.size();
    const Subscription counting = Services().Resolve<Model::TransactionNotifier>().Subscribe(
        Model::TransactionType::BuildTutorialStepClear, [&](const auto&) {
            ++steps;
            EXPECT_FALSE(Records().VillageRecord.SegmentRecordSet.Home->IsRunning()) << steps;
        });
    ASSERT_TRUE(Build());
    EXPECT_EQ(allSteps, steps + 1U) << "The last one opens it.";
    ASSERT_TRUE(ReadUntil(&Nimb::Game::MainScene::IsInPlay));

    EXPECT_EQ(Base::Level::One, Records().VillageRecord.SegmentRecordSet.Home->Level);
    EXPECT_EQ(Base::Level::One, Records().User.Level);
    EXPECT_TRUE(Records().MypoRecord.PipoCostumeAppearance);
    EXPECT_EQ(1000, Records().Wallet.GreenEssence.Total().GetValue());
    EXPECT_EQ(300, Records().Wallet.BlockPiece.Total().GetValue());
    EXPECT_EQ(50, Records().Wallet.Crystal.Total().GetValue());
    RestoreFirstSite();
}

TEST_F(FirstRoad, BeginsWithALessonForThoseWhoWantOne) {
    Begin(0, "Noa", "Show me");
    ASSERT_TRUE(Land()) << "Grace needs a cottage.";
    Rest();
    const SceneObject* cosmo = Scenes::FindObject("FirstTutorialBuildReaction");
    ASSERT_TRUE(cosmo);
    const double calm = cosmo->GetComponent<Director>()->Time();
    PutStep();
    EXPECT_LT(calm + 0.5, cosmo->GetComponent<Director>()->Time()) << "He waves.";
    LearnToWalk();
    EXPECT_FALSE(Scenes::FindObject("TouchGuide_Hint"));
    TalkTo("DoctorP");
    EXPECT_TRUE(Scenes::FindObject("TouchGuide_Hint"));
    ASSERT_TRUE(Land()) << "Cosmo needs a rocket.";
    ASSERT_TRUE(Build());
    ASSERT_TRUE(ReadUntil([] { return Fingers::Find("Skip"); }));
    Fingers::Tap("Skip");
    ASSERT_TRUE(Land());
    EXPECT_EQ(Base::Level::Zero, Records().VillageRecord.SegmentRecordSet.Home->Level);
    EXPECT_EQ(300, Records().Wallet.BlockPiece.Total().GetValue()) << "All of it was for practice.";
}

TEST_F(FirstRoad, LetsThoseWhoHaveAnAccountBackToTheTitle) {
    Begin(0, "Noa", "Show me");
    Answer("I have an account");
    Answer("Log out");
    ASSERT_TRUE(StepUntil([] { return Scenes::Active().Name != "Main"; }));
    EXPECT_FALSE(CorvishSDK::LoginData::IsLoggedIn());
}

TEST_F(FirstRoad, CanBeSeenAgainFromTheVillage) {
    httplib::Client("127.0.0.1", server->HttpPort()).Get("/control/stay?start=village", [](const char*, std::size_t) {
        return false;
    });
    ASSERT_TRUE(EnterVillage());
    const struct {
        const char* Name;
        void (*Leave)();
    } moments[] = {{"while building", &RequestExit}, {"while walking", [] {
                                                          LearnToWalk();
                                                          RequestExit();
                                                          Touch("OK");
                                                      }}};
    for (const auto& [name, leave] : moments) {
        SCOPED_TRACE(name);
        const Task<> replay = Services().Resolve<Nimb::Game::IGuideReplay>().RunAsync();
        ASSERT_TRUE(Land());
        leave();
        ASSERT_TRUE(ReadUntil([&] { return replay.IsCompleted(); })) << "The player may leave at any time.";
        EXPECT_EQ(Base::GameModeKeys::MyVillage, Modes().CurrentGameModeKey());
        EXPECT_EQ("", WaitForRest());
    }
}

}
