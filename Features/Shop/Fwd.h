/*
 * Forward declares types that shop headers name, so those headers can hold pointers or references
 * to them without including the full definitions. Code that uses their members or needs their size
 * must include the defining header itself.
 */
#pragma once

#include "Features/Purchases/Fwd.h"
#include "Game/Flows/Fwd.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Base {
// A type must be declared in the namespace that defines it. The same name in another namespace
// would be a new type that is never completed.
class RewardItems;
}
namespace Nimb::Data {
class BlockDetailTable;
class CashShopInterruptionDailySeenRegistry;
class CashShopInterruptionTable;
class CashShopRoamingModeButtonTable;
class MembershipPeriodicBenefitTable;
class MembershipTable;
class MerchandiseLiteMembershipTable;
class MerchandiseRegistry;
// A scoped enum declared without an underlying type has int and is complete here, so it can
// already be passed by value. Its definition must keep int too, or the two declarations conflict.
enum class BenefitType;
enum class CashShopTabKey;
enum class DetailPopupType;
struct CashShopTabInfo;
struct MembershipPeriodicBenefitInfo;
struct TimeCurrencyInfo;
struct MerchandiseGroupInfo;
struct MerchandiseLiteMembershipInfo;
struct MerchandiseMembershipInfo;
struct MerchandisePackageInfo;
struct MerchandisePeriodicInfo;
}
namespace Nimb::Framework {
class ShowTopCurrencyListBehaviour;
class UIContentsLoaderCostume;
class UIContentsLoaderItemInfo;
class UICostumeItemListPresenter;
class UIElementPrice;
class UIElementTimer;
class UIItemSimpleTooltipOpener;
}
namespace Nimb::Network {
struct ICashShopApi;
}

// What players buy, and what is on offer just now.
namespace Nimb::Game {

class CashShopDetailPopupOpener;
class CashShopImageRepo;
class CashShopLoggingContext;
class CashShopLoggingContextProvider;
class CashShopPanelNewDotService;
class CashShopPurchaseFlow;
class CashShopPurchaseService;
class MembershipSubscribedPopupOpener;
class MerchandiseActivateService;
class MerchandiseAvailabilityRepo;
class MerchandiseConditionChecker;
class PeriodicRewardService;
class PurchaseFailurePopups;
class SubscriptionPurchaseFlow;
struct MerchandiseAvailability;
struct MerchandiseLiteMembershipAvailability;
struct MerchandisePeriodicAvailability;

}
