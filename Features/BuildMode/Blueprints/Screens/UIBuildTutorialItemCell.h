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

enum class TutorialCellState { Basic, Selected, Replacement, ReplacementSelected, Complete };

// A kind of block that the step needs, and how many of it are missing.
class UIBuildTutorialItemCell : public Component {
public:
    struct Contents {
        bool IsSelected = false;
        // The block stands in for a special one that the player lacks.
        bool IsReplacement = false;
        bool IsComplete = false;
        // Without the one in the player's hand.
        int HoldingCount = 0;
    };

    std::function<void(const DragStream& drag)> OnDragOut;

    void LoadContents(BlockKey blockKey, const Contents& contents);
    void OnStart() override;
    static void Describe(ComponentRecord<UIBuildTutorialItemCell>& record);

private:
    static TutorialCellState GetTutorialCellState(const Contents& contents);

    Handle<UIDragOutAndClick> _dragOutAndClick;
    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<UIBlockItemCell> _blockItemCell;
    SignalBus* _signalBus = nullptr;
    Subscriptions _subscriptions;
};

}
