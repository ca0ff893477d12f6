/*
 * Checks what a tap on a footprint bubble sets off: the request to the server, the event for the
 * visited village, the effect in the world and, on failure, an alert. The fixture wires the real
 * transactor, API and pools together in the container and replaces just the records and the texts
 * with trivial ones. Tap makes a new bubble for each try, so the second is not affected by the
 * state of the first.
 */
#include "Data/Texts/TextRepo.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/DefaultScreens/ScreenCatalog.h"
#include "Engine/Objects/Scene.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Gains/EffectPools.h"
#include "Game/Previews/Bubbles/UIFootprintBubble.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/SocialCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/SocialApi.h"
#include "Network/Requests/Tests/ApiTest.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

namespace {

// The records that the commands change are of no interest here.
struct VisitCommitter : ICommandCommitter {
    // The three kinds of commands are accepted and change nothing.
    std::vector<CommitMethod> IterateCommitMethods() override {
        return {BuildCommitMethod([](const VisitHomeCommand&) {}),
                BuildCommitMethod([](const IncreaseCollectingDetailCommand&) {}),
                BuildCommitMethod([](const IncreaseEventCollectingCountCommand&) {})};
    }
};

struct TextsByKey : ITextProvider {
    // Every key is its own text, so an alert finds words without a table.
    std::optional<std::string> TryGet(const TextKey& key) const override { return key.Text(); }
    void Clear() override {}
};

}

class FootprintTest : public Network::ApiTest {
protected:
    FootprintTest() {
        AddProgramArt();
        AddScreens(AssetCatalog::Instance());
        transactor.RegisterCommandCommitter(std::make_shared<VisitCommitter>());
        container.BindInterfacesSingle(api);
        // Both are passed by reference, as the alerts must appear under the very object that the
        // test counts.
        container.BindSingle<Framework::Alert>().WithArguments(std::ref(alerts), std::ref(texts));
        container.BindSingle(events);
        container.BindSingle(transactor);
        container.BindSingle(
            *AssetCatalog::Instance().Load<Framework::GlobalEffectAssetCatalog>("GlobalEffectAssetCatalog"));
        container.BindSingle<GlobalEffectPoolCollection>();
    }
    // Gives the village that has a footprint afterwards.
    std::string Tap() {
        auto& bubble = SceneObject::Create<UIFootprintBubble>("bubble");
        // The bubble is created bare and not from a template, so it is injected by hand, before
        // Initialize and the tap.
        bubble.Class().Inject(bubble, container);
        bubble.Initialize(Mid("her"));
        std::string visited;
        // Declared after the string it writes to, the subscription is gone before the string is.
        const Subscription hearing =
            events.OnFootprintComplete.Subscribe([&](const Mid& mid) { visited = mid.ToString(); });
        bubble.HandleClickLike();
        // This holds for both outcomes: the bubble goes away even when the server refuses. No
        // frame is run before the check, so hiding must happen within the call.
        EXPECT_FALSE(bubble.Owner().IsActiveSelf());
        return visited;
    }
    Container& container = Scenes::Active().GetContainer();
    TransactionNotifier notifier;
    // Takes the notifier, which therefore has to be declared above it.
    Transactor transactor{notifier};
    GameEventBus events;
    TextRepo texts{std::make_unique<TextsByKey>()};
    RectTransform& alerts = SceneObject::Create<RectTransform>("alerts");
    Network::SocialApi api{*sender};
};

TEST_F(FootprintTest, OneTapLeavesOneAndShowsIt) {
    EXPECT_EQ("her", Tap());
    auto& effects = container.Resolve<GlobalEffectPoolCollection>().FootprintCompleteWorldEffectPool;
    // Right after the tap nothing lies under the parent of the pool. After 80 steps of 0.1, which
    // make 8, the effect has come to lie there.
    EXPECT_EQ(0, effects.Untyped()->ExposeParent().ChildCount());
    for (int i = 0; i < 80; ++i) FrameLoop::Run(0.1f);
    EXPECT_EQ(1, effects.Untyped()->ExposeParent().ChildCount());

    // With this answer no footprint event is sent, so Tap gives an empty string. The one alert
    // comes from here, as the first tap had no reason for any.
    Fail(Protocol::Rpcs::VisitHome, StatusCode::Internal, "SVR_ERROR_53303_ALREADY_VISITED_HOME");
    EXPECT_EQ("", Tap());
    EXPECT_EQ(1, alerts.ChildCount());
}

}
