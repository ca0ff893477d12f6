#pragma once

#include <map>
#include <utility>

#include "Base/Types/ProgressKeys.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Game {

// Makes the pages of a panel, and keeps those that the player may come back to.
class EventPageProvider : public Object {
public:
    EventPageProvider(Container& container, const EventDataTable& events, RectTransform& panel)
        : _container(container), _eventDataTable(events), _panel(panel) {}

    // With whether it was made just now. Hidden until it is put elsewhere. Fails when the event has no page.
    Task<std::pair<EventPagePresenter*, bool>> GetAsync(EventKey eventKey, CancellationToken ct);
    void ReturnToPool(const EventKey& eventKey, EventPagePresenter& page);

private:
    EventPagePresenter& Make(const SceneObject& original, const EventKey& eventKey);
    Transform& PoolRoot();

    Container& _container;
    const EventDataTable& _eventDataTable;
    RectTransform& _panel;
    std::map<EventKey, EventPagePresenter*> _pool;
    // Where a page learns which event it shows.
    std::map<EventKey, Owned<Container>> _pageContainers;
    Handle<Transform> _poolRoot;
};

}
