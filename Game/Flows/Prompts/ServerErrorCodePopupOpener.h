#pragma once

#include "Engine/Core/Guid.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Game {

struct IServerErrorCodePopupOpener {
    virtual ~IServerErrorCodePopupOpener() = default;
    // Completes when the player has closed the popup.
    virtual Task<> OpenAsync(std::exception_ptr error, Guid requestId) = 0;
};

// Tells the player why a request has failed for good, before the game starts anew.
class ServerErrorCodePopupOpener : public Object, public IServerErrorCodePopupOpener, public IDisposable {
public:
    using Interfaces = Types<IServerErrorCodePopupOpener, IDisposable>;

    ServerErrorCodePopupOpener(Framework::SystemPopupOpener& systemPopupOpener, Framework::ISoundPlayer& soundPlayer,
                               const TextRepo& textRepo)
        : _systemPopupOpener(systemPopupOpener), _soundPlayer(soundPlayer), _textRepo(textRepo) {}

    // Ends the game after the player has logged in elsewhere, and throws the error.
    Task<> OpenAsync(std::exception_ptr error, Guid requestId) override;
    void Dispose() override { _disposed = true; }

private:
    Task<> OpenAsync(std::string code, Guid requestId, std::exception_ptr error);
    Task<> OpenInternalAsync(std::string description);
    Task<> OpenInternalAsync(TextKey title, std::string description, std::string subDescription = "");

    Framework::SystemPopupOpener& _systemPopupOpener;
    Framework::ISoundPlayer& _soundPlayer;
    const TextRepo& _textRepo;
    bool _disposed = false;
};

}
