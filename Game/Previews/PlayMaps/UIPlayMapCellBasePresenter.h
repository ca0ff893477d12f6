#pragma once

#include <functional>
#include <memory>

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Pipeline/Connecting/PlugConnectBehaviour.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// A play map in whatever list or popup shows one. Its layout says what is to be seen of the map.
class UIPlayMapCellBasePresenter : public Component {
public:
    using PlayMap = std::shared_ptr<PlayMapInfoRecord>;
    using OnClickPlayMap = std::function<void(const PlayMap&)>;

    virtual void Init(OnClickPlayMap onClick) { _onClick = std::move(onClick); }
    void LoadContents(PlayMap map);
    // Null before one is shown.
    const PlayMap& MapInfo() const { return _map; }

    void HandleOnClick();
    static void Describe(ComponentRecord<UIPlayMapCellBasePresenter>& record);

private:
    Handle<Framework::PipelineDefComponent> _pipelineDefComponent;
    Framework::IPipelineSystemFactory* _pipelineService = nullptr;
    Handle<Framework::PlugConnectBehaviour> _plugConnectBehaviour;
    PlayMap _map;
    OnClickPlayMap _onClick;
};

}
