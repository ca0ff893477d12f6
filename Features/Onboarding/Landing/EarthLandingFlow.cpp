/*
 * Runs the landing as one coroutine: a first film, the building of the home, a second film and a
 * camera glide into the village. What is hidden or blocked meanwhile is held by local
 * Subscriptions, so it comes back even if a step throws. The film is a shared pointer that passes
 * from step to step, and whoever drops it last ends it.
 */
#include "Features/Onboarding/Landing/EarthLandingFlow.h"

#include "Base/Scenes/LayerHiding.h"
#include "Base/Types/Hold.h"
#include "Base/Types/KeySets.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Await.h"
#include "Features/Onboarding/Landing/LandingLongTakes.h"
#include "Framework/Sound/EventReference.h"
#include "Framework/Sound/GameBgmPlayer.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Game/Analytics/Events/FunnelLogger.h"
#include "Game/Flows/Films/HideWorldElements.h"
#include "Game/Flows/Films/WorldFilm.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Openers/Hud.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Quests/QuestStories.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Handlers/PreserveCameraHandler.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Camera/Passes/CameraPasses.h"
#include "World/Core/RoamingSystems.h"
#include "World/Land/CleanableSiteFactory.h"
#include "World/Land/SiteEdgeFactory.h"
#include "World/Land/SitePropFactory.h"

namespace Nimb::Game {

namespace {

// The camera blend and the wait beside it share blendDuration, so roaming starts only after the
// blend has had its time.
constexpr float blendDuration = 0.6f, villageDistance = 500;
constexpr ElementMask barrenLand =
    ElementMask::Building | ElementMask::Pedestrian | ElementMask::Vehicle | ElementMask::Road | ElementMask::Cloud;

}

Task<> EarthLandingFlow::RunAsync(Subscription cover) {
    // Locals are destroyed in reverse order: the interface returns first, then the back key, and
    // interruptions are let in last.
    const Subscription flow = _screen.Interruptions.BeginFlowScope(*this);
    const Subscription withoutBackKey = Hold(_screen.BackKey, *this);
    const Subscription withoutInterface = HideInterface();
    Subscription barren = HideWilderness();
    const auto construction = _homeTutorial.PrepareAsync();

    Film film = co_await ShowAsync("LongTake_Landing_Initial");
    // The cover stays up until the film is loaded and made, so the player does not see the bare
    // scene before it.
    cover.Dispose();
    co_await film->Get<LandingLongTake>().WaitForPauseAsync();
    co_await PlayStoryAsync("Intro_AfterCrash");
    // Only the camera is let go here. The film object lives on until the next one is assigned to
    // the same variable.
    film->ReleaseCamera();
    _funnel.Log(FunnelLogKeys::BeginEarthRestoreCenterBuild);
    // Held as a Subscription so that AwakeLandAsync can take it over and stop the music in the
    // middle of the second film.
    Subscription music = Play(_screen.Music, EventReference::FromPath(SoundEventNames::EarthLandingBuildBgm).Id());
    co_await _homeTutorial.RunAsync(construction, [this] { return PlayStoryAsync("Intro_HomeUnfinished"); });
    _funnel.Log(FunnelLogKeys::EndEarthRestoreCenterBuild);

    // The new film is complete before the assignment drops the old one, so there is no gap between
    // them.
    film = co_await ShowAsync("LongTake_Landing_Complete");
    co_await AwakeLandAsync(film, std::move(music));
    barren.Dispose();
    // Moved, not copied, so that the reset inside really drops the last owner and the film ends
    // there.
    co_await GlideIntoVillageAsync(std::move(film));
}

Task<EarthLandingFlow::Film> EarthLandingFlow::ShowAsync(const char* address) const {
    const SceneObject* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>(address);
    co_return std::make_shared<WorldFilm>(*original, XZ(HomePosition()).X0Z(), _container, _screen.Camera);
}

// Both films and the final camera use this point, so they agree on where the home is.
FMeter2 EarthLandingFlow::HomePosition() const { return _screen.VillageCamera.Translate(_segments.Home->Center()); }

Task<> EarthLandingFlow::PlayStoryAsync(const char* story) const { return TellQuestStoryAsync(_stories, story); }

Task<> EarthLandingFlow::AwakeLandAsync(Film film, Subscription music) const {
    auto& take = film->Get<LandingLongTake_Complete>();
    // The film begins by itself. Pausing it at once would hold its very first picture during the
    // story.
    co_await Delay(blendDuration);
    take.Director->Pause();
    co_await PlayStoryAsync("Intro_AfterBuilding");
    music.Dispose();
    // Resume has to come before the wait, which ends at once while the director is not playing.
    take.Director->Resume();
    co_await take.WaitForPauseAsync();
    co_await PlayStoryAsync("Intro_AfterBuilding_greenessence");
    take.CutsceneReceiver->Jump(*take.AfterDialogueLabel);
    co_await take.WaitForPauseAsync();
    UpdateDisplay();
}

Task<> EarthLandingFlow::GlideIntoVillageAsync(Film film) {
    // Starts from the camera as the film leaves it and replaces only root position and distance;
    // the rest of the state is kept.
    CameraState state = _screen.Camera.CameraArm->CaptureState();
    state.RootPosition = XZ(HomePosition().ToUnit2F());
    state.CameraDistance = villageDistance;
    CameraStateUtils::ApplyInitialCameraState(_screen.VillageCamera.CameraConfig, state);
    const auto view =
        MakeOwned<PreserveCameraHandler>(state, _screen.Camera.Mixer(), blendDuration, CameraStateFlag::All);
    // The film gives up the camera before the new handler takes it, and no await lies between, so
    // no frame falls into the gap. The handler is declared before the scope and thus outlives it,
    // and the scope holds the camera until roaming has started.
    film->ReleaseCamera();
    const CameraOwnershipAcquireScope given(_screen.Camera.Ownership, *view);
    film.reset();
    co_await Delay(blendDuration);
    co_await _villageRoamingStartService.StartAsync_MyVillage(false);
}

void EarthLandingFlow::UpdateDisplay() const {
    auto& display = _container.Resolve<Model::DisplayRecordValue>();
    display.SetGreenEssence(_container.Resolve<Model::WalletRecord>().GreenEssence);
    display.SetVeskMasterExp(_container.Resolve<Model::VeskMasterRewardRecord>().VeskMasterAccumulatedExp);
    display.SetVeskMasterLevel(_container.Resolve<Model::UserRecord>().VeskMasterLevel);
}

Subscription EarthLandingFlow::HideInterface() const {
    if (_screen.GlobalUI) _screen.GlobalUI->SetAll(*this, false);
    if (_screen.Pins) _screen.Pins->SetAllHide(*this);
    // Captures handles and a key instead of this, so that it can run after the interface has gone.
    // The key has to stand for the same owner as above, or the hiding would not be undone.
    return Subscription(
        [ui = Handle(_screen.GlobalUI.target), pins = Handle(_screen.Pins.target), key = FlagOwner(*this)] {
            if (ui) ui->UnsetAll(key);
            if (pins) pins->UnsetAllHide(key);
        });
}

Subscription EarthLandingFlow::HideWilderness() const {
    const auto& [props, edges, sites] = _wilderness;
    return HideWorldElements(_container.Resolve<ElementMaskManager>(RoamingSystems::WorldId), barrenLand, *this, props,
                             edges, sites);
}

}
