#pragma once

#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Game {

// Marks on the progress bar where a step begins.
class UIBuildTutorialStepDot : public Component {
public:
    int StepIndex = 0;

    void SetState(int currentStep) const;
    static void Describe(ComponentRecord<UIBuildTutorialStepDot>& record);

private:
    Handle<SceneObject> _reached;
};

}
