#pragma once

#include <string>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

// Shows what the rules announce to everybody, one text after the other.
class UIMultiPlayAnnouncementTickerDaemon : public Component {
public:
    // A text may wait until the one before it has gone.
    void OnUpdate() override { TryDisplayAnnouncementTicker(); }
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIMultiPlayAnnouncementTickerDaemon>& record);

private:
    void TryDisplayAnnouncementTicker();
    Task<> OpenAnnouncementTickerAsync(std::string notice);

    IMultiPlayCommunicationBehaviour* _communicationBehaviour = nullptr;
    const Framework::UILayerManager* _layerManager = nullptr;
    Container* _container = nullptr;
    Task<> _loading;
    // Removes itself in the end.
    Handle<SceneObject> _tickerPresenter;
};

}
