#pragma once

#include "Data/Tables/Interface/SocialLogTypeTable.h"
#include "Server/Calls/CallTable.h"

// What players know of each other.
namespace Nimb::Server::Fame {

// Throws a Refusal for somebody unknown.
std::shared_ptr<const Saves::Player> Player(const Caller& caller, const std::string& mid);
Protocol::ProtoUserInfo UserInfo(const Saves::Player& player);
// What others think of the blueprints that the player sells.
Protocol::ProtoCreatorLicenseInfo LicenseOf(const Caller& caller, const Saves::Player& creator);

// Tells somebody else what the caller did to them.
void Tell(const Caller& caller, Saves::Player& other, Data::SocialEventType event);
// In the last day.
bool HasTold(const Caller& caller, const Saves::Player& other, Data::SocialEventType event);
void CountVisit(const Caller& guest, Saves::Player& host);
void CountLike(const Caller& fan, Saves::Player& host);
void CountSale(const Caller& buyer, Saves::Player& maker);

}
