#pragma once

#include <span>

#include "Engine/Tasks/Task.h"
#include "Server/Tests/Dice.h"

namespace Nimb::Server {

// Leads from the own village to where few buttons lead, or only after days. The task may last until he leaves again.
struct Shortcut {
    const char* Name;
    Task<> (*Take)(Dice& dice);
};

std::span<const Shortcut> AllShortcuts();

}
