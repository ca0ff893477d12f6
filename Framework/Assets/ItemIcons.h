#pragma once

#include <string>
#include <vector>

#include "Base/Collections/SerializedDictionary.h"
#include "Base/Records/ItemKey.h"
#include "Engine/Injection/TypeKey.h"
#include "Framework/Assets/TypedAssetBundles.h"
#include "Framework/Widgets/PlayerServices.h"

namespace Nimb::Framework {

// Pictures of items by their address. What is missing is logged and has the error icon.
class ItemIconLoader : public TypedAssetBundle {
public:
    static constexpr const char* ErrorIconAddress = "Error_Item";
    using TypedAssetBundle::TypedAssetBundle;

    Sprite& Load(const std::string& address) const { return AssetBundle.Load<Sprite>(address, ErrorIconAddress); }
    Task<Sprite*> LoadAsync(const std::string& address) const {
        return AssetBundle.LoadAsync<Sprite>(address, ErrorIconAddress);
    }
};

class BuildingThumbnailLoader : public TypedAssetBundle {
public:
    static constexpr const char* ErrorThumbnailAddress = "Error_BuildingThumbnail";
    using TypedAssetBundle::TypedAssetBundle;

    Sprite& Load(const std::string& address) const { return AssetBundle.Load<Sprite>(address, ErrorThumbnailAddress); }
    Task<Sprite*> LoadAsync(const std::string& address) const {
        return AssetBundle.LoadAsync<Sprite>(address, ErrorThumbnailAddress);
    }
};

// Pictures of items by what the tables say of them. Load throws a KeyNotFoundException for a picture that is missing,
// LoadAsync gives null.
class ItemIconRepo : public Object, public IItemIconRepo {
public:
    using Interfaces = Types<IItemIconRepo>;
    ItemIconRepo(const ItemIconLoader& loader, const ItemTable& itemTable)
        : _assetBundle(loader.AssetBundle), _itemTable(itemTable) {}

    std::string GetAddress(const ItemKey& key) const;
    std::string GetFilename(const ItemKey& key) const { return GetAddress(key) + ".png"; }
    Sprite* Load(const ItemKey& key) override;
    Task<Sprite*> LoadAsync(const ItemKey& key) override;
    // The small form that stands over a place of the world.
    Sprite& LoadIconForBubble(const ItemKey& key) const;

private:
    AssetGroupAssetBundle _assetBundle;
    const ItemTable& _itemTable;
};

class BuildingThumbnailRepo : public Object {
public:
    BuildingThumbnailRepo(const BuildingThumbnailLoader& loader, const BuildingTable& buildingTable)
        : _assetBundle(loader.AssetBundle), _buildingTable(buildingTable) {}

    std::string GetFilename(const BuildingKey& key) const;
    Sprite& Load(const BuildingKey& key) const;
    Task<Sprite*> LoadAsync(const BuildingKey& key) const;

private:
    AssetGroupAssetBundle _assetBundle;
    const BuildingTable& _buildingTable;
};

// The icons of what a player always has some of, chosen by hand.
class GlobalItemIconCatalog : public Asset {
public:
    // Null for a currency without an icon.
    Sprite* operator[](ItemCurrencyType type) const { return At(_currencyIcons, static_cast<int>(type) - 1); }
    Sprite* operator[](CurrencyType kind) const;
    Sprite* operator[](MiscItemType type) const { return At(_miscItemIcons, static_cast<int>(type) - 1); }
    Sprite* operator[](TimeCurrencyType type) const { return At(_timeCurrencyIcons, static_cast<int>(type)); }
    // Throws a KeyNotFoundException for an item without an icon.
    Sprite* operator[](FunctionalItemKey key) const { return _functionalItemIcons.At(key).Get(); }
    // The error sprite for what has no icon here.
    Sprite* operator[](const ItemKey& key) const;
    // False for kinds of items that have no icons here. An icon that is missing is logged and replaced.
    bool TryGet(const ItemKey& key, Sprite*& sprite) const;

    Sprite* GreenEssenceIcon() const { return (*this)[CurrencyType::GreenEssence]; }
    Sprite* CrystalIcon() const { return (*this)[CurrencyType::Crystal]; }
    Sprite* BlockPieceIcon() const { return (*this)[CurrencyType::BlockPiece]; }
    Sprite* Error() const { return _errorSprite.Get(); }

    static void Describe(Record<GlobalItemIconCatalog>& record);

private:
    using Icons = std::vector<Handle<Sprite>>;
    static Sprite* At(const Icons& icons, int index);

    Icons _currencyIcons;
    Icons _miscItemIcons;
    Icons _timeCurrencyIcons;
    SerializedDictionary<FunctionalItemKey, Handle<Sprite>> _functionalItemIcons;
    Handle<Sprite> _errorSprite;
};

// The icon of any currency or of a thing that players use.
class ItemIconProvider : public Object {
public:
    ItemIconProvider(const GlobalItemIconCatalog& globalItemIconCatalog, ItemIconRepo& itemIconRepo)
        : _globalItemIconCatalog(globalItemIconCatalog), _itemIconRepo(itemIconRepo) {}

    // Throws an ArgumentOutOfRangeException for other kinds of items.
    Sprite* Get(const ItemKey& key) const;

private:
    const GlobalItemIconCatalog& _globalItemIconCatalog;
    ItemIconRepo& _itemIconRepo;
};

}
