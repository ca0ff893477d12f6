#pragma once

#include <array>
#include <functional>
#include <optional>

#include "Base/Records/ItemKey.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Widgets/PlayerServices.h"

namespace Nimb::Data {
struct IItemInfo;
}

namespace Nimb::Framework {

class UIElementBlockGradeBadge;

// Shows any item: what it is called, what it looks like, and how many there are. Whatever a template leaves out is
// passed by.
class UIContentsLoaderItemInfo : public Component {
public:
    void LoadContents(const ItemKey& itemKey);
    void LoadContents(const ItemKey& itemKey, int amount);
    void SetAmount(int amount);
    void SetNeededAmount(int needAmount, int ownAmount);
    void HideAmount();
    // Small cells have no room for more than the name.
    void HideDescriptions();

    // Where the item is seen.
    Transform& GetIconTransform() const;
    UIElementImageAsync* Icon() const { return _icon.Get(); }
    bool EnabledShowTooltipOnLongPress() const { return ShowTooltipOnLongPress; }

    bool ShowTooltipOnLongPress = true;
    std::function<void()> OnLongPresesDown;
    std::function<void()> OnLongPresesUp;

    void OnDestroy() override;
    static void Describe(ComponentRecord<UIContentsLoaderItemInfo>& record);

private:
    // In the order in which they are asked.
    std::array<Component*, 3> IconViews() const;
    void ShowTexts(const IItemInfo& info);
    void ShowIcon(const ItemKey& itemKey);
    void FillBlock(BlockKey key);
    void FillIcon(const ItemKey& itemKey);
    void ShowOnly(const Component* icon) const;
    void ConnectLongPress();
    void ConnectButton();
    void OpenTooltip(RectTransform& target);
    // Some items are owned or not, and never counted.
    bool IsCounted() const;
    void SetBigIconActive(bool isActive);

    Handle<UIText> _nameText;
    Handle<UIText> _descText;
    Handle<UIText> _howToGetDescText;
    Handle<Button> _detailTooltipButton;
    Handle<UIElementImageAsync> _icon;
    // In place of the icon where no amount is shown.
    Handle<UIElementImageAsync> _bigIcon;
    Handle<UIContentsLoaderBlockMesh> _blockIcon;
    Handle<UIContentsLoaderCostume> _costumeIcon;
    Handle<UIElementAmount> _amount;
    Handle<UIElementBlockGradeBadge> _blockGrade;
    Handle<RectTransform> _tooltipLongPressTarget;
    Handle<RectTransform> _tooltipTarget;
    const ItemTable* _itemTable = nullptr;
    const BlockDetailTable* _blockDetailTable = nullptr;
    const TextRepo* _textRepo = nullptr;
    IItemIconRepo* _itemIconRepo = nullptr;
    UIItemSimpleTooltipOpener* _itemSimpleTooltipOpener = nullptr;

    Subscription _longDownDisposable;
    Subscription _pointerUpDisposable;
    bool _isButtonConnected = false;
    std::optional<ItemKey> _itemKey;
};

}
