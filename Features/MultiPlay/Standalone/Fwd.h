#pragma once

#include "Features/MultiPlay/Mode/Fwd.h"
#include "Game/Main/Fwd.h"

// For developers: brings a made-up player into a play room, without the game server, an account and a village. The file
// "ServerAddr.txt" in the working folder says where the room is. Begins with the scene "MultiPlayStandalone_Main".
namespace Nimb::Game {

class MockIslandAddressProvider;
class MultiPlayNetworkCreator;
class MultiPlayStandalonePrepareBehaviour;
struct ServerAddr;

}
