/*
 * Supplies the page of an event, from the pool if one was returned there, otherwise by loading its
 * original and instantiating it. New pages start under an inactive root and get a child container
 * that knows their event key. Callers give a page back through ReturnToPool.
 */
#include "Features/LiveOps/Events/Pages/EventPageProvider.h"

#include "Base/Scenes/SceneObjects.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Templates.h"
#include "Features/LiveOps/Events/Pages/EventPagePresenter.h"

namespace Nimb::Game {

Task<std::pair<EventPagePresenter*, bool>> EventPageProvider::GetAsync(EventKey eventKey, CancellationToken ct) {
    // Extracting removes the entry, so a page in use is not in the pool.
    if (const auto pooled = _pool.extract(eventKey)) co_return std::pair(pooled.mapped(), false);
    const auto* original =
        co_await AssetCatalog::Instance().LoadAsync<SceneObject>(_eventDataTable[eventKey].EventPageCatalogued);
    // Cancellation may arrive during the load. Checking here keeps a page from being made for
    // nobody.
    ct.ThrowIfRequested();
    if (!original || !original->GetComponent<EventPagePresenter>()) {
        throw InvalidOperationException("There is no page for the event " + eventKey.ToString());
    }
    co_return std::pair(&Make(*original, eventKey), true);
}

EventPagePresenter& EventPageProvider::Make(const SceneObject& original, const EventKey& eventKey) {
    auto services = MakeOwned<Container>(&_container);
    // Must be bound before Instantiate, which is handed this container for the new page.
    services->BindValue(eventKey);
    SceneObject& page = Templates::Instantiate(original, &PoolRoot(), *services);
    _pageContainers[eventKey] = std::move(services);
    return *page.GetComponent<EventPagePresenter>();
}

void EventPageProvider::ReturnToPool(const EventKey& eventKey, EventPagePresenter& page) {
    page.GetTransform().SetParent(&PoolRoot());
    // emplace does not replace an entry, so a second page for the same key is reported here.
    if (!_pool.emplace(eventKey, &page).second) {
        throw ArgumentException("There are two pages of the event " + eventKey.ToString());
    }
}

Transform& EventPageProvider::PoolRoot() {
    if (!_poolRoot) {
        _poolRoot = NewChildExpanded(_panel, "Event Page Pool");
        _poolRoot->Owner().SetActive(false);
    }
    return *_poolRoot;
}

}
