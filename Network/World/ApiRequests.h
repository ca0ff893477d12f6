#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/TimeValues.h"
#include "Model/Transactions/ItemUpdateCommands.h"
#include "Network/World/Fwd.h"

// What the sources of the API classes write again and again.
namespace Nimb::Network {

// For all requests that begin with a building.
template <class TRequest>
TRequest RequestFor(SegmentGuid segmentGuid) {
    TRequest request;
    request.set_segmentguidbytes(segmentGuid.ToByteString());
    return request;
}

// What an answer has changed of the player's belongings, if it says so.
template <class TResponse>
void AddItemUpdate(CommandList& commands, const TResponse& response, FireUIChangeSignalFlag shownAtOnce,
                   UtcTime requestTime) {
    if (!response.has_itemupdateresult()) return;
    ItemUpdateResultUtils::ParseAndAppendCommands(response.itemupdateresult(), commands, shownAtOnce, requestTime);
}

// Functional items that were used up, which quests and events count.
void AddSpentItem(CommandList& commands, const Protocol::ProtoItemInventoryUpdateInfo& update);

template <class... Apis, class Container>
void BindApis(Container& container) {
    (container.template BindInterfacesSingle<Apis>(), ...);
}

}
