/*
 * Turns the mid of the logged-in member into a hex SHA-1 digest of 40 characters and compares
 * names with it.
 */
#include "Features/Purchases/Billing/StoreAccount.h"

#include "CorvishSDK/Core/Ciphers.h"
#include "CorvishSDK/Core/LoginData.h"

namespace Nimb::Billing::StoreAccount {

std::string NameOf(std::string_view mid) { return ToHex(Sha1(mid)); }
std::string Current() { return NameOf(LoginData::Session().Member().mid); }
bool IsCurrent(const std::string& name) { return name.empty() || name == Current(); }

}
