/*
 * Keeps a flag that is on while the player has a pass reward to take, and shows it as a dot. The
 * flag is worked out anew from season and record after each command that can change the answer:
 * experience, the whole pass, received levels or the purchase. The presenter only follows the flag
 * and decides nothing itself.
 */
#include "Features/LiveOps/Season/Pass/VeskPassRewardGreenDotFlag.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/LiveOps/Season/Pass/VeskPassSeason.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Model/Transactions/Commands/StoreCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<VeskPassRewardGreenDotFlagPresenter> registeredVeskPassRewardGreenDotFlagPresenter;
}

VeskPassRewardGreenDotFlag::VeskPassRewardGreenDotFlag(const VeskPassSeason& season, const VeskPassRecord& record,
                                                       TransactionNotifier& notifier, SignalBus& signals)
    : _season(season), _record(record) {
    const auto refresh = [this] { Refresh(); };
    _subscriptions += notifier.Subscribe<UpdateVeskPassExpCommand>(refresh);
    _subscriptions += notifier.Subscribe<UpdateVeskPassInfoCommand>(refresh);
    _subscriptions += notifier.Subscribe<UpdateReceivedRewardLevelCommand>(refresh);
    _subscriptions += notifier.Subscribe<ActivatedPaidVeskPassCommand>(refresh);
    // Set directly instead of through Refresh, because the record is emptied only after this
    // signal.
    _subscriptions += signals.Subscribe<ExpiredAllVeskPassSignal>([this](const auto&) { SetValueAndNotify(false); });
    Refresh();
}

void VeskPassRewardGreenDotFlag::Refresh() {
    const Level level = _season.Level();
    // At level 5, with free rewards taken up to 5 and paid ones up to 2, the flag is off without
    // the pass. Buying the pass turns it on, as levels 3 to 5 can then be taken.
    SetValueAndNotify(_season.IsOn() &&
                      (_record.LastReceivedFreeRewardLevel < level ||
                       (_record.IsActivatedPaidVeskPass && _record.LastReceivedSpecialRewardLevel < level)));
}

void VeskPassRewardGreenDotFlagPresenter::OnAwake() {
    if (_flag) _change = _flag->OnChange.Subscribe([this](bool) { Show(); });
}

// Without an injected flag the dot is hidden.
void VeskPassRewardGreenDotFlagPresenter::Show() { _dot->SetActive(_flag && _flag->Value()); }

void VeskPassRewardGreenDotFlagPresenter::Describe(ComponentRecord<VeskPassRewardGreenDotFlagPresenter>& record) {
    using Self = VeskPassRewardGreenDotFlagPresenter;
    record.Fields<&Self::_dot>();
    record.Injects<&Self::_flag>();
}

}
