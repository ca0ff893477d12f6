/*
 * Tests the profile factory and servant together, through a transactor and the social API with
 * prepared answers. Load awaits the factory and Serve puts a servant on the resulting model. All
 * servants listen to one notifier, so what is committed for a player through one of them reaches
 * every model of that player.
 */
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/RectTransform.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Openers/Players.h"
#include "Game/Travel/Profiles/UserProfileModelFactory.h"
#include "Game/Travel/Profiles/UserProfileServant.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/Commands/SocialCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Requests/Tests/ApiTest.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

namespace Rpcs = Protocol::Rpcs;

namespace {

struct NoTexts : ITextProvider {
    std::optional<std::string> TryGet(const TextKey&) const override { return ""; }
    void Clear() override {}
};

// The records that the commands change are of no interest here.
struct SocialCommitter : ICommandCommitter {
    std::vector<CommitMethod> IterateCommitMethods() override {
        return {BuildCommitMethod([](const LikeVillageCommand&) {}),
                BuildCommitMethod([](const VisitHomeCommand&) {}),
                BuildCommitMethod([](const FollowUserCommand&) {}),
                BuildCommitMethod([](const IncreaseCollectingDetailCommand&) {}),
                BuildCommitMethod([](const IncreaseAccumulatedCountCommand&) {}),
                BuildCommitMethod([](const IncreaseEventCollectingCountCommand&) {}),
                BuildCommitMethod([](const SocialLogSummaryCommand&) {})};
    }
};

struct OnlyOneUser : Network::ISimpleUserRecordRepo {
    Task<UserInfoRecord> GetAsync(Mid mid, Age) override {
        UserInfoRecord record;
        // Gives back the Mid it was asked for, so the argument of Load alone decides whether the
        // profile is the player's own.
        record.User.Mid = mid;
        record.User.Name = "Mira";
        return Task<UserInfoRecord>::FromResult(record);
    }
    const UserInfoRecord* TryGetCached(Mid) override { return nullptr; }
};

}

class Profiles : public Network::ApiTest {
protected:
    Profiles() {
        transactor.RegisterCommandCommitter(std::make_shared<SocialCommitter>());
        Protocol::ProtoGetSocialLogSummaryRes summary;
        // Loaded models start from these numbers: 7 followers and 3 likes.
        summary.set_receivefollowcount(7);
        summary.set_totalvillagelikecount(3);
        Answer(Rpcs::GetSocialLogSummary, summary);
        Protocol::ProtoCheckSendFollowRes followed;
        followed.set_isfollowingtheuser(true);
        Answer(Rpcs::CheckSendFollow, followed);
    }
    UserProfileModelPointer Load(const char* mid) { return Await(factory.CreateModelAsync(Mid(mid))); }
    UserProfileServant Serve(const UserProfileModelPointer& model) {
        // Returned without a name, the servant is built directly in the caller's variable. Its
        // subscriptions capture this, so a move into place would leave them pointing at the old
        // object.
        return UserProfileServant(model, api, {}, transactor, events, alert);
    }

    TransactionNotifier notifier;
    // Needs the notifier, which is therefore declared before it.
    Transactor transactor{notifier};
    GameEventBus events;
    TextRepo texts{std::make_unique<NoTexts>()};
    Alert alert{SceneObject::Create<RectTransform>("alerts"), texts};
    UserRecord user{Mid("me"), "Me", Level(1), SerialTag(), Level(1)};
    OnlyOneUser users;
    Network::SocialApi api{*sender};
    Network::CreatorApi creators{*sender};
    UserProfileModelFactory factory{user, users, api, creators, transactor, {}};
};

TEST_F(Profiles, TellWhatThePlayerIsToOthers) {
    const auto other = Load("her");
    EXPECT_EQ("Mira", other->UserName());
    EXPECT_EQ(7, other->FollowerCount.Get());
    EXPECT_TRUE(other->IsFollowingUser.Get());
    const int before = calls;
    const auto own = Load("me");
    EXPECT_TRUE(own->IsMyProfile);
    EXPECT_FALSE(own->IsFollowingUser.Get());
    // One's own profile costs a single call, for the summary. The ties are skipped, no image
    // repository is given and the user has no licence to load.
    EXPECT_EQ(before + 1, calls);
}

TEST_F(Profiles, ALikeShowsAtOnceAndOnlyOnce) {
    const auto model = Load("her");
    const auto twin = Load("her");
    auto servant = Serve(model);
    auto other = Serve(twin);
    // The first model goes from 3 to 4 in Like itself, and its servant passes over the command
    // that follows. The twin has no request in progress, so that command takes it to 4 as well.
    servant.Like();
    EXPECT_EQ(4, model->TotalLikeCount.Get());
    EXPECT_EQ(4, twin->TotalLikeCount.Get());
    // Stops at the flag and sends no request.
    servant.Like();
    EXPECT_EQ(4, model->TotalLikeCount.Get());
}

TEST_F(Profiles, ALikeThatIsRefusedIsTakenBack) {
    const auto model = Load("her");
    auto servant = Serve(model);
    // Like still shows 4 at first. The failure then makes LikeAsync call CancelLike, which
    // restores both the count of 3 and the flag.
    Fail(Rpcs::LikeVillage, StatusCode::Internal, "SVR_ERROR_51406_ALREADY_LIKED_VILLAGE");
    servant.Like();
    EXPECT_EQ(3, model->TotalLikeCount.Get());
    EXPECT_FALSE(model->IsLikingUser.Get());
}

TEST_F(Profiles, AnOldSummaryLowersNothing) {
    const auto model = Load("her");
    auto servant = Serve(model);
    // Takes the followers from 7 to 8, ahead of what the prepared summary says.
    model->ApplyFollow();
    // Loaded only for the summary command it commits, which tells the first servant 7 again. The
    // larger 8 must stay.
    Load("her");
    EXPECT_EQ(8, model->FollowerCount.Get());
}

}
