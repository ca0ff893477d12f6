/*
 * Shows a play map in a cell by running its record through the cell's pipeline, and reports clicks
 * with the map that was loaded last. Init and LoadContents may come in either order.
 */
#include "Game/Previews/PlayMaps/UIPlayMapCellBasePresenter.h"

#include "Engine/DefaultScreens/IconCatalog.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Sources/RecordSources.h"

namespace Nimb::Game {

void UIPlayMapCellBasePresenter::LoadContents(PlayMap map) {
    _map = std::move(map);
    _pipelineService->Build(*_pipelineDefComponent)
        .Add(Framework::SourceOption_PlayMapInfoRecord{_map})
        .Reconnect(_plugConnectBehaviour);
}

void UIPlayMapCellBasePresenter::HandleOnClick() {
    // Without a callback a click does nothing. A click before the first LoadContents hands the
    // callback a null map.
    if (_onClick) _onClick(_map);
}

void UIPlayMapCellBasePresenter::Describe(ComponentRecord<UIPlayMapCellBasePresenter>& record) {
    using Self = UIPlayMapCellBasePresenter;
    record.Fields<&Self::_pipelineDefComponent>();
    record.Injects<&Self::_pipelineService>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<UIPlayMapCellBasePresenter> registeredUIPlayMapCellBasePresenter;
const RegisterSign playCountSign("Glyph_PlayCount", 0xF40A), mapSizeSign("Glyph_MapSize", 0xF2C1);
}

}
