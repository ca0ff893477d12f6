/*
 * Works out where the border pieces of cleanable sites go, on the grid of chunk corners. Owned
 * chunks are gathered first, then each site adds its sides and corners, and at the end both are
 * turned into pieces. All sites must be added before ToPieces, since the shape of a corner depends
 * on the sides of every site that meets it.
 */
#include "World/Land/CleanableSiteBorder.h"

#include "Base/Geometry/TileModel.h"
#include "Engine/Core/Dictionary.h"

namespace Nimb::Game {

namespace {

// From a corner of the ground to the next one along X or along Z.
struct ChunkSide {
    // The end with the lower coordinate, so two sites name a side they share alike and it is
    // stored under one key.
    CChunk2 Start;
    enum class Axis { X, Z } Along;

    UChunk2 Step() const { return Along == Axis::X ? UChunk2::Right : UChunk2::Forward; }
    // The chunks on its two sides.
    std::array<CChunk2, 2> Neighbours() const {
        // A side along X from (3, 5) lies between the chunks (3, 5) and (3, 4).
        return {Start, Start - (Along == Axis::X ? UChunk2::Forward : UChunk2::Right)};
    }
    bool operator==(const ChunkSide&) const = default;
    int GetHashCode() const { return CombineHash(Start.GetHashCode(), static_cast<int>(Along)); }
};

class CleanableSiteBorder {
public:
    explicit CleanableSiteBorder(std::span<const SiteLayout> ownedSites) {
        for (const SiteLayout& site : ownedSites) {
            for (const CChunk2& chunk : site.Rect()) _ownedChunks.insert(chunk);
        }
    }

    // Max serves as the far corner point. A site of 2 by 1 chunks gives four sides along X, two
    // along Z and four corners.
    void Add(const SiteLayout& site) {
        const CChunk2 min = site.Rect().Min, max = site.Rect().Max();
        for (int x = 0; x < site.Size.X.GetValue(); ++x) {
            AddSide({min + UChunk2(x, 0), ChunkSide::Axis::X}, site.Index);
            AddSide({CChunk2(min.X, max.Z) + UChunk2(x, 0), ChunkSide::Axis::X}, site.Index);
        }
        for (int z = 0; z < site.Size.Z.GetValue(); ++z) {
            AddSide({min + UChunk2(0, z), ChunkSide::Axis::Z}, site.Index);
            AddSide({CChunk2(max.X, min.Z) + UChunk2(0, z), ChunkSide::Axis::Z}, site.Index);
        }
        for (const CChunk2& corner : {min, CChunk2(min.X, max.Z), max, CChunk2(max.X, min.Z)}) {
            if (!TouchesOwnedLand(corner)) _corners.TryAdd(corner, site.Index);
        }
    }

    std::vector<CleanableSitePiece> ToPieces() const {
        std::vector<CleanableSitePiece> pieces;
        for (const auto& [corner, site] : _corners) pieces.push_back(MakeCorner(corner, site));
        for (const auto& [side, site] : _sides) {
            const RotationCW4 rotation = side.Along == ChunkSide::Axis::X ? RotationCW4::_0 : RotationCW4::_90;
            const CMeter2 middle = side.Start.ToMeter() + side.Step().Half();
            pieces.push_back({site, CleanableSiteType::Straight, rotation, middle});
        }
        return pieces;
    }

private:
    void AddSide(const ChunkSide& side, VillageSiteIndex site) {
        for (const CChunk2& chunk : side.Neighbours()) {
            if (_ownedChunks.contains(chunk)) return;
        }
        // TryAdd leaves an existing entry alone, so the order of the cleanable sites decides which
        // of them gets a shared piece.
        _sides.TryAdd(side, site);
    }

    bool TouchesOwnedLand(const CChunk2& corner) const {
        // The four chunks around the corner: for (3, 5) those from (2, 4) to (3, 5).
        for (const CChunk2& chunk : CChunkRect(corner - UChunk2::One, UChunk2::Uniform(2))) {
            if (_ownedChunks.contains(chunk)) return true;
        }
        return false;
    }

    CleanableSitePiece MakeCorner(const CChunk2& corner, VillageSiteIndex site) const {
        using enum ChunkSide::Axis;
        // One bit for each side that meets here: 1 towards lower X, 2 towards lower Z, 4 towards
        // higher X, 8 towards higher Z. The near corner of a lone site has 4 + 8 = 12, which
        // becomes a Corner; 14 has three sides and turns to 7, a 3Way.
        const int connections = _sides.ContainsKey({corner - UChunk2::Right, X}) * 1 +
                                _sides.ContainsKey({corner - UChunk2::Forward, Z}) * 2 +
                                _sides.ContainsKey({corner, X}) * 4 + _sides.ContainsKey({corner, Z}) * 8;
        RotationCW4 rotation;
        const std::uint8_t shape = ConnectionDigitArray(connections).GetUnrotated(rotation);
        // At least two sides of the site itself meet here, at a right angle.
        const CleanableSiteType type = shape == 15  ? CleanableSiteType::_4Way
                                       : shape == 7 ? CleanableSiteType::_3Way
                                                    : CleanableSiteType::Corner;
        return {site, type, rotation, corner.ToMeter()};
    }

    ChunkSet _ownedChunks;
    Dictionary<CChunk2, VillageSiteIndex> _corners;
    Dictionary<ChunkSide, VillageSiteIndex> _sides;
};

}

std::vector<CleanableSitePiece> FindCleanableSiteBorder(std::span<const SiteLayout> cleanableSites,
                                                        std::span<const SiteLayout> ownedSites) {
    CleanableSiteBorder border(ownedSites);
    for (const SiteLayout& site : cleanableSites) border.Add(site);
    return border.ToPieces();
}

}
