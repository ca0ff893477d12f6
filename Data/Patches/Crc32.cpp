/*
 * Computes the CRC-32 of a stream with zlib in blocks of 64 KiB, each going on from the checksum
 * of the one before.
 */
#include "Data/Patches/Crc32.h"

#include <zlib.h>

#include <array>

#include "Engine/Core/Errors.h"

namespace Nimb::Data {

std::uint32_t Crc32Helper::UpdateCrc32(std::uint32_t crc32, std::span<const char> bytes) {
    return static_cast<std::uint32_t>(crc32_z(crc32, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

std::uint32_t Crc32::ComputeChecksum(std::istream& stream) {
    std::array<char, 65536> buffer;
    std::uint32_t crc = 0;
    while (stream.good()) {
        stream.read(buffer.data(), buffer.size());
        // The last read may come up short and end the loop, so only the gcount bytes it delivered
        // are added.
        crc = Crc32Helper::UpdateCrc32(crc, {buffer.data(), static_cast<std::size_t>(stream.gcount())});
    }
    if (stream.bad()) throw IoException("The checksum of a file could not be read.");
    return crc;
}

}
