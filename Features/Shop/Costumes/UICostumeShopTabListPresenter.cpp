/*
 * Builds the tabs of the costume shop from the stores available now and reports the one that is
 * picked. LoadContents fills one list of tabs and one of their buttons in step, so the index from
 * the button group also finds the tab. Init must have set the callback before a tab is selected. A
 * tab is checked off when the selection moves on or the list is destroyed, not when it is opened.
 */
#include "Features/Shop/Costumes/UICostumeShopTabListPresenter.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Features/Shop/Costumes/CostumeShopRedDotFlagRepo.h"

namespace Nimb::Game {

void UICostumeShopTabListPresenter::Construct() {
    _selection = _tabButtonGroup->OnSelectTab.Subscribe([this](int index) { HandleOnSelectTab(index); });
}

// The last tab has no later selection to check it off, so it is done here.
void UICostumeShopTabListPresenter::OnDestroy() { SetCheck(); }

void UICostumeShopTabListPresenter::LoadContents(bool selectFirstTab) {
    _tabs.clear();
    _shownButtons.clear();
    ListStore(ItemStoreShopType::Limited, _limitedButtons);
    ListStore(ItemStoreShopType::Mileage, _mileageButtons);
    ListStore(ItemStoreShopType::Standard, _standardButtons);
    // The first button speaks for its whole group, because ListStore switches the buttons of one
    // store together. The group must have at least one button, as front() needs an element.
    _mileageSubTitle->SetActive(_mileageButtons.front()->Owner().IsActiveSelf());
    _standardSubTitle->SetActive(_standardButtons.front()->Owner().IsActiveSelf());
    ShowNewDots();
    // Index 0 is asked for only when there is a tab to take it.
    _tabButtonGroup->SetTabButtons(_shownButtons, selectFirstTab && !_tabs.empty() ? std::optional(0) : std::nullopt);
}

void UICostumeShopTabListPresenter::ListStore(ItemStoreShopType type,
                                              const std::vector<Handle<Framework::UIElementTabButton>>& buttons) {
    // Categories go to buttons by position: button 2 gets categories[2]. So the order of the
    // buttons must follow CategoriesOf, which must give at least as many entries as there are
    // buttons.
    const auto store = _itemStoreTable->TryGetAvailableStoreKey(type, ClockUtils::Now(*_clock));
    const auto categories = CostumeShopRedDotFlagRepo::CategoriesOf(type);
    for (std::size_t i = 0; i < buttons.size(); ++i) {
        buttons[i]->Owner().SetActive(store.has_value());
        if (!store) continue;
        // Both lists grow together, and a closed store adds to neither. With one limited button
        // and its store open, the first mileage tab has index 1; with that store closed it has
        // index 0.
        _tabs.push_back({(*_itemStoreTable)[*store], categories[i]});
        _shownButtons.push_back(buttons[i].Get());
    }
}

void UICostumeShopTabListPresenter::ShowNewDots() {
    for (std::size_t i = 0; i < _tabs.size(); ++i) {
        _shownButtons[i]->SetActiveNew(
            _costumeShopRedDotFlagRepo->GetRedDotFlag(_tabs[i].Store.Key, _tabs[i].Category).Value());
    }
}

void UICostumeShopTabListPresenter::SelectTab(const ItemStoreKey& store, CostumeCategoryType category) {
    const auto tab = std::ranges::find_if(_tabs, [&](const CostumeShopTab& candidate) {
        // A tab of category All fits whatever category is asked for. The first fit in list order
        // wins, and without one the selection stays as it is.
        const bool isListed = candidate.Category == CostumeCategoryType::All || candidate.Category == category;
        return isListed && candidate.Store.Key == store;
    });
    if (tab != _tabs.end()) _tabButtonGroup->SelectTab(static_cast<int>(tab - _tabs.begin()));
}

void UICostumeShopTabListPresenter::ForceSelectCurrentTab() {
    if (_tabs.empty()) return;
    // An index below 0 means no tab is active, so the first is taken. Otherwise the tab is the one
    // already active, which is why the selection is forced.
    _tabButtonGroup->SelectTab(std::max(_tabButtonGroup->ActiveIndex(), 0), Framework::Reselection::Forced);
}

void UICostumeShopTabListPresenter::HandleOnSelectTab(int index) {
    // Must come before _selectedTab changes, since it checks off the tab being left. The dots are
    // read after it, so they take that into account. On the first selection there is no earlier
    // tab and nothing is checked off.
    SetCheck();
    ShowNewDots();
    _selectedTab = _tabs.at(static_cast<std::size_t>(index));
    _onSelectTab(*_selectedTab);
}

void UICostumeShopTabListPresenter::SetCheck() {
    if (_selectedTab) _costumeShopRedDotFlagRepo->SetCheck(_selectedTab->Store.Key, _selectedTab->Category);
}

void UICostumeShopTabListPresenter::Describe(ComponentRecord<UICostumeShopTabListPresenter>& record) {
    using Self = UICostumeShopTabListPresenter;
    record.Fields<&Self::_tabButtonGroup, &Self::_limitedButtons, &Self::_mileageButtons, &Self::_standardButtons,
                  &Self::_mileageSubTitle, &Self::_standardSubTitle>();
    record.Injects<&Self::_costumeShopRedDotFlagRepo, &Self::_itemStoreTable, &Self::_clock>();
    record.Construct(&Self::Construct);
}

namespace {
const RegisterComponent<UICostumeShopTabListPresenter> registeredUICostumeShopTabListPresenter;
}

}
