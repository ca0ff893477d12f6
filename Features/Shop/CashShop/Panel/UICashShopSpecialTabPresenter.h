/*
 * Declares a tab that shows one card for the first available group of its list. Whether it is
 * shown and what it shows both come from FindGroup(), so the two follow the same rule.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/CashShop/Panel/CashShopTabPresenter.h"

namespace Nimb::Game {

class UICashShopPackageCellPresenter;

// One package alone: the first of the tab that can be bought.
class UICashShopSpecialTabPresenter : public CashShopTabPresenter {
public:
    bool ShouldShowTab() const override { return FindGroup().has_value(); }
    // Without one, what was there stays.
    void UpdateGroupCells() override;

    void Construct(MerchandiseAvailabilityRepo& availabilities);
    // The callback captures this, so the subscription must end with the object.
    void OnDestroy() override { _updates.Dispose(); }
    static void Describe(ComponentRecord<UICashShopSpecialTabPresenter>& record);

private:
    std::optional<MerchandiseGroupKey> FindGroup() const;

    Handle<Transform> _cardRoot;
    Handle<SceneObject> _cellTemplate;
    Container* _diContainer = nullptr;
    const CashShopScriptRecord* _cashShopScriptRecord = nullptr;
    const MerchandiseAvailabilityRepo* _availabilityRepo = nullptr;

    Handle<UICashShopPackageCellPresenter> _packageCellPresenter;
    // The group of the card on show, against which updates and new choices are compared. It keeps
    // its default value until the first card is built.
    MerchandiseGroupKey _merchandiseGroupKey;
    Subscription _updates;
};

}
