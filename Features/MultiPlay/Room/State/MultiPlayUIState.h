#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Core/Observable.h"

namespace Nimb::Game {

// Whether the rules of the map let this player see what lies over the world: name tags, rankings and maps.
class MultiPlayUIState : public Object {
public:
    ObservableValue<bool> VisibleMultiPlayUI{true};

    void SetUIVisibility(bool visible) { VisibleMultiPlayUI.Set(visible); }
};

}
