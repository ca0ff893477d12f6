/*
 * Plays two animator states in turn, first Start and then Idle. Init cancels the sequence before
 * it and logs states that the animator lacks, but goes on regardless. PlayAsync is static and
 * works on a handle and copies, so it needs nothing of the component while it waits.
 */
#include "Features/Gacha/Pipos/Arrivals/PerkPipoGachaAnimationSequentialPlayer.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger pipoGreetingLogger("PerkPipoGachaAnimationSequentialPlayer");
}

void PerkPipoGachaAnimationSequentialPlayer::Init(Animator& pipo, const GachaAppearanceAnimationInfo& info) {
    _cts.CancelAndDispose();
    _cts = {};
    CheckAnimatorHasState(pipo, info.Start);
    CheckAnimatorHasState(pipo, info.Idle);
    PlayAsync(pipo, info, _cts.Token());
}

Task<> PerkPipoGachaAnimationSequentialPlayer::PlayAsync(Handle<Animator> pipo, GachaAppearanceAnimationInfo info,
                                                         CancellationToken token) {
    // A destroyed animator ends the wait too, hence the check after it.
    co_await WaitUntil([pipo] { return !pipo || pipo->IsActiveAndEnabled(); }, token);
    if (!pipo) co_return;
    pipo->Play(info.Start, 0);
    // Applies the state with no time passing, so that the wait below asks about Start and not the
    // state before it.
    pipo->Update(0);
    co_await WaitUntil([pipo] { return !pipo || pipo->CurrentState().IsFinished(); }, token);
    if (!pipo || !pipo->IsActiveAndEnabled()) co_return;
    pipo->Play(info.Idle, 0);
    pipo->Update(0);
}

void PerkPipoGachaAnimationSequentialPlayer::CheckAnimatorHasState(const Animator& pipo, const std::string& state) {
    if (pipo.HasState(state)) return;
    pipoGreetingLogger.Error("지정된 애니메이션 상태가 없습니다. state: " + (state.empty() ? "null" : state));
}

namespace {
const RegisterComponent<PerkPipoGachaAnimationSequentialPlayer> registeredPerkPipoGachaAnimationSequentialPlayer;
}

}
