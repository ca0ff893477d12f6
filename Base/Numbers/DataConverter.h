#pragma once

#include <cstdint>
#include <span>

// Numbers as bytes, the highest first, on every device. All of these throw an IndexOutOfRangeException where the bytes
// end too soon.
namespace Nimb::Base::DataConverter {

// Return the number of bytes written.
int ToBytes(std::int16_t value, std::span<std::uint8_t> bytes, int offset);
int ToBytes(std::int32_t value, std::span<std::uint8_t> bytes, int offset);

std::int16_t ShortFromBytes(std::span<const std::uint8_t> bytes, int offset);
std::uint16_t UShortFromBytes(std::span<const std::uint8_t> bytes, int offset);
std::int32_t IntFromBytes(std::span<const std::uint8_t> bytes, int offset);

}
