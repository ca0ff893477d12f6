/*
 * Packs bytes into an LZ4 block followed by its unpacked length, and unpacks them again. LZ4
 * blocks do not record that length themselves, so the reader takes it from the end to size its
 * buffer.
 */
#include "Protocol/Compression.h"

#include <lz4.h>

#include <cstring>

namespace Nimb::Protocol {

namespace {

using Length = std::uint32_t;

}

std::string Compress(std::span<const std::uint8_t> bytes) {
    if (bytes.empty()) return {};
    const auto length = static_cast<Length>(bytes.size());
    const int bound = LZ4_compressBound(static_cast<int>(length));
    std::string compressed(static_cast<std::size_t>(bound), '\0');
    // A buffer of the bound's size has room for the worst case, in which the data does not shrink.
    const int size = LZ4_compress_default(reinterpret_cast<const char*>(bytes.data()), compressed.data(),
                                          static_cast<int>(length), bound);
    compressed.resize(static_cast<std::size_t>(size));
    return compressed.append(reinterpret_cast<const char*>(&length), sizeof(Length));
}

std::optional<std::vector<std::uint8_t>> TryDecompress(std::string_view compressed) {
    // Four bytes would be a length with no block before it.
    if (compressed.size() <= sizeof(Length)) return {};
    const std::size_t size = compressed.size() - sizeof(Length);
    Length length = 0;
    // Copied because the length may start at an unaligned address.
    std::memcpy(&length, &compressed[size], sizeof(Length));
    // No byte stands for more than 255, so a broken length cannot ask for more memory than that.
    if (length > 255 * size) return {};
    std::vector<std::uint8_t> bytes(length);
    const int read = LZ4_decompress_safe(compressed.data(), reinterpret_cast<char*>(bytes.data()),
                                         static_cast<int>(size), static_cast<int>(length));
    // A negative result marks a malformed block, a smaller one a wrong length.
    return read == static_cast<int>(length) ? std::optional(std::move(bytes)) : std::nullopt;
}

}
