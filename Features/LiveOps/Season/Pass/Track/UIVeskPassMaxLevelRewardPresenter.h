#pragma once

#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Season/Fwd.h"

namespace Nimb::Game {

// What experience beyond the last level buys, beside the list.
class UIVeskPassMaxLevelRewardPresenter : public Component {
public:
    void LoadContents(const VeskPassMaxLevelRewardItem& reward);
    static void Describe(ComponentRecord<UIVeskPassMaxLevelRewardPresenter>& record);

private:
    Handle<UIText> _blockPiece, _crystal, _priceExp;
};

}
