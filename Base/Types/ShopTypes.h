/*
 * Names the fixed choices that shop code passes around: grades, categories, payment kinds, and the
 * sources and actions of shop visits. Only UICurrencyType is a bit set; the others hold one value
 * at a time, numbered from 0 in the order written, so inserting one in the middle renumbers those
 * after it.
 */
#pragma once

#include "Base/Types/Flags.h"

namespace Nimb::Base {

enum class BadgeGrade { Common, Shine };
enum class CostumeGrade { Standard, Unique, Premium, Limited };
enum class CostumeShopCategoryType { Limited, Mileage, Standard };
enum class MembershipType { Cash, Lite };
enum class MerchandiseKind { Package, Periodic };
enum class TimeCurrencyPayKind { Advertisement, Crystal };

// The currencies that a screen shows.
enum class UICurrencyType {
    // Each currency owns one bit, so a new one takes the next free shift. GreenEssence |
    // TourTicket is 1 | 16 = 17.
    None = 0,
    GreenEssence = 1 << 0,
    Crystal = 1 << 1,
    PerkPipoGachaTicket = 1 << 2,
    BlockPiece = 1 << 3,
    TourTicket = 1 << 4,
    TourToken = 1 << 5,
    BlockTutorialHint = 1 << 6,
    HappinessPoint = 1 << 7,
    CleanRobot = 1 << 8,
    SpecialBlockGachaTicket = 1 << 9,
    PipoPickup = 1 << 10,
    RenovationPermit = 1 << 11,
    CreatorCredit = 1 << 12,
    BlockMileage = 1 << 13,
    CostumeMileage = 1 << 14,
    SeasonBlockMileage = 1 << 15,
    SeasonCostumeMileage = 1 << 16,
    PlayConditionCount = 1 << 17,
    MultiPlayToken = 1 << 18,
    NameChangeTicket = 1 << 19,
};
// Opts this enumeration in as a set of flags; the others in this header stay plain.
template <>
inline constexpr bool IsFlags<UICurrencyType> = true;

// How players came to the shops and what they did there.
enum class VisitCashShopSource { CashShopButton, PackageButton, PackageBanner, Interruption, AcquisitionGuide };
enum class VisitCashShopAction { VisitCashShop, ViewProduct, TryPurchase, PurchaseComplete };
enum class VisitCostumeShopSource { CostumeShopButton };
enum class VisitCostumeShopAction { VisitCostumeShop, ViewCostumeItem, TryPurchase, PurchaseComplete, PurchaseFail };
// The currency that was short.
enum class FailPurchaseCostumeItemReason { SeasonCurrency, CostumeMileage, Crystal, Coin };

}
