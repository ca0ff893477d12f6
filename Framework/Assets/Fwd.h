/*
 * Declares asset types by name alone, so that headers which only refer or point to them need not
 * include their definitions.
 */
#pragma once

#include "Data/Structures/Fwd.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

class AssetGroupAssetBundle;
class BlockAssetBundle;
class BlockCustomColliderCache;
class BlockTemplateLoader;
class BuildingTemplateLoader;
class BuildingThumbnailLoader;
class GlobalItemIconCatalog;
class GlobalMaterialCatalog;
class ItemIconLoader;
class ItemIconProvider;
class ItemIconRepo;
class LoadedFromFileTextureRepo;
class TextureAtlasCatalog;
struct AssetBundlesForMainScene;
struct GlobalShaderCatalog;
struct TextureAtlasVariant;

}
