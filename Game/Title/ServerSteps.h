/*
 * Declares the steps that set the clock, check the account and then either log in or register.
 * They hold the account service, the clock and the prompt by reference, so these must outlive
 * them, while the channel is shared. Both login steps give a shared LoginResult, so what follows
 * need not know which of them ran.
 */
#pragma once

#include "Base/Time/Clock.h"
#include "Game/Title/Subroutine.h"
#include "Model/Records/RecordCollection.h"
#include "Network/Login/AccountApi.h"
#include "Network/Requests/ServerCall.h"

// Steps that the game server answers.
namespace Nimb::Game {

// Lets the game's clock run with that of the server.
class GameServerTimeSyncSubroutine : public ISubroutine<> {
public:
    GameServerTimeSyncSubroutine(std::shared_ptr<IServerChannel> channel, IClockAdjustable& clock, IPrompt& prompt)
        : _channel(std::move(channel)), _clock(clock), _prompt(prompt) {}
    std::string GetLoadingStatusText() const override;
    Task<> RunAsync() override;

private:
    // One try: a failed call throws, and the clock is changed only after an answer has come.
    Task<> SyncTimeMachine();

    std::shared_ptr<IServerChannel> _channel;
    IClockAdjustable& _clock;
    IPrompt& _prompt;
};

// Whether the player has been here before.
enum class LoginRoute { Normal, Register };

class GameServerAccountCheckSubroutine : public ISubroutine<LoginRoute> {
public:
    explicit GameServerAccountCheckSubroutine(IAccountApi& accountApi) : _accountApi(accountApi) {}
    std::string GetLoadingStatusText() const override;
    Task<LoginRoute> RunAsync() override;

private:
    IAccountApi& _accountApi;
};

class GameServerLoginSubroutine : public ISubroutine<std::shared_ptr<LoginResult>> {
public:
    explicit GameServerLoginSubroutine(AccountApi& accountApi) : _accountApi(accountApi) {}
    std::string GetLoadingStatusText() const override;
    Task<std::shared_ptr<LoginResult>> RunAsync() override;

private:
    // The class and not IAccountApi, as the login helper needs an AccountApi to make its context.
    AccountApi& _accountApi;
};

// For new players.
class GameServerRegisterLoginSubroutine : public ISubroutine<std::shared_ptr<LoginResult>> {
public:
    GameServerRegisterLoginSubroutine(AccountApi& accountApi, IPrompt& prompt)
        : _accountApi(accountApi), _prompt(prompt) {}
    // The line stays blank.
    std::string GetLoadingStatusText() const override { return {}; }
    Task<std::shared_ptr<LoginResult>> RunAsync() override;

private:
    // Returns the id of the new player, or throws when the server says that the account exists.
    Task<Mid> TryRegisterUntilSuccessAsync();

    AccountApi& _accountApi;
    IPrompt& _prompt;
};

}
