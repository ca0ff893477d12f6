/*
 * Answers which versions of the program, its data and its assets are in use. Values that may be
 * missing come back as empty optionals, and only GetDescriptions turns them into a readable
 * placeholder. The asset version is worked out from text: first from the path the assets are
 * loaded from, then from the version embedded in the program.
 */
#include "Framework/System/Versions/VersionUtils.h"

#include <regex>

#include "Data/Files/BuildFiles.h"
#include "Data/Files/PatchDataPath.h"
#include "Data/Patches/LocalVersionLoader.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Text.h"
#include "Engine/Platform/Device.h"

namespace Nimb::Framework {

std::string VersionUtils::GetOriginalAppVersion() { return Device::ApplicationVersion(); }
std::string VersionUtils::GetEngineVersion() { return Device::ApplicationVersion(); }

std::optional<std::string> VersionUtils::TryGetDataVersion() {
    return LocalVersionLoader::TryLoad(PatchDataPath::GetDirectory());
}

std::optional<std::string> VersionUtils::TryGetAssetVersion() {
    return TryGetAssetVersion(AssetCatalog::Instance().RemoteLoadPath(), AssetVersionReader::Read());
}

std::optional<std::string> VersionUtils::TryGetAssetVersion(const std::string& remoteLoadPath,
                                                            const std::string& embeddedVersion) {
    const std::vector<std::string> parts = Split(remoteLoadPath, '/');
    // The version is the last folder but one: "host/abc/Android" splits into three parts and gives
    // "abc". A path with fewer parts names none, so the embedded version decides.
    if (parts.size() >= 3) return parts[parts.size() - 2];
    static const std::regex pattern("-(.+)_");
    std::smatch match;
    // The group is greedy and reaches from the first hyphen to the last underscore: "x-1_2_y"
    // gives "1_2". Text without both marks in that order gives nothing.
    if (!std::regex_search(embeddedVersion, match, pattern)) return {};
    return match[1];
}

Dictionary<std::string, std::string> VersionUtils::GetDescriptions(EngineVersion engineVersion) {
    const std::string none = "N/A";
    Dictionary<std::string, std::string> versions{
        {"App Version (Original)", GetOriginalAppVersion()},
        {"App Version (Override)", TryGetOverrideAppVersion().value_or(none)},
        {"Data Version", TryGetDataVersion().value_or(none)},
        {"Asset Version (Remote)", TryGetAssetVersion().value_or(none)},
        {"Asset Version (Embedded)", AssetVersionReader::Read()},
    };
    if (engineVersion == EngineVersion::Included) versions.Add("Engine Version", GetEngineVersion());
    return versions;
}

}
