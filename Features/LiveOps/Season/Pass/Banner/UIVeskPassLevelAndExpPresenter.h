#pragma once

#include "Base/Types/Amounts.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/Season/Fwd.h"

namespace Nimb::Game {

// The level of the pass, and how far it is to the next one.
class UIVeskPassLevelAndExpPresenter : public Component {
public:
    // Ends a gain that is still shown.
    void LoadContents(const VeskPassRewardGroupKey& groupKey, VeskPassExp exp);
    // The bar fills step by step, with a celebration for each new level.
    void LoadContentsWithTween(const VeskPassRewardGroupKey& groupKey, VeskPassExp startExp, VeskPassExp targetExp);
    // The celebration calls it when the new level is to be seen.
    void SetLevel();
    void SetEnableGainEffectTarget(bool isEnabled);

    void OnDestroy() override { _gain.CancelAndDispose(); }
    static void Describe(ComponentRecord<UIVeskPassLevelAndExpPresenter>& record);

private:
    void ShowExp(VeskPassExp exp);
    Task<> GainAsync(VeskPassExp start, VeskPassExp target, CancellationToken token);
    Task<> FillAsync(VeskPassExp from, VeskPassExp to, CancellationToken token);
    Task<> PlayLevelUpAsync(CancellationToken token);

    Handle<UIText> _levelText, _expText;
    Handle<SlicedFilledImage> _gauge;
    float _tweenDuration = 0.6f;
    Handle<Animator> _levelUpAnimator;
    std::string _levelUpTrigger, _levelUpState;
    Handle<GainEffectTargetRegisterBehaviour> _gainEffectTarget;
    const VeskPassRewardTable* _rewards = nullptr;
    Framework::ISoundPlayer* _sounds = nullptr;

    VeskPassRewardGroupKey _group;
    // The one on screen.
    VeskPassExp _exp;
    CancellationSource _gain;
};

}
