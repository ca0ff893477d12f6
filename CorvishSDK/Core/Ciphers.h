#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Nimb::CorvishSDK {

using Bytes = std::vector<std::uint8_t>;

// Throws a FormatException unless there are pairs of hexadecimal digits.
Bytes FromHex(std::string_view digits);
// In lower case.
std::string ToHex(std::span<const std::uint8_t> bytes);

namespace Salsa20 {

// Enciphers or deciphers in place, with 20 rounds. Throws an ArgumentException unless the key has 32 bytes and the
// nonce has 8.
void Apply(std::span<std::uint8_t> data, std::span<const std::uint8_t> key, std::span<const std::uint8_t> nonce);

}

// In CBC mode with PKCS#7 padding. The length of the key chooses the variant. An empty argument is refused with an
// ArgumentNullException, a faulty one with a FormatException.
namespace Aes {

Bytes EncryptStringToBytes(std::string_view plainText, std::span<const std::uint8_t> key,
                           std::span<const std::uint8_t> iv);
std::string DecryptStringFromBytes(std::span<const std::uint8_t> cipherText, std::span<const std::uint8_t> key,
                                   std::span<const std::uint8_t> iv);

}

// 16 bytes.
Bytes Md5(std::string_view text);
// 20 bytes.
Bytes Sha1(std::string_view text);

}
