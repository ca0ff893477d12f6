/*
 * Declares a component that hands one flag of the injected record to a state controller set in the
 * scene, and that does nothing after its start.
 */
#pragma once

#include "Engine/Objects/Component.h"
#include "Features/Profiles/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Model {
struct MiscRecord;
}

namespace Nimb::Game {

// Tells that the next name costs nothing.
class UIUserNickNameChangeButtonPresenter : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UIUserNickNameChangeButtonPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _freeFSMController;
    const Model::MiscRecord* _miscRecord = nullptr;
};

}
