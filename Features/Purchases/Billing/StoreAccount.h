#pragma once

#include <string>
#include <string_view>

namespace Nimb::Billing::StoreAccount {

// By this name stores know a player. It tells nobody who he is.
std::string NameOf(std::string_view mid);
// That of whoever is logged in.
std::string Current();
// Players share devices. What somebody else has paid for waits for him. Old purchases name nobody.
bool IsCurrent(const std::string& name);

}
