#pragma once

#include "Engine/Objects/Templates.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// Gives a screen popups of its own, unless it has them already. They stand below this object.
class PopupStackInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
    static void Describe(ComponentRecord<PopupStackInstaller>& record);

private:
    // That of the program unless another is set.
    Handle<PopupAssetCatalog> _assetCatalog;
    BackKeyManager* _backKeyManager = nullptr;
    GlobalEventBus* _globalEventBus = nullptr;
};

}
