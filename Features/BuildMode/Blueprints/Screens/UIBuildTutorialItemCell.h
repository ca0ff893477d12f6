#pragma once

#include <functional>

#include "Base/Types/BlockKeys.h"
#include "Features/BuildMode/Blueprints/Fwd.h"
#include "Features/BuildMode/Editing/Dragging/UIDragOutAndClick.h"

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

class UIBlockItemCell;

enum class TutorialCellState { Basic, Selected, Complete };

// A kind of block that the step needs, and how many of it are missing.
class UIBuildTutorialItemCell : public Component {
public:
    std::function<void(const DragStream& drag)> OnDragOut;

    void LoadContents(BlockKey blockKey, int left, bool isNext);
    void OnStart() override;
    static void Describe(ComponentRecord<UIBuildTutorialItemCell>& record);

private:
    Handle<UIDragOutAndClick> _dragOutAndClick;
    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<UIBlockItemCell> _blockItemCell;
    SignalBus* _signalBus = nullptr;
    Subscriptions _subscriptions;
};

}
