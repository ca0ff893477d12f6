#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Features/MultiPlay/Mode/Fwd.h"
#include "Features/PipoControl/Things/PlayRoom.h"

namespace Nimb::Game {

// Brings what a room has more than other walks. Stands on the activity behind their installers.
class MultiPlayModeInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
    static void Describe(ComponentRecord<MultiPlayModeInstaller>& record);

private:
    void InstallMap(Container& container) const;
    void InstallDisplay(Container& container) const;

    Handle<MultiPlayConstSettings> _multiPlayConstSettings;
    Handle<Sprite> _trackingGuideSprite;
    const PipoControlModeInputModel* _inputs = nullptr;
};

}
