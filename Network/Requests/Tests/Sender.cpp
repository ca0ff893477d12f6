/*
 * Tests the sender over real gRPC calls to a server in the same process: what travels on the wire,
 * when calls are repeated, what listeners hear, and how calls end after an outage or without their
 * sender. Replies are set before the call, and Await or ErrorOf then steps the frame loop until
 * the task is done. heard.Text holds the course of events, in which a digit is the number of the
 * retry asked for. The tests at the end need no server and cover origins, asset addresses and the
 * request id in the metadata.
 */
#include "Network/Requests/Sender.h"

#include <algorithm>

#include "Engine/Core/Base64.h"
#include "Engine/Core/Tests/HeardLog.h"
#include "Engine/Tasks/Await.h"
#include "Network/Requests/DebugListeners.h"
#include "Network/Requests/EndpointSet.h"
#include "Network/Requests/Tests/SenderTest.h"
#include "Protocol/Services/CommunityService.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

using testing::HasSubstr;

TEST_F(SenderTest, CarriesHeadersAndMessages) {
    metadata->SetSessionTokenEntry("session");
    Protocol::ProtoFollowRes follow;
    server.Answer({GameServer::Message(follow)});
    Protocol::ProtoFollowReq request;
    request.set_targetmid("somebody");
    EXPECT_NE(nullptr, Await(Send(*sender, Rpcs::Follow, request)));

    const GameServer::Request received = server.Requests().at(0);
    EXPECT_EQ("/Protocol.Protobuf.CommunityService/Follow", received.Path);
    EXPECT_EQ(request.SerializeAsString(), received.Body);
    // The map keeps one value for each key. Keys are looked up one by one, since gRPC may add
    // headers of its own.
    const std::map<std::string, std::string> headers(received.Headers.begin(), received.Headers.end());
    EXPECT_EQ("Bearer token", headers.at("authorization"));
    EXPECT_EQ("player", headers.at("mid"));
    // The fixture passes in sixteen characters, of which the first eight are sent.
    EXPECT_EQ("01234567", headers.at("balance-script-commit-hash"));
    EXPECT_EQ("1700000000123", headers.at("request-time"));
    EXPECT_EQ("session", headers.at("session-token"));
    EXPECT_EQ(280U, Base64::Decode(headers.at("log-context")).size());
    EXPECT_FALSE(headers.contains("room-guid"));
    EXPECT_EQ("<>", heard.Text);
}

TEST_F(SenderTest, RepeatsWhatMayYetSucceed) {
    const auto busy = GameServer::Failure(grpc::StatusCode::UNAVAILABLE);
    // The empty braces are a default reply, that is OK with an empty body.
    server.Answer({busy, busy, busy, {}});
    Await(Send(*sender, Rpcs::Follow, {}));
    // Three attempts are refused, each followed by the question for retry 1, 2 or 3, and the
    // fourth succeeds.
    EXPECT_EQ("<!1<!2<!3<>", heard.Text);
    // Every attempt is an exchange with an id of its own, so four attempts leave four different
    // ids.
    EXPECT_EQ(4U, (std::set<ExchangeId>(heard.Ids.begin(), heard.Ids.end()).size()));
}

TEST_F(SenderTest, GivesUpAfterFourAttemptsOrWhenThePlayerDoes) {
    server.Answer({GameServer::Failure(grpc::StatusCode::DEADLINE_EXCEEDED)});
    const auto call = [this] {
        return sender->RetrySendWithException(SenderUtils::MakeCall(*sender, Rpcs::Follow, {}), {}, {});
    };
    // The 3 counts the retries. With the first attempt that makes four.
    EXPECT_THAT(ErrorOf(call()), HasSubstr("요청 재시도 횟수를 초과했습니다. (FollowAsync: 3)"));
    // The last "!" has no digit behind it, because after the third retry nobody is asked any more.
    EXPECT_EQ("<!1<!2<!3<!", heard.Text);
    heard.Text.clear();
    heard.AgreesToRetry = false;
    EXPECT_THAT(ErrorOf(call()), HasSubstr("FollowAsync"));
    // The player declines at the first question, so there is no second attempt.
    EXPECT_EQ("<!1", heard.Text);
}

