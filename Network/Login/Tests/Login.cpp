/*
 * Tests the login and its neighbours, the naming of the player and the assignment of a world,
 * against a server played by the fixture: Answer and Fail set what it replies, Sent gives back a
 * request that went out, and calls counts them. The Login fixture prepares an EnterWorld answer
 * with a player and a village, and several cases compare the count with the size of a whole login.
 */
#include "Engine/Injection/Container.h"
#include "Model/Records/RecordCollection.h"
#include "Network/Login/AccountApi.h"
#include "Network/Login/NetworkServices.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/Requests/Tests/ApiTest.h"
#include "Network/World/WorldQueryApi.h"
#include "Protocol/Services/CommunityService.pb.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace Rpcs = Protocol::Rpcs;

class Login : public ApiTest {
protected:
    // The player and the owner of the village have the same id. The cell id "7_1_2" ends in the
    // coordinates, which the first test reads back as (1, 2).
    Login() {
        Protocol::ProtoEnterWorld2Res entered;
        entered.set_sessiontoken("session");
        entered.mutable_simpleuserinfo()->set_mid("player");
        auto& village = *entered.mutable_villagedetailinfo()->mutable_base();
        village.set_cellid("7_1_2");
        village.set_ownermid("player");
        Answer(Rpcs::EnterWorld2, entered);
    }

    AccountApi api{*sender};
    Owned<LoginContext> context = api.CreateLoginContext();
    // The LoginRequests constructor adds 33 requests and AddThoseOfPlayer three more: 33 + 3 = 36.
    static constexpr int all = 36;
};

TEST_F(Login, AsksForEverythingWithTheNewSession) {
    const LoginResult result = Await(api.LoginAsync(*context));
    EXPECT_EQ(all, calls);
    EXPECT_EQ("session", result.SessionToken);
    EXPECT_EQ("session", *lastHeaders.Find(Metadata::SessionTokenKey));
    EXPECT_EQ(Mid("player"), result.Records.User.Mid);
    EXPECT_EQ(GCell2(1, 2), result.Records.VillageRecord.CellCoord());
    EXPECT_EQ("player", Sent(Rpcs::GetSocialLogSummary).mid());
    EXPECT_EQ(7, Sent(Rpcs::GetInventory2).inventorykinds_size());
}

TEST_F(Login, AsksAgainOnlyForWhatIsMissing) {
    // Agrees to a retry at once, so the login repeats itself within the one call of LoginAsync.
    struct Agreeing : Object, IRetryHandler {
        Task<bool> ConfirmRetry(int) override { return Task<bool>::FromResult(true); }
    } player;
    sender->SetRetryHandler(player);
    Fail(Rpcs::GetInGameEventInfos, StatusCode::Unavailable);
    Await(api.LoginAsync(*context));
    // The third group had failed before those of the player were sent.
    EXPECT_EQ(all + 1 + 3, calls);
}

class InterruptedLogin : public Login {
    Task<std::shared_ptr<const Message>> Call(std::string path, std::shared_ptr<const Message> request,
                                              std::shared_ptr<Message> answer, const Metadata& headers,
                                              Deadline deadline, CancellationToken token) override {
        // The sender vanishes in the middle of the login, once three calls have been counted.
        if (calls == 3) sender.reset();
        return Login::Call(path, request, answer, headers, deadline, token);
    }
};

TEST_F(InterruptedLogin, StopsWithItsGame) {
    EXPECT_THROW(Await(api.LoginAsync(*context)), OperationCancelledException);
    EXPECT_LT(calls, all / 2);
}

// Both errors are on the expected lists of their requests, so the login succeeds and, with 36
// calls, nothing was repeated.
TEST_F(Login, DoesWithoutAShopAndWithoutCities) {
    Fail(Rpcs::GetCashShopScript, StatusCode::Internal, "SVR_ERROR_53800_NOT_EXIST_CASH_SHOP_SCRIPT");
    Fail(Rpcs::GetCityRatingInfos2, StatusCode::Internal, "SVR_ERROR_53602_NOT_ENOUGH_CITY_RATING_CANDIDATE");
    Await(api.LoginAsync(*context));
    EXPECT_EQ(all, calls);
}

// GetMiscInfos expects no errors, so this one ends the login; its description has to name the
// method that failed.
TEST_F(Login, FailsWithOneOfItsRequests) {
    Fail(Rpcs::GetMiscInfos, StatusCode::Internal, "SVR_ERROR_1");
    const auto task = api.LoginAsync(*context);
    EXPECT_THAT(DescribeError(task.Error()), testing::HasSubstr("LoginAsync"));
}

// The default answer has isvalid at false, which gives a transaction without commands rather than
// an error. Once the name is valid, two commands follow.
TEST_F(Login, TakesARefusedNameAsASuccess) {
    EXPECT_EQ("", NamesOf(Await(api.RegisterUserNameAsync("name")).Transaction));
    Protocol::ProtoRegisterUserNameRes accepted;
    accepted.mutable_namevalidationresult()->set_isvalid(true);
    Answer(Rpcs::RegisterUserName, accepted);
    EXPECT_EQ("SetUserNameCommand SetSerialTagCommand ", NamesOf(Await(api.RegisterUserNameAsync("name")).Transaction));
    Fail(Rpcs::EditUserName, StatusCode::Internal, "SVR_ERROR_51202_NOT_ENOUGH_ITEM");
    EXPECT_EQ(EditUserNameError::SVR_ERROR_51202_NOT_ENOUGH_ITEM, Await(api.EditUserNameAsync("name")).TryGetError());
}

TEST_F(Login, QueuesForAWorld) {
    Protocol::ProtoAssignHomeVillageRes2 answer;
    answer.set_resultcode("unheard of");
    Answer(Rpcs::AssignHomeVillage2, answer);
    const auto task = api.AssignWorldAsync();
    EXPECT_EQ(1, calls);
    answer.set_resultcode("complete");
    Answer(Rpcs::AssignHomeVillage2, answer);
    // An unknown result code means asking again after a wait. After 0.3 the second call is not yet
    // due; after 0.3 + 4 * 0.3 = 1.5 it has been made, once.
    FrameLoop::Run(0.3F);
    EXPECT_EQ(1, calls);
    for (int frame = 0; frame < 4; ++frame) FrameLoop::Run(0.3F);
    EXPECT_EQ("complete", Await(task)->resultcode());
    EXPECT_EQ(2, calls);
}

TEST_F(Login, IsFollowedByAllTheOtherCalls) {
    // The aliasing constructor with an empty owner makes a shared pointer that never deletes the
    // fixture, which serves as the channel here.
    NetworkServices services{std::shared_ptr<IServerChannel>(std::shared_ptr<void>(), this), metadata,
                             MakeOwned<Sender>(sender->Channel(), metadata, clock, *this)};
    Container container;
    ApiInstaller::InstallBindings(container, services);
    Answer(Rpcs::GetOwnCellId, Protocol::ProtoGetOwnCellIdRes());
    Await(container.Resolve<IWorldQueryApi>().GetOwnCellIdAsync(Mid("friend")));
    EXPECT_EQ("friend", Sent(Rpcs::GetOwnCellId).mid());
    EXPECT_EQ(&container.Resolve<IAccountApi>(), &container.Resolve<IAccountApi>());
}

}
