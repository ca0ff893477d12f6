#pragma once

#include <chrono>
#include <functional>
#include <string>

#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Network/Requests/Fwd.h"

namespace Nimb::Network {

using Deadline = std::chrono::system_clock::time_point;

// One request that the sender can carry, as often as it takes.
struct ServerCall {
    // As logs and listeners name it, such as "FollowAsync".
    std::string MethodName;
    std::shared_ptr<const Message> Request;
    // Starts one attempt and completes with the answer. A failed call ends with an RpcException.
    std::function<Task<std::shared_ptr<const Message>>(const std::shared_ptr<Metadata>& headers, Deadline deadline,
                                                       CancellationToken token)>
        Start;
};

// The connection to the server. May be asked on the main thread alone, where all its tasks complete.
struct IServerChannel {
    virtual ~IServerChannel() = default;
    // Fills the answer, which nobody touches before the task has completed.
    virtual Task<std::shared_ptr<const Message>> Call(std::string path, std::shared_ptr<const Message> request,
                                                      std::shared_ptr<Message> answer, const Metadata& headers,
                                                      Deadline deadline, CancellationToken token) = 0;
};

}
