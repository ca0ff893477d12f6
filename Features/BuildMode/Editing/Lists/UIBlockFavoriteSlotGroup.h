#pragma once

#include <unordered_set>
#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Interface/Fwd.h"
#include "Engine/Rendering/Fwd.h"
#include "Features/BuildMode/Editing/Dragging/UIDragOutAndClick.h"

namespace Nimb::Data {
class BlockFirstUseRegistry;
}

namespace Nimb::Game {

class BlockFavoriteService;
class BlockFavoriteState;
class UIBlockFavoriteSlot;
struct IBuildModeMembershipBlockAvailability;

// The bar out of which the player takes blocks.
class UIBlockFavoriteSlotGroup : public Component {
public:
    void OnStart() override;
    void RefreshAll();
    void OnClickClearAll();
    void OnClickOpenInventory();
    static void Describe(ComponentRecord<UIBlockFavoriteSlotGroup>& record);

private:
    void Subscribe();
    void ListenToSlot(int index);
    // Nothing for an empty slot.
    void HandleClick(std::optional<BlockKey> block) const;
    // Who is a member no more has to choose again.
    void ForgetMembershipBlocks();
    // Special blocks leave the bar with the last of them, and come back with the next one.
    void FollowStock();
    void ShowSlot(int index);
    void ShowAdded(int index) const;
    void Highlight(const std::vector<BlockKey>& blocks) const;
    void FadeWhile(const DragStream& drag);
    void SetMovementEnabled(bool isEnabled) const;

    std::vector<Handle<UIBlockFavoriteSlot>> _slots;
    // The second one is there while the player chooses what the bar holds.
    Handle<SceneObject> _inventoryButton, _clearButton;
    Handle<ParticleSystem> _sparks;
    Handle<CanvasGroup> _canvasGroup;
    float _canvasFadeAlpha = 0.3f;
    SignalBus* _signalBus = nullptr;
    BlockFirstUseRegistry* _firstUses = nullptr;
    const BlockRichTable* _blocks = nullptr;
    IBuildModeBlockInventory* _inventory = nullptr;
    const IBuildModeMembershipBlockAvailability* _membershipBlocks = nullptr;
    BlockFavoriteService* _favorites = nullptr;
    BlockFavoriteState* _state = nullptr;
    std::optional<BlockKey> _selected;
    std::unordered_set<BlockKey> _removesInFavorite;
    bool _isDraggedFrom = false;
    Subscriptions _subscriptions;
    Subscription _drag;
};

}
