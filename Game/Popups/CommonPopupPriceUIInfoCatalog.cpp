#include "Game/Popups/CommonPopupPriceUIInfoCatalog.h"

#include <algorithm>

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<CommonPopupPriceUIInfoCatalog> registeredCommonPopupPriceUIInfoCatalog;
}

const PriceInfo& CommonPopupPriceUIInfoCatalog::operator[](const ItemKey& key) const {
    const auto found = std::ranges::find(_items, key, &ItemPriceInfo::Key);
    return found == _items.end() ? Default : found->PriceInfo;
}

void PriceInfo::Describe(Record<PriceInfo>& record) {
    record.Field<&PriceInfo::BgColor>();
    record.Field<&PriceInfo::AmountColor>();
}

void CommonPopupPriceUIInfoCatalog::ItemPriceInfo::Describe(Record<ItemPriceInfo>& record) {
    record.Field<&ItemPriceInfo::Key>();
    record.Field<&ItemPriceInfo::PriceInfo>();
}

void CommonPopupPriceUIInfoCatalog::Describe(Record<CommonPopupPriceUIInfoCatalog>& record) {
    record.Field<&CommonPopupPriceUIInfoCatalog::Default>();
    record.Field<&CommonPopupPriceUIInfoCatalog::_items>();
}

}
