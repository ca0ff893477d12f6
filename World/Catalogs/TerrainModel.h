#pragma once

#include <cstdint>
#include <string>

#include "Base/Types/Flags.h"
#include "Engine/Core/Color.h"
#include "Engine/Core/Vector.h"
#include "World/Catalogs/Fwd.h"

namespace Nimb::Game {

enum class TerrainType : std::uint8_t {
    Sea = 0,
    DeepBorder = 1,
    Hill = 2,
    Lake = 3,
    Shore = 4,
    VillageBorder = 5,
    ShoreBorder = 6,
    Deep = 7,
    Village = 255,
};

// The sides on which a cell goes on as the like of it, clockwise from +Z.
enum class TerrainConnectedDirs : std::uint8_t {
    None = 0,
    Forward = 1,
    ForwardRight = 2,
    BackRight = 4,
    Back = 8,
    BackLeft = 16,
    ForwardLeft = 32,
    All = 63,
};

// The six wedges between the middle of a cell and its sides' ends. Each lies between the side of its number and the
// next.
enum class TerrainDirection : std::uint8_t { ForwardRight, Right, BackRight, BackLeft, Left, ForwardLeft };

// Which of the two sides at a wedge are connected.
enum class TerrainConnectedSlice : std::uint8_t { None = 0, Ccw = 1, Cw = 2, Both = 3 };

// One cell of an island, in the four bytes of a pixel in the island's terrain picture.
struct TerrainModel {
    std::uint8_t Empty = 0;
    TerrainConnectedDirs ConnectedDirs{};
    // In a village its site. At sea the way to the land, x in the low half of the byte and z in the high one.
    std::uint8_t SiteIndex = 0;
    TerrainType Type{};

    constexpr bool IsLand() const { return Type != TerrainType::Sea && Type != TerrainType::Shore; }
    // Zero on land.
    constexpr Vector3 GetDirectionToLand() const {
        if (IsLand()) return {};
        const auto part = [](int half) { return static_cast<float>(half - 7) * 0.125f; };
        return {part(SiteIndex & 15), 0, part(SiteIndex >> 4)};
    }
    constexpr bool operator==(const TerrainModel&) const = default;
};
static_assert(sizeof(TerrainModel) == 4);

namespace TerrainModelConvert {

constexpr TerrainModel ToTerrainModel(Color32 color) {
    return {color.r, static_cast<TerrainConnectedDirs>(color.g), color.b, static_cast<TerrainType>(color.a)};
}
constexpr Color32 ToColor32(const TerrainModel& model) {
    return {model.Empty, static_cast<std::uint8_t>(model.ConnectedDirs), model.SiteIndex,
            static_cast<std::uint8_t>(model.Type)};
}

}

namespace TerrainHelper {

constexpr TerrainConnectedSlice Slice(TerrainConnectedDirs dirs, TerrainDirection direction) {
    const int side = static_cast<int>(direction);
    const int sides = static_cast<int>(dirs);
    return static_cast<TerrainConnectedSlice>((sides >> side & 1) | (sides >> (side + 1) % 6 & 1) << 1);
}
// Turn six bits. What goes over the edge also stays above them.
constexpr int ror(int x, int n) { return x >> n | x << (6 - n); }
constexpr int rol(int x, int n) { return x << n | x >> (6 - n); }

}

namespace TerrainConnectedDirsUtils {

// Six digits.
std::string ToStringBase2(TerrainConnectedDirs dirs);

}

}

namespace Nimb::Base {
template <>
inline constexpr bool IsFlags<Game::TerrainConnectedDirs> = true;
}
