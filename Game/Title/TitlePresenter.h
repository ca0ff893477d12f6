/*
 * Declares the title's component together with the templates through which its steps run. Run
 * builds a step and RunSubroutine polls its task once per frame, passing the step to ShowStep
 * until the task has ended. The small structs carry results from one part of the chain to the
 * next.
 */
#pragma once

#include "Data/Texts/TextKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Sound/SoundInstance.h"
#include "Engine/Tasks/Await.h"
#include "Game/Title/Subroutine.h"
#include "Network/Login/NetworkServices.h"

namespace Nimb::Framework {
class VersionStringBehaviour;
}

namespace Nimb::Game {

struct Arrival;
struct IDeepLinkListener;

// Takes the player from the start of the program into the game, step by step, and tells meanwhile what it is doing.
class TitlePresenter : public Component {
public:
    // What the scene brings. Set before it starts.
    struct View {
        Handle<UIText> LoadingStatusText;
        // Hidden until a step has a progress.
        Handle<SceneObject> LoadingProgressBar;
        Handle<SlicedFilledImage> LoadingProgressFill;
        Handle<VersionStringBehaviour> VersionString;
    } View;

    void OnAwake() override;
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<TitlePresenter>& record);

private:
    Task<> PlayMusicAsync();
    void StopBgm();

    struct GameServer {
        EndpointSet Endpoints;
        // The type is qualified because the member takes the same name.
        Base::Mid Mid;
    };
    // Filled by position in MeasureDownloadsAsync. The two sizes share a type, so swapping them
    // would still compile but would divide the progress bar wrongly.
    struct Downloads {
        std::string DataVersion;
        bool IsDataNeeded;
        std::uint64_t DataSize, AssetSize;
        bool IsUpdatedCatalog;
    };

    Task<> RunAsync();
    Task<> RunChainAsync();
    Task<GameServer> FindServerAsync();
    Task<Downloads> MeasureDownloadsAsync(Syncer& syncer, bool isUpdatedCatalog);
    Task<> DownloadAsync(Syncer& syncer, Downloads downloads);
    Task<> NoticeDownloadAsync(EmbeddedTextKey title, EmbeddedTextKey description, std::uint64_t size);
    void HandOver(Arrival arrival);
    void HandleFailure(const std::exception_ptr& error);
    Task<> PromptUnhandledErrorAsync();

    void StopWhenGone() const;
    void ShowStep(const TitleStep& step);

    // The task of the step, whose status is shown in each frame until it ends.
    template <class Step>
    auto RunSubroutine(Owned<Step> step) -> decltype(step->RunAsync()) {
        // The step is held by value in this coroutine, so it stays alive while its task runs and
        // ShowStep reads it. A task that is complete at once skips the loop, and its status is
        // never shown.
        const auto task = step->RunAsync();
        while (!task.IsCompleted()) {
            ShowStep(*step);
            co_await NextFrame();
            StopWhenGone();
        }
        co_return task.GetResult();
    }
    // No coroutine itself: it makes the step at once and passes on only the step. What a step
    // takes by reference must therefore live in the caller until the awaiting ends.
    template <class Step, class... Arguments>
    auto Run(Arguments&&... arguments) {
        return RunSubroutine(MakeOwned<Step>(std::forward<Arguments>(arguments)...));
    }

    // These stay null until injection, for which Describe lists them. A new dependency has to be
    // added there as well.
    GameSceneLoader* _sceneLoader = nullptr;
    IClock* _clock = nullptr;
    IClockAdjustable* _clockAdjustable = nullptr;
    const Calendar* _calendar = nullptr;
    IPrompt* _prompt = nullptr;
    TextRepo* _textRepo = nullptr;
    SoundPlayer* _soundPlayer = nullptr;
    IDeepLinkListener* _deepLinkListener = nullptr;

    SoundInstance _jingleInstance;
    SoundInstance _bgmInstance;
};

}
