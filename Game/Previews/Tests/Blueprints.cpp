/*
 * Checks two presenters that show counts of likes. One starts from a given number and follows the
 * like commands that go through the transaction notifier. The other asks a server, whose answers
 * the test holds back and gives in the order it wants. Both are built from JSON templates and get
 * what they depend on from the container of the active scene, so bindings come before Make.
 */
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Frame/Tests/FrameTest.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Game/Previews/Blueprints/InteractionCounts.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Network/World/UserInteractionApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

// Answers when the test wants it.
struct SlowServer : Object, Network::IUserInteractionApi {
    using Interfaces = Types<Network::IUserInteractionApi>;
    using Answer = std::shared_ptr<const Protocol::ProtoGetUserTotalInteractionCountsRes>;

    // The request stays open until Say completes it. Requests are numbered in the order they come
    // in, from 0.
    Task<Answer> GetUserTotalInteractionCountsAsync(Mid) override { return Answers.emplace_back().GetTask(); }
    void Say(std::size_t request, int likes) {
        const auto answer = std::make_shared<Protocol::ProtoGetUserTotalInteractionCountsRes>();
        answer->set_totalsegmentlikecount(likes);
        Answers[request].SetResult(answer);
    }
    std::vector<CompletionSource<Answer>> Answers;
};

}

class InteractionCounts : public FrameTest {
protected:
    template <class T>
    T& Make(std::string_view text) {
        // A reference to an object outside the text would come out as null, so the templates here
        // name just their own children.
        const SceneObject& original =
            ReadTemplate("View", text, [](std::string_view, const WantedObject&) { return nullptr; });
        return Templates::Instantiate(*original.GetComponent<T>(), nullptr, Scenes::Active().GetContainer());
    }
    static std::string TextOf(const Component& view, std::string_view name) {
        return view.GetTransform().Find(name)->GetComponent<UIText>()->Text;
    }
};

TEST_F(InteractionCounts, FollowTheLikesOfOneBlueprint) {
    TransactionNotifier notifier;
    Scenes::Active().GetContainer().BindSingle(notifier);
    const auto like = [&](BlueprintGuid guid) {
        const Transaction transaction(TransactionType::LikeBlueprint, {std::make_shared<LikeBlueprintCommand>(guid)});
        notifier.NotifyCommand(transaction, CommitResults(1));
    };
    auto& count = Make<UIBlueprintInteractionCountPresenter>(
        R"({"components":{"UIBlueprintInteractionCountPresenter":{"_likeCountText":"Likes","_formatWithSIUnit":true}},
        "children":{"Likes":{"components":{"UIText":{}}}}})");
    const BlueprintGuid house(Guid::New()), tower(Guid::New());
    count.LoadContents(house, 9999);
    // A like for another blueprint must leave the count alone, although both go through the same
    // notifier.
    like(tower);
    EXPECT_EQ("9,999", TextOf(count, "Likes"));
    like(house);
    like(house);
    // 9,999 and two likes make 10,001, which the SI format shortens to 10K, while 9,999 was still
    // written in full.
    EXPECT_EQ("10K", TextOf(count, "Likes"));
    count.ForceSet(3);
    like(house);
    // A forced number holds: the like that follows does not make it 4.
    EXPECT_EQ("3", TextOf(count, "Likes"));
}

TEST_F(InteractionCounts, OfAPlayerAreThoseAskedForLast) {
    SlowServer server;
    Scenes::Active().GetContainer().BindInterfacesSingle(server);
    auto& counts = Make<UIUserInteractionTotalCountPresenter>(R"({"components":{"UIUserInteractionTotalCountPresenter":{
        "_likeCountText":"Likes","_blueprintBuyCountText":"Buyers","_contentsRoot":"Likes","_loadingIndicator":"Loading"}},
        "children":{"Likes":{"components":{"UIText":{}}},"Buyers":{"components":{"UIText":{}}},"Loading":{}}})");
    counts.LoadContents(Mid("bo"));
    counts.LoadContents(Mid("ada"));
    // This is the answer for the first player, who is no longer wanted. It must neither fill in
    // the 5 nor end the loading state, as the second request is still open.
    server.Say(0, 5);
    Frames();
    EXPECT_EQ("", TextOf(counts, "Likes"));
    EXPECT_TRUE(counts.GetTransform().Find("Loading")->Owner().IsActiveSelf());
    // The answer to the latest request fills in the text and hides the indicator.
    server.Say(1, 7);
    Frames();
    EXPECT_EQ("7", TextOf(counts, "Likes"));
    EXPECT_FALSE(counts.GetTransform().Find("Loading")->Owner().IsActiveSelf());
}

}
