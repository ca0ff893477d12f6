#include "Engine/Injection/Container.h"
#include "Features/Shop/Offers/CashShopImageRepo.h"
#include "Features/Shop/Offers/MembershipChecker.h"
#include "Features/Shop/Offers/MerchandiseActivateService.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityDaemon.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Features/Shop/Offers/MerchandiseConditionChecker.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindOffers(Container& container) {
    container.BindInterfacesSingle<MembershipChecker>();
    container.BindSingle<MerchandiseConditionChecker>();
    container.BindSingle<CashShopImageRepo>();
    container.BindSingle<MerchandiseActivateService>();
    container.BindSingle<MerchandiseAvailabilityRepo>();
    container.BindInterfacesSingle<MerchandiseAvailabilityDaemon>().Eager();
}

const Framework::RegisterMainScenePart registeredShop("Shop", &BindOffers);

}

}
