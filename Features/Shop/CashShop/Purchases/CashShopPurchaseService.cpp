#include "Features/Shop/CashShop/Purchases/CashShopPurchaseService.h"

#include "Base/Types/Value.h"
#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Shop/CashShop/Panel/UICashShopPanelPresenter.h"
#include "Framework/Screens/Messages/SystemPopupOpener.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Game/Rules/Payments/EnoughChecker.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Records/Wire/Errors.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CashShopApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

using Framework::PurchasePriceModel;

PurchasePriceModel CashShopPurchaseService::GetPrice(const MerchandisePackageInfo& package) const {
    switch (package.PriceType) {
        case CashShopPriceType::Currency: {
            const Price price = package.PriceItems.ToPrice().value_or(Price());
            return PurchasePriceModel::Currency(price, price.Amount - _enoughChecker.GetInsufficient(price));
        }
        case CashShopPriceType::Cash: return PurchasePriceModel::Cash("");
        case CashShopPriceType::Advertisement: return PurchasePriceModel::Advertisement();
        case CashShopPriceType::Free: return PurchasePriceModel::Free();
    }
    ThrowOutOfRange("PriceType", static_cast<int>(package.PriceType));
}

Task<std::optional<ItemUpdateCommitResult>> CashShopPurchaseService::PurchasePackageAsync(
    MerchandiseKey key, std::optional<std::string> adContextId) {
    // Several may run at once, so each has a key of its own.
    const Object purchase;
    const Subscription uninterrupted = _interruptionLock.BeginForceLockScope(purchase);
    const MerchandisePackageInfo& package = (*_script.MerchandisePackageTable)[key];
    if (package.RequireCash()) {
        _alert.Pop_NotYetImplemented();
        co_return std::nullopt;
    }
    const RewardItems& price = package.PriceItems;
    if (!price.IsEmpty() && _notEnoughOpener.CheckAndAlertNotEnough(price.ToRewardGroup())) co_return std::nullopt;

    const auto result = co_await IfAlive(
        *this, _cashShopApi.BuyMerchandiseByCurrencyAsync(MerchandiseKind::Package, key, std::move(adContextId)));
    if (result.Failed()) {
        ShowErrorCodeAndCloseCashShopAsync(std::string(EnumName(*result.TryGetError())));
        co_return std::nullopt;
    }
    const CommitResults committed = TransactorUtils::ForceCommit(_transactor, result);
    co_return ItemUpdateCommitResult(result.TryGetResponse()->itemupdateresult(), committed);
}

Task<> CashShopPurchaseService::ShowErrorCodeAndCloseCashShopAsync(std::string errorCode) {
    co_await IfAlive(*this, _systemPopupOpener.Open(TermTextKeys::Error, [errorCode](const auto& builder) {
        return builder.ShowDescription(Format(CashShopTextKeys::FailedToProcess, ParseIntErrorId(errorCode)))
            .ShowCloseButton(FormattedTextKey(TermTextKeys::OK))
            .WaitAsync();
    }));
    _panelStack.TryRemoveLastImmediate<UICashShopPanelPresenter>();
    _popupStack.CloseAll();
}

}
