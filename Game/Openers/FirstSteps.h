#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Tasks/Task.h"

// What players do who have just begun. The world is covered until there is something of it to see: whoever gets the
// cover takes it away.
namespace Nimb::Game {

// Before there is a village: they choose their looks and a name, and watch how it all began.
struct IFirstEntry {
    virtual ~IFirstEntry() = default;
    virtual Task<> RunAsync(Subscription cover) = 0;
};

// Their first steps on the own land. Ends when they are in their village.
struct IFirstLanding {
    virtual ~IFirstLanding() = default;
    virtual Task<> RunAsync(Subscription cover) = 0;
};

}
