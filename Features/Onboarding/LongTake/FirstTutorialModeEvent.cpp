/*
 * Runs one building lesson in the first village, from the empty site to the finished house.
 * RunAsync finds the site, waits for BuildAsync, marks the building as finished and then shows the
 * completion popup. BuildAsync starts the build mode with bindings of its own, waits until that
 * mode is no longer current, and throws if it ended without the exit flow reporting success.
 */
#include "Features/Onboarding/LongTake/FirstTutorialModeEvent.h"

#include "Base/Types/KeySets.h"
#include "Data/Structures/BlueprintLoader.h"
#include "Data/Tables/Buildings/BuildTutorialTable.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Await.h"
#include "Features/BuildMode/Blueprints/BuildTutorialExitFlow.h"
#include "Features/BuildMode/Editing/Saving/BuildModeInventories.h"
#include "Features/BuildMode/Editing/Session/BuildModeOptions.h"
#include "Features/BuildMode/Entry/BuildPlanStarter.h"
#include "Features/Onboarding/LongTake/FirstEntryVillage.h"
#include "Features/Onboarding/LongTake/FirstTutorialBuildReaction.h"
#include "Features/Onboarding/LongTake/FirstTutorialBuildResultApplier.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/Flows.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

namespace {

// Parts of the build mode that this lesson goes without; bound as a value into the mode's
// container below.
constexpr BuildModeOptions leftOut = BuildModeOptions::DisableHighlight | BuildModeOptions::DisableSkip |
                                     BuildModeOptions::DisablePreview | BuildModeOptions::DisableHintBot;

}

Task<> FirstTutorialModeEvent::RunAsync(BuildingKey buildingKey) {
    // Looked up first, so that a missing site throws before any mode is started.
    const std::shared_ptr<Model::SegmentRecord> building = _village.FindSite(buildingKey);
    co_await BuildAsync(building);
    // Reached only when BuildAsync returns normally. A cancelled lesson throws past this line, and
    // the site stays under construction for another try.
    _village.Finish(building);
    constexpr Vector2 belowMiddle{0, -0.2f};
    constexpr float secondsToFocus = 0.6f;
    co_await _buildCompleteFlow.RunWithRewardAsync(building, {}, {}, belowMiddle, secondsToFocus,
                                                   BuildCompletePopupOverrideOptions::HideBuildingType);
}

Task<> FirstTutorialModeEvent::BuildAsync(std::shared_ptr<Model::SegmentRecord> building) const {
    // The template belongs to level one, the same level that Finish gives the building afterwards.
    const std::string& name = _plans.Buildings[BuildingLevelKey{building->BuildingKey, Level::One}].TutorialTemplate;
    BuildPlan plan{.Blueprint = _plans.Blueprints.LoadTutorialBlueprint(name), .Settings = *_plans.Settings};
    // Shared and not a plain local, because the exit flow keeps a copy of the callback and may
    // hold it longer than this coroutine lives.
    const auto isFinished = std::make_shared<bool>(false);
    const auto finish = [isFinished] { *isFinished = true; };
    co_await _buildPlanStarter.StartAsync(GameModeKeys::BuildTutorialMode, building, std::move(plan),
                                          [&](Container& mode) {
                                              mode.BindValue(_plans.Tutorials[name]);
                                              mode.BindValue(leftOut);
                                              // Makes FirstTutorialBuildReactionSpawner place its
                                              // onlooker.
                                              mode.BindValue(FirstTutorialBuildAudience());
                                              mode.BindInterfacesSingle<FirstTutorialBuildResultApplier>();
                                              mode.BindInterfacesSingle<UnlimitedBlockInventory>();
                                              mode.BindInterfacesSingle<BuildTutorialDirectExitFlow>().WithArguments(
                                                  BuildTutorialDirectExitFlow::OnExit(finish));
                                              // Adds what the village's modes share, including the
                                              // exit that leads to the village's handler.
                                              _village.Bind(mode);
                                          });
    // StartAsync does not wait for the lesson to end, so its end is seen by the mode key changing.
    // That happens on success, on leaving, and when the village's TearDown forces the mode out.
    co_await WaitWhile([this] { return _gameModeManager.CurrentGameModeKey() == GameModeKeys::BuildTutorialMode; });
    // The mode key cannot tell these endings apart; only the flag can.
    if (!*isFinished) throw OperationCancelledException();
}

}
