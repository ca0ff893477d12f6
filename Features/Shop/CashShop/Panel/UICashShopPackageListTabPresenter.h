#pragma once

#include "Data/Tables/Shops/CashShopTabTable.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

class UICashShopPackageCellPresenter;

// The cards of one tab, side by side. They stay while the player looks at other tabs.
class UICashShopPackageListTabPresenter : public Component {
public:
    void LoadContents(const CashShopTabInfo& tabInfo) { _tabInfo = tabInfo; }
    const CashShopTabInfo& TabInfo() const { return _tabInfo; }
    bool ShouldShowTab() const;

    // Only now do cards of what is over leave.
    void UpdateGroupCells();
    // To the card of the group, or to the first one.
    void ResetScrollPosition(MerchandiseGroupKey groupKeyToFocus);
    static void Describe(ComponentRecord<UICashShopPackageListTabPresenter>& record);

private:
    bool ShouldShow(MerchandiseGroupKey groupKey) const;

    Handle<ScrollRect> _scrollRect;
    Handle<SceneObject> _cellTemplate;
    Container* _diContainer = nullptr;
    const CashShopScriptRecord* _cashShopScriptRecord = nullptr;
    const MerchandiseAvailabilityRepo* _availabilityRepo = nullptr;

    CashShopTabInfo _tabInfo;
    Dictionary<MerchandiseGroupKey, Handle<UICashShopPackageCellPresenter>> _cells;
};

}
