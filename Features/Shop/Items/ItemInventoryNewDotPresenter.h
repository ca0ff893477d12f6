/*
 * Declares a component that lights a badge from the new-item flags of the inventory and refreshes
 * it when they change.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

class BlockInventoryNewDotFlag;
class InventoryNewDotFlag;

// The dot on a button that leads to the bag.
class ItemInventoryNewDotPresenter : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<ItemInventoryNewDotPresenter>& record);

private:
    // FunctionalItem and SpecialBlock tie the badge to one flag, and All to both.
    enum class BadgeType { All, FunctionalItem, SpecialBlock };

    void Refresh();

    Handle<SceneObject> _notiBadge;
    BadgeType _badgeType = BadgeType::All;
    InventoryNewDotFlag* _flag = nullptr;
    BlockInventoryNewDotFlag* _blockFlag = nullptr;
    // The handlers capture this, so the subscriptions must not outlive the component.
    Subscriptions _subscriptions;
};

}
