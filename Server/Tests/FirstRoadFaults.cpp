/*
 * Breaks one thing on the way home and then expects the usual end of it. Faults are posted to the
 * server under a path and a kind, story files are removed from the disk, and the review is a flag
 * set on the client. When a fault is set matters: it has to come before the step that it should
 * hit, and after those that it should spare.
 */
#include <filesystem>

#include "CorvishSDK/Account/Start/Provisioning.h"
#include "Features/Onboarding/Views/InputNicknameEventPresenter.h"
#include "Server/Tests/FirstRoadTest.h"

namespace Nimb::Server {

// The server, the data or the program fail on the way home. The player gets there all the same.
class FirstRoadFaults : public FirstRoad {
protected:
    static void BeginToLand() {
        Begin(2, "Ruan", "Off I go!");
        Answer("Skip");
        ASSERT_TRUE(Land());
    }
    static void PutAllStepsButTheLast() {
        Rest();
        const auto& progress = Activity().Resolve<Nimb::Game::BuildTutorialProgress>();
        // An index, not a count: of five steps this is 4, and the loop puts steps 0 to 3.
        const int last = static_cast<int>(Activity().Resolve<Base::BuildingBlueprint>().Steps.size()) - 1;
        while (progress.CurrentStepIndex() < last) PutStep();
    }
    static void LoseStory(const std::string& name) {
        int count = 0;
        const auto files = std::filesystem::recursive_directory_iterator(Paths::PersistentData());
        // Collected first and removed afterwards, because it is unspecified whether a directory
        // iterator notices files that are removed while it runs.
        std::vector<std::filesystem::path> found;
        for (const auto& file : files) {
            if (file.path().stem() == name) found.push_back(file.path());
        }
        for (const auto& file : found) count += std::filesystem::remove(file);
        EXPECT_LT(0, count) << name;
    }
};

TEST_F(FirstRoadFaults, TheLastStepOfTheHomeIsRefused) {
    BeginToLand();
    PutAllStepsButTheLast();
    // Set after the other steps, so that none of them uses it up.
    Post("/control/faults?path=StepClearBlockEditTutorial&kind=refused");
    PutStep();
    ASSERT_TRUE(ReadUntil([] { return !IsBuilding(); })) << "The game begins anew.";
    ASSERT_TRUE(Land());
    ASSERT_TRUE(Build());
    ExpectToGoOnPlaying("Ruan");
}

TEST_F(FirstRoadFaults, TheConnectionIsLostWhileLanding) {
    BeginToLand();
    Post("/control/faults?path=StepClearBlockEditTutorial&kind=lost&times=3");
    PutBlocks();
    ASSERT_TRUE(ReadUntil([] {
        // The building may begin again after a loss, so its blocks are put anew in each round.
        if (IsBuilding()) PutBlocks();
        return Nimb::Game::MainScene::IsInPlay();
    }));
    ExpectToGoOnPlaying("Ruan");
}

TEST_F(FirstRoadFaults, StoriesAreMissing) {
    Begin(2, "Ruan", "Off I go!");
    for (const char* story : {"Intro_AfterCrash", "Intro_AfterBuilding", "QuestWelcome2"}) LoseStory(story);
    Answer("Skip");
    ASSERT_TRUE(Land());
    ASSERT_TRUE(Build());
    ExpectToGoOnPlaying("Ruan");
}

// Then nobody has asked them for a name when they come to their village.
TEST_F(FirstRoadFaults, PlayersAreCalledByANumberWhileAStoreReviewsTheGame) {
    Scenes::Load("Splash");
    ASSERT_TRUE(StepUntil([] {
        // Set in each round, so that a result that comes in during the start is marked too.
        CorvishSDK::ProvisioningResult::Last().IsInReview = true;
        PutBoardAside();
        if (Fingers::Find("OK")) Fingers::Tap("OK");
        return Nimb::Game::MainScene::IsInPlay();
    }));
    EXPECT_TRUE(StepUntil([] { return !FindAll<Nimb::Game::InputNicknameEventPresenter>().empty(); }));
    Rest();
    Touch("Confirm");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Lumaret"); }));
    EXPECT_NE(Records().User.Mid.ToString(), Records().User.Name);
    WaitForAnswers();
    Fingers::Tap("Lumaret");
    EXPECT_EQ("", WaitForRest());
    EXPECT_TRUE(FindAll<Nimb::Game::InputNicknameEventPresenter>().empty());
}

}
