/*
 * Switches on a dot's mark once the current step reaches its own: with StepIndex 2 it is off at
 * step 1 and on at 2 and 3.
 */
#include "Features/BuildMode/Blueprints/Screens/UIBuildTutorialStepDot.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Game {

void UIBuildTutorialStepDot::SetState(int currentStep) const { _reached->SetActive(currentStep >= StepIndex); }

void UIBuildTutorialStepDot::Describe(ComponentRecord<UIBuildTutorialStepDot>& record) {
    record.Fields<&UIBuildTutorialStepDot::_reached>();
}

namespace {
const RegisterComponent<UIBuildTutorialStepDot> registeredUIBuildTutorialStepDot;
}

}
