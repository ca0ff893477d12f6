/*
 * Shows, fades and moves the picture of a block that is being dragged, and tells whether a point
 * lies over the bar. Open prepares a new block at full alpha, while Show brings back the one
 * already loaded.
 */
#include "Features/BuildMode/Editing/Wheel/SimpleWheelWidget.h"

#include "Engine/Interface/Graphic.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Features/BuildMode/Editing/Wheel/CanvasGroupFader.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"

namespace Nimb::Game {

void SimpleWheelWidget::Open(BlockKey key) {
    Owner().SetActive(true);
    // Also stops a fade from Hide that may still run, whose end would switch the widget off again.
    _fader->FadeInImmediately();
    _blockItemCell->LoadContents(key, {.HidePrice = true});
    // The tint may still be red from the block before.
    ShowFit(true);
}

void SimpleWheelWidget::Show() {
    Owner().SetActive(true);
    _fader->FadeIn();
}
void SimpleWheelWidget::Hide() {
    _fader->FadeOut(0).OnComplete([this] { Owner().SetActive(false); });
}
void SimpleWheelWidget::HideImmediately() { Owner().SetActive(false); }

void SimpleWheelWidget::ShowFit(bool fits) { _picture->Tint = fits ? Color::White : Color{1, 0.35f, 0.3f, 1}; }

void SimpleWheelWidget::SetHandlePosition(Vector2 position) {
    const Vector3 handle = _moveHandle->Position();
    // The whole widget moves by the gap of its handle: with the handle at 3 and the goal at 5 it
    // moves by 2, wherever its own origin lies.
    GetTransform().SetPosition(GetTransform().Position() + Vector3{position.x - handle.x, position.y - handle.y, 0});
}

bool SimpleWheelWidget::IsOverBar(Vector2 position) const {
    const Vector3 place = _bar->InverseTransformPoint({position.x, position.y, _bar->Position().z});
    return _bar->GetRect().Contains({place.x, place.y});
}

void SimpleWheelWidget::Describe(ComponentRecord<SimpleWheelWidget>& record) {
    using Self = SimpleWheelWidget;
    record.Fields<&Self::_moveHandle, &Self::_bar, &Self::_blockItemCell, &Self::_picture, &Self::_fader>();
}

namespace {
const RegisterComponent<SimpleWheelWidget> registeredSimpleWheelWidget;
}

}
