/*
 * Declares the tooltip for missing items and the service that opens it. Callers use the interface
 * with an item key and a target; the service gets the icon from the repository and passes it to
 * the tooltip, which it keeps between calls.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Cancellation.h"
#include "Framework/Widgets/PlayerServices.h"

namespace Nimb::Framework {

// Says that the player lacks an item, and perhaps how many he has.
class UINotEnoughTooltip : public Component {
public:
    void Show(RectTransform& target, const Task<Sprite*>& task);
    void Show(RectTransform& target, Sprite* sprite);
    void ShowWithHaveCount(RectTransform& target, const Task<Sprite*>& task, std::int64_t haveCount);
    void ShowWithHaveCount(RectTransform& target, Sprite* sprite, std::int64_t haveCount);
    void SetIcon(const Task<Sprite*>& task);
    void SetIcon(Sprite* sprite);
    static void Describe(ComponentRecord<UINotEnoughTooltip>& record);

private:
    // The order is fixed: the values are passed to the state controller as numbers.
    enum class State { IconOnly, WithHaveCount };
    void ShowInternal(RectTransform& target, State state);
    void ShowWithHaveCountInternal(RectTransform& target, std::int64_t haveCount);

    // One icon for each state; SetIcon keeps the two the same.
    Handle<UIElementImageAsync> _itemIcon;
    Handle<UIElementImageAsync> _haveItemIcon;
    Handle<UIText> _amountText;
    Handle<SimpleFSMController> _simpleFSMController;
};

struct INotEnoughTooltipOpener {
    virtual ~INotEnoughTooltipOpener() = default;
    // Returns before the tooltip is on show if its template still has to be loaded.
    virtual void Show(const ItemKey& itemKey, RectTransform& target) = 0;
    virtual void Show(const ItemKey& itemKey, std::int64_t ownCount, RectTransform& target) = 0;
    virtual void Hide() = 0;
};

class NotEnoughTooltipOpener : public Object, public INotEnoughTooltipOpener {
public:
    using Interfaces = Types<INotEnoughTooltipOpener>;

    // Keeps a reference, so the repository has to outlive the opener.
    explicit NotEnoughTooltipOpener(IItemIconRepo& itemIconRepo) : _itemIconRepo(itemIconRepo) {}

    void Show(const ItemKey& itemKey, RectTransform& target) override;
    void Show(const ItemKey& itemKey, std::int64_t ownCount, RectTransform& target) override;
    void Hide() override;

private:
    // An empty count means that none was given, which differs from owning 0.
    Task<> ShowAsync(ItemKey itemKey, std::optional<std::int64_t> ownCount, Handle<RectTransform> target);
    Task<> SpawnAsync(Handle<RectTransform> parent, CancellationToken token);

    IItemIconRepo& _itemIconRepo;
    // Goes with the target that it was shown on last.
    Handle<UINotEnoughTooltip> _instance;
    // Belongs to the latest request and is replaced by each new one.
    CancellationSource _cts;
};

}
