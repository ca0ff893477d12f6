#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// Keeps a character within the play map that he plays.
class PipoCharacterBoundaryChecker : public Component {
public:
    // Cut short where invisible walls stand, along which he slides.
    Vector3 ClampMotion(Vector3 motion) const;

    void OnStart() override;
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<PipoCharacterBoundaryChecker>& record);

private:
    int _layerMask = 0;
    float _collisionRadius = 0.75f;
    float _margin = 0.1f;
    const PipoControlModeInputModel* _inputs = nullptr;
    const ICoordTranslator* _coordTranslator = nullptr;
    PipoCharacterProvider* _pipoCharacterProvider = nullptr;
    // Half the size of the map, and a little more.
    Vector3 _center, _distance;
};

}
