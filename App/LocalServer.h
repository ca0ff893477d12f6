#pragma once

#include "Engine/Tasks/Task.h"

namespace Nimb::App {

// Players who have named no servers of their own get one on this machine. It ends by itself after the last game has
// gone. Runs until the end of the process.
Engine::Task<> KeepLocalServerAsync();

}
