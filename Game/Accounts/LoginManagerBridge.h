#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Base/Types/PlayerTypes.h"
#include "Engine/Tasks/Task.h"
#include "Game/Accounts/Fwd.h"
#include "Model/Events/GameModes.h"

namespace Nimb::Game {

// By what players know their accounts of the game.
struct GameAccount {
    Base::Mid Mid;
    std::string Name;
    int Level = 0;
};

// Whoever has the player's record and can ask the game server implements it.
struct IGameAccounts {
    virtual ~IGameAccounts() = default;
    virtual GameAccount Current() const = 0;
    // Of another player.
    virtual Task<GameAccount> FindAsync(Mid mid) = 0;
};

enum class AccountPlatform { None, Guest, Google, Apple, AppleV2, Facebook, Corvish };

// The player's account in the settings.
class LoginManagerBridge : public Object {
public:
    LoginManagerBridge(IGameAccounts& accounts, Model::GameEventBus& eventBus, IGameSceneLoader& sceneLoader)
        : _accounts(accounts), _eventBus(eventBus), _sceneLoader(sceneLoader) {}

    bool IsGuest() const;
    std::string EmailAddress() const;
    AccountPlatform LoginPlatform() const;
    void Logout(LogoutSource source);
    // Lets a guest connect an account, and others change theirs. True when the game must start anew.
    Task<bool> PromptConnectSocialPlatformAsync(IPrompt& prompt);

private:
    enum class Opener { Guest, Member };

    Task<> HandleLoginAsync(CorvishSDK::LoginResponse response, Opener opener, Handle<IPrompt> prompt,
                            CompletionSource<bool> result);
    Task<> HandleResponseAsync(CorvishSDK::LoginResponse response, Opener opener, IPrompt& prompt,
                               CompletionSource<bool> result);
    Task<> SelectLoginGameDataAsync();

    IGameAccounts& _accounts;
    Model::GameEventBus& _eventBus;
    IGameSceneLoader& _sceneLoader;
};
}
