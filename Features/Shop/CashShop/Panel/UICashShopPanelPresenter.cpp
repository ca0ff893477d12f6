/*
 * Runs the shop panel: it makes every tab of the catalogue once, shows buttons for those with
 * something in them, and keeps one tab open. A selection goes from the button group through
 * ChangeTab to ShowCurrentTab, which updates the cards and then the row of buttons. Buttons and
 * _shownTabs share their indices, so SetTabs has to rebuild both together. Updates from the repo
 * and the dot service refresh the row or just its dots.
 */
#include "Features/Shop/CashShop/Panel/UICashShopPanelPresenter.h"

#include <algorithm>

#include "Data/Texts/TextRepo.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Shop/CashShop/Panel/CashShopTabPresenter.h"
#include "Features/Shop/Offers/CashShopImageRepo.h"
#include "Features/Shop/Offers/CashShopPanelNewDotService.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICashShopPanelPresenter> registeredUICashShopPanelPresenter;
}

void UICashShopPanelPresenter::OnAwake() {
    // The tabs must exist before SetTabs sorts them. No tab is opened here, so _currentTab stays
    // empty until one is selected.
    for (const CashShopTabInfo& info : *_cashShopScriptRecord->CashShopTabInfoTable) AddTab(info);
    _subscriptions += _tabButtonGroup->OnSelectTab.Subscribe([this](int index) { ChangeTab(index); });
    _subscriptions += _availabilityRepo->OnGroupUpdate.Subscribe([this](auto) { UpdateTabDots(); });
    _subscriptions += _newDotService->OnResolved.Subscribe([this] { UpdateTabDots(); });
    // Time and memberships can change which tabs are shown and in what order, so these two rebuild
    // the row, while the two above touch just the dots.
    _subscriptions += _availabilityRepo->OnPeriodicUpdate.Subscribe([this](auto) { SetTabs(); });
    _subscriptions += _availabilityRepo->OnMembershipUpdate.Subscribe([this](auto) { SetTabs(); });
    SetTabs();
}

void UICashShopPanelPresenter::AddTab(const CashShopTabInfo& info) {
    const auto found = std::ranges::find(_contentTemplates, info.Key, &MerchandiseTypeToTemplate::Type);
    // Each tab in the catalogue needs a template, or the panel fails as it awakes.
    if (found == _contentTemplates.end()) throw KeyNotFoundException("No template for the tab " + LogText(info.Key));
    SceneObject& content = Templates::Instantiate(*found->Template, _contentRoot.Get(), *_diContainer);
    // Tabs start hidden, and ChangeTab activates the one that is selected.
    content.SetActive(false);
    // The tab info must be set before SetTabs, which reads it for visibility and order.
    _tabs.emplace_back(content.GetComponent<CashShopTabPresenter>())->LoadContents(info);
}

void UICashShopPanelPresenter::OnDestroy() {
    _subscriptions.Dispose();
    // ChangeTab resolves the dots of a tab that is left, but the last open one is not left that
    // way. The subscriptions are gone by now, so OnResolved does not call back into this panel.
    if (_currentTab) _newDotService->ResolveNewDots(_currentTab->TabInfo());
}

bool UICashShopPanelPresenter::TrySelectTab(CashShopTabKey tabKey) {
    const auto tab = std::ranges::find_if(_shownTabs, [&](const Tab& shown) { return shown->TabInfo().Key == tabKey; });
    if (tab == _shownTabs.end()) return false;
    // The position in _shownTabs is also the index of the button.
    _tabButtonGroup->SelectTab(static_cast<int>(tab - _shownTabs.begin()));
    return true;
}

bool UICashShopPanelPresenter::IsSelected(CashShopTabKey tabKey) const {
    return _currentTab && _currentTab->TabInfo().Key == tabKey;
}

bool UICashShopPanelPresenter::TryFocusGroup(MerchandiseGroupKey groupKey) {
    const auto tab = std::ranges::find_if(_shownTabs, [&](const Tab& shown) {
        return std::ranges::find(shown->TabInfo().MerchandiseGroup, groupKey) !=
               shown->TabInfo().MerchandiseGroup.end();
    });
    // The comma selects the first tab and then returns false, so the caller learns that the group
    // was not found.
    if (tab == _shownTabs.end()) return SelectFirstTab(), false;
    _tabButtonGroup->SelectTab(static_cast<int>(tab - _shownTabs.begin()));
    // Also runs if the tab was open already, where ChangeTab returns early and would not scroll.
    ScrollToAsync(groupKey);
    return true;
}

// A new tab has no sizes before the next frame.
Task<> UICashShopPanelPresenter::ScrollToAsync(MerchandiseGroupKey groupKey) {
    co_await IfAlive(*this, NextFrame());
    // Read after the wait, so this goes to the tab that is open by then.
    _currentTab->ResetScrollPosition(groupKey);
}

bool UICashShopPanelPresenter::ShowsDetails() const {
    return _currentTab && _currentTab->TabInfo().ShowDetailPopupInTab();
}