TEST_F(SenderTest, AsksOnceForAllCallsThatHaveFailed) {
    const auto busy = GameServer::Failure(grpc::StatusCode::UNAVAILABLE);
    // One refusal for each of the two calls, after which both repetitions succeed.
    server.Answer({busy, busy, {}});
    // An open answer keeps the question pending, so that the second call can fail while it is
    // being asked.
    heard.RetryAnswer.emplace();
    const auto first = Send(*sender, Rpcs::Follow, {}), second = Send(*sender, Rpcs::Follow, {});
    // Both refusals have to be in before the answer is given. Otherwise the second call might fail
    // after the question was settled and ask anew.
    Run(WaitUntil([&] { return std::ranges::count(heard.Text, '!') == 2; }));
    heard.RetryAnswer->SetResult(true);
    Await(first);
    Await(second);
    // Two failed calls, but the question for retry 1 was put only once.
    EXPECT_EQ(1, std::ranges::count(heard.Text, '1'));
}

TEST_F(SenderTest, TellsEachListenerOneEnd) {
    HeardExchanges broken;
    broken.ThrownBefore = std::make_exception_ptr(InvalidOperationException("no"));
    broken.ThrowsAfter = true;
    // Registered anew behind the broken listener, where an exception that got through would keep
    // it from hearing anything.
    sender->UnregisterListener(heard);
    sender->RegisterListener(broken);
    sender->RegisterListener(heard);
    const auto task = Send(*sender, Rpcs::Follow, {});
    HeardExchanges late;
    sender->RegisterListener(late);
    Await(task);
    EXPECT_EQ("<>", broken.Text);
    EXPECT_EQ("<>", heard.Text);
    // Whoever registers during an exchange has not heard its beginning and is not told its end
    // either.
    EXPECT_EQ("", late.Text);
}

TEST_F(SenderTest, LetsDevelopersTryFailures) {
    DebugRpcExceptionThrower thrower;
    ExchangeLogStash stash;
    sender->RegisterListener(stash);
    sender->RegisterListener(thrower);
    thrower.ForceException = {"FollowAsync"};
    thrower.StatusDetail = "SVR_ERROR_1";
    EXPECT_TRUE(Await(TrySendIndirect(*sender, Rpcs::Follow, {})).Failed());
    EXPECT_TRUE(Await(TrySendIndirect(*sender, Rpcs::Heartbeat, {})).Success());
    // Only the heartbeat arrived. The forced failure ends the other call before it is sent.
    EXPECT_EQ(1U, server.Requests().size());
    ASSERT_EQ(2U, stash.Items().size());
    // The stash lists the latest exchange first, so the failed call made earlier comes second.
    EXPECT_EQ("HeartbeatAsync", stash.Items()[0].MethodName);
    EXPECT_EQ("SVR_ERROR_1", stash.Items()[1].Exception->Detail);
}

TEST_F(SenderTest, ReachesTheServerAgainAfterAnOutage) {
    Await(Send(*sender, Rpcs::Follow, {}));
    server.Stop();
    // gRPC pauses between attempts to connect after failures. Several failed calls come first, so
    // that the call after the outage shows whether such a pause holds it up.
    for (int attempt = 0; attempt < 5; ++attempt)
        EXPECT_TRUE(Await(TrySendIndirect(*sender, Rpcs::Follow, {})).Failed());
    // The old port is needed, because the channel keeps the address it was made with.
    const GameServer again(server.Port);
    EXPECT_TRUE(Await(TrySendIndirect(*sender, Rpcs::Follow, {})).Success());
}

// The body is over 6 MiB, more than the 4 MiB that a gRPC client accepts by default. The bytes
// before the filler carry its length, so another size needs other bytes.
TEST_F(SenderTest, TakesLargeAnswersAndRefusesBrokenHeaders) {
    // A field that the client does not know.
    server.Answer({{.Body = std::string(1, '\x0a') + std::string("\x80\x80\x80\x03", 4) + std::string(6 << 20, 'x')}});
    EXPECT_TRUE(Await(TrySendIndirect(*sender, Rpcs::Heartbeat, {})).Success());
    // A header value must be ASCII, so this token cannot be sent. The error names the header, and
    // the server still counts one request.
    accessToken = "토큰";
    EXPECT_THAT(ErrorOf(TrySendIndirect(*sender, Rpcs::Heartbeat, {})), HasSubstr("authorization"));
    EXPECT_EQ(1U, server.Requests().size());
}

