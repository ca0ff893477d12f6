#pragma once

#include <string>

#include "Engine/Assets/Fwd.h"

// Where assets from the web come from. The address is remembered for each version of the assets, and a new version
// begins with nothing downloaded.
namespace Nimb::Framework::CataloguedCustomIDTransformer {

// Once, at the start of the program and before the first asset is loaded.
void SetInternalIdTransform();
void SetRemoteLoadPath(const std::string& remoteLoadPath);
void UnsetRemoteLoadPath();
std::string GetID(const Engine::AssetLocation& location);

}
