#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Mail/Fwd.h"
#include "Features/Mail/Links/DeepLinkAction.h"
#include "Game/Interruptions/InterruptionManager.h"

namespace Nimb::Game {

class DeepLinkVisits;
class GameModeManager;
struct DeepLinkParam;
struct IDeepLinkListener;

struct DeepLinkArgument : InterruptionArgument {
    explicit DeepLinkArgument(DeepLinkParameter link) : Link(std::move(link)) {}
    const DeepLinkParameter Link;
};

// Each link by which the game is opened waits for its turn.
class DeepLinkInterruptionReserveDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    DeepLinkInterruptionReserveDaemon(InterruptionManager& interruptions, IDeepLinkListener& listener,
                                      const Framework::IFeatureLock& featureLock, CommonPopupOpener& popups);
    void Dispose() override { _links.Dispose(); }

private:
    void HandleOnDeepLink(const DeepLinkParam& link);

    InterruptionManager& _interruptions;
    const Framework::IFeatureLock& _featureLock;
    CommonPopupOpener& _popups;
    Subscription _links;
};

// Takes the player from wherever he is to where a link leads, if that is there and he wants to go.
class DeepLinkInterruptionHandler : public Object, public IInterruptionHandler {
public:
    DeepLinkInterruptionHandler(GameEventBus& gameEventBus, const GameModeManager& gameModes,
                                All<IDeepLinkAction> actions, DeepLinkVisits& visits, CommonPopupOpener& popups)
        : _gameEventBus(gameEventBus),
          _gameModes(gameModes),
          _actions(std::move(actions)),
          _visits(visits),
          _popups(popups) {}

    void OnReserved(const SharedInterruptionArgument& argument) override;
    Task<> PlayAsync() override;

private:
    // Whether the player has left the editor that he was in.
    Task<bool> TrySaveAndExitBuildMode();
    Task<bool> LeaveEditorsAsync();

    GameEventBus& _gameEventBus;
    const GameModeManager& _gameModes;
    const All<IDeepLinkAction> _actions;
    DeepLinkVisits& _visits;
    CommonPopupOpener& _popups;
    std::shared_ptr<const DeepLinkArgument> _argument;
};

}
