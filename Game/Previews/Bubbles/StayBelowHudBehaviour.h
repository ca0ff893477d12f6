#pragma once

#include "Engine/Objects/Component.h"
#include "Framework/System/Fwd.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// At the edge of the screen, a bubble slides inwards: the head-up display would cover it otherwise, and
// take the taps that are meant for its button.
class StayBelowHudBehaviour : public Component {
public:
    // By then its size is that of the last picture.
    void OnUpdate() override;
    static void Describe(ComponentRecord<StayBelowHudBehaviour>& record);

private:
    // All that is seen.
    Handle<RectTransform> _body;
    // The part of the screen in which it stays.
    Vector2 _least{0.01f, 0.01f}, _greatest{0.99f, 0.88f};
    // How far it slides, in its own size. It leaves the screen together with the land.
    float _reach = 1;
    Framework::SystemServiceContainer* _systemServiceContainer = nullptr;
};

}