TEST_F(SenderTest, MayGoWhileCallsAreOnTheirWay) {
    // Without a reply the calls can end only by cancellation.
    server.Answer({{.IsSilent = true}});
    std::vector<Task<std::shared_ptr<const Protocol::ProtoFollowRes>>> tasks;
    for (int call = 0; call < 10; ++call) tasks.push_back(Send(*sender, Rpcs::Follow, {}));
    while (server.Requests().size() < 10) FrameLoop::Run(0.01F);
    sender->Dispose();
    sender = nullptr;
    server.Stop();
    // Every task still ends, with a cancellation, so nobody is left waiting for a sender that has
    // gone.
    for (const auto& task : tasks) EXPECT_THAT(ErrorOf(task), HasSubstr("cancelled"));
    EXPECT_EQ(0, restarts);
}

TEST_F(SenderTest, LogsNoErrorWhenWhoeverAskedHasGone) {
    // Stands in for the network with an attempt that has been cancelled before it returns.
    const auto start = [](const auto&, Deadline, const CancellationToken&) {
        return Task<std::shared_ptr<const Message>>::FromError(std::make_exception_ptr(OperationCancelledException()));
    };
    const HeardLog log;
    EXPECT_THAT(ErrorOf(sender->SendWithException({"FollowAsync", nullptr, start}, {}, {}, ExchangeKind::Direct)),
                HasSubstr("cancelled"));
    // The "?" marks an error that is no RpcException. Listeners hear of the end, while the log
    // stays empty.
    EXPECT_EQ("<?", heard.Text);
    EXPECT_EQ("", log.Text());
}

TEST(Endpoint, ReadsOrigins) {
    const struct {
        const char* origin;
        Endpoint endpoint;
    } cases[] = {
        {"gamehost:7000", {"", "gamehost", 7000}},
        {"https://gamehost", {"", "gamehost", 443}},
        {"https://gamehost/path", {"", "gamehost", 443}},
        {"https://gamehost:8443/path", {"", "gamehost", 8443}},
        {"gamehost", {"", "", 443}},
    };
    // A path is dropped and a missing port becomes 443. A bare name without scheme or port gives
    // an empty host.
    for (const auto& [origin, endpoint] : cases) EXPECT_EQ(endpoint, Endpoint::ParseOriginAsGrpc(origin)) << origin;
    // The number does not fit into an int, and it must be refused rather than cut down.
    EXPECT_THROW(Endpoint::ParseOriginAsGrpc("gamehost:99999999999"), OverflowException);
}

TEST(EndpointSet, LetsAssetServersTakeTurns) {
    // Only the second address ends with a slash, yet both results have exactly one before "files".
    StaticCataloguedUrlProvider assets(std::vector<std::string>{"https://a", "https://b/"});
    EXPECT_EQ("https://a/files", assets.GetRemoteUrl());
    EXPECT_EQ("https://b/files", assets.GetRemoteUrl());
    EXPECT_EQ("https://a/files", assets.GetRemoteUrl());
    StaticCataloguedUrlProvider none(std::nullopt);
    EXPECT_FALSE(none.HasRemoteUrl());
    EXPECT_THROW(none.GetRemoteUrl(), Exception);
}

TEST(Metadata, ReplacesTheRequestIdInTheLogContext) {
    Metadata headers;
    headers.ReplaceRequestId(Guid::New());
    // Without a log context there is nothing to replace, and no entry is added either.
    EXPECT_TRUE(headers.Entries().empty());
    headers.Add(Metadata::LogContextKey, Base64::Encode(std::vector<std::uint8_t>(280)));
    const Guid id = Guid::New();
    headers.ReplaceRequestId(id);
    const auto bytes = Base64::Decode(*headers.Find(Metadata::LogContextKey));
    // From 90 to 126 are 36 characters, the length of a Guid written with its dashes. The total
    // stays at 280, so the id is overwritten in place.
    EXPECT_EQ(id.ToString(), std::string(bytes.begin() + 90, bytes.begin() + 126));
    EXPECT_EQ(280U, bytes.size());
}

}
