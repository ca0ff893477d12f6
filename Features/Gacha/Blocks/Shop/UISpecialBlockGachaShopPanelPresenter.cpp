/*
 * Runs the shop panel, with its tabs, the list of machine cells and the season's mileage among the
 * currencies. Both ways of loading fill the tabs and currencies first and then select a tab, which
 * replaces _machineListInTab; the cells, the lookups and the marking as seen all work on that
 * list. Clicks and a load with a key both open a machine through _opening. A new date or a changed
 * daily limit refreshes what is shown without leaving the tab, and GetAsync finds a cell by a text
 * id and scrolls to it.
 */
#include "Features/Gacha/Blocks/Shop/UISpecialBlockGachaShopPanelPresenter.h"

#include <algorithm>

#include "Base/Collections/Lists.h"
#include "Base/Time/ClockUtils.h"
#include "Base/Types/Flags.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Tables/Gacha/SpecialBlockGachaTables.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Text.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Tweens/TransformTweens.h"
#include "Features/Gacha/Blocks/Entrances/SpecialBlockMachineNewDotService.h"
#include "Features/Gacha/Blocks/Machines/SpecialBlockGachaMachineDetailPopupOpener.h"
#include "Features/Gacha/Blocks/Shop/UISpecialBlockGachaMachineCellPresenter.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Framework/Widgets/Currencies/ShowTopCurrencyListBehaviour.h"
#include "Framework/Widgets/Currencies/UITopCurrencyList.h"
#include "Framework/Widgets/Lists/ListViews.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Transactions/Commands/GachaCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

void UISpecialBlockGachaShopPanelPresenter::OnAwake() {
    // The list starts empty; ShowTab gives it a count, and GetCell then fills the items it asks
    // for.
    _listView->Initialize(0, [this](ListView&, int index) { return GetCell(index); });
    _subscriptions += _tabButtonGroup->OnSelectTab.Subscribe([this](int index) { ShowTab(index); });
}

void UISpecialBlockGachaShopPanelPresenter::OnStart() {
    _subscriptions += _globalEvents->OnGameDatePassed.Subscribe([this](GameDate) { HandleOnGameDatePassed(); });
    _subscriptions += _notifier->Subscribe<UpdateSpecialBlockGachaDailyLimitCommand>([this](const auto& command) {
        const SpecialBlockMachineKey machine = command.NewRecord.MachineKey;
        // A machine of another tab or out of view has no shown cell, and gets its present price
        // when a cell is next loaded with it.
        auto* cell = (*_machines)[machine].IsDailyResetMachine() ? FindCell(machine) : nullptr;
        if (cell) cell->UpdatePrice();
    });
}

void UISpecialBlockGachaShopPanelPresenter::OnDestroy() {
    _subscriptions.Dispose();
    // The open tab is never left by ShowTab when the panel closes, so its machines are marked
    // here.
    MarkShownAsSeen();
    _gameEvents->OnCloseSpecialBlockGachaShopPanel();
}

void UISpecialBlockGachaShopPanelPresenter::LoadContents() {
    UpdateTabs();
    UpdateTopCurrencyList();
    SelectTab(0);
}

void UISpecialBlockGachaShopPanelPresenter::LoadContents(SpecialBlockMachineKey machine) {
    UpdateTabs();
    UpdateTopCurrencyList();
    // A machine in no tab gives -1, which max turns into 0, so the first tab opens instead.
    SelectTab(std::max(_tabs->IndexOf([&](const auto& tab) { return Contains(tab.MachineKeys(), machine); }), 0));
    const int index = IndexOf(machine);
    // The search above used the tab's own keys, while a recommended tab may list others, so the
    // machine can still be missing here.
    if (index < 0) return;
    _listView->MoveToItem(index);
    _opening.Run([&] { return OpenMachineAsync(machine); });
}

