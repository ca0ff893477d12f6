/*
 * Declares the presenter of experience from construction. Amounts travel as 64-bit numbers through
 * SetAmount and Exchange, and become an int only when the text element is filled.
 */
#pragma once

#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"
#include "Game/Previews/Rewards/ConstructRewardGainPresenter.h"

namespace Nimb::Game {

// May be hidden, since not every building brings experience.
class UIConstructRewardGainVeskMasterExpPresenter : public ConstructRewardGainPresenter {
public:
    using ConstructRewardGainPresenter::LoadContents;
    void LoadContents(VeskMasterExp veskMasterExp) { SetAmount(veskMasterExp.GetValue()); }
    void Hide();

    void OnAwake() override;
    static void Describe(ComponentRecord<UIConstructRewardGainVeskMasterExpPresenter>& record);

private:
    std::int64_t Exchange(BlockPiece blockPiece) const override;
    // The amount has to fit an int, as the cast does not keep larger ones.
    void Show(std::int64_t amount) override { _amount->LoadContents(static_cast<int>(amount)); }
    // The flag itself is the state, and no transition is played.
    void ShowState() const { _simpleFSMController->SetStateWithoutTransition(_hidden); }

    Handle<Framework::UIElementAmount> _amount;
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    bool _hidden = false;
};

}
