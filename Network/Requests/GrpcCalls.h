#pragma once

#include <condition_variable>
#include <mutex>
#include <unordered_set>

namespace grpc {

class ClientContext;

}

namespace Nimb::Network {

// All calls that are on their way. The transport's threads must not answer into a program that is gone, so the end of
// the process cancels them and waits for their last word.
class GrpcCalls {
public:
    static GrpcCalls& Instance();
    ~GrpcCalls();

    void Begin(grpc::ClientContext& context);
    // From here on the call may be destroyed, though its thread still has to hand on the answer.
    void Release(grpc::ClientContext& context);
    void End();

private:
    std::mutex _mutex;
    std::condition_variable _hasEnded;
    std::unordered_set<grpc::ClientContext*> _contexts;
    int _running = 0;
};

}
