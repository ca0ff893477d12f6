/*
 * Prepares the services of the process, gets the sounds ready and shows the logo before it goes on
 * to the title. BuildSplash makes the interface and hands the presenter its logo and processors;
 * the presenter's coroutine then waits for the processors, fades the logo in and loads the next
 * scene. Scene and component are registered by constants at start-up, so nothing here calls
 * BuildSplash directly.
 */
#include "Engine/Core/Log.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tweens/Tween.h"
#include "Framework/Sound/SoundBankCatalogLoadBehaviour.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Framework/System/Scenes/GameSceneLoader.h"
#include "Framework/System/SystemInstaller.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Game/Title/Backdrop.h"
#include "Game/Title/ProjectInstaller.h"

// The first scene: it gets the sounds ready and shows the maker's logo.
namespace Nimb::Game {

namespace {

class UISplashPresenter : public Component {
public:
    Handle<CanvasGroup> Logo;
    // Not owned: the one processor set below is a component of the presenter's own scene object.
    std::vector<ISplashExecuteProcessor*> ExecuteProcessors;

    void OnStart() override { RunAsync(); }
    static void Describe(ComponentRecord<UISplashPresenter>& record) {
        using Self = UISplashPresenter;
        record.Injects<&Self::_soundPlayer, &Self::_sceneLoader>();
    }

private:
    // Counted from the start of the fade and not of the scene, so slow processors add to it.
    static constexpr double minWaitSeconds = 2;

    Task<> RunAsync() {
        try {
            co_await ExecuteAllAsync();
        } catch (...) {
            // The game also runs without what could not be got ready.
            Log::Exception(std::current_exception());
        }
        // The component may have gone during the wait, so this comes before the logo and the sound
        // player are used.
        if (!IsAlive()) co_return;
        RunLogged([this] { ShowLogo(); });
        co_await Delay(minWaitSeconds);
        if (IsAlive()) _sceneLoader->LoadTitle();
    }
    Task<> ExecuteAllAsync() const {
        std::vector<Task<>> tasks;
        for (ISplashExecuteProcessor* processor : ExecuteProcessors) tasks.push_back(processor->ExecuteAsync());
        // Not a coroutine itself: the tasks move into WhenAll, whose task the caller awaits.
        return WhenAll(std::move(tasks));
    }
    void ShowLogo() {
        constexpr float seconds = 0.6f;
        TweenValue<float>([this] { return Logo->Alpha; }, [this](float alpha) { Logo->Alpha = alpha; }, 1, seconds)
            .SetTarget(*Logo);
        _soundPlayer->PlayOneShot("event:/music/jingle_quintarel_logo");
    }

    SoundPlayer* _soundPlayer = nullptr;
    GameSceneLoader* _sceneLoader = nullptr;
};

const RegisterComponent<UISplashPresenter> registeredSplashPresenter;

void BuildSplash(Scene& scene) {
    ProjectInstaller::InstallBindings(Scenes::ProjectContainer());
    AppConfigurator::Init();
    const SystemServiceContainer& system = SystemInstaller::InstallInterface(scene.GetContainer());
    auto& column = Controls::AddColumn("Logo", AddBackdrop(system, "Splash"));
    column.ChildAlignment = Alignment::MiddleCenter;
    UIText& maker = Controls::AddText("Maker", column.GetTransform(), "Quintarel", Controls::TextRole::Title);
    maker.Style.FontSize = Theme::Current().TitleText * 2;
    maker.Style.Alignment = Alignment::MiddleCenter;
    auto& presenter = column.Owner().AddComponent<UISplashPresenter>();
    presenter.Logo = column.Owner().AddComponent<CanvasGroup>();
    // Hidden until ShowLogo, which brings it to 1 in 0.6 seconds.
    presenter.Logo->Alpha = 0;
    presenter.ExecuteProcessors = {&column.Owner().AddComponent<SoundBankCatalogLoadBehaviour>()};
}

const RegisterScene registeredSplashScene("Splash", BuildSplash);

}

}
