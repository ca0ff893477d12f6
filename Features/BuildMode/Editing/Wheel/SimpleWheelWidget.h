#pragma once

#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Engine {
class Graphic;
class RectTransform;
}

namespace Nimb::Game {

class CanvasGroupFader;
class UIBlockItemCell;

// Shows a new block beside the finger for as long as it fits nowhere.
class SimpleWheelWidget : public Component {
public:
    void Open(BlockKey key);
    void Show();
    void Hide();
    void HideImmediately();
    // The block is red where it would be lost.
    void ShowFit(bool fits);
    // In the interface's own metres.
    void SetHandlePosition(Vector2 position);
    // There the player puts the block back, whatever lies behind.
    bool IsOverBar(Vector2 position) const;
    static void Describe(ComponentRecord<SimpleWheelWidget>& record);

private:
    Handle<Transform> _moveHandle;
    Handle<RectTransform> _bar;
    Handle<UIBlockItemCell> _blockItemCell;
    Handle<Graphic> _picture;
    Handle<CanvasGroupFader> _fader;
};

}
