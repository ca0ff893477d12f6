/*
 * Shows or hides a badge by two flags, one for functional items and one for special blocks.
 * OnStart subscribes to both, and a change in either makes Refresh read both again, with the badge
 * type choosing which of them count.
 */
#include "Features/Shop/Items/ItemInventoryNewDotPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/Shop/Items/InventoryNewDotFlags.h"

namespace Nimb::Game {

void ItemInventoryNewDotPresenter::OnStart() {
    _subscriptions += _flag->OnChange.Subscribe([this](bool) { Refresh(); });
    _subscriptions += _blockFlag->OnChange.Subscribe([this](bool) { Refresh(); });
    // Sets the badge from the present values, as a flag that is already on may not change for a
    // long time.
    Refresh();
}

void ItemInventoryNewDotPresenter::Refresh() {
    // Each type excludes the other one's flag, so All, which excludes neither, lets either flag
    // light the badge.
    const bool showsItems = _badgeType != BadgeType::SpecialBlock,
               showsBlocks = _badgeType != BadgeType::FunctionalItem;
    _notiBadge->SetActive((showsItems && _flag->Value()) || (showsBlocks && _blockFlag->Value()));
}

void ItemInventoryNewDotPresenter::Describe(ComponentRecord<ItemInventoryNewDotPresenter>& record) {
    using Self = ItemInventoryNewDotPresenter;
    record.Fields<&Self::_notiBadge, &Self::_badgeType>();
    record.Injects<&Self::_flag, &Self::_blockFlag>();
}

namespace {
const RegisterComponent<ItemInventoryNewDotPresenter> registeredItemInventoryNewDotPresenter;
}

}
