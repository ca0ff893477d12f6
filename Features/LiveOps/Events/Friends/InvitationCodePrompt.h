#pragma once

#include <optional>

#include "Base/Types/PlayerKeys.h"
#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Game {

// Asks a new player who has invited him.
class InvitationCodePrompt : public Object {
public:
    struct Services {
        Framework::InputPopupOpener& Popups;
        const TextRepo& Texts;
        const UserRecord& User;
        Network::ISocialApi& Api;
        Model::Transactor& Transactor;
    };

    explicit InvitationCodePrompt(const Services& services) : _services(services) {}

    // Until a code is accepted, or the player gives up.
    Task<> PromptAsync();

private:
    // Nothing when the server has to judge.
    std::optional<TextKey> FindFault(const std::string& code) const;

    const Services& _services;
};

}
