#pragma once

#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"

namespace Nimb::Game {

// Lets a screen do without guides that would only crowd it.
class MagnetRenderMaskSetBehaviour : public Component {
public:
    void OnStart() override { _flags->GuideMask = _renderMask; }
    static void Describe(ComponentRecord<MagnetRenderMaskSetBehaviour>& record);

private:
    MagnetRenderMask _renderMask = MagnetRenderMask::All;
    BuildModeFlagCollection* _flags = nullptr;
};

}
