#pragma once

#include <string>
#include <vector>

#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// A feature joins all walks from its own folder:
//     const RegisterPipoControlPart interaction("Interaction", [](Container& container) {
//         container.BindInterfacesAndSelfSingle<VillageInteractionObjectManager>();
//     });
//     const RegisterPipoCharacterPart<PipoCharacterTriggerController> registeredTriggers;
// Its services last as long as the walk, and can ask for the event bus, the inputs, the option and
// PipoCharacterProvider. The component stands on the character, and has the same services. What the player sees of the
// feature is a screen called as one of the places of UIWalkPanel, such as UIMinimap.
struct RegisterPipoControlPart {
    using Install = void (*)(Container& container);
    RegisterPipoControlPart(std::string name, Install install);
};

namespace PipoControlParts {

// In the order of their names.
void InstallAll(Container& container);
void RegisterForCharacter(const ComponentClass& part);
// To a character that is not awake yet.
void AddAll(SceneObject& character, Container& container);

}

template <class T>
struct RegisterPipoCharacterPart {
    RegisterPipoCharacterPart() { PipoControlParts::RegisterForCharacter(ComponentClass::Of<T>()); }
};

}
