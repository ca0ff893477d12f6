/*
 * Turns three sharing events into server calls that raise a count, each committed through the
 * transactor. The counts for attractions and blueprints are started and not waited for. The
 * profile has a coroutine of its own, because a play event follows its count.
 */
#include "Features/Sharing/Cards/ShareCountUpdateDaemon.h"

#include "Framework/System/Signals/GlobalEventBus.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/SocialApi.h"

namespace Nimb::Game {

ShareCountUpdateDaemon::ShareCountUpdateDaemon(Network::ISocialApi& socialApi, GameEventBus& gameEventBus,
                                               Transactor& transactor, Framework::GlobalEventBus& globalEventBus)
    : _socialApi(socialApi), _transactor(transactor), _globalEventBus(globalEventBus) {
    _subscriptions += gameEventBus.OnShareAttraction.Subscribe(
        [this] { CommitAsync(_transactor, _socialApi.IncEnterAttractionSharingCountAsync()); });
    _subscriptions += gameEventBus.OnShareBlueprint.Subscribe(
        [this] { CommitAsync(_transactor, _socialApi.IncEnterBlueprintSharingCountAsync()); });
    _subscriptions += gameEventBus.OnShareMyProfile.Subscribe([this] { CountProfileAsync(); });
}

Task<> ShareCountUpdateDaemon::CountProfileAsync() {
    // Awaited so that the play event comes only after the commit, and not at all if the commit
    // throws.
    co_await CommitAsync(_transactor, _socialApi.IncEnterMyProfileSharingCountAsync());
    _globalEventBus.InvokePlayEvent(PlayEventType::Event_EquipCostumeCategoryAndMyProfileSharing_ClientCheckOnly);
}

}
