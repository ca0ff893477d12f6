/*
 * Checks what Send, TrySend and TrySendIndirect make of a success or a refusal: apply the change,
 * return an expected error, restart the game or keep quiet. The calls go to the local server of
 * SenderTest, and most tests compare the transcript in heard.Text. There "<" starts a direct and
 * "(" an indirect exchange, ">" is an answer and "!" a refusal. Where a restart is due, the failed
 * direct call stays open until the test completes heard.Kick.
 */
#include "Model/Transactions/Transactor.h"
#include "Network/Requests/HeartBeatDaemon.h"
#include "Network/Requests/Tests/SenderTest.h"
#include "Protocol/Services/CommunityService.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

namespace {

// The name of the enumerator is what counts: the same text in Expected is recognised, while its
// lower-case form in a test below is not.
enum class FollowError { SVR_ERROR_53301_REACHED_FOLLOW_SEND_MAX };
constexpr auto Expected = "SVR_ERROR_53301_REACHED_FOLLOW_SEND_MAX";
constexpr auto DuplicateLogin = "SVR_ERROR_10015_DUPLICATE_LOGIN_DETECTED";

Transaction Followed(const Protocol::ProtoFollowRes&, UtcTime requestTime) {
    // The time is that of the fixture's clock, which shows that the change is given the request
    // time.
    EXPECT_EQ(UtcTime(1'700'000'000'123), requestTime);
    return Transaction(TransactionType::Follow, {});
}

}

class Policies : public SenderTest {
protected:
    void FailWith(const std::string& detail, grpc::StatusCode code = grpc::StatusCode::INTERNAL) {
        // A single reply stays in force, so repeated attempts are refused in the same way.
        server.Answer({GameServer::Failure(code, detail)});
    }
    auto TryFollow() { return TrySend<FollowError>(*sender, Rpcs::Follow, {}, Followed); }
};

TEST_F(Policies, HandOnWhatASuccessChanges) {
    const auto sent = Await(Send(*sender, Rpcs::Follow, {}, Followed));
    EXPECT_TRUE(sent.Transaction.IsValid());
    EXPECT_TRUE(ApiResult(sent).Payload.has_value());
    const auto tried = Await(TryFollow());
    EXPECT_NE(nullptr, tried.TryGetTransaction());
    EXPECT_EQ(std::nullopt, tried.TryGetError());
    // A change may also take no arguments, where Followed takes the answer and the time.
    const auto indirect =
        Await(TrySendIndirect(*sender, Rpcs::Follow, {}, [] { return Transaction(TransactionType::Follow, {}); }));
    EXPECT_EQ(UtcTime(1'700'000'000'123), FailableApiResult(indirect).RequestTime);
    // Two direct successes give "<>" each and the indirect one gives "(>".
    EXPECT_EQ("<><>(>", heard.Text);
}

TEST_F(Policies, ChangeNothingOnceTheGameIsGone) {
    // Running this change would end a task with InvalidOperationException, so the checks for a
    // cancellation below also prove that it was not run.
    const auto change = [](const Protocol::ProtoFollowRes&) -> Transaction { throw InvalidOperationException("late"); };
    // The empty text leaves the server at its default success, so the first round covers answers
    // and the second one refusals.
    for (const char* refusal : {"", Expected}) {
        if (*refusal) FailWith(refusal);
        const auto sent = Send(*sender, Rpcs::Follow, {}, change);
        const auto tried = TrySend<FollowError>(*sender, Rpcs::Follow, {}, change);
        const auto indirect = TrySendIndirect(*sender, Rpcs::Follow, {}, change);
        // No frame has run since the calls were made, so all three are still open when the sender
        // goes.
        sender = nullptr;
        EXPECT_THROW(Await(sent), OperationCancelledException);
        EXPECT_THROW(Await(tried), OperationCancelledException);
        EXPECT_THROW(Await(indirect), OperationCancelledException);
        sender = MakeOwned<Sender>(channel, metadata, clock, *this);
    }
}

