#pragma once

#include <string_view>

#include "Services/UserService.pb.h"

namespace Nimb::Server::Names {

// For players, attractions and whatever else they name.
::Protocol::Protobuf::ProtoNameValidationResult Check(std::string_view name);

}
