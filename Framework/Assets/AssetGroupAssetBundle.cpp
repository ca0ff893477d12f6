/*
 * Holds the parts of the asset group that need no template parameter: copying a template under a
 * parent and logging a missing address.
 */
#include "Framework/Assets/AssetGroupAssetBundle.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Framework {

namespace {
constexpr DebugLogger assetGroupLogger{"AssetGroupAssetBundleUtils"};
const RegisterSettings<AssetGroupPlaceholder> registeredAssetGroupPlaceholder;
}

SceneObject& AssetGroupAssetBundle::Instantiate(const std::string& address, Transform& parent) const {
    // This Load throws for a missing address, so no copy is made then.
    return Templates::Instantiate(Load<SceneObject>(address), &parent);
}

void AssetGroupAssetBundle::LogMissing(const std::string& address) { assetGroupLogger.ResourceNotExists(address); }

}
