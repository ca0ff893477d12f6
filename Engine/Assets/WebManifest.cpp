/*
 * Keeps the manifest of web assets in step with the server and on disk for later runs. A check
 * compares the server's hash with that of the text in use; an update downloads both, verifies the
 * text, puts it to use, saves it and deletes files it no longer needs. Folder reads the saved
 * manifest on first use.
 */
#include "Engine/Assets/WebManifest.h"

#include <fstream>
#include <set>

#include "Engine/Assets/AssetHash.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Text.h"
#include "Engine/Platform/FileWriting.h"
#include "Engine/Web/WebRequest.h"

namespace Nimb::Engine {

namespace {

constexpr const char* root = "Remote.LoadPath";
const std::string manifestId = std::string(root) + "/manifest.json";
const std::string hashId = std::string(root) + "/manifest.hash";
constexpr std::int64_t largestManifest = 64 << 20;
constexpr std::int64_t largestHash = 256;

std::filesystem::path KeptManifest() { return AssetFiles::DownloadFolder() / "manifest.json"; }

}

std::shared_ptr<const AssetFolder> WebManifest::Folder() {
    if (!_isLoaded) Reload();
    return _folder;
}

void WebManifest::Reload() {
    _isLoaded = true;
    std::ifstream stream(KeptManifest(), std::ios::binary);
    const std::string text{std::istreambuf_iterator<char>(stream), {}};
    // A missing file reads as empty text. A kept manifest is also left aside while the root does
    // not resolve to a web address.
    if (text.empty() || !AssetFiles::IsWebAddress(_files.Resolve({.InternalId = manifestId}))) {
        _folder = nullptr;
        _hash.clear();
        return;
    }
    // A damaged one counts as none, so that the next check replaces it.
    RunLogged([&] { Use(text); });
}

void WebManifest::Use(const std::string& text) {
    const std::string hash = HashOf(text);
    // The locations stay the same while the text does.
    if (hash == _hash) return;
    // If the text is faulty the constructor throws before either member changes, so the former
    // folder and hash stay in use.
    _folder = std::make_shared<AssetFolder>(root, text, AssetOrigin::Web);
    _hash = hash;
}

Task<std::string> WebManifest::DownloadAsync(std::string id, std::int64_t largestSize) const {
    const WebTransfer transfer({.Url = _files.Resolve({.InternalId = id}), .LargestSize = largestSize});
    co_await transfer.WaitAsync();
    if (transfer.Result() != WebResult::Success) throw IoException("Cannot load " + id + ": " + transfer.Error());
    co_return transfer.Body();
}

Task<std::vector<std::string>> WebManifest::CheckForUpdatesAsync() {
    // Called for its effect: it loads the kept manifest, so that _hash is set before the
    // comparison.
    Folder();
    std::vector<std::string> newer;
    if (!AssetFiles::IsWebAddress(_files.Resolve({.InternalId = manifestId}))) co_return newer;
    const std::string hash(Trim(co_await DownloadAsync(hashId, largestHash)));
    if (!IsHash(hash)) throw IoException("The server has no sound " + hashId);
    if (hash != _hash) newer.push_back(manifestId);
    co_return newer;
}

Task<> WebManifest::UpdateAsync() {
    if (!AssetFiles::IsWebAddress(_files.Resolve({.InternalId = manifestId}))) co_return;
    const std::string hash(Trim(co_await DownloadAsync(hashId, largestHash)));
    const std::string text = co_await DownloadAsync(manifestId, largestManifest);
    if (HashOf(text) != hash) throw IoException(manifestId + " is not what its hash says.");
    // Comes before saving, so that a text that cannot be read never replaces the kept one.
    Use(text);
    std::filesystem::create_directories(AssetFiles::DownloadFolder());
    ReplaceFile(KeptManifest(), text);
    RemoveOldFiles();
}

void WebManifest::RemoveOldFiles() const {
    // Downloads are named by their hash, so a file whose hash the new manifest lacks is removed.
    // The manifest lies in the same folder and must be listed too.
    std::set<std::string> used = {KeptManifest().filename()};
    for (const auto& file : _folder->Files()) used.insert(file->Hash);
    std::error_code ignored;
    for (const auto& entry : std::filesystem::directory_iterator(AssetFiles::DownloadFolder())) {
        if (!used.contains(entry.path().filename())) std::filesystem::remove(entry, ignored);
    }
}

}
