#pragma once

#include "Engine/Entities/World.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/Buildings/Fwd.h"
#include "World/Camera/Fwd.h"

namespace Nimb::Game {

struct IControlCharacterProvider;

// While it is enabled, tree crowns and roofs open where they hide the person whom the camera follows.
class ClearViewBehaviour : public Component {
public:
    void OnEnable() override;
    void OnLateUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<ClearViewBehaviour>& record);

private:
    Named<World, "WorldRoaming"> _world;
    const CameraArm* _cameraArm = nullptr;
    Optional<IControlCharacterProvider> _character;
    Entity _clearView;
};

}
