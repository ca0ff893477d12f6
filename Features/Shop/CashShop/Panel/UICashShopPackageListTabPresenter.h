#pragma once

#include "Engine/Core/Dictionary.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/CashShop/Panel/CashShopTabPresenter.h"

namespace Nimb::Game {

class UICashShopPackageCellPresenter;

// The cards of one tab, side by side. They stay while the player looks at other tabs.
class UICashShopPackageListTabPresenter : public CashShopTabPresenter {
public:
    bool ShouldShowTab() const override;
    // Only now do cards of what is over leave.
    void UpdateGroupCells() override;
    void ResetScrollPosition(MerchandiseGroupKey groupKeyToFocus) override;
    static void Describe(ComponentRecord<UICashShopPackageListTabPresenter>& record);

protected:
    virtual bool ShouldShow(const MerchandiseAvailability& availability) const;
    // Where the card of the group stands.
    virtual Transform& ParentOf(const MerchandiseGroupInfo&) const { return *_scrollRect->Content; }

    const CashShopScriptRecord* _cashShopScriptRecord = nullptr;

private:
    bool ShouldShow(MerchandiseGroupKey groupKey) const;

    Handle<ScrollRect> _scrollRect;
    Handle<SceneObject> _cellTemplate;
    Container* _diContainer = nullptr;
    const MerchandiseAvailabilityRepo* _availabilityRepo = nullptr;

    Dictionary<MerchandiseGroupKey, Handle<UICashShopPackageCellPresenter>> _cells;
};

// Currencies. Those for an advertisement stand by themselves.
class UICashShopCurrencyTabPresenter : public UICashShopPackageListTabPresenter {
public:
    static void Describe(ComponentRecord<UICashShopCurrencyTabPresenter>& record);

protected:
    bool ShouldShow(const MerchandiseAvailability& availability) const override;
    Transform& ParentOf(const MerchandiseGroupInfo& group) const override;

private:
    Handle<Transform> _advertisementContentRoot, _currencyContentRoot;
};

}
