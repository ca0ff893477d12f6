/*
 * Puts an onlooker beside the building plot and lets him react to the lesson. The spawner runs
 * once at start and instantiates the reaction template, but only where an audience is bound. The
 * reaction then follows the tutorial progress and jumps its cutscene to a marker whenever a step
 * that the player did himself is over.
 */
#include "Features/Onboarding/LongTake/FirstTutorialBuildReaction.h"

#include <utility>

#include "Base/Geometry/CoordTranslator.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/Cutscenes/CutsceneReceiver.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

void FirstTutorialBuildReactionSpawner::OnStart() {
    // The audience is optional, so build modes that do not bind it get no onlooker.
    if (!_audience) return;
    // On the left, where the bar covers nobody, however the building is turned.
    constexpr float distance = 3, turn = 30;
    const FChunkRect plot = _coords->ToFloating(_segment->AABB);
    Transform& reaction =
        Templates::Instantiate(*_buildReactionTemplate, &_structureRootProvider->Get(), *_container).GetTransform();
    // Three units beyond the plot's greatest x, and level with its middle in z. A plot that
    // reaches to x = 12 and spans z from 4 to 10 puts him at (15, 0, 7).
    reaction.SetPosition({plot.Max().ToUnit2F().x + distance, 0, plot.Center().ToUnit3F().z});
    reaction.SetRotation(Quaternion::Euler({0, turn, 0}));
}

void FirstTutorialBuildReactionSpawner::Describe(ComponentRecord<FirstTutorialBuildReactionSpawner>& record) {
    using Self = FirstTutorialBuildReactionSpawner;
    record.Fields<&Self::_buildReactionTemplate>();
    record
        .Injects<&Self::_audience, &Self::_structureRootProvider, &Self::_segment, &Self::_coords, &Self::_container>();
}

void FirstTutorialBuildReaction::OnStart() {
    _cutsceneReceiver = GetComponent<CutsceneReceiver>();
    _appearances->ApplyAppearance(*_cosmo, (*_fashions)[PerkKey::Cosmo].GetAppearance());
    // Read before subscribing, so that the first notification is compared with the step the lesson
    // really stands at and not with 0.
    _lastStepIndex = _tutorialProgress->CurrentStepIndex();
    _stepProceed = _tutorialProgress->OnStepProceed.Subscribe([this] { HandleOnStepProceed(); });
}

void FirstTutorialBuildReaction::HandleOnStepProceed() {
    const int step = _tutorialProgress->CurrentStepIndex();
    // A notification that leaves the index where it was is no step done.
    if (step == _lastStepIndex) return;
    // The step to judge is the one just left, so exchange gives back the old index while it stores
    // the new one. Going from 3 to 4 reads AutoPlay of step 3 and leaves 4 for the next time.
    const bool isDoneByGame = (*_buildingBlueprint)[std::exchange(_lastStepIndex, step)].AutoPlay;
    if (!isDoneByGame) _cutsceneReceiver->Jump(_tutorialProgress->IsComplete() ? *_completeMarker : *_stepClearMarker);
}

void FirstTutorialBuildReaction::Describe(ComponentRecord<FirstTutorialBuildReaction>& record) {
    using Self = FirstTutorialBuildReaction;
    record.Fields<&Self::_stepClearMarker, &Self::_completeMarker, &Self::_cosmo>();
    record.Injects<&Self::_tutorialProgress, &Self::_buildingBlueprint, &Self::_appearances, &Self::_fashions>();
}

namespace {
// Constructing these objects registers the components, so nothing else needs to refer to them.
const RegisterComponent<FirstTutorialBuildReactionSpawner> registeredFirstTutorialBuildReactionSpawner;
const RegisterComponent<FirstTutorialBuildReaction> registeredFirstTutorialBuildReaction;
}

}
