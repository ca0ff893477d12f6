/*
 * Picks the way to the player's signature building by the current mode: a camera tween inside the
 * own village, an immediate trip home from other villages and cells, or the world entry flow from
 * the exploring view. GoAsync announces its end on the event bus, while ReturnAsync checks that
 * home was really reached.
 */
#include "Game/Roaming/Visits/GoToMySignatureBuildingService.h"

#include "Base/Types/KeySets.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/WorldEnterFlows.h"
#include "Game/Roaming/Visits/ImmediatelyVillageVisitService.h"
#include "Game/Travel/Focus/SegmentFocusCameraTweener.h"
#include "Model/Events/ActiveFlags.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

Task<> GoToMySignatureBuildingService::GoAsync(float duration) {
    const std::optional<GameModeKey> mode = _gameModeManager.CurrentGameModeKey();
    if (mode == GameModeKeys::MyVillage) {
        co_await FocusAsync(duration);
    } else if (mode == GameModeKeys::SomeoneVillage || mode == GameModeKeys::EmptyCell ||
               mode == GameModeKeys::UnknownWaiting || mode == GameModeKeys::CityRating) {
        co_await _immediatelyVillageVisitService.GoHomeAsync();
    } else if (mode == GameModeKeys::VillageExplore) {
        co_await _roamingWorldEnterFlow.EnterMyVillageToSignatureBuildingAsync();
    } else {
        // Having no mode at all also ends here, with an empty name in the message.
        throw InvalidOperationException((mode ? mode->ToString() : "") + " 처리되지 않은 모드입니다.");
    }
    // Reached only if the chosen way ended without an exception.
    _gameEventBus.AfterGoToSignatureBuilding();
}

Task<> GoToMySignatureBuildingService::ReturnAsync() {
    if (_gameModeManager.CurrentGameModeKey() == GameModeKeys::MyVillage) co_return;
    const bool isAbove = _gameModeManager.CurrentGameModeKey() == GameModeKeys::VillageExplore;
    co_await (isAbove ? _roamingWorldEnterFlow.EnterMyVillageToSignatureBuildingAsync()
                      : _immediatelyVillageVisitService.GoHomeAsync());
    // The mode is read again because the awaited way may end without an error somewhere else. A
    // normal completion therefore means that the player is home.
    if (_gameModeManager.CurrentGameModeKey() != GameModeKeys::MyVillage) throw OperationCancelledException();
}

Task<> GoToMySignatureBuildingService::FocusAsync(float duration) {
    // The button can be pressed again before the camera is there.
    if (_focuses++ == 0) _transitionSystemActiveFlag.SetDisable(*this);
    // Runs on every way out, also when the tween throws. With two overlapping presses the count
    // goes 0, 1, 2 and back to 1, 0: the first press disables transitions, and the end of the last
    // tween lifts that.
    const Subscription enabled([this] {
        if (IsAlive() && --_focuses == 0) _transitionSystemActiveFlag.UnsetDisable(*this);
    });
    co_await _segmentFocusCameraTweener.TweenSignatureBuildingAsync(duration);
}

void HomeVillageModeStartActionBehaviour::Describe(ComponentRecord<HomeVillageModeStartActionBehaviour>& record) {
    using Self = HomeVillageModeStartActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Fields<&Self::_duration>();
    record.Injects<&Self::_goToMySignatureBuildingService>();
}

namespace {
const RegisterComponent<HomeVillageModeStartActionBehaviour> registeredHomeVillageModeStartActionBehaviour;
}

}