void UICashShopPanelPresenter::ChangeTab(int index) {
    // The index counts shown tabs, and at throws if it is out of range.
    const Tab tab = _shownTabs.at(static_cast<std::size_t>(index));
    // Choosing the open tab again neither resolves its dots nor updates its cards.
    if (tab == _currentTab) return;
    // Stores the new tab and returns the old one in a single step. At the first selection the old
    // one is empty and there is nothing to hide.
    if (const Tab before = std::exchange(_currentTab, tab)) {
        before->Owner().SetActive(false);
        _newDotService->ResolveNewDots(before->TabInfo());
    }
    tab->Owner().SetActive(true);
    ShowCurrentTab();
}

void UICashShopPanelPresenter::ShowCurrentTab() {
    _currentTab->UpdateGroupCells();
    // Tabs may have sold out meanwhile, even this one.
    SetTabs();
    // ChangeTab comes back to this method for the new tab. The current tab has no button at this
    // point, so index 0 is a different one and the early return does not apply. If no tab is
    // shown, the current one stays open.
    if (!_currentTab->ShouldShowTab() && !_shownTabs.empty()) ChangeTab(0);
}

void UICashShopPanelPresenter::RefreshCurrentTab() {
    // Needs a selected tab, as _currentTab is used unchecked. In the package tabs the default key
    // matches no card and so scrolls to the beginning.
    _currentTab->ResetScrollPosition({});
    ShowCurrentTab();
}

void UICashShopPanelPresenter::SetTabs() {
    // Sorting comes first, since the number of buttons and what each says follow from _shownTabs.
    SortTabs();
    _tabButtonGroup->Resize(static_cast<int>(_shownTabs.size()), *_diContainer);
    for (std::size_t i = 0; i < _shownTabs.size(); ++i) ShowButton(static_cast<int>(i));
    // The current tab may have moved or lost its button. If it has one, just the mark on the row
    // moves, and no event is needed because the open tab is the same. Before the first selection
    // no button is found.
    const auto current = std::ranges::find(_shownTabs, _currentTab);
    if (current != _shownTabs.end()) {
        _tabButtonGroup->SelectTabWithoutNotify(static_cast<int>(current - _shownTabs.begin()));
    }
    UpdateTabDots();
}

void UICashShopPanelPresenter::SortTabs() {
    // Filled again from _tabs each time, so a tab that was left out can return.
    _shownTabs.clear();
    std::ranges::copy_if(_tabs, std::back_inserter(_shownTabs), [](const Tab& tab) { return tab->ShouldShowTab(); });
    // Pairs compare their first part first, and false comes before true. Tabs with (false, 5),
    // (true, 1) and (false, 2) end up as 2, 5, 1. Equal pairs keep the order of the catalogue.
    std::ranges::stable_sort(
        _shownTabs, {}, [](const Tab& tab) { return std::pair(tab->ShouldOrderedBelow(), tab->TabInfo().SortOrder); });
}

void UICashShopPanelPresenter::ShowButton(int index) const {
    const CashShopTabPresenter& tab = *_shownTabs[static_cast<std::size_t>(index)];
    Framework::UIElementTabButton& button = (*_tabButtonGroup)[index];
    button.SetText((*_textRepo)[tab.Name()]);
    // The image is passed on as a pending result, so the button has its text without waiting for
    // the icon.
    button.SetIconAsync(_imageRepo->GetAsync(tab.TabInfo().Icon));
}

void UICashShopPanelPresenter::UpdateTabDots() const {
    for (std::size_t i = 0; i < _shownTabs.size(); ++i) {
        const CashShopTabPresenter& tab = *_shownTabs[i];
        // A tab that hides its dot is not looked up in the service.
        const CashShopDot dot = tab.HideTabButtonDot() ? CashShopDot::None : _newDotService->CheckDot(tab.TabInfo());
        Framework::UIElementTabButton& button = (*_tabButtonGroup)[static_cast<int>(i)];
        // The dot has one value, so at most one of these three is switched on, and the others are
        // switched off from before.
        button.SetActiveNew(dot == CashShopDot::New);
        button.SetActiveGreenDot(dot == CashShopDot::Green);
        button.SetActiveAdvertisementDot(false, false, dot == CashShopDot::Advertisement);
    }
}

void UICashShopPanelPresenter::Describe(ComponentRecord<UICashShopPanelPresenter>& record) {
    using Self = UICashShopPanelPresenter;
    record.Fields<&Self::_tabButtonGroup, &Self::_contentRoot, &Self::_contentTemplates>();
    record.Injects<&Self::_diContainer, &Self::_cashShopScriptRecord, &Self::_availabilityRepo, &Self::_newDotService,
                   &Self::_imageRepo, &Self::_textRepo>();
}

void UICashShopPanelPresenter::MerchandiseTypeToTemplate::Describe(Record<MerchandiseTypeToTemplate>& record) {
    using Self = MerchandiseTypeToTemplate;
    record.Fields<&Self::Type, &Self::Template>();
}

}
