#pragma once

#include <bit>
#include <cstdint>

#include "Base/Geometry/BitField.h"
#include "Base/Types/Flags.h"
#include "Engine/Core/EnumNames.h"

namespace Nimb::Base {

// The markers over the world, in groups that are shown and hidden together.
enum class PinGroupKey : std::int32_t {
    PipoTalk = 1 << 3,
    ConstructionProgress = 1 << 4,
    Blueprint = 1 << 7,
    SpecialBuilding = 1 << 8,
    ShopProductBubble = 1 << 9,
    SiteGroupBubble = 1 << 10,
    ResourceSiteBubble = 1 << 11,
    HomeLikeBubble = 1 << 12,
    BlockPieceReward = 1 << 14,
    SpecialBuildingNewBuffBubble = 1 << 15,
    ResidenceCollectBubble = 1 << 16,
    AttractionLike = 1 << 17,
    CleanRobotPin = 1 << 18,
    SendSpecialBlockGiftAvailableBubble = 1 << 19,
    ReceiveSpecialBlockGiftAvailableBubble = 1 << 20,
};
template <>
inline constexpr bool IsFlags<PinGroupKey> = true;

namespace PinGroupKeyUtils {

// Whether they have at least one group in common.
constexpr bool Overlaps(PinGroupKey a, PinGroupKey b) { return Base::Overlaps(a, b); }
constexpr bool Contains(PinGroupKey a, PinGroupKey b) { return Overlaps(a, b); }
constexpr int Count(PinGroupKey key) { return std::popcount(static_cast<std::uint32_t>(key)); }
// The place of the lowest group; 32 for none.
constexpr int ToArrayIndex(PinGroupKey key) { return std::countr_zero(static_cast<std::uint32_t>(key)); }

// The single groups, the lowest first.
class AsEnumerable {
public:
    class Iterator {
    public:
        constexpr explicit Iterator(BitIterator<std::uint32_t> bit) : _bit(bit) {}
        constexpr PinGroupKey operator*() const { return static_cast<PinGroupKey>(1 << *_bit); }
        constexpr Iterator& operator++() {
            ++_bit;
            return *this;
        }
        constexpr bool operator==(const Iterator&) const = default;

    private:
        BitIterator<std::uint32_t> _bit;
    };

    constexpr explicit AsEnumerable(PinGroupKey key) : _groups(static_cast<std::uint32_t>(key)) {}
    constexpr Iterator begin() const { return Iterator(_groups.begin()); }
    constexpr Iterator end() const { return Iterator(_groups.end()); }

private:
    BitField32 _groups;
};

}

}

namespace Nimb::Engine {

// The groups are bits, too far apart to be found one by one.
template <>
std::span<const EnumEntry> EnumEntries<Base::PinGroupKey>();

}
