/*
 * Declares two components that work one after the other: the first creates an onlooker at the
 * plot, the second lives on what was created and answers progress in the lesson. An empty tag
 * type, bound in the mode's container, decides whether the first does anything.
 */
#pragma once

#include <memory>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Blueprints/Fwd.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Base {
struct BuildingBlueprint;
}
namespace Nimb::Data {
class PerkPipoFashionTable;
}

namespace Nimb::Game {

class CutsceneReceiver;
class LabelMarkerAsset;
class PipoAppearanceServiceCollection;
class PipoBaseSkeleton;

// Bound by lessons at which Cosmo looks on.
struct FirstTutorialBuildAudience {};

// Lets Cosmo stand beside the plot.
class FirstTutorialBuildReactionSpawner : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<FirstTutorialBuildReactionSpawner>& record);

private:
    Handle<SceneObject> _buildReactionTemplate;
    // Carries no data; only whether it is bound matters.
    Optional<FirstTutorialBuildAudience> _audience;
    const IStructureRootProvider* _structureRootProvider = nullptr;
    const Model::SegmentRecord* _segment = nullptr;
    const ICoordTranslator* _coords = nullptr;
    // Handed on to the instantiated template.
    Container* _container = nullptr;
};

// He is glad of each step that the player does.
class FirstTutorialBuildReaction : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<FirstTutorialBuildReaction>& record);

private:
    void HandleOnStepProceed();

    // Cutscene positions to jump to: the first after a step with more to come, the second once the
    // tutorial is complete.
    std::shared_ptr<LabelMarkerAsset> _stepClearMarker, _completeMarker;
    Handle<PipoBaseSkeleton> _cosmo;
    // Not set in the template but looked up on the same object in OnStart.
    Handle<CutsceneReceiver> _cutsceneReceiver;
    BuildTutorialProgress* _tutorialProgress = nullptr;
    const Base::BuildingBlueprint* _buildingBlueprint = nullptr;
    const PipoAppearanceServiceCollection* _appearances = nullptr;
    const Data::PerkPipoFashionTable* _fashions = nullptr;
    // The step that counts as left when the next notification comes.
    int _lastStepIndex = 0;
    // Held as a member because its callback captures this, so listening must not outlast the
    // component.
    Subscription _stepProceed;
};

}
