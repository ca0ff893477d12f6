/*
 * Finds the colours for a price by scanning the catalog's list for the item, and names the fields
 * that make up its records.
 */
#include "Game/Popups/CommonPopupPriceUIInfoCatalog.h"

#include <algorithm>

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<CommonPopupPriceUIInfoCatalog> registeredCommonPopupPriceUIInfoCatalog;
}

const PriceInfo& CommonPopupPriceUIInfoCatalog::operator[](const ItemKey& key) const {
    // The first match wins, so a second entry with the same key has no effect. An item without an
    // entry gets Default.
    const auto found = std::ranges::find(_items, key, &ItemPriceInfo::Key);
    return found == _items.end() ? Default : found->PriceInfo;
}

void PriceInfo::Describe(Record<PriceInfo>& record) {
    using Self = PriceInfo;
    record.Fields<&Self::BgColor, &Self::AmountColor>();
}

void CommonPopupPriceUIInfoCatalog::ItemPriceInfo::Describe(Record<ItemPriceInfo>& record) {
    using Self = ItemPriceInfo;
    record.Fields<&Self::Key, &Self::PriceInfo>();
}

void CommonPopupPriceUIInfoCatalog::Describe(Record<CommonPopupPriceUIInfoCatalog>& record) {
    using Self = CommonPopupPriceUIInfoCatalog;
    record.Fields<&Self::Default, &Self::_items>();
}

}
