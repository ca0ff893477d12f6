/*
 * Describes the component to the engine and registers it: the mask is a field, and the flags are
 * injected, which must have happened by OnStart, as that writes through the pointer.
 */
#include "Features/BuildMode/Editing/Effects/MagnetRenderMaskSetBehaviour.h"

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

void MagnetRenderMaskSetBehaviour::Describe(ComponentRecord<MagnetRenderMaskSetBehaviour>& record) {
    using Self = MagnetRenderMaskSetBehaviour;
    record.Fields<&Self::_renderMask>();
    record.Injects<&Self::_flags>();
}

namespace {
const RegisterComponent<MagnetRenderMaskSetBehaviour> registeredMagnetRenderMaskSetBehaviour;
}

}
