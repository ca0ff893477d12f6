#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/BlueprintCatalog/Fwd.h"
#include "Framework/System/Badges/RedDotFlag.h"

namespace Nimb::Data {
class PreferenceCollection;
}

// Tell creators that something waits among their blueprints.
namespace Nimb::Game {

// A reward. Asks the server once a minute.
class PublishedBlueprintRewardFlag : public Framework::RedDotFlag {
public:
    explicit PublishedBlueprintRewardFlag(Network::IBlueprintApi& blueprintApi) : _blueprintApi(blueprintApi) {
        RunAsync();
    }

private:
    Task<> RunAsync();
    Task<> RefreshAsync();

    Network::IBlueprintApi& _blueprintApi;
};

// A blueprint that was published since the player looked there last.
class PublishedBlueprintNewRedDotFlag : public Framework::RedDotFlag, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    PublishedBlueprintNewRedDotFlag(GameEventBus& gameEventBus, PreferenceCollection& preferenceCollection,
                                    TransactionNotifier& transactionNotifier);

    void Dispose() override { _subscriptions.Dispose(); }

private:
    void Keep(bool isNew);

    PreferenceCollection& _preferenceCollection;
    Subscriptions _subscriptions;
};

}
