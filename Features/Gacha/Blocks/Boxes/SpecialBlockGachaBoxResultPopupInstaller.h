/*
 * Declares the component that installs the box services, with the catalog as its only setting.
 */
#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Objects/Templates.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Game {

// The boxes of one popup share their materials.
class SpecialBlockGachaBoxResultPopupInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
    static void Describe(ComponentRecord<SpecialBlockGachaBoxResultPopupInstaller>& record);

private:
    // Dereferenced in InstallBindings, so it must not be empty.
    Handle<SpecialBlockGachaBoxCatalog> _catalog;
};

}
