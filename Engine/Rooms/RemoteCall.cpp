/*
 * Lets a behaviour's operation run in another process. Each call object registers its operation
 * under a number made from its signature. Send packs the object's id, the behaviour's index, that
 * number and the arguments, and Run on the other end looks the number up and invokes the
 * operation. Both ends must therefore have registered the same signature.
 */
#include "Engine/Rooms/RemoteCall.h"

#include <algorithm>
#include <unordered_map>

#include <fmt/format.h>

#include "Engine/Core/Log.h"
#include "Engine/Rooms/NetworkObject.h"
#include "Engine/Rooms/RoomClient.h"
#include "Engine/Rooms/RoomServer.h"

namespace Nimb::Engine {

namespace {

struct Known {
    RunsOn Where;
    std::string Name;
    std::function<void(NetworkBehaviour&, WireReader&)> Invoke;
};

// Built on first use, because call objects may be static ones of other files, whose construction
// order is not fixed.
std::unordered_map<std::uint32_t, Known>& Calls() {
    static std::unordered_map<std::uint32_t, Known> calls;
    return calls;
}

// "SetTeam" of "System.Void Game.Avatar::SetTeam(System.Int32)".
std::string NameOf(const std::string& signature) {
    const std::size_t end = signature.find('(');
    // The search runs backwards from the parenthesis, so a "::" among the argument types is not
    // taken. Without any "::" the name starts at 0.
    const std::size_t start = signature.rfind("::", end);
    return signature.substr(start == std::string::npos ? 0 : start + 2,
                            end - (start == std::string::npos ? 0 : start + 2));
}

std::uint8_t IndexOf(const NetworkBehaviour& behaviour, const NetworkObject& object) {
    const auto behaviours = object.Behaviours();
    // The other end uses this index on its own list, so the object must have the same behaviours
    // in the same order there. It travels as one byte.
    return static_cast<std::uint8_t>(std::ranges::find(behaviours, &behaviour) - behaviours.begin());
}

}

RemoteCallBase::RemoteCallBase(RunsOn runsOn, const std::string& signature, Invoke invoke)
    : _runsOn(runsOn), _number(WireNumber(signature)) {
    // A second registration under the same number replaces the first.
    Calls()[_number] = {runsOn, NameOf(signature), std::move(invoke)};
}

// Throws without a network object. A call from the wrong side is only logged, and one to an owner
// that the server cannot find is dropped silently.
void RemoteCallBase::Send(NetworkBehaviour& behaviour, const WireWriter& arguments) const {
    if (!behaviour.Network()) throw InvalidOperationException("Remote calls need a network object.");
    const NetworkObject& object = *behaviour.Network();
    const CallMessage message{
        object.Id(), IndexOf(behaviour, object), _number, {arguments.Data().begin(), arguments.Data().end()}};
    const std::string& name = Calls().at(_number).Name;
    if (_runsOn == RunsOn::Server) {
        if (!object.IsOwned()) return Log::Error("Command " + name + " called without owning the object.", &behaviour);
        // IsOwned is true only while the object has a client, so Client() is not null here.
        return object.Client()->SendData(PackRoomMessage(RoomMessageKind::CallServer, message));
    }
    if (!object.IsServer()) return Log::Error("TargetRPC " + name + " called on client.", &behaviour);
    const RoomConnection* owner = object.Server()->Find(object.OwnerConnection());
    if (owner) object.Server()->SendData(*owner, PackRoomMessage(RoomMessageKind::CallOwner, message));
}

void RemoteCallBase::Run(NetworkBehaviour& behaviour, std::uint32_t number, RunsOn here, WireReader& arguments) {
    const auto found = Calls().find(number);
    if (found == Calls().end()) throw FormatException("There is no such remote call.");
    const Known call = found->second;
    // The sender names only the number, so the side is checked here again, before any argument is
    // read.
    if (call.Where != here) {
        const char* format = here == RunsOn::Owner ? "Command {} called on client." : "TargetRPC {} called on server.";
        return Log::Error(fmt::format(fmt::runtime(format), call.Name), &behaviour);
    }
    call.Invoke(behaviour, arguments);
}

}