void UISpecialBlockGachaShopPanelPresenter::UpdateTabs() {
    // The buttons have to exist before the loop reaches them by index.
    _tabButtonGroup->Resize(_tabs->Count(), *_container);
    for (int i = 0; i < _tabs->Count(); ++i) {
        const SpecialBlockGachaMachineTabInfo& tab = (*_tabs)[i];
        Framework::UIElementTabButton& button = (*_tabButtonGroup)[i];
        button.SetText((*_textRepo)[tab.Name]);
        button.SetIconAsync(AssetCatalog::Instance().LoadAsync<Sprite>(tab.Icon));
        // One new machine is enough to give the whole tab its dot.
        button.SetActiveNew(
            std::ranges::any_of(tab.MachineKeys(), [this](const auto& key) { return _newDots->IsNew(key); }));
        button.SetActiveGreenDot(false);
    }
}

void UISpecialBlockGachaShopPanelPresenter::UpdateTopCurrencyList() {
    const auto season = _seasonCurrencies->GetActivatedSeasonBlockMileage(ClockUtils::Now(*_clock));
    if (!season) return;
    if (auto* list = _topCurrencyList->Expose()) list->SetSeasonBlockMileage(*season);
    // Adds to the flags already shown, so the other currencies stay.
    _topCurrencyList->UpdateFlag(_topCurrencyList->CurrentCurrencyType() | UICurrencyType::SeasonBlockMileage);
}

void UISpecialBlockGachaShopPanelPresenter::SelectTab(int index) {
    // ShowTab is called by hand below; with a notification OnSelectTab would run it a second time.
    _tabButtonGroup->SelectTabWithoutNotify(index);
    ShowTab(index);
}

void UISpecialBlockGachaShopPanelPresenter::ShowTab(int index) {
    // What the player leaves behind he has seen.
    MarkShownAsSeen();
    _lastSelectedTab = index;
    // Has to follow the marking above, which still reads the machines of the tab being left. On
    // the first call there are none, and nothing is marked.
    _machineListInTab = MachinesOf((*_tabs)[index]);
    (*_tabButtonGroup)[index].SetActiveNew(false);
    // Without the 0, two tabs with equally many machines would give the list the same count twice.
    _listView->SetItemCount(0);
    _listView->SetItemCount(static_cast<int>(_machineListInTab.size()));
    _listView->RefreshAllShownItems();
}

void UISpecialBlockGachaShopPanelPresenter::MarkShownAsSeen() {
    for (const SpecialBlockMachineKey& machine : _machineListInTab) _newDots->SetSeen(machine);
}

const std::vector<SpecialBlockMachineKey>& UISpecialBlockGachaShopPanelPresenter::MachinesOf(
    const SpecialBlockGachaMachineTabInfo& tab) const {
    if (!tab.IsRecommendedTab()) return tab.MachineKeys();
    const auto* recommended = _recommendations->TryGetRecommendMachineKeys(ClockUtils::Now(*_clock));
    // Null means that nothing is recommended at this time, and the tab falls back to its raw keys.
    return recommended ? *recommended : tab.RawMachineKeys();
}

// Gives the place within the open tab, not within the table, or -1 for a machine that is not
// listed there.
int UISpecialBlockGachaShopPanelPresenter::IndexOf(SpecialBlockMachineKey machine) const {
    const auto found = std::ranges::find(_machineListInTab, machine);
    return found == _machineListInTab.end() ? -1 : static_cast<int>(found - _machineListInTab.begin());
}

UISpecialBlockGachaMachineCellPresenter* UISpecialBlockGachaShopPanelPresenter::FindCell(
    SpecialBlockMachineKey machine) const {
    const ListViewItem* item = _listView->FindShownItem(IndexOf(machine));
    return item ? item->GetComponent<UISpecialBlockGachaMachineCellPresenter>() : nullptr;
}

ListViewItem* UISpecialBlockGachaShopPanelPresenter::GetCell(int index) {
    if (index < 0 || index >= std::ssize(_machineListInTab)) return nullptr;
    ListViewItem& item = _listView->NewListViewItem();
    auto& cell = *item.GetComponent<UISpecialBlockGachaMachineCellPresenter>();
    // Items are used again, so the injection and the callback are set up only the first time,
    // while the contents are loaded on each call. The injection has to come first, since
    // LoadContents reads the injected table and services.
    if (item.InjectOnce(*_container)) {
        cell.Init([this](SpecialBlockMachineKey machine) { _opening.Run([&] { return OpenMachineAsync(machine); }); });
    }
    cell.LoadContents(_machineListInTab[static_cast<std::size_t>(index)]);
    return &item;
}

