/*
 * Injects services into components marked with IBlockInject or IAudioSoundBehaviourTag, through
 * their own class record, and passes over components with neither mark.
 */
#include "World/Meshes/BlockServices.h"

#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Sound/IAudioSoundBehaviourTag.h"
#include "World/Meshes/BlockMarkers.h"

namespace Nimb::Game {

void GiveServices(Component& component, Container& container) {
    const bool takesAny =
        dynamic_cast<IBlockInject*>(&component) || dynamic_cast<Framework::IAudioSoundBehaviourTag*>(&component);
    if (takesAny) component.Class().Inject(component, container);
}

}
