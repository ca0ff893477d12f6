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
    record.Field<&UIVillageInteractionPinBubble::_animator>();
    record.Operation("HandleOnClickBubble", &UIVillageInteractionPinBubble::HandleOnClickBubble);
}

void ItemAmountChangeSubscribeBehaviour::Subscribe(const ItemKey& itemKey, Callback onChanged) {
    if (_disposable && itemKey == _currentItemKey) return;
    _currentItemKey = itemKey;
    _disposable = _itemAmountChangeNotifier->Subscribe(
        itemKey, [itemKey, onChanged = std::move(onChanged)](std::int64_t amount) { onChanged(itemKey, amount); });
}

void ItemAmountChangeSubscribeBehaviour::Describe(ComponentRecord<ItemAmountChangeSubscribeBehaviour>& record) {
    record.Inject(&ItemAmountChangeSubscribeBehaviour::_itemAmountChangeNotifier);
}

void UIZoomPresenter::OnAwake() {
    _slider->MinValue = _range.x;
    _slider->MaxValue = _range.y;
}

void UIZoomPresenter::Describe(ComponentRecord<UIZoomPresenter>& record) {
    record.Field<&UIZoomPresenter::_slider>();
    record.Field<&UIZoomPresenter::_canvasGroup>();
    record.Field<&UIZoomPresenter::_range>();
}

}
