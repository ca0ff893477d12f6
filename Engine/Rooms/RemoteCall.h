#pragma once

#include <functional>
#include <string>
#include <tuple>

#include "Engine/Rooms/NetworkBehaviour.h"
#include "Engine/Rooms/Wire.h"

namespace Nimb::Engine {

// Who runs the operation: the server, called by the client that owns the object, or that client, called by the server.
enum class RunsOn { Server, Owner };

class RemoteCallBase {
public:
    // For the room alone. A call that arrives at the wrong end is logged and not run.
    static void Run(NetworkBehaviour& behaviour, std::uint32_t number, RunsOn here, WireReader& arguments);

protected:
    using Invoke = std::function<void(NetworkBehaviour&, WireReader&)>;
    RemoteCallBase(RunsOn runsOn, const std::string& signature, Invoke invoke);
    void Send(NetworkBehaviour& behaviour, const WireWriter& arguments) const;

private:
    RunsOn _runsOn;
    std::uint32_t _number;
};

// An operation of a network behaviour that another process runs. The signature names it, so it is the same everywhere.
//     const RemoteCall Avatar::SetTeamCostume{RunsOn::Owner, "...::SetTeamCostume", &Avatar::HandleSetTeamCostume};
//     SetTeamCostume(avatar, true);
template <class Owner, class... Arguments>
class RemoteCall : public RemoteCallBase {
public:
    RemoteCall(RunsOn runsOn, const std::string& signature, void (Owner::*operation)(Arguments...))
        : RemoteCallBase(runsOn, signature, [operation](NetworkBehaviour& behaviour, WireReader& reader) {
              auto* owner = dynamic_cast<Owner*>(&behaviour);
              if (!owner) throw FormatException("The behaviour has no such operation.");
              std::tuple<std::remove_cvref_t<Arguments>...> arguments;
              std::apply([&](auto&... values) { reader(values...); }, arguments);
              std::apply([&](auto&... values) { (owner->*operation)(values...); }, arguments);
          }) {}

    void operator()(Owner& target, const std::remove_cvref_t<Arguments>&... arguments) const {
        WireWriter writer;
        writer(arguments...);
        Send(target, writer);
    }
};

}
