/*
 * Watches committed purchases for a clean robot kit and then offers the player a shortcut to the
 * robot list. The constructor subscribes to BuyMerchandise transactions, and the callback filters
 * them by game mode and content. A match starts a task that waits for the purchase flow to end,
 * asks the player, and swaps the shop for the list.
 */
#include "Features/Shop/CashShop/Purchases/FunctionalItemPurchaseListener.h"

#include <algorithm>

#include "Base/Types/KeySets.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Await.h"
#include "Features/Shop/CashShop/Panel/UICashShopPanelPresenter.h"
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseFlow.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Events/GameModes.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

FunctionalItemPurchaseListener::FunctionalItemPurchaseListener(
    TransactionNotifier& notifier, const FunctionalItemTable& items, CommonPopupOpener& commonPopupOpener,
    Framework::PopupOpener& popupOpener, Framework::PanelStack& panelStack, Later<CashShopPurchaseFlow> purchases,
    const ICurrentGameMode& gameMode)
    : _items(items),
      _commonPopupOpener(commonPopupOpener),
      _popupOpener(popupOpener),
      _panelStack(panelStack),
      _purchases(purchases),
      _gameMode(gameMode) {
    _purchase = notifier.Subscribe(TransactionType::BuyMerchandise, [this](const Transaction& transaction) {
        // The mode is read when the transaction arrives, not after the wait that follows. Outside
        // MyVillage a kit brings no offer, and none is made up for later.
        const bool isAtHome = _gameMode.CurrentGameModeKey() == GameModeKeys::MyVillage;
        // The task is started and not awaited, so the notifier is not held up by the popup.
        if (isAtHome && ContainsCleanRobotKit(transaction)) AskGoToCleanRobotListAsync();
    });
}

bool FunctionalItemPurchaseListener::ContainsCleanRobotKit(const Transaction& transaction) const {
    // Not each purchase changes functional items. Without that command there is nothing to search
    // and the answer is false.
    const auto update = transaction.TryGet<UpdateFunctionalItemListCommand>();
    return update && std::ranges::any_of(update->Items, [this](const auto& item) {
               // A key that the table does not know gives null and is passed over. One kit among
               // several items is enough, and several kits still lead to one question.
               const FunctionalItemInfo* info = _items.TryGet(item.Key);
               return info && info->DefinitionGroup == FunctionalDefinitionGroup::CleanRobotKit;
           });
}

Task<> FunctionalItemPurchaseListener::AskGoToCleanRobotListAsync() {
    // First the player sees what he got.
    co_await WaitWhile([this] { return _purchases->IsPurchasing(); });
    const bool isWanted = co_await _commonPopupOpener.Open(FormattedTextKey(CleanRobotKitTextKeys::GoToUnlockTitle))
                              .ShowDescription(FormattedTextKey(CleanRobotKitTextKeys::GoToUnlockDesc))
                              .ShowActionButton(FormattedTextKey(TermTextKeys::Shortcut))
                              .WaitAsync();
    // A player who declines keeps the shop as it is.
    if (!isWanted) co_return;
    // The shop panel goes first, so that the list does not open on top of it.
    _panelStack.TryRemoveLastImmediate<UICashShopPanelPresenter>();
    co_await _popupOpener.OpenAsync("UICleanRobotListPopup");
}

}
