#pragma once

#include "Data/Tables/Pipos/PerkPipoDetailInfo.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Game {

// Lets a Pipo greet once, and then stand there.
class PerkPipoGachaAnimationSequentialPlayer : public Component {
public:
    // In place of what it did before.
    void Init(Animator& pipo, const GachaAppearanceAnimationInfo& info);
    // One that the Pipo does not know is logged.
    static void CheckAnimatorHasState(const Animator& pipo, const std::string& state);

    void OnDestroy() override { _cts.CancelAndDispose(); }
    static void Describe(ComponentRecord<PerkPipoGachaAnimationSequentialPlayer>&) {}

private:
    static Task<> PlayAsync(Handle<Animator> pipo, GachaAppearanceAnimationInfo info, CancellationToken token);

    CancellationSource _cts;
};

}
