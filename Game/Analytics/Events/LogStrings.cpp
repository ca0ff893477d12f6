/*
 * Spells enum values by their position: each ToLogString hands its list of names to NameOf, which
 * uses the value as an index. A list must therefore follow its enum's order from zero, and a value
 * put in the middle of an enum shifts the names after it.
 */
#include "Game/Analytics/Events/LogStrings.h"

#include "Engine/Core/Errors.h"

namespace Nimb::Game {

namespace {

// Count is deduced from the list in the call, so the bound follows the list. An enum value added
// without a name still compiles and throws only when it is logged.
template <class Enum, std::size_t Count>
std::string NameOf(Enum value, const char* const (&names)[Count]) {
    // A negative value becomes a huge unsigned number, so one comparison covers both ends. With
    // three names, 2 passes and 3 throws.
    const auto index = static_cast<std::size_t>(value);
    if (index >= Count) throw ArgumentOutOfRangeException("value");
    return names[index];
}

}

std::string ToLogString(VisitCashShopSource source) {
    return NameOf(source, {"cashshop_button", "package_icon", "package_banner", "interruption", "acquisition_guide"});
}
std::string ToLogString(VisitCashShopAction action) {
    return NameOf(action, {"visit_cashshop", "view_product", "purchase_try", "purchase_complete"});
}
std::string ToLogString(VisitCostumeShopSource source) { return NameOf(source, {"costumeshop_button"}); }
std::string ToLogString(VisitCostumeShopAction action) {
    return NameOf(action, {"visit_costumeshop", "view_item", "purchase_try", "purchase_complete", "purchase_fail"});
}
std::string ToLogString(FailPurchaseCostumeItemReason reason) {
    return NameOf(reason, {"season_currency", "costume_mileage", "crystal", "coin"});
}
std::string ToLogString(LogoutSource source) {
    return NameOf(source, {"nimb_tutorial", "setting", "setting_connect_account"});
}
std::string ToLogString(ShareSheet::Result result) { return NameOf(result, {"unknown", "shared", "not_shared"}); }

}
