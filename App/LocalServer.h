#pragma once

#include "App/ProgramOptions.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::App {

// Players who have named no servers get one on this machine, which belongs to their games alone and lets new players
// begin as they wish. It ends by itself after the last of the games has gone. Runs until the end of the process.
Engine::Task<> KeepLocalServerAsync(GameStart start);

}
