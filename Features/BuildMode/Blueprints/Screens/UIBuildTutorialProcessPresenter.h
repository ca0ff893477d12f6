/*
 * Declares the part of the tutorial's screen that shows progress and needed blocks. Its state is
 * _blocks, which is rebuilt from the progress and drawn into _cells, where the same index means
 * the same block.
 */
#pragma once

#include <vector>

#include "Base/Types/BlockKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/Fwd.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Game {

class SelectedTutorialBlockProvider;
class UIBuildTutorialItemCell;
class UIBuildTutorialStepDot;
struct BlockDragSignal;

// How far the building is, and the blocks that the step still needs.
class UIBuildTutorialProcessPresenter : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UIBuildTutorialProcessPresenter>& record);

private:
    struct Item {
        Base::BlockKey BlockKey;
        // How many are still to be placed, with the one in the player's hand included. At 0 the
        // cell shows as complete.
        int Left = 0;
    };

    void HandleOnStepProceed();
    void SpawnDotsForEachSteps();
    void ShowStep();
    void SetProgress(float progressRatio);
    // Works out _blocks anew and ends in RefreshItems, which by itself only redraws them.
    void UpdateItems();
    void RefreshItems();
    void ShowItem(UIBuildTutorialItemCell& cell, const Item& item) const;
    // Of a special one. Another block stands in for it.
    bool IsMissing(Base::BlockKey block) const;
    void HandleBlockDrag(const BlockDragSignal& signal);
    bool IsHover(const PointerEventData& finger) const;

    Handle<UIText> _stepText, _text;
    Handle<SlicedFilledImage> _progressBar;
    Handle<Transform> _progressBarArea;
    Handle<SceneObject> _stepDot, _warningTooltip;
    Handle<RectTransform> _listRectTransform;
    // Set up from outside, in the order in which blocks fill them. Their number is also the limit
    // passed on when asking for the step's blocks.
    std::vector<Handle<UIBuildTutorialItemCell>> _cells;
    Container* _diContainer = nullptr;
    BuildTutorialProgress* _progress = nullptr;
    SelectedTutorialBlockProvider* _selectedTutorialBlockProvider = nullptr;
    const IBuildModeBlockInventory* _blockInventory = nullptr;
    const BlockDetailTable* _blockDetailTable = nullptr;
    const TextRepo* _textRepo = nullptr;
    SignalBus* _signalBus = nullptr;

    std::vector<Item> _blocks;
    std::vector<Handle<UIBuildTutorialStepDot>> _stepDots;
    Subscriptions _subscriptions;
    // Kept apart from _subscriptions because each drag of a missing block replaces it.
    Subscription _drag;
};

}
