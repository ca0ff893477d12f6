#pragma once

#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "Base/Geometry/BlockCube.h"
#include "Base/Records/BlockItem.h"
#include "Engine/Core/Observable.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Entities/Entity.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Engine {
struct PointerEventData;
}

// What the parts of build mode tell each other, on the bus of the mode's container.
namespace Nimb::Game {

// What a tap on a block does.
enum class BuildActionType { Idle, Add, Remove, Edit, AddPackage, PlacePipo };
// Which guides are shown meanwhile.
enum class MagnetRenderMode { None, Building, Deco, Remove, Selected };
enum class ButtonActionType {
    RevertAndClose = 0,
    TemporarySaveAndClose = 1,
    SaveAndActivate = 2,
    SkipAndClose = 3,
    ContinueAutoPlay = 6,
    BackKey = 7,
    SkipAutoPlay = 8
};

// Fired by whoever shows buttons and lists.
struct WorldClickSignal {
    Vector2 ScreenPosition;
};
struct BlockAddCellSelectedSignal {
    Base::BlockItem BlockItem;
};
struct BuildActionTypeSelectSignal {
    Game::BuildActionType BuildActionType{};
};
struct ButtonClickedSignal {
    ButtonActionType ActionType{};
};
struct OpenBlockInventorySignal {};
struct BlockPlacementConfirmSignal {};
// The bar shows where these are, or where there are more.
struct BlockHighlightSignal {
    std::vector<Base::BlockKey> Blocks;
};

// Drags that begin in the bar. The stream ends with the finger.
struct BeginBlockDragSignal {
    std::shared_ptr<Subject<PointerEventData*>> DragObservable;
    Base::BlockItem BlockItem;
};
struct BlockDragSignal {
    std::shared_ptr<Subject<PointerEventData*>> DragObservable;
    Base::BlockItem BlockItem;
};
struct BlockDragInterruptSignal {};

// Taps on the world.
struct BlockClickedSignal {
    Entity BlockModel;
    Engine::Ray Ray;
};
struct BlockPressedSignal {
    Entity BlockModel;
    Engine::Ray Ray;
};
struct BackgroundTapSignal {
    Engine::Ray Ray;
};
struct BlockLongPressedSignal {
    Entity BlockModel;
};
struct BlockLongPressFailedSignal {};

// What has happened to the selected group.
struct AfterExplicitBlockSelectSignal {};
struct AfterBlockMoveSignal {};
struct AfterBlockMoveByDragSignal {};
struct AfterBlockRotateSignal {
    int Direction = 0;
};
struct AfterBlockRemoveSignal {};
// Null when nothing is selected any more.
struct BlockSelectionChangedSignal {
    std::shared_ptr<const BlockGroup> Selected;
};

struct BuildActionChangedSignal {
    BuildActionType ActionType{};
    MagnetRenderMode RenderMode{};
    bool ShowLongHold = false;
    std::optional<Base::BlockItem> BlockItem;
};
struct MagnetRenderModeChangedSignal {
    MagnetRenderMode RenderMode{};
};
struct AutoSaveRequestSignal {};
struct UndoSignal {};
struct RedoSignal {};
// What was bought has been saved.
struct BlockPurchaseClearSignal {};

// Steps of a blueprint.
struct HintBlockPlacedSignal {
    std::shared_ptr<const Game::BlockGroup> BlockGroup;
};
struct AutoplayBlockPlacedSignal {
    std::shared_ptr<const Game::BlockGroup> BlockGroup;
};
struct BeginSkipBlueprintSignal {};
struct EndSkipBlueprintSignal {};

// Where the selected group meets other blocks or leaves the area. Holds until the next check.
struct CollisionStateChangedSignal {
    std::span<const BlockCube> Collisions;
};
struct CollisionValidityChangedSignal {
    bool Valid = false;
};

}
