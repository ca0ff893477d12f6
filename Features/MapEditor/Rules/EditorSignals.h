#pragma once

#include <memory>

#include "Engine/Core/Observable.h"
#include "Features/MapEditor/Rules/Fwd.h"

namespace Nimb::Engine {
struct PointerEventData;
}

// What the parts of the map editor tell each other, on the bus of the mode's container. Autosave, lists and sentences
// hear of a change in no other way.
namespace Nimb::Game {

// A finger has dragged a thing out of the palette. The stream ends with the finger.
struct BeginDragStockSignal {
    std::shared_ptr<IPlayStockEdited> Stock;
    std::shared_ptr<Subject<PointerEventData*>> Drag;
};

struct SelectInstanceSignal {
    PlayMapInstanceEdited* Instance = nullptr;
};
struct UnSelectInstanceSignal {};
struct CreateInstanceSignal {
    PlayMapInstanceEdited* Instance = nullptr;
};

struct RefreshRulesSignal {};
struct AfterUpdateInstanceSignal {};
struct AfterUpdateSceneSignal {};
struct AfterUpdateRuleSignal {};
struct AfterUpdateSettingSignal {};
struct AfterUpdateStockSignal {};

// The play area has moved, and what stands outside has to come back in.
struct RequestRefreshInstancePositionByAreaSignal {};
struct AfterPlayMapPresetStateChangedSignal {};

void DeclareEditorSignals(SignalBus& bus);

}
