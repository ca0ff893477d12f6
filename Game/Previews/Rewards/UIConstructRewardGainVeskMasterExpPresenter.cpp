/*
 * Shows the experience that blocks bring, with one flag that decides whether the display is
 * hidden. OnAwake and Hide both pass the flag to the state controller through ShowState.
 */
#include "Game/Previews/Rewards/UIConstructRewardGainVeskMasterExpPresenter.h"

#include "Data/Tables/Settings/GeneralSettings.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIConstructRewardGainVeskMasterExpPresenter>
    registeredUIConstructRewardGainVeskMasterExpPresenter;
}

void UIConstructRewardGainVeskMasterExpPresenter::OnAwake() {
    ConstructRewardGainPresenter::OnAwake();
    // Hide may have been called before this, so the flag is shown and not a fixed state.
    ShowState();
}

void UIConstructRewardGainVeskMasterExpPresenter::Hide() {
    // Nothing in the class sets it back, so hiding is final.
    _hidden = true;
    ShowState();
}

std::int64_t UIConstructRewardGainVeskMasterExpPresenter::Exchange(BlockPiece blockPiece) const {
    return _blockPieceSettings->ExchangeBlockPieceToVeskMasterExp(blockPiece).GetValue();
}

void UIConstructRewardGainVeskMasterExpPresenter::Describe(
    ComponentRecord<UIConstructRewardGainVeskMasterExpPresenter>& record) {
    using Self = UIConstructRewardGainVeskMasterExpPresenter;
    record.Extends<ConstructRewardGainPresenter>();
    record.Fields<&Self::_amount, &Self::_simpleFSMController>();
}

}
