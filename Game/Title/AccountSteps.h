#pragma once

#include "Game/Accounts/LoginFlow.h"
#include "Game/Title/Subroutine.h"
#include "Network/Login/NetworkServices.h"

// Steps that the maker's account service and the device answer.
namespace Nimb::Game {

// The flows of the account service know nothing of scenes, and may ask after the title has gone.
LifeHold MemoryOf(const IPrompt& prompt);

// Learns from the maker's servers whether the game may run, and where its own servers are.
class ProvisioningSubroutine : public ISubroutine<> {
public:
    explicit ProvisioningSubroutine(IPrompt& prompt) : _prompt(prompt), _promptHold(MemoryOf(prompt)) {}
    std::string GetLoadingStatusText() const override;
    Task<> RunAsync() override;

private:
    IPrompt& _prompt;
    LifeHold _promptHold;
};

// Asks for what devices want to be asked. No answer keeps the player out.
class RequestPermissionSubroutine : public ISubroutine<> {
public:
    std::string GetLoadingStatusText() const override;
    Task<> RunAsync() override;
};

class EndpointSetSubroutine : public ISubroutine<EndpointSet> {
public:
    EndpointSetSubroutine(IPrompt& prompt, std::string appVersion)
        : _prompt(prompt), _appVersion(std::move(appVersion)) {}
    std::string GetLoadingStatusText() const override;
    Task<EndpointSet> RunAsync() override;

private:
    IPrompt& _prompt;
    std::string _appVersion;
};

class CorvishLoginSubroutine : public ISubroutine<Mid> {
public:
    CorvishLoginSubroutine(IPrompt& prompt, IGameSceneLoader& sceneLoader)
        : _promptHold(MemoryOf(prompt)), _loginFlow(prompt, sceneLoader) {}
    std::string GetLoadingStatusText() const override;
    Task<Mid> RunAsync() override;

private:
    LifeHold _promptHold;
    LoginFlow _loginFlow;
};

}
