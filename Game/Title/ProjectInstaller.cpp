/*
 * Fills the project container, which the scenes share, with system services, sounds, texts and
 * session data, and sets the frame rate, quality and language of the process. A scene calls
 * InstallBindings before it builds its own interface, and later calls find the work done.
 */
#include "Game/Title/ProjectInstaller.h"

#include "Base/Scenes/EngineApp.h"
#include "Data/Files/PatchDataPath.h"
#include "Data/Texts/TextInstaller.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Frame/Application.h"
#include "Engine/Injection/Container.h"
#include "Framework/Assets/CataloguedCustomIDTransformer.h"
#include "Framework/Looks/Texts/FontStyleComponent.h"
#include "Framework/Sound/SoundInstaller.h"
#include "Framework/System/Performance/QualityConfiguration.h"
#include "Framework/System/Scenes/GameSceneLoader.h"
#include "Framework/System/SystemInstaller.h"
#include "Game/Accounts/PushNotificationWrap.h"
#include "Game/Accounts/SettingsWraps.h"
#include "Model/Events/SessionDataStore.h"

namespace Nimb::Game {

namespace {

void InstallTexts(Container& project) {
    // Function statics last until the process ends, and the project container is given a reference
    // to the texts. The localization comes first because the registration refers to it.
    static const CorvishLocalization localization;
    static const RegisterLocalization registration(localization);
    static TextRepo texts(std::make_unique<CorvishTextProvider>(PatchDataPath::GetDirectory() / "Texts"));
    TextInstaller::InstallBindings(project, texts);
}

}

void ProjectInstaller::InstallBindings(Container& project) {
    // The scene loader, bound near the end, serves as the mark of a finished installation.
    if (project.HasBinding<GameSceneLoader>()) return;
    // Before anything asks for an asset from the web.
    CataloguedCustomIDTransformer::SetInternalIdTransform();
    SystemInstaller::InstallProjectServices(project);
    SoundInstaller::InstallProjectServices(project);
    InstallTexts(project);
    project.BindSingle<Model::SessionDataStore>();
    project.BindSingle<PushNotificationBadgeReset>().Eager();
    project.BindInterfacesSingle<DeepLinkListener>();
    project.BindInterfacesAndSelfSingle<GameSceneLoader>();
    project.Start();
}

void AppConfigurator::Init() {
    Application::SetTargetFrameRate(60);
    QualityConfiguration::Instance();
    // A static member, so one assignment serves all font styles.
    FontStyleComponent::Language = LanguageProvider::Get();
}

}
