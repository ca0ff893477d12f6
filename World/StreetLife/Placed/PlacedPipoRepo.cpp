/*
 * Hands out residents at random and remembers where each was put, under the address of a cell. One
 * table holds those in buildings, sorted by cell and then by building; the other holds those who
 * walk about. Both overloads of TryPop shuffle the candidates, pass over mannequins in use and
 * enter the chosen key before they return it. Reset frees one building, Clear frees everybody.
 */
#include "World/StreetLife/Placed/PlacedPipoRepo.h"

#include <algorithm>

#include "Base/Collections/Shuffle.h"
#include "Base/Geometry/CoordTranslator.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Village/ShopProductionRecord.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/IIslandAddressProvider.h"

namespace Nimb::Game {

PlacedPipoRepo::PlacedPipoRepo(const ICoordTranslator& coords, Network::IIslandAddressProvider& island,
                               const VillageRecord& village, const PerkPipoRecordSet& pipos,
                               const ShopProductionRecord& shops)
    : _coords(coords), _island(island), _village(village), _pipos(pipos), _shops(shops) {
    // The addresses in both tables contain the island, so entries made for the former island would
    // no longer be found by lookups for the new one.
    _subscriptions += island.OnChangeIslandAddress.Subscribe([this](const IslandAddress&) { Clear(); });
}

CellAddress PlacedPipoRepo::GetCellAddress(const FCell2& cell) const {
    return {_island.Address(), _coords.ToGeo(cell)};
}

bool PlacedPipoRepo::Contains(const FCell2& cell) const { return GetCellAddress(cell) == _village.CellAddress(); }

std::optional<PerkKey> PlacedPipoRepo::TryPop(const FCell2& cell, SegmentGuid building) {
    Buildings& buildings = _inBuildings[GetCellAddress(cell)];
    const auto inOrder = _shops.GetSlotEntries(building);
    // The shuffle works on a copy, so the order of the slots in the record stays as it is.
    std::vector slots(inOrder.begin(), inOrder.end());
    Shuffle(slots);
    for (const auto& slot : slots) {
        // A slot can be empty and has to be tested before its key is read.
        if (!slot || _village.PipoMannequinRecordSet.IsPipoUsed(slot->PerkPipoGuid.PerkKey)) continue;
        if (buildings.AddIfUnique(building, slot->PerkPipoGuid.PerkKey)) return slot->PerkPipoGuid.PerkKey;
    }
    return std::nullopt;
}

std::vector<PerkKey> PlacedPipoRepo::TryPop(const CellAddress& address, int count) {
    std::vector<PerkKey> keys, popped;
    for (const auto& pipo : _pipos) keys.push_back(pipo->PerkKey());
    Shuffle(keys);
    for (const PerkKey key : keys) {
        if (_village.PipoMannequinRecordSet.IsPipoUsed(key) || IsInBuilding(key)) continue;
        if (!_villagers.AddIfUnique(address, key)) continue;
        popped.push_back(key);
        // The count is tested after a key is added: 3 out of five free keys ends at the third, two
        // free keys give two, and 0 still gives one.
        if (Count(popped) >= count) break;
    }
    return popped;
}

bool PlacedPipoRepo::IsInBuilding(PerkKey key) const {
    return std::ranges::any_of(_inBuildings, [&](const auto& entry) { return entry.second.ContainsValue(key); });
}

void PlacedPipoRepo::Reset(const FCell2& cell, SegmentGuid building) {
    // Looking up with find adds no empty entry for a cell where nobody was ever placed, as the
    // brackets in TryPop would.
    const auto found = _inBuildings.find(GetCellAddress(cell));
    if (found != _inBuildings.end()) found->second.Remove(building);
}

void PlacedPipoRepo::Clear() {
    _villagers.Clear();
    _inBuildings.clear();
}

}
