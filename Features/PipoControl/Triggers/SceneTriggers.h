#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Sound/SoundInstance.h"
#include "Features/PipoControl/Things/SpecialBlocks.h"
#include "Features/PipoControl/Triggers/BlockEvent.h"
#include "Framework/Sound/EventReference.h"
#include "World/Meshes/BlockMarkers.h"

namespace Nimb::Game {

// Lets a template say what happens when somebody is squeezed by its object.
class PipoInteractiveStuckTriggerBehaviour : public Component, public IStuckInteractivePlatform {
public:
    void HandleOnStuck(bool aboveGoingDown, bool belowGoingUp) override;
    static void Describe(ComponentRecord<PipoInteractiveStuckTriggerBehaviour>& record);

private:
    BlockEvent _onStuck;
};

// Is heard by whoever comes near, again and again.
class AmbientSoundPlayBehaviour : public Component, public IBlockInject {
public:
    void OnEnable() override;
    // Blocks get their services after they were enabled.
    void OnStart() override;
    void OnUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<AmbientSoundPlayBehaviour>& record);

private:
    void Begin();
    void Play();

    Framework::EventReference _event;
    Optional<Framework::SoundPlayer> _soundPlayer;
    SoundInstance _instance;
};

}
