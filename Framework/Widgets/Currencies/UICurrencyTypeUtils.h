#pragma once

#include "Base/Records/ItemKey.h"
#include "Base/Types/ShopTypes.h"
#include "Framework/Widgets/Fwd.h"

// Sets of currencies.
namespace Nimb::Framework::UICurrencyTypeUtils {

constexpr bool IsNone(UICurrencyType currencies) { return currencies == UICurrencyType::None; }
constexpr bool Contains(UICurrencyType currencies, UICurrencyType other) { return (currencies & other) == other; }
// Of a single currency. Throws an ArgumentException for sets, and for those that no single item stands for.
ItemKey ToItemKey(UICurrencyType currency, const FunctionalItemTable& functionalItemTable);

}
