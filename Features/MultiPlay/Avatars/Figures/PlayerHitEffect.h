#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Avatars/Fwd.h"

namespace Nimb::Game {

// Lets a character flash when he is hit. It sleeps in between.
class PlayerHitEffect : public Component {
public:
    // Begins anew when he flashes already.
    void PlayHitEffect();

    void OnUpdate() override;
    static void Describe(ComponentRecord<PlayerHitEffect>& record);

private:
    void ShowColor();

    Handle<PipoBaseSkeleton> _pipoBaseSkeleton;
    const MultiPlayConstSettings* _multiPlayConstSettings = nullptr;
    Container* _container = nullptr;
    float _elapsed = 0;
};

}
