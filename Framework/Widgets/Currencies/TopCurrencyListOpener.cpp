/*
 * Lends out pooled currency lists and keeps those from Show on a stack, where the last one is
 * active. Show deactivates the list before it, and Hide takes one off, wakes the new last one and
 * returns the list to the pool. Lists for the gain flow use the same pool but never enter the
 * stack. The stack holds handles, as a list can be destroyed along with its parent.
 */
#include "Framework/Widgets/Currencies/TopCurrencyListOpener.h"

#include <algorithm>

#include "Base/Scenes/Triggers.h"
#include "Framework/Widgets/Currencies/CurrencySlots.h"

namespace Nimb::Framework {

UITopCurrencyList& TopCurrencyListOpener::Show(UICurrencyType currencyFlags, Alignment childAlignment,
                                               RectTransform& parent) {
    UITopCurrencyList& list = Internal_Show(currencyFlags, childAlignment, parent, AddButtons::Shown);
    // Has to come before back() is used, since a destroyed list there has no owner to deactivate.
    ClearNullElements();
    if (!_topCurrencyListStack.empty()) _topCurrencyListStack.back()->Owner().SetActive(false);
    _topCurrencyListStack.emplace_back(list);
    return list;
}

UITopCurrencyList& TopCurrencyListOpener::ShowForGainFlow(UICurrencyType currencyFlags, Alignment childAlignment,
                                                          RectTransform& parent) {
    return Internal_Show(currencyFlags, childAlignment, parent, AddButtons::Hidden);
}

UITopCurrencyList& TopCurrencyListOpener::Internal_Show(UICurrencyType currencyFlags, Alignment childAlignment,
                                                        RectTransform& parent, AddButtons addButtons) {
    // Created on first use, so the template isn't looked up before a list is needed.
    if (!_pool) _pool.emplace(_container, TopCurrencyListTemplate());
    bool isNew = false;
    UITopCurrencyList& list = _pool->BorrowToStage(isNew);
    // A list that comes back from the pool was initialized when it was new.
    if (isNew) list.Initialize(_pipelineFactory, _sourceBuilder);
    list.Owner().SetActive(true);
    RectTransform& rectangle = list.Owner().GetRectTransform();
    // Size and position count relative to the parent, so the parent is set first.
    rectangle.SetParent(&parent);
    rectangle.SetSizeDelta(Vector2::Zero);
    rectangle.SetAnchoredPosition(Vector2::Zero);
    list.LoadContents(currencyFlags, childAlignment, addButtons);
    return list;
}

void TopCurrencyListOpener::Hide(const Handle<UITopCurrencyList>& inst) {
    // Not found for gain flow lists, which then skip the stack and go straight back to the pool.
    const auto shown = std::ranges::find(_topCurrencyListStack, inst);
    if (shown != _topCurrencyListStack.end()) {
        _topCurrencyListStack.erase(shown);
        ClearNullElements();
        // With A, B and C shown, hiding C wakes B. Hiding B instead leaves C last, and it is
        // active already.
        if (!_topCurrencyListStack.empty()) _topCurrencyListStack.back()->Owner().SetActive(true);
    }
    if (!inst) return;
    inst->Purge();
    _pool->Return(inst);
}

void TopCurrencyListOpener::ClearNullElements() {
    std::erase_if(_topCurrencyListStack, [](const auto& list) { return !list; });
}

void ShowTopCurrencyListBeside(const Component& popup, TopCurrencyListOpener& currencyListOpener,
                               UICurrencyType currencyFlags, Alignment childAlignment) {
    // The popup needs a parent, and that must be a RectTransform, or the cast throws.
    auto& container = dynamic_cast<RectTransform&>(*popup.GetTransform().Parent());
    const Handle<UITopCurrencyList> list = currencyListOpener.Show(currencyFlags, childAlignment, container);
    // The action hangs on the container, not on the popup. It captures handles because the opener
    // may be gone by the time the container is destroyed.
    container.Owner().AddComponent<OnDestroyTriggerBehaviour>().AddAction([opener = Handle(&currencyListOpener), list] {
        if (opener) opener->Hide(list);
    });
}

}
