/*
 * Gives the ids of goods, shops, memberships and currencies distinct types, so that keys with the
 * same underlying value still differ to the compiler. Each struct only names itself to its base
 * and inherits the constructors; whatever a key can do comes from IntLike or StringLike. The
 * choice of base fixes whether an id is a number or a text.
 */
#pragma once

#include "Base/Types/StrongType.h"

// What is sold, and where.
namespace Nimb::Base {

// clang-format off
struct BadgeKey : IntLike<BadgeKey> { using IntLike::IntLike; };
struct CashShopInterruptionKey : StringLike<CashShopInterruptionKey> { using StringLike::StringLike; };
struct CashShopProductKey : IntLike<CashShopProductKey> { using IntLike::IntLike; };
struct CashShopRoamingModeButtonKey : StringLike<CashShopRoamingModeButtonKey> { using StringLike::StringLike; };
struct FunctionalItemKey : IntLike<FunctionalItemKey> { using IntLike::IntLike; };
struct ItemStoreKey : StringLike<ItemStoreKey> { using StringLike::StringLike; };
struct ItemStoreSalePoolKey : StringLike<ItemStoreSalePoolKey> { using StringLike::StringLike; };
struct MarketItemKey : IntLike<MarketItemKey> { using IntLike::IntLike; };
struct MembershipKey : StringLike<MembershipKey> { using StringLike::StringLike; };
struct MembershipPeriodicBenefitKey : StringLike<MembershipPeriodicBenefitKey> { using StringLike::StringLike; };
struct MerchandiseGroupKey : StringLike<MerchandiseGroupKey> { using StringLike::StringLike; };
// A text, while CashShopProductKey is a number, so neither can stand in for the other in a table.
struct MerchandiseKey : StringLike<MerchandiseKey> { using StringLike::StringLike; };
struct MerchandiseLiteMembershipKey : StringLike<MerchandiseLiteMembershipKey> { using StringLike::StringLike; };
struct MerchandiseMembershipKey : StringLike<MerchandiseMembershipKey> { using StringLike::StringLike; };
struct ProfileCardBackgroundKey : IntLike<ProfileCardBackgroundKey> { using IntLike::IntLike; };
struct ReferenceSalePoolKey : StringLike<ReferenceSalePoolKey> { using StringLike::StringLike; };
struct RewardTableKey : IntLike<RewardTableKey> { using IntLike::IntLike; };
// The text carries meaning: SeasonCurrency.h tells block from costume mileages by prefixes such as
// "CostumeMileage_".
struct SeasonCurrencyKey : StringLike<SeasonCurrencyKey> { using StringLike::StringLike; };
// clang-format on

}
