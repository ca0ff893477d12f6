/*
 * Keeps one list entry for each request; a list, since its iterators stay valid while others come
 * and go.
 */
#include "Features/BuildingDetail/Filling/FillAttractionPendingRequests.h"

#include "Engine/Tasks/Await.h"

namespace Nimb::Game {

Subscription FillAttractionPendingRequests::BeginRequest() {
    const auto request = _pending.emplace(_pending.end());
    return Subscription([self = Handle(this), request] {
        if (!self) return;
        // Taken out before SetResult, so that whoever wakes up there finds it gone.
        auto ended = std::move(*request);
        self->_pending.erase(request);
        ended.SetResult();
    });
}

Task<> FillAttractionPendingRequests::WaitForRequest() const {
    std::vector<Task<>> requests;
    for (const auto& request : _pending) requests.push_back(request.GetTask());
    return WhenAll(std::move(requests));
}

}
