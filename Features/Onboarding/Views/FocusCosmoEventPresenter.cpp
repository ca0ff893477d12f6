/*
 * Empties the village of its villagers, spawns Cosmo and keeps the camera on him until he
 * disappears or the popup is destroyed. A subscription made before the first wait restores the
 * villagers on every way out of the coroutine.
 */
#include "Features/Onboarding/Views/FocusCosmoEventPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"
#include "Features/Onboarding/Views/FocusCamera.h"
#include "Features/PipoControl/Residents/VillagerTalkDecorator.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"

namespace Nimb::Game {

Task<> FocusCosmoEventPresenter::Play() {
    const CancellationToken token = _cancellation.Token();
    const Handle villagers(Villagers());
    villagers->Undecorate();
    // The streets fill again, whatever happens.
    const Subscription filled([villagers] {
        // The decorator may be destroyed before the coroutine ends, hence a handle and this check.
        if (!villagers) return;
        villagers->Undecorate();
        villagers->Decorate();
    });
    const Handle cosmo = co_await villagers->ForceSpawn(PerkKey::Cosmo);
    // He has a place by then.
    for (int i = 0; i < 2; ++i) co_await NextFrame();
    // OnDestroy cancels the token, so this return comes before the camera members are read from a
    // popup that is gone.
    if (token.IsRequested() || !cosmo) co_return;
    const auto place = [cosmo] { return XZ(cosmo->GetTransform().Position()); };
    FocusCamera focus(*_camera, *_cameraConfigs, place());
    co_await WaitWhile(
        [&] {
            // Runs at each check and moves the camera along. A handle that has become null ends
            // the wait.
            if (cosmo) focus.MoveTo(place());
            return cosmo != nullptr;
        },
        token);
}

VillagerTalkDecorator& FocusCosmoEventPresenter::Villagers() const {
    return *_villagePins->Owner().GetComponentInChildren<VillagerTalkDecorator>(Inactive::Included);
}

void FocusCosmoEventPresenter::Describe(ComponentRecord<FocusCosmoEventPresenter>& record) {
    using Self = FocusCosmoEventPresenter;
    record.Injects<&Self::_villagePins, &Self::_camera, &Self::_cameraConfigs>();
}

namespace {
const RegisterComponent<FocusCosmoEventPresenter> registeredFocusCosmoEventPresenter;
}

}
