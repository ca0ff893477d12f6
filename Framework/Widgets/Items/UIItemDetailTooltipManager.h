#pragma once

#include <optional>

#include "Base/Records/ItemKey.h"
#include "Base/Scenes/Following.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Widgets/Items/UIItemDetailTooltip.h"

namespace Nimb::Framework {

// Shows what the player has of an item, over something that may move.
class UIItemDetailTooltipManager : public Object {
public:
    UIItemDetailTooltipManager(Container& container, RectTransform& root);

    // Throws an ArgumentOutOfRangeException for items that have no function.
    void ShowAndAttach(const ItemKey& itemKey, int amount, UIItemDetailTooltipPreset preset, Transform& target,
                       float offsetY);
    void Hide();
    bool IsShowing() const { return _isShowing; }
    // Null while it is hidden or on its way.
    UIItemDetailTooltipPresenter* TryGetShownTooltip() const { return _isShowing ? _detailTooltip.Get() : nullptr; }

private:
    struct Request {
        FunctionalItemKey Item;
        UIItemDetailTooltipPreset Preset;
    };

    void Attach(Transform& target, float offsetY);
    Task<> LoadAsync();
    void LoadContentsAndShow(const Request& request);

    Container& _container;
    Handle<RectTransform> _root;
    Owned<UIFunctionalItemTooltipInfoProvider> _functionalInfoProvider;
    Handle<UIItemDetailTooltipPresenter> _detailTooltip;
    Handle<FollowTransform> _followTransform;
    bool _isShowing = false;
    bool _isLoading = false;
    // Waits for the view. The newest one wins.
    std::optional<Request> _reserved;
};

}
