#include "Features/Shop/Items/ItemInventoryNewDotPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/Shop/Items/InventoryNewDotFlags.h"

namespace Nimb::Game {

void ItemInventoryNewDotPresenter::OnStart() {
    _subscriptions += _flag->OnChange.Subscribe([this](bool) { Refresh(); });
    _subscriptions += _blockFlag->OnChange.Subscribe([this](bool) { Refresh(); });
    Refresh();
}

void ItemInventoryNewDotPresenter::Refresh() {
    const bool showsItems = _badgeType != BadgeType::SpecialBlock,
               showsBlocks = _badgeType != BadgeType::FunctionalItem;
    _notiBadge->SetActive((showsItems && _flag->Value()) || (showsBlocks && _blockFlag->Value()));
}

void ItemInventoryNewDotPresenter::Describe(ComponentRecord<ItemInventoryNewDotPresenter>& record) {
    record.Field<&ItemInventoryNewDotPresenter::_notiBadge>();
    record.Field<&ItemInventoryNewDotPresenter::_badgeType>();
    record.Inject(&ItemInventoryNewDotPresenter::_flag);
    record.Inject(&ItemInventoryNewDotPresenter::_blockFlag);
}

namespace {
const RegisterComponent<ItemInventoryNewDotPresenter> registeredItemInventoryNewDotPresenter;
}

}
