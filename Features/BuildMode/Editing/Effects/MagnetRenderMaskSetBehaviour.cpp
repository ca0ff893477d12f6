#include "Features/BuildMode/Editing/Effects/MagnetRenderMaskSetBehaviour.h"

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

void MagnetRenderMaskSetBehaviour::Describe(ComponentRecord<MagnetRenderMaskSetBehaviour>& record) {
    record.Field<&MagnetRenderMaskSetBehaviour::_renderMask>();
    record.Inject(&MagnetRenderMaskSetBehaviour::_flags);
}

namespace {
const RegisterComponent<MagnetRenderMaskSetBehaviour> registeredMagnetRenderMaskSetBehaviour;
}

}
