/*
 * Runs a gRPC server on the loopback address that takes every method as raw bytes, so no service
 * has to be registered. Each call gets a Reactor of its own, which reads one message, passes it to
 * Take and ends with the reply that Take picks. Requests and replies share one mutex, since gRPC
 * runs the reactors on its own threads while the test reads and changes both lists.
 */
#pragma once

#include <google/protobuf/message.h>
#include <grpcpp/generic/async_generic_service.h>
#include <grpcpp/grpcpp.h>

#include <atomic>
#include <map>
#include <mutex>
#include <string>
#include <vector>

namespace Nimb::Network {

// A server in the same process that answers whatever it is asked as the test says.
class GameServer : public grpc::CallbackGenericService {
public:
    struct Request {
        std::string Path;
        std::multimap<std::string, std::string> Headers;
        std::string Body;
    };
    struct Reply {
        grpc::StatusCode Code = grpc::StatusCode::OK;
        std::string Detail;
        std::string Body;
        // Reads the request and never says a word.
        bool IsSilent = false;
    };

    // 0 takes a free port.
    explicit GameServer(int port = 0) : Port(port) {
        grpc::ServerBuilder builder;
        // BuildAndStart writes the port it has really bound into Port. A test can hand that number
        // to a second server to reach the same address again.
        builder.AddListeningPort("127.0.0.1:" + std::to_string(Port), grpc::InsecureServerCredentials(), &Port);
        // -1 lifts the limit on the size of a request.
        builder.SetMaxReceiveMessageSize(-1);
        builder.RegisterCallbackGenericService(this);
        _server = builder.BuildAndStart();
    }
    ~GameServer() override { Stop(); }

    void Stop() {
        // The deadline has passed at once, so open calls are cancelled. Without it Shutdown would
        // wait for silent calls, which end only by being cancelled.
        if (_server) _server->Shutdown(std::chrono::system_clock::now());
        // Makes a second Stop harmless, such as the one from the destructor.
        _server = nullptr;
    }

    // The next calls get these in turn; the last one stays.
    void Answer(std::vector<Reply> replies) {
        const std::lock_guard lock(_mutex);
        // The list must not be empty, because Take reads its front unasked.
        _replies = std::move(replies);
    }
    static Reply Failure(grpc::StatusCode code, std::string detail = "") { return {code, std::move(detail)}; }
    static Reply Message(const google::protobuf::Message& message) { return {.Body = message.SerializeAsString()}; }

    std::vector<Request> Requests() const {
        const std::lock_guard lock(_mutex);
        return _requests;
    }

    int Port;

private:
    class Reactor : public grpc::ServerGenericBidiReactor {
    public:
        Reactor(GameServer& server, grpc::GenericCallbackServerContext& context) : _server(server), _context(context) {
            // gRPC holds back what is started here until it has bound the reactor to the call.
            StartRead(&_buffer);
        }
        void OnReadDone(bool) override {
            const Reply reply = _server.Take(_context, _buffer);
            if (reply.IsSilent) return EndOnSecondCall();
            if (reply.Code != grpc::StatusCode::OK) return Finish({reply.Code, reply.Detail});
            const grpc::Slice slice(reply.Body);
            // The buffer is a member because gRPC needs it until the write is done. The request in
            // it has been copied by Take and may be overwritten.
            _buffer = grpc::ByteBuffer(&slice, 1);
            StartWriteAndFinish(&_buffer, {}, grpc::Status::OK);
        }
        // An answered call never counts in OnReadDone, so a cancellation finds 0 here and does not
        // finish it twice.
        void OnCancel() override { EndOnSecondCall(); }
        // The last callback of a call, after which nobody else would free what CreateReactor has
        // made.
        void OnDone() override { delete this; }

    private:
        // A silent call ends when it was both read and cancelled.
        void EndOnSecondCall() {
            // fetch_add returns the old count: whoever comes first sees 0 and leaves, the second
            // sees 1 and finishes. Reading and cancelling may come in either order and on
            // different threads, yet Finish may run only once.
            if (_calls.fetch_add(1) == 1) Finish(grpc::Status::CANCELLED);
        }

        GameServer& _server;
        grpc::GenericCallbackServerContext& _context;
        grpc::ByteBuffer _buffer;
        std::atomic<int> _calls = 0;
    };

    grpc::ServerGenericBidiReactor* CreateReactor(grpc::GenericCallbackServerContext* context) override {
        return new Reactor(*this, *context);
    }
    Reply Take(const grpc::GenericCallbackServerContext& context, const grpc::ByteBuffer& buffer) {
        grpc::Slice slice;
        buffer.DumpToSingleSlice(&slice);
        Request request{context.method(), {}, {reinterpret_cast<const char*>(slice.begin()), slice.size()}};
        for (const auto& [key, value] : context.client_metadata()) {
            request.Headers.emplace(std::string(key.data(), key.size()), std::string(value.data(), value.size()));
        }
        const std::lock_guard lock(_mutex);
        _requests.push_back(std::move(request));
        const Reply reply = _replies.front();
        // With replies A, B and C the third call gets C, and so does each one after it.
        if (_replies.size() > 1) _replies.erase(_replies.begin());
        return reply;
    }

    mutable std::mutex _mutex;
    // One default reply, so a server that was told nothing answers OK with an empty body, which
    // protobuf reads as a message of defaults.
    std::vector<Reply> _replies{{}};
    std::vector<Request> _requests;
    std::unique_ptr<grpc::Server> _server;
};

}
