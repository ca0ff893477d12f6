#pragma once

#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Tasks/Task.h"
#include "Features/CreatorStudio/Fwd.h"

namespace Nimb::Game {

// Knows what the player has chosen to delete, and takes it off the market.
class PublishedBlueprintListDeletionServant : public Object {
public:
    PublishedBlueprintListDeletionServant(Network::IBlueprintApi& blueprintApi, Transactor& transactor,
                                          PublishedBlueprintEventBus& events, Framework::Alert& alert);

    bool IsDeleteMode() const { return _isDeleteMode; }
    bool IsSelected(BlueprintGuid guid) const;
    // In the order of the taps.
    const std::vector<BlueprintGuid>& SelectedGuids() const { return _selected; }
    // False when one of them still has a reward, which the player is told. Then all stay.
    Task<bool> DeleteBlueprintAsync();

private:
    void Toggle(BlueprintGuid guid);

    Network::IBlueprintApi& _blueprintApi;
    Transactor& _transactor;
    Framework::Alert& _alert;
    std::vector<BlueprintGuid> _selected;
    bool _isDeleteMode = false;
    Subscriptions _subscriptions;
};

}
