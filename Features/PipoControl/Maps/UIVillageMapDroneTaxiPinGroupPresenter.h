#pragma once

#include <vector>

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Framework {
class UITooltipOpener;
}

namespace Nimb::Game {

// All stops of the taxi. One that is tapped offers a ride.
class UIVillageMapDroneTaxiPinGroupPresenter : public Component {
public:
    // The points are places of the cell, which begins there in the scene.
    void LoadContents(Vector2 cellMin, const std::vector<CMeter2>& droneTaxiPoints);
    void HandleOnClickPin(int index);

    void OnDestroy() override;
    static void Describe(ComponentRecord<UIVillageMapDroneTaxiPinGroupPresenter>& record);

private:
    Task<> ProcessDroneTaxiTooltipAsync(UIDroneTaxiUseTooltip& tooltip, XZ goal);
    void SetAllPinSelectWait() const;

    Handle<Transform> _droneTaxiPinRoot;
    Handle<UIVillageMapDroneTaxiPin> _droneTaxiPinTemplate;
    Container* _container = nullptr;
    DroneTaxiDriveFlow* _ride = nullptr;
    const DroneTaxiSettings* _settings = nullptr;
    INotEnoughOpener* _notEnough = nullptr;
    const Model::VeskPassRecord* _veskPass = nullptr;
    UITooltipOpener* _tooltips = nullptr;
    ISoundPlayer* _soundPlayer = nullptr;
    std::vector<Handle<UIVillageMapDroneTaxiPin>> _pins;
    bool _isOffering = false;
};

}
