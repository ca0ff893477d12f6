#pragma once

#include <vector>

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// Stands on the activity of each mode in which the player walks. Whoever starts one has bound the inputs and the
// option.
class PipoControlModeInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<PipoControlModeInstaller>& record);

private:
    void BindNewRootObject(Container& container, const char* name);

    Handle<PipoStreetDetailCatalog> _pipoStreetDetailCatalog;
    Handle<PipoControlWorldSettings> _pipoControlWorldSettings;
    const ICoordTranslator* _coordTranslator = nullptr;
    const PipoControlModeInputModel* _inputs = nullptr;
    // What others put into the village for the time of the walk.
    std::vector<Handle<SceneObject>> _rootObjects;
};

}
