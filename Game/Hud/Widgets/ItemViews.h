#pragma once

#include <vector>

#include "Engine/Injection/Argument.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Hud/Fwd.h"

namespace Nimb::Base {
class RewardGroup;
}

namespace Nimb::Game {

// An item's icon, which tells on a long press what it is.
class UIElementItemIcon : public Component {
public:
    bool ShowTooltipOnLongPress = true;

    void LoadContents(const ItemKey& itemKey);
    void SetTooltip(const ItemKey& itemKey);
    Transform& GetIconTransform() const { return _image->GetTransform(); }

    void OnDestroy() override { _presses.Dispose(); }
    static void Describe(ComponentRecord<UIElementItemIcon>& record);

private:
    Handle<Framework::UIElementImageAsync> _image;
    Optional<Framework::IItemIconRepo> _itemIcons;
    Optional<Framework::UIItemSimpleTooltipOpener> _tooltips;
    Subscriptions _presses;
};

// Rewards in a row, each kind of currency once.
class UIElementSimpleItemListView : public Component {
public:
    void LoadContents(const RewardGroup& rewardGroup);
    void SetCellCount(int count);
    // Where the item stands on the screen.
    Vector2 GetHudPosition(int index) const;

    void OnAwake() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIElementSimpleItemListView>& record);

private:
    Handle<Framework::UIContentsLoaderItemInfo> _cellTemplate;
    Handle<Transform> _parent;
    std::vector<Handle<Framework::UIContentsLoaderItemInfo>> _cells;
    Optional<Container> _container;
};

}
