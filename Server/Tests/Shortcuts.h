#pragma once

#include <span>

#include "Server/Tests/Dice.h"

namespace Nimb::Server {

// Leads from the own village to where few buttons lead, or only after days.
struct Shortcut {
    const char* Name;
    void (*Take)(Dice& dice);
};

std::span<const Shortcut> AllShortcuts();

}
