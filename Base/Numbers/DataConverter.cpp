/*
 * Turns integers into bytes and back by shifting, so the byte order of the machine plays no part.
 * Part checks the bounds and cuts out exactly as many bytes as the number has; Write and Read then
 * work through that whole slice.
 */
#include "Base/Numbers/DataConverter.h"

#include "Engine/Core/Errors.h"

namespace Nimb::Base::DataConverter {

namespace {

template <class Byte>
std::span<Byte> Part(std::span<Byte> bytes, int offset, std::size_t size) {
    // The size is compared first because the unsigned subtraction would wrap around for a short
    // span. Six bytes and a size of 4 allow offsets 0 to 2.
    if (offset < 0 || bytes.size() < size || static_cast<std::size_t>(offset) > bytes.size() - size) {
        throw Engine::IndexOutOfRangeException("The bytes end before the number does.");
    }
    return bytes.subspan(static_cast<std::size_t>(offset), size);
}

int Write(std::uint32_t value, std::span<std::uint8_t> bytes) {
    // From the back, as the lowest byte is split off first.
    for (auto byte = bytes.rbegin(); byte != bytes.rend(); ++byte, value >>= 8)
        *byte = static_cast<std::uint8_t>(value);
    return static_cast<int>(bytes.size());
}

std::uint32_t Read(std::span<const std::uint8_t> bytes) {
    std::uint32_t value = 0;
    for (const std::uint8_t byte : bytes) value = value << 8 | byte;
    return value;
}

}

int ToBytes(std::int16_t value, std::span<std::uint8_t> bytes, int offset) {
    return Write(static_cast<std::uint16_t>(value), Part(bytes, offset, 2));
}
int ToBytes(std::int32_t value, std::span<std::uint8_t> bytes, int offset) {
    return Write(static_cast<std::uint32_t>(value), Part(bytes, offset, 4));
}

std::int16_t ShortFromBytes(std::span<const std::uint8_t> bytes, int offset) {
    // The bytes FF FE are read as 65534 and become -2 here.
    return static_cast<std::int16_t>(UShortFromBytes(bytes, offset));
}
std::uint16_t UShortFromBytes(std::span<const std::uint8_t> bytes, int offset) {
    return static_cast<std::uint16_t>(Read(Part(bytes, offset, 2)));
}
std::int32_t IntFromBytes(std::span<const std::uint8_t> bytes, int offset) {
    return static_cast<std::int32_t>(Read(Part(bytes, offset, 4)));
}

}
