/*
 * Pairs item keys with the colours their prices are shown in, and keeps a default pair for items
 * not listed.
 */
#pragma once

#include <vector>

#include "Base/Records/ItemKey.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Objects/EngineObject.h"
#include "Game/Popups/Fwd.h"

namespace Nimb::Game {

struct PriceInfo {
    // Both colours are read from the theme when the object is made, so a later change of theme
    // does not reach it.
    Color BgColor = Theme::Current().Surface;
    Color AmountColor = Theme::Current().Text;

    static void Describe(Record<PriceInfo>& record);
};

// In which colours popups show what something costs, by what it is paid with.
class CommonPopupPriceUIInfoCatalog : public Asset {
public:
    PriceInfo Default;

    const PriceInfo& operator[](const ItemKey& key) const;
    static void Describe(Record<CommonPopupPriceUIInfoCatalog>& record);

private:
    struct ItemPriceInfo {
        ItemKey Key;
        // The type is qualified because the member bears the same name.
        Game::PriceInfo PriceInfo;

        static void Describe(Record<ItemPriceInfo>& record);
    };
    std::vector<ItemPriceInfo> _items;
};

}
