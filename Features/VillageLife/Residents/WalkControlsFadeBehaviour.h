/*
 * Declares the component that listens for talks with residents and fades a canvas group of
 * controls in answer.
 */
#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/VillageLife/Fwd.h"

namespace Nimb::Engine {
class CanvasGroup;
}

namespace Nimb::Game {

// The player's controls give way while a resident speaks.
class WalkControlsFadeBehaviour : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<WalkControlsFadeBehaviour>& record);

private:
    void HandleOnTalk(bool isTalking);

    Handle<CanvasGroup> _controls;
    // Injected, not owned. OnStart subscribes through it.
    RandomSituationDialoguePipoSpawner* _residents = nullptr;
};

}
