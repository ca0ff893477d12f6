#include "Features/Shop/CashShop/Purchases/PeriodicRewardService.h"

#include "Features/Shop/Offers/MerchandiseConditionChecker.h"
#include "Game/Openers/VillageModes.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CashShopApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

Task<> PeriodicRewardService::RequestPeriodicRewardAsync(MerchandiseKey key) {
    if (!_checker.CanReceiveDailyReward(key)) co_return;
    co_await CommitAsync(_transactor, _cashShopApi.ReceiveDailyRewardOfPeriodicMerchandiseIndirectAsync(key));
    if (_mails) _mails->Refresh();
}

}
