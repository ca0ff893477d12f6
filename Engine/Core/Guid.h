#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <functional>
#include <optional>
#include <span>
#include <string>
#include <string_view>

namespace Nimb::Engine {

// Bytes as they cross the wire: the first group as a 32-bit, the second and third as 16-bit little-endian numbers, the
// last eight bytes in order. The default value is the nil GUID.
class Guid {
public:
    static constexpr std::size_t Size = 16;

    constexpr Guid() = default;
    constexpr explicit Guid(const std::array<std::uint8_t, Size>& bytes) : _bytes(bytes) {}

    static Guid New();
    // Accepts the standard forms: 32 digits, with hyphens, in braces or in parentheses.
    static std::optional<Guid> TryParse(std::string_view text);
    // Throws a FormatException for anything else.
    static Guid Parse(std::string_view text);
    // Throws an ArgumentException unless there are 16 bytes.
    static Guid FromBytes(std::span<const std::uint8_t> bytes);

    const std::array<std::uint8_t, Size>& Bytes() const { return _bytes; }
    bool IsNil() const { return *this == Guid(); }

    // 36 lowercase characters.
    std::string ToString() const;

    bool operator==(const Guid& other) const = default;
    // The order of the texts.
    std::strong_ordering operator<=>(const Guid& other) const;

private:
    std::array<std::uint8_t, Size> _bytes{};
};

}

template <>
struct std::hash<Nimb::Engine::Guid> {
    std::size_t operator()(const Nimb::Engine::Guid& guid) const noexcept;
};
