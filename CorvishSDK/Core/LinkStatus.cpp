/*
 * Turns the links of an account into a list of names in a fixed order, and names the flags that
 * its record carries.
 */
#include "CorvishSDK/Core/LinkStatus.h"

#include "CorvishSDK/Core/LoginData.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

std::string LinkStatus::ToString() const { return Join(",", ToStringArray()); }

std::vector<std::string> LinkStatus::ToStringArray() const {
    // A guest has no other name beside it: with guest and google both set, the list is just
    // "guest".
    if (guest) return {"guest"};
    std::vector<std::string> names;
    const auto add = [&](bool isSet, const char* name) {
        if (isSet) names.push_back(name);
    };
    add(facebook, "facebook");
    add(google, "google");
    add(gpgs, "gpgs");
    add(apple, "apple");
    add(steam, "steam");
    // The e-mail is no flag of this struct but comes from the shared login state, so the same
    // links give another list after a logout.
    add(LoginData::IsLoggedIn(), "email");
    return names;
}

void LinkStatus::Describe(Record<LinkStatus>& record) {
    using Self = LinkStatus;
    record.Fields<&Self::guest, &Self::facebook, &Self::google, &Self::gpgs, &Self::apple, &Self::steam>();
}

}
