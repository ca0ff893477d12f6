/*
 * Adds the camera to the main scene, with its arm config read from a file.
 */
#include "Base/Types/DebugLogger.h"
#include "Data/Files/FileUtils.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Camera/Boundaries/CellBoundCameraService.h"
#include "World/Camera/Installers/CameraArmInstaller.h"
#include "World/Camera/Tweens/CameraArmTweens.h"

namespace Nimb::Game {

namespace {

CameraArmConfig LoadArmConfig(const PathTranslator& files) {
    try {
        return FileUtils::LoadJson<CameraArmConfig>(files, "Config/CameraRigConfig");
    } catch (const Exception& error) {
        DebugLogger("CameraArmConfig").Error(error.Message());
        // A config that fails to load is only logged, and the camera runs on the defaults in the
        // struct.
        return {};
    }
}

void BindCamera(Container& container) {
    // Comes first, since InstallBindings would otherwise bind a config of its own.
    container.BindValue(LoadArmConfig(container.Resolve<PathTranslator>()));
    CameraArmInstaller::InstallBindings(container);
    container.BindInterfacesSingle<CameraArmTweenHelper>();
    container.BindSingle<CellBoundCameraService>();
}

const RegisterMainScenePart registeredCamera("Camera", &BindCamera);

}

}
