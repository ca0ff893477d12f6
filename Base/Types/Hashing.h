#pragma once

#include <cstdint>
#include <span>
#include <string_view>

// Fixed arithmetic, so that hashes are the same in every run.
namespace Nimb::Base {

// Over the UTF-16 units of a text.
namespace Djb2 {

std::uint64_t Hash(std::string_view text);
int HashInt(std::string_view text);
std::uint32_t HashUint(std::string_view text);

}

// Over bytes, which for a text are those of its UTF-8 form.
namespace NimbCommon::Djb2 {

std::uint64_t Hash(std::string_view text);
std::uint64_t Hash(std::span<const std::uint8_t> bytes);

}

// Hashes the members of a value one after the other.
class HashValueBuilder {
public:
    constexpr HashValueBuilder(int base, int mult) : _mult(mult), _hashValue(base) {}

    template <class... Values>
    constexpr HashValueBuilder& Update(Values... values) {
        ((_hashValue = _hashValue * _mult + static_cast<int>(values)), ...);
        return *this;
    }
    constexpr int Get() const { return _hashValue; }

private:
    int _mult;
    int _hashValue;
};

}
