#pragma once

#include <unordered_map>
#include <vector>

#include "Base/Collections/ListDictionary.h"
#include "Base/Geometry/CellAddress.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Engine/Core/Event.h"
#include "Network/World/Fwd.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

struct PlacedPipoEventBus {
    // The mannequins of a village have changed.
    Event<const FCell2&> OnMannequinUpdate;
    // Somebody was given a place where anybody could stand. The key is 0 when nobody was left for it.
    Event<PerkKey> OnFillPipoInShop;
};

// Which of the player's residents stand in which building, and who walks about, so that nobody is seen twice.
class PlacedPipoRepo : public Object {
public:
    PlacedPipoRepo(const ICoordTranslator& coords, Network::IIslandAddressProvider& island,
                   const VillageRecord& village, const PerkPipoRecordSet& pipos, const ShopProductionRecord& shops);

    CellAddress GetCellAddress(const FCell2& cell) const;
    // Whether it is the player's own village.
    bool Contains(const FCell2& cell) const;

    // One of those who work in the building, at random. Nothing when all of them have a place.
    std::optional<PerkKey> TryPop(const FCell2& cell, SegmentGuid building);
    // So many of those who stand nowhere, as far as there are any; at least one.
    std::vector<PerkKey> TryPop(const CellAddress& address, int count);
    void ReturnVillager(const CellAddress& address, PerkKey key) { _villagers.Remove(address, key); }
    // Everybody in the building is free again.
    void Reset(const FCell2& cell, SegmentGuid building);
    void Clear();

private:
    using Buildings = ListDictionary<SegmentGuid, PerkKey>;

    bool IsInBuilding(PerkKey key) const;

    const ICoordTranslator& _coords;
    const Network::IIslandAddressProvider& _island;
    const VillageRecord& _village;
    const PerkPipoRecordSet& _pipos;
    const ShopProductionRecord& _shops;
    std::unordered_map<CellAddress, Buildings> _inBuildings;
    ListDictionary<CellAddress, PerkKey> _villagers;
    Subscriptions _subscriptions;
};

}
