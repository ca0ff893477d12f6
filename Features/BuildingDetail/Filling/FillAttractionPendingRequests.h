#pragma once

#include <list>

#include "Engine/Core/Event.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildingDetail/Fwd.h"

namespace Nimb::Game {

// Blocks that are on their way into attractions. Until they are there, no attraction tells what it lacks.
class FillAttractionPendingRequests : public Object {
public:
    // Pending until the subscription goes.
    Subscription BeginRequest();
    bool HasPendingRequests() const { return !_pending.empty(); }
    // For all that are pending now.
    Task<> WaitForRequest() const;

private:
    std::list<CompletionSource<>> _pending;
};

}
