/*
 * Takes rpcs of any name from gRPC and hands them to GameCalls as plain bytes and headers. AnyRpc
 * starts one Exchange for each rpc, which reads a single request, asks the FaultTable whether to
 * disturb it, and sends the answer at once or after a delay. Reading, cancelling and the alarm can
 * come from different threads, so an atomic flag decides which of them ends the rpc. GameService
 * owns the server together with the rpcs it refers to.
 */
#include "Server/Calls/GameService.h"

#include <grpcpp/alarm.h>
#include <grpcpp/generic/async_generic_service.h>
#include <grpcpp/server.h>
#include <grpcpp/server_builder.h>

#include <atomic>
#include <memory>

#include "Engine/Core/Errors.h"
#include "Server/Accounts/FaultTable.h"
#include "Server/Calls/GameCalls.h"

namespace Nimb::Server {

namespace {

// A map with all that its maker may put on it has 4 MB, and gRPC would refuse anything larger by itself.
constexpr int largestRequest = 16 << 20;

// gRPC may hold a message in several slices, which are joined here in order. A buffer that cannot
// be dumped gives an empty string.
std::string BytesOf(const grpc::ByteBuffer& buffer) {
    std::vector<grpc::Slice> slices;
    std::string bytes;
    if (buffer.Dump(&slices).ok()) {
        for (const grpc::Slice& slice : slices)
            bytes.append(reinterpret_cast<const char*>(slice.begin()), slice.size());
    }
    return bytes;
}

grpc::ByteBuffer BufferOf(const std::string& bytes) {
    // The slice copies the bytes, so the buffer outlives the answer it was made from.
    const grpc::Slice slice(bytes);
    return grpc::ByteBuffer(&slice, 1);
}

IncomingCall CallOf(const grpc::GenericCallbackServerContext& context, const grpc::ByteBuffer& request) {
    IncomingCall call{context.method(), {}, BytesOf(request)};
    for (const auto& [name, value] : context.client_metadata()) {
        // Metadata is not null-terminated, hence the lengths. When a name comes twice, emplace
        // keeps the first value.
        call.Headers.emplace(std::string(name.data(), name.size()), std::string(value.data(), value.size()));
    }
    return call;
}

grpc::Status StatusOf(const OutgoingAnswer& answer) {
    switch (answer.Outcome) {
        case Outcome::Answered: return grpc::Status::OK;
        case Outcome::Refused: return {grpc::StatusCode::FAILED_PRECONDITION, answer.Error};
        case Outcome::Unauthenticated: break;
    }
    // Outside the switch, so an outcome without a case of its own ends here as well.
    return {grpc::StatusCode::UNAUTHENTICATED, answer.Error};
}

// One rpc, from its request to its end. It keeps itself until then.
class Exchange : public grpc::ServerGenericBidiReactor {
public:
    static grpc::ServerGenericBidiReactor* Begin(const grpc::GenericCallbackServerContext& context, GameCalls& calls,
                                                 FaultTable& faults) {
        const std::shared_ptr<Exchange> exchange(new Exchange(context, calls, faults));
        // The object now owns itself. Without this it would die when Begin returns, since gRPC
        // gets only a plain pointer.
        exchange->_self = exchange;
        exchange->StartRead(&exchange->_request);
        return exchange.get();
    }

private:
    Exchange(const grpc::GenericCallbackServerContext& context, GameCalls& calls, FaultTable& faults)
        : _context(context), _calls(calls), _faults(faults) {}

    void OnReadDone(bool arrived) override {
        if (!arrived) return FinishOnce({grpc::StatusCode::INVALID_ARGUMENT, "There was no request."});
        // A Refused fault never reaches GameCalls, so nothing changes for the player. A Lost or
        // Garbled one does run the call, and what it changed stays saved although the client never
        // learns of it.
        const Fault fault = _faults.Take(_context.method());
        if (fault.Kind == FaultKind::Refused) {
            _status = {grpc::StatusCode(fault.Status), fault.Error};
        } else {
            Answer(fault.Kind);
        }
        if (fault.Kind == FaultKind::Lost) {
            // The client waits until it gives up.
            if (fault.Delay.count() == 0) return;
            _status = {grpc::StatusCode::UNAVAILABLE, "The line is broken."};
        }
        if (fault.Delay.count() == 0) return Send();
        // By then the client may have given up, and everything but this object be gone.
        _alarm.Set(std::chrono::system_clock::now() + fault.Delay, [self = _self](bool) mutable {
            // Moved out of the callback, because the alarm is a part of this object: a pointer
            // left in there could keep both alive for good.
            const auto exchange = std::move(self);
            exchange->Send();
        });
    }

