#include "Engine/Assets/AssetFolder.h"

#include <fmt/format.h>

#include <algorithm>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/AssetHash.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/Json.h"

namespace Nimb::Engine {

namespace {

struct Manifest {
    std::vector<AssetEntry> Assets;
    static void Describe(Record<Manifest>& record) { record.Field("assets", &Manifest::Assets); }
};

// Manifests come from outside as well, so nothing in them may lead out of their folder.
bool StaysInside(std::string_view path) {
    const std::vector<std::string> parts = Split(path, '/');
    return path.find_first_of(std::string_view("\\\0", 2)) == std::string_view::npos &&
           std::ranges::none_of(parts, [](const std::string& part) { return part.empty() || part == ".."; });
}

void Check(const AssetEntry& entry, AssetOrigin origin) {
    const auto require = [&](bool isSound, std::string_view fault) {
        if (!isSound) throw FormatException(fmt::format("The asset {} has {}.", entry.Address, fault));
    };
    require(entry.File.empty() || StaysInside(entry.File), "a faulty file name");
    require(entry.Bundle.empty() || StaysInside(entry.Bundle), "a faulty bundle name");
    require(entry.Hash.empty() || IsHash(entry.Hash), "a faulty hash");
    require(entry.Size >= 0, "a faulty size");
    const bool isFromWeb = origin == AssetOrigin::Web && !entry.File.empty();
    require(!isFromWeb || !entry.Hash.empty(), "no hash");
}

}

void AssetEntry::Describe(Record<AssetEntry>& record) {
    using Self = AssetEntry;
    record.Field("address", &Self::Address);
    record.Field("type", &Self::Type);
    record.Field("file", &Self::File);
    record.Field("bundle", &Self::Bundle);
    record.Field("needs", &Self::Needs);
    record.Field("labels", &Self::Labels);
    record.Field("size", &Self::Size);
    record.Field("hash", &Self::Hash);
}

AssetFolder::AssetFolder(std::string id, std::string_view manifest, AssetOrigin origin) : _id(std::move(id)) {
    for (const AssetEntry& entry : Json::Read<Manifest>(manifest).Assets) {
        Check(entry, origin);
        Add(entry);
    }
}

void AssetFolder::Add(const AssetEntry& entry) {
    const AssetKind* kind = AssetKind::Find(entry.Type);
    if (!kind) return _unknown.push_back(entry.Address);
    const auto location = std::make_shared<AssetLocation>(
        AssetLocation{.Address = entry.Address, .Kind = kind, .Size = entry.Size, .Hash = entry.Hash});
    const std::shared_ptr<AssetLocation> bundle = entry.Bundle.empty() ? nullptr : BundleOf(entry.Bundle);
    if (!entry.File.empty()) {
        location->InternalId = (bundle ? bundle->InternalId : _id) + "/" + entry.File;
        // A copy without dependencies, or file and bundle would hold each other for ever.
        (bundle ? bundle->Contents : _looseFiles).push_back(std::make_shared<AssetLocation>(*location));
    }
    if (bundle) location->Dependencies.push_back(bundle);
    for (const std::string& needed : entry.Needs) location->Dependencies.push_back(BundleOf(needed));
    _byKey[entry.Address].push_back(location);
    for (const std::string& label : entry.Labels) _byKey[label].push_back(location);
}

std::shared_ptr<AssetLocation> AssetFolder::BundleOf(const std::string& name) {
    std::shared_ptr<AssetLocation>& bundle = _bundles[name];
    if (!bundle) bundle.reset(new AssetLocation{.Address = name, .InternalId = _id + "/" + name});
    return bundle;
}

AssetLocations AssetFolder::Locate(std::string_view key, const std::type_info* type) const {
    const auto found = _byKey.find(std::string(key));
    if (found == _byKey.end()) return {};
    AssetLocations locations = found->second;
    if (type) std::erase_if(locations, [&](const auto& location) { return !AssetCatalog::CanLoad(*location, *type); });
    return locations;
}

AssetLocations AssetFolder::Files() const {
    AssetLocations files = _looseFiles;
    for (const auto& [name, bundle] : _bundles) {
        files.insert(files.end(), bundle->Contents.begin(), bundle->Contents.end());
    }
    return files;
}

}