TEST_F(Policies, ReturnExpectedErrors) {
    FailWith(Expected);
    const auto result = Await(TryFollow());
    EXPECT_EQ(FollowError::SVR_ERROR_53301_REACHED_FOLLOW_SEND_MAX, result.TryGetError());
    EXPECT_EQ(nullptr, result.TryGetTransaction());
    EXPECT_EQ(nullptr, result.TryGetResponse());
    // No digit follows the "!", so nobody was asked for a retry, and no kick was announced.
    EXPECT_EQ("<!", heard.Text);
}

TEST_F(Policies, RestartAfterUnexpectedErrorsOnceTheListenersAreDone) {
    // Only the case differs from Expected, and that is enough to make the error an unexpected one.
    FailWith("svr_error_53301_reached_follow_send_max");
    const auto task = TryFollow();
    while (heard.Kicked.empty()) FrameLoop::Run(0.01F);
    // The listener has been told, but its task is still open, and both the restart and the end of
    // the call wait for it.
    EXPECT_FALSE(task.IsCompleted());
    EXPECT_EQ(0, restarts);
    heard.Kick.SetResult();
    EXPECT_THAT(ErrorOf(task), testing::HasSubstr("svr_error"));
    EXPECT_EQ(1, restarts);
}

TEST_F(Policies, RepeatExpectedErrorsOfATransientStatus) {
    // The status goes before the text here: though FollowError knows the detail, the call is
    // repeated until its three retries are used up.
    FailWith(Expected, grpc::StatusCode::UNAVAILABLE);
    // A listener that fails in BeforeKick must not prevent the restart.
    heard.Kick.SetException(std::make_exception_ptr(InvalidOperationException("no")));
    EXPECT_THAT(ErrorOf(TryFollow()), testing::HasSubstr("FollowAsync: 3"));
    EXPECT_EQ(1, restarts);
}

TEST_F(Policies, ShareOneRestart) {
    FailWith(DuplicateLogin);
    const auto direct = Send(*sender, Rpcs::Follow, {});
    const auto other = Send(*sender, Rpcs::Follow, {});
    const auto indirect = TrySendIndirect(*sender, Rpcs::Follow, {});
    // This refusal is thrown even by TrySendIndirect, which returns other failures as a result. It
    // also ends at once, while the direct calls wait for the kick.
    EXPECT_THAT(ErrorOf(indirect), testing::HasSubstr(DuplicateLogin));
    // Whoever ended them now might take the sender along, and nobody would restart.
    EXPECT_FALSE(direct.IsCompleted());
    EXPECT_EQ(0, restarts);
    heard.Kick.SetResult();
    EXPECT_THAT(ErrorOf(direct), testing::HasSubstr("요청중에 예외가 발생해서"));
    EXPECT_THAT(ErrorOf(other), testing::HasSubstr("FollowAsync"));
    EXPECT_EQ(1, restarts);
    // The first and the last place are the same, so the listeners were not told twice.
    EXPECT_EQ(heard.Text.find("kick"), heard.Text.rfind("kick"));
}

TEST_F(Policies, KeepQuietAboutIndirectFailures) {
    FailWith(Expected, grpc::StatusCode::UNAVAILABLE);
    const auto result = Await(TrySendIndirect(*sender, Rpcs::Follow, {}));
    EXPECT_EQ(StatusCode::Unavailable, result.Response.Exception->StatusCode);
    EXPECT_TRUE(FailableApiResult(result).Failed());
    // One attempt and no digit: an indirect call is not repeated, even with a status that a direct
    // call would retry.
    EXPECT_EQ("(!", heard.Text);
}

TEST_F(Policies, HeartbeatsGoOnWhateverTheServerSays) {
    FailWith("busy", grpc::StatusCode::UNAVAILABLE);
    const auto daemon = MakeOwned<HeartBeatDaemon>(*sender);
    while (heard.Text.size() < 2) FrameLoop::Run(0.01F);
    // Half an interval is too short for the next heartbeat, so the transcript must not have grown.
    FrameLoop::Run(HeartBeatDaemon::Interval / 2);
    EXPECT_EQ("(!", heard.Text);
    while (heard.Text.size() < 4) FrameLoop::Run(HeartBeatDaemon::Interval);
    // A second refused exchange shows that the first failure has not stopped the daemon.
    EXPECT_EQ("(!(!", heard.Text);
    daemon->Dispose();
}

}
