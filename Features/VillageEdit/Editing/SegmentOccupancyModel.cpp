/*
 * Answers where a building may stand in the edit, from the buildings' footprints and the owned
 * chunks, both in coordinates that include cellMin. The owned chunks stay as the constructor left
 * them, while footprints are added, moved and removed by exact rectangle, and OnUpdate fires once
 * a change is in place. A building in the hand keeps its entry as the invalid rectangle, from
 * MarkAsInvalid to ChangeInvalidTo.
 */
#include "Features/VillageEdit/Editing/SegmentOccupancyModel.h"

#include <algorithm>

#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

namespace {

// Stands for the building in the player's hand. Without a size it is in nobody's way.
const FChunkRect invalid{{-100000, -100000}, {0, 0}};

}

SegmentOccupancyModel::SegmentOccupancyModel(const FChunk2& cellMin, const ISegmentProxyProvider& proxies,
                                             const OwnedChunks& ownedChunks) {
    // Needs no Translate: the footprint of a proxy already includes cellMin.
    for (const auto& proxy : proxies.SegmentProxies()) _occupied.push_back(proxy->AABB());
    AddOwned(cellMin, ownedChunks);
}

SegmentOccupancyModel::SegmentOccupancyModel(const FChunk2& cellMin, const SegmentRecordSet& segments,
                                             const OwnedChunks& ownedChunks) {
    // A record's rectangle counts from the village's corner: one at (2, 3) with cellMin (100, 200)
    // lands at (102, 203).
    for (const auto& segment : segments) _occupied.push_back(segment->Rect.Translate(cellMin));
    AddOwned(cellMin, ownedChunks);
}

SegmentOccupancyModel::SegmentOccupancyModel(const FChunk2& cellMin, std::span<const CChunkRect> rects,
                                             const OwnedChunks& ownedChunks) {
    for (const CChunkRect& rect : rects) _occupied.push_back(rect.Translate(cellMin));
    AddOwned(cellMin, ownedChunks);
}

void SegmentOccupancyModel::AddOwned(const FChunk2& cellMin, const OwnedChunks& ownedChunks) {
    _ownedChunks.reserve(ownedChunks.size());
    for (const CChunk2& chunk : ownedChunks) _ownedChunks.insert(cellMin + chunk.ToScalar());
}

bool SegmentOccupancyModel::IsOccupied(const FChunkRect& rect) const {
    // A building's own footprint counts as taken too, so it must be marked as invalid before a
    // move is tested. Reaching one chunk beyond the land is enough to be refused.
    return std::ranges::any_of(_occupied, [&](const FChunkRect& other) { return other.Overlaps(rect); }) ||
           !std::ranges::all_of(rect, [this](const FChunk2& chunk) { return IsOwned(chunk); });
}

bool SegmentOccupancyModel::IsOccupied(const FChunk2& chunk) const {
    return !IsOwned(chunk) ||
           std::ranges::any_of(_occupied, [&](const FChunkRect& other) { return other.Contains(chunk); });
}

std::vector<FChunkRect>::iterator SegmentOccupancyModel::Find(const FChunkRect& rect) {
    return std::ranges::find(_occupied, rect);
}

void SegmentOccupancyModel::Replace(const FChunkRect& before, const FChunkRect& after) {
    const auto found = Find(before);
    if (found == _occupied.end()) throw IndexOutOfRangeException("No building stands at " + before.ToString());
    *found = after;
    OnUpdate();
}

void SegmentOccupancyModel::MarkAsInvalid(const FChunkRect& rect) { Replace(rect, invalid); }
// Finds the entry by the invalid rectangle, so a MarkAsInvalid must have come before it.
void SegmentOccupancyModel::ChangeInvalidTo(const FChunkRect& rect) { Replace(invalid, rect); }

void SegmentOccupancyModel::TryAddOccupied(const FChunkRect& rect) {
    if (Find(rect) != _occupied.end()) return;
    _occupied.push_back(rect);
    OnUpdate();
}

void SegmentOccupancyModel::TryRemoveOccupied(const FChunkRect& rect) {
    const auto found = Find(rect);
    if (found == _occupied.end()) return;
    _occupied.erase(found);
    OnUpdate();
}

void SegmentOccupancyModel::Change(const FChunkRect& before, const FChunkRect& after) {
    // Tested here first, so that the caller gets this exception and not the one that Replace
    // throws.
    if (Find(before) == _occupied.end()) throw KeyNotFoundException(before.ToString());
    Replace(before, after);
}

void SegmentOccupancyModel::Fill(const FChunkRect& rect, std::span<bool> occupancyMap) const {
    std::size_t index = 0;
    // occupancyMap needs a flag for each chunk of rect: 2 by 3 chunks use the indexes 0 to 5.
    for (const FChunk2& chunk : rect) {
        if (IsOccupied(chunk)) occupancyMap[index] = true;
        ++index;
    }
}

}
