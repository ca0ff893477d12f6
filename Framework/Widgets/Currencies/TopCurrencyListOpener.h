#pragma once

#include <optional>

#include "Base/Scenes/SceneObjectPool.h"
#include "Framework/Widgets/Currencies/UITopCurrencyList.h"

namespace Nimb::Framework {

// Shows lists of currencies. Of several, only the newest is seen.
class TopCurrencyListOpener : public Object {
public:
    TopCurrencyListOpener(Container& container, const IPipelineFactory& pipelineFactory, ISourceBuilder& sourceBuilder)
        : _container(container), _pipelineFactory(pipelineFactory), _sourceBuilder(sourceBuilder) {}

    UITopCurrencyList& Show(UICurrencyType currencyFlags, Alignment childAlignment, RectTransform& parent);
    // Stands beside the others: it hides none, and none hides it.
    UITopCurrencyList& ShowForGainFlow(UICurrencyType currencyFlags, Alignment childAlignment, RectTransform& parent);
    // The one before it comes back.
    void Hide(const Handle<UITopCurrencyList>& inst);

private:
    UITopCurrencyList& Internal_Show(UICurrencyType currencyFlags, Alignment childAlignment, RectTransform& parent,
                                     AddButtons addButtons);
    void ClearNullElements();

    Container& _container;
    const IPipelineFactory& _pipelineFactory;
    ISourceBuilder& _sourceBuilder;
    std::optional<SceneObjectPool<UITopCurrencyList>> _pool;
    // The oldest first.
    std::vector<Handle<UITopCurrencyList>> _topCurrencyListStack;
};

// Shows a list in the container of a popup for as long as that is open.
void ShowTopCurrencyListBeside(const Component& popup, TopCurrencyListOpener& currencyListOpener,
                               UICurrencyType currencyFlags, Alignment childAlignment);
// A step of builders, which give the view as Popup().
template <class Builder>
    requires requires(Builder& builder) { builder.Popup().GetTransform(); }
Builder& ShowTopCurrencyList(Builder& builder, TopCurrencyListOpener& currencyListOpener, UICurrencyType currencyFlags,
                             Alignment childAlignment) {
    ShowTopCurrencyListBeside(builder.Popup(), currencyListOpener, currencyFlags, childAlignment);
    return builder;
}

}
