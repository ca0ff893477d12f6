/*
 * Declares the types of the networked rooms, so that headers can name them without including their
 * definitions.
 */
#pragma once

#include "Engine/Objects/Fwd.h"

namespace Nimb::Engine {

class NetworkAnimator;
class NetworkBehaviour;
class NetworkObject;
class NetworkTransform;
class RoomClient;
class RoomConnection;
class RoomManager;
class RoomServer;
class RoomSocket;
class SyncMember;
class WireReader;
class WireWriter;
enum class RoomError;
enum class SyncDirection;

}
