#pragma once

#include <functional>

#include "Base/Scenes/Actions.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Modes/Fwd.h"

namespace Nimb::Game {

// What the interface of a mode calls when the player wants to leave.
struct IGameModeExit {
    virtual ~IGameModeExit() = default;
    virtual void RequestExit() = 0;
};

// Decides where the player goes from there. Its work outlives the mode.
struct IGameModeExitHandler {
    virtual ~IGameModeExitHandler() = default;
    virtual void HandleExitRequest(const GameModeKey& gameModeKey) = 0;
};

class GameModeExit : public Object, public IGameModeExit {
public:
    using Interfaces = Types<IGameModeExit>;

    GameModeExit(GameModeKey gameModeKey, std::shared_ptr<IGameModeExitHandler> exitHandler)
        : _gameModeKey(std::move(gameModeKey)), _exitHandler(std::move(exitHandler)) {}
    void RequestExit() override { _exitHandler->HandleExitRequest(_gameModeKey); }
    // For flows that send the player elsewhere than the starter of the mode would.
    void LeadTo(std::shared_ptr<IGameModeExitHandler> exitHandler) { _exitHandler = std::move(exitHandler); }

private:
    const GameModeKey _gameModeKey;
    std::shared_ptr<IGameModeExitHandler> _exitHandler;
};

// Where no mode can be left.
struct DumbGameModeExit : Object, IGameModeExit {
    using Interfaces = Types<IGameModeExit>;
    void RequestExit() override {}
};

// The default handler starts modes, and so needs the manager that needs a default handler. This one stands between
// them, and makes it when somebody leaves for the first time.
class GameModeExitHandlerProxy : public IGameModeExitHandler {
public:
    using Maker = std::function<std::shared_ptr<IGameModeExitHandler>()>;

    explicit GameModeExitHandlerProxy(Maker maker) : _maker(std::move(maker)) {}
    void HandleExitRequest(const GameModeKey& gameModeKey) override {
        if (!_exitHandler) _exitHandler = _maker();
        _exitHandler->HandleExitRequest(gameModeKey);
    }

private:
    const Maker _maker;
    std::shared_ptr<IGameModeExitHandler> _exitHandler;
};

// Leaves the mode that it is part of.
class GameModeExitActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<GameModeExitActionBehaviour>& record);

private:
    Optional<IGameModeExit> _gameModeExit;
};

}
