#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// Puts each of the two buttons into the other's place for players who want it so.
class UIControlButtonSwapBehaviour : public Component {
public:
    void SetReversed(bool isReversed);

    void OnAwake() override;
    static void Describe(ComponentRecord<UIControlButtonSwapBehaviour>& record);

private:
    struct Place {
        Vector2 Pivot, Position;
    };
    static Place PlaceOf(const RectTransform& button);
    static void Put(RectTransform& button, const Place& place);

    Handle<RectTransform> _jumpButtonRT, _runButtonRT;
    const PreferenceCollection* _preferences = nullptr;
    GameEventBus* _gameEventBus = nullptr;
    Place _jumpPlace, _runPlace;
};

}
