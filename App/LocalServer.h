#pragma once

#include "App/ProgramOptions.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::App {

// Whether the player has named others, where he has a village already.
bool HasOwnServers();
// Players who have named no servers get one on this machine, which belongs to their games alone and lets new players
// begin as they wish. It ends by itself after the last of the games has gone. Runs until the end of the process.
Engine::Task<> KeepLocalServerAsync(GameStart start);

}
