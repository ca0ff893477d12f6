/*
 * Feeds a Pipo's looks into a pipeline as its source and connects the plugs to what is built.
 */
#include "Game/Previews/Pipos/UIPipoAppearancePresenter.h"

#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "World/StreetLife/Portraits/PipoSources.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPipoAppearancePresenter> registeredUIPipoAppearancePresenter;
}

void UIPipoAppearancePresenter::LoadContent(const PipoAppearance& pipoAppearance) {
    // The same handle goes into each call, so that Reconnect works on the connection of the Pipo
    // shown before.
    _pipelineSystemFactory->Build(*_appearancePipeline)
        .Add(SourceOption_PipoAppearance{pipoAppearance})
        .Reconnect(_appearancePlugConnectBehaviour);
}

void UIPipoAppearancePresenter::Describe(ComponentRecord<UIPipoAppearancePresenter>& record) {
    using Self = UIPipoAppearancePresenter;
    record.Fields<&Self::_appearancePipeline>();
    record.Injects<&Self::_pipelineSystemFactory>();
}

}
