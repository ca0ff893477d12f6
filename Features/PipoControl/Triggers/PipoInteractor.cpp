/*
 * Lets the character use one scene object and keeps him locked for the 0.3 seconds after it.
 * Interact does nothing while the lock is held by anyone; otherwise InteractAsync runs through the
 * single flow.
 */
#include "Features/PipoControl/Triggers/PipoInteractor.h"

#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Await.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Mode/PipoControlParts.h"
#include "Features/PipoControl/Things/VillageInteraction.h"
#include "Model/Events/CharacterControllerLock.h"

namespace Nimb::Game {

namespace {

const RegisterPipoControlPart interactor("Interactor",
                                         [](Container& container) { container.BindSingle<PipoInteractor>(); });

}

void PipoInteractor::Interact(SceneObject& object) {
    if (_characterControllerLock.Locked()) return;
    _interaction.Run([&] { return InteractAsync(object); });
}

Task<> PipoInteractor::InteractAsync(SceneObject& object) {
    constexpr double pause = 0.3;
    // A local of the coroutine, so the lock spans the delay as well. Without an IPipoInteraction
    // component nothing is used, yet the pause still runs.
    const Model::CharacterControllerLockScope lock(_characterControllerLock);
    if (auto* pipo = _characterProvider.GetComponent<IPipoInteraction>()) pipo->Interaction(object, 0);
    co_await Delay(pause);
}

}
