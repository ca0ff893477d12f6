/*
 * Keeps the red dot for the gates in step with the tickets, the day of the last visit and the
 * feature lock. Opening or closing the panel stores today as viewed and puts the dot out. The
 * constructor sets the first value and then subscribes to the events that change it.
 */
#include "Features/Gacha/Pipos/Entrances/PerkPipoGachaRedDotFlag.h"

#include "Base/Time/Calendar.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Items/Inventories.h"

namespace Nimb::Game {

PerkPipoGachaRedDotFlag::PerkPipoGachaRedDotFlag(Framework::GlobalEventBus& globalEventBus, GameEventBus& gameEventBus,
                                                 const FunctionalItemInventory& inventory,
                                                 const FunctionalItemTable& functionalItemTable,
                                                 PreferenceCollection& preferenceCollection, const Calendar& calendar,
                                                 Framework::IFeatureLock& featureLock)
    : _inventory(inventory),
      _functionalItemTable(functionalItemTable),
      _preferenceCollection(preferenceCollection),
      _calendar(calendar),
      _featureLock(featureLock) {
    Refresh();
    _subscriptions += gameEventBus.OnOpenPipoGachaMainPanel.Subscribe([this] { HandleOnOpenPipoGachaMainPanel(); });
    _subscriptions += gameEventBus.OnClosePipoGachaMainPanel.Subscribe([this] { HandleOnClosePipoGachaMainPanel(); });
    _subscriptions += globalEventBus.OnGameDatePassed.Subscribe([this](GameDate today) {
        // A player who has the panel open at the change of day is already looking, so the new day
        // counts as viewed at once.
        if (_opened) SetLastViewed(today);
    });
    // The lock is one of the three conditions, so the dot is worked out again once the feature
    // opens.
    _subscriptions += featureLock.SubscribeOneShot(FeatureType::PipoGacha, [this] { Refresh(); });
}

void PerkPipoGachaRedDotFlag::Refresh() {
    const int tickets =
        FunctionalItemUtils::GetTotalAmounts(FunctionalDefinitionGroup::PipoGacha, _inventory, _functionalItemTable);
    // With nothing stored the day is 0, so a player who has never looked counts as not having
    // looked today.
    const GameDate lastViewed(_preferenceCollection.LastGameDataViewedPerkPipoGacha.GetOrDefault(0));
    // The day must be strictly earlier: if 100 is stored and today is 101, tickets light the dot,
    // and once a visit has stored 101 they no longer do.
    SetValueAndNotify(tickets > 0 && lastViewed < _calendar.Today() && _featureLock.IsUnlocked(FeatureType::PipoGacha));
}

void PerkPipoGachaRedDotFlag::SetLastViewed(GameDate day) {
    _preferenceCollection.LastGameDataViewedPerkPipoGacha.Set(day.GetValue());
    SetValueAndNotify(false);
}

void PerkPipoGachaRedDotFlag::HandleOnOpenPipoGachaMainPanel() {
    _opened = true;
    SetLastViewed(_calendar.Today());
}
void PerkPipoGachaRedDotFlag::HandleOnClosePipoGachaMainPanel() {
    _opened = false;
    // Stores the day again, as it may have changed since the panel was opened.
    SetLastViewed(_calendar.Today());
}

namespace {
const RegisterComponent<UIPerkPipoGachaRedDotFlagPresenter> registeredUIPerkPipoGachaRedDotFlagPresenter;
}

}
