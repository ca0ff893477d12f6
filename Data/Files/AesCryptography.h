#pragma once

#include <array>
#include <cstdint>
#include <istream>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "Data/Files/Fwd.h"

namespace Nimb::Data {

// Shared with the tool that publishes the data files. A setting of the build, since whoever has it can read them all.
struct AesKey {
    std::array<std::uint8_t, 32> Key{};
    std::array<std::uint8_t, 16> Iv{};

    // Both in hexadecimal digits. Throws a FormatException for other lengths.
    static AesKey Parse(std::string_view key, std::string_view iv);
};

// AES-256 in CBC mode with PKCS #7 padding, the same key and initialisation vector for all files.
namespace AesCryptography {

// Set once at the start. Until then, all that follows throws an InvalidOperationException.
void SetKey(const AesKey& key);

// What is not encrypted with this key throws a FormatException while it is read.
std::unique_ptr<std::istream> CreateDecryptStream(std::unique_ptr<std::istream> stream);
std::vector<std::uint8_t> ReadBytesToEnd(std::span<const std::uint8_t> cipherText);
std::string ReadStringToEnd(std::span<const std::uint8_t> cipherText);

std::vector<std::uint8_t> WriteToEnd(std::string_view text);
std::vector<std::uint8_t> WriteToEnd(std::span<const std::uint8_t> input);

}

}
