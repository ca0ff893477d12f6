#pragma once

#include "CorvishSDK/Account/Start/Provisioning.h"
#include "Engine/Tasks/Task.h"
#include "Game/Accounts/Fwd.h"

namespace Nimb::Game {

// What the maker's servers said at the start.
struct ProvisionOutcome {
    enum class Kind { Success, SoftUpdate, Failed, Maintenance, ForceUpdate };

    ProvisionOutcome::Kind Kind = ProvisionOutcome::Kind::Failed;
    CorvishSDK::ResponseCode ResponseCode = CorvishSDK::ResponseCode::Unknown;
    CorvishSDK::AppMaintenanceInfo MaintenanceInfo = {};
    bool MarketAvailable = false;
};

Task<ProvisionOutcome> ProvisionAsync();

// Learns from the maker's servers where the others are. Tells the player when the game cannot go on.
class ProvisioningFlow {
public:
    explicit ProvisioningFlow(IPrompt& prompt) : _prompt(prompt) {}

    // Throws an OperationCancelledException once the game is to quit.
    Task<> RunAsync();

private:
    enum class Next { Pass, Retry, DeadEnd };

    Task<Next> ProcessAsync(ProvisionOutcome outcome);
    Task<Next> OfferUpdateAsync();
    Task<Next> PromptFailureAsync(CorvishSDK::ResponseCode code);
    Task<Next> PromptMaintenanceAsync(CorvishSDK::AppMaintenanceInfo info);
    Task<Next> DemandUpdateAsync(ProvisionOutcome outcome);

    IPrompt& _prompt;
};

}
