/*
 * Runs a row of currency slots whose amounts come through a pipeline connection. Initialize makes
 * the connection behaviour and the source, and has to come before LoadContents, which connects
 * them, aligns the row and then chooses slots and add buttons. Both choices can be changed later
 * without connecting again. Purge disconnects and empties the season presenters.
 */
#include "Framework/Widgets/Currencies/UITopCurrencyList.h"

#include "Framework/Widgets/Currencies/UICurrencyTypeUtils.h"

namespace Nimb::Framework {

void UITopCurrencyList::Initialize(const IPipelineFactory& pipelineFactory, ISourceBuilder& sourceBuilder) {
    _plugConnectBehaviour = PlugConnection::Setup<PlugConnectBehaviour>(*_pipelineDef, pipelineFactory);
    _source = sourceBuilder.Build(GlobalValues::Included).AsSource();
}

void UITopCurrencyList::LoadContents(UICurrencyType currenciesToShow, Alignment childAlignment,
                                     AddButtons showAddButtons) {
    _plugConnectBehaviour->Connect(*_source);
    _layoutGroup->ChildAlignment = childAlignment;
    UpdateCurrenciesShow(currenciesToShow);
    UpdateAddButtonVisibility(showAddButtons);
}

void UITopCurrencyList::UpdateCurrenciesShow(UICurrencyType currenciesToShow) {
    for (const CurrencyElement& element : _elements) {
        element.SceneObject->SetActive(UICurrencyTypeUtils::Contains(currenciesToShow, element.CurrencyType));
    }
    RectTransform& row = _layoutGroup->Owner().GetRectTransform();
    // Switching slots on and off changes the layout, and the icon positions read below must
    // already be those of the new row.
    LayoutRebuilder::ForceRebuildLayoutImmediate(row);
    // The targets keep their distance from the row when their root returns to its place.
    _effectTargetRoot->SetAnchoredPosition(row.AnchoredPosition());
    for (const CurrencyElement& element : _elements) {
        // One common flag is enough here. Slots without an effect target are passed over.
        const bool isShown = !UICurrencyTypeUtils::IsNone(element.CurrencyType & currenciesToShow);
        if (isShown && element.EffectTarget) element.EffectTarget->SetPosition(element.CurrencyIcon->Position());
    }
    // With the row at {0, 40}, the root goes back by 40 and takes the targets under it along.
    _effectTargetRoot->SetAnchoredPosition(Vector2::Zero);
}

void UITopCurrencyList::UpdateAddButtonVisibility(AddButtons visible) {
    // Hidden slots get the choice too, so they have the right button when UpdateCurrenciesShow
    // brings them back.
    _showAddButtons = visible;
    for (const CurrencyElement& element : _elements) {
        if (element.AddButtonRoot) element.AddButtonRoot->SetActive(visible == AddButtons::Shown);
    }
}

void UITopCurrencyList::Purge() {
    _plugConnectBehaviour->TryDisconnect();
    for (const auto& presenter : {_seasonBlockMileagePresenter, _seasonCostumeMileagePresenter}) {
        // Rows may lack either season presenter.
        if (presenter) presenter->Purge();
    }
}

void UITopCurrencyList::CurrencyElement::Describe(Record<CurrencyElement>& record) {
    using Self = CurrencyElement;
    record.Fields<&Self::SceneObject, &Self::CurrencyType, &Self::CurrencyIcon, &Self::EffectTarget,
                  &Self::AddButtonRoot>();
}

void UITopCurrencyList::Describe(ComponentRecord<UITopCurrencyList>& record) {
    using Self = UITopCurrencyList;
    record.Fields<&Self::_layoutGroup, &Self::_elements, &Self::_pipelineDef, &Self::_effectTargetRoot,
                  &Self::_seasonBlockMileagePresenter, &Self::_seasonCostumeMileagePresenter>();
}

namespace {
const RegisterComponent<UITopCurrencyList> registeredUITopCurrencyList;
}

}
