/*
 * Packs a file tree into one zip archive and puts its checksum and size beside it. Pack names all
 * three after a hash of the tree, so the same contents get the same version and a changed file
 * gets another. The archive is written in memory, and its sources point into the tree, which must
 * stay unchanged until the archive is closed.
 */
#include <fmt/format.h>
#include <openssl/evp.h>
#include <zip.h>

#include <array>
#include <memory>

#include "Engine/Core/Errors.h"
#include "Server/Content/PatchData.h"

namespace Nimb::Server {

namespace {

// Archives of the same files are the same on all days.
constexpr std::time_t fileTime = 1'700'000'000;

std::string HashOf(const FileTree& tree) {
    const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> digest(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    EVP_DigestInit_ex(digest.get(), EVP_sha1(), nullptr);
    for (const auto& [path, content] : tree) {
        // Path and size go in before the content, so that bytes moved from one file to the next
        // change the hash.
        const std::string head = fmt::format("{} {}\n", path, content.size());
        EVP_DigestUpdate(digest.get(), head.data(), head.size());
        EVP_DigestUpdate(digest.get(), content.data(), content.size());
    }
    std::array<std::uint8_t, EVP_MAX_MD_SIZE> hash{};
    unsigned size = 0;
    EVP_DigestFinal_ex(digest.get(), hash.data(), &size);
    std::string text;
    for (unsigned i = 0; i < size; ++i) text += fmt::format("{:02x}", hash[i]);
    return text;
}

void AddFile(zip_t& archive, const std::string& path, const std::string& content) {
    // The last 0 leaves the buffer with the caller: libzip neither copies nor frees it.
    zip_source_t* source = zip_source_buffer(&archive, content.data(), content.size(), 0);
    const zip_int64_t index = zip_file_add(&archive, path.c_str(), source, ZIP_FL_ENC_UTF_8);
    // The archive owns the source only once the file was added.
    if (index < 0) {
        zip_source_free(source);
        throw IoException("Cannot pack " + path);
    }
    zip_file_set_mtime(&archive, static_cast<zip_uint64_t>(index), fileTime, 0);
}

std::string ReadAll(zip_source_t& source) {
    std::string bytes;
    zip_source_open(&source);
    zip_source_seek(&source, 0, SEEK_END);
    bytes.resize(static_cast<std::size_t>(zip_source_tell(&source)));
    zip_source_seek(&source, 0, SEEK_SET);
    zip_source_read(&source, bytes.data(), bytes.size());
    zip_source_close(&source);
    return bytes;
}

std::string Zip(const FileTree& tree) {
    zip_source_t* source = zip_source_buffer_create(nullptr, 0, 0, nullptr);
    // The archive lets go of its source when it closes.
    zip_source_keep(source);
    // Holds the second reference, so that the written bytes can still be read after closing.
    const std::unique_ptr<zip_source_t, decltype(&zip_source_free)> kept(source, zip_source_free);
    std::unique_ptr<zip_t, decltype(&zip_discard)> archive(zip_open_from_source(source, ZIP_TRUNCATE, nullptr),
                                                           zip_discard);
    if (!archive) throw IoException("Cannot make an archive.");
    for (const auto& [path, content] : tree) AddFile(*archive, path, content);
    if (zip_close(archive.get()) != 0) throw IoException("Cannot write the archive.");
    // A successful zip_close has freed the archive already. After a failed one, the deleter still
    // has to discard it.
    static_cast<void>(archive.release());
    return ReadAll(*source);
}

std::uint32_t Crc32(std::string_view bytes) {
    std::uint32_t crc = ~0U;
    for (const char byte : bytes) {
        // Without the cast, a negative char would also flip the upper 24 bits.
        crc ^= static_cast<std::uint8_t>(byte);
        for (int bit = 0; bit < 8; ++bit) crc = crc >> 1 ^ (crc & 1 ? 0xEDB88320U : 0);
    }
    return ~crc;
}

std::string LittleEndian(std::uint32_t number) {
    std::string bytes;
    // The shift binds tighter than the mask: 0x12345678 becomes 78 56 34 12.
    for (int i = 0; i < 4; ++i) bytes += static_cast<char>(number >> 8 * i & 0xFF);
    return bytes;
}

}

PatchData Pack(const FileTree& tree) {
    PatchData data{HashOf(tree), {}};
    std::string archive = Zip(tree);
    // Checksum and size must be taken before the archive is moved away below.
    data.Files[data.Version + ".crc"] = LittleEndian(Crc32(archive));
    data.Files[data.Version + ".size"] = std::to_string(archive.size());
    data.Files[data.Version + ".zip"] = std::move(archive);
    return data;
}

}
