/*
 * Sends calls through the channel, either once or with repetitions, and restarts the app when a
 * caller reports a final failure. Each attempt makes new headers and runs through the notices,
 * while the request id and time stay the same across repetitions. Calls share the question whether
 * to retry, the restart and the count of running requests. Waits are followed by a check for
 * disposal where something would be repeated or restarted.
 */
#include "Network/Requests/Sender.h"

#include "Base/Time/ClockUtils.h"
#include "Base/Types/Response.h"
#include "Engine/Core/Log.h"
#include "Engine/Tasks/Await.h"
#include "Network/Requests/GrpcChannel.h"
#include "Network/Requests/MetadataProvider.h"

namespace Nimb::Network {

namespace {

// The server may well have acted on such a call.
bool MayBeRepeated(StatusCode code) {
    // With another status the repetitions end at once, and the caller gets the error itself.
    return code == StatusCode::Cancelled || code == StatusCode::DeadlineExceeded ||
           code == StatusCode::ResourceExhausted || code == StatusCode::Aborted || code == StatusCode::Unavailable;
}

// Says yes to each question after a pause, so without a handler the attempts go on up to the
// limit.
struct FallbackRetryHandler : Object, IRetryHandler {
    Task<bool> ConfirmRetry(int) override {
        DebugLogger("FallbackRetryHandler").Error("Retry Handler가 설정되지 않아 FallbackRetryHandler로 폴백합니다.");
        co_await Delay(1);
        co_return true;
    }
};

}

RetryLimitExceededException::RetryLimitExceededException(const std::string& methodName, int retryCount)
    : Exception("요청 재시도 횟수를 초과했습니다. (" + methodName + ": " + std::to_string(retryCount) + ")") {}

// Counts by scope, so a call that throws is taken off as well. A repeated call counts once for
// itself and once for the running attempt, which keeps the count above zero while the retry
// question is open.
class Sender::InFlight {
public:
    explicit InFlight(Sender& sender) : _sender(sender) { ++_sender._requests; }
    ~InFlight() { --_sender._requests; }

private:
    Sender& _sender;
};

Sender::Sender(std::shared_ptr<IServerChannel> channel, std::shared_ptr<Network::MetadataProvider> metadataProvider,
               const IClock& clock, IGameSceneLoader& gameSceneLoader)
    : _channel(std::move(channel)),
      _metadataProvider(std::move(metadataProvider)),
      _clock(clock),
      _gameSceneLoader(gameSceneLoader),
      _fallbackRetryHandler(MakeOwned<FallbackRetryHandler>()) {}

Sender::~Sender() = default;

ExchangeId Sender::NextExchangeId() {
    static int next = 1;
    return static_cast<ExchangeId>(next++);
}

UtcTime Sender::Now() const { return ClockUtils::Now(_clock); }

void Sender::UnsetRetryHandler(const IRetryHandler& handler) {
    // Compares first, so a handler that leaves late does not remove its successor.
    if (_retryHandler == &handler) _retryHandler = nullptr;
}

IRetryHandler& Sender::CurrentRetryHandler() {
    // The fallback is owned as an Object, so the cast goes across to its other base.
    return _retryHandler ? *_retryHandler : dynamic_cast<IRetryHandler&>(*_fallbackRetryHandler);
}

Task<bool> Sender::ConfirmRetry(int retryCount) {
    // A call that fails while a question is open gets the same task, and its own retry count is
    // not passed on. Once answered, the next failure asks anew.
    const bool isAsking = _retryQuestion && !_retryQuestion->IsCompleted();
    if (!isAsking) _retryQuestion = CurrentRetryHandler().ConfirmRetry(retryCount);
    return *_retryQuestion;
}

void Sender::ThrowIfDisposed() const {
    if (_isDisposed || !IsAlive()) throw OperationCancelledException();
}

Task<std::shared_ptr<const Message>> Sender::SendWithException(ServerCall call, Guid requestId, UtcTime requestTime,
                                                               ExchangeKind kind) {
    const ExchangeId id = NextExchangeId();
    const InFlight inFlight(*this);
    const auto headers =
        std::make_shared<Metadata>(_metadataProvider->CreateHeaders(requestId, requestTime, LogContext::Included));
    // Fixed before the notices run, so time that passes before the start counts towards the 15
    // seconds.
    const Deadline deadline = std::chrono::system_clock::now() + Timeout;
    const Exchange exchange{id, kind, call.MethodName, call.Request, requestTime, headers};
    const auto start = [call, headers, deadline] {
        return call.Start(headers, deadline, GrpcContext::ShutdownToken());
    };
    // The copy keeps the notices alive through the wait, even when the sender is gone.
    const auto notices = _notices;
    co_return co_await notices->Run(exchange, start);
}

Task<std::shared_ptr<const Message>> Sender::RetrySendWithException(ServerCall call, Guid requestId,
                                                                    UtcTime requestTime) {
    NextExchangeId();
    const InFlight inFlight(*this);
    // Round 0 sends without asking; rounds 1 to 3 ask first, which makes four attempts at most.
    for (int retry = 0; retry <= RetryCount; ++retry) {
        ThrowIfDisposed();
        if (retry > 0 && !co_await ConfirmRetry(retry)) break;
        // Checked again, since the sender may have been disposed while the question was open.
        ThrowIfDisposed();
        try {
            co_return co_await SendWithException(call, requestId, requestTime, ExchangeKind::Direct);
        } catch (const RpcException& error) {
            if (!MayBeRepeated(error.StatusCode)) throw;
        }
    }
    // Reached after a no as well as after the last failed attempt.
    throw RetryLimitExceededException(call.MethodName, RetryCount);
}

Task<> Sender::WaitCompleteAllAsync(CancellationToken token) {
    co_await WaitUntil([this] { return _requests == 0; }, token);
}

Task<> Sender::Kick(std::exception_ptr error, Guid requestId) {
    ThrowIfDisposed();
    // Calls that fail together share one restart, and a finished one is not repeated. Only a
    // restart that ended with an error is tried again.
    if (!_kick || _kick->Error()) _kick = TellAndRestart(std::move(error), requestId);
    return *_kick;
}

Task<> Sender::TellAndRestart(std::exception_ptr error, Guid requestId) {
    // Walks a copy, since listeners may come or go during the wait.
    for (const auto& listener : ExchangeNotices::Listeners(_notices->All())) {
        if (!listener) continue;
        std::exception_ptr failure;
        try {
            co_await listener->BeforeKick(error, requestId);
        } catch (...) {
            failure = std::current_exception();
        }
        // Comes before the logging, so a disposed sender neither logs the failure nor restarts.
        // Otherwise a failing listener does not hold up the rest.
        ThrowIfDisposed();
        if (failure) Log::Exception(failure);
    }
    _gameSceneLoader.RestartApp();
}

}
