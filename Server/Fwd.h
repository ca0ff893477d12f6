/*
 * Declares the server's classes and structs by name alone, so that headers can refer to them
 * without their definitions, and opens the Engine and Base namespaces inside Nimb::Server.
 */
#pragma once

#include "Base/Types/Fwd.h"
#include "Protocol/Fwd.h"

namespace Nimb::Server {

using namespace Engine;
using namespace Base;

namespace Saves {
class Blueprint;
class Player;
class PlayMap;
}

class AccountService;
class CallTable;
class Credentials;
class EmailAccounts;
class EventLog;
class FaultTable;
class Belongings;
class GameCalls;
class GameRules;
class GameService;
class PlayerMaker;
class PlayerStore;
class RunningRooms;
class SampleVillage;
class TestStore;
class WordFilter;
struct Caller;
struct IncomingCall;
struct OutgoingAnswer;
struct PatchData;
struct ServerOptions;

}