    void Answer(FaultKind fault) {
        OutgoingAnswer answer = _calls.Answer(CallOf(_context, _request));
        // Every one of these bytes announces another one, so the message breaks off within its
        // first tag and cannot be parsed. A refused call sends no bytes and stays as it is.
        if (fault == FaultKind::Garbled) answer.Bytes = "\xff\xff\xff";
        _status = StatusOf(answer);
        _answer = BufferOf(answer.Bytes);
    }

    void Send() {
        if (!_status.ok()) return FinishOnce(_status);
        // The buffer is a member because gRPC still reads it after this returns.
        if (!_finished.exchange(true)) StartWriteAndFinish(&_answer, {}, grpc::Status::OK);
    }

    void OnCancel() override { FinishOnce(grpc::Status::CANCELLED); }
    // Moved to a local first, so the object is destroyed at the end of this function and not while
    // its own member is being reset. A pending alarm keeps it longer.
    void OnDone() override { const auto last = std::move(_self); }

    void FinishOnce(const grpc::Status& status) {
        // gRPC allows one finish for each rpc. When a client cancels during a delay, OnCancel sets
        // the flag, and the later Send finds it set and does nothing.
        if (!_finished.exchange(true)) Finish(status);
    }

    const grpc::GenericCallbackServerContext& _context;
    GameCalls& _calls;
    FaultTable& _faults;
    std::shared_ptr<Exchange> _self;
    grpc::ByteBuffer _request, _answer;
    grpc::Status _status;
    grpc::Alarm _alarm;
    std::atomic<bool> _finished = false;
};

class AnyRpc : public grpc::CallbackGenericService {
public:
    AnyRpc(GameCalls& calls, FaultTable& faults) : _calls(calls), _faults(faults) {}

    grpc::ServerGenericBidiReactor* CreateReactor(grpc::GenericCallbackServerContext* context) override {
        return Exchange::Begin(*context, _calls, _faults);
    }

private:
    GameCalls& _calls;
    FaultTable& _faults;
};

}

// Members are destroyed from the last to the first, so the server goes before the rpcs it points
// to.
struct GameService::State {
    AnyRpc Rpcs;
    std::unique_ptr<grpc::Server> Server = nullptr;
    int Port = 0;
};

GameService::GameService(int port, int favorite, GameCalls& calls, FaultTable& faults)
    : _state(Listen(port == 0 ? favorite : port, calls, faults)) {
    // With port 0 and a favourite of 7000, 7000 is tried first and then any free port. A port
    // asked for by number gets no second try.
    if (!_state && port == 0) _state = Listen(0, calls, faults);
    if (!_state) throw IoException("Port " + std::to_string(port) + " is taken.");
}

// Each try needs rpcs of its own, since a server keeps them also when it fails to start.
std::unique_ptr<GameService::State> GameService::Listen(int port, GameCalls& calls, FaultTable& faults) {
    // On the heap, so that the addresses given to the builder stay valid when the pointer is
    // moved.
    std::unique_ptr<State> state(new State{AnyRpc(calls, faults)});
    grpc::ServerBuilder builder;
    // Otherwise a second server would silently share the port.
    builder.AddChannelArgument(GRPC_ARG_ALLOW_REUSEPORT, 0);
    builder.AddListeningPort("127.0.0.1:" + std::to_string(port), grpc::InsecureServerCredentials(), &state->Port);
    builder.SetMaxReceiveMessageSize(largestRequest);
    builder.RegisterCallbackGenericService(&state->Rpcs);
    state->Server = builder.BuildAndStart();
    // BuildAndStart fills in the port that was really bound, and leaves 0 when binding failed.
    return state->Server && state->Port ? std::move(state) : nullptr;
}

// The deadline is now, so rpcs still open are cancelled instead of awaited. Those of a Lost fault
// might otherwise hold this up.
GameService::~GameService() { _state->Server->Shutdown(std::chrono::system_clock::now()); }

int GameService::Port() const { return _state->Port; }

}
