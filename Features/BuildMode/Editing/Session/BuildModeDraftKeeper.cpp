#include "Features/BuildMode/Editing/Session/BuildModeDraftKeeper.h"

#include "Base/Time/ClockUtils.h"
#include "Engine/Frame/Application.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Session/IBuildModeServices.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"

namespace Nimb::Game {

namespace {

constexpr Seconds autoSavePeriod{30};

}

BuildModeDraftKeeper::BuildModeDraftKeeper(const BuildModeModel& model, const CollisionStateSystem& collisionState,
                                           BlockSelection& selection, IStructureAutoSaveService& autoSave,
                                           const IClock& clock, SignalBus& signalBus)
    : _model(model),
      _collisionState(collisionState),
      _selection(selection),
      _autoSave(autoSave),
      _clock(clock),
      _lastSaveTime(ClockUtils::Now(clock)) {
    _subscriptions += signalBus.Subscribe<AutoSaveRequestSignal>([this](const auto&) { _isWanted = true; });
    // Players who leave the game may not come back to it.
    _subscriptions += Application::OnFocusChanged().Subscribe([this](bool hasFocus) {
        if (!hasFocus && _isWanted) TryWrite();
    });
    _subscriptions += Application::OnQuitting().Subscribe([this] { HandleQuitting(); });
}

void BuildModeDraftKeeper::Tick() {
    if (_isWanted && ClockUtils::Now(_clock) - _lastSaveTime >= autoSavePeriod) TryWrite();
}

void BuildModeDraftKeeper::TryWrite() {
    if (_collisionState.IsPlacementValid()) Write();
}

void BuildModeDraftKeeper::Write() {
    _isWanted = false;
    if (_autoSave.AutoSaveStructure(_model.AnalyzeStructureModel())) _lastSaveTime = ClockUtils::Now(_clock);
}

// What the player holds stays where it is, or else must not keep the rest from being written. An older draft that he
// has yet to decide on stays.
void BuildModeDraftKeeper::HandleQuitting() {
    const bool isHolding = _model.Groups().Selected() != nullptr;
    _selection.UndoUntilDeselect();
    if (_isWanted || isHolding) Write();
}

}
