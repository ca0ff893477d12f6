#pragma once

#include <functional>

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementState.h"

namespace Nimb::Game {

class UIBlockItemCell;
class UIDragOutAndClick;
class UIPipoCellPresenter;

// A mannequin of the attraction: the Pipo on it, or the block itself.
class UIPlacedPipoCell : public Component {
public:
    void Init(std::function<void(EditedBlockId)> onClick) { _onClick = std::move(onClick); }
    void SetTarget(const PipoPlacementState& state, bool isSelected);
    void HandleOnClick() { _onClick(_blockId); }
    static void Describe(ComponentRecord<UIPlacedPipoCell>& record);

private:
    // A cell has one of these.
    Handle<UIPipoCellPresenter> _pipoCell;
    Handle<UIBlockItemCell> _blockCell;
    Handle<SceneObject> _selected;
    EditedBlockId _blockId;
    std::function<void(EditedBlockId)> _onClick;
};

// Out of which new mannequins are dragged.
class UIPipoMannequinSlot : public Component {
public:
    // The block turns while there is any of it.
    void LoadContents(BlockKey key, int amount);
    void OnStart() override;
    static void Describe(ComponentRecord<UIPipoMannequinSlot>& record);

private:
    Handle<UIDragOutAndClick> _dragOutAndClick;
    Handle<UIBlockItemCell> _blockCell;
    SignalBus* _signalBus = nullptr;
    BlockKey _key;
    Subscriptions _subscriptions;
};

}
