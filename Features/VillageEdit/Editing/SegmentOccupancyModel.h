#pragma once

#include <span>
#include <unordered_set>
#include <vector>

#include "Base/Geometry/Rect.h"
#include "Engine/Core/Event.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

// Where in the village a building may stand: on the player's land, and on no other building.
class SegmentOccupancyModel : public Object {
public:
    using OwnedChunks = std::unordered_set<CChunk2>;

    // After each change.
    Event<> OnUpdate;

    SegmentOccupancyModel(const FChunk2& cellMin, const ISegmentProxyProvider& proxies, const OwnedChunks& ownedChunks);
    SegmentOccupancyModel(const FChunk2& cellMin, const SegmentRecordSet& segments, const OwnedChunks& ownedChunks);
    SegmentOccupancyModel(const FChunk2& cellMin, std::span<const CChunkRect> rects, const OwnedChunks& ownedChunks);

    bool IsOccupied(const FChunkRect& rect) const;
    bool IsNotOccupied(const FChunkRect& rect) const { return !IsOccupied(rect); }
    bool IsOccupied(const FChunk2& chunk) const;
    // The buildings' footprints. That of a building in the player's hand has no size.
    const std::vector<FChunkRect>& AllOwnedRects() const { return _occupied; }

    // Takes the building that stands there out of the way while it is in the player's hand, and puts it back. Both
    // throw an IndexOutOfRangeException when there is none.
    void MarkAsInvalid(const FChunkRect& rect);
    void ChangeInvalidTo(const FChunkRect& rect);
    void TryAddOccupied(const FChunkRect& rect);
    void TryRemoveOccupied(const FChunkRect& rect);
    // Throws a KeyNotFoundException when no building stands there.
    void Change(const FChunkRect& before, const FChunkRect& after);

    // Marks what is taken, by X and then by Z. Leaves all other flags as they are.
    void Fill(const FChunkRect& rect, std::span<bool> occupancyMap) const;

private:
    bool IsOwned(const FChunk2& chunk) const { return _ownedChunks.contains(chunk); }
    void AddOwned(const FChunk2& cellMin, const OwnedChunks& ownedChunks);
    std::vector<FChunkRect>::iterator Find(const FChunkRect& rect);
    void Replace(const FChunkRect& before, const FChunkRect& after);

    // A list, as a building keeps its place in it.
    std::vector<FChunkRect> _occupied;
    std::unordered_set<FChunk2> _ownedChunks;
};

}
