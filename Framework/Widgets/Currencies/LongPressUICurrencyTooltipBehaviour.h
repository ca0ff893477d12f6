#pragma once

#include <optional>

#include "Base/Records/ItemKey.h"
#include "Base/Types/ShopTypes.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// Tells what a currency is for as long as a finger rests on it.
class LongPressUICurrencyTooltipBehaviour : public Component {
public:
    // Without one, the tooltip is about the currency itself.
    void SetOverrideItemKey(const std::optional<ItemKey>& itemKey) { _overrideItemKey = itemKey; }
    void SetCurrencyType(UICurrencyType currency) { _uiCurrencyType = currency; }
    void Show();
    void Hide();

    void OnAwake() override;
    void OnDestroy() override { _presses.Dispose(); }
    static void Describe(ComponentRecord<LongPressUICurrencyTooltipBehaviour>& record);

private:
    UICurrencyType _uiCurrencyType = UICurrencyType::None;
    UIItemSimpleTooltipOpener* _itemSimpleTooltipOpener = nullptr;
    const FunctionalItemTable* _functionalItemTable = nullptr;
    std::optional<ItemKey> _itemKey;
    std::optional<ItemKey> _overrideItemKey;
    Subscriptions _presses;
};

}
