/*
 * Runs the panel that holds the books as tabs. A chosen tab comes back from the button group as an
 * event, and ShowTab then sets the state and reports the visit. Signals about detail popups, block
 * unlocks and Pipo sets all lead to RefreshDot, which asks CollectionDots again. Locked tabs are
 * refused at the click with an alert.
 */
#include "Features/Collections/Panel/UICollectionBookPanelPresenter.h"

#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Collections/Books/CollectionSignals.h"
#include "Features/Collections/Panel/CollectionDots.h"
#include "Features/Collections/Pipos/PipoCollectionBookPanelServant.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Framework/System/Signals/GlobalSignals.h"

namespace Nimb::Game {

using Framework::Reselection;

void UICollectionBookPanelPresenter::OnStart() {
    // Takes any arguments and ignores them, so one lambda serves events of different shapes.
    const auto refresh = [this](const auto&...) { RefreshDot(); };
    _subscriptions += _signalBus->Subscribe<OpenCollectionDetailPopupSignal>(refresh);
    _subscriptions += _signalBus->Subscribe<Framework::UpdateBlockUnlockSignal>(refresh);
    _subscriptions += _pipoCollectionBookPanelServant->OnUpdateCellStatus.Subscribe(refresh);
    _subscriptions += _tabButtonGroup->OnSelectTab.Subscribe([this](int tab) { ShowTab(static_cast<Tab>(tab)); });
    // The answer goes back through canClick, which is a reference. The alert belongs here because
    // a refused click does not reach ShowTab.
    _subscriptions += _tabButtonGroup->CanClickTabPredicate.Subscribe([this](int tab, bool& canClick) {
        canClick = !IsLocked(static_cast<Tab>(tab));
        if (!canClick) _alert->Pop(TutorialTextKeys::AlertFeatureLocked);
    });
    // There may be none in the world.
    (*_tabButtonGroup)[static_cast<int>(Tab::Badges)].Owner().SetActive(_badgeItemTable->Count() > 0);
    // Whoever has opened the panel may have chosen a tab already.
    if (_tabButtonGroup->ActiveIndex() >= 0) return ShowTab(static_cast<Tab>(_tabButtonGroup->ActiveIndex()));
    // This must come after the subscriptions above, because ShowTab is reached through
    // OnSelectTab. A tab chosen before them raised its event too early to be heard here, which is
    // why that case calls ShowTab itself.
    SelectTab(FirstTab());
}

// Takes the first unlocked tab in the order of the buttons. With blocks locked and Pipos open it
// gives Pipos. If all three are locked it falls back to blocks, so there is always a tab to show.
UICollectionBookPanelPresenter::Tab UICollectionBookPanelPresenter::FirstTab() const {
    for (const Tab tab : {Tab::Blocks, Tab::Pipos, Tab::Badges}) {
        if (!IsLocked(tab)) return tab;
    }
    return Tab::Blocks;
}

bool UICollectionBookPanelPresenter::IsLocked(Tab tab) const {
    switch (tab) {
        case Tab::Blocks: return _featureLock->IsLocked(FeatureType::BlockCollection);
        case Tab::Pipos: return _featureLock->IsLocked(FeatureType::PipoCollection);
        case Tab::Badges: break;
    }
    // Badges need an unlocked feature and at least one entry in the table. This matches OnStart,
    // which hides the button when the table is empty.
    return _badgeItemTable->Count() == 0 || _featureLock->IsLocked(FeatureType::PinBadgeCollectionInventory);
}

void UICollectionBookPanelPresenter::SelectTab(Tab tab) { _tabButtonGroup->SelectTab(static_cast<int>(tab)); }

void UICollectionBookPanelPresenter::ShowTab(Tab tab) {
    using enum PlayEventType;
    // The number of the tab is the number of the state, so Pipos sets state 1.
    _tabFSM->SetStateWithoutTransition(static_cast<int>(tab));
    // Badges have no play events, so only the state changes for them.
    if (tab == Tab::Badges) return;
    const bool isBlocks = tab == Tab::Blocks;
    // Two events are raised for each visit. CollectionWays lists the same kinds, so a change here
    // must be matched there.
    _globalEventBus->OnPlayEvent(isBlocks ? EnterVeskCollectionBook : EnterPipoCollectionBook, {});
    _globalEventBus->OnPlayEvent(
        isBlocks ? Event_VeskCollectionBook_ClientCheckOnly : Event_PipoCollectionBook_ClientCheckOnly, {});
}

void UICollectionBookPanelPresenter::OnEnable() {
    _preference->EnableCollectionButtonNewDot.Set(false);
    RefreshDot();
}

void UICollectionBookPanelPresenter::Refresh() {
    RefreshDot();
    // The dots are this panel's own work. The signal lets others that subscribe bring their
    // contents up to date.
    _signalBus->Fire<CollectionPanelRefresh>();
}

void UICollectionBookPanelPresenter::RefreshDot() {
    // Sets both dots each time, also to false, so an old dot goes away once its reason is gone.
    const auto show = [this](Tab tab, CollectionDots::Dots dots) {
        auto& button = (*_tabButtonGroup)[static_cast<int>(tab)];
        button.SetActiveGreenDot(dots.Green);
        button.SetActiveNew(dots.New);
    };
    show(Tab::Blocks, _dots->OfBlocks());
    show(Tab::Pipos, _dots->OfPipos());
    show(Tab::Badges, _dots->OfBadges());
}

void UICollectionBookPanelPresenter::Describe(ComponentRecord<UICollectionBookPanelPresenter>& record) {
    using Self = UICollectionBookPanelPresenter;
    record.Fields<&Self::_tabButtonGroup, &Self::_tabFSM, &Self::_blockCollectionInventory>();
    record.Operations<&Self::HandleOnClickBlockInventory, &Self::HandleOnClickCloseInventory>();
    record.Injects<&Self::_preference, &Self::_badgeItemTable, &Self::_dots, &Self::_pipoCollectionBookPanelServant,
                   &Self::_featureLock, &Self::_signalBus, &Self::_globalEventBus, &Self::_alert>();
}

namespace {
const RegisterComponent<UICollectionBookPanelPresenter> registeredUICollectionBookPanelPresenter;
}

}
