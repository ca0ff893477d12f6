/*
 * Keeps what a view needs to show a Pipo through a pipeline: its definition, the factory that
 * builds it and the connection.
 */
#pragma once

#include "Base/Records/PipoAppearance.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/Pipeline/Connecting/PlugConnectBehaviour.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// Lets a view show the looks of one Pipo after the other.
class UIPipoAppearancePresenter : public Component {
public:
    void LoadContent(const PipoAppearance& pipoAppearance);
    static void Describe(ComponentRecord<UIPipoAppearancePresenter>& record);

private:
    Handle<Framework::PipelineDefGroupComponent> _appearancePipeline;
    Framework::IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
    // Neither described nor injected: it is empty until LoadContent hands it to Reconnect.
    Handle<Framework::PlugConnectBehaviour> _appearancePlugConnectBehaviour;
};

}
