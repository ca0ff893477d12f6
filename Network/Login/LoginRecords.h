#pragma once

#include "Model/Records/RecordCollection.h"

namespace Nimb::Network {

using namespace Model;

class LoginRequests;

// Makes the player's records from all answers of the login.
LoginResult CreateLoginResult(const LoginRequests& requests);

}
