/*
 * Turns bytes into hexadecimal text and back, runs a Salsa20 cipher written out here, and wraps
 * OpenSSL for AES and the two digests. Salsa20::Apply builds a start block from key and nonce,
 * mixes a copy of it for each 64 bytes of data and XORs the result in. Both AES functions check
 * their arguments and then share Convert.
 */
#include "CorvishSDK/Core/Ciphers.h"

#include <openssl/evp.h>

#include <array>
#include <bit>
#include <charconv>
#include <memory>

#include "Engine/Core/Errors.h"

namespace Nimb::CorvishSDK {

using namespace Engine;

Bytes FromHex(std::string_view digits) {
    if (digits.size() % 2 != 0) throw FormatException("A pair of hexadecimal digits is cut in half.");
    Bytes bytes(digits.size() / 2);
    for (std::size_t i = 0; i < bytes.size(); ++i) {
        const char* start = digits.data() + i * 2;
        // Reading stops at the first character that is no digit, so both "g1" and "1g" end short
        // of start + 2 and are refused. "0aff" gives 10 and 255.
        if (std::from_chars(start, start + 2, bytes[i], 16).ptr != start + 2) {
            throw FormatException("These are no hexadecimal digits: " + std::string(digits.substr(i * 2, 2)));
        }
    }
    return bytes;
}

std::string ToHex(std::span<const std::uint8_t> bytes) {
    constexpr std::string_view digits = "0123456789abcdef";
    std::string text;
    for (const std::uint8_t byte : bytes) {
        text += digits[byte >> 4];
        text += digits[byte & 15];
    }
    return text;
}

namespace Salsa20 {

namespace {

using Words = std::array<std::uint32_t, 16>;

std::uint32_t ReadWord(std::span<const std::uint8_t> bytes, std::size_t word) {
    std::uint32_t value = 0;
    // i runs from 3 down to 0, so the first byte ends up lowest: 01 02 03 04 gives 0x04030201 on
    // any machine.
    for (std::size_t i = 4; i-- > 0;) value = value << 8 | bytes[word * 4 + i];
    return value;
}

// The constants go to words 0, 5, 10 and 15, the key to 1 to 4 and 11 to 14, the nonce to 6 and 7.
// Words 8 and 9 stay zero as the block counter.
Words StartWords(std::span<const std::uint8_t> key, std::span<const std::uint8_t> nonce) {
    // "expand 32-byte k"
    Words words{0x61707865};
    words[5] = 0x3320646e;
    words[10] = 0x79622d32;
    words[15] = 0x6b206574;
    for (std::size_t i = 0; i < 4; ++i) {
        words[1 + i] = ReadWord(key, i);
        words[11 + i] = ReadWord(key, 4 + i);
    }
    words[6] = ReadWord(nonce, 0);
    words[7] = ReadWord(nonce, 1);
    return words;
}

// From the second line on, each uses the word just changed above it, so their order is part of the
// cipher. Sums wrap at 32 bits.
void QuarterRound(Words& words, int a, int b, int c, int d) {
    words[b] ^= std::rotl(words[a] + words[d], 7);
    words[c] ^= std::rotl(words[b] + words[a], 9);
    words[d] ^= std::rotl(words[c] + words[b], 13);
    words[a] ^= std::rotl(words[d] + words[c], 18);
}

Words MakeBlock(const Words& start) {
    Words words = start;
    // Ten passes of two rounds each, first down the columns of the 4 by 4 block, then along its
    // rows.
    for (int round = 0; round < 20; round += 2) {
        QuarterRound(words, 0, 4, 8, 12);
        QuarterRound(words, 5, 9, 13, 1);
        QuarterRound(words, 10, 14, 2, 6);
        QuarterRound(words, 15, 3, 7, 11);
        QuarterRound(words, 0, 1, 2, 3);
        QuarterRound(words, 5, 6, 7, 4);
        QuarterRound(words, 10, 11, 8, 9);
        QuarterRound(words, 15, 12, 13, 14);
    }
    // Without this addition the rounds could be run backwards from the output to the key.
    for (std::size_t i = 0; i < words.size(); ++i) words[i] += start[i];
    return words;
}

}

// XOR undoes itself, so the same call enciphers and deciphers. The counter starts at zero in each
// call, so a text has to be given whole, not in pieces.
void Apply(std::span<std::uint8_t> data, std::span<const std::uint8_t> key, std::span<const std::uint8_t> nonce) {
    if (key.size() != 32 || nonce.size() != 8) throw ArgumentException("The key or the nonce has a wrong length.");
    constexpr std::size_t blockSize = 64;
    Words start = StartWords(key, nonce);
    for (std::size_t at = 0; at < data.size(); at += blockSize) {
        const Words block = MakeBlock(start);
        for (std::size_t i = 0; i < blockSize && at + i < data.size(); ++i) {
            // Takes each word lowest byte first: byte 5 is bits 8 to 15 of word 1. Of 100 bytes of
            // data, the second block covers the last 36.
            data[at + i] ^= static_cast<std::uint8_t>(block[i / 4] >> (i % 4 * 8));
        }
        // The counter has 64 bits; word 9 takes the carry when word 8 wraps to 0.
        if (++start[8] == 0) ++start[9];
    }
}

}

namespace Aes {

namespace {

const EVP_CIPHER* CipherFor(std::size_t keySize) {
    switch (keySize) {
        case 16: return EVP_aes_128_cbc();
        case 24: return EVP_aes_192_cbc();
        case 32: return EVP_aes_256_cbc();
        default: throw FormatException("A key of this length does not exist.");
    }
}

enum class Direction { Decrypt, Encrypt };

Bytes Convert(std::span<const std::uint8_t> input, std::span<const std::uint8_t> key, std::span<const std::uint8_t> iv,
              Direction direction) {
    constexpr std::size_t blockSize = 16;
    if (iv.size() != blockSize) throw FormatException("The initial vector must have 16 bytes.");
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  &EVP_CIPHER_CTX_free);
    // Padding adds 1 to 16 bytes, so 16 bytes of input grow to 32.
    Bytes output(input.size() + blockSize);
    int size = 0;
    int rest = 0;
    // The steps must run in this order, and && stops at the first failure. CipherFor may throw in
    // between; the unique_ptr still frees the context.
    const bool succeeded =
        EVP_CipherInit_ex(context.get(), CipherFor(key.size()), nullptr, key.data(), iv.data(),
                          direction == Direction::Encrypt) == 1 &&
        EVP_CipherUpdate(context.get(), output.data(), &size, input.data(), static_cast<int>(input.size())) == 1 &&
        EVP_CipherFinal_ex(context.get(), output.data() + size, &rest) == 1;
    if (!succeeded) throw FormatException("This was not encrypted with that key, or it is damaged.");
    // size is what the update wrote and rest what the final step added: enciphering 5 bytes gives
    // 0 and 16.
    output.resize(static_cast<std::size_t>(size + rest));
    return output;
}

void CheckGiven(bool isEmpty, const char* name) {
    if (isEmpty) throw ArgumentNullException(name);
}

}

Bytes EncryptStringToBytes(std::string_view plainText, std::span<const std::uint8_t> key,
                           std::span<const std::uint8_t> iv) {
    CheckGiven(plainText.empty(), "plainText");
    CheckGiven(key.empty(), "Key");
    CheckGiven(iv.empty(), "IV");
    return Convert({reinterpret_cast<const std::uint8_t*>(plainText.data()), plainText.size()}, key, iv,
                   Direction::Encrypt);
}

std::string DecryptStringFromBytes(std::span<const std::uint8_t> cipherText, std::span<const std::uint8_t> key,
                                   std::span<const std::uint8_t> iv) {
    CheckGiven(cipherText.empty(), "cipherText");
    CheckGiven(key.empty(), "Key");
    CheckGiven(iv.empty(), "IV");
    const Bytes plain = Convert(cipherText, key, iv, Direction::Decrypt);
    return {plain.begin(), plain.end()};
}

}

Bytes Md5(std::string_view text) {
    // EVP_Digest is told no length for the buffer, so it must already have room for the whole
    // digest.
    Bytes digest(16);
    EVP_Digest(text.data(), text.size(), digest.data(), nullptr, EVP_md5(), nullptr);
    return digest;
}

Bytes Sha1(std::string_view text) {
    Bytes digest(20);
    EVP_Digest(text.data(), text.size(), digest.data(), nullptr, EVP_sha1(), nullptr);
    return digest;
}

}
