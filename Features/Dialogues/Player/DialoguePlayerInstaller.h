#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Features/Dialogues/Fwd.h"

namespace Nimb::Game {

class CharacterRegistry;
class StageDirector;

// The services of one dialogue, on the root of its screen.
class DialoguePlayerInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
    static void Describe(ComponentRecord<DialoguePlayerInstaller>& record);

private:
    Handle<StageDirector> _stageDirector;
    // Those whom the scene knows take part in every dialogue.
    Optional<CharacterRegistry> _characterRegistry;
};

}
