/*
 * Holds three small components that pass things between a view and its owner: a bubble that can be
 * clicked, a subscription to the amount of one item, and the limits of a zoom slider. The
 * subscription lives in one field, which a call for another item replaces and OnDestroy disposes
 * of.
 */
#include "Game/Previews/Widgets/SmallWidgets.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Records/ValueForms.h"
#include "Game/Rules/Items/ItemAmountChangeNotifier.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIVillageInteractionPinBubble> registeredUIVillageInteractionPinBubble;
const RegisterComponent<ItemAmountChangeSubscribeBehaviour> registeredItemAmountChangeSubscribeBehaviour;
const RegisterComponent<UIZoomPresenter> registeredUIZoomPresenter;

}

void UIVillageInteractionPinBubble::OnAwake() { _animator->KeepsStateOnDisable = true; }

void UIVillageInteractionPinBubble::SetBoolAnimatorInteractable(bool isInteractable) {
    _animator->SetBool("IsInteractable", isInteractable);
}

void UIVillageInteractionPinBubble::Describe(ComponentRecord<UIVillageInteractionPinBubble>& record) {
    using Self = UIVillageInteractionPinBubble;
    record.Fields<&Self::_animator>();
    record.Operations<&Self::HandleOnClickBubble>();
}

void ItemAmountChangeSubscribeBehaviour::Subscribe(const ItemKey& itemKey, Callback onChanged) {
    // The key alone would not do: before the first call _currentItemKey is a default key, and an
    // item equal to it would never be subscribed.
    if (_disposable && itemKey == _currentItemKey) return;
    _currentItemKey = itemKey;
    // The inner callback gets only the amount, so it carries its own copy of the key, as the
    // reference passed in may not outlive this call.
    _disposable = _itemAmountChangeNotifier->Subscribe(
        itemKey, [itemKey, onChanged = std::move(onChanged)](std::int64_t amount) { onChanged(itemKey, amount); });
}

void ItemAmountChangeSubscribeBehaviour::Describe(ComponentRecord<ItemAmountChangeSubscribeBehaviour>& record) {
    record.Injects<&ItemAmountChangeSubscribeBehaviour::_itemAmountChangeNotifier>();
}

void UIZoomPresenter::OnAwake() {
    // With the default range of {0.25, 3} the slider runs from 0.25 to 3. A range changed after
    // awaking does not reach it.
    _slider->MinValue = _range.x;
    _slider->MaxValue = _range.y;
}

void UIZoomPresenter::Describe(ComponentRecord<UIZoomPresenter>& record) {
    using Self = UIZoomPresenter;
    record.Fields<&Self::_slider, &Self::_canvasGroup, &Self::_range>();
}

}
