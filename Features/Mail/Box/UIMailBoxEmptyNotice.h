/*
 * Declares a component that loads the player's Pipo into a preview and plays its animation when
 * enabled.
 */
#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/Mail/Fwd.h"
#include "World/Pipos/Fwd.h"

namespace Nimb::Game {

// Forward declarations are enough here, as the class only holds handles to them.
class UIPipoFullImageRenderPresenter;
class UIPipoPlayAnimationBehaviour;

// The player's Pipo looks around in vain.
class UIMailBoxEmptyNotice : public Component {
public:
    void OnEnable() override;
    static void Describe(ComponentRecord<UIMailBoxEmptyNotice>& record);

private:
    Handle<UIPipoFullImageRenderPresenter> _pipo;
    Handle<UIPipoPlayAnimationBehaviour> _animation;
    // Null until injected, and not owned.
    const MypoRecord* _mypoRecord = nullptr;
    const PipoAppearanceServiceCollection* _appearances = nullptr;
};

}
