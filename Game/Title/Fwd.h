#pragma once

#include "Data/Patches/Fwd.h"
#include "Framework/Assets/Fwd.h"
#include "Framework/Screens/Fwd.h"
#include "Framework/Sound/Fwd.h"
#include "Game/Accounts/Fwd.h"
#include "Network/Requests/Fwd.h"

namespace Nimb::Framework {
class GameSceneLoader;
class Preference;
class SoundPlayer;
class UIYesNoPopup;
class VersionStringBehaviour;
}

namespace Nimb::Network {
struct IAccountApi;
}

// From the start of the program to the scene in which the player lives.
namespace Nimb::Game {

using namespace Network;

class TitlePresenter;

}
