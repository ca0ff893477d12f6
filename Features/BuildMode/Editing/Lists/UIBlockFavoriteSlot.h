/*
 * Declares a slot that knows its block but not its own index or the list behind it. Clicks,
 * removals and drags go out through callbacks, which the owner fills in with what they mean for
 * that place.
 */
#pragma once

#include <functional>
#include <optional>

#include "Base/Types/BlockKeys.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Dragging/UIDragOutAndClick.h"

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

class UIBlockItemCell;
struct BlockCellContents;

// A place in the bar. A finger that touches its block has it in hand at once.
class UIBlockFavoriteSlot : public Component, public IPointerClickHandler {
public:
    // Both are called without a check, so they have to be set before the player can reach the
    // slot.
    std::function<void()> OnClick, OnRemove;
    std::function<void(const DragStream& drag)> OnDrag;

    void LoadContents(BlockKey key, bool isEdited, const BlockCellContents& contents);
    void LoadEmptyContents();
    void SetSelected(std::optional<BlockKey> selected);
    void SetMovementEnabled(bool isEnabled);

    void OnStart() override;
    void OnPointerClick(PointerEventData&) override { OnClick(); }
    void OnClickRemove() { OnRemove(); }
    static void Describe(ComponentRecord<UIBlockFavoriteSlot>& record);

private:
    // The values are handed to the state controller as numbers. Do not reorder them alone.
    enum class State { Empty, Normal, Edited, Selected };

    void Show(State state);

    Handle<UIDragOutAndClick> _dragOutAndClick;
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<UIBlockItemCell> _blockCell;
    SignalBus* _signalBus = nullptr;
    Subscriptions _subscriptions;
    // Empty while the slot holds no block.
    std::optional<BlockKey> _blockKey;
    bool _isEdited = false;
};

}
