/*
 * Keeps one of two scene objects active, depending on whether the pass record says that the paid
 * pass is activated. Show does the switch; it runs on enabling and again after either of the two
 * subscribed transactions, and OnDestroy ends the subscriptions.
 */
#include "Features/LiveOps/Season/Pass/Banner/UIVeskPassButtonPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIVeskPassButtonPresenter> registeredUIVeskPassButtonPresenter;
}

void UIVeskPassButtonPresenter::Construct(TransactionNotifier& notifier) {
    _changes += notifier.Subscribe(TransactionType::GetVeskPassInfo, [this](const auto&) { Show(); });
    // It may be paid late, in the village.
    _changes += notifier.Subscribe(TransactionType::BuyVeskPassByCash, [this](const auto&) { Show(); });
}

void UIVeskPassButtonPresenter::Show() {
    // Both objects are set on each call, so exactly one is active whatever state the scene had
    // them in before.
    _withoutPass->SetActive(!_record->IsActivatedPaidVeskPass);
    _withPass->SetActive(_record->IsActivatedPaidVeskPass);
}

void UIVeskPassButtonPresenter::Describe(ComponentRecord<UIVeskPassButtonPresenter>& record) {
    using Self = UIVeskPassButtonPresenter;
    record.Fields<&Self::_withoutPass, &Self::_withPass>();
    record.Injects<&Self::_record>();
    record.Construct(&Self::Construct);
    record.Operations<&Self::Show>();
}

}
