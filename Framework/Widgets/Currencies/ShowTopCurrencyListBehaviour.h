#pragma once

#include "Engine/Injection/Argument.h"
#include "Framework/Widgets/Currencies/TopCurrencyListOpener.h"

namespace Nimb::Framework {

// Shows a list of currencies while it is enabled.
class ShowTopCurrencyListBehaviour : public Component {
public:
    // Null while none is shown.
    UITopCurrencyList* Expose() const { return _instance.Get(); }
    UICurrencyType CurrentCurrencyType() const { return _currencyFlags; }
    void UpdateFlag(UICurrencyType type);
    void UpdateAddButtonVisibility(AddButtons visible);
    // For lists that wait until code says what they show.
    void SetExternalCurrencyType(UICurrencyType currencyType);

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<ShowTopCurrencyListBehaviour>& record);

private:
    void OpenInstance();

    Handle<RectTransform> _container;
    UICurrencyType _currencyFlags = UICurrencyType::None;
    Alignment _childAlignment = Alignment::UpperRight;
    bool _useExternalCurrencyType = false;
    Optional<TopCurrencyListOpener> _topCurrencyListOpener;

    Handle<RectTransform> _parent;
    Handle<UITopCurrencyList> _instance;
    AddButtons _showAddButtons = AddButtons::Shown;
};

}
