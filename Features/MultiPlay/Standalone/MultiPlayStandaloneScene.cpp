/*
 * Registers the standalone scene and builds it in two passes. On the first, no ServerAddr is
 * bound, so the scene holds just the object that prepares everything and then loads the same scene
 * again. On the second, the address is there: services are installed, then the room, and at last
 * the component that connects, with a text for its status.
 */
#include "Engine/Interface/Controls.h"
#include "Engine/Objects/Scene.h"
#include "Features/MultiPlay/Standalone/EnterMultiPlayStandaloneBehaviour.h"
#include "Features/MultiPlay/Standalone/MultiPlayStandaloneController.h"
#include "Features/MultiPlay/Standalone/MultiPlayStandaloneCoreInstaller.h"
#include "Features/MultiPlay/Standalone/MultiPlayStandalonePrepareBehaviour.h"
#include "Features/MultiPlay/Standalone/ServerAddr.h"
#include "Framework/Looks/Overlays/OverlayInstaller.h"
#include "Framework/Screens/ScreenInstaller.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/System/SystemInstaller.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Game/Title/ProjectInstaller.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<MultiPlayStandaloneController> registeredStandaloneController;

UIText& AddStatus(Transform& parent) {
    UIText& status = Controls::AddText("Status", parent, "", Controls::TextRole::Normal);
    // The anchors span the full width at half the height. Since both have the same y, the size
    // delta of 60 is the height itself, while 0 leaves the width as it is.
    status.Rectangle().SetAnchorMin({0, 0.5f});
    status.Rectangle().SetAnchorMax({1, 0.5f});
    status.Rectangle().SetSizeDelta({0, 60});
    status.Style.Alignment = Alignment::MiddleCenter;
    return status;
}

void BuildStandalone(Scene& scene) {
    using namespace Framework;
    Container& container = scene.GetContainer();
    // Begun by itself, it comes once more when all is there.
    if (!container.HasBinding<ServerAddr>()) {
        SceneObject::Create<MultiPlayStandalonePrepareBehaviour>("Prepare");
        return;
    }
    // Goes into the project's container, not into that of this scene.
    ProjectInstaller::InstallBindings(Scenes::ProjectContainer());
    // Comes early because its layers are needed below, Marker for the screens and Panel for the
    // status text.
    const SystemServiceContainer& system = SystemInstaller::InstallInterface(container);
    MultiPlayStandaloneCoreInstaller::InstallBindings(container);
    OverlayInstaller::InstallBindings(container);
    ScreenInstaller::InstallBindings(container, system.UILayerManager[UILayerType::Marker]);
    // The room follows the core, overlay and screen bindings that stand in for the main scene.
    MainSceneParts::InstallPart("MultiPlay.Room", container);
    SceneObject::Create<MultiPlayStandaloneController>("MultiPlayStandalone");
    // An assignment evaluates its right side first, so the text exists before the component is
    // created.
    SceneObject::Create<EnterMultiPlayStandaloneBehaviour>("EnterMultiPlayStandalone").Status =
        AddStatus(system.UILayerManager[UILayerType::Panel]);
}

const RegisterScene registeredStandalone("MultiPlayStandalone_Main", BuildStandalone);

}

}
