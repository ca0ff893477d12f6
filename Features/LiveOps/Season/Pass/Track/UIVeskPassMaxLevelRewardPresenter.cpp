/*
 * Writes the three amounts of one reward item into their texts, in comma style.
 * UIVeskPassPanelPresenter calls LoadContents only when there is such an item, and hides this
 * object otherwise.
 */
#include "Features/LiveOps/Season/Pass/Track/UIVeskPassMaxLevelRewardPresenter.h"

#include "Base/Numbers/NumberText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Season/Pass/VeskPassPanelServant.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIVeskPassMaxLevelRewardPresenter> registeredUIVeskPassMaxLevelRewardPresenter;
}

void UIVeskPassMaxLevelRewardPresenter::LoadContents(const VeskPassMaxLevelRewardItem& reward) {
    _blockPiece->Text = ToStringInCommaStyle(reward.BlockPiece.GetValue());
    _crystal->Text = ToStringInCommaStyle(reward.Crystal.GetValue());
    _priceExp->Text = ToStringInCommaStyle(reward.PriceExp.GetValue());
}

void UIVeskPassMaxLevelRewardPresenter::Describe(ComponentRecord<UIVeskPassMaxLevelRewardPresenter>& record) {
    using Self = UIVeskPassMaxLevelRewardPresenter;
    // LoadContents writes to all three, so each has to be assigned in the scene data.
    record.Fields<&Self::_blockPiece, &Self::_crystal, &Self::_priceExp>();
}

}
