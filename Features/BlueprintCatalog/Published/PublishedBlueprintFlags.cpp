/*
 * Keeps two flags about a creator's published blueprints: whether a reward can be received, asked
 * of the server again and again, and whether something newly published has not been looked at,
 * driven by events and kept in the preferences.
 */
#include "Features/BlueprintCatalog/Published/PublishedBlueprintFlags.h"

#include "Base/Scenes/Tasks.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Engine/Tasks/Await.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Network/World/BlueprintApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

Task<> PublishedBlueprintRewardFlag::RunAsync() {
    while (true) {
        const Task<> refresh = RefreshAsync();
        // Waits for the end and not for the task itself, so an error does not break the loop but
        // can be read below.
        co_await WaitUntil([refresh] { return refresh.IsCompleted(); });
        // What failed now may work the next time.
        if (const auto error = refresh.Error()) LogFailureUnlessCancelled(error);
        // The pause begins after the answer, so two requests of this loop never overlap.
        co_await Delay(60, DelayClock::RealTime);
    }
}

Task<> PublishedBlueprintRewardFlag::RefreshAsync() {
    const auto result = co_await _blueprintApi.IsExistReceivableBlueprintRewardIndirectAsync();
    // Without a response the flag keeps its last value.
    if (const auto response = result.TryGetResponse()) SetValueAndNotify(response->isexistreceivableblueprint());
}

PublishedBlueprintNewRedDotFlag::PublishedBlueprintNewRedDotFlag(GameEventBus& gameEventBus,
                                                                 PreferenceCollection& preferenceCollection,
                                                                 TransactionNotifier& transactionNotifier)
    : _preferenceCollection(preferenceCollection) {
    // Takes up the stored state without notifying; changes from here on go through Keep.
    SetValue(preferenceCollection.EnableCreatorPublishedManageButtonNewDot.GetOrDefault());
    _subscriptions += gameEventBus.OnOpenPublishedBlueprintPanel.Subscribe([this] { Keep(false); });
    _subscriptions += transactionNotifier.Subscribe<AddPublishedBlueprintCommand>(
        [this](const AddPublishedBlueprintCommand& command) {
            // A command without a record leaves the flag alone.
            if (command.PublishedBlueprintRecord) Keep(true);
        });
}

void PublishedBlueprintNewRedDotFlag::Keep(bool isNew) {
    // Stored before listeners are told, so the preference already agrees with the flag when they
    // react.
    _preferenceCollection.EnableCreatorPublishedManageButtonNewDot.Set(isNew);
    SetValueAndNotify(isNew);
}

}
