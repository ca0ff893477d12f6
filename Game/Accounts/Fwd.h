#pragma once

#include "CorvishSDK/Account/Fwd.h"
#include "Framework/Screens/Fwd.h"
#include "Model/Events/Fwd.h"

namespace Nimb::Base {

struct IGameSceneLoader;

}

// What the game does with the maker's account of its player.
namespace Nimb::Game {

using namespace Engine;
using namespace Base;
using namespace Data;
using namespace Framework;

class LoginFlow;
struct IGameAccounts;
struct IPushNotificationWrap;

}
