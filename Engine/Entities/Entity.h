#pragma once

#include <compare>
#include <cstdint>
#include <functional>
#include <string>

namespace Nimb::Engine {

// The name of something in a world. It stays unique after the entity is gone: an index is used again with another
// version.
struct Entity {
    int Index = 0;
    int Version = 0;

    static const Entity Null;

    constexpr auto operator<=>(const Entity&) const = default;
    std::string ToString() const { return std::to_string(Index) + ":" + std::to_string(Version); }
};

inline constexpr Entity Entity::Null{};

// Tells what changed since when. Rises before and after each update of a system.
using ChangeVersion = std::int64_t;

}

template <>
struct std::hash<Nimb::Engine::Entity> {
    std::size_t operator()(Nimb::Engine::Entity entity) const noexcept {
        return static_cast<std::size_t>(entity.Index) ^ static_cast<std::size_t>(entity.Version) << 32;
    }
};
