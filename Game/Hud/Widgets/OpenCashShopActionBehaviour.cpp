/*
 * Opens the cash shop when the action is executed, after ruling out a missing opener, a locked
 * feature and a tab that is already on screen, in that order. The last two cases pop an alert
 * instead. The lock and the alert are optional: without a lock the shop counts as unlocked, and
 * without an alert the refusal is silent.
 */
#include "Game/Hud/Widgets/OpenCashShopActionBehaviour.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Openers/Shops.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<OpenCashShopActionBehaviour> registeredOpenCashShopActionBehaviour;
}

void OpenCashShopActionBehaviour::Execute() {
    if (!_cashShopOpener) return;
    if (_featureLock && _featureLock->IsLocked(FeatureType::CashShop)) {
        if (_alert) _alert->Pop(TutorialTextKeys::AlertFeatureLocked);
        return;
    }
    // Stays empty unless the currency tab is wanted. The check for a tab already shown is then
    // skipped, and the opener is called without a tab.
    std::optional<CashShopTabKey> tab;
    if (_openForCurrency) tab = CashShopTabKey::Currency;
    if (tab && _cashShopOpener->IsShown(*tab)) {
        if (_alert) _alert->Pop(CashShopTextKeys::AlertTabAlreadyOpened);
        return;
    }
    _cashShopOpener->OpenAsync(VisitCashShopSource::CashShopButton, tab);
}

void OpenCashShopActionBehaviour::Describe(ComponentRecord<OpenCashShopActionBehaviour>& record) {
    using Self = OpenCashShopActionBehaviour;
    record.Extends<Base::ActionBehaviour>();
    record.Fields<&Self::_openForCurrency>();
    record.Injects<&Self::_cashShopOpener, &Self::_featureLock, &Self::_alert>();
}

}
