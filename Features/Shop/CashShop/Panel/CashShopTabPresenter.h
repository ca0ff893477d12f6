#pragma once

#include "Data/Tables/Shops/CashShopTabTable.h"
#include "Engine/Objects/Component.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

// One tab of the shop. All are there for as long as the shop is open, and one of them is seen.
class CashShopTabPresenter : public Component {
public:
    void LoadContents(const CashShopTabInfo& tabInfo) { _tabInfo = tabInfo; }
    const CashShopTabInfo& TabInfo() const { return _tabInfo; }

    // What its button says.
    virtual TextKey Name() const { return _tabInfo.Name; }
    virtual bool HideTabButtonDot() const { return false; }
    // Whether there is anything in it.
    virtual bool ShouldShowTab() const = 0;
    // Behind the others, since the player has what it sells.
    virtual bool ShouldOrderedBelow() const { return false; }

    virtual void UpdateGroupCells() = 0;
    // To the card of the group, or to the beginning.
    virtual void ResetScrollPosition(MerchandiseGroupKey) {}

private:
    CashShopTabInfo _tabInfo;
};

}
