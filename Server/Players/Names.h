#pragma once

#include <string_view>

#include "Server/Fwd.h"
#include "Services/UserService.pb.h"

namespace Nimb::Server::Names {

// What is asked of a text besides harmless words and letters. By default it is a name.
struct Limits {
    std::size_t Longest = 30;
    // Texts may have lines and all signs, since clients show them as they are written.
    bool IsText = false;
    bool MayBeEmpty = false;
};

// For players, attractions and whatever else they name or describe.
Protocol::ProtoNameValidationResult Check(std::string_view text, const WordFilter& banned, const Limits& limits = {});

// Clients send what they look for with its letters taken apart. Whatever looks alike is equal then.
std::string Simplify(std::string_view text);

}
