/*
 * Shows one event page at a time and swaps it when a tab is chosen. A tap cancels the load before
 * it, fetches the page from the provider, retires the former page and then fills the new one. The
 * shown page is loaded again when the panel is enabled, when the day changes and when a claim was
 * answered behind a page that had been left.
 */
#include "Features/LiveOps/Events/Panel/UIEventPanelPresenter.h"

#include "Engine/Interface/LayoutTypes.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/LiveOps/Events/Notices/EventDotService.h"
#include "Features/LiveOps/Events/Pages/EventPagePresenter.h"
#include "Features/LiveOps/Events/Pages/EventPageProvider.h"
#include "Features/LiveOps/Events/Panel/EventPanelServant.h"
#include "Features/LiveOps/Events/Panel/UIEventTabListPresenter.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Game {

void UIEventPanelPresenter::LoadContents(const std::optional<EventKey>& initialEvent) {
    _clicks = _tabList->OnClickTab.Subscribe([this](const EventKey& key) { HandleOnClickTab(key); });
    _claims = _eventPanelServant->OnClaimedBehindPage.Subscribe([this] { Reload(); });
    // The dots have counted the day by then.
    _newDays = _globalEventBus->OnGameDatePassed.Subscribe([this](GameDate) { Reload(); });
    // Comes last, because the list may select its first tab while it loads, and the subscription
    // above must be there to hear it.
    _tabList->LoadContents(initialEvent);
}

void UIEventPanelPresenter::HandleOnClickTab(const EventKey& eventKey) {
    // Done even when the tapped event is already shown. With A on screen and B still loading, a
    // tap on A drops B and then returns, so A stays.
    _loading.CancelAndDispose();
    if (_loadedPage && _loadedPage->Key == eventKey) return;
    _loading = CancellationSource();
    _eventDotService->HandleOnCheckEvent(eventKey);
    LoadPageAsync(eventKey, _loading.Token());
}

Task<> UIEventPanelPresenter::LoadPageAsync(EventKey eventKey, CancellationToken ct) {
    const auto [page, isNew] = co_await IfAlive(*this, _eventPageProvider->GetAsync(eventKey, ct));
    // First of all, so that one that fails is not left behind another.
    const auto former = std::exchange(_loadedPage, LoadedPage{eventKey, page});
    // Empty for the first page. Later the former page is purged before the provider takes it back
    // under its own key.
    if (former) {
        former->Page->Purge();
        _eventPageProvider->ReturnToPool(former->Key, *former->Page);
    }
    // The page gets its parent and its size first, so that Init and LoadContents work on a page
    // that is already laid out.
    Show(*page);
    if (isNew) page->Init();
    page->LoadContents(eventKey);
}

void UIEventPanelPresenter::Show(EventPagePresenter& page) {
    RectTransform& place = page.Owner().GetRectTransform();
    place.SetParent(_pageRoot.Get());
    place.Expand();
    LayoutRebuilder::ForceRebuildLayoutImmediate(place);
}

void UIEventPanelPresenter::Reload() const {
    // There is no page yet when the panel is enabled before its first load.
    if (_loadedPage) _loadedPage->Page->LoadContents(_loadedPage->Key);
}

void UIEventPanelPresenter::OnDestroy() {
    _claims.Dispose();
    _newDays.Dispose();
    _loading.CancelAndDispose();
    // The page may have been destroyed ahead of the panel, so the handle is checked as well. It is
    // purged here but not returned to the pool.
    if (_loadedPage && _loadedPage->Page) _loadedPage->Page->Purge();
}

void UIEventPanelPresenter::Describe(ComponentRecord<UIEventPanelPresenter>& record) {
    using Self = UIEventPanelPresenter;
    record.Fields<&Self::_tabList, &Self::_pageRoot>();
    record.Injects<&Self::_eventPageProvider, &Self::_eventDotService, &Self::_eventPanelServant,
                   &Self::_globalEventBus>();
}

namespace {
const RegisterComponent<UIEventPanelPresenter> registeredUIEventPanelPresenter;
}

}
