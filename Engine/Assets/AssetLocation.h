#pragma once

#include <cstdint>

#include "Engine/Assets/AssetKind.h"

namespace Nimb::Engine {

// Where an asset or a bundle comes from.
struct AssetLocation {
    std::string Address = {};
    // A path or web address, after the catalog's TransformId has had the last word on it. Empty without a file.
    std::string InternalId = {};
    // Null for a bundle.
    const AssetKind* Kind = nullptr;
    // Of the file, in bytes. Files from the web have both.
    std::int64_t Size = 0;
    std::string Hash = {};
    // The bundles that must be there first, beginning with its own.
    std::vector<std::shared_ptr<const AssetLocation>> Dependencies = {};
    // The files of a bundle.
    std::vector<std::shared_ptr<const AssetLocation>> Contents = {};
    // Set for what is built by code; there is no file then.
    MakeAsset Make = {};
};

using AssetLocations = std::vector<std::shared_ptr<const AssetLocation>>;

using TransformId = std::function<std::string(const AssetLocation& location)>;

// Knows assets by their address or label.
class IAssetLocator {
public:
    virtual ~IAssetLocator() = default;
    // Empty when it does not know the key. Without a type, everything of that key.
    virtual AssetLocations Locate(std::string_view key, const std::type_info* type) const = 0;
};

}
