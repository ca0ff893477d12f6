/*
 * Opens an item tooltip on a long press and hides it when the pointer goes up. The item is worked
 * out once on awake from the currency type, so the type has to be set before that. An override
 * item, which may be set at any time, goes first.
 */
#include "Framework/Widgets/Currencies/LongPressUICurrencyTooltipBehaviour.h"

#include "Base/Interface/PointerStreams.h"
#include "Framework/Widgets/Currencies/UICurrencyTypeUtils.h"
#include "Framework/Widgets/Items/UIItemSimpleTooltipOpener.h"

namespace Nimb::Framework {

void LongPressUICurrencyTooltipBehaviour::OnAwake() {
    // Season currencies have no item until one is set.
    const bool isSeasonal = _uiCurrencyType == UICurrencyType::SeasonBlockMileage ||
                            _uiCurrencyType == UICurrencyType::SeasonCostumeMileage;
    // ToItemKey throws for the season currencies, so they are kept away from it.
    if (!isSeasonal) _itemKey = UICurrencyTypeUtils::ToItemKey(_uiCurrencyType, *_functionalItemTable);
    _presses += OnLongPointerDownAsObservable(*this).Subscribe([this](Unit) { Show(); });
    // Runs after short presses too, when nothing was opened.
    _presses += OnPointerUpAsObservable(*this).Subscribe([this](PointerEventData*) { Hide(); });
}

void LongPressUICurrencyTooltipBehaviour::Show() {
    // Both are optionals, so this may still be empty. A season currency without an override then
    // opens nothing.
    const auto& shown = _overrideItemKey ? _overrideItemKey : _itemKey;
    if (shown) _itemSimpleTooltipOpener->Open(Owner().GetRectTransform(), *shown);
}

void LongPressUICurrencyTooltipBehaviour::Hide() { _itemSimpleTooltipOpener->Hide(); }

void LongPressUICurrencyTooltipBehaviour::Describe(ComponentRecord<LongPressUICurrencyTooltipBehaviour>& record) {
    using Self = LongPressUICurrencyTooltipBehaviour;
    record.Fields<&Self::_uiCurrencyType>();
    record.Injects<&Self::_itemSimpleTooltipOpener, &Self::_functionalItemTable>();
}

namespace {
const RegisterComponent<LongPressUICurrencyTooltipBehaviour> registeredLongPressUICurrencyTooltipBehaviour;
}

}
