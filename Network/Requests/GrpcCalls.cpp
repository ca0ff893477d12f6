#include "Network/Requests/GrpcCalls.h"

#include <grpcpp/client_context.h>

#include "Engine/Tasks/Await.h"

namespace Nimb::Network {

using namespace Engine;

GrpcCalls& GrpcCalls::Instance() {
    static GrpcCalls& instance = []() -> GrpcCalls& {
        // The queue of the main thread is made first, so that it is still there for the last answer.
        RunOnMainThread([] {});
        static GrpcCalls calls;
        return calls;
    }();
    return instance;
}

GrpcCalls::~GrpcCalls() {
    std::unique_lock lock(_mutex);
    for (grpc::ClientContext* context : _contexts) context->TryCancel();
    _hasEnded.wait(lock, [this] { return _running == 0; });
}

void GrpcCalls::Begin(grpc::ClientContext& context) {
    const std::lock_guard lock(_mutex);
    _contexts.insert(&context);
    ++_running;
}

void GrpcCalls::Release(grpc::ClientContext& context) {
    const std::lock_guard lock(_mutex);
    _contexts.erase(&context);
}

void GrpcCalls::End() {
    const std::lock_guard lock(_mutex);
    --_running;
    _hasEnded.notify_all();
}

}
