/*
 * Encrypts and decrypts bytes through OpenSSL's EVP interface, either whole in memory or as a
 * stream. Each conversion makes a Cipher of its own, which takes the key that SetKey has stored at
 * that moment, so the key has to be there first. Convert handles data in memory in one go, while
 * DecryptStream pulls its source through a DecryptBuffer. Both ways call Update for the data and
 * then Finish once, where the padding is dealt with.
 */
#include "Data/Files/AesCryptography.h"

#include <openssl/evp.h>

#include <optional>

#include "Data/Files/ByteOrderMark.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Data {

namespace {

// AES works on blocks of 16 bytes, whatever the length of the key.
constexpr std::size_t blockSize = 16;

// Empty until SetKey. As a static within a function it is made at the first call, so the order in
// which files are initialised does not matter.
std::optional<AesKey>& KeyInUse() {
    static std::optional<AesKey> key;
    return key;
}

enum class Direction { Decrypt, Encrypt };

// One run over one message. The context carries the chaining state and an incomplete block from
// one Update to the next, so a second message needs a new Cipher.
class Cipher {
public:
    explicit Cipher(Direction direction) : _context(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free) {
        const auto& key = KeyInUse();
        if (!key) throw InvalidOperationException("The key of the encrypted data files is not set.");
        Check(EVP_CipherInit_ex(_context.get(), EVP_aes_256_cbc(), nullptr, key->Key.data(), key->Iv.data(),
                                direction == Direction::Encrypt));
    }

    // The output holds one block more than the input. Both answer how much of it they filled.
    std::size_t Update(std::span<const std::uint8_t> input, std::uint8_t* output) {
        int written = 0;
        Check(EVP_CipherUpdate(_context.get(), output, &written, input.data(), static_cast<int>(input.size())));
        return static_cast<std::size_t>(written);
    }
    std::size_t Finish(std::uint8_t* output) {
        int written = 0;
        // When encrypting, this writes the last block with its padding. When decrypting, it checks
        // the padding and hands out what is left of the block that Update held back.
        Check(EVP_CipherFinal_ex(_context.get(), output, &written));
        return static_cast<std::size_t>(written);
    }

private:
    static void Check(int succeeded) {
        // OpenSSL answers 1 for success. Update decrypts with a wrong key without complaint; it is
        // the padding check in Finish that can notice it.
        if (succeeded != 1) throw FormatException("not encrypted with the key in use, or cut off");
    }

    // Frees the context even when the constructor throws, since this member is complete by then.
    std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> _context;
};

std::vector<std::uint8_t> Convert(std::span<const std::uint8_t> input, Direction direction) {
    Cipher cipher(direction);
    // Padding adds 1 to 16 bytes: 10 bytes become 16, and 16 become 32. The vector is cut to the
    // true size at the end.
    std::vector<std::uint8_t> output(input.size() + blockSize);
    std::size_t size = cipher.Update(input, output.data());
    size += cipher.Finish(output.data() + size);
    output.resize(size);
    return output;
}

// Decrypts piece by piece, so that no file is held twice.
class DecryptBuffer : public std::streambuf {
public:
    explicit DecryptBuffer(std::unique_ptr<std::istream> source) : _source(std::move(source)) {}

protected:
    int_type underflow() override {
        std::size_t size = 0;
        // An answer of no bytes means the end to the stream, so it must not be given while there
        // is more to read. Once finished, later calls skip the loop and Finish is not called
        // again.
        while (size == 0 && !_isFinished) {
            _source->read(reinterpret_cast<char*>(_input.data()), _input.size());
            const auto count = static_cast<std::size_t>(_source->gcount());
            // Only a short read shows the end. A source of exactly 65,536 bytes fills the first
            // piece, so a second read of 0 bytes follows and Finish supplies the rest.
            _isFinished = count < _input.size();
            size = _cipher.Update({_input.data(), count}, _output.data());
            if (_isFinished) size += _cipher.Finish(_output.data() + size);
        }
        char* start = reinterpret_cast<char*>(_output.data());
        setg(start, start, start + size);
        // The conversion keeps a byte 0xFF apart from eof, which a plain char of -1 would equal.
        return size == 0 ? traits_type::eof() : traits_type::to_int_type(*start);
    }

private:
    static constexpr std::size_t pieceSize = 64 * 1024;

    std::unique_ptr<std::istream> _source;
    // Made together with the stream, so a missing key throws in CreateDecryptStream and not at the
    // first read.
    Cipher _cipher{Direction::Decrypt};
    std::vector<std::uint8_t> _input = std::vector<std::uint8_t>(pieceSize);
    // Room for a piece, the block held back from the piece before and what Finish adds behind
    // them.
    std::vector<std::uint8_t> _output = std::vector<std::uint8_t>(pieceSize + 2 * blockSize);
    bool _isFinished = false;
};

class DecryptStream : public std::istream {
public:
    explicit DecryptStream(std::unique_ptr<std::istream> source) : std::istream(nullptr), _buffer(std::move(source)) {
        // The base is built before _buffer, so it starts without one and with badbit set. rdbuf
        // clears that state, which must happen before exceptions(badbit), as that call throws
        // while the bit is set.
        rdbuf(&_buffer);
        // Otherwise a failure would look like the end of the file.
        exceptions(badbit);
    }

private:
    DecryptBuffer _buffer;
};

template <std::size_t Size>
std::array<std::uint8_t, Size> ParseHex(std::string_view digits) {
    constexpr std::string_view all = "0123456789abcdefABCDEF";
    // std::stoi alone would let signs, spaces and "0x" pass, and would stop quietly at a wrong
    // second digit.
    if (digits.size() != Size * 2 || digits.find_first_not_of(all) != std::string_view::npos) {
        throw FormatException("A key of " + std::to_string(Size) + " bytes in hexadecimal digits is expected.");
    }
    std::array<std::uint8_t, Size> bytes;
    for (std::size_t i = 0; i < Size; ++i) {
        bytes[i] = static_cast<std::uint8_t>(std::stoi(std::string(digits.substr(i * 2, 2)), nullptr, 16));
    }
    return bytes;
}

}

AesKey AesKey::Parse(std::string_view key, std::string_view iv) { return {ParseHex<32>(key), ParseHex<16>(iv)}; }

namespace AesCryptography {

void SetKey(const AesKey& key) { KeyInUse() = key; }

std::unique_ptr<std::istream> CreateDecryptStream(std::unique_ptr<std::istream> stream) {
    return std::make_unique<DecryptStream>(std::move(stream));
}

std::vector<std::uint8_t> ReadBytesToEnd(std::span<const std::uint8_t> cipherText) {
    return Convert(cipherText, Direction::Decrypt);
}

std::string ReadStringToEnd(std::span<const std::uint8_t> cipherText) {
    const std::vector<std::uint8_t> bytes = ReadBytesToEnd(cipherText);
    return WithoutByteOrderMark({bytes.begin(), bytes.end()});
}

std::vector<std::uint8_t> WriteToEnd(std::string_view text) {
    // The cast selects the span overload, since a string_view cannot be made from pointers to
    // uint8_t.
    return WriteToEnd({reinterpret_cast<const std::uint8_t*>(text.data()), text.size()});
}

std::vector<std::uint8_t> WriteToEnd(std::span<const std::uint8_t> input) { return Convert(input, Direction::Encrypt); }

}

}
