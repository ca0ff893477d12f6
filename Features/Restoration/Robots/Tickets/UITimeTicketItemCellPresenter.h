/*
 * Declares a ticket cell that remembers its item key, amount and tap callback. The popup loads it,
 * finds it again by key and updates its amount.
 */
#pragma once

#include <functional>

#include "Base/Types/ShopKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Game {

// Chosen by the popup from the cell's position, so that neighboring rows differ.
enum class Stripe { Hidden, Shown };

// One kind of tickets, and how many of them the player has.
class UITimeTicketItemCellPresenter : public Component {
public:
    using OnClick = std::function<void(UITimeTicketItemCellPresenter& cell)>;

    void LoadContents(const FunctionalItemInfo& info, int amount, Stripe stripe, OnClick onClick);
    // Changes amount and look but leaves icon, name and callback as loaded.
    void UpdateAmount(int amount);
    FunctionalItemKey ItemKey() const { return _itemKey; }
    // An amount of zero, the value before loading, counts as having none.
    bool HasItem() const { return _amount > 0; }

    void HandleOnClick();
    static void Describe(ComponentRecord<UITimeTicketItemCellPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<Framework::UIElementImageAsync> _icon;
    Handle<UIText> _itemNameText;
    Handle<UIText> _ownAmountText;
    Handle<SceneObject> _bg;
    const TextRepo* _textRepo = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::ISoundPlayer* _soundPlayer = nullptr;
    Later<Framework::ItemIconLoader> _itemIcons;

    FunctionalItemKey _itemKey;
    int _amount = 0;
    // Receives the cell itself, so one handler can serve all cells.
    OnClick _onClick;
};

}
