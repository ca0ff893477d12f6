/*
 * Names an asset by its bundle and its own name; equality compares both, so assets of the same
 * name in different bundles stay distinct.
 */
#pragma once

#include <string>
#include <utility>

#include "Base/Scenes/Fwd.h"

namespace Nimb::Base {

// Where an asset is found.
struct AssetAddress {
    std::string AssetBundleName;
    std::string AssetName;

    AssetAddress() = default;
    AssetAddress(std::string bundleName, std::string assetName)
        : AssetBundleName(std::move(bundleName)), AssetName(std::move(assetName)) {}
    // Not explicit, so a pair converts implicitly; the bundle name must come first.
    AssetAddress(std::pair<std::string, std::string> names)
        : AssetAddress(std::move(names.first), std::move(names.second)) {}

    // "ui:icon"
    std::string ToString() const { return AssetBundleName + ":" + AssetName; }
    bool operator==(const AssetAddress&) const = default;
};

}
