/*
 * A component that rebuilds its whole list on each load, making the cells through the injected
 * container.
 */
#pragma once

#include "Base/Records/RewardGroup.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Framework {
class UIContentsLoaderItemInfo;
}

namespace Nimb::Game {

// What is in a package, side by side.
class UICashShopDetailRewardPresenter : public Component {
public:
    void LoadContents(const RewardGroup& rewardGroup);
    static void Describe(ComponentRecord<UICashShopDetailRewardPresenter>& record);

private:
    // Adds a cell and removes none; LoadContents empties the list beforehand.
    void Add(const RewardPair& reward);

    Handle<ScrollRect> _listView;
    Handle<Framework::UIContentsLoaderItemInfo> _cellTemplate;
    // Null until injected, so no reward can be loaded before that.
    Container* _diContainer = nullptr;
};

}
