#pragma once

#include <map>
#include <string>
#include <vector>

#include "CorvishSDK/Core/Fwd.h"

// Where the maker's services are. The build knows a place for each to begin with, and provisioning names the others.
namespace Nimb::CorvishSDK::ServerEndPoint {

// Both lists hold names and addresses in turn. A name may stand several times among the resources only; a second game
// server of one name throws an ArgumentException.
void Set(const std::vector<std::string>& gameEndPoint, const std::vector<std::string>& resourceEndPoint);
// An empty account address changes nothing.
void Set(const std::string& account, const std::string& logging, const std::string& ingame);

const std::map<std::string, std::string>& Game();
const std::map<std::string, std::vector<std::string>>& Resource();
const std::string& Reception();
const std::string& Logging();
const std::string& Ingame();
// An address in the settings of the build may be a mere path, such as "/help", at the account service.
std::string InFull(const std::string& address);
// The service that masks bad words.
std::string WordFilter();
// The pages that lead whoever gets a link into the game.
std::string Links();

// With what the helpers there want to know of a player who is logged in.
std::string CustomerService(const std::string& extraPayload);
// Pages of the two sites in the player's language. The page begins with a slash.
std::string CustomerServicePage(const std::string& page);
std::string PolicyPage(const std::string& page);
std::string TermsOfService();
std::string PrivacyPolicy();
// The version of the game's data, which provisioning names.
void SetResourceHash(std::string hash);

}
