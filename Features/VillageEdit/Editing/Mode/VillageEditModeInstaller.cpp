/*
 * Fills the containers that village editing needs, at two levels. The main scene part binds the
 * starter, from which edits are opened, while InstallBindings binds the services of one edit. The
 * Edit button leads from the first to the second: it checks the feature lock and asks the starter
 * to open the mode.
 */
#include "Features/VillageEdit/Editing/Mode/VillageEditModeInstaller.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Injection/Container.h"
#include "Features/VillageEdit/Editing/Buildings/SegmentEditReplay.h"
#include "Features/VillageEdit/Editing/Buildings/SegmentProxyRaycaster.h"
#include "Features/VillageEdit/Editing/Effects/SegmentPutDownVfxManager.h"
#include "Features/VillageEdit/Editing/Mode/VillageEditModeStarter.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Placing/HeldSegmentInstaller.h"
#include "Features/VillageEdit/Saving/VillageEditModifiedChecker.h"
#include "Features/VillageEdit/Saving/VillageEditRecoveryService.h"
#include "Features/VillageEdit/Saving/VillageEditResultApplier.h"
#include "Features/VillageEdit/Storage/AttractionStorageInstaller.h"
#include "Framework/System/IAlert.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Hud/TabBar/HudButtons.h"

namespace Nimb::Game {

void VillageEditModeInstaller::InstallBindings(Container& container) {
    HeldSegmentInstaller::InstallBindings(container);
    container.BindSingle<SegmentPlacementEditHistoryRecorder>();
    container.BindSingle<VillageEditResultStore>();
    container.BindInterfacesSingle<VillageEditModifiedChecker>();
    container.BindInterfacesSingle<VillageEditRecoveryService>();
    // Bound by its interfaces: VillageEditorManager asks for IVillageEditResultApplier, not for
    // the class.
    container.BindInterfacesSingle<VillageEditResultApplier>();
    AttractionStorageInstaller::InstallBindings(container);
    // Looks among inactive children too, and dereferences the result at once, so the screen must
    // carry one of these components below it.
    container.BindSingle(*GetComponentInChildren<SegmentPutDownVfxManager>(Inactive::Included));
    container.BindSingle<SegmentProxyRaycaster>();
    container.BindSingle<SegmentEditReplay::Edit>();
    container.BindSingle<SegmentEditReplay>();
}

namespace {

const RegisterComponent<VillageEditModeInstaller> registeredVillageEditModeInstaller;

const Framework::RegisterMainScenePart registeredVillageEdit("VillageEdit", [](Container& container) {
    container.BindSingle<VillageEditModeStarter::Village>();
    container.BindInterfacesSingle<VillageEditModeStarter>();
});

// Resolves the lock on each call, so a feature unlocked in the meantime opens without a new
// registration. The task of StartAsync is not awaited here. A locked feature gets an alert and
// starts nothing.
const RegisterHudButton editButton("Edit", [](Container& container) {
    if (container.Resolve<Framework::IFeatureLock>().IsUnlocked(FeatureType::VillageEditMode)) {
        container.Resolve<IVillageEditModeStarter>().StartAsync();
    } else {
        container.Resolve<Framework::IAlert>().Pop(TutorialTextKeys::AlertFeatureLocked);
    }
});

}

}
