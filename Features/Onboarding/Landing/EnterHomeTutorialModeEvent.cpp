/*
 * Runs the building tutorial for the home again and again until it is finished. PrepareAsync
 * fetches the structure and step, BuildAsync enters the mode with them and reports how it ended,
 * and RunAsync joins the two, with a callback after a pass that was left early. The caller
 * supplies the first fetch, so it can be started ahead of time.
 */
#include "Features/Onboarding/Landing/EnterHomeTutorialModeEvent.h"

#include "Base/Types/KeySets.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Await.h"
#include "Features/BuildMode/Blueprints/BuildTutorialExitFlow.h"
#include "Features/BuildMode/Editing/Lists/MembershipBlocks.h"
#include "Features/BuildMode/Editing/Session/BuildModeOptions.h"
#include "Features/BuildMode/Entry/BuildTutorialStarter.h"
#include "Features/Onboarding/LongTake/FirstTutorialBuildReaction.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Modes/GameModeManager.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Network/World/BuildModeApis.h"
#include "Protocol/Codecs.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

// The plot lies in the village already, and the guides talk.
constexpr BuildModeOptions leftOutAtHome = BuildModeOptions::DisableHighlight |
                                           BuildModeOptions::DisableSegmentSkinCreation |
                                           BuildModeOptions::DisablePreview | BuildModeOptions::DisableHintBot;

// There is no village to go to yet.
class EndOfMode : public IGameModeExitHandler {
public:
    explicit EndOfMode(GameModeManager& gameModeManager) : _gameModeManager(gameModeManager) {}
    // The requested key is ignored: wherever the exit was meant to lead, the current mode just
    // ends.
    void HandleExitRequest(const GameModeKey&) override { _gameModeManager.ForceExitCurrentGameMode(); }

private:
    GameModeManager& _gameModeManager;
};

}

Task<EnterHomeTutorialModeEvent::Construction> EnterHomeTutorialModeEvent::PrepareAsync() {
    const auto detail = co_await _buildTutorialApi.GetBlockEditTutorialDetailAsync(BuildingKeys::Home);
    co_return Construction{Protocol::StructureCodec::DecodeFromLZ4(detail->blockbytes()),
                           detail->blockedittutorialinfo().step()};
}

Task<> EnterHomeTutorialModeEvent::RunAsync(Task<Construction> construction, std::function<Task<>()> callBack) {
    while (!co_await BuildAsync(construction)) {
        co_await callBack();
        // The old task still holds what stood when the last pass began. A new request picks up the
        // blocks set since then.
        construction = PrepareAsync();
    }
    _gameEventBus.OnActivateSegment(BuildingKeys::Home, false);
}

Task<bool> EnterHomeTutorialModeEvent::BuildAsync(Task<Construction> construction) {
    const Construction known = co_await construction;
    // Shared, because the exit flow keeps its own copy of finish, which may live longer than this
    // coroutine.
    const auto isFinished = std::make_shared<bool>(false);
    const auto finish = [isFinished] { *isFinished = true; };
    // The setup lambda refers to locals of this coroutine, so the call has to be awaited here,
    // while they are alive.
    co_await _buildTutorialStarter.StartBuildTutorialModeAsync(
        _segments.Home, known.Structure, known.Step, [&](Container& mode) {
            mode.BindValue(leftOutAtHome);
            mode.BindValue(FirstTutorialBuildAudience());
            mode.BindInterfacesSingle<MockBuildModeMembershipBlockAvailability>();
            // Only this exit flow receives finish. An exit through EndOfMode leaves the flag
            // false, and RunAsync goes round once more.
            mode.BindInterfacesSingle<BuildTutorialDirectExitFlow>().WithArguments(
                BuildTutorialDirectExitFlow::OnExit(finish));
            mode.Resolve<GameModeExit>().LeadTo(std::make_shared<EndOfMode>(_gameModeManager));
        });
    // The start completes while the mode is still running, so the flag means nothing until the
    // mode has changed.
    co_await WaitWhile([this] { return _gameModeManager.CurrentGameModeKey() == GameModeKeys::BuildTutorialMode; });
    co_return *isFinished;
}

}