Task<> UISpecialBlockGachaShopPanelPresenter::OpenMachineAsync(SpecialBlockMachineKey machine) {
    // Comes before UpdateNewDot, because the cell asks the same service whether its machine is
    // new.
    _newDots->SetSeen(machine);
    if (auto* cell = FindCell(machine)) cell->UpdateNewDot();
    co_await IfAlive(*this, _detailPopupOpener->PromptAsync(machine));
    // A day may have begun meanwhile.
    _newDots->SetSeen(machine);
}

void UISpecialBlockGachaShopPanelPresenter::HandleOnGameDatePassed() {
    UpdateTabs();
    UpdateTopCurrencyList();
    // UpdateTabs may have given the open tab its dot again, though the player is looking at it. A
    // negative index means that no tab has been shown yet.
    if (_lastSelectedTab >= 0) (*_tabButtonGroup)[_lastSelectedTab].SetActiveNew(false);
    _listView->RefreshAllShownItems();
}

// Takes a tab and a machine joined by a dot: "2.abc" means the tab whose Index is 2, wherever it
// stands in the row, and the machine abc in it. The result is null if either is not found.
Task<SceneObject*> UISpecialBlockGachaShopPanelPresenter::GetAsync(std::optional<std::string> argument) {
    const std::string id = argument.value_or("");
    const std::size_t dot = id.find('.');
    const auto number = ParseInt(id.substr(0, dot));
    const int tab = number ? _tabs->IndexOf([&](const auto& row) { return row.Index == *number; }) : -1;
    // Without a dot substr takes the whole text, so "2" alone would still find a tab; it is turned
    // away here, before the open tab changes.
    if (tab < 0 || dot == std::string::npos) co_return nullptr;
    SelectTab(tab);
    const int index = IndexOf(SpecialBlockMachineKey(id.substr(dot + 1)));
    if (index < 0) co_return nullptr;
    co_return co_await IfAlive(*this, ScrollToAsync(index));
}

Task<SceneObject*> UISpecialBlockGachaShopPanelPresenter::ScrollToAsync(int index) {
    constexpr float durationOfWholeView = 0.6f;
    // The tab may have changed just now, and a frame gives the list time to lay out its items
    // before a place is calculated from them.
    co_await IfAlive(*this, NextFrame());
    const Vector2 place = Framework::CalculateFocusPosition(*_listView, index);
    const float duration = Framework::CalculateFocusDuration(*_listView, place, durationOfWholeView);
    TweenLocalPosition(_listView->Content(), {place.x, place.y, 0}, duration);
    // The tween is not awaited itself, so its duration is waited out, and one more frame lets the
    // list bring up the cell at the new place.
    co_await IfAlive(*this, Delay(duration));
    co_await IfAlive(*this, NextFrame());
    // The cell can still be out of view after the scrolling, and then the result is null.
    const ListViewItem* cell = _listView->FindShownItem(index);
    co_return cell ? &cell->Owner() : nullptr;
}

void UISpecialBlockGachaShopPanelPresenter::Describe(ComponentRecord<UISpecialBlockGachaShopPanelPresenter>& record) {
    using Self = UISpecialBlockGachaShopPanelPresenter;
    record.Fields<&Self::_listView, &Self::_tabButtonGroup, &Self::_topCurrencyList>();
    record.Injects<&Self::_tabs, &Self::_recommendations, &Self::_machines, &Self::_seasonCurrencies, &Self::_newDots,
                   &Self::_detailPopupOpener, &Self::_notifier, &Self::_globalEvents, &Self::_gameEvents,
                   &Self::_textRepo, &Self::_clock, &Self::_container>();
}

namespace {
const RegisterComponent<UISpecialBlockGachaShopPanelPresenter> registeredUISpecialBlockGachaShopPanelPresenter;
}

}
