#include "Server/Calls/GameService.h"

#include <grpcpp/alarm.h>
#include <grpcpp/generic/async_generic_service.h>
#include <grpcpp/server.h>
#include <grpcpp/server_builder.h>

#include <atomic>

#include "Engine/Core/Errors.h"
#include "Server/Accounts/FaultTable.h"
#include "Server/Calls/GameCalls.h"

namespace Nimb::Server {

namespace {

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
    const grpc::Slice slice(bytes);
    return grpc::ByteBuffer(&slice, 1);
}

IncomingCall CallOf(const grpc::GenericCallbackServerContext& context, const grpc::ByteBuffer& request) {
    IncomingCall call{context.method(), {}, BytesOf(request)};
    for (const auto& [name, value] : context.client_metadata()) {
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
    return {grpc::StatusCode::UNAUTHENTICATED, answer.Error};
}

// One rpc, from its request to its end. It deletes itself.
class Exchange : public grpc::ServerGenericBidiReactor {
public:
    Exchange(grpc::GenericCallbackServerContext& context, GameCalls& calls, FaultTable& faults)
        : _context(context), _calls(calls), _faults(faults) {
        StartRead(&_request);
    }

private:
    void OnReadDone(bool arrived) override {
        if (!arrived) return FinishOnce({grpc::StatusCode::INVALID_ARGUMENT, "There was no request."});
        _fault = _faults.Take(_context.method());
        if (_fault.Delay.count() == 0) return AnswerNow();
        _alarm.Set(std::chrono::system_clock::now() + _fault.Delay, [this](bool) { AnswerNow(); });
    }

    void AnswerNow() {
        if (_fault.Kind == FaultKind::Refused) {
            return FinishOnce({grpc::StatusCode(_fault.Status), _fault.Error});
        }
        OutgoingAnswer answer = _calls.Answer(CallOf(_context, _request));
        // The client waits until it gives up.
        if (_fault.Kind == FaultKind::Lost) return;
        if (_fault.Kind == FaultKind::Garbled) answer.Bytes = "\xff\xff\xff";
        if (answer.Outcome != Outcome::Answered) return FinishOnce(StatusOf(answer));
        _answer = BufferOf(answer.Bytes);
        if (!_finished.exchange(true)) StartWriteAndFinish(&_answer, {}, grpc::Status::OK);
    }

    void OnCancel() override { FinishOnce(grpc::Status::CANCELLED); }
    void OnDone() override { delete this; }

    void FinishOnce(const grpc::Status& status) {
        if (!_finished.exchange(true)) Finish(status);
    }

    grpc::GenericCallbackServerContext& _context;
    GameCalls& _calls;
    FaultTable& _faults;
    Fault _fault;
    grpc::ByteBuffer _request, _answer;
    grpc::Alarm _alarm;
    std::atomic<bool> _finished = false;
};

class AnyRpc : public grpc::CallbackGenericService {
public:
    AnyRpc(GameCalls& calls, FaultTable& faults) : _calls(calls), _faults(faults) {}

    grpc::ServerGenericBidiReactor* CreateReactor(grpc::GenericCallbackServerContext* context) override {
        return new Exchange(*context, _calls, _faults);
    }

private:
    GameCalls& _calls;
    FaultTable& _faults;
};

}

struct GameService::State {
    AnyRpc Rpcs;
    std::unique_ptr<grpc::Server> Server = nullptr;
    int Port = 0;
};

GameService::GameService(int port, GameCalls& calls, FaultTable& faults) : _state(new State{AnyRpc(calls, faults)}) {
    grpc::ServerBuilder builder;
    // Otherwise a second server would silently share the port.
    builder.AddChannelArgument(GRPC_ARG_ALLOW_REUSEPORT, 0);
    builder.AddListeningPort("127.0.0.1:" + std::to_string(port), grpc::InsecureServerCredentials(), &_state->Port);
    builder.RegisterCallbackGenericService(&_state->Rpcs);
    _state->Server = builder.BuildAndStart();
    if (!_state->Server || !_state->Port) throw IoException("Port " + std::to_string(port) + " is taken.");
}

GameService::~GameService() { _state->Server->Shutdown(std::chrono::system_clock::now()); }

int GameService::Port() const { return _state->Port; }

}
