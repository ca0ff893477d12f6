/*
 * Tests the order of interruptions, their locks, their failures and the end of their scene, using
 * the real lock and manager. The fixture describes the village with nothing open, so both bound
 * types are free at the start. Each Player writes its name to the shared Stage and then waits on
 * the End it placed there. A test moves the manager on with Frames and finishes the current play
 * with EndPlay.
 */
#include "Base/Types/KeySets.h"
#include "Engine/Frame/Tests/FrameTest.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/Gates/TouchIgnoreFlag.h"
#include "Game/Interruptions/InterruptionEnvironmentState.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Interruptions/InterruptionManager.h"

namespace Nimb::Game {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct Name : InterruptionArgument {
    explicit Name(std::string text) : Text(std::move(text)) {}
    std::string Text;
};

// Who has played, and the one who plays.
struct Stage {
    std::vector<std::string> Played;
    // Empty when no player waits. Each play places a new source here, and EndPlay takes it out.
    std::optional<CompletionSource<>> End;
};

class Player : public Object, public IInterruptionHandler {
public:
    explicit Player(Stage& stage) : _stage(stage) {}
    void OnReserved(const SharedInterruptionArgument& argument) override {
        // The cast to a reference throws for an argument of another class, so a wrong reservation
        // fails at once.
        _name = dynamic_cast<const Name&>(*argument).Text;
    }
    Task<> PlayAsync() override {
        _stage.Played.push_back(_name);
        // Thrown after the name is recorded and before End is placed, so a failed play shows in
        // Played but needs no EndPlay.
        if (_name == "broken") throw InvalidOperationException("broken");
        co_await _stage.End.emplace().GetTask();
    }

private:
    Stage& _stage;
    std::string _name;
};

class InterruptionsTest : public FrameTest {
protected:
    InterruptionsTest() {
        // The container makes the players, and takes the Stage for their constructor from this
        // binding.
        container.BindSingle(stage);
        state.CurrentGameModeKey = GameModeKeys::MyVillage;
        state.TopMostPanelName = "UIMainPanel";
        manager.BindHandler<Player>(InterruptionType::DeepLink);
        manager.BindHandler<Player>(InterruptionType::Announcement);
    }
    void Reserve(InterruptionType type, std::string name) { manager.Reserve(type, std::make_shared<Name>(name)); }
    void EndPlay() {
        // Needs a player that waits. The source leaves the Stage before it completes, so that the
        // next player can place its own without losing it.
        std::exchange(stage.End, std::nullopt)->TrySetResult();
        Frames(2);
    }

    // The order of these members matters: the lock refers to the state and the input flag, and the
    // manager to the container and the lock, so each is built after what it uses and destroyed
    // before it.
    Stage stage;
    Container container;
    InterruptionEnvironmentState state;
    Framework::TouchIgnoreFlag touchIgnoreFlag;
    Framework::BackKeyIgnoreFlag backKeyIgnoreFlag;
    Framework::InputIgnoreFlag inputIgnoreFlag{touchIgnoreFlag, backKeyIgnoreFlag};
    InterruptionLock lock{state, inputIgnoreFlag};
    InterruptionManager manager{container, lock};
};

}

TEST_F(InterruptionsTest, TakeTurnsByTheirTypeAndThenAsTheyCame) {
    Reserve(InterruptionType::Announcement, "news");
    Reserve(InterruptionType::Announcement, "more news");
    Reserve(InterruptionType::DeepLink, "link");
    // Nothing plays within Reserve itself, because the loop begins by waiting for a frame.
    EXPECT_THAT(stage.Played, IsEmpty());
    Frames(2);
    EXPECT_THAT(stage.Played, ElementsAre("link"));
    // This ends "link" and lets "news" begin; the next call ends "news" and lets "more news"
    // begin.
    EndPlay();
    EndPlay();
    EXPECT_THAT(stage.Played, ElementsAre("link", "news", "more news"));
    EndPlay();
    EXPECT_FALSE(manager.AnyReserved());
}

TEST_F(InterruptionsTest, WaitUntilThePlayerIsFree) {
    Subscription flow = lock.BeginFlowScope(stage);
    Reserve(InterruptionType::Announcement, "news");
    Frames(3);
    flow.Dispose();
    {
        // The flow is over, but the popup counter is now 1 and keeps the Announcement locked.
        const Subscription load = lock.PopupLoadScope();
        Frames(3);
        EXPECT_THAT(stage.Played, IsEmpty());
        // Links may open whatever the screen shows.
        Reserve(InterruptionType::DeepLink, "link");
        Frames(3);
        EXPECT_THAT(stage.Played, ElementsAre("link"));
    }
    // The load scope closed with its block, so "news" can follow as soon as "link" ends.
    EndPlay();
    EXPECT_THAT(stage.Played, ElementsAre("link", "news"));
    EndPlay();
}

TEST_F(InterruptionsTest, GoOnAfterOneThatFails) {
    const Task<> broken =
        manager.ReserveAndWaitUntilCompleteAsync(InterruptionType::DeepLink, std::make_shared<Name>("broken"));
    Reserve(InterruptionType::DeepLink, "link");
    // Enough for "broken" to fail and for "link" to begin after it, without an EndPlay between
    // them.
    Frames(3);
    EXPECT_TRUE(broken.IsCompleted());
    EXPECT_THROW(broken.GetResult(), InvalidOperationException);
    EXPECT_THAT(stage.Played, ElementsAre("broken", "link"));
    EndPlay();
    // The failure is logged as well as thrown to the one who waits.
    EXPECT_THAT(TakeLog(), HasSubstr("broken"));
}

TEST_F(InterruptionsTest, SkipThoseThatNobodyPlays) {
    Reserve(InterruptionType::QuestProceed, "quest");
    // Looking for a handler throws before the type is marked as reserved, so no bit is left that
    // the loop could never clear.
    EXPECT_FALSE(manager.AnyReserved());
    EXPECT_THAT(TakeLog(), HasSubstr("QuestProceed"));
}

TEST_F(InterruptionsTest, WaitNoLongerThanTheirScene) {
    auto lockOfScene = std::make_unique<InterruptionLock>(state, inputIgnoreFlag);
    auto managerOfScene = MakeOwned<InterruptionManager>(container, *lockOfScene);
    managerOfScene->BindHandler<Player>(InterruptionType::DeepLink);
    managerOfScene->Reserve(InterruptionType::DeepLink, std::make_shared<Name>("late"));
    // The manager goes before the lock it refers to. The frames that follow resume its loop, which
    // must find the manager gone and leave the lock alone.
    managerOfScene.reset();
    lockOfScene.reset();
    Frames(3);
    EXPECT_THAT(stage.Played, IsEmpty());
}

TEST_F(InterruptionsTest, TellThoseWhoWaitThatTheSceneIsOver) {
    auto managerOfScene = MakeOwned<InterruptionManager>(container, lock);
    managerOfScene->BindHandler<Player>(InterruptionType::DeepLink);
    const auto reserve = [&](std::string name) {
        return managerOfScene->ReserveAndWaitUntilCompleteAsync(InterruptionType::DeepLink,
                                                                std::make_shared<Name>(name));
    };
    const Task<> first = reserve("first"), second = reserve("second");
    Frames(2);
    managerOfScene.reset();
    // "first" was already playing when the manager went, so it still ends normally. The loop then
    // stops and cancels "second", which was waiting in the queue.
    EndPlay();
    EXPECT_THAT(stage.Played, ElementsAre("first"));
    EXPECT_EQ(TaskStatus::Succeeded, first.Status());
    EXPECT_EQ(TaskStatus::Cancelled, second.Status());
}

}
