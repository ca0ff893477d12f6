/*
 * Declares how build mode is left after the last step, behind one interface so that the code that
 * finishes a build need not know what follows. One implementation passes the gains on to the
 * activation of the building, the other leaves the rest to a callback. The blueprint installer
 * binds the first only if no exit flow is bound yet.
 */
#pragma once

#include <functional>
#include <memory>

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildMode/Blueprints/Fwd.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Game {

class GameModeManager;
class InterruptionLock;
// Declared but not defined here, which is enough for the declaration of GainsOf; whoever calls it
// needs the full type.
struct ActivateBuildingOptionalArgs;
struct IActivateBuildingFlow;
struct IContentsCustomDetailTypeApplier;
struct IGameModeExit;

// What a building brings when it opens.
ActivateBuildingOptionalArgs GainsOf(const ItemUpdateCommitResult& result, const IRewardItemDetails& details);

// Leaves build mode once the building is finished.
struct IBuildTutorialExitFlow {
    virtual ~IBuildTutorialExitFlow() = default;
    // The result is taken by value, so the coroutine owns it for as long as it runs.
    virtual Task<> TransitionGameModeWithCompletePopupAsync(ItemUpdateCommitResult result) = 0;
};

// Back in the village, the player sees the building open, and what it brought.
class BuildTutorialExitFlow : public Object, public IBuildTutorialExitFlow {
public:
    using Interfaces = Types<IBuildTutorialExitFlow>;

    // Apart from the segment record, which is shared, the services are kept as references and must
    // outlive this object.
    BuildTutorialExitFlow(IActivateBuildingFlow& activateBuildingFlow,
                          const std::shared_ptr<SegmentRecord>& segmentRecord, InterruptionLock& interruptionLock,
                          IGameModeExit& gameModeExit, const IRewardItemDetails& rewardDetails,
                          Optional<IContentsCustomDetailTypeApplier> contentsCustomDetailTypeApplier)
        : _activateBuildingFlow(activateBuildingFlow),
          _segmentRecord(segmentRecord),
          _interruptionLock(interruptionLock),
          _gameModeExit(gameModeExit),
          _rewardDetails(rewardDetails),
          _contentsCustomDetailTypeApplier(contentsCustomDetailTypeApplier) {}

    Task<> TransitionGameModeWithCompletePopupAsync(ItemUpdateCommitResult result) override;

private:
    IActivateBuildingFlow& _activateBuildingFlow;
    // A shared pointer of its own, so the record stays alive at least as long as this flow.
    const std::shared_ptr<SegmentRecord> _segmentRecord;
    InterruptionLock& _interruptionLock;
    IGameModeExit& _gameModeExit;
    const IRewardItemDetails& _rewardDetails;
    // May be empty; the flow tests it before use and then simply sets no detail type.
    const Optional<IContentsCustomDetailTypeApplier> _contentsCustomDetailTypeApplier;
};

// For those who show by themselves what follows: there is no mode afterwards.
class BuildTutorialDirectExitFlow : public Object, public IBuildTutorialExitFlow {
public:
    using Interfaces = Types<IBuildTutorialExitFlow>;
    using OnExit = std::function<void()>;

    BuildTutorialDirectExitFlow(GameModeManager& gameModeManager, OnExit onExit)
        : _gameModeManager(gameModeManager), _onExit(std::move(onExit)) {}
    // Ignores the result, so whoever supplies the callback must get at the gains in another way.
    Task<> TransitionGameModeWithCompletePopupAsync(ItemUpdateCommitResult result) override;

private:
    GameModeManager& _gameModeManager;
    // Called without a test, so it must hold a function: calling an empty std::function throws.
    const OnExit _onExit;
};

}
