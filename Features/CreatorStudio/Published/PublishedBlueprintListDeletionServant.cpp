/*
 * Keeps the blueprints chosen for deletion, driven by two events: a tap on a cell in delete mode
 * and a change of mode. DeleteBlueprintAsync sends the whole choice in one request and commits the
 * answer through the transactor.
 */
#include "Features/CreatorStudio/Published/PublishedBlueprintListDeletionServant.h"

#include <algorithm>

#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintEventBus.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/BlueprintApi.h"

namespace Nimb::Game {

PublishedBlueprintListDeletionServant::PublishedBlueprintListDeletionServant(Network::IBlueprintApi& blueprintApi,
                                                                             Transactor& transactor,
                                                                             PublishedBlueprintEventBus& events,
                                                                             Framework::Alert& alert)
    : _blueprintApi(blueprintApi), _transactor(transactor), _alert(alert) {
    _subscriptions +=
        events.OnClickCellOnDeleteMode.Subscribe([this](const BlueprintRecord& blueprint) { Toggle(blueprint.Guid); });
    _subscriptions += events.OnChangedMode.Subscribe([this](PublishedBlueprintListMode mode) {
        _isDeleteMode = mode == PublishedBlueprintListMode::Delete;
        // Leaving delete mode drops the choice, so the next time starts with none.
        if (!_isDeleteMode) _selected.clear();
    });
}

bool PublishedBlueprintListDeletionServant::IsSelected(BlueprintGuid guid) const {
    return std::ranges::find(_selected, guid) != _selected.end();
}

// std::erase returns how many it removed, and 0 means the blueprint was not chosen yet. Taps on A,
// B, A leave just B, and no guid can stand there twice.
void PublishedBlueprintListDeletionServant::Toggle(BlueprintGuid guid) {
    if (std::erase(_selected, guid) == 0) _selected.push_back(guid);
}

Task<bool> PublishedBlueprintListDeletionServant::DeleteBlueprintAsync() {
    // It goes with its panel, before its flows end.
    const auto [answer, commits] =
        co_await IfAlive(*this, CommitAsync(_transactor, _blueprintApi.DeleteBlueprintFromSaleListAsync(_selected)));
    if (answer.Failed()) {
        _alert.Pop(PublishedBlueprintTextKeys::FailedDeleteBlueprintExsitRewardableBlueprint);
        // The choice is kept on failure, so the player can change it and try again.
        co_return false;
    }
    _selected.clear();
    co_return true;
}

}
