/*
 * Plays the client from login through the menu to the achievements, and takes rewards until no
 * button is left. Crystals and Taken read the client's own records, which are compared before,
 * after and once more after a new login. OpenPanel needs the login that SetUp makes.
 */
#include "Engine/Interface/Button.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Game/Openers/Screens.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Progress/AccountAchievementRecordSet.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// What players achieve for good, behind the menu.
class AccountAchievements : public WholeGameTest {
protected:
    void SetUp() override { Login(); }

    static std::int64_t Crystals() { return Services().Resolve<Model::WalletRecord>().Crystal.Total().GetValue(); }
    static std::int64_t Taken() { return Services().Resolve<Model::AccountAchievementRecordSet>().TotalCount(); }
    static void OpenPanel() {
        Services().Resolve<Framework::SceneObjectRegistry>()["MenuButton"].GetComponent<Button>()->Click();
        Touch("Achievements");
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Take"); }));
        Rest();
    }
};

TEST_F(AccountAchievements, PayEachStepOnceAndPutOutTheDot) {
    const auto& dots = Services().Resolve<IAccountAchievementDotService>();
    // The dot is lit from the start, so a new player already has something to take.
    EXPECT_TRUE(dots.CachedGreenDot());
    const std::int64_t crystals = Crystals();
    OpenPanel();
    int steps = 0;
    while (Fingers::Find("Take")) {
        const std::int64_t taken = Taken();
        // A second finger comes along.
        Fingers::Tap("Take");
        // The button may be gone after the first tap. If it is not, the second tap must not count
        // as another step.
        if (Fingers::Find("Take")) Fingers::Tap("Take");
        ASSERT_TRUE(StepUntil([&] { return Taken() == taken + 1; }));
        ++steps;
        Rest();
        // The result is not checked, since a reward need not bring up this message. Messages that
        // do come are tapped away, as they might cover the next button.
        StepUntil([] {
            if (Fingers::Find("Tap to go on")) Fingers::Tap("Tap to go on");
            Rest();
            return !Fingers::Find("Tap to go on");
        });
    }
    EXPECT_EQ(steps, Taken());
    EXPECT_LT(crystals, Crystals());
    EXPECT_FALSE(dots.CachedGreenDot());
    const std::int64_t all = Crystals();
    // The new login shows what the server has kept: the same crystals and steps, with nothing lost
    // or paid twice.
    Login();
    EXPECT_EQ(all, Crystals());
    EXPECT_EQ(steps, Taken());
}

}
