/*
 * Declares a component that also serves as an installer and adds bindings to a container.
 */
#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Objects/Templates.h"
#include "Features/Mail/Fwd.h"

namespace Nimb::Game {

class MailBoxPopupInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
};

}
