#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Room/Fwd.h"

namespace Nimb::Game {

struct IMultiPlayLoginMessageProvider;

// Gets the player into a room, before his game shows it.
class MultiPlayNetworkCreator : public Object {
public:
    explicit MultiPlayNetworkCreator(Optional<IMultiPlayLoginMessageProvider> login)
        : _multiPlayLoginMessageProvider(login) {}

    // The connection that there is, or a new one to begin with.
    MultiPlayNetworkManager& GetMultiPlayNetworkManager();
    // Does nothing when there is none.
    void Close();
    // Whether the room has answered, and knows the player by now. The address of the map is that of the seat's word.
    Task<bool> IsConnectableClientWithCreateNetworkManager(std::string ip, std::optional<std::uint16_t> port,
                                                           std::string mapUrl);

private:
    const Optional<IMultiPlayLoginMessageProvider> _multiPlayLoginMessageProvider;
    Handle<MultiPlayNetworkManager> _multiPlayNetworkManager;
};

}
