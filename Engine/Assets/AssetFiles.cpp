/*
 * Brings content to this device and hands it out. Each location's id is resolved first: a web
 * address is downloaded into one folder under its hash, anything else is read where it lies.
 * FetchAsync and Fetch fill the folder; after them, Reader gives a function that reads and checks
 * the content. The size decides whether a copy is here, the hash whether it is right.
 */
#include "Engine/Assets/AssetFiles.h"

#include <fmt/format.h>

#include <fstream>
#include <mutex>

#include "Engine/Assets/AssetHash.h"
#include "Engine/Platform/FileWriting.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Web/WebRequest.h"

namespace Nimb::Engine {

namespace {

std::string ReadAll(const std::filesystem::path& path) {
    std::ifstream stream(path, std::ios::binary);
    std::string content{std::istreambuf_iterator<char>(stream), {}};
    if (!stream) throw IoException("Cannot read " + path.string());
    return content;
}

void Check(std::string_view content, const AssetLocation& file) {
    const bool isWhole = file.Hash.empty() || HashOf(content) == file.Hash;
    if (!isWhole) throw IoException(fmt::format("{} is not what the manifest says.", file.InternalId));
}

std::string ReadCopy(const std::filesystem::path& copy, const AssetLocation& file) {
    std::string content = ReadAll(copy);
    try {
        // IsHere looks only at the size, so a damaged copy of the right length shows up here, by
        // its hash.
        Check(content, file);
    } catch (const IoException&) {
        // The next load gets a new one.
        std::filesystem::remove(copy);
        throw;
    }
    return content;
}

WebRequest RequestFor(const std::string& address, const AssetLocation& file) {
    std::string url;
    for (const char letter : address) {
        // Unsigned, so a byte beyond 0x7f comes out as two digits such as %C3 and not as a
        // negative number. A space becomes %20; a % stays, so an encoded address is not encoded
        // again.
        const auto byte = static_cast<unsigned char>(letter);
        byte <= ' ' || byte >= 0x7f ? url += fmt::format("%{:02X}", byte) : url += letter;
    }
    // One byte more than expected already shows a wrong file.
    return {.Url = std::move(url), .LargestSize = file.Size + 1};
}

void ThrowUnlessSucceeded(const WebTransfer& transfer, const AssetLocation& file) {
    if (transfer.Result() == WebResult::Success) return;
    throw IoException(fmt::format("Cannot load {}: {}", file.InternalId, transfer.Error()));
}

void Store(std::string_view content, const AssetLocation& file, const std::filesystem::path& folder) {
    // Checked before writing, so content that differs from a given hash does not get into the
    // folder.
    Check(content, file);
    // A blocking load may fetch what is on its way already.
    static std::mutex oneWriter;
    const std::lock_guard lock(oneWriter);
    std::filesystem::create_directories(folder);
    ReplaceFile(folder / file.Hash, content);
}

}

std::filesystem::path AssetFiles::DownloadFolder() { return Paths::PersistentData() / "AssetCatalog"; }

std::string AssetFiles::Resolve(const AssetLocation& location) const {
    return Transform ? Transform(location) : location.InternalId;
}

bool AssetFiles::IsWebAddress(std::string_view id) { return id.starts_with("https://") || id.starts_with("http://"); }

bool AssetFiles::IsHere(const AssetLocation& file) const {
    // Files that are not on the web count as here without a look; a missing one fails when it is
    // read.
    if (!IsWebAddress(Resolve(file))) return true;
    std::error_code error;
    const auto size = std::filesystem::file_size(DownloadFolder() / file.Hash, error);
    return !error && size == static_cast<std::uintmax_t>(file.Size);
}

Task<> AssetFiles::FetchAsync(AssetLocations files) {
    std::vector<Task<>> downloads;
    for (const auto& file : files) {
        if (IsHere(*file)) continue;
        // Kept by hash, so files with the same content, and callers at the same time, share one
        // download.
        if (!_downloads.contains(file->Hash)) _downloads[file->Hash] = DownloadAsync(file);
        downloads.push_back(_downloads[file->Hash]);
    }
    co_await WhenAll(std::move(downloads));
}

Task<> AssetFiles::DownloadAsync(std::shared_ptr<const AssetLocation> file) {
    // Never at once, so its caller has written it down by then. Also when all flows end: the next game would wait for
    // it.
    const Subscription end([this, file] { _downloads.erase(file->Hash); });
    const WebTransfer transfer(RequestFor(Resolve(*file), *file));
    co_await transfer.WaitAsync();
    ThrowUnlessSucceeded(transfer, *file);
    co_await RunOnWorker(
        [content = transfer.Body(), file, folder = DownloadFolder()] { Store(content, *file, folder); });
}

// One after the other, without regard to _downloads. The first failure throws; files stored before
// it stay.
void AssetFiles::Fetch(const AssetLocations& files) {
    for (const auto& file : files) {
        if (IsHere(*file)) continue;
        const WebTransfer transfer(RequestFor(Resolve(*file), *file));
        transfer.Wait();
        ThrowUnlessSucceeded(transfer, *file);
        Store(transfer.Body(), *file, DownloadFolder());
    }
}

// The id is resolved now and the function holds copies of what it uses, so it can run later on a
// worker.
std::function<std::string()> AssetFiles::Reader(const AssetLocation& file) const {
    if (file.InternalId.empty()) return [] { return "{}"; };
    const std::string id = Resolve(file);
    if (IsWebAddress(id)) return [copy = DownloadFolder() / file.Hash, file] { return ReadCopy(copy, file); };
    return [id, file] {
        std::string content = ReadAll(id);
        Check(content, file);
        return content;
    };
}

}
