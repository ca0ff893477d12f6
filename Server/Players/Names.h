#pragma once

#include <string_view>

#include "Server/Fwd.h"
#include "Services/UserService.pb.h"

namespace Nimb::Server::Names {

// For players, attractions and whatever else they name.
Protocol::ProtoNameValidationResult Check(std::string_view name, const WordFilter& banned);

}
