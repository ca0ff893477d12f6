#pragma once

#include "Engine/Tasks/Task.h"

namespace Nimb::App {

// Players who have named no servers get one on this machine, which belongs to their games alone. It ends by itself
// after the last of them has gone. Runs until the end of the process.
Engine::Task<> KeepLocalServerAsync();

}
