#pragma once

#include <functional>

#include "Base/Records/ItemKey.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

class ItemAmountChangeSubscribeBehaviour;

// An item in the bag: a picture, or a block that turns, and how many there are just now.
class UIItemCellPresenter : public Component {
public:
    void LoadContents(const ItemKey& key, int amount);
    void SetBadgeActive(bool isActive) { _notiBadge->SetActive(isActive); }
    void ReplaceOnClickCallback(std::function<void()> onClick) { _onClick = std::move(onClick); }

    void HandleOnClick();
    static void Describe(ComponentRecord<UIItemCellPresenter>& record);

private:
    Handle<Framework::UIContentsLoaderItemInfo> _contents;
    Handle<SceneObject> _notiBadge;
    Handle<ItemAmountChangeSubscribeBehaviour> _itemAmountChangeSubscribeBehaviour;
    std::function<void()> _onClick;
};

}
