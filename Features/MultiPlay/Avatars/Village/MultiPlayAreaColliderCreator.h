#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Avatars/Fwd.h"

namespace Nimb::Game {

// Lays a floor under the part of the village in which the map is played, and walls around it.
class MultiPlayAreaColliderCreator : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<MultiPlayAreaColliderCreator>& record);

private:
    Named<Transform, "WorldRoaming"> _worldRoot;
    const PipoControlModeInputModel* _inputs = nullptr;
    const ICoordTranslator* _coordTranslator = nullptr;
    Handle<SceneObject> _playAreaColliders, _playAreaFloors;
};

}
