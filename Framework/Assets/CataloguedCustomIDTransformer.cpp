/*
 * Puts the current download address into the ids of assets from the web. SetInternalIdTransform
 * restores the address remembered for this asset version and registers GetID, which then replaces
 * the token in each id that the catalog passes to it. All functions share one static record of
 * address and preference key.
 */
#include "Framework/Assets/CataloguedCustomIDTransformer.h"

#include <filesystem>

#include "Data/Files/BuildFiles.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Platform/PlayerPreferences.h"

namespace Nimb::Framework {

using namespace Engine;

namespace {

// Stands in the ids of assets from the web, and for no address at all.
const std::string remoteLoadPathToken = "Remote.LoadPath";
constexpr const char* lastAssetVersionKey = "LastAssetVersion";

struct RemotePath {
    // Begins as the token itself, so ids pass through unchanged until an address is known.
    std::string Value = remoteLoadPathToken;
    std::string PreferenceKey;
};

RemotePath& Remote() {
    static RemotePath remote;
    return remote;
}

std::string GetInitialRemoteLoadPath() {
    const std::string version = Data::AssetVersionReader::Read();
    // The second test matters when the version reads as empty: a missing preference also gives an
    // empty string, and the comparison alone would call it known.
    const bool isNew = PlayerPreferences::GetString(lastAssetVersionKey, "") != version ||
                       !PlayerPreferences::HasKey(lastAssetVersionKey);
    PlayerPreferences::SetString(lastAssetVersionKey, version);
    // Stored for SetRemoteLoadPath, which writes under this key and so must run after this.
    // Version 12 gives 12_PrevRemotePath.
    const std::string& key = Remote().PreferenceKey = version + "_PrevRemotePath";
    if (isNew || !PlayerPreferences::HasKey(key)) {
        PlayerPreferences::DeleteKey(key);
        std::error_code ignored;
        // With an error code the call does not throw, so a folder that cannot be removed does not
        // stop the start.
        std::filesystem::remove_all(AssetCatalog::DownloadFolder(), ignored);
    }
    return PlayerPreferences::GetString(key, remoteLoadPathToken);
}

}

void CataloguedCustomIDTransformer::SetInternalIdTransform() {
    Remote().Value = GetInitialRemoteLoadPath();
    AssetCatalog::Instance().SetTransformId(&GetID);
}

void CataloguedCustomIDTransformer::SetRemoteLoadPath(const std::string& remoteLoadPath) {
    Remote().Value = remoteLoadPath;
    PlayerPreferences::SetString(Remote().PreferenceKey, remoteLoadPath);
}

void CataloguedCustomIDTransformer::UnsetRemoteLoadPath() { SetRemoteLoadPath(remoteLoadPathToken); }

std::string CataloguedCustomIDTransformer::GetID(const AssetLocation& location) {
    std::string id = location.InternalId;
    const std::string& path = Remote().Value;
    for (auto at = id.find(remoteLoadPathToken); at != std::string::npos; at = id.find(remoteLoadPathToken, at)) {
        id.replace(at, remoteLoadPathToken.size(), path);
        // Continues behind the inserted address. After UnsetRemoteLoadPath the address is the
        // token itself, and searching from the same place would never end.
        at += path.size();
    }
    return id;
}

}
