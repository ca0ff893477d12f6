/*
 * Connects a real sender with a local gRPC server and writes down what the sender tells its
 * listeners. HeardExchanges is both listener and retry handler, and its text shows exchanges,
 * questions and kicks in the order they came. Tasks complete only while the frame loop runs, so
 * tests wait through Run, Await or ErrorOf. RestartApp just counts.
 */
#pragma once

#include <gmock/gmock.h>

#include <chrono>

#include "Base/Time/Clock.h"
#include "Engine/Frame/FrameLoop.h"
#include "Network/Requests/GrpcChannel.h"
#include "Network/Requests/MetadataProvider.h"
#include "Network/Requests/Sender.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/Requests/Tests/GameServer.h"

namespace Nimb::Network {

// Writes down what it hears.
struct HeardExchanges : Object, IExchangeEventListener, IRetryHandler {
    void BeforeRequest(const Exchange& exchange) override {
        Text += exchange.Kind == ExchangeKind::Indirect ? "(" : "<";
        Ids.push_back(exchange.Id);
        // Thrown after the mark and the id are noted, so the transcript shows the exchange even
        // when the listener fails.
        if (ThrownBefore) std::rethrow_exception(ThrownBefore);
    }
    void AfterResponse(const Exchange&, const std::shared_ptr<const Message>&) override {
        Text += ">";
        if (ThrowsAfter) throw InvalidOperationException("no");
    }
    void AfterResponse(const Exchange&, const Exception& error) override {
        Text += dynamic_cast<const RpcException*>(&error) ? "!" : "?";
    }
    Task<> BeforeKick(std::exception_ptr error, Guid) override {
        Text += "kick ";
        Kicked = DescribeError(error);
        // Stays open until the test completes Kick, which lets it look at the state before the
        // restart.
        return Kick.GetTask();
    }
    Task<bool> ConfirmRetry(int retryCount) override {
        Text += std::to_string(retryCount);
        // An answer set in RetryAnswer goes before AgreesToRetry and may still be open.
        return RetryAnswer ? RetryAnswer->GetTask() : Task<bool>::FromResult(AgreesToRetry);
    }

    std::string Text;
    std::vector<ExchangeId> Ids;
    std::exception_ptr ThrownBefore;
    bool ThrowsAfter = false;
    bool AgreesToRetry = true;
    // When the player takes his time.
    std::optional<CompletionSource<bool>> RetryAnswer;
    CompletionSource<> Kick;
    std::string Kicked;
};

class SenderTest : public testing::Test, public IGameSceneLoader {
protected:
    SenderTest() {
        // The members below are already built when this body runs.
        sender->RegisterListener(heard);
        sender->SetRetryHandler(heard);
    }
    ~SenderTest() override { FrameLoop::Shutdown(); }
    void RestartApp() override { ++restarts; }

    // Steps the frame loop until the task has ended.
    template <class T>
    void Run(const Task<T>& task) {
        // Measured in real time, since the fixture's clock stands still. A task that hangs fails
        // the test after ten seconds.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        while (!task.IsCompleted() && std::chrono::steady_clock::now() < end) FrameLoop::Run(0.01F);
        // ASSERT_TRUE leaves only this function, which has to return void for it. Await and
        // ErrorOf go on afterwards.
        ASSERT_TRUE(task.IsCompleted());
    }
    template <class T>
    T Await(const Task<T>& task) {
        Run(task);
        return task.GetResult();
    }
    template <class T>
    std::string ErrorOf(const Task<T>& task) {
        Run(task);
        // A task without an error gives an empty text, so a check for part of a message fails as
        // it should.
        return task.Error() ? DescribeError(task.Error()) : "";
    }

    // Declared before the channel, which needs the port that the server has been given.
    GameServer server;
    FixedClock clock{UtcTime(1'700'000'000'123)};
    std::string accessToken = "token";
    std::shared_ptr<MetadataProvider> metadata = std::make_shared<MetadataProvider>(
        [this] { return accessToken; }, Mid("player"), "0123456789abcdef", std::make_shared<EmptyLogContextProvider>());
    std::shared_ptr<GrpcChannelProvider> channel =
        std::make_shared<GrpcChannelProvider>(Endpoint{"", "127.0.0.1", server.Port});
    Owned<Sender> sender = MakeOwned<Sender>(channel, metadata, clock, *this);
    HeardExchanges heard;
    int restarts = 0;
};

}
