#pragma once

#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// How well a blueprint sells. The states of its looks are the grades.
class UIBlueprintGrade : public Component {
public:
    void SetGrade(int grade) { _fsmController->SetStateWithoutTransition(grade); }
    static void Describe(ComponentRecord<UIBlueprintGrade>& record);

private:
    Handle<Framework::SimpleFSMController> _fsmController;
};

}
