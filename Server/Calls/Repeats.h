#pragma once

#include <string>

#include "Server/Fwd.h"

// A client that lost an answer sends the same request again. It gets the first answer, so that nothing is bought twice.
namespace Nimb::Server::Repeats {

// Null for a new request.
const std::string* Find(const Saves::Player& player, const IncomingCall& call);
void Keep(Saves::Player& player, const IncomingCall& call, const std::string& answer);

}
