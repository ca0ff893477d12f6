/*
 * Declares one object that serves the sender in two roles, as listener to exchanges and as judge
 * of retries, and that can be disposed of to end both. The type list Interfaces repeats the bases,
 * so a new base that others should find belongs in both places.
 */
#pragma once

#include "Engine/Injection/Hooks.h"
#include "Game/Main/Fwd.h"
#include "Network/Requests/ISender.h"

namespace Nimb::Game {

struct IServerErrorCodePopupOpener;

// Lets the player wait for requests, and asks what to do when one fails.
class MainSceneExchangeEventListener : public Object,
                                       public Network::IExchangeEventListener,
                                       public Network::IRetryHandler,
                                       public IDisposable {
public:
    using Interfaces = Types<Network::IExchangeEventListener, Network::IRetryHandler, IDisposable>;

    MainSceneExchangeEventListener(Network::ISender& sender, Framework::ILoadingFlag& loadingFlag,
                                   IServerErrorCodePopupOpener& serverErrorCodePopupOpener,
                                   Framework::SystemPopupOpener& systemPopupOpener);

    void BeforeRequest(const Network::Exchange& exchange) override;
    void AfterResponse(const Network::Exchange& exchange, const std::shared_ptr<const Network::Message>&) override;
    // Chosen by its second parameter when an exchange has failed. Without it the loading flag of a
    // direct exchange would stay set.
    void AfterResponse(const Network::Exchange& exchange, const Exception&) override;
    Task<> BeforeKick(std::exception_ptr error, Guid requestId) override;
    // False gives up, and the game starts anew.
    Task<bool> ConfirmRetry(int retryCount) override;
    void Dispose() override;

private:
    // Borrowed like the three below. The sender has to outlive Dispose, which still calls it.
    Network::ISender& _sender;
    Framework::ILoadingFlag& _loadingFlag;
    IServerErrorCodePopupOpener& _serverErrorCodePopupOpener;
    Framework::SystemPopupOpener& _systemPopupOpener;
};

}
