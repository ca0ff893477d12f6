#pragma once

#include <optional>
#include <string>

#include "Engine/Core/Dictionary.h"
#include "Framework/System/Fwd.h"

// The versions of the program and of all that it has loaded.
namespace Nimb::Framework::VersionUtils {

std::string GetOriginalAppVersion();
// Nothing can override it.
inline std::optional<std::string> TryGetOverrideAppVersion() { return {}; }
// Built together with the program.
std::string GetEngineVersion();

// The commit of the downloaded game data. Deletes damaged data.
std::optional<std::string> TryGetDataVersion();
// Of the assets from the web, or else of those that came with the program.
std::optional<std::string> TryGetAssetVersion();
std::optional<std::string> TryGetAssetVersion(const std::string& remoteLoadPath, const std::string& embeddedVersion);

enum class EngineVersion { LeftOut, Included };
// For reports and developers, in this order.
Dictionary<std::string, std::string> GetDescriptions(EngineVersion engineVersion);

}
