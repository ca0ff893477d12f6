#pragma once

#include <unordered_map>

#include "Engine/Assets/AssetLocation.h"

namespace Nimb::Engine {

// A line of a manifest.
struct AssetEntry {
    std::string Address;
    // The name of an AssetKind.
    std::string Type;
    // Within the folder of the bundle, or beside the manifest without one. What has no file is an empty object.
    std::string File;
    std::string Bundle;
    // Bundles with what it refers to.
    std::vector<std::string> Needs;
    std::vector<std::string> Labels;
    // In bytes, and the SHA-256 in small letters. Content from the web must have both.
    std::int64_t Size = 0;
    std::string Hash;

    static void Describe(Record<AssetEntry>& record);
};

enum class AssetOrigin { Device, Web };

// Files with a manifest, which is a JSON text:
//     {"assets": [{"address": "Error_Item", "type": "Sprite", "file": "Error_Item.png", "bundle": "ItemIcons"}]}
class AssetFolder : public IAssetLocator {
public:
    // The id is the path or web address of the folder. Throws a FormatException for a faulty manifest.
    AssetFolder(std::string id, std::string_view manifest, AssetOrigin origin);

    AssetLocations Locate(std::string_view key, const std::type_info* type) const override;
    AssetLocations Files() const;
    // Of types that belong to features which the program does not have. It cannot load them.
    const std::vector<std::string>& Unknown() const { return _unknown; }

private:
    void Add(const AssetEntry& entry);
    std::shared_ptr<AssetLocation> BundleOf(const std::string& name);

    std::string _id;
    // In no bundle.
    AssetLocations _looseFiles;
    std::unordered_map<std::string, std::shared_ptr<AssetLocation>> _bundles;
    // By address and label.
    std::unordered_map<std::string, AssetLocations> _byKey;
    std::vector<std::string> _unknown;
};

}
