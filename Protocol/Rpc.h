#pragma once

#include <string>
#include <string_view>

#include "Protocol/Fwd.h"

namespace Nimb::Protocol {

// What a call is named, whatever it carries.
struct AnyRpc {
    // "/Protocol.Protobuf.UserService/Follow"
    const char* Path;

    // "Follow"
    constexpr std::string_view Name() const {
        const std::string_view path = Path;
        return path.substr(path.rfind('/') + 1);
    }
    // "FollowAsync", as logs and listeners name the call.
    std::string MethodName() const { return std::string(Name()) + "Async"; }
};

// A call that the server offers. Client and server read the same list of them, Protocol/Rpcs.h, which the build makes
// from the schema.
template <class TRequest, class TResponse>
struct Rpc : AnyRpc {
    using Request = TRequest;
    using Response = TResponse;
};

}
