/*
 * Finds pictures for items and buildings by two routes. The repos read an icon name from a table
 * row, add the file ending and load that file from an asset bundle; the catalog instead picks from
 * lists and a dictionary of sprites held in the asset, by the type of the key. The provider joins
 * the routes: currencies, misc items and time currencies go to the catalog, functional items to
 * the repo.
 */
#include "Framework/Assets/ItemIcons.h"

#include <fmt/format.h>

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/Items/ItemTable.h"

namespace Nimb::Framework {

namespace {
constexpr DebugLogger itemIconLogger{"GlobalItemIconCatalog"};
const RegisterSettings<GlobalItemIconCatalog> registeredGlobalItemIconCatalog;
}

std::string ItemIconRepo::GetAddress(const ItemKey& key) const { return _itemTable[key].Icon; }
Sprite* ItemIconRepo::Load(const ItemKey& key) { return &_assetBundle.LoadByFilename<Sprite>(GetFilename(key)); }
Task<Sprite*> ItemIconRepo::LoadAsync(const ItemKey& key) {
    return _assetBundle.LoadByFilenameAsync<Sprite>(GetFilename(key));
}
Sprite& ItemIconRepo::LoadIconForBubble(const ItemKey& key) const {
    // The prefix goes before the whole file name: an icon "Wood" gives "Pin_Item_Wood.png".
    return _assetBundle.LoadByFilename<Sprite>("Pin_Item_" + GetFilename(key));
}

std::string BuildingThumbnailRepo::GetFilename(const BuildingKey& key) const {
    return _buildingTable[key].Icon + ".png";
}
Sprite& BuildingThumbnailRepo::Load(const BuildingKey& key) const {
    return _assetBundle.LoadByFilename<Sprite>(GetFilename(key));
}
Task<Sprite*> BuildingThumbnailRepo::LoadAsync(const BuildingKey& key) const {
    return _assetBundle.LoadByFilenameAsync<Sprite>(GetFilename(key));
}

Sprite* GlobalItemIconCatalog::At(const Icons& icons, int index) {
    // A negative index becomes a huge unsigned number, so one comparison rejects both ends. A type
    // of value 0 in a list that starts at 1 gives -1 and so null.
    const auto place = static_cast<std::size_t>(index);
    return place < icons.size() ? icons[place].Get() : nullptr;
}

Sprite* GlobalItemIconCatalog::operator[](CurrencyType kind) const {
    return (*this)[CurrencyTypeParser::ToRepresentativeItemCurrencyType(kind)];
}

Sprite* GlobalItemIconCatalog::operator[](const ItemKey& key) const {
    Sprite* sprite = nullptr;
    // TryGet has already put the error sprite in place of an empty icon, so this fallback serves
    // the kinds of items it refuses.
    return TryGet(key, sprite) ? sprite : Error();
}

bool GlobalItemIconCatalog::TryGet(const ItemKey& key, Sprite*& sprite) const {
    switch (key.Type) {
        case ItemType::Currency: sprite = (*this)[key.Cast<ItemCurrencyType>()]; break;
        case ItemType::MiscItem: sprite = (*this)[key.Cast<MiscItemType>()]; break;
        case ItemType::Functional: sprite = (*this)[key.Cast<FunctionalItemKey>()]; break;
        case ItemType::TimeCurrency: sprite = (*this)[key.Cast<TimeCurrencyType>()]; break;
        default:
            sprite = nullptr;
            itemIconLogger.Error(
                fmt::format("{}에 맞는 처리가 없습니다. null 스프라이트를 반환합니다.", EnumName(key.Type)));
            return false;
    }
    if (sprite) return true;
    itemIconLogger.KeyNotFound(key);
    // The answer stays true, since the kind is known and the caller gets the error sprite to show.
    sprite = Error();
    return true;
}

void GlobalItemIconCatalog::Describe(Record<GlobalItemIconCatalog>& record) {
    using Self = GlobalItemIconCatalog;
    record.Field("_currencyIcons", &Self::_currencyIcons);
    record.Field("_miscItemIcons", &Self::_miscItemIcons);
    record.Field("_timeCurrencyIcons", &Self::_timeCurrencyIcons);
    record.Field("_functionalItemIcons", &Self::_functionalItemIcons);
    record.Field("_errorSprite", &Self::_errorSprite);
}

Sprite* ItemIconProvider::Get(const ItemKey& key) const {
    switch (key.Type) {
        case ItemType::Currency:
        case ItemType::MiscItem:
        case ItemType::TimeCurrency: return _globalItemIconCatalog[key];
        case ItemType::Functional: return _itemIconRepo.Load(key);
        // The catalog would log and give its error sprite here; the provider refuses instead.
        default: throw ArgumentOutOfRangeException("There are no icons for items such as " + key.ToString());
    }
}

}
