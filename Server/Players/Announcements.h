#pragma once

#include <string>

#include "Server/Calls/CallTable.h"

// What operators let run over the screens of all players.
namespace Nimb::Server::Announcements {

// In place of the one before.
void Show(PlayerStore& players, const std::string& text, UtcTime now, Seconds time);
Protocol::ProtoGetRollingNoticesRes Current(PlayerStore& players, UtcTime now);

}
